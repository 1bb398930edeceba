// How a feature takes a message of the server, in a file of its own:
//
//   OnMessage<MsgMoneyChange>([](const MsgMoneyChange& msg) { ShowMoneyChange(msg.nChangeNum); });
//
// A message has one such function. A second one is refused, with a line in the log.
#pragma once
#include "net/message.h"

#include <functional>

namespace orvane {

void InstallHandler(int type, std::function<void(MsgBase&)> handler);

template <class T, class F> void OnMessage(F handler) {
  static_assert(T::Group != To::Nobody, "the client drops this message; its class names no group");
  InstallHandler(T::Type, [handler = std::move(handler)](MsgBase& msg) { handler(static_cast<T&>(msg)); });
}

// What is done after each answer to a request: the overlay that kept the player waiting goes.
void OnAnswered(std::function<void(int type)> follow);

} // namespace orvane
