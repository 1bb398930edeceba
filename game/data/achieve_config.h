// The achievements of "achieve.xml": quests whose state counts up to a reward.
#pragma once
#include "engine/core/ordered_map.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace orvane {

class XmlSettings;

struct CAchCfg {
  int32_t nTaskID = 0; // the quest that counts
  int32_t nTaskCount = 0;
  int32_t nPremiseID = 0;               // a quest to be done before, or 0
  int32_t nMinLevel = 0, nMaxLevel = 0; // shown from the first to below the second
  int32_t nGold = 0, nMoney = 0;
  uint16_t ustItemID = 0xFFFF;
  int32_t nItemCnt = 0;
  std::string strIconPath, strName, strIntro, strHyber;

  // "10*20" and "1001*3". A text of another shape changes nothing.
  void SetLevelInterval(std::string_view text);
  void AddItemInfo(std::string_view text);
};

class CAchieveConfig {
public:
  static CAchieveConfig& Instance();
  void LoadXML(std::string_view text); // replaces what is there
  void List(XmlSettings& a);
  const OrderedMap<int32_t, CAchCfg>& GetAchieveList() const { return m_mapAchieveList; }

  bool m_bOpen = false;
  int32_t m_nOpenLevel = 0;

private:
  OrderedMap<int32_t, CAchCfg> m_mapAchieveList;
};

} // namespace orvane
