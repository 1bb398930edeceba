// "filecfg.xml": which variant of some files each application package uses.
#pragma once
#include "engine/resources/resource.h"

#include <map>

namespace orvane {

struct SFileUse {
  std::string strDiamondCSV = "Diamond.csv"; // the recharge table; empty for none
};

struct SSingle_FileCfg {
  std::map<std::string, SFileUse, std::less<>> dicFileCfg; // by the package's identifier

  SFileUse GetUseFile(std::string_view strBoundID) const; // the usual files for an unknown package
};

class LauncherCfg {
public:
  static LauncherCfg& Instance();
  SSingle_FileCfg m_sSingleFileCfg;
};

class SingleFileCfg : public TextResource {
public:
  using TextResource::TextResource;

  static bool ReadFileCfg(); // what an earlier run left behind; false when there is nothing
  static void ReadFileCfg(std::string_view text);
  static void WriteFileCfg(std::string_view text);

  bool LoadResourceWhenDownloaded() override;
};

} // namespace orvane
