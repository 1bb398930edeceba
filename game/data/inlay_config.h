// "XiangQian.xml": gems, the holes of equipment that take them, and what that costs and gives.
#pragma once
#include "engine/core/ordered_map.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace orvane {

class XmlSettings;

struct CXQ_GemLevelCfg {
  int16_t m_byGemLevel = 0;
  uint32_t m_unConsumeMoney = 0, m_unConsumeGold = 0; // to put a gem in
  uint8_t m_bySuccessRate = 0;
  uint32_t m_unCOFMoney = 0, m_unCOFGold = 0; // to make it from gems of the level below
  uint8_t m_byCOFSuccessRate = 0, m_byCOFNeedLastLevGemCount = 0;
  uint32_t m_unFlodDownMoney = 0, m_unFlodDownGold = 0; // to take it out
  uint8_t m_byFlodDownSuccessRate = 0;
};

struct CXQ_GemCfg {
  uint8_t m_byGemTypeID = 0;
  uint16_t m_ustGemStartID = 65535; // the item of level 1; those of levels 2 to 10 follow
  std::string m_strGemType;
};

struct CXQ_HoleCfg {
  uint8_t m_byHoleLevel = 0;
  uint8_t m_byOpenLevel = 99; // of the role
  uint8_t m_byXGemTypeID = 0; // the gems that it takes; 0 for none
};

struct CXQ_XPosition {
  int32_t m_emPosition = 0; // of the equipment
  CXQ_HoleCfg m_sHoleCfg[5];
};

struct CXQ_CanCOFGemList {
  uint8_t m_byGemType = 0;
  uint16_t m_ustGemLev = 0, m_ustCanGemItemID = 65535;
};

struct CXQ_GemGreatMasterValue {
  uint32_t m_unPrtAtt = 0, m_unPrtHP = 0, m_unPrtPhyDef = 0, m_unPrtMagDef = 0;
};

// What the levels of all gems together give.
struct CXQ_GemGreatMasterCfg {
  uint16_t m_ustLev = 0, m_ustNeedGemTotalLev = 0;
  CXQ_GemGreatMasterValue m_sXQValue[3]; // by profession, from 1 on
};

class XiangQianConfig {
public:
  static XiangQianConfig& GetInstrance();
  void InitData();
  void LoadXML(std::string_view text); // once in a run

  uint8_t m_bySysOpenLevel = 99;               // of the role
  CXQ_GemLevelCfg m_sGemLevelCfg[10];          // from level 1 on
  OrderedMap<uint8_t, CXQ_GemCfg> m_mapGemCfg; // by type
  CXQ_XPosition m_sXPosition[16];
  OrderedMap<uint16_t, CXQ_CanCOFGemList> m_mapCanCOFGemList;         // by item
  OrderedMap<uint16_t, CXQ_GemGreatMasterCfg> m_mapGemGreatMasterCfg; // by level

private:
  void ReadGemLevel(XmlSettings& a);
  void ReadGemTypes(XmlSettings& a);
  void ReadPosition(XmlSettings& a);
  void ReadCOFGem(XmlSettings& a);
  void ReadGreatMaster(XmlSettings& a);
};

} // namespace orvane
