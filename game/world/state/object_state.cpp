// The machine behind all states.
#include "game/world/state/object_state.h"

#include "engine/config/animator_has_id.h"
#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "game/world/creature/biology.h"
#include "game/world/state/all_states.h"
#include "platform/animation/animator.h"

#include <algorithm>
#include <array>

namespace orvane {

// Drives each creature from state to state. A table filled by RegisterAllStateFunc turns a StateID
// into a new object, so it must be filled before the first ProcessState. Each step deals first
// with a pushed command and otherwise with the state's own aim, then checks whichever state is
// current, so a new state is started and checked in the same step. States share m_curState on the
// creature and leave by setting m_aimStateID or by having m_command replaced. Timed events are a
// sorted list in each state, fired from its check.
const char* StateName(StateID id) {
  static const char* const names[] = {
#define STATE(name) "StateID_" #name,
      ORVANE_CREATURE_STATES(STATE)
#undef STATE
  };
  // The names include StateID_Max itself, hence the inclusive bound, unlike the one in
  // CreateState.
  return id >= 0 && id <= StateID_Max ? names[id] : "?";
}

// --- Making ---

template <class T> static ObjectState::Ptr Make(CBiology& obj) { return std::make_shared<T>(obj); }

using StateFunctor = ObjectState::Ptr (*)(CBiology& obj);
// Ids without a maker, such as StateID_Null and StateID_Sit, stay null here, and CreateState
// answers them with null.
static std::array<StateFunctor, StateID_Max> s_makers{};

void ObjectState::RegisterAllStateFunc() {
  s_makers[StateID_Idle] = Make<IdleState>;
  s_makers[StateID_Stand] = Make<StandState>;
  s_makers[StateID_Move] = Make<MoveState>;
  s_makers[StateID_Dialog] = Make<DialogState>;
  s_makers[StateID_Auto] = Make<AutoState>;
  s_makers[StateID_Riding] = Make<RidingState>;
  s_makers[StateID_BattleIng] = Make<BattleIngState>;
  s_makers[StateID_Guide] = Make<RunState>;
  s_makers[StateID_Attack] = Make<AttackState>;
  s_makers[StateID_EndAttack] = Make<EndAttackState>;
  s_makers[StateID_Strike] = Make<StrikeState>;
  s_makers[StateID_Dodge] = Make<DodgeState>;
  s_makers[StateID_Die] = Make<DieState>;
  s_makers[StateID_Weapon] = Make<WeaponState>;
  s_makers[StateID_Follow] = Make<FollowState>;
  s_makers[StateID_Pick] = Make<PickState>;
  s_makers[StateID_Reving] = Make<RevingState>;
  s_makers[StateID_Navigate] = Make<NavigateState>;
  s_makers[StateID_Shake] = Make<ShakeState>;
  s_makers[StateID_Blow] = Make<BlowState>;
  s_makers[StateID_Dance] = Make<DanceState>;
  s_makers[StateID_Born] = Make<BornState>;
  s_makers[StateID_EnterSceneJoy] = Make<EnterSceneState>;
  s_makers[StateID_Down] = Make<DownState>;
  s_makers[StateID_Manual] = Make<ManualState>;
}

ObjectState::Ptr ObjectState::CreateState(CBiology& obj, StateID stateID) {
  // The range is tested before the table is read, so an id outside it never becomes an index.
  const bool known = stateID >= 0 && stateID < StateID_Max && s_makers[static_cast<size_t>(stateID)];
  if (known) return s_makers[static_cast<size_t>(stateID)](obj);
  DebugCustom::LogError(std::string(StateName(stateID)) + " Get stateFunc failed");
  return nullptr;
}

ObjectState::Action ObjectState::MakeAction(const ActionRow& row) const {
  auto action = std::make_shared<AnimationAction>();
  action->eType = row.type;
  action->eMode = row.wrap;
  action->strFull = row.full;
  action->strUpper = row.upper;
  action->strLower = row.lower;
  action->crosstime = 0.2f;
  action->eevttime_percent = row.callbackTime;
  if (row.callback)
    action->m_EventCallBack = [creature = Ref<CBiology>(&m_obj), callback = row.callback](AnimationAction& done) {
      // The callback holds a reference to the creature and not to this state, which may have been
      // replaced by the time the action reports back.
      if (creature) (creature.Get()->*callback)(done);
    };
  return action;
}

// --- One step ---

// What the server drives leaves these only when they permit it.
static bool KeepsItself(StateID id) {
  return id == StateID_Die || id == StateID_Blow || id == StateID_Attack || id == StateID_Riding ||
         id == StateID_Reving;
}

// True when the command took over or was refused, false when the creature is left without a state.
static bool TakeCommand(CBiology& obj, ObjectState::Ptr state, float fTime) {
  const StateID from = state->m_StateID();
  // Remembered before PermitCommand runs, since that may put another command into m_command; a
  // refusal must still be told to the one that asked.
  const ObjectState::Ptr asked = state->m_command;
  const bool forced = !obj.IsNative() && !KeepsItself(from);
  // Called even when the answer will not count, because states do work in it, such as pushing a
  // dance.
  const bool permitted = state->PermitCommand(fTime, asked->m_StateID()); // which may push another one
  if (!forced && !permitted) {
    asked->TerminalCommand(from);
    state->m_command = nullptr;
    return true;
  }
  if (forced) state->Destroy();
  // Takes what m_command holds now, not what asked holds, so a command pushed during PermitCommand
  // wins. The old state stays alive through the pointer passed in by value.
  const ObjectState::Ptr next = obj.m_curState = std::exchange(state->m_command, nullptr);
  if (!next) return false;
  if (GlobleConfig::m_bLogState)
    DebugCustom::Log(FormatText("外部压入主角执行命令{0}=>{1}", {StateName(from), StateName(next->m_StateID())}));
  next->StartCommand(fTime, from);
  return true;
}

static void FollowAim(CBiology& obj, ObjectState::Ptr state, float fTime) {
  const StateID from = state->m_StateID(), aim = state->m_aimStateID;
  if (aim == from || !state->PermitState(fTime, aim)) return;
  // An aim without a maker leaves the creature with no state; ProcessState then skips the check,
  // and its next step begins again with Idle.
  const ObjectState::Ptr next = obj.m_curState = ObjectState::CreateState(obj, aim);
  if (!next) return;
  if (GlobleConfig::m_bLogState)
    DebugCustom::Log(FormatText("状态内部逻辑决定，主角创建并执行状态{0}=>{1} ", {StateName(from), StateName(aim)}));
  next->StartState(fTime, from);
}

void ObjectState::ProcessState(CBiology& obj, float fTime, float fDTime) {
  if (const Ptr state = obj.m_curState) {
    state->CheckInterrupt(fTime, fDTime);
    if (state->m_command) {
      // Without a state there is nothing to check in this step. After a refusal it goes on, and
      // the old state is checked as usual.
      if (!TakeCommand(obj, state, fTime)) return;
    } else {
      FollowAim(obj, state, fTime);
    }
  } else if ((obj.m_curState = CreateState(obj, StateID_Idle))) {
    const Ptr idle = obj.m_curState;
    idle->StartState(fTime, StateID_Null);
  }
  // Read again, since the code above may have replaced it. The local pointer also keeps the state
  // alive if its own check changes m_curState.
  const Ptr state = obj.m_curState;
  if (!state) return;
  state->CheckState(fTime, fDTime);
  // Set after the check, so during its first check a state still sees false.
  state->m_bProcessedOnceCommand = true;
}

void ObjectState::SetAnimOnceTrigger(CBiology& biology) {
  if (Animator* animator = biology.GetAnimator()) animator->SetTrigger(NameHash(AnimatorHasID::g_strOnceTrigger));
}

// --- Timed events ---

void ObjectState::AddTimeEvent(TimeEvent event) {
  const auto later = [](const TimeEvent& a, const TimeEvent& b) { return a.fBeginTime < b.fBeginTime; };
  // Goes behind events of the same time, so equal ones fire in the order they were added.
  m_lstTimeEventHelper.insert(std::ranges::upper_bound(m_lstTimeEventHelper, event, later), event);
}

bool ObjectState::ChangeTime(float fTime, EventFunction fun) {
  const auto found = std::ranges::find_if(m_lstTimeEventHelper,
                                          [&](const TimeEvent& event) { return !event.bFired && event.fun == fun; });
  if (found == m_lstTimeEventHelper.end()) return false;
  // Changing the time in place would break the order _CheckEvent relies on, so the event is taken
  // out and sorted in again.
  m_lstTimeEventHelper.erase(found);
  AddTimeEvent({fTime, fun});
  return true;
}

void ObjectState::_CheckEvent(float fTime, float fDeltaTime) {
  // Sorted times let it stop at the first event still to come: with events at 1 and 3, time 2
  // reaches only the first. It goes by index because a called function may add events and move the
  // vector's storage.
  for (size_t i = 0; i < m_lstTimeEventHelper.size() && m_lstTimeEventHelper[i].fBeginTime <= fTime; i++) {
    // Marked before the call, so an event fires once even if its function gets here again. Fired
    // ones stay in the list and are passed over.
    if (std::exchange(m_lstTimeEventHelper[i].bFired, true)) continue;
    (this->*m_lstTimeEventHelper[i].fun)(fTime, fDeltaTime);
  }
}

} // namespace orvane
