// Walks over several maps. The maps are a tree: the way climbs from his own to the first one that both have above them,
// and down again to the one he wants.
#include "game/world/hero/auto_find_path.h"

#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "game/world/map_net.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace orvane {

static const float kAtPoint = 2;

CAutoFindPath& CAutoFindPath::Instance() { return SingleInstance<CAutoFindPath>(); }

void CAutoFindPath::Clear() { *this = {}; }

void CAutoFindPath::Start(int32_t nTargetMapID, float x, float y) {
  Clear();
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  if (CAcrossMapFindConfig::Instance().CheckTargetMapCanAutoFindPath(nTargetMapID)) {
    m_nFindTargetMapID = nTargetMapID;
    m_vTargetPos = {x, 0, y};
    if (!FindAcrossMap(hero->GetMapID()) || !WalkNextHop()) Clear();
  } else if (hero->GetMapID() == nTargetMapID) {
    WalkTo(x, y);
  }
}

// --- The way over the maps ---

using Crossing = std::pair<int32_t, int32_t>; // from a map to its neighbour

// From the map to the top of its tree. A file that leads round in a circle ends where it began.
static std::vector<Crossing> Climb(int32_t map) {
  const CAcrossMapFindConfig& config = CAcrossMapFindConfig::Instance();
  std::vector<Crossing> way;
  for (const SAcrossMap* row = config.GetAcrossMap(map); row && row->nFatherMapID != -1;
       row = config.GetAcrossMap(map)) {
    const Crossing up{map, row->nFatherMapID};
    if (std::ranges::find(way, up) != way.end()) break;
    way.push_back(up);
    map = up.second;
  }
  return way;
}

// Up from the one map and down to the other. Nothing joins two trees: there the way goes on at the top of the other.
static std::vector<Crossing> WayBetween(int32_t from, int32_t to) {
  std::vector<Crossing> way = Climb(from), down = Climb(to);
  const auto common = std::ranges::find_first_of(way, down);
  if (common != way.end()) { // both come by there, so there is no need to go so high
    down.erase(std::ranges::find(down, *common), down.end());
    way.erase(common, way.end());
  }
  for (size_t i = down.size(); i-- > 0;) way.emplace_back(down[i].second, down[i].first);
  return way;
}

bool CAutoFindPath::FindAcrossMap(int32_t ownMap) {
  const CAcrossMapFindConfig& config = CAcrossMapFindConfig::Instance();
  if (!config.GetAcrossMap(ownMap) || !config.GetAcrossMap(m_nFindTargetMapID)) return false;
  bool special = false;
  for (const auto& [from, to] : WayBetween(ownMap, m_nFindTargetMapID)) {
    const SAcrossMap* map = config.GetAcrossMap(from);
    const SMapAcrossMapInfo* point = map ? map->GetTargetMapCfg(to) : nullptr;
    if (!point) return false;
    m_veFindPathMapList.push_back(*point);
    special = special || point->bSpecial;
  }
  // Behind somebody to talk to, nobody knows how the way goes on.
  if (!special) m_veFindPathMapList.push_back({m_vTargetPos.x, m_vTargetPos.z, m_nFindTargetMapID, false, {}});
  return m_bIsAcrossMapMode = true;
}

// --- Walking it ---

bool CAutoFindPath::StartToAcrossMap() {
  const bool walks = WalkNextHop();
  if (!walks) Clear();
  return walks;
}

bool CAutoFindPath::WalkNextHop() {
  if (!m_bIsAcrossMapMode) return false;
  if (m_veFindPathMapList.empty()) return m_bIsAcrossMapMode = false;
  const SMapAcrossMapInfo hop = m_veFindPathMapList.front();
  m_veFindPathMapList.pop_front();
  if (!hop.bSpecial || hop.strNpcName.empty()) WalkTo(hop.fSendPosX, hop.fSendPosY); // else the player has to talk
  return true;
}

void CAutoFindPath::WalkTo(float x, float y) {
  HeroBody* hero = HeroBody::Get();
  if (!hero) return Clear();
  m_vTargetPos = {x, 0, y};
  m_bArriveTarget = false;
  const auto stopped = [](float, float, uint32_t) { CAutoFindPath::Instance().Arrive(); };
  hero->MoveToPos(x, y, eCM_auto, -1, stopped, true);
  if (hero->findStyle == eFR_Block) m_bArriveTarget = true; // there is no way, so nothing waits for its end
}

void CAutoFindPath::Arrive() {
  m_bArriveTarget = true;
  if (!m_bIsAcrossMapMode) Clear();
  MapNet::GetInstance().SendReqMovePosEx(false);
}

bool CAutoFindPath::StopsAt(Vector3 pos) const {
  const HeroBody* hero = HeroBody::Get();
  const Vector2 goal{m_vTargetPos.x, m_vTargetPos.z};
  if (m_bArriveTarget || !hero || hero->aimPoint != goal) return false; // the player may have sent him elsewhere
  return (Vector2{pos.x, pos.z} - goal).Length() <= kAtPoint;
}

} // namespace orvane
