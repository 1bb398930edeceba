// Reading "QiangHu.xml".
#include "game/data/enhance_config.h"

#include "game/data/xml_settings.h"
#include "platform/single_instance.h"

namespace orvane {

QiangHuaConfig& QiangHuaConfig::GetInstrance() { return SingleInstance<QiangHuaConfig>(); }

QiangHuaConfig::QiangHuaConfig() { SetDefaults(*this); }

void QiangHuaConfig::InitData() {
  SysOpenLev = SysOpenSXLev = 99;
  CurQHMaxLevFromRoleLev = 1;
}

void QiangHuaConfig::LoadXML(std::string_view text) {
  InitData();
  ReadXml(*this, "QiangHu.xml", text);
}

void QiangHuaConfig::List(XmlSettings& a) {
  a.Section("Cfg", [&] {
    a.Children([&] {
      a.Section("SysOpenLevel", [&] {
        a.Attr("value", SysOpenLev);
        a.Attr("sx", SysOpenSXLev);
      });
      a.Section("QHMaxLev", [&] { a.Attr("CurQHMaxLevFromRoleLev", CurQHMaxLevFromRoleLev); });
      a.Section("VipLevel", [&] {
        a.Attr("VIP", SysOpenVipLevle);
        a.Attr("level", SysOpenPlayerLevle);
      });
    });
  });
}

} // namespace orvane
