// INI files, XML settings and quests.
#include "engine/core/text.h"
#include "engine/formats/ini_manager.h"
#include "game/data/game_xml_mgr.h"
#include "game/data/xml_settings.h"
#include "tools/pack/kinds.h"
#include "tools/pack/xml_lines.h"

namespace orvane {

static constexpr uint32_t kLoginConfigIni = 3;

// The client's loader runs only to bring faults to light: what is returned for the login file is
// the text as it was read.
std::vector<ConfigText> ReadIniFiles(Sources& sources) {
  const std::string file = "ini/LoginConfig.ini", login = sources.Read(file);
  sources.Try(file, [&] { IniManager::GetInstance().GetOrCreateGetIni(kLoginConfigIni)->Load(login); });
  return {{kItemFileIni, "", "ini/item.pak", ReadItems(sources)}, {kLoginConfigIni, "", file, login}};
}

// A setting that wants the number of a resource holds its name: resource="{vfx_glow}".
static std::string ReplaceNames(Sources& sources, const std::string& file, std::string text) {
  // Each search begins one past the last opening quote, so a name that was left as it stands is
  // not found again.
  for (size_t open = text.find("\"{"); open != text.npos; open = text.find("\"{", open + 1)) {
    const size_t close = text.find('}', open);
    const std::string name = text.substr(open + 2, close - open - 2);
    const auto number = sources.m_numbers.find(ToLower(name));
    // The quotes stay while the braces go with the name: if vfx_glow has the number 1203,
    // "{vfx_glow}" becomes "1203". Braces around something that is no kind of resource are left
    // alone.
    if (number != sources.m_numbers.end())
      text.replace(open + 1, name.size() + 2, std::to_string(number->second));
    else if (ResourceKindOf(name))
      sources.Fail(file, LineOf(text, open), "there is no resource " + name);
  }
  return text;
}

std::vector<ConfigText> ReadXmlFiles(Sources& sources) {
  std::vector<ConfigText> texts;
  XmlSettings::s_logUnread = true;
  for (const std::string& file : sources.Below("xml/")) {
    const std::string name = file.substr(4);
    const std::string text = ReplaceNames(sources, file, ReplaceMissingEffects(sources, file, sources.Read(file)));
    // Malformed text is kept from the client's reader but still joins the list, as its fault is
    // already noted.
    if (CheckXml(sources, file, text)) sources.Try(file, [&] { GameXMLMgr::Read(name, text); });
    texts.push_back({0, name, "config/" + name, text});
  }
  return texts;
}

std::vector<ConfigText> ReadQuests(Sources& sources) {
  std::vector<ConfigText> texts;
  for (const std::string& file : sources.Below("quest/")) { // "quest/quest3001.quest"
    const std::string_view name = std::string_view(file).substr(6);
    // In "quest3001.quest" the dot is at 9, so 9 - 5 = 4 characters from position 5 on give 3001.
    const auto id =
        name.starts_with("quest") ? ParseNumber<uint32_t>(name.substr(5, name.find('.') - 5)) : std::nullopt;
    // A file with a wrong name goes on with id 0, so that its contents are checked for being
    // missing or empty, too.
    if (!id || !name.ends_with(".quest")) sources.Fail(file, 0, "is not named like \"quest3001.quest\"");
    texts.push_back({id.value_or(0), "", file, sources.Read(file)});
  }
  return texts;
}

} // namespace orvane
