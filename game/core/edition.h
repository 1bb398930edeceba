// Which edition of the client the server asked for.
#pragma once

namespace orvane {

struct Edition {
  static inline bool m_bPalor = false; // texts, sounds and unlock rules take their alternate form
};

} // namespace orvane
