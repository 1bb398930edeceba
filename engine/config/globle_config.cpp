// Engine-wide settings: the texts among them, and the animation states.
#include "engine/config/globle_config.h"

#include "engine/config/animator_has_id.h"
#include "engine/core/debug_custom.h"
#include "platform/animation/animator.h"
#include "platform/clock.h"

namespace orvane {

// Holds settings shared across the engine and builds the lookup tables of animation states. A
// macro list fills the name table during static initialisation; Init derives full names and hashes
// from it and passes the states to the animator. Lookups by name need only the first table, while
// those by number depend on Init having run.
std::string GlobleConfig::Color_Prefix = "[";
std::string GlobleConfig::Color_Suffix = "]";
std::string GlobleConfig::DefaultCommond;
std::string GlobleConfig::m_strPlatformLoadPath;
OrderedMap<int32_t, stAnimStateInfo> GlobleConfig::g_DicStateDetail;

const OrderedMap<std::string, eAnimStateType> GlobleConfig::g_DicState = [] {
  OrderedMap<std::string, eAnimStateType> states;
#define STATE(number, enumerator, setting, name) states.Add(name, enumerator);
  ORVANE_ANIM_STATES(STATE)
#undef STATE
  return states;
}();

// A state that is not named here counts as Passing, which is also where a newly listed one lands.
static AnimatorState::Role RoleOf(eAnimStateType type) {
  if (type == eAnimStateType_Stand || type == eAnimStateType_Battling) return AnimatorState::Rest;
  return type == eAnimStateType_Die || type == eAnimStateType_Down ? AnimatorState::Stays : AnimatorState::Passing;
}

void GlobleConfig::Init() {
  std::vector<AnimatorState> states;
  for (const auto& [name, type] : g_DicState) {
    // The range test needs Attack1 to Attack3 to stay consecutive in the enum. The layer is part
    // of the full name and of its hash: a state "run" would become "Base Layer.run".
    const bool combo = type >= eAnimStateType_Attack1 && type <= eAnimStateType_Attack3;
    const std::string fullName = std::string(combo ? g_strComboAttack1LayerName : g_strBaseLayerName) + "." + name;
    g_DicStateDetail[type] = {type, fullName, NameHash(fullName)};
    states.push_back({fullName, type, RoleOf(type)});
  }
  Animator::SetStates(std::move(states));
}

eAnimStateType GlobleConfig::GetActionParam(std::string_view strAction) {
  if (const eAnimStateType* type = g_DicState.Find(std::string(strAction))) return *type;
  DebugCustom::LogError("did not find action " + std::string(strAction));
  return eAnimStateType_Max;
}

static std::string EnumeratorName(eAnimStateType type) {
  switch (type) {
#define STATE(number, enumerator, setting, name)                                                                       \
  case enumerator: return #enumerator;
    ORVANE_ANIM_STATES(STATE)
#undef STATE
  case eAnimStateType_Max: return "eAnimStateType_Max";
  }
  return std::to_string(type);
}

// Before Init has run, every type ends in the error branch. The fallback record is static because
// the caller gets a reference that must outlive the call.
const stAnimStateInfo& GlobleConfig::GetStateInfo(eAnimStateType type) {
  if (const stAnimStateInfo* info = g_DicStateDetail.Find(type)) return *info;
  DebugCustom::LogError("did not find action " + EnumeratorName(type));
  static const stAnimStateInfo none;
  return none;
}

uint32_t GlobleConfig::GetCurRenderTimes() { return static_cast<uint32_t>(Clock::GetInstance().Frame()); }

void GlobleConfig::SetDqOperationMode(eDqOperationMode mode) {
  // Either mode overwrites an aiming choice made earlier, so a different target has to be set
  // after the mode.
  s_eDqOperationMode = mode;
  if (mode == eDqOperation_Normal) AutoBattleLockTarget = eAutoBattleLockTarget_Nearest;
  if (mode == eDqOperation_Touch) AutoBattleLockTarget = eAutoBattleLockTarget_ForwardRect;
}

// While m_bLauncher is set, the default call leaves the flag alone; passing false for bCheck
// raises it regardless.
void GlobleConfig::DownLoadFailed(bool bCheck) {
  // During start-up the download's own callback hears of the failure.
  if (!m_bLauncher || !bCheck) m_bDownLoadFailed = true;
}

void AnimatorHasID::Init() { GlobleConfig::Init(); }

} // namespace orvane
