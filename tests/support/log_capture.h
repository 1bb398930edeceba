// Collects log lines while it lives, so that a test can look at them.
#pragma once
#include "platform/log.h"

#include <string>
#include <vector>

namespace orvane {

class LogCapture {
public:
  LogCapture();
  ~LogCapture();
  LogCapture(const LogCapture&) = delete;
  LogCapture& operator=(const LogCapture&) = delete;

  struct Line {
    LogLevel level;
    std::string text;
  };
  std::vector<Line> m_lines;
  bool Has(std::string_view part) const;       // a line of any level that contains the text
  int Count(LogLevel level) const;

private:
  LogSink m_before;
};

} // namespace orvane
