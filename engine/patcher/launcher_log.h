// What the loading screen shows at each stage of the start: a text and how far the bar is.
#pragma once
#include <cstdint>
#include <map>
#include <string>

namespace orvane {

enum eResLoadStage : int32_t {
  eResLoadStage_Version,
  eResLoadStage_Patch,
  eResLoadStage_ResInfo,
  eResLoadStage_Csv,
  eResLoadStage_Ini,
  eResLoadStage_XML,
  eResLoadStage_Quest,
  eResLoadStage_Cfg,
  eResLoadStage_UI,
  eResLoadStage_Other, // shown before UI
  eResLoadStage_Succeed,
};

struct StageInfo {
  std::string m_Info;
  float m_fPercent; // 0 to 1
};

class LauncherLog {
public:
  static const LauncherLog& Instance();

  // A stage without an entry leaves the screen as it is.
  const std::map<eResLoadStage, StageInfo> m_ResLoadStage;

private:
  LauncherLog();
};

} // namespace orvane
