// The client's own log.
#include "engine/core/debug_custom.h"

#include "platform/log.h"
#include "platform/scene_object.h"

namespace orvane {

static void Write(bool enabled, LogLevel level, std::string_view message, const SceneObject* context) {
  if (!enabled || !message.data()) return;
  if (context)
    WriteLog(level, std::string(message) + " [" + context->Name() + "]");
  else
    WriteLog(level, message);
}

void DebugCustom::Log(std::string_view message, const SceneObject* context) {
  Write(EnableLog, LogLevel::Info, message, context);
}

void DebugCustom::LogWarning(std::string_view message, const SceneObject* context) {
  Write(EnableLogWarn, LogLevel::Warning, message, context);
}

void DebugCustom::LogError(std::string_view message, const SceneObject* context) {
  Write(EnableLogError, LogLevel::Error, message, context);
}

} // namespace orvane
