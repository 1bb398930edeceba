// What the client asks of the login. Until it is there, nothing happens.
#pragma once
#include "platform/single_instance.h"

#include <functional>

namespace orvane {

struct LoginSlots {
  static LoginSlots& Get() { return SingleInstance<LoginSlots>(); }

  std::function<void()> requestServerInfo = [] {}; // connects, and asks the server which edition this is
  std::function<void()> showAlone = [] {};         // the login of the variant without a server
  std::function<void()> loginAgain = [] {};        // with the remembered account
  std::function<void()> connectGateAgain = [] {};  // to the gate that the server named last
  std::function<bool()> isCreatingFirstRole = [] { return false; };
};

} // namespace orvane
