// Texts as configuration files hold them: their bytes with or without a byte-order mark.
#pragma once
#include <string>
#include <string_view>

namespace orvane {

// The text as UTF-8. A mark at the start tells how the bytes are encoded and is left out; without one they are UTF-8.
std::string DecodeText(std::string_view bytes);

} // namespace orvane
