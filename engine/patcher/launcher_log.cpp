// The texts of the load stages.
#include "engine/patcher/launcher_log.h"

namespace orvane {

LauncherLog::LauncherLog()
    : m_ResLoadStage{
          {eResLoadStage_ResInfo, {"加载资源配置信息", 0.15f}},
          {eResLoadStage_Csv, {"加载表格信息", 0.2f}},
          {eResLoadStage_Ini, {"加载Ini信息", 0.25f}},
          {eResLoadStage_XML, {"加载XML信息", 0.3f}},
          {eResLoadStage_Quest, {"加载任务信息", 0.4f}},
          {eResLoadStage_Cfg, {"加载脚本信息", 0.55f}},
          {eResLoadStage_Other, {"加载其他信息", 0.7f}},
          {eResLoadStage_UI, {"加载UI信息", 0.85f}},
          {eResLoadStage_Succeed, {"加载完成", 1}},
      } {}

const LauncherLog& LauncherLog::Instance() {
  static const LauncherLog log;
  return log;
}

} // namespace orvane
