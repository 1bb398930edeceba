// Connects quests and talks with the rest of the client.
#pragma once

namespace orvane {

void ConnectTalk(); // once at the start, before any configuration is read

} // namespace orvane
