// "QiangHu.xml": when equipment can be enhanced and starred up, and how far.
#pragma once
#include <cstdint>
#include <string_view>

namespace orvane {

class XmlSettings;

class QiangHuaConfig {
public:
  static QiangHuaConfig& GetInstrance();
  QiangHuaConfig();
  void InitData();
  void LoadXML(std::string_view text);
  void List(XmlSettings& a);
  static constexpr int c_listsNeedEntries = 1;

  uint8_t SysOpenLev, SysOpenSXLev; // role levels that open enhancing and starring up
  uint16_t CurQHMaxLevFromRoleLev;  // the highest level is that of the role times this
  uint8_t SysOpenVipLevle, SysOpenPlayerLevle;
};

} // namespace orvane
