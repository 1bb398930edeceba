// What the player must know when there is no window of the game to show it in.
#pragma once
#include <string>

namespace orvane {

// On the terminal, and in a box of the desktop when the client has a window and somebody sits in front of it.
void TellPlayer(const std::string& text, bool inBox);

} // namespace orvane
