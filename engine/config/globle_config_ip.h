// Where the servers are, and how the files are called that the patcher and the load chain fetch from them.
#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

namespace orvane {

class GlobleConfig_IP {
public:
  // Endpoints, from the first scene object's settings.
  static std::string s_LoginServer;
  static inline int32_t s_LoginServerPort = -1;
  static std::string s_FileServer;   // its name, taken when m_bResServerUseURL is set
  static std::string s_FileServerIP; // its address, taken otherwise
  static std::string s_FileServerPort;
  static std::string m_strProjectName;
  static std::string s_FileServerBasePath; // what every download's address begins with
  static inline bool m_bResServerUseURL = false;
  static inline int32_t m_curPlatform = 2;  // 2 Windows, 8 iOS, 11 Android
  static inline bool m_bUseFakeURL = false; // take the main version record from the address below instead
  static std::string m_strFakeMainVerURL;
  static inline bool m_bUseDownloadScene = false;
  static inline int32_t s_iVersion = -1; // of the patcher's own files

  static constexpr std::string_view s_LocalConfigPath = "Config/";
  static constexpr std::string_view s_ConfigPath = "config/"; // on the file server and in the packed data
  static constexpr std::string_view s_strlauncherPath = "config/launcher/";

  // The patcher's files.
  static constexpr std::string_view s_strLauncherInfo = "launcher.ini";
  static constexpr std::string_view s_strLocVersionInfo = "localversion.txt";
  static constexpr std::string_view s_strServerListInfo = "serverlist.ini";
  static constexpr std::string_view s_strDownFileList = "downloadfilelist.txt";
  static constexpr std::string_view s_strLauncherFile = "launcher.vxpak";
  static constexpr std::string_view s_strLocVersionFile = "localversion.vxpak";
  static constexpr std::string_view s_strVersionLogFile = "verlog.vxpak";
  static constexpr std::string_view s_strVersionFile = "version.vxpak";
  static constexpr std::string_view s_strServerListFile = "serverlist.vxpak";
  static constexpr std::string_view m_strPersistVersionInfo = "MainVersion.txt";
  static constexpr std::string_view m_strMainVerInfo = "mainversion.vxpak";
  static constexpr std::string_view m_strPathchFileList = "patchfilelist.vxpak";
  static constexpr std::string_view m_strVersionsFile = "versions.vxpak";

  // The catalogue and the config packs.
  static constexpr std::string_view s_ResInfoFile = "res.vxpak", s_ResInfoFilePrefx = "res";
  static constexpr std::string_view s_CsvPackFile = "csv.vxpak", s_CsvPackFilePrefix = "csv";
  static constexpr std::string_view s_QuestPackFile = "quest.vxpak", s_QuestPackFilePrefix = "quest";
  static constexpr std::string_view s_uLuaPackFile = "ulua.vxpak", s_uLuaPackFilePrfix = "ulua";
  static constexpr std::string_view s_LuaPackFile = "luainfo.vxpak";
  static constexpr std::string_view s_IniPackFile = "ini.vxpak";
  static constexpr std::string_view s_XMLPackFile = "xml.vxpak";
  static constexpr std::string_view s_strSingleFileCfg = "filecfg.xml", s_strSingleFileCfgFile = "filecfg.vxpak";
};

// Puts the address of the file server together.
class InitGameCfg {
public:
  static std::unique_ptr<InitGameCfg> s_InigGameCfg; // made at start-up, once the endpoints are known

  InitGameCfg() { UpdateFileServerBasePath(); }
  static const std::string& UpdateFileServerBasePath();
  static void AddFileServerBasePathVersion(int32_t iMainVersion);
};

} // namespace orvane
