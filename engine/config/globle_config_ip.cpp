// Server endpoints and the address of the file server.
#include "engine/config/globle_config_ip.h"

namespace orvane {

// Composes the prefix of download addresses from the endpoint settings and keeps it as a stored
// string, so a change of server, project or platform shows only after the next rebuild.
std::string GlobleConfig_IP::s_LoginServer;
std::string GlobleConfig_IP::s_FileServer;
std::string GlobleConfig_IP::s_FileServerIP;
std::string GlobleConfig_IP::s_FileServerPort;
std::string GlobleConfig_IP::m_strProjectName;
std::string GlobleConfig_IP::s_FileServerBasePath;
std::string GlobleConfig_IP::m_strFakeMainVerURL = "config/mainversion.vxpak";
std::unique_ptr<InitGameCfg> InitGameCfg::s_InigGameCfg;

static const char* PlatformFolder(int32_t platform) {
  switch (platform) {
  case 2: return "Windows/";
  case 8: return "IOS/";
  case 11: return "Android/";
  default: return "";
  }
}

const std::string& InitGameCfg::UpdateFileServerBasePath() {
  using IP = GlobleConfig_IP;
  const std::string& server = IP::m_bResServerUseURL ? IP::s_FileServer : IP::s_FileServerIP;
  // With server "files", project "game" and platform 11 this gives "files/game/Android/"; an
  // unlisted platform adds no folder and leaves "files/game/".
  IP::s_FileServerBasePath = server + "/" + IP::m_strProjectName + "/" + PlatformFolder(IP::m_curPlatform);
  return IP::s_FileServerBasePath;
}

void InitGameCfg::AddFileServerBasePathVersion(int32_t iMainVersion) {
  // Rebuilding first drops a version added earlier, so a call with 3 and then one with 4 ends in
  // "V4/", not "V3/V4/".
  UpdateFileServerBasePath();
  GlobleConfig_IP::s_FileServerBasePath += "V" + std::to_string(iMainVersion) + "/";
}

} // namespace orvane
