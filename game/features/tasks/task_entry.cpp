// One task: what it is about, what is to be done, and what it brings. Its parts stand below each other, as high as
// their texts are.
#include "game/features/tasks/task_window.h"

#include "game/data/quests/quest_mgr.h"
#include "game/tables/item_detail.h"
#include "game/tables/task_tables.h"
#include "game/ui/common/icon_atlas.h"
#include "game/world/main_role_player.h"

namespace orvane {

static void MoveTo(SceneObject* object, int y) {
  if (!object) return;
  const Vector3 place = object->LocalPosition();
  object->SetLocalPosition({place.x, static_cast<float>(y), place.z});
}

void TaskItemCtrl::InitTaskData(const STaskData& task) {
  constexpr int kName = 45, kGap = 12, kEdge = 30;
  m_pTaskData = task;
  Label_Type->SetText(task.stTaskType == enum_Type_Lateral ? "[支线]" : "[主线]");
  Label_Name->SetText(task.strTaskName);
  Label_Desc->SetText(task.strTaskIntro);
  Label_Target->SetText(task.Target());
  int y = -kName;
  MoveTo(Label_Desc.GetObject(), y);
  y -= Label_Desc->Height() + kGap;
  MoveTo(Label_Target.GetObject(), y);
  y = ShowRewards(y - Label_Target->Height());
  CheckBox_TaskTrack->SetValue(task.bTrack);
  if (auto* ground = Object().GetComponent<orvane::Widget>()) ground->SetHeight(kEdge - y);
}

void TaskItemCtrl::HideType() {
  Label_Type.SetActive(false);
  if (Label_Name && Label_Type) Label_Name.GetObject()->SetLocalPosition(Label_Type.GetObject()->LocalPosition());
}

void TaskItemCtrl::RefreshTaskTime() {
  WZ_GameMain_TaskData::GetTaskDeliverNpcName(m_pTaskData);
  Label_Target->SetText(m_pTaskData.Target());
}

// --- Rewards ---

// The item whose picture stands for a reward; 0 for none.
static uint16_t PictureOf(const CQuestMgr::Reward& reward) {
  switch (reward.byType) {
  case CQuestMgr::eReward_Money: return 1;
  case CQuestMgr::eReward_NoBindMoney: return 2;
  case CQuestMgr::eReward_Exp: return 3;
  case CQuestMgr::eReward_QianNeng: return 4;
  case CQuestMgr::eReward_Honor: return 5;
  case CQuestMgr::eReward_Item: return reward.ustItemID;
  default: return 0;
  }
}

static bool IsFor(const CMainRolePlayer& hero, const CQuestMgr::Reward& reward) {
  constexpr uint16_t kLastProfession = 41; // what is above means any
  const auto profession = static_cast<uint16_t>(reward.usProfession);
  return reward.byType != CQuestMgr::eReward_Item || profession > kLastProfession || profession == hero.GetProfession();
}

static std::vector<CQuestMgr::Reward> RewardsOf(int32_t task) {
  std::vector<CQuestMgr::Reward> rewards;
  const CQuestMgr::Quest* quest = CQuestMgr::Instance().GetQuest(task);
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!quest || !hero) return rewards;
  for (const CQuestMgr::Reward& reward : quest->stReward)
    if (reward.nValue > 0 && IsFor(*hero, reward) && CItemDetail::GetTheItemDetail().GetItemByID(PictureOf(reward)))
      rewards.push_back(reward);
  return rewards;
}

int TaskItemCtrl::ShowRewards(int y) {
  constexpr int kExtra = 30, kStep = 30, kStepBelowExtra = 40;
  const CTask_AddExp_wzPair* extra = m_pTaskData.stTaskType == enum_Type_Masterstroke
                                         ? CTask_AddExp_wzTable::GetTask_AddExp_wzPair(m_pTaskData.nTaskID)
                                         : nullptr;
  if (extra) y -= kExtra;
  for (const auto& [label, value] : {std::pair(&Label_AddExp, extra ? extra->m_nAddExp : 0),
                                     {&Label_AddMoney, extra ? extra->m_nAddMoney : 0},
                                     {&Label_AddPotential, extra ? extra->m_nAddPotential : 0}}) {
    label->SetActive(value > 0);
    (*label)->SetText(std::to_string(value));
    MoveTo(label->GetObject(), y);
  }

  const std::vector<CQuestMgr::Reward> rewards = RewardsOf(m_pTaskData.nTaskID);
  Label_RewardTit.SetActive(!rewards.empty());
  Grid_RewardItem.Fill(rewards.size(), [&](RewardTaskItemCtrl& row, size_t i) {
    const CItemCommon& item = *CItemDetail::GetTheItemDetail().GetItemByID(PictureOf(rewards[i]));
    if (const auto* icons = IconAtlasLogic::GetInstance())
      icons->SetSpriteInfo(row.Sprite_Item.Get(), item.strIconInItemBag, eShowType_Item, false);
    row.Label_Count->SetText(std::to_string(rewards[i].nValue));
  });
  y -= extra ? kStepBelowExtra : kStep; // also without any
  MoveTo(Label_RewardTit.GetObject(), y);
  MoveTo(Grid_RewardItem.GetObject(), y);
  return y;
}

} // namespace orvane
