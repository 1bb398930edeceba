// The client's own log: three levels, each with its switch, passed on to the platform's log.
#pragma once
#include <string_view>

namespace orvane {

class DebugCustom {
public:
  static inline bool EnableLog = true;
  static inline bool EnableLogWarn = true;
  static inline bool EnableLogError = true;

  static void Log(std::string_view message);
  static void LogWarning(std::string_view message);
  static void LogError(std::string_view message);
};

} // namespace orvane
