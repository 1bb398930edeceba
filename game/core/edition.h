// Which edition of the client this is.
#pragma once
#include <string>

namespace orvane {

struct Edition {
  static inline bool m_bPalor = false; // texts, sounds and unlock rules take their alternate form, as the server asked
  static inline std::string m_strBundleID; // names the application package; empty until the platform tells
};

} // namespace orvane
