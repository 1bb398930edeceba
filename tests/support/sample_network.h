// The client and the sample server in one process and one thread: what the client sends is answered before the call
// returns, and waits for its next frame.
//
//   SampleNetwork network;  // the client uses it while it lives
//   network.EnterWorld();   // or let the client log in
//
// The server's clock goes with the client's frames, however long this machine takes for them.
#pragma once
#include "tests/support/fake_socket.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_game.h"

namespace orvane {

class SampleNetwork : public FakeSocket {
public:
  SampleNetwork();
  ~SampleNetwork() { SetServerTimeSource({}); }

  // What the login would lead to, without it.
  void EnterWorld();
  void Beat() { m_game.Beat(); } // two seconds of the server's
  SamplePlayer& Player() { return m_game.Player(); }
  const std::vector<std::string>& Faults() const { return m_game.Faults(); }

private:
  SampleGame m_game;
};

} // namespace orvane
