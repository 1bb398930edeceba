// A client on the sample content.
#include "tests/content/packed_content.h"

#include "engine/config/globle_config.h"
#include "engine/config/globle_config_ip.h"
#include "engine/patcher/launcher.h"
#include "game/tables/all_table_defines.h"
#include "platform/files.h"
#include "tests/support/places.h"

namespace orvane {

PackedContentTest::PackedContentTest(bool loose) {
  ApplicationFolder().SetRoot(loose ? InBuild("loose_content") : InBuild("content"));
  GlobleConfig::SetLoadRawResource(loose);
  GlobleConfig_IP::m_bUseFakeURL = !loose;
  AllXMLDefines::s_holder = &GameXMLMgr::Instance();
  AllTableDefines::RegisteAllTables();
  AllXMLDefines::RegisteAllTables();
}

PackedContentTest::~PackedContentTest() { AllXMLDefines::s_holder = nullptr; }

bool PackedContentTest::LoadConfig(ResType type, std::string_view file) {
  const std::string url = std::string(GlobleConfig_IP::s_ConfigPath) + std::string(file);
  const Resource* loaded = LoadNow(Launcher::GetConfigResEx(file, type, url, 1, false));
  return loaded && loaded->IsLoaded();
}

std::string PackedContentTest::Complaints() const {
  std::string lines;
  for (const LogCapture::Line& line : m_log.m_lines)
    if (line.level != LogLevel::Info) lines += line.text + "\n";
  return lines;
}

} // namespace orvane
