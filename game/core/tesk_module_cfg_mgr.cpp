// Reads the server's switches.
#include "game/core/tesk_module_cfg_mgr.h"

#include "engine/core/text.h"
#include "game/data/cfg_data.h"
#include "game/data/system_common.h"
#include "platform/single_instance.h"

#include <string>
#include <unordered_map>

namespace orvane {

TeskModuleCfgMgr& TeskModuleCfgMgr::GetInstance() { return SingleInstance<TeskModuleCfgMgr>(); }

void TeskModuleCfgMgr::Analyze(std::string_view strCfg) {
  static const std::unordered_map<std::string, emTeskModuleName> names = {
      {"skill_version", emMCfg_SkillVersion},
      {"tong_tian_ta_force_close", emMCfg_TongTianTa_ForceClose},
      {"random_shop_force_close", emMCfg_RandomShop_ForceClose},
      {"lottery_item_force_close", emMCfg_LotteryItem_ForceClose},
      {"discount_force_close", emMCfg_Discount_ForceClose},
      {"welfare_force_close", emMCfg_Welfare_ForceClose},
      {"miji_unlock_share", emMCfg_MijiUnlockShare},
      {"pack_fast_op", emMCfg_PackFastOP},
      {"apet_close", emMCfg_APet_ForceClose},
      {"yabiao_close", emMCfg_YaBiao_ForceClose},
  };
  const auto pieces = Split(strCfg, '|');
  const auto module = names.find(ToLower(pieces.front()));
  if (module == names.end() || pieces.size() != 2) return;
  if (const auto version = ParseNumber<int32_t>(pieces[1])) m_dcModuleCfg[module->second] = *version;
}

int32_t TeskModuleCfgMgr::GetModule_Version(emTeskModuleName module) const {
  const int32_t* version = m_dcModuleCfg.Find(module);
  return version ? *version : -1;
}

bool TeskModuleCfgMgr::SingleSkillVersion() const {
  return GetModule_Version(emMCfg_SkillVersion) == -1 ? SystemCommon::Instance().SignleSkillVersion
                                                      : IsOne(emMCfg_SkillVersion);
}

bool TeskModuleCfgMgr::MijiUnlockShare() const {
  return GetModule_Version(emMCfg_MijiUnlockShare) == -1 ? Cfg_Data::Instance().Tesk_Wuxue_MijiUnlockShare
                                                         : IsOne(emMCfg_MijiUnlockShare);
}

} // namespace orvane
