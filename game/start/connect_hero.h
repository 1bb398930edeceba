// Connects the local hero with the server, the login and the windows.
#pragma once

namespace orvane {

void ConnectHero(); // once at the start

} // namespace orvane
