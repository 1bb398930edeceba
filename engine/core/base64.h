// Bytes as text: standard Base64 with "=" at the end.
#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace orvane {

std::string EncodeBase64(std::string_view bytes);
std::optional<std::string> DecodeBase64(std::string_view text); // blanks and line ends are skipped

} // namespace orvane
