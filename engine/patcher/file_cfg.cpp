// Reads the file configuration and keeps a copy for starts without a file server.
#include "engine/patcher/file_cfg.h"

#include "engine/config/globle_config_ip.h"
#include "engine/core/debug_custom.h"
#include "engine/core/xml.h"
#include "platform/files.h"
#include "platform/single_instance.h"

namespace orvane {

LauncherCfg& LauncherCfg::Instance() { return SingleInstance<LauncherCfg>(); }

SFileUse SSingle_FileCfg::GetUseFile(std::string_view strBoundID) const {
  const auto found = dicFileCfg.find(strBoundID);
  return found == dicFileCfg.end() ? SFileUse() : found->second;
}

void SingleFileCfg::ReadFileCfg(std::string_view text) {
  auto& packages = LauncherCfg::Instance().m_sSingleFileCfg.dicFileCfg;
  packages.clear();
  const auto root = XML::Read(text);
  if (!root) DebugCustom::LogError("filecfg.xml is no XML text");
  if (!root) return;
  for (const XMLElement& pack : root->Children) {
    if (pack.Tag != "pack") continue;
    const std::string* name = pack.Attribute("name");
    const std::string* diamond = pack.Attribute("Diamond");
    if (!name || !packages.emplace(*name, SFileUse{diamond ? *diamond : ""}).second) {
      DebugCustom::LogError("filecfg.xml: pack without a name, or listed twice: " + (name ? *name : ""));
      return;
    }
  }
}

bool SingleFileCfg::ReadFileCfg() {
  const auto text = PersistentFolder().Read(GlobleConfig_IP::s_strSingleFileCfg);
  if (text) ReadFileCfg(*text);
  return text.has_value();
}

void SingleFileCfg::WriteFileCfg(std::string_view text) {
  PersistentFolder().WriteDurable(GlobleConfig_IP::s_strSingleFileCfg, text);
}

// The start goes on without one: then every package uses the usual files.
bool SingleFileCfg::LoadResourceWhenDownloaded() {
  if (!m_bDownloadSucceed) return false;
  if (!m_byte.empty()) {
    ReadFileCfg(m_byte);
    WriteFileCfg(m_byte);
  }
  UnloadParesedResource();
  return true;
}

} // namespace orvane
