// The client's own log: three levels, each with its switch, passed on to the platform's log.
#pragma once
#include <string_view>

namespace orvane {

class SceneObject;

class DebugCustom {
public:
  static inline bool EnableLog = true;
  static inline bool EnableLogWarn = true;
  static inline bool EnableLogError = true;

  // The line names the scene object that it is about, if there is one.
  static void Log(std::string_view message, const SceneObject* context = nullptr);
  static void LogWarning(std::string_view message, const SceneObject* context = nullptr);
  static void LogError(std::string_view message, const SceneObject* context = nullptr);
};

} // namespace orvane
