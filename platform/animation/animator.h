// Moves a figure from state to state: each state plays one motion, and the game says by numbers and names which comes.
//
// The parameter "iState" enters the state of its number when it changes, or when "OnceTrigger" is set with it. A motion
// that does not loop blends into the last state of rest when it is over, unless it is one that stays, like a fall.
#pragma once
#include "platform/animation/figure.h"
#include "platform/name_hash.h"

#include <string>
#include <string_view>
#include <unordered_map>

namespace orvane {

struct AnimatorState {
  enum Role { Passing, Rest, Stays };

  std::string path;    // "Base Layer.stand"; what follows the last dot is the name of its motion
  int32_t number = -1; // in "iState"
  Role role = Passing;
};

// Template fields: motions (the name of a recorded set, which is also the controller's), speed, animateAlways.
class Animator : public FigureMotion {
public:
  static constexpr std::string_view kBaseLayer = "Base Layer.";
  // What the game calls states. A motion that is not in the list has the state "Base Layer.<its name>".
  static void SetStates(std::vector<AnimatorState> states);

  struct StateInfo {
    int32_t path = 0;         // NameHash of the full path; 0 without a state
    int32_t name = 0;         // and of the name alone
    float normalizedTime = 0; // above 1 from the second pass on

    bool Is(std::string_view wanted) const { return path && (NameHash(wanted) == path || NameHash(wanted) == name); }
  };

  const std::string& ControllerName() const { return m_name; } // empty without one
  int32_t LayerCount() const { return m_states.empty() ? 0 : 1; }
  std::vector<std::string> PlayingClips() const;

  bool InTransition() const { return m_inTransition; }
  StateInfo CurrentState() const;
  StateInfo NextState() const; // while in a transition
  bool HasState(int32_t path) const { return Find(path) != nullptr; }
  bool Play(int32_t path); // at once, without a transition; a state that is there already goes on

  // By the NameHash of their names.
  void SetInteger(int32_t parameter, int32_t value) { m_parameters[parameter] = value; }
  void SetBool(int32_t parameter, bool value) { m_parameters[parameter] = value; }
  void SetTrigger(int32_t parameter) { m_parameters[parameter] = 1; }
  void ResetTrigger(int32_t parameter) { m_parameters[parameter] = 0; }
  int32_t GetInteger(int32_t parameter) const;
  bool GetBool(int32_t parameter) const { return GetInteger(parameter) != 0; }

protected:
  void OnCreated() override;
  void ReadFields(const TemplateFields& fields) override;
  void Advance(float seconds, Events& passed) override;
  void AddParts(std::vector<Pose::Part>& parts) const override;

private:
  struct State {
    int32_t path = 0, name = 0, number = -1;
    AnimatorState::Role role = AnimatorState::Passing;
    const Motion* motion = nullptr;
  };
  struct Playing {
    const State* state = nullptr;
    MotionTrack track;
    StateInfo Info() const;
  };

  const State* Find(int32_t path) const;
  void Enter(const State& state, bool asTransition);
  void FollowParameters();

  std::string m_name;
  std::vector<State> m_states;
  Playing m_current, m_leaving; // the figure still fades out of the latter
  float m_fade = 1;             // how far it is in the former
  const State* m_rest = nullptr;
  int32_t m_followed = -1; // the last "iState"
  bool m_inTransition = false;
  std::unordered_map<int32_t, int32_t> m_parameters;
};

} // namespace orvane
