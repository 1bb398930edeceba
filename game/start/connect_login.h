// Connects the login with the rest of the client.
#pragma once

namespace orvane {

void ConnectLogin(); // once at the start, before any configuration is read

} // namespace orvane
