// A game server small enough to play with: it lets every account in and hands it on to itself as the gate, where the
// account has one character. What it answers to which request is one table; features add their lines there.
#pragma once
#include "net/message.h"
#include "tools/sample_server/loopback_server.h"

namespace orvane {

class SampleServer {
public:
  explicit SampleServer(int port = 0); // 0: any free one
  int Port() const { return m_server.Port(); }

  // What a test does to the road: the reply to this request comes late, or the connection is cut in its place, once.
  struct Trouble {
    int request = 0; // its type
    int delay = 0;   // milliseconds
    bool cut = false;
  };
  void Make(Trouble trouble);

  std::vector<int> Requests() const; // the types so far

private:
  friend struct SampleReplies;
  void Answer(LoopbackServer& server, int connection, std::string_view frame);
  void Send(MsgBase& msg);

  std::mutex m_lock;
  Trouble m_trouble;
  int m_connection = 0, m_delay = 0; // of the request that is being answered
  std::string m_account = "player";
  LoopbackServer m_server; // last: its thread uses all the others
};

} // namespace orvane
