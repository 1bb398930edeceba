// Puts the game's own control onto the main camera.
#pragma once

namespace orvane {

void ConnectCamera();

} // namespace orvane
