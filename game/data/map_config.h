// "map.xml": the opening levels and small tables of several features, in spite of its name.
#pragma once
#include "engine/core/ordered_map.h"

#include <algorithm>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

class XmlSettings;

struct S_ProStarData {
  int32_t nStarLevel = 0;
  uint32_t dwColorInfo = 0; // its bytes from the lowest: second, third, fourth and first number of the file
  std::string wstrText;
};
struct S_WingsDate {
  int32_t nIndex = 0;
  uint16_t usWingsID1 = 0, usWingsID2 = 0, usWingsID3 = 0;
};
struct S_QualityEff {
  uint16_t usQualityLev = 0; // 0: the quality shows no effect
  std::string wstrText;      // the effect on icons
};
struct SLivenessReward {
  int16_t stValue = 0;
  uint16_t ustItemID = 0;
  int32_t nTaskID = 0;
};

// How often team instances may be entered.
struct TeamEctypeEnterInfo {
  int32_t m_nFreeCount = 0;
  int32_t m_nFreeCountTaskID = -1, m_nVIPCountTaskID = -1; // the counters of free and of bought entries
  uint16_t m_ustBuyGold = 5;                               // the price of one
  OrderedMap<uint16_t, uint16_t> m_mapVIPEnterCount;       // more of them, by VIP level

  bool AddVIPEnterCount(std::string_view text); // "1*2|2*3" replaces them; false at a bad number or a repeated level
};

class CMap_Config {
public:
  static CMap_Config& Instance();
  CMap_Config();
  void InitData();
  void LoadXML(std::string_view text);
  void List(XmlSettings& a);

  bool GetBUseOneObject() const { return m_bUseOneObject; } // characters are created in the first place only
  S_QualityEff GetQualityEffbyLev(uint16_t level) const;
  int32_t GetBattleMapID() const { return m_nBattleMapID; }
  bool IsMapScriptFile(int32_t mapId) const { return std::ranges::count(m_mapMapScriptFile, mapId) > 0; }
  bool IsMapScriptFileMonsterID(int32_t monsterId) const {
    return std::ranges::count(m_mapMapScriptFileMonsterID, monsterId) > 0;
  }

  bool m_bUseOneObject, m_bCanDelChar;
  bool m_bRecastingLockMuch;
  OrderedMap<int32_t, S_ProStarData> m_mapProStarLevel;
  uint8_t m_bEquipParts[8] = {};
  std::vector<SLivenessReward> m_vecLivenessReward;
  TeamEctypeEnterInfo m_TeamEctypeEnterInfo;
  OrderedMap<int32_t, S_WingsDate> m_mapWingsInfo;
  int32_t m_nWingsOpenLevel, m_nWingsTrainOpenLevel;
  uint16_t m_nWingsStartID;
  int32_t m_nSortShowNum, m_nSortOpenLevel;
  int32_t m_nRegisterQuestID, m_nRegisterOpenLevel;
  int32_t m_nPandoricaOpenLevel, m_nActypeOpenLevel, m_nArenaOpenLevel;
  int32_t m_nBattleMapID, m_nYaDianNaMapID;
  std::vector<int32_t> m_mapMapScriptFile, m_mapMapScriptFileMonsterID;
  OrderedMap<uint16_t, S_QualityEff> m_mapQualityEff;
  std::vector<std::string> m_lstDescription, m_lstNotice;
};

} // namespace orvane
