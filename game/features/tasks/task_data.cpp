// Which tasks there are, and which of them the player follows.
#include "game/features/tasks/task_data.h"

#include "game/data/auto_scene_data.h"
#include "game/data/quests/quest_mgr.h"
#include "game/features/player/char_var.h"
#include "game/tables/client_texts.h"
#include "game/tables/map_point_tables.h"
#include "game/tables/task_tables.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "game/world/registry/item_mgr.h"
#include "game/world/registry/monster_mgr.h"
#include "game/world/registry/npc_mgr.h"

#include <algorithm>
#include <functional>
#include <utility>

namespace orvane {

using TaskData = WZ_GameMain_TaskData;

static bool BelongsTo(int16_t type, eTaskShowType page) {
  switch (page) {
  case eTask_Main: return type == enum_Type_Masterstroke || type == enum_Type_Lateral;
  case eTask_Achieve: return type == enum_Type_Capitol;
  case eTask_Adventure: return type == enum_Type_Adventure;
  default: return false;
  }
}

// --- The lists ---

void TaskData::Update() {
  CharVar& news = CharVar::Instance();
  if (!CMainRolePlayer::Get() || !std::exchange(news.CharVar_UpdateTaskUI, false)) return;
  const std::vector<int32_t> changed = std::exchange(news.NeedRefTaskIDList, {});
  if (std::exchange(news.m_bNeedRebuild, false) || changed.empty())
    UpdateTaskList();
  else
    for (const int32_t id : changed) UpdateSingleTask(id);
  CheckTaskTrack();
}

void TaskData::UpdateTaskList() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  m_muTaskIDRecList.clear();
  m_muTaskIDAccepList.clear();
  for (const int32_t id : hero->m_quests.GetActiveQuestList()) AddUnderWay(id);
  UpdateTaskHelp();
  GameNpcMgr::GetInstance().OnChangeTaskState();
}

void TaskData::UpdateSingleTask(int32_t id) {
  if (!CMainRolePlayer::Get()) return;
  if (!IsListed(id)) AddUnderWay(id);
  GameNpcMgr::GetInstance().OnChangeTaskState();
}

static bool Follow(int32_t id, bool force);

void TaskData::AddUnderWay(int32_t id) {
  if (!CQuestMgr::Instance().GetQuest(id) || !CMainRolePlayer::Get()->m_quests.FindQuestInfoById(id)) return;
  const int16_t type = CTaskHelpTable::GetTaskTypeByID(id);
  m_muTaskIDRecList[type].push_back(id);
  if (std::vector<int32_t>* free = m_muTaskIDAccepList.Find(type)) std::erase(*free, id);
  Follow(id, false);
}

// Only the first quest before that the player has heard of counts.
static bool ArePrerequisitesMet(const QuestStates& states, const CQuestMgr::Quest& quest) {
  for (const int16_t before : quest.sQuest) {
    const QuestInfo* record = before == -1 ? nullptr : states.FindQuestInfoById(before);
    if (!record || record->chState == eQuestFailState || record->chState == eQuestCantCast) continue;
    return record->chState == eQuestDoneState;
  }
  return true;
}

static bool CanBeTaken(const CMainRolePlayer& hero, int32_t id, const CQuestMgr::Quest& quest) {
  const QuestInfo* record = hero.m_quests.FindQuestInfoById(id);
  const bool hasVariable =
      quest.sCharVar < 1 || quest.sCharVarValue < 1 || hero.m_quests.GetCharVar(quest.sCharVar) == quest.sCharVarValue;
  return record && record->chState == eQuestNotActiveState && hasVariable && hero.GetLevel() >= quest.byPlayerLevel &&
         ArePrerequisitesMet(hero.m_quests, quest);
}

void TaskData::UpdateTaskHelp() {
  for (const CTaskHelpPair& row : CTaskHelpTable::Rows()) {
    const CQuestMgr::Quest* quest = row.m_nLevel ? CQuestMgr::Instance().GetQuest(row.m_nId) : nullptr;
    if (quest && CanBeTaken(*CMainRolePlayer::Get(), row.m_nId, *quest))
      m_muTaskIDAccepList[CTaskHelpTable::GetTaskTypeByID(row.m_nId)].push_back(row.m_nId);
  }
}

