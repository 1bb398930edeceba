// How far each task is, and what its buttons and the chests do.
#include "game/features/welfare/daily_tasks.h"

#include "game/features/items/sources_window.h"
#include "game/features/welfare/reward_chest.h"
#include "game/tables/daily_tables.h"
#include "game/tables/text_ids/welfare.h"
#include "game/ui/captions.h"
#include "game/ui/ui_common.h"
#include "game/ui/window_ids/shops.h"
#include "game/world/main_role_player.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

static constexpr int32_t kMostActivity = 150;

static constexpr struct {
  Bound<Button> DailyTasksPage::*button;
  int32_t activity;
} kChests[] = {{&DailyTasksPage::Button_RC_Box30, 30},
               {&DailyTasksPage::Button_RC_Box60, 60},
               {&DailyTasksPage::Button_RC_Box90, 90},
               {&DailyTasksPage::Button_RC_Box120, 120},
               {&DailyTasksPage::Button_RC_Box150, kMostActivity}};

static RewardChest ChestAt(const WelfareRecords& welfare, int32_t activity) {
  return {activity, welfare.GetDailyTasks().iCurGameScore, welfare.GetDailyTasks_Current_BaoXiang_ClaimValue()};
}

namespace {

struct Progress {
  bool isDone, isClaimed;
  bool CanClaim() const { return isDone && !isClaimed; }
};

} // namespace

static Progress ProgressOf(const CDailyTasks_wzPair& task, const SAchElement& state) {
  const bool isDone = state.ucSuc >= task.m_nNeedCount;
  return {isDone, isDone && state.ucReWardSuc == 1};
}

static void GoToTask(int32_t id) {
  if (const CDailyTasks_wzPair* task = CDailyTasks_wzTable::GetDailyTasks_wzPair(id))
    ShowSources({.id = task->m_nJumoToUI, .title = task->m_strTitle, .origins = {eUI_WZ_Fuli}});
}

static void ClaimTask(int32_t id) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const CDailyTasks_wzPair* task = CDailyTasks_wzTable::GetDailyTasks_wzPair(id);
  if (hero && task && ProgressOf(*task, hero->m_welfare.GetDailyTask(id)).CanClaim())
    SendValues<Msg_C_S_Req_Tesk_Daily_Tasks_Claim>(id);
}

static void OpenChest(int32_t activity) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  if (ChestAt(hero->m_welfare, activity).CanClaim())
    return void(SendValues<Msg_C_S_Req_Tesk_Daily_Tasks_ClaimBaoXiang>(activity));
  const auto* row = CDailyTasks_BaoXiang_wzTable::GetBaoXiangPairByActiveValue(activity);
  if (!row) return;
  ChestContent content;
  for (size_t i = 0; i < std::size(row->m_narrRewardItems); i++)
    content.Add(row->m_narrRewardItems[i], row->m_narrRewardCounts[i]);
  content.Show(row->m_strBXName);
}

void DailyTasksPage::InitData() {
  for (const auto& [button, activity] : kChests) (this->*button).OnClick([activity] { OpenChest(activity); });
  RC_Grid.OnCreate([](RC_ItemCtrl& row) {
    row.Button_GOON.OnClick([&row] { GoToTask(row.DailyTask_DTID); });
    row.Button_Claim.OnClick([&row] { ClaimTask(row.DailyTask_DTID); });
  });
}

void RC_ItemCtrl::SetRCItemInfo(const CDailyTasks_wzPair& task) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const SAchElement state = hero ? hero->m_welfare.GetDailyTask(task.m_nDTID) : SAchElement();
  const Progress progress = ProgressOf(task, state);
  DailyTask_DTID = task.m_nDTID;
  UICommon::SetItemBaseIcon(Item, task.m_strIconName, 0, eShowType_DailyTasks);
  SetSlotName(Item, task.m_strTitle);
  Label_NeedCount->SetText(
      UICommon::GetString(eEnumType_WZ_DailyTasks_NeedCount, int32_t{state.ucSuc}, task.m_nNeedCount));
  Label_RewardValue->SetText(UICommon::GetString(eEnumType_WZ_DailyTasks_RewardValue, task.m_nRewardValue));
  Button_GOON.SetActive(task.m_nJumoToUI > 0 && !progress.isDone);
  Button_Claim.SetActive(progress.CanClaim());
  Sprite_HasGet.SetActive(progress.isClaimed);
  // The list is sorted by name: first what can be claimed, last what was.
  const char* place = progress.CanClaim() ? "a" : progress.isClaimed ? "z" : "b";
  Object().SetName(place + std::to_string(1000 + task.m_nDTID).substr(1));
}

static std::vector<const CDailyTasks_wzPair*> LegalTasks() {
  std::vector<const CDailyTasks_wzPair*> tasks;
  for (const CDailyTasks_wzPair& task : CDailyTasks_wzTable::Rows())
    if (WelfareRecords::IsLegalDailyTaskID(task.m_nDTID)) tasks.push_back(&task);
  return tasks;
}

void DailyTasksPage::Refresh() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  const int32_t activity = hero->m_welfare.GetDailyTasks().iCurGameScore;
  Label_RC_Count->SetText(std::to_string(activity));
  RC_Progress->SetValue(static_cast<float>(activity) / kMostActivity);
  const auto chests = CDailyTasks_BaoXiang_wzTable::Rows();
  for (size_t i = 0; i < std::min(chests.size(), std::size(kChests)); i++)
    ChestAt(hero->m_welfare, chests[i].m_nNeedActiveValue).Mark(this->*kChests[i].button);
  const auto tasks = LegalTasks();
  RC_Grid.Fill(tasks.size(), [&](RC_ItemCtrl& row, size_t i) { row.SetRCItemInfo(*tasks[i]); });
}

bool DailyTasksPage::HasAlert() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return false;
  const WelfareRecords& welfare = hero->m_welfare;
  const auto chests = CDailyTasks_BaoXiang_wzTable::Rows();
  for (size_t i = 0; i < std::min(chests.size(), std::size(kChests)); i++)
    if (ChestAt(welfare, chests[i].m_nNeedActiveValue).CanClaim()) return true;
  for (const CDailyTasks_wzPair& task : CDailyTasks_wzTable::Rows())
    if (WelfareRecords::IsLegalDailyTaskID(task.m_nDTID) &&
        ProgressOf(task, welfare.GetDailyTask(task.m_nDTID)).CanClaim())
      return true;
  return false;
}

} // namespace orvane
