// INI files, XML settings and quests.
#include "engine/core/text.h"
#include "engine/formats/ini_manager.h"
#include "game/data/game_xml_mgr.h"
#include "game/data/xml_settings.h"
#include "tools/pack/kinds.h"
#include "tools/pack/xml_lines.h"

namespace orvane {

static constexpr uint32_t kLoginConfigIni = 3;

std::vector<ConfigText> ReadIniFiles(Sources& sources) {
  const std::string file = "ini/LoginConfig.ini", login = sources.Read(file);
  sources.Try(file, [&] { IniManager::GetInstance().GetOrCreateGetIni(kLoginConfigIni)->Load(login); });
  return {{kItemFileIni, "", "ini/item.pak", ReadItems(sources)}, {kLoginConfigIni, "", file, login}};
}

// The numbers of resources in place of their names in braces, like "{skn_monk}".
static std::string WithNumbers(Sources& sources, const std::string& file, std::string_view text) {
  std::string filled;
  for (size_t open = text.find('{'); open != text.npos; open = text.find('{')) {
    const std::string_view name = text.substr(open + 1, text.find('}', open) - open - 1);
    filled += text.substr(0, open);
    text.remove_prefix(open);
    if (!ResourceKindOf(name)) {
      filled += text[0];
      text.remove_prefix(1);
      continue;
    }
    const auto known = sources.m_numbers.find(std::string(name));
    if (known == sources.m_numbers.end()) sources.Fail(file, 0, "there is no resource " + std::string(name));
    filled += known == sources.m_numbers.end() ? "0" : std::to_string(known->second);
    text.remove_prefix(name.size() + 2);
  }
  return filled.append(text);
}

std::vector<ConfigText> ReadXmlFiles(Sources& sources) {
  std::vector<ConfigText> texts;
  XmlSettings::s_logUnread = true;
  for (const std::string& file : sources.Below("xml/")) {
    const std::string name = file.substr(4);
    const std::string text = ReplaceMissingEffects(sources, file, WithNumbers(sources, file, sources.Read(file)));
    if (CheckXml(sources, file, text)) sources.Try(file, [&] { GameXMLMgr::Read(name, text); });
    texts.push_back({0, name, "config/" + name, text});
  }
  return texts;
}

std::vector<ConfigText> ReadQuests(Sources& sources) {
  std::vector<ConfigText> texts;
  for (const std::string& file : sources.Below("quest/")) { // "quest/quest3001.quest"
    const std::string_view name = std::string_view(file).substr(6);
    const auto id =
        name.starts_with("quest") ? ParseNumber<uint32_t>(name.substr(5, name.find('.') - 5)) : std::nullopt;
    if (!id || !name.ends_with(".quest")) sources.Fail(file, 0, "is not named like \"quest3001.quest\"");
    texts.push_back({id.value_or(0), "", file, sources.Read(file)});
  }
  return texts;
}

} // namespace orvane
