// A game server small enough to play with, on this machine. What it answers: see feature.h.
#pragma once
#include "tools/sample_server/loopback_server.h"
#include "tools/sample_server/sample_game.h"

namespace orvane {

class SampleServer {
public:
  // Port 0: any free one. Faults of the client are told as they come, on the server's own thread.
  explicit SampleServer(int port = 0, std::function<void(const std::string& fault)> onFault = {});
  int Port() const { return m_server.Port(); }
  void ForgetCharacter();            // whoever is new makes one first
  void TrustAges();                  // nobody is asked for his papers
  void KeepIn(const Folder& folder); // the players, see SampleAccounts
  void Save();
  void Beat(); // see SampleGame

  // What a test does to the road: the reply to this request comes late, or the connection is cut in its place, once.
  struct Trouble {
    int request = 0; // its type
    int delay = 0;   // milliseconds
    bool cut = false;
    bool isHeard = false; // before the cut: the server has done what was asked
  };
  void Make(Trouble trouble);

  std::vector<int> Requests() const; // the types so far

private:
  void Answer(int connection, const std::string& frame);

  std::mutex m_lock;
  Trouble m_trouble;
  int m_delay = 0;      // of the request that is being answered
  bool m_isCut = false; // its answer finds no way
  std::function<void(const std::string& fault)> m_onFault;
  SampleGame m_game;
  LoopbackServer m_server; // last: its thread uses all the others
};

} // namespace orvane
