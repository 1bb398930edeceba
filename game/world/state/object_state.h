// What a creature does: it has one state at a time, which others may ask to give way to a pushed one, and which else
// names its own successor.
#pragma once
#include "engine/world/animation_action.h"
#include "engine/world/biology_object_helper.h"

#include <memory>
#include <string_view>
#include <vector>

namespace orvane {

class CBiology;

#define ORVANE_CREATURE_STATES(STATE)                                                                                  \
  STATE(Null)                                                                                                          \
  STATE(Idle) STATE(Stand) STATE(Move) STATE(Dialog) STATE(Auto) STATE(Riding) STATE(BattleIng) STATE(Guide)           \
      STATE(Attack) STATE(EndAttack) STATE(Strike) STATE(Dodge) STATE(Die) STATE(Weapon) STATE(Follow) STATE(Pick)     \
          STATE(Reving) STATE(Navigate) STATE(Shake) STATE(Blow) STATE(Dance) STATE(Born) STATE(EnterSceneJoy)         \
              STATE(Down) STATE(Manual) STATE(Sit) STATE(Max)

enum StateID : int32_t {
#define STATE(name) StateID_##name,
  ORVANE_CREATURE_STATES(STATE)
#undef STATE
};
const char* StateName(StateID id);

class ObjectState : public BiologyStateBase {
public:
  using Ptr = std::shared_ptr<ObjectState>;

  ObjectState(CBiology& obj, StateID id) : m_aimStateID(id), m_obj(obj), m_id(id) {}

  StateID m_StateID() const { return m_id; }
  StateID m_aimStateID; // what it wants to be followed by; itself: it stays

  virtual void CheckState(float fTime, float fDTime) { _CheckEvent(fTime, fDTime); } // each frame
  // It came by its predecessor's aim, or by a pushed command.
  virtual void StartState(float /*fTime*/, StateID /*FromId*/) {}
  virtual void StartCommand(float /*fTime*/, StateID /*FromId*/) {}
  virtual void InitCommand() {} // it is the creature's first one
  // Whether it gives way, to its own aim or to a command.
  virtual bool PermitState(float /*fTime*/, StateID /*ToId*/) { return true; }
  virtual bool PermitCommand(float /*fTime*/, StateID /*ToId*/) { return true; }
  virtual void TerminalCommand(StateID /*FromId*/) {}                              // it was pushed and refused
  virtual bool CheckInterrupt(float /*fTime*/, float /*fDTime*/) { return false; } // each frame, before all else
  virtual void InterruptState(float /*fTime*/, float /*fDTime*/) {}
  virtual void Destroy() {} // it was forced out

  static void RegisterAllStateFunc();                     // once at the start
  static Ptr CreateState(CBiology& obj, StateID stateID); // null, and a line in the log, for one that does not exist
  static void ProcessState(CBiology& obj, float fTime, float fDTime); // one step
  static void SetAnimOnceTrigger(CBiology& biology); // the next action starts anew even if it is the last one

  Ptr m_command;                        // waits to take over
  bool m_bProcessedOnceCommand = false; // it was checked at least once

protected:
  using EventFunction = void (ObjectState::*)(float fTime, float fDeltaTime);
  struct TimeEvent {
    float fBeginTime = 0;
    EventFunction fun = nullptr;
    bool bFired = false;
  };
  template <class T> void AddTimeEvent(float fBeginTime, void (T::*fun)(float, float)) {
    AddTimeEvent({fBeginTime, static_cast<EventFunction>(fun)});
  }
  // Moves the first one of that function that has not fired.
  template <class T> bool ChangeEventTime(float fTime, void (T::*fun)(float, float)) {
    return ChangeTime(fTime, static_cast<EventFunction>(fun));
  }
  void ClearTimeEvent() { m_lstTimeEventHelper.clear(); }
  bool HasTimeEvents() const { return !m_lstTimeEventHelper.empty(); }
  void _CheckEvent(float fTime, float fDeltaTime);

  // How a state's action plays; the rest is the same for all.
  struct ActionRow {
    eActionType type = EAT_full;
    std::string_view full, upper, lower;
    void (CBiology::*callback)(AnimationAction&) = nullptr;
    float callbackTime = 1;
    WrapMode wrap = WrapMode::Default;
  };
  using Action = std::shared_ptr<AnimationAction>; // the body keeps it until its callback came
  Action MakeAction(const ActionRow& row) const;

  CBiology& m_obj;

private:
  void AddTimeEvent(TimeEvent event);
  bool ChangeTime(float fTime, EventFunction fun);

  StateID m_id;
  std::vector<TimeEvent> m_lstTimeEventHelper; // by their time
};

} // namespace orvane
