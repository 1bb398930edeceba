// Collects log lines for a test.
#include "tests/support/log_capture.h"

#include <algorithm>

namespace orvane {

// The sink holds this object's address, so it must not outlive it. Lines are collected here and
// not passed on to the earlier sink.
LogCapture::LogCapture() {
  m_before = SetLogSink([this](LogLevel level, std::string_view text) {
    m_lines.push_back({level, std::string(text)});
  });
}

// Captures that overlap must end in reverse order, since each puts back the sink it found.
LogCapture::~LogCapture() { SetLogSink(std::move(m_before)); }

bool LogCapture::Has(std::string_view part) const {
  return std::any_of(m_lines.begin(), m_lines.end(),
                     [&](const Line& line) { return line.text.find(part) != std::string::npos; });
}

int LogCapture::Count(LogLevel level) const {
  return static_cast<int>(
      std::count_if(m_lines.begin(), m_lines.end(), [&](const Line& line) { return line.level == level; }));
}

} // namespace orvane
