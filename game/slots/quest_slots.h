// What replies ask of the tasks. Until they are there, nobody watches anything.
#pragma once
#include "platform/math.h"
#include "platform/single_instance.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace orvane {

struct QuestSlots {
  static QuestSlots& Get() { return SingleInstance<QuestSlots>(); }

  std::function<void()> talkAgain = [] {}; // a quest has gone on: whom he talked to may have more to say
  std::function<void()> closeGathering = [] {};
  // What the player follows while he explores, main quests first, and where the first one leads.
  struct Traced {
    int16_t type = 0; // see LogicCommon::GetTaskTypeNameByType
    std::string name, state;
  };
  std::function<std::vector<Traced>()> tracedTasks = [] { return std::vector<Traced>(); };
  std::function<std::optional<Vector3>()> guidePoint = [] { return std::nullopt; };
  std::function<void()> refreshTaskLists = [] {}; // of the fight tab and of the task tab
};

} // namespace orvane
