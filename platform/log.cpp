// The platform's log.
#include "platform/log.h"

#include <cstdio>
#include <utility>

namespace orvane {

static LogSink s_sink;

void WriteLog(LogLevel level, std::string_view text) {
  if (s_sink) {
    s_sink(level, text);
    return;
  }
  static const char* const marks[] = {"", "warning: ", "error: "};
  std::fprintf(stderr, "%s%.*s\n", marks[static_cast<int>(level)], static_cast<int>(text.size()), text.data());
}

LogSink SetLogSink(LogSink sink) { return std::exchange(s_sink, std::move(sink)); }

} // namespace orvane
