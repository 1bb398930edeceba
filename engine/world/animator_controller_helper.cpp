#include "engine/world/animator_controller_helper.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "platform/name_hash.h"

namespace orvane {

// --- Attributes. What is needed and missing fails the whole description. ---

namespace {
class Reader {
public:
  explicit Reader(const XMLElement& element) : m_element(element) {}

  std::string Text(std::string_view name) const {
    const std::string* text = m_element.Attribute(name);
    return text ? *text : std::string();
  }
  template <class T> T Value(std::string_view name) {
    const std::string* text = m_element.Attribute(name);
    const std::optional<T> value = text ? ParseNumber<T>(*text) : std::nullopt;
    if (!value) m_good = false;
    return value.value_or(T{});
  }
  bool Flag(std::string_view name) {
    const std::string text = ToLower(Text(name));
    if (text != "true" && text != "false") m_good = false;
    return text == "true";
  }
  template <class T> T ValueIfGiven(std::string_view name) { return m_element.Attribute(name) ? Value<T>(name) : T{}; }
  bool Good() const { return m_good; }

private:
  const XMLElement& m_element;
  bool m_good = true;
};
} // namespace

static strAnimParmParamType CheckTypeByString(const std::string& text) {
  if (text == "Float") return strAnimParmParamType::Float;
  if (text == "Int") return strAnimParmParamType::Int;
  if (text == "Bool") return strAnimParmParamType::Bool;
  if (text == "Trigger") return strAnimParmParamType::Trigger;
  DebugCustom::LogError("not found right run time param type " + text);
  return strAnimParmParamType::None;
}

// --- Parts of the description ---

static bool ReadCondition(const XMLElement& element, const AnimatorControllerHelper& helper, ConditionInfo& condition) {
  Reader reader(element);
  condition.m_ConditionMode = static_cast<RedfineTransitionConditionMode>(reader.Value<int32_t>("ConditionMode"));
  condition.m_strConditionEvent = reader.Text("ConditionEvent");
  if (const auto* parameter = helper.m_DicAnimParam.Find(condition.m_strConditionEvent))
    condition.m_strConditionEventHashID = parameter->m_iParamHashID;
  else if (!condition.m_strConditionEvent.empty())
    DebugCustom::LogError(condition.m_strConditionEvent + " didn't find the right condition param has id ");
  condition.m_fCondtionParamData = reader.Value<float>("ConditionData");
  condition.m_fExitTime = reader.Value<float>("ExitTime");
  return reader.Good();
}

static bool ReadTransition(const XMLElement& element, const AnimatorControllerHelper& helper,
                           TransitonInfo& transition) {
  Reader reader(element);
  transition.m_strFromState = reader.Text("FromState");
  transition.m_iFromStateHashID = NameHash(transition.m_strFromState);
  transition.m_strStateMachine = reader.Text("InStateMachine");
  transition.m_fTransitionDuration = reader.ValueIfGiven<float>("TransitionDuration");
  transition.m_fTransitionOffset = reader.ValueIfGiven<float>("TransitionOffset");
  for (const XMLElement& condition : element.Children)
    if (!ReadCondition(condition, helper, transition.m_Conditions.emplace_back())) return false;
  return reader.Good();
}

static bool ReadMotion(const XMLElement& element, StateMotion& motion) {
  Reader reader(element);
  motion.m_bBlendTree = reader.Flag("bBlendTree");
  motion.m_eBlendTreeType = reader.Value<int32_t>("BlendTreeType");
  motion.m_strControlParam0 = reader.Text("ControlParam0");
  motion.m_strControlParam1 = reader.Text("ControlParam1");
  for (const XMLElement& clips : element.Children)
    if (clips.Tag == "AnimClipNames")
      for (const XMLElement& clip : clips.Children) motion.m_strAnimClips.push_back(Reader(clip).Text("ClipName"));
  return reader.Good();
}

static bool ReadState(const XMLElement& element, const AnimatorControllerHelper& helper, StateInfo& state) {
  Reader reader(element);
  state.m_strStateMachine = reader.Text("StateMachine");
  state.m_stateName = reader.Text("StateName");
  if (state.m_strStateMachine != "Base Layer") state.m_stateName += "|" + state.m_strStateMachine;
  state.m_iNameHasID = NameHash(state.m_stateName);
  state.m_fStateDurationTime = reader.ValueIfGiven<float>("PlaySubStateTime");
  for (const XMLElement& part : element.Children) {
    if (part.Children.empty()) continue;
    if (part.Tag == "StateInfo" && !ReadMotion(part, state.m_stateMotion)) return false;
    if (part.Tag != "StateTransitions") continue;
    for (const XMLElement& transition : part.Children)
      if (!ReadTransition(transition, helper, state.m_stateTranstions.emplace_back())) return false;
  }
  for (const TransitonInfo& transition : state.m_stateTranstions)
    for (const ConditionInfo& condition : transition.m_Conditions)
      if (condition.m_ConditionMode != RedfineTransitionConditionMode::ExitTime) state.m_bCanBePlayedForClient = true;
  return reader.Good();
}

// --- The whole ---

bool AnimatorControllerHelper::ParseAnimControl(const XMLElement& element) {
  if (element.Tag != "AnimatorControls") return true;
  for (const XMLElement& part : element.Children) {
    for (const XMLElement& entry : part.Children) {
      Reader reader(entry);
      if (part.Tag == "AnimatorParms" && entry.Tag == "ControlParam") {
        const std::string name = reader.Text("Name");
        m_DicAnimParam.Add(name, {NameHash(name), CheckTypeByString(reader.Text("Type"))});
      } else if (part.Tag == "AnimClips" && entry.Tag == "AnimParam") {
        m_DicClips.Add(reader.Text("ClipName"), reader.Value<float>("ClipTime"));
      } else if (part.Tag == "States" && entry.Tag == "State" && !entry.Children.empty()) {
        StateInfo state;
        if (!ReadState(entry, *this, state)) return false;
        const std::string name = state.m_stateName, machine = state.m_strStateMachine;
        if (!m_StatesInfo.Add(name, std::move(state))) DebugCustom::Log(name + "already existed in " + machine);
      }
      if (!reader.Good()) return false;
    }
  }
  return true;
}

std::shared_ptr<AnimatorControllerHelper> AnimatorControllerHelper::Read(const XMLElement& root) {
  auto helper = std::make_shared<AnimatorControllerHelper>();
  return helper->ParseAnimControl(root) ? helper : nullptr;
}

void AnimatorControllerHelper::GetAllStateNames(std::vector<std::string>& names) const {
  for (const auto& [name, state] : m_StatesInfo) names.push_back(name);
}

float AnimatorControllerHelper::GetStateActionLength(const std::string& name) const {
  const size_t bar = name.find('|');
  if (bar != std::string::npos && name.find('|', bar + 1) == std::string::npos) {
    const StateInfo* state = m_StatesInfo.Find(name);
    return state ? state->m_fStateDurationTime : 0;
  }
  if (const float* length = m_DicClips.Find(name)) return *length;
  DebugCustom::LogError(name + " state not found ");
  return 0;
}

} // namespace orvane
