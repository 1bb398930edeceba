// How far the player is with a task, in words.
#include "engine/core/text.h"
#include "game/data/quests/quest_mgr.h"
#include "game/data/server_time.h"
#include "game/features/tasks/task_data.h"
#include "game/slots/bag_slots.h"
#include "game/tables/client_texts.h"
#include "game/tables/item_detail.h"
#include "game/tables/npc_tables.h"
#include "game/tables/task_tables.h"
#include "game/tables/text_ids/world.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"

#include <algorithm>
#include <cstdio>

namespace orvane {

// "当归 1/3"; empty when there is nothing to say.
static std::string Progress(const CMainRolePlayer& hero, const CQuestMgr::Reward& need) {
  if (need.byType == CQuestMgr::eReward_Var) {
    const int16_t now = hero.m_quests.GetCharVar(static_cast<int32_t>(need.wVar));
    return now < need.nValue ? UICommon::GetString(eEnumType_NeedText, need.wszItem, now, need.nValue) : "";
  }
  const CItemCommon* item =
      need.byType == CQuestMgr::eReward_Item ? CItemDetail::GetTheItemDetail().GetItemByID(need.ustItemID) : nullptr;
  return item ? UICommon::GetString(eEnumType_NeedText, item->strItemName, BagSlots::Get().itemCount(need.ustItemID),
                                    need.nValue)
              : "";
}

// "01:02:05" or "02:05"; empty for a step without a time.
static std::string TimeLeft(const CMainRolePlayer& hero, int32_t task, const CQuestMgr::QuestState& step) {
  const SQuestStateTime* time = hero.m_features.GetQuestTime(task);
  if (step.m_nTime <= 0 || !time) return {};
  const int64_t left = std::max<int64_t>(time->dwStartTime + time->nTime - CServerTime::Instance().GetNowTime(), 0);
  const int hours = static_cast<int>(left / 3600), minutes = static_cast<int>(left / 60 % 60),
            seconds = static_cast<int>(left % 60);
  char text[32];
  if (hours > 0)
    std::snprintf(text, sizeof text, "%02d:%02d:%02d", hours, minutes, seconds);
  else
    std::snprintf(text, sizeof text, "%02d:%02d", minutes, seconds);
  return text;
}

void WZ_GameMain_TaskData::GetTaskDeliverNpcName(STaskData& task) {
  task.strDeliverNpc.clear();
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const QuestInfo* record = hero ? hero->m_quests.FindQuestInfoById(task.nTaskID) : nullptr;
  const CQuestMgr::Quest* quest = CQuestMgr::Instance().GetQuest(task.nTaskID);
  const CQuestMgr::QuestState* step = record && quest ? quest->GetQuestState(record->chState) : nullptr;
  if (!step) return;
  task.strTaskState = step->wszState;
  if (record->chState == eQuestNotActiveState) { // whoever gives it
    const CTaskHelpPair* row = CTaskHelpTable::GetTaskHelpById(task.nTaskID);
    if (row) task.strDeliverNpc = CNpcTable::GetNpcName(row->m_nNpcId);
    return;
  }
  std::vector<std::string> lines;
  for (const CQuestMgr::Reward& need : step->stNextState) lines.push_back(Progress(*hero, need));
  lines.push_back(TimeLeft(*hero, task.nTaskID, *step));
  for (const std::string& line : lines) {
    if (line.empty()) continue;
    if (!task.strDeliverNpc.empty()) task.strDeliverNpc += "\n";
    task.strDeliverNpc += line;
  }
  if (task.strDeliverNpc.empty()) task.strDeliverNpc = step->wszDeliverNpc;
}

} // namespace orvane
