// Which guide runs, and how it goes on.
#include "game/features/guide/guide_data.h"

#include "engine/core/debug_custom.h"
#include "game/core/game_main.h"
#include "game/data/system_common.h"
#include "game/features/guide/guide_conditions.h"
#include "game/features/guide/guide_window.h"
#include "game/features/talk/npc_chat.h"
#include "game/slots/battle_slots.h"
#include "game/slots/meeting_slots.h"
#include "game/ui/all_ui_defines.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/ui_update.h"
#include "game/ui/window_ids/battle.h"
#include "game/world/main_role_player.h"
#include "game/world/npc/meeting.h"
#include "game/world/registry/npc_mgr.h"
#include "net/messages/hang_up_requests.h"
#include "net/send_request.h"

#include <algorithm>
#include <utility>

namespace orvane {

static const QuestInfo* RecordOf(int32_t quest) {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  return player ? player->m_quests.FindQuestInfoById(quest) : nullptr;
}

static bool IsDone(int32_t quest) {
  const QuestInfo* record = RecordOf(quest);
  return record && record->chState == eQuestDoneState;
}

bool GuideData::IsAllGuideFinished() { return IsDone(SystemCommon::Instance().m_nGuildQuestID); }

// --- What a step needs ---

static const CGuideStepCfgPair* StepOf(const CGuidePair* guide, int32_t index) {
  return guide ? CGuideStepCfgTable::GetGuideStepCfgPair(guide->GetGuideStep(index)) : nullptr;
}

static SceneObject* ChildAt(SceneObject* object, int32_t index) {
  const auto& children = object->Children();
  return index >= 0 && index < static_cast<int32_t>(children.size()) ? children[static_cast<size_t>(index)] : object;
}

// The first widget of that name that the player sees there.
static SceneObject* FindShown(const SceneObject& window, std::string_view name) {
  for (SceneObject* child : window.Children()) {
    if (!child->ActiveSelf()) continue;
    if (child->Name() == name) return child;
    if (SceneObject* below = FindShown(*child, name)) return below;
  }
  return nullptr;
}

static SceneObject* FindTarget(const CGuideStepCfgPair& step) {
  const Logic* window = FindLogic(AllUIDefines::GetType(step.m_strUIName));
  if (!window || !window->IsShow()) return nullptr;
  SceneObject* target = SceneObject::Find(step.m_strCtrlName); // of all windows, and quickly
  if (target && !target->IsBelow(window->GetRootObj())) target = FindShown(*window->GetRootObj(), step.m_strCtrlName);
  SceneObject* child = target ? ChildAt(target, step.m_nSelIndex) : nullptr;
  return child == target ? target : ChildAt(child, step.m_nSelListIndex);
}

// People only speak where the player sees them, once the server knows them, and not while a monster waits for him.
static const CNpc* FindSpeaker(const CGuideStepCfgPair& step) {
  const Logic* monster = FindLogic(eUI_WZ_Fight_MonsterInfo);
  if (monster && monster->IsShow()) return nullptr;
  const CNpc* npc = MeetingSlots::Get().isOnFightTab() ? GameNpcMgr::GetInstance().GetByNpcID(step.m_nNpcID) : nullptr;
  return npc && npc->GetServerOnlyID() > 0 ? npc : nullptr;
}

// --- Which guide is due ---

const CGuidePair* GuideData::CurGuidePair() const { return CGuideTable::GetGuidePair(m_guide); }

// Steps of the one that is shown can be ahead of what the server knows.
int32_t GuideData::DueIndex(const CGuidePair& guide) const {
  const QuestInfo* record = RecordOf(guide.m_nQuestId);
  const int32_t known = record ? record->chState : 0;
  return guide.m_nID == m_guide ? std::max(known, m_step) : known;
}

bool GuideData::IsDue(const CGuidePair& guide) const {
  const CGuidePair* before = CGuideTable::GetGuidePair(guide.m_nNeedPreID);
  if (!RecordOf(guide.m_nQuestId) || IsDone(guide.m_nQuestId) || (before && !IsDone(before->m_nQuestId))) return false;
  const CGuideStepCfgPair* step = StepOf(&guide, DueIndex(guide));
  return step && IsGuideMeetConditions(guide) &&
         (step->m_nNpcID ? FindSpeaker(*step) != nullptr : FindTarget(*step) != nullptr);
}

// He has passed the last step and the server does not know: the report was lost with the line. So was what he pressed,
// if he is still where the server knows him to be. Then he is led on from there.
void GuideData::RepeatLostStep() {
  const CGuidePair* guide = CurGuidePair();
  const QuestInfo* record = guide ? RecordOf(guide->m_nQuestId) : nullptr;
  if (!record || record->chState == eQuestDoneState || GameMain::GetInstance().IsLoginingMap()) return;
  const CGuideStepCfgPair *last = StepOf(guide, guide->GetTotalSteps() - 1), *known = StepOf(guide, record->chState);
  if (!last || !last->m_bIsFinish || m_step < guide->GetTotalSteps()) return;
  if (known && FindTarget(*known))
    m_step = record->chState;
  else
    FinishGuideStep(*guide, m_step);
}

// The one that is shown goes on before another begins.
const CGuidePair* GuideData::FindDue() const {
  const CGuidePair* current = CurGuidePair();
  if (current && IsDue(*current)) return current;
  for (const CGuidePair& guide : CGuideTable::Rows())
    if (IsDue(guide)) return &guide;
  return nullptr;
}

// Before the server has told how far he is, everybody looks like a new player.
void GuideData::CheckGuide() {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  if (!player || !player->m_quests.IsTold() || BattleSlots::Get().isFight() || IsAllGuideFinished()) return;
  if (!IsMapSeen()) return; // it asks again
  RepeatLostStep();
  const CGuidePair* due = FindDue();
  if (!due) return;
  const bool begins = due->m_nID != m_guide || m_step < 1;
  if (begins && CheckGuideFinishedConditions(*due)) return FinishGuideStep(*due, eQuestDoneState);
  StartShowGuide(*due);
}

void GuideData::StartShowGuide(const CGuidePair& guide) {
  m_step = DueIndex(guide);
  m_guide = guide.m_nID;
  ShowGuideStep();
}

void GuideData::Test_StartGuide(int32_t nGuideId, int32_t nStepId) {
  const CGuidePair* guide = CGuideTable::GetGuidePair(nGuideId);
  if (!guide) return;
  m_guide = nGuideId;
  m_step = guide->GetGuideIndex(nStepId);
  StartShowGuide(*guide);
}

void GuideData::CheckAllGuideFinished() {
  if (!CMainRolePlayer::Get() || IsAllGuideFinished()) return;
  const auto isOver = [](const CGuideCondition& condition) {
    return std::ranges::any_of(condition.ListQuestState, [](const auto& quest) { return IsDone(quest.NKeyId); }) ||
           std::ranges::any_of(condition.ListTaskFights, [](const auto& fight) { return IsDone(fight.NQuestId); });
  };
  for (const CGuidePair& guide : CGuideTable::Rows())
    if (std::ranges::any_of(guide.GetStepConditions(), isOver)) FinishGuideStep(guide, eQuestDoneState);
}

// --- Its steps ---

bool GuideData::ShowGuideStep() {
  const CGuidePair* guide = CurGuidePair();
  const CGuideStepCfgPair* step = StepOf(guide, m_step);
  m_window = eUI_None;
  if (step && step->m_nNpcID) return ShowGuideStep_NpcChat(*guide, *step);
  SceneObject* target = step ? FindTarget(*step) : nullptr;
  auto* overlay = GuideLogic::GetInstance();
  if (!target || !overlay) return false;
  if (step->m_bDelegate) m_window = AllUIDefines::GetType(step->m_strUIName);
  overlay->ShowGroup(*target, *step);
  return true;
}

// What lies over the screen would keep him from speaking.
bool GuideData::ShowGuideStep_NpcChat(const CGuidePair& guide, const CGuideStepCfgPair& step) {
  const CNpc* npc = FindSpeaker(step);
  if (!npc) return false;
  GameLogicManager::GetInstance().SetUIVisable(eUI_Guide, false);
  if (step.m_bIsFinish) FinishGuideStep(guide, m_step + 1);
  WZ_NpcChatDialogData::GetInstance().TryTalkWithNpc(*npc);
  return true;
}

// The button that is pressed may do anything: close windows, go on with this guide, or leave the world.
void GuideData::GuideClick() {
  const int32_t guideId = m_guide, index = m_step;
  const CGuidePair* guide = CurGuidePair();
  const CGuideStepCfgPair* step = StepOf(guide, index);
  SceneObject* target = step ? FindTarget(*step) : nullptr;
  if (!target) return;
  GameLogicManager::GetInstance().SimulationButtonEventFromGameObject(target, "Click", true);
  if (m_guide != guideId) return;
  const bool hasGoneOn = m_step != index;
  if (!hasGoneOn && !step->m_bDelegate) m_step = guide->GetNextIndex(index, *step, IsGuideStepFinish(*step));
  if (step->m_bIsFinish) FinishGuideStep(*guide, m_step);
  if (hasGoneOn) return;
  m_isShowTime = step->m_fShowTime > 0;
  if (!m_isShowTime && !step->m_bDelegate) ShowGuideStep();
}

void GuideData::OnWorldMap() { UIUpdate::Instance().NowUpdateGuide(std::exchange(m_isShowTime, false)); }

void GuideData::ClearShowTime() {
  if (std::exchange(m_isShowTime, false)) GameLogicManager::GetInstance().SetUIVisable(eUI_Guide, false);
}

void GuideData::FinishGuideStep(const CGuidePair& guide, int32_t index) {
  if (!RecordOf(guide.m_nQuestId) || IsDone(guide.m_nQuestId)) return;
  if (index >= guide.GetTotalSteps()) index = eQuestDoneState;
  CMainRolePlayer::Get()->m_quests.SetCharVar(guide.m_nQuestId, index);
  SendValues<Msg_C_S_REQ_DoneGuild>(guide.m_nID, index);
  if (index != eQuestDoneState) return;
  if (guide.m_nID == m_guide) m_window = eUI_None;
  UIUpdate::Instance().NowUpdateGuide();
}

bool GuideData::IsGuiding(eAllUIs window) const {
  const Logic* overlay = FindLogic(eUI_Guide);
  return m_window == window || (overlay && overlay->IsShow());
}

bool GuideData::ContinueGuide(eAllUIs window) {
  if (m_window != window || window == eUI_None) return false;
  m_window = eUI_None;
  const CGuidePair* guide = CurGuidePair();
  const CGuideStepCfgPair* step = StepOf(guide, m_step);
  if (!step || IsAllGuideFinished()) return false;
  if (IsGuideStepFinish(*step)) m_step++;
  if (m_step >= guide->GetTotalSteps()) FinishGuideStep(*guide, eQuestDoneState);
  return ShowGuideStep();
}

} // namespace orvane
