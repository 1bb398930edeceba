// Connects the windows, the states, the server's clock and the counters with those who answer them.
#pragma once

namespace orvane {

void ConnectSlots(); // once at the start

} // namespace orvane
