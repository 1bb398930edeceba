// The three tiers that are sold only for a time: when the shop for them is open, and what those that the hero has
// bring.
#pragma once
#include "game/data/date_time.h"

#include <array>
#include <string>

namespace orvane {

class WZ_VipData {
public:
  static constexpr std::array<int32_t, 3> c_tiers = {5, 6, 7}; // as levels of the recharge table
  static WZ_VipData& GetInstance();

  void ParseVipConfig(const std::string& strData); // of the server: "2026/1/20 10:00:00|7|1", that is for seven days
  bool IsCanByVip() const;                         // for all players now, or for this one
  bool IsShowGameMainButtonVip() const;
  static bool IsHaveVip(int32_t nVipLevel);
  static bool IsCanGetReward(int32_t nVipLevel); // it was not claimed yet
  static bool IsHaveVIPReward();                 // of any tier

  // Or say why not.
  void ByVip(int32_t nVipLevel) const;
  static void ReqVIPReward(int32_t nVipLevel);

private:
  DateTime m_n64StartByVipTime, m_n64EndByVipTime;
};

void InstallVipReplies();

} // namespace orvane
