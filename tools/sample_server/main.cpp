// sample_server [PORT]: serves the client's login on this machine until it is ended.
#include "engine/core/text.h"
#include "tools/sample_server/sample_server.h"

#include <csignal>
#include <cstdio>

using namespace orvane;

int main(int argc, char** argv) {
  const auto port = argc > 1 ? ParseNumber<uint16_t>(argv[1]) : 10000;
  sigset_t ends;
  sigemptyset(&ends);
  sigaddset(&ends, SIGINT);
  sigaddset(&ends, SIGTERM);
  sigprocmask(SIG_BLOCK, &ends, nullptr); // for all threads; this one waits for them
  const SampleServer server(port.value_or(0));
  if (server.Port() == 0) {
    std::fprintf(stderr, "Port %s is taken\n", argc > 1 ? argv[1] : "10000");
    return 1;
  }
  std::printf("The sample server listens on port %d\n", server.Port());
  std::fflush(stdout);
  int signal = 0;
  sigwait(&ends, &signal);
  return 0;
}
