// Reads the script of a quest: lines of a key and its words, as content/quest/ has them.
#pragma once
#include "game/data/quests/quest_mgr.h"

#include <optional>

namespace orvane {

// A line that makes no sense is logged and left out. A word where a number should be spoils the whole quest: then there
// is none.
std::optional<CQuestMgr::Quest> CreateQuestFromScript(std::string_view script, int32_t nQuestId);

} // namespace orvane
