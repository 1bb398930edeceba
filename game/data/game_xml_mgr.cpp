// The XML files and their readers.
#include "game/data/game_xml_mgr.h"

#include "engine/core/debug_custom.h"
#include "engine/core/string_helper.h"
#include "engine/core/text.h"
#include "game/data/achieve_config.h"
#include "game/data/across_map_config.h"
#include "game/data/cfg_data.h"
#include "game/data/enhance_config.h"
#include "game/data/fight_config.h"
#include "game/data/inlay_config.h"
#include "game/data/map_config.h"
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

namespace {
struct Reader {
  const char* file;
  GameXMLMgr::LoadXML load;
};
} // namespace

static std::vector<Reader> Readers() {
  return {
      {"serverlist.xml", GameXMLMgr::s_loadServerList},
      {"color.xml", Into<CColor_Configure::Instance>},
      {"SystemConfig.xml", GameXMLMgr::s_loadSystemConfig},
      {"UndueChar.xml", Into<UndueCharConfig::GetInstrance>},
      {"UndueWord.xml", Into<UndueWordConfig::GetInstrance>},
      {"baijiaxing.xml", Into<BaiJiaXingConfig::GetInstrance>},
      {"map.xml", Into<CMap_Config::Instance>},
      {"XiangQian.xml", Into<XiangQianConfig::GetInstrance>},
      {"QiangHu.xml", Into<QiangHuaConfig::GetInstrance>},
      {"SystemCommon.xml", Into<SystemCommon::Instance>},
      {"achieve.xml", Into<CAchieveConfig::Instance>},
      {"AcrossMapFindPath.xml", Into<CAcrossMapFindConfig::Instance>},
      {"FightCfg.xml", Into<FightCfg::Instance>},
      {"common.xml", Into<Cfg_Data::Instance>},
  };
}

void GameXMLMgr::Read(std::string_view file, std::string_view text) {
  for (const Reader& reader : Readers()) {
    if (reader.file != file || !reader.load) continue;
    try { // whatever is wrong with one file, the others are read
      reader.load(text);
    } catch (const std::exception& error) {
      DebugCustom::LogError(FormatText("{0}: {1}", {file, error.what()}));
    }
  }
}

void GameXMLMgr::InitAllXml() {
  for (const Reader& reader : Readers()) {
    if (!reader.load) continue;
    const std::string* text = GetFileEx(reader.file);
    Read(reader.file, text ? *text : std::string_view());
  }
  m_mapAllFileMgr.clear();
}

} // namespace orvane
