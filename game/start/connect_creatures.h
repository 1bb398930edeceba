// Connects the creatures of the scene with the frame and with each other.
#pragma once

namespace orvane {

void ConnectCreatures(); // once at the start

} // namespace orvane
