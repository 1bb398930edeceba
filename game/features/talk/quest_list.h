// Which of somebody's quests the player can talk about.
#pragma once
#include "game/features/talk/npc_chat.h"

#include <optional>

namespace orvane {

struct SNpcInfo;

struct NpcQuests {
  std::vector<TaskTextData> rows; // as many as are shown, the most important first
  size_t count = 0;               // of all
  std::optional<int32_t> only;    // the one that there is to talk about, when there is no choice
};

NpcQuests ListQuests(const SNpcInfo& npc);

} // namespace orvane
