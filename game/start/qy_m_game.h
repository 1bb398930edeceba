// The first scene behaviour: everything of the client hangs off its calls.
#pragma once
#include "engine/config/globle_config.h"
#include "game/core/game_main.h"
#include "platform/component.h"

#include <cstdint>
#include <string>

namespace orvane {

// Layout fields: the settings below, by their names.
class QyMGame : public Component {
public:
  // Where patches come from: the name when m_bResServerUseURL is set, else the address.
  std::string FileServerDomain = "127.0.0.1", FilerServerIP = "127.0.0.1", FileServerPort = "1055";
  std::string strProjectName = "orvane";
  bool m_bResServerUseURL = false;
  // Content: loose files, the application's own packs, or else the file server.
  bool m_bLoadRawResource = false, m_bLoadFromLocalBundle = false;
  bool UseFakeURL = true; // config files lie under other names, which the main-version file tells
  std::string MainVersionFakeURL = "config/mainversion.vxpak";

  bool m_bLocalVersion = GlobleConfig::LocalVersion; // without a server, and with this hero
  stChangeLandInfo m_start{.m_uSceneID = 404,
                           .m_x = 100,
                           .m_y = 100,
                           .m_iProfessional = 1,
                           .m_iLV = 1,
                           .m_iMoveSpeed = 5,
                           .m_bLogState = false};

  bool m_bAlwaysSkin = false;                                               // the alternate edition in any case
  std::string SecondaryIP = "127.0.0.1", SecondaryDomainName = "localhost"; // of the channel for reports
  bool bOpenDebugLog = true, bOpenDebugWarn = true, bOpenDebugError = true;
  bool m_bWinEditorIgnoreIDCheck = false;
  int32_t PlatformType = 0, AdvPlatform = 0; // see PublisherSettings

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnCreated() override;
  void OnStarted() override;
  void OnFrame() override;
  void OnPause(bool paused) override;
  void OnQuit() override;

private:
  void ApplySettings();
};

} // namespace orvane
