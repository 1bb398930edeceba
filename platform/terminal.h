// What is typed in the terminal that the program was started from.
#pragma once
#include <string>

namespace orvane {

std::string ReadTerminalLine(); // empty while there is none; never waits

} // namespace orvane