static STaskData Describe(int16_t type, int32_t id, bool isTracked) {
  const CQuestMgr::Quest* quest = CQuestMgr::Instance().GetQuest(id);
  const QuestInfo* record = CMainRolePlayer::Get()->m_quests.FindQuestInfoById(id);
  STaskData data;
  data.nTaskID = id;
  data.stTaskType = type;
  data.bTrack = isTracked;
  if (!quest || !record) return data;
  const bool isEnded = record->bDone && record->chState == quest->GetQRealStateCount();
  data.strTaskName = quest->wszName;
  if (record->bFail && !isEnded) data.strTaskName += "(" + UICommon::GetString(eEnumType_Fail) + ")";
  data.strTaskIntro = quest->wszIntro;
  TaskData::GetTaskDeliverNpcName(data);
  return data;
}

// Main tasks stand before all others. One of them that could be taken is named while none is under way.
std::vector<STaskData> TaskData::UpdateTaskList(eTaskShowType page, bool onlyTracked) const {
  std::vector<STaskData> main, others;
  if (!CMainRolePlayer::Get()) return main;
  for (const auto& [type, tasks] : m_muTaskIDRecList) {
    if (!BelongsTo(type, page) || type == enum_Type_Capitol) continue;
    for (const int32_t id : tasks)
      if (const bool isTracked = IsTaskTracked(id); isTracked || !onlyTracked)
        (type == enum_Type_Masterstroke ? main : others).push_back(Describe(type, id, isTracked));
  }
  for (const auto& [type, tasks] : m_muTaskIDAccepList) {
    if (onlyTracked || page != eTask_Main || !BelongsTo(type, page) || tasks.empty()) continue;
    if (type == enum_Type_Lateral)
      for (const int32_t id : tasks) others.push_back(Describe(type, id, false));
    else if (main.empty())
      main.push_back(Describe(type, tasks.front(), false));
  }
  main.insert(main.end(), std::make_move_iterator(others.begin()), std::make_move_iterator(others.end()));
  return main;
}

// --- What the player follows ---

static OrderedMap<int32_t, bool>* Choices() {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero ? &hero->m_save->GetCharInfo().m_otherinfo.m_dictTaskIDTrack : nullptr;
}

bool TaskData::IsListed(int32_t id) const {
  const std::vector<int32_t>* tasks = m_muTaskIDRecList.Find(CTaskHelpTable::GetTaskTypeByID(id));
  return tasks && std::ranges::find(*tasks, id) != tasks->end();
}

bool TaskData::IsTaskTracked(int32_t id) {
  const bool* choice = Choices() ? Choices()->Find(id) : nullptr;
  return choice && *choice;
}

static bool Follow(int32_t id, bool force) {
  OrderedMap<int32_t, bool>* choices = Choices();
  if (!choices) return false;
  const auto tracked = std::ranges::count_if(*choices, [](const auto& choice) { return choice.second; });
  if (tracked >= TaskData::MAX_TRACK_TASK_NUM) return false;
  if (force || !choices->Contains(id)) (*choices)[id] = true;
  return true;
}

bool TaskData::AddTaskTrack(int32_t id, bool bForce) const { return IsListed(id) && Follow(id, bForce); }

bool TaskData::AddTaskUnTrack(int32_t id) {
  if (id < 1 || !Choices()) return false;
  (*Choices())[id] = false;
  return true;
}

void TaskData::CheckTaskTrack() const {
  OrderedMap<int32_t, bool>* choices = Choices();
  if (!choices) return;
  std::vector<int32_t> over;
  for (const auto& [id, isTracked] : *choices)
    if (!IsListed(id)) over.push_back(id);
  for (const int32_t id : over) choices->Remove(id);
}

// --- The guide arrow ---

// The floors of the tower lie on several maps.
static bool IsOn(int32_t map) {
  const int32_t own = CMainRolePlayer::Get()->GetMapID();
  return own == map || (CWorldMapCfgTable::IsTower(own) && CWorldMapCfgTable::IsTower(map));
}

// Whoever leads on a generated map.
static std::optional<Vector3> FindBoss() {
  if (const auto& points = CurSceneItemPoints())
    for (const auto& [tile, point] : *points)
      if (point.m_type == eMatchType_BOSS) return point.m_vTileCenter;
  return std::nullopt;
}

