// The three tiers that are sold only for a time: when the shop for them is open, and what those that the hero has
// bring.
#pragma once
#include "game/data/date_time.h"

#include <string>

namespace orvane {

class WZ_VipData {
public:
  static WZ_VipData& GetInstance();

  void ParseVipConfig(const std::string& strData); // of the server: "2026/1/20 10:00:00|7|1", that is for seven days
  bool IsCanByVip() const;                         // for all players now, or for this one
  bool IsShowGameMainButtonVip() const;
  bool IsHaveVIPReward() const; // one that was not claimed yet

private:
  DateTime m_n64StartByVipTime, m_n64EndByVipTime;
};

} // namespace orvane
