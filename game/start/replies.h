// Tells the network who handles which message of the server.
#pragma once

namespace orvane {

void InstallReplies(); // once at the start

} // namespace orvane
