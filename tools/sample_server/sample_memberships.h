// What memberships bring, each in the file of its feature. They are bought for real money, see features/recharge.cpp.
#pragma once
#include <cstdint>

namespace orvane {

class SamplePlayer;
struct CDiamondColumns;

int32_t SumOfTiers(SamplePlayer& player, int32_t CDiamondColumns::*column); // over those that he has bought

void JoinArenaTrack(SamplePlayer& player);
void JoinMines(SamplePlayer& player);

} // namespace orvane
