// Walks over several maps. The maps are a tree: the way climbs from his own to the first one that both have above them,
// and down again to the one he wants.
#include "game/world/hero/auto_find_path.h"

#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "game/world/map_net.h"
#include "platform/single_instance.h"

#include <algorithm>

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

using Maps = std::vector<int32_t>;

// The map and all above it. A file that leads round in a circle ends where it began.
static Maps Upwards(int32_t map) {
  Maps maps;
  while (map != -1 && std::ranges::find(maps, map) == maps.end()) {
    maps.push_back(map);
    const SAcrossMap* row = CAcrossMapFindConfig::Instance().GetAcrossMap(map);
    map = row ? row->nFatherMapID : -1;
  }
  return maps;
}

static Maps WayBetween(int32_t from, int32_t to) {
  Maps way = Upwards(from), down = Upwards(to);
  while (way.size() > 1 && down.size() > 1 && way[way.size() - 2] == down[down.size() - 2]) {
    way.pop_back(); // both come from there, so there is no need to go so high
    down.pop_back();
  }
  if (way.back() == down.back()) down.pop_back();
  way.insert(way.end(), down.rbegin(), down.rend());
  return way;
}

bool CAutoFindPath::FindAcrossMap(int32_t ownMap) {
  const CAcrossMapFindConfig& config = CAcrossMapFindConfig::Instance();
  if (!config.GetAcrossMap(ownMap) || !config.GetAcrossMap(m_nFindTargetMapID)) return false;
  const Maps way = WayBetween(ownMap, m_nFindTargetMapID);
  bool special = false;
  for (size_t i = 1; i < way.size(); i++) {
    const SAcrossMap* map = config.GetAcrossMap(way[i - 1]);
    const SMapAcrossMapInfo* point = map ? map->GetTargetMapCfg(way[i]) : nullptr;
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
  if (!hero->IsInState(StateID_Move)) m_bArriveTarget = true; // there is no way, so nothing waits for its end
}

void CAutoFindPath::Arrive() {
  m_bArriveTarget = true;
  if (!m_bIsAcrossMapMode) Clear();
  MapNet::GetInstance().SendReqMovePosEx(false);
}

bool CAutoFindPath::StopsAt(Vector3 pos) const {
  const Vector2 way{pos.x - m_vTargetPos.x, pos.z - m_vTargetPos.z};
  return !m_bArriveTarget && way.Length() <= kAtPoint;
}

} // namespace orvane
