// The professions that a player can choose, from "SystemConfig.xml".
#pragma once
#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

class XmlSettings;

struct CProfessionInfo {
  int32_t m_nProID = -1;
  std::string m_strProShow, m_strCreateShow; // its name, and its text on the creation screen
  std::string m_strNote, m_strProName;       // description; English name
  std::string m_strIcon;
};

class SystemConfig {
public:
  static SystemConfig& GetInstrance();
  void LoadXML(std::string_view text); // adds to what is there
  void List(XmlSettings& a);

  const CProfessionInfo* GetProfessionInfo(int32_t index) const; // by its place in the list; null when outside

  // By the profession's id; empty for an unknown one.
  std::string GetProfessionName(int32_t id) const { return Find(id).m_strProShow; }
  std::string GetProfessionEnglishName(int32_t id) const { return Find(id).m_strProName; }
  std::string GetProInfo(int32_t id) const { return Find(id).m_strNote; }
  std::string GetProfessionIcon(int32_t id) const { return Find(id).m_strIcon; }

private:
  const CProfessionInfo& Find(int32_t id) const;
  std::vector<CProfessionInfo> m_listProfessionInfo;
};

} // namespace orvane
