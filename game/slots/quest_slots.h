// What the world asks of talks and of gathering. Until they are there, nobody watches anything.
#pragma once
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>

namespace orvane {

struct QuestSlots {
  static QuestSlots& Get() { return SingleInstance<QuestSlots>(); }

  std::function<void()> talkAgain = [] {};    // a quest has gone on: whom he talked to may have more to say
  std::function<void()> talkAnswered = [] {}; // by a window, which the server opens in place of a page
  std::function<void(int32_t item)> itemCame = [](int32_t) {}; // into the bag, where a quest may ask for it
  std::function<void()> closeGathering = [] {};
};

} // namespace orvane
