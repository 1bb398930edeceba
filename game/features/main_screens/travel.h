// Travel between the maps.
#pragma once
#include <cstdint>

namespace orvane {

void ReturnMainCity(); // with the item for it, or for silver if the player agrees

namespace WZ_Net {

void Send_C_S_ReqFlyToMap(int32_t nMapID, bool bNewExploreMap); // a journey to a map of its own

} // namespace WZ_Net

} // namespace orvane
