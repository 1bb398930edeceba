// Features that the server switches on, off, or to another version, in texts such as "yabiao_close|1".
#pragma once
#include "engine/core/ordered_map.h"

#include <cstdint>
#include <string_view>

namespace orvane {

enum emTeskModuleName : int32_t {
  emMCfg_None = 0,
  emMCfg_SkillVersion = 1,
  emMCfg_TongTianTa_ForceClose = 2,
  emMCfg_RandomShop_ForceClose = 3,
  emMCfg_LotteryItem_ForceClose = 4,
  emMCfg_Discount_ForceClose = 5,
  emMCfg_Welfare_ForceClose = 6,
  emMCfg_MijiUnlockShare = 7,
  emMCfg_PackFastOP = 8,
  emMCfg_APet_ForceClose = 9,
  emMCfg_YaBiao_ForceClose = 10,
};

class TeskModuleCfgMgr {
public:
  static TeskModuleCfgMgr& GetInstance();

  void Analyze(std::string_view strCfg);                    // what is malformed or unknown changes nothing
  int32_t GetModule_Version(emTeskModuleName module) const; // -1 until the server sent one

  // While the server has sent nothing, the settings files decide these two.
  bool SingleSkillVersion() const;
  bool MijiUnlockShare() const;

  bool TianTianTa_ForceClose() const { return IsOne(emMCfg_TongTianTa_ForceClose); }
  bool RandomShop_ForceClose() const { return IsOne(emMCfg_RandomShop_ForceClose); }
  bool LotteryItem_ForceClose() const { return IsOne(emMCfg_LotteryItem_ForceClose); }
  bool Discount_ForceClose() const { return IsOne(emMCfg_Discount_ForceClose); }
  bool Welfare_ForceClose() const { return IsOne(emMCfg_Welfare_ForceClose); }
  bool PackFastOP_Open() const { return IsOne(emMCfg_PackFastOP); }
  bool APet_ForceClose() const { return IsOne(emMCfg_APet_ForceClose); }
  bool YaBiao_ForceClose() const { return IsOne(emMCfg_YaBiao_ForceClose); }

private:
  bool IsOne(emTeskModuleName module) const { return GetModule_Version(module) == 1; }
  OrderedMap<emTeskModuleName, int32_t> m_dcModuleCfg;
};

} // namespace orvane
