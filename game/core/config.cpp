// The file of the player's choices.
#include "game/core/config.h"

#include "engine/core/text.h"
#include "engine/formats/decode_text.h"
#include "game/slots/screen_slots.h"
#include "platform/credentials.h"
#include "platform/files.h"
#include "platform/single_instance.h"

namespace orvane {

static const char* const kFile = "LoginConfig.ini";
static constexpr std::string_view kComment = "//";

static bool IsSecret(std::string_view key) { return key == "AccountName" || key == "AccountPassWord"; }

static std::string WithoutLineEnds(std::string_view value) {
  std::string line(value);
  std::erase_if(line, [](char c) { return c == '\r' || c == '\n'; });
  return line;
}

// The lines of a text; what follows the last line end is one only if it is not empty.
static std::vector<std::string_view> Lines(std::string_view text) {
  std::vector<std::string_view> lines = Split(text, '\n');
  if (lines.back().empty()) lines.pop_back();
  for (std::string_view& line : lines)
    if (line.ends_with('\r')) line.remove_suffix(1);
  return lines;
}

struct Setting {
  std::string key;
  std::string_view value;
};

static std::optional<Setting> ReadSetting(std::string_view line) {
  const auto pieces = Split(line, '=');
  if (line.starts_with(kComment) || pieces.size() < 2) return {};
  return Setting{std::string(Trim(pieces[0])), Trim(pieces[1])};
}

Config& Config::GetInstance() { return SingleInstance<Config>(); }
std::shared_ptr<IniWrapper> Config::CreateIni() { return NotOwned<IniWrapper>(GetInstance()); }

void Config::ParseIni(std::string_view text) {
  m_configInfo.clear();
  m_comments = 0;
  for (std::string_view line : Lines(text)) AddLine(line);
  if (!m_configInfo.empty()) LoadLoginConfig();
  ScreenSlots::Get().readPurchaseInfo();
}

void Config::AddLine(std::string_view line) {
  const auto setting = ReadSetting(line);
  if (!setting)
    m_configInfo[std::string(kComment) + std::to_string(m_comments++)] = line;
  else if (!IsSecret(setting->key)) // no account belongs to every player
    m_configInfo[setting->key] = setting->value;
}

void Config::LoadLoginConfig() {
  if (!PersistentFolder().Exists(kFile)) SaveConfig();
  const std::string text = DecodeText(PersistentFolder().Read(kFile).value_or(""));
  bool heldSecrets = false;
  for (std::string_view line : Lines(text)) {
    const auto setting = ReadSetting(line);
    if (!setting) continue;
    const bool secret = IsSecret(setting->key);
    heldSecrets |= secret;
    // An older client wrote them here. What the store has already is newer.
    if (!secret || GetValue(setting->key).empty()) SetValue(setting->key, setting->value);
  }
  if (heldSecrets) SaveConfig();
}

void Config::SaveConfig() {
  std::string text = "\xEF\xBB\xBF";
  for (const auto& [key, value] : m_configInfo) text += (key.starts_with(kComment) ? value : key + "=" + value) + "\n";
  if (text != m_saved && PersistentFolder().WriteDurable(kFile, text)) m_saved = text;
}

std::string Config::GetValue(const std::string& key) const {
  if (IsSecret(key)) return Credentials::GetInstance().Get(key).value_or("");
  const std::string* value = m_configInfo.Find(key);
  return value ? *value : std::string();
}

void Config::SetValue(const std::string& key, std::string_view value) {
  const std::string line = WithoutLineEnds(value);
  if (!IsSecret(key))
    m_configInfo[key] = line;
  else
    Credentials::GetInstance().Remember(key, line);
}

} // namespace orvane
