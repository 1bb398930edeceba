// Travel between the maps. A journey to a map of its own: WZ_Net::Send_C_S_ReqFlyToMap.
#pragma once

namespace orvane {

void ReturnMainCity(); // with the item for it, or for silver if the player agrees

} // namespace orvane
