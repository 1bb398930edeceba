// The platform's log: one line at a time, at one of three levels, to a sink that a test can replace.
#pragma once
#include <functional>
#include <string_view>

namespace orvane {

enum class LogLevel { Info, Warning, Error };

void WriteLog(LogLevel level, std::string_view text);

using LogSink = std::function<void(LogLevel, std::string_view)>;
// Installs a sink and answers the one before it; an empty one writes to standard error.
LogSink SetLogSink(LogSink sink);

} // namespace orvane
