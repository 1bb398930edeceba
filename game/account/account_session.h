// Who is logged in, as the server said it. It goes with the requests that move the player to a gate and into the world.
#pragma once
#include "platform/single_instance.h"

#include <cstdint>
#include <string>

namespace orvane {

struct AccountSession {
  static AccountSession& GetInstance() { return SingleInstance<AccountSession>(); }
  uint32_t AccountID = 0;
  int64_t SessionKey = 0; // 0: nobody
  std::string UseName;    // the account's name in the request that the server answered
};

} // namespace orvane
