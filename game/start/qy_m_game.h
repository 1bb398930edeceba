// The first scene behaviour: everything of the client hangs off its calls.
#pragma once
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

  bool m_bLocalVersion = false;                                             // without a server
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
