#include "tests/support/console_errors.h"

#include "platform/log.h"

#include <cstdio>

namespace orvane {

void PrintErrors() {
  SetLogSink([](LogLevel level, std::string_view text) {
    const bool isMisfit = text.starts_with("layout of "); // a warning, since the game goes on without the widget
    if (level == LogLevel::Error || isMisfit)
      std::fprintf(stderr, "%.*s\n", static_cast<int>(text.size()), text.data());
  });
}

} // namespace orvane
