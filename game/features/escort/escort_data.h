// The player's cart on its way, the carts that he may rob, and who has robbed him.
#pragma once
#include "net/records/escort.h"
#include "platform/single_instance.h"

#include <array>
#include <optional>
#include <string>

namespace orvane {

struct Tesk_YaBiaoDataMgr {
  static Tesk_YaBiaoDataMgr& GetInstance() { return SingleInstance<Tesk_YaBiaoDataMgr>(); }

  std::optional<TESK_YaBiao> MyYaYun; // as it started
  std::array<TESK_YaBiao, eWZ_YaBiao_Max> OtherBiaoChe;
  std::array<std::string, eWZ_JieBiao_HighQualityNameMax> HighQualityNames; // who has a cart of the best quality
  int32_t RobbedCount = 0;                                                  // as it is shown, at most twice
  std::array<TESK_QiangJieLog, eWZ_QiangJieLog_Max> QiangJieLog;
};

} // namespace orvane
