// Whom the player meets in rankings, in the arena and in the mines.
#pragma once
#include "net/records/arena.h"

#include <string>

namespace orvane {

inline constexpr int64_t kFirstRival = 7000; // their characters

const std::string& NameOfRival(int32_t number);
int32_t LevelOfRival(int32_t number);       // of the heroes that he fights with
SBiWuDaHuiClientData Rival(int32_t number); // from 0, the best first

} // namespace orvane
