// Finding the way, and walking it.
#include "game/features/main_screens/city_trip.h"

#include "game/slots/battle_slots.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/message_tips.h"
#include "game/world/cities.h"
#include "net/messages/hang_up_requests.h"
#include "net/send_request.h"
#include "platform/single_instance.h"

#include <cmath>

namespace orvane {

static constexpr float kSpeed = 150;  // units of the map a second
static constexpr float kPatience = 8; // seconds that an answer may take

WZ_GameMain_FightData& WZ_GameMain_FightData::GetInstance() { return SingleInstance<WZ_GameMain_FightData>(); }

static Vector3 PlaceOf(int32_t city) {
  const CWorldMapCfgPair* row = CWorldMapCfgTable::GetWorldMapCfgPair(city);
  return row ? row->m_vecMapBtnPos : Vector3();
}

// Along the roads, through the cities between. Where there is no road, straight on.
static std::vector<Vector3> FindPath(int32_t from, int32_t to) {
  std::vector<Vector3> path;
  const std::vector<int32_t> cities = CWorldMapCfgTable::GetCityPath(from, to);
  for (size_t i = 0; i + 1 < cities.size(); i++) {
    const std::vector<Vector3> road = CWorldCityCfgTable::GetMovePath(cities[i], cities[i + 1]);
    path.insert(path.end(), road.begin(), road.end());
    if (!road.empty() && i + 2 < cities.size()) path.push_back(PlaceOf(cities[i + 1]));
  }
  if (cities.size() < 2) path.push_back(PlaceOf(from));
  path.push_back(PlaceOf(to));
  return path;
}

void WZ_GameMain_FightData::SetTargetCityID(int32_t nCityID) {
  const int32_t home = HeroCities::GetHangMapID();
  if (!IsMoving()) m_place = PlaceOf(home);
  UpdateTanSuo();
  const bool known = CWorldMapCfgTable::GetWorldMapCfgPair(nCityID) && CWorldMapCfgTable::GetWorldMapCfgPair(home);
  if (!known || nCityID == home) return;
  m_nTargetCityID = nCityID;
  m_lstPath = FindPath(home, nCityID);
}

static void TellSilence() { MessageTipsLogic::Toast("服务器没有回应，请稍后再试"); }

void WZ_GameMain_FightData::SetAsksForMap(bool asks) {
  m_asksForMap = asks;
  m_waitedForMap = 0;
}

void WZ_GameMain_FightData::Update(float seconds) {
  if (m_asksForMap && (m_waitedForMap += seconds) > kPatience) {
    SetAsksForMap(false);
    TellSilence();
  }
  if (!IsMoving() || BattleSlots::Get().isFight()) return; // where he arrives would take him out of it
  const bool hasArrived = m_lstPath.empty();
  if (hasArrived) {
    m_waited += seconds;
    if (m_waited <= kPatience) return;
    UpdateTanSuo();
    return TellSilence();
  }
  for (float left = seconds * kSpeed; !m_lstPath.empty();) {
    const Vector3 next = m_lstPath.front();
    const float distance = std::hypot(next.x - m_place.x, next.y - m_place.y);
    if (distance > left) {
      m_place.x += (next.x - m_place.x) * left / distance;
      m_place.y += (next.y - m_place.y) * left / distance;
      return;
    }
    left -= distance;
    m_place = next;
    m_lstPath.erase(m_lstPath.begin());
  }
  Arrive();
}

void WZ_GameMain_FightData::Arrive() {
  const bool staysThere = m_nTargetCityID == HeroCities::GetHangMapID(); // he was brought there meanwhile
  if (staysThere || !SendValues<Msg_C_S_REQ_ChangeHangMapID>(m_nTargetCityID)) UpdateTanSuo();
}

void WZ_GameMain_FightData::UpdateTanSuo() {
  m_nTargetCityID = 0;
  m_lstPath.clear();
  m_waited = 0;
}

} // namespace orvane
