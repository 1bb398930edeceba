/*
 * Works out which of a figure's motions plays and how two of them blend. OnCreated makes one state
 * for each motion of the set; after that a state is entered through Enter, from a call of Play,
 * from the parameters, or from the end of a passing motion. Advance moves the current state and
 * the one still fading out, and AddParts gives both to the pose with their shares. The playing
 * states are pointers into m_states, so that list may only change while m_current, m_leaving and
 * m_rest are reset.
 */
#include "platform/animation/animator.h"

#include "platform/object_template.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

static const float kFadeTime = 0.15f;
static constexpr int32_t kStateParameter = NameHash("iState"), kOnceTrigger = NameHash("OnceTrigger");

namespace {
struct KnownStates : std::vector<AnimatorState> {};
} // namespace

// Reaches only animators created later: OnCreated copies what it needs from the list.
void Animator::SetStates(std::vector<AnimatorState> states) {
  SingleInstance<KnownStates>() = KnownStates{std::move(states)};
}

// --- The controller ---

void Animator::ReadFields(const TemplateFields& fields) {
  FigureMotion::ReadFields(fields);
  if (m_motions) fields.Get("motions", m_name);
}

void Animator::OnCreated() {
  FigureMotion::OnCreated();
  m_states.clear();
  m_current = m_leaving = {};
  m_rest = nullptr;
  m_inTransition = false;
  if (!m_motions) return;
  const KnownStates& known = SingleInstance<KnownStates>();
  for (const Motion& motion : *m_motions) {
    const auto named = std::find_if(known.begin(), known.end(), [&](const AnimatorState& state) {
      // Without a dot, rfind gives npos, and npos + 1 is 0, so the whole path is compared.
      return state.path.substr(state.path.rfind('.') + 1) == motion.name;
    });
    AnimatorState state = named != known.end() ? *named : AnimatorState{std::string(kBaseLayer) + motion.name};
    m_states.push_back({NameHash(state.path), NameHash(motion.name), state.number, state.role, &motion});
  }
  const auto rest =
      std::find_if(m_states.begin(), m_states.end(), [](const State& s) { return s.role == AnimatorState::Rest; });
  if (!m_states.empty()) Enter(rest == m_states.end() ? m_states.front() : *rest, false);
}

const Animator::State* Animator::Find(int32_t path) const {
  const auto found = std::find_if(m_states.begin(), m_states.end(), [&](const State& s) { return s.path == path; });
  return found == m_states.end() ? nullptr : &*found;
}

// --- Questions ---

int32_t Animator::GetInteger(int32_t parameter) const {
  const auto found = m_parameters.find(parameter);
  return found == m_parameters.end() ? 0 : found->second;
}

Animator::StateInfo Animator::Playing::Info() const {
  return state ? StateInfo{state->path, state->name, track.NormalizedTime()} : StateInfo();
}

// During a transition the state being left still counts as current, and m_current, already
// entered, is the next.
Animator::StateInfo Animator::CurrentState() const { return m_inTransition ? m_leaving.Info() : m_current.Info(); }
Animator::StateInfo Animator::NextState() const { return m_inTransition ? m_current.Info() : StateInfo(); }

std::vector<std::string> Animator::PlayingClips() const {
  std::vector<std::string> names;
  if (m_inTransition) names.push_back(m_leaving.state->motion->name);
  if (m_current.state) names.push_back(m_current.state->motion->name);
  return names;
}

// --- The way from state to state ---

// The figure always fades into its next motion, also when the game sees it there at once.
void Animator::Enter(const State& state, bool asTransition) {
  if (m_current.state) {
    // A fade cut short before its middle keeps the older motion as the one to leave, since that is
    // still the larger part of what is seen.
    if (!m_leaving.state || m_fade > 0.5f) m_leaving = m_current;
    m_fade = 0;
  }
  m_inTransition = asTransition && m_leaving.state;
  m_current = {&state, {.motion = {m_motions, state.motion}}};
  if (state.role == AnimatorState::Rest) m_rest = &state;
}

bool Animator::Play(int32_t path) {
  const State* state = Find(path);
  if (!state) return false;
  if (m_current.state == state && !m_current.track.Ended())
    m_inTransition = false;
  else
    Enter(*state, false);
  return true;
}

void Animator::FollowParameters() {
  const int32_t wanted = GetInteger(kStateParameter);
  const bool again = GetBool(kOnceTrigger);
  if (wanted == m_followed && !again) return;
  m_followed = wanted;
  ResetTrigger(kOnceTrigger);
  const auto state = std::find_if(m_states.begin(), m_states.end(), [&](const State& s) { return s.number == wanted; });
  if (state == m_states.end()) return;
  // A state still running is not started anew, even with the trigger; by then the trigger is used
  // up.
  if (m_current.state != &*state || m_current.track.Ended()) Enter(*state, true);
}

void Animator::Advance(float seconds, Events& passed) {
  if (!m_current.state) return;
  // A missing parameter reads as 0, which differs from the first -1 in m_followed and would enter
  // the state of number 0.
  if (m_parameters.contains(kStateParameter)) FollowParameters();
  m_current.track.Advance(seconds, passed);
  if (m_leaving.state) {
    Events unheard; // what it leaves has no say any more
    m_leaving.track.Advance(seconds, unheard);
    m_fade += std::fabs(seconds) / kFadeTime;
    if (m_fade >= 1) m_leaving = {}, m_inTransition = false;
  }
  if (m_current.track.Ended() && m_current.state->role == AnimatorState::Passing && m_rest) Enter(*m_rest, true);
}

void Animator::AddParts(std::vector<Pose::Part>& parts) const {
  if (!m_current.state) return;
  // Smooth at both ends: a fade of 0.25 gives 0.0625 * 2.5, about 0.16, and the state being left
  // gets the other 0.84.
  const float share = m_leaving.state ? m_fade * m_fade * (3 - 2 * m_fade) : 1;
  parts.push_back({m_current.state->motion, m_current.track.Moment(), share});
  if (m_leaving.state) parts.push_back({m_leaving.state->motion, m_leaving.track.Moment(), 1 - share});
}

} // namespace orvane
