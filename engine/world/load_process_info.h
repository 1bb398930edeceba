// How far the loading of a scene is. The caller keeps it, the scene writes it.
#pragma once
#include <string>

namespace orvane {

struct LoadProcessInfo {
  float fPercent = 0; // about 1 when it is over
  std::string strCurInfo;
  bool m_bDone = false;
};

} // namespace orvane
