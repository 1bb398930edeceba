/*
 * Sorts the messages that reach an entity's object by their names. Recorded motion events go
 * through SetActionRecord, which keeps the latest and calls the installed functions, while foot
 * and story events are dealt with on the spot. Trigger messages go to m_HelpObject, and only if
 * they carry a collider.
 */
#include "engine/world/game_object_helper.h"

#include "engine/config/animator_has_id.h"
#include "platform/animation/animator.h"
#include "platform/clock.h"
#include "platform/scene_object.h"

#include <algorithm>

namespace orvane {

// Events that are recorded with their text, as the motions call them.
static constexpr std::string_view kRecorded[] = {"HitPoint",      "HitPoint1",   "HitPoint2",  "InterruptState",
                                                 "EnterAttackBy", "SearchPoint", "FreezeAnim", "ShakePointStart",
                                                 "ShakePointEnd", "FXStart",     "ComboPoint"};

void GameObjectHelper::OnMessage(const Message& message) {
  const std::string_view operation = message.operation;
  if (std::ranges::find(kRecorded, operation) != std::end(kRecorded)) {
    // Done before the event is recorded, so that the callbacks can already see the combo as
    // started.
    if (operation == "ComboPoint" && m_HelpObject) SetComboPointStart(true);
    // The message's text becomes the recorded name, which is later compared with the freeze and
    // search names. The interrupt flag comes from the operation instead.
    SetActionRecord(Clock::GetInstance().RealTime(), std::string(message.text), operation == "InterruptState");
  } else if (operation == "RightFootOnGround" || operation == "LeftFootOnGround") {
    if (m_calls.foot) m_calls.foot();
  } else if (operation == "story_effect") {
    m_nStory_EffectID = message.number;
  } else if (EntityEvents* entity = m_HelpObject.Get(); entity && message.collider) {
    if (operation == "OnTriggerEnter") entity->OnEnter(*message.collider);
    if (operation == "OnTriggerLeave") entity->OnExit(*message.collider);
  }
}

void GameObjectHelper::SetActionRecord(float time, const std::string& name, bool interrupt) {
  // Written before the calls, so a callback that asks for GetActionRecord gets this event. The
  // combo flag in the record is left alone.
  m_ActionRecord.m_strActionFuncName = name;
  m_ActionRecord.m_fActionProcessTime = time;
  const Clock& clock = Clock::GetInstance();
  const Calls calls = m_calls; // one of them may install others
  if (calls.hit) calls.hit(time, clock.RealTime(), name, interrupt);
  if (calls.freeze && name == m_FreezeAnimmPointName) calls.freeze(time, clock.RealTime(), name);
  if (calls.search && name == m_ExitAnimmPointName) calls.search(time, clock.RealTime(), name);
  if (calls.general) calls.general(time, clock.RealTime(), name);
  if (calls.shake) calls.shake(time, clock.RealDelta(), name);
}

void GameObjectHelper::SetComboPointStart(bool start) {
  Animator* animator = Object().GetComponent<Animator>();
  // Only a start is refused without an animator or on an inactive object. A false passes, so the
  // flag can still be cleared then.
  if (start && (!animator || !Object().ActiveInHierarchy())) return;
  m_ActionRecord.m_bCombPointStart = start;
  if (animator) animator->SetBool(AnimatorHasID::g_strComboxParmHashID, start);
}

} // namespace orvane
