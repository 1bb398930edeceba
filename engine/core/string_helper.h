// Joining and comparing texts, and texts in fixed-size byte fields.
#pragma once
#include <string>
#include <string_view>

namespace orvane {

class StringHelper {
public:
  static std::string StringFormat(std::string_view a, std::string_view b, std::string_view c = {},
                                  std::string_view d = {});

  // -1 when either text is empty; else negative, 0 or positive by the order of UTF-16 units.
  static int EngineFunc_Strcmp(std::string_view a, std::string_view b);
  static int EngineFunc_Strncmp(std::string_view a, std::string_view b); // the whole texts, A to Z without case

  static size_t Strlen(std::string_view bytes); // up to the first zero byte
  static std::string getUTF8StringByBytes(std::string_view bytes) {
    return std::string(bytes.substr(0, Strlen(bytes)));
  }

  static std::string ConvFileName(std::string_view path); // lower case, with "/" only
};

} // namespace orvane
