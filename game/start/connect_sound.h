// Gives the windows their sounds.
#pragma once

namespace orvane {

void ConnectSound();

} // namespace orvane
