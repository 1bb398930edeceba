// The XML files and their readers.
#include "game/data/game_xml_mgr.h"

#include "engine/core/debug_custom.h"
#include "engine/core/string_helper.h"
#include "engine/core/text.h"
#include "game/data/achieve_config.h"
#include "game/data/across_map_config.h"
#include "game/data/cfg_data.h"
#include "game/data/random_names.h"
#include "game/data/system_common.h"
#include "game/data/undue_names.h"
#include "game/tables/color_configure.h"
#include "platform/single_instance.h"

#include <exception>

namespace orvane {

GameXMLMgr& GameXMLMgr::Instance() { return SingleInstance<GameXMLMgr>(); }

void GameXMLMgr::AddFile(const std::string& name, std::string_view text) {
  if (!name.empty()) m_mapAllFileMgr.Add(StringHelper::ConvFileName(name), std::string(text));
}

const std::string* GameXMLMgr::GetFile(const std::string& name) const {
  return m_mapAllFileMgr.Find(StringHelper::ConvFileName(name));
}

const std::string* GameXMLMgr::GetFileEx(const std::string& name) const {
  const std::string* text = GetFile(name);
  if (!text) DebugCustom::LogError("not find file " + StringHelper::ConvFileName(name));
  return text;
}

template <auto Instance> static void Into(std::string_view text) { Instance().LoadXML(text); }

void GameXMLMgr::InitAllXml() {
  const struct {
    const char* file;
    LoadXML load;
  } readers[] = {
      {"serverlist.xml", s_loadServerList},
      {"color.xml", Into<CColor_Configure::Instance>},
      {"SystemConfig.xml", s_loadSystemConfig},
      {"UndueChar.xml", Into<UndueCharConfig::GetInstrance>},
      {"UndueWord.xml", Into<UndueWordConfig::GetInstrance>},
      {"baijiaxing.xml", Into<BaiJiaXingConfig::GetInstrance>},
      {"map.xml", nullptr}, // no reader yet, like the two below and "FightCfg.xml"
      {"XiangQian.xml", nullptr},
      {"QiangHu.xml", nullptr},
      {"SystemCommon.xml", Into<SystemCommon::Instance>},
      {"achieve.xml", Into<CAchieveConfig::Instance>},
      {"AcrossMapFindPath.xml", Into<CAcrossMapFindConfig::Instance>},
      {"FightCfg.xml", nullptr},
      {"common.xml", Into<Cfg_Data::Instance>},
  };
  for (const auto& [file, load] : readers) {
    if (!load) continue;
    const std::string* text = GetFileEx(file);
    try { // whatever is wrong with one file, the others are read
      load(text ? *text : std::string_view());
    } catch (const std::exception& error) {
      DebugCustom::LogError(FormatText("{0}: {1}", {file, error.what()}));
    }
  }
  m_mapAllFileMgr.clear();
}

} // namespace orvane
