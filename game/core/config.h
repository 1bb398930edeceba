// The player's remembered choices, by key: the text file "LoginConfig.ini" in the persistent folder, which begins as a
// copy of the template in the content. Account name and password are kept in the protected store instead.
#pragma once
#include "engine/core/ordered_map.h"
#include "engine/formats/ini_manager.h"

namespace orvane {

class Config : public IniWrapper {
public:
  static Config& GetInstance();
  static std::shared_ptr<IniWrapper> CreateIni();

  void ParseIni(std::string_view text) override; // the template; the player's file then overrides it
  void LoadLoginConfig();                        // makes the player's file if there is none
  void SaveConfig();

  std::string GetValue(const std::string& key) const; // empty for an unknown key
  // Reaches the file with SaveConfig. The two secrets are safe at once.
  void SetValue(const std::string& key, std::string_view value);

private:
  void AddLine(std::string_view line);

  OrderedMap<std::string, std::string> m_configInfo; // a line that is no setting has "//" and a number for its key
  size_t m_comments = 0;
  std::string m_saved; // the file as it was written last
};

} // namespace orvane
