// Where the player stays and goes, and the variables that say so.
#include "game/data/system_common.h"
#include "game/tables/world_map_tables.h"
#include "net/messages/character_updates.h"
#include "net/messages/enhancement.h"
#include "net/messages/hang_up_requests.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/map_elements.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_variables.h"

namespace orvane {

static constexpr int32_t kHomeCity = 1;
static constexpr int16_t kStayHundreds = 2102, kStayRest = 2103; // the map where he stays

static void TellVariables(SamplePlayer& player, const std::map<int16_t, int8_t>& values, bool first) {
  MsgTellCharVar tell;
  tell.m_bFristEnterTheWorld = first;
  for (const auto& [id, value] : values) tell.states.push_back({id, value});
  tell.nStateCount = static_cast<int32_t>(tell.states.size());
  player.Send(tell);
}

void SampleVariables::Set(SamplePlayer& player, int32_t id, int32_t value) {
  const auto variable = static_cast<int16_t>(id);
  values[variable] = static_cast<int8_t>(value);
  TellVariables(player, {{variable, values[variable]}}, false);
}

void SampleCounts::Add(SamplePlayer& player, int32_t id, int32_t times) {
  Msg_S_C_Ack_TaskCount_Change change;
  change.nQuestID = id;
  change.nQuestCount = values[id] += times;
  player.Send(change);
}

void SampleCounts::BeginAnew(SamplePlayer& player) {
  values.clear();
  TellAll(player);
}

void SampleCounts::TellAll(SamplePlayer& player) const {
  constexpr int kDaysOfWeek = 7;
  Msg_Ack_TaskCount_TaskCountList list;
  list.stWeek = static_cast<int16_t>((ServerDate().tm_wday + kDaysOfWeek - 1) % kDaysOfWeek + 1); // from Monday on
  for (const auto& [id, count] : values) list.szQuestReceiveCount.Set(id, static_cast<int8_t>(count));
  player.Send(list);
}

static constexpr int8_t kGuideDone = -1;

void SampleVariables::BeginAnew() {
  values = {{kStayRest, 12}, {kCartQuality, 1}, {3001, kGuideDone}, {3002, kGuideDone}, {3003, kGuideDone},
            {3004, 0},       {5100, 0},         {5101, 0},          {5102, 0}};
}

static constexpr int32_t kFirstCount = 6000;

int32_t TimesTaken(SamplePlayer& player, int32_t id) {
  const auto in = [id](const auto& values) {
    const auto found = values.find(static_cast<int16_t>(id));
    return found == values.end() ? 0 : int32_t{found->second};
  };
  return id < kFirstCount ? in(player.Part<SampleVariables>().values) : in(player.Part<SampleCounts>().values);
}

void CountTaken(SamplePlayer& player, int32_t id) {
  if (id < kFirstCount)
    player.Part<SampleVariables>().Set(player, id, TimesTaken(player, id) + 1);
  else
    player.Part<SampleCounts>().Add(player, id);
}

static void Begin(SamplePlayer& player) {
  SampleVariables& variables = player.Part<SampleVariables>();
  if (!variables.values.contains(kStayRest)) // he has played for long
    variables.values.insert({{kStayRest, 1},
                             {kLayersCleared, 5},
                             {kCartQuality, 1},
                             {3001, kGuideDone},
                             {3002, kGuideDone},
                             {3003, kGuideDone},
                             {3004, 1},
                             {5100, kGuideDone}});
  TellVariables(player, variables.values, true);
  player.Part<SampleCounts>().TellAll(player);
}

int32_t CityOfStay(SamplePlayer& player) {
  return TimesTaken(player, kStayHundreds) * 100 + TimesTaken(player, kStayRest);
}

static void StayIn(SamplePlayer& player, int32_t city) {
  SampleVariables& variables = player.Part<SampleVariables>();
  variables.Set(player, kStayHundreds, city / 100);
  variables.Set(player, kStayRest, city % 100);
}

static void Stay(SamplePlayer& player, const Msg_C_S_REQ_ChangeHangMapID& request) {
  if (request.nMapID < 1 || request.nMapID > 9999) return player.Refuse("there is no such city");
  StayIn(player, request.nMapID);
  Msg_S_C_Ack_Tesk_ChangeHangMapID reply;
  reply.m_nMapID = request.nMapID;
  player.Send(reply);
}

static void MoveTo(SamplePlayer& player, int32_t map) {
  LeaveMap(player);
  player.character.otherdataclient_1.sclient0.pos.dwMapID = static_cast<uint32_t>(map);
  const CWorldMapCfgPair* row = CWorldMapCfgTable::GetWorldMapCfgPair(map);
  player.PlaceHero(row ? Vector2{row->m_fBronPointX, row->m_fBronPointY} : Vector2());
}

static void GoHome(SamplePlayer& player) {
  MoveTo(player, kHomeCity);
  Msg_S_C_AckReturnMainCity reply;
  reply.bCanReturn = true;
  player.Send(reply);
}

void FlyTo(SamplePlayer& player, int32_t map, bool isNewExploreMap, bool isReset) {
  if (map == kHomeCity) return GoHome(player); // the client flies to every map but this one
  const CWorldMapCfgPair* row = CWorldMapCfgTable::GetWorldMapCfgPair(map);
  if (!row) return; // he would never get away from there
  MoveTo(player, map);
  if (row->m_bIsCity) StayIn(player, map);
  Msg_S_C_Ack_Tesk_FlyToMap reply;
  reply.nMapID = map;
  reply.bNewExploreMap = isNewExploreMap;
  reply.bReset = isReset;
  player.Send(reply);
}

static void Fly(SamplePlayer& player, const Msg_C_S_Req_Tesk_FlyToMap& request) {
  if (request.nMapID < 1) return player.Refuse("there is no such map");
  if (request.nMapID == kHomeCity) StayIn(player, kHomeCity); // he walks there, unlike those who only return
  FlyTo(player, request.nMapID, request.bNewExploreMap);
}

static void ReturnToCity(SamplePlayer& player, const Msg_C_S_ReturnMainCity& request) {
  const SystemCommon& rules = SystemCommon::Instance();
  const bool paid = request.bUseSilver
                        ? PaySilver(player, static_cast<uint32_t>(rules.m_nReturnCityItemIDPrice))
                        : player.Part<SampleBag>().Take(player, static_cast<uint16_t>(rules.m_nReturnCityItemID), 1);
  if (request.bUseSilver && !paid) return player.Refuse("he cannot pay for the way back");
  GoHome(player);
}

SampleFeature TravelFeature() { return {{Answer(Stay), Answer(Fly), Answer(ReturnToCity)}, Begin}; }

} // namespace orvane
