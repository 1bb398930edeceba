// Who may take a quest. The quest manager fills the place in; without it no quest is known.
#pragma once
#include <cstdint>

namespace orvane {

struct QuestFacts {
  static constexpr int32_t c_firstId = 3000, c_lastId = 5999;
  static constexpr bool IsQuest(int32_t id) { return id >= c_firstId && id <= c_lastId; }
  static constexpr int8_t c_done = -1; // the state of a quest that the player has behind him; 0 is not accepted yet

  uint8_t byPlayerLevel = 0;                            // from which he can accept it
  uint8_t byPlayerLevelMin = 0, byPlayerLevelMax = 100; // between which NPCs show that they have it
  uint8_t byProfession = 255;                           // 255 for any
  int16_t sQuest[4] = {-1, -1, -1, -1};                 // quests to be done before
  int16_t sCharVar = 0, sCharVarValue = 0;              // a variable of his and what it must be, when both are above 0

  static inline const QuestFacts* (*s_find)(int32_t questId) = nullptr;
  static const QuestFacts* Find(int32_t questId) { return s_find ? s_find(questId) : nullptr; }
};

} // namespace orvane
