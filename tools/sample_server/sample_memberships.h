// What memberships bring, each in the file of its feature. They are bought for real money, see features/recharge.cpp.
#pragma once

namespace orvane {

class SamplePlayer;

void JoinArenaTrack(SamplePlayer& player);
void JoinMines(SamplePlayer& player);

} // namespace orvane
