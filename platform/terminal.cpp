#include "platform/terminal.h"

#include <poll.h>
#include <unistd.h>

namespace orvane {

// Whoever reads from the terminal in the background is stopped.
static bool MayRead() { return isatty(STDIN_FILENO) && tcgetpgrp(STDIN_FILENO) == getpgrp(); }

std::string ReadTerminalLine() {
  pollfd input{.fd = STDIN_FILENO, .events = POLLIN, .revents = 0};
  if (!MayRead() || poll(&input, 1, 0) <= 0 || !(input.revents & POLLIN)) return {};
  char line[512]; // the terminal hands over whole lines
  const ssize_t length = read(STDIN_FILENO, line, sizeof(line));
  std::string text(line, length > 0 ? static_cast<size_t>(length) : 0);
  while (!text.empty() && text.back() == '\n') text.pop_back();
  return text;
}

} // namespace orvane
