// What the description of an animation controller says: its parameters, the lengths of its clips, and its states.
#pragma once
#include "engine/core/ordered_map.h"
#include "engine/core/xml.h"

#include <memory>
#include <string>
#include <vector>

namespace orvane {

enum class strAnimParmParamType : int32_t { Float = 1, Int = 3, Bool = 4, Trigger = 9, None = 10 };

struct strRunTimeAnimParm {
  int32_t m_iParamHashID = 0;
  strAnimParmParamType m_iParamType = strAnimParmParamType::None;
  bool m_bControllerByCruve = false; // a curve drives it
};

enum class RedfineTransitionConditionMode : int32_t {
  If = 1,
  IfNot = 2,
  Greater = 3,
  Less = 4,
  ExitTime = 5,
  Equals = 6,
  NotEqual = 7
};

struct ConditionInfo {
  RedfineTransitionConditionMode m_ConditionMode{};
  std::string m_strConditionEvent; // a parameter
  int32_t m_strConditionEventHashID = 0;
  float m_fCondtionParamData = 0, m_fExitTime = 0;
};

struct TransitonInfo {
  float m_fTransitionDuration = 0, m_fTransitionOffset = 0;
  std::string m_strFromState, m_strStateMachine;
  int32_t m_iFromStateHashID = 0;
  std::vector<ConditionInfo> m_Conditions;
};

struct StateMotion {
  bool m_bBlendTree = false;
  int32_t m_eBlendTreeType = 0;
  std::string m_strControlParam0, m_strControlParam1;
  std::vector<std::string> m_strAnimClips;
};

struct StateInfo {
  std::string m_stateName; // "stand", or "hit|Combo" in another machine than the base layer
  int32_t m_iNameHasID = 0;
  std::string m_strStateMachine;
  std::vector<TransitonInfo> m_stateTranstions; // that lead here
  StateMotion m_stateMotion;
  bool m_bCanBePlayedForClient = false; // something else than time leads here
  float m_fStateDurationTime = 0;
};

class AnimatorControllerHelper {
public:
  // False when a value is missing or cannot be read.
  bool ParseAnimControl(const XMLElement& element);
  // For the resource layer, which keeps the descriptions.
  static std::shared_ptr<AnimatorControllerHelper> Read(const XMLElement& root);

  bool HasAnimatorParam(const std::string& name) const { return m_DicAnimParam.Find(name) != nullptr; }
  void GetAllStateNames(std::vector<std::string>& names) const;
  float GetStateActionLength(const std::string& name) const; // of a state "name|machine", else of a clip

  OrderedMap<std::string, strRunTimeAnimParm> m_DicAnimParam;
  OrderedMap<std::string, float> m_DicClips; // lengths
  OrderedMap<std::string, StateInfo> m_StatesInfo;
};

} // namespace orvane