static std::optional<Vector3> PlaceOf(const CTaskHelpPair::GuideNpc& guide) {
  if (guide.nType == eMatchType_BOSS) return IsOn(guide.nMapID) ? FindBoss() : std::nullopt;
  const CBiology* creature = nullptr;
  if (guide.nType == eMatchType_Monster)
    creature = GameMonsterMgr::GetInstance().First<CMonster>(
        [&](const CMonster& monster) { return monster.m_PropertyPublic.nNpcID == guide.nNpcID && !monster.Killed(); });
  if (guide.nType == eMatchType_NPC) creature = GameNpcMgr::GetInstance().GetByNpcID(guide.nNpcID);
  if (guide.nType == eMatctType_CaiJi || guide.nType == eMatctType_WaKuang)
    creature = GameCollectMgr::GetInstance().GetByCollectID(guide.nNpcID);
  return creature ? std::optional(creature->GetPos()) : std::nullopt;
}

// Who has got all that he was sent for need not go there again.
static bool HasAll(const QuestInfo& record) {
  const CQuestMgr::Quest* quest = CQuestMgr::Instance().GetQuest(record.nQuestId);
  const CQuestMgr::QuestState* step = quest ? quest->GetQuestState(record.chState) : nullptr;
  return step && !step->stNextState.empty() && record.bDone && record.chState == quest->GetQRealStateCount();
}

static const CNpc* FindReceiver(const QuestInfo& record, const CTaskHelpPair& row) {
  return HasAll(record) ? GameNpcMgr::GetInstance().GetByNpcID(row.m_nFinishNpcId) : nullptr;
}

// On this map.
static std::optional<Vector3> ArrowOf(const QuestInfo& record, const CTaskHelpPair& row) {
  const int32_t map = CMainRolePlayer::Get()->GetMapID();
  if (const CNpc* receiver = FindReceiver(record, row)) return receiver->GetPos();
  const Vector3 place = row.GetGuildPos(map, record.chState);
  return place != Vector3() ? std::optional(place) : PlaceOf(row.GetGuildNpc(map, record.chState));
}

// The type that came last decides.
std::optional<Vector3> TaskData::InitGuildArrow() const {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  std::optional<Vector3> target;
  if (!hero) return target;
  for (const auto& [type, tasks] : m_muTaskIDRecList) {
    if (!BelongsTo(type, eTask_Main)) continue;
    for (const int32_t id : tasks) {
      const QuestInfo* record = hero->m_quests.FindQuestInfoById(id);
      const CTaskHelpPair* row = CTaskHelpTable::GetTaskHelpById(id);
      if (!record || !row) continue;
      target = ArrowOf(*record, *row);
      break;
    }
  }
  return target;
}

// Rather outside the main city, which has no streets.
static std::optional<TaskData::Place> FindPoint(const std::function<bool(const CMapPointPair&)>& isIt) {
  std::optional<TaskData::Place> found;
  for (const CMapPointPair& point : CMapPointTable::Rows()) {
    if (!isIt(point)) continue;
    found = TaskData::Place{point.m_nSceneID, {point.m_fX, 0, point.m_fY}};
    const CWorldMapCfgPair* map = CWorldMapCfgTable::GetWorldMapCfgPair(point.m_nSceneID);
    if (!map || !map->IsMainCity()) break;
  }
  return found;
}

std::optional<TaskData::Place> TaskData::WhereNext(int32_t task) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const QuestInfo* record = hero ? hero->m_quests.FindQuestInfoById(task) : nullptr;
  const CTaskHelpPair* row = CTaskHelpTable::GetTaskHelpById(task);
  if (!record || !row) return std::nullopt;
  if (const auto here = ArrowOf(*record, *row)) return Place{hero->GetMapID(), *here};
  const auto stands = [](const CMapPointPair& point, int32_t type, int32_t id) {
    return CMapPointTable::GetMatchType(point.m_strMatchType) == type && point.m_nNpcID == id;
  };
  if (HasAll(*record))
    return FindPoint([&](const CMapPointPair& point) { return stands(point, eMatchType_NPC, row->m_nFinishNpcId); });
  if (const CTaskHelpPair::GuidePos* to = row->m_mapGuidePos.Find(record->chState))
    return Place{to->nMapID, {static_cast<float>(to->nPosX), 0, static_cast<float>(to->nPosY)}};
  const CTaskHelpPair::GuideNpc guide = row->GetGuildNpc(0, record->chState);
  if (guide.nMapID == 0) return std::nullopt;
  const auto point = FindPoint([&](const CMapPointPair& point) {
    return point.m_nSceneID == guide.nMapID && stands(point, guide.nType, guide.nNpcID);
  });
  return point ? point : Place{IsOn(guide.nMapID) ? hero->GetMapID() : guide.nMapID, {}};
}

} // namespace orvane
