// Other players on the map, who are nobody's: they stroll about, and know their names. One of
// them hunts, see hunt.h.
#pragma once
#include "platform/math.h"

#include <cstdint>

namespace orvane {

class SamplePlayer;
struct MsgAckCharInfo;

inline constexpr int16_t kHunter = 803;

void ShowStrangers(SamplePlayer& player, Vector2 place); // around a place of the map that he has come to
void MoveStrangers(SamplePlayer& player);                // to and fro
void SendStranger(SamplePlayer& player, int16_t who, Vector2 goal);
void DescribeStranger(int16_t creature, MsgAckCharInfo& info); // fills it in, if it is one

} // namespace orvane
