// What replies ask of the tasks. Until they are there, nobody watches anything.
#pragma once
#include "platform/single_instance.h"

#include <functional>

namespace orvane {

struct QuestSlots {
  static QuestSlots& Get() { return SingleInstance<QuestSlots>(); }

  std::function<void()> talkAgain = [] {}; // a quest has gone on: whom he talked to may have more to say
  std::function<void()> closeGathering = [] {};
};

} // namespace orvane
