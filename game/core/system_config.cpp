// The list of professions.
#include "game/core/system_config.h"

#include "game/data/xml_settings.h"
#include "platform/single_instance.h"

namespace orvane {

SystemConfig& SystemConfig::GetInstrance() { return SingleInstance<SystemConfig>(); }

void SystemConfig::LoadXML(std::string_view text) { ReadXml(*this, "SystemConfig.xml", text); }

void SystemConfig::List(XmlSettings& a) {
  a.Section("Professions", [&] {
    a.List("Profession", m_listProfessionInfo, [&](CProfessionInfo& profession) {
      a.Attr("Id", profession.m_nProID, -1);
      a.Attr("CName", profession.m_strProShow);
      a.Attr("CreateShowString", profession.m_strCreateShow);
      a.Attr("Text", profession.m_strNote);
      a.Attr("EName", profession.m_strProName);
      a.Attr("strIcon", profession.m_strIcon);
    });
  });
}

const CProfessionInfo* SystemConfig::GetProfessionInfo(int32_t index) const {
  const bool known = index >= 0 && static_cast<size_t>(index) < m_listProfessionInfo.size();
  return known ? &m_listProfessionInfo[static_cast<size_t>(index)] : nullptr;
}

const CProfessionInfo& SystemConfig::Find(int32_t id) const {
  static const CProfessionInfo none;
  for (const CProfessionInfo& profession : m_listProfessionInfo)
    if (id >= 0 && profession.m_nProID == id) return profession;
  return none;
}

} // namespace orvane
