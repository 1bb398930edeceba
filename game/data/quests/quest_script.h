// Reads the script of a quest: lines of a key and its words, as content/quest/ has them.
#pragma once
#include "game/data/quests/quest_mgr.h"

#include <optional>

namespace orvane {

// A line that says nothing useful is logged and left out; none when a number is none.
std::optional<CQuestMgr::Quest> CreateQuestFromScript(std::string_view script, int32_t nQuestId);

} // namespace orvane
