// Whether the hero has what the step of a quest asks for, and what follows when a quest goes on.
#include "game/data/quests/quest_mgr.h"
#include "game/slots/bag_slots.h"
#include "game/slots/quest_slots.h"
#include "game/tables/item_detail.h"
#include "game/ui/message_tips.h"
#include "game/world/main_role_player.h"

#include <algorithm>

namespace orvane {

// A variable is compared by the state of the quest with that number, an item by how many are in
// the bag. An item without a row is never counted as there, not even when 0 are asked for. Needs
// of other types cannot be met.
static bool Has(const QuestStates& quests, const CQuestMgr::Reward& need) {
  switch (need.byType) {
  case CQuestMgr::eReward_Var: return quests.QuestState(static_cast<int32_t>(need.wVar)) >= need.nValue;
  case CQuestMgr::eReward_Item:
    return CItemDetail::GetTheItemDetail().GetItemByID(need.ustItemID) &&
           BagSlots::Get().itemCount(need.ustItemID) >= need.nValue;
  default: return false;
  }
}

static bool IsMet(const QuestStates& quests, const CQuestMgr::QuestState& step) {
  const auto has = [&](const CQuestMgr::Reward& need) { return Has(quests, need); };
  // The first list that is not empty decides: in stNextState everything is needed, in sNextStateEX
  // one entry is enough. If both are filled, the second is not looked at.
  if (!step.stNextState.empty()) return std::ranges::all_of(step.stNextState, has);
  if (!step.sNextStateEX.empty()) return std::ranges::any_of(step.sNextStateEX, has, &CQuestMgr::RewardEx::sReward);
  return step.wszOpenUI.empty() || step.wszOpenUIInfo.empty(); // else he has something to do in that window
}

bool QuestStates::CheckTaskIsDone(int32_t nTaskID) {
  const CQuestMgr::Quest* script = CQuestMgr::Instance().GetQuest(nTaskID);
  QuestInfo* quest = FindQuestInfoById(nTaskID);
  if (!script || !quest) return false;
  // Worked out anew from the state, so a quest that has left the failed state is no longer marked.
  quest->bFail = quest->chState == eQuestFailState;
  const CQuestMgr::QuestState* step = quest->bFail ? nullptr : script->GetQuestState(quest->chState);
  // bDone is set in passing and returned. Without a step, as for a failed quest, the result is
  // false and bDone keeps its old value.
  return step && (quest->bDone = IsMet(*this, *step));
}

std::vector<int32_t> QuestStates::CheckTaskPress(int32_t nID, What what) const {
  const CQuestMgr& scripts = CQuestMgr::Instance();
  std::vector<int32_t> quests;
  // The scripts may name a quest more than once for the same item or variable, so it is looked up
  // in the result before it is added. Quests that are done or failed no longer wait for anything.
  for (const int32_t id : what == Item ? scripts.GetTaskItemList(nID) : scripts.GetTaskVarList(nID)) {
    const QuestInfo* quest = FindQuestInfoById(id);
    if (quest && IsActive(quest->chState) && !quest->bFail && !quest->bDone &&
        std::ranges::find(quests, id) == quests.end())
      quests.push_back(id);
  }
  return quests;
}

// The time of a step is over when the quest leaves it.
static void ShowQuestTimeTips(const CMainRolePlayer& hero, int32_t id, int32_t stepBefore) {
  // Quests without a running time say nothing, whatever their script holds.
  if (!hero.m_features.GetQuestTime(id)) return;
  const CQuestMgr::Quest* script = CQuestMgr::Instance().GetQuest(id);
  const CQuestMgr::QuestState* step = script ? script->GetQuestState(stepBefore) : nullptr;
  if (step && step->m_nTime > 0 && !step->wszEndTimeInfo.empty()) MessageTipsLogic::Toast(step->wszEndTimeInfo);
}

bool CMainRolePlayer::ChangeQuestState(int32_t nQuestId, int32_t chState) {
  CQuestMgr::Instance().GetQuest(nQuestId); // from now on it is known what it waits for
  // Read before the change, since the tip belongs to the step that is left. Going from 2 to 3, the
  // player sees the end text of step 2, and then the needs of step 3 are checked.
  const int32_t before = m_quests.QuestState(nQuestId);
  const bool wasZero = m_quests.ChangeQuestState(nQuestId, chState);
  // A quest that had not begun has no step whose time could end.
  if (before > 0) ShowQuestTimeTips(*this, nQuestId, before);
  m_quests.CheckTaskIsDone(nQuestId);
  // Comes last, so that whoever listens finds the new state and bDone already set.
  QuestSlots::Get().talkAgain();
  return wasZero;
}

} // namespace orvane
