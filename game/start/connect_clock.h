// Connects the server's clock and the counters with what they drive.
#pragma once

namespace orvane {

void ConnectClock(); // once at the start

} // namespace orvane
