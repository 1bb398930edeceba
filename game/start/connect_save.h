// Connects the local save with the login and the clock.
#pragma once

namespace orvane {

void ConnectSave(); // once at the start

} // namespace orvane
