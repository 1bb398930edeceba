// Monsters that quests place on maps, and what becomes of the quest when one is beaten.
#include "tools/sample_server/quest_monsters.h"

#include "game/tables/spawn_point_table.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

// On a generated map it has no place: the client finds one.
static constexpr struct QuestMonster {
  int16_t quest;
  int8_t state; // in which it waits for the player; once it is beaten, the next one follows
  int32_t map;
  S_TaskMonster monster;
} kQuestMonsters[] = {
    {3012, 1, 12, {.lOnlyID = 5001, .m_fPosX = 54, .m_fPosY = 91, .nMonsterDiff = 1, .nStationID = 13}},
    {3012, 3, 5, {.lOnlyID = 5002, .nMonsterDiff = 1, .nStationID = 14}},
    {3015, 1, 5, {.lOnlyID = 5003, .nMonsterDiff = 1, .nStationID = 16}},
};

static bool Waits(SamplePlayer& player, const QuestMonster& row) {
  return player.Part<SampleVariables>().values[row.quest] == row.state;
}

// It is part of the record with which he enters the world.
static S_MapMonsterInfo* MonstersOn(SamplePlayer& player, int32_t map) {
  auto& maps = RecordOf(player).masterInfo.mapMonsterData;
  auto found = std::ranges::find(maps, map, &S_MapMonsterInfo::m_nMapID);
  if (found == maps.end()) found = std::ranges::find(maps, 0, &S_MapMonsterInfo::m_nMapID);
  return found == maps.end() ? nullptr : &*found;
}

void TellQuestMonsters(SamplePlayer& player, int32_t map) {
  S_MapMonsterInfo* known =
      std::ranges::count(kQuestMonsters, map, &QuestMonster::map) ? MonstersOn(player, map) : nullptr;
  if (!known) return;
  S_MapMonsterInfo now{.m_nMapID = map};
  size_t count = 0;
  for (const QuestMonster& row : kQuestMonsters) {
    if (row.map != map || !Waits(player, row)) continue;
    const auto there = std::ranges::find(known->smapMonster, row.monster.lOnlyID, &S_TaskMonster::lOnlyID);
    now.smapMonster[count++] = there == known->smapMonster.end() ? row.monster : *there;
  }
  *known = now;
  Tell<Msg_S_C_Ack_Tesk_TaskMonster>(player, now);
}

static const QuestMonster* Find(SamplePlayer& player, int32_t map, int32_t element) {
  for (const QuestMonster& row : kQuestMonsters)
    if (row.map == map && row.monster.lOnlyID == element && Waits(player, row)) return &row;
  return nullptr;
}

const CSceneMapPointPair* FindQuestMonster(SamplePlayer& player, int32_t map, int32_t element) {
  const QuestMonster* row = Find(player, map, element);
  return row ? CSceneMapPointTable::GetSceneMapPointPair(row->monster.nStationID) : nullptr;
}

void EndQuestFight(SamplePlayer& player, int32_t map, int32_t element, bool won) {
  const QuestMonster* row = Find(player, map, element);
  if (!row) return;
  if (won) {
    player.Part<SampleVariables>().Set(player, row->quest, row->state + 1);
    TellQuestMonsters(player, map);
  } else if (row->monster.m_fPosX == 0) {
    Tell<Msg_S_C_Ack_Tesk_UpdateTaskMonsterPos>(player, *MonstersOn(player, map));
  }
}

void EndGatekeeperFight(SamplePlayer& player) {
  constexpr int16_t kSwordInTower = 3016;
  SampleVariables& variables = player.Part<SampleVariables>();
  if (variables.values[kSwordInTower] == 1) variables.Set(player, kSwordInTower, 2);
}

static void HearPlaces(SamplePlayer& player, const Msg_C_S_Req_Tesk_UpdateTaskMonsterPos& request) {
  S_MapMonsterInfo* known = MonstersOn(player, request.sTaskMonster.m_nMapID);
  if (!known || known->m_nMapID == 0) return player.Refuse("no quest has monsters there");
  *known = request.sTaskMonster;
}

SampleFeature QuestMonstersFeature() { return {{Answer(HearPlaces)}}; }

} // namespace orvane
