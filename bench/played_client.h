// A client that has entered the world of the sample server, with the packed content and without a log.
#pragma once
#include "platform/log.h"
#include "tests/support/sample_network.h"
#include "tests/support/temp_folders.h"
#include "tests/support/whole_client.h"

namespace orvane {

class PlayedClient {
  struct Quiet {
    ~Quiet() { SetLogSink(before); }
    const LogSink before = SetLogSink([](LogLevel, std::string_view) {});
  };
  const Quiet m_quiet;
  const std::string m_content = ApplicationFolder().Root();
  const TempFolders m_folders;

public:
  SampleNetwork network;
  Client client{1, m_content};
  const bool entered = client.Play();
};

} // namespace orvane
