// Which edition of the client this is.
#pragma once
#include <string>

namespace orvane {

struct Edition {
  static inline bool m_bPalor = false;           // texts, sounds and unlock rules take their alternate form
  static inline bool m_bRecvedLoginInfo = false; // the server has said which one
  static inline bool bAlwaysSkin = false;        // a setting of the first scene: the alternate one in any case
  static inline std::string m_strBundleID;       // names the application package; empty until the platform tells
};

} // namespace orvane
