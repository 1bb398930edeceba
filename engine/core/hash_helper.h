// MD5 digests as text: check values of files, identifiers of devices and logins.
#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace orvane {

class HashHelper {
public:
  // 32 lower-case digits of the file's bytes; "" when there is no such file, none when it cannot be read.
  static std::optional<std::string> ComputeMD5(const std::string& fileName);
  static std::string GetMD5(std::string_view bytes);   // 32 lower-case digits; "" for no bytes
  static std::string GetMD5_16(std::string_view text); // the middle half, 16 upper-case digits
};

} // namespace orvane
