// Gives the windows their sounds, and the world somebody who hears it.
#pragma once

namespace orvane {

void ConnectSound();

} // namespace orvane
