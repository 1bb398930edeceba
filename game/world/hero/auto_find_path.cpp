// Walks over several maps. The maps are a tree: the way climbs from his own to the first one that both have above them,
// and down again to the one he wants.
#include "game/world/hero/auto_find_path.h"

#include "game/core/game_main.h"
#include "game/slots/meeting_slots.h"
#include "game/tables/world_map_tables.h"
#include "game/world/hero/game_point_mgr.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "game/world/map_net.h"
#include "game/world/registry/item_mgr.h"
#include "game/world/registry/monster_mgr.h"
#include "game/world/registry/npc_mgr.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace orvane {

static const float kAtPoint = 2;

CAutoFindPath& CAutoFindPath::Instance() { return SingleInstance<CAutoFindPath>(); }

void CAutoFindPath::Clear() { *this = {}; }

bool CAutoFindPath::Start(int32_t nTargetMapID, float x, float y) {
  Clear();
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return false;
  if (hero->GetMapID() == nTargetMapID) return WalkTo(x, y);
  if (!CAcrossMapFindConfig::Instance().CheckTargetMapCanAutoFindPath(nTargetMapID)) return false;
  m_nFindTargetMapID = nTargetMapID;
  m_vTargetPos = {x, 0, y};
  const bool isEmpty = GameMain::GetInstance().IsLoginingMap(); // its gates are still to come, and StartToAcrossMap
  if (isEmpty) m_nNextMapID = hero->GetMapID();
  const bool walks = FindAcrossMap(hero->GetMapID()) && (isEmpty || WalkNextHop());
  if (!walks) Clear();
  return walks;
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
  // Behind somebody to talk to, nobody knows how the way goes on. A place of zero means the map itself.
  if (!special && m_vTargetPos != Vector3())
    m_veFindPathMapList.push_back({m_vTargetPos.x, m_vTargetPos.z, m_nFindTargetMapID, false, {}});
  return m_bIsAcrossMapMode = true;
}

// --- Walking it ---

bool CAutoFindPath::StartToAcrossMap() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const bool walks = hero && LeadsTo(hero->GetMapID()) && WalkNextHop(); // else something took him elsewhere
  if (!walks) Clear();
  return walks;
}

static const CNpc* GateTo(int32_t map) {
  return GameNpcMgr::GetInstance().First<CNpc>(
      [&](const CNpc& npc) { return npc.m_bIsTransport && npc.m_iTransPortMapID == map; });
}

bool CAutoFindPath::WalkNextHop() {
  if (!m_bIsAcrossMapMode) return false;
  if (m_veFindPathMapList.empty()) return m_bIsAcrossMapMode = false;
  const SMapAcrossMapInfo hop = m_veFindPathMapList.front();
  m_veFindPathMapList.pop_front();
  m_nNextMapID = hop.nToMapID;
  const CWorldMapCfgPair* map = CWorldMapCfgTable::GetWorldMapCfgPair(CMainRolePlayer::Get()->GetMapID());
  if (map && map->IsMainCity()) return MeetingSlots::Get().setOut(hop.nToMapID);
  if (hop.bSpecial && !hop.strNpcName.empty()) return true; // the player has to talk
  const CNpc* gate = GateTo(hop.nToMapID);                  // on a generated map only it knows where it stands
  const Vector3 place = gate ? gate->GetPos() : Vector3{hop.fSendPosX, 0, hop.fSendPosY};
  return WalkTo(place.x, place.z);
}

bool CAutoFindPath::WalkTo(float x, float y) {
  HeroBody* hero = HeroBody::Get();
  if (!hero) return false;
  m_vTargetPos = {x, 0, y};
  if (IsNear(hero->GetPos())) {
    Arrive();
    return true;
  }
  m_bArriveTarget = false;
  const auto stopped = [](float, float, uint32_t) { CAutoFindPath::Instance().Arrive(); };
  hero->MoveToPos(x, y, eCM_auto, -1, stopped, true);
  m_bArriveTarget = hero->findStyle == eFR_Block; // then nothing waits for its end
  return !m_bArriveTarget;
}

// Who or what stands at the place, which the tables name in whole numbers.
static CBiology* FindAt(Vector3 place) {
  constexpr float kSame = 1.2f;
  const auto isThere = [&](const CBiology& creature) { return creature.IsInValidRadius(place.x, place.z, kSame); };
  if (CBiology* npc = GameNpcMgr::GetInstance().First<CBiology>(isThere)) return npc;
  if (CBiology* monster = GameMonsterMgr::GetInstance().First<CBiology>(isThere)) return monster;
  return GameCollectMgr::GetInstance().First<CBiology>(isThere);
}

// Near is enough for a place. Up to a person or a gate he goes as if the player had tapped there.
void CAutoFindPath::Arrive() {
  HeroBody* hero = HeroBody::Get();
  CBiology* goal = hero && IsNear(hero->GetPos()) ? FindAt(m_vTargetPos) : nullptr;
  m_bArriveTarget = true;
  if (!m_bIsAcrossMapMode) Clear();
  MapNet::GetInstance().SendReqMovePosEx(false);
  const auto* gate = dynamic_cast<const CNpc*>(goal);
  if (gate && gate->m_bIsTransport && LeadsTo(gate->m_iTransPortMapID))
    MeetingSlots::Get().travel(gate->m_iTransPortMapID);
  else if (goal)
    GamePointMgr::GetInstance().OnProcess_PickTarget(*hero, *goal);
}

bool CAutoFindPath::IsNear(Vector3 pos) const {
  return Vector2(pos.x - m_vTargetPos.x, pos.z - m_vTargetPos.z).Length() <= kAtPoint;
}

bool CAutoFindPath::LeavesMap() const {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero && m_bIsAcrossMapMode && m_nNextMapID != hero->GetMapID();
}

bool CAutoFindPath::StopsAt(Vector3 pos) const {
  const HeroBody* hero = HeroBody::Get();
  const bool isOwn = hero && hero->aimPoint == Vector2{m_vTargetPos.x, m_vTargetPos.z}; // else he was sent elsewhere
  return !m_bArriveTarget && isOwn && IsNear(pos);
}

} // namespace orvane
