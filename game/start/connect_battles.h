// Where the rest of the game reaches the battles.
#pragma once

namespace orvane {

void ConnectBattles();

} // namespace orvane
