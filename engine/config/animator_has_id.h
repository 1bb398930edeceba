// The parameters of the animation controllers and the states that are asked for by number.
#pragma once
#include "platform/name_hash.h"

namespace orvane {

class AnimatorHasID {
public:
  static constexpr std::string_view g_strComboxParm = "bComBox";
  static constexpr std::string_view g_strComboxTriggerParm = "bCombTrigger";
  static constexpr std::string_view g_strOnceTrigger = "OnceTrigger";
  static constexpr std::string_view g_strState = "iState";
  static constexpr int32_t g_strComboxParmHashID = NameHash(g_strComboxParm);
  static constexpr int32_t g_iStateHashID = NameHash(g_strState);
  static constexpr int32_t g_iStandHashID = NameHash("Base Layer.stand");
  static constexpr int32_t g_iAttackByHashID = NameHash("Base Layer.attackby");

  static void Init(); // once at start-up, for all names and numbers of states
  static void ResetAllParam() {}
};

} // namespace orvane
