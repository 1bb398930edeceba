// The client's own log.
#include "engine/core/debug_custom.h"

#include "platform/log.h"

namespace orvane {

void DebugCustom::Log(std::string_view message) {
  if (EnableLog && message.data()) WriteLog(LogLevel::Info, message);
}

void DebugCustom::LogWarning(std::string_view message) {
  if (EnableLogWarn && message.data()) WriteLog(LogLevel::Warning, message);
}

void DebugCustom::LogError(std::string_view message) {
  if (EnableLogError && message.data()) WriteLog(LogLevel::Error, message);
}

} // namespace orvane
