#include "tests/support/console_errors.h"

#include "platform/log.h"

#include <cstdio>

namespace orvane {

void PrintErrors() {
  SetLogSink([](LogLevel level, std::string_view text) {
    if (level == LogLevel::Error) std::fprintf(stderr, "%.*s\n", static_cast<int>(text.size()), text.data());
  });
}

} // namespace orvane
