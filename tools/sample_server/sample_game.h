// The conversation of the sample server, whatever it travels over: it keeps each connection to its order and lets the
// features answer.
#pragma once
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_accounts.h"

#include <map>

namespace orvane {

class SampleGame {
public:
  // Sends a frame over a connection. An empty one hangs up.
  using Line = std::function<void(int connection, std::string frame)>;
  explicit SampleGame(Line line);

  void Answer(int connection, const std::string& frame);
  void EnterWorld(int connection, const std::string& account = ""); // what the login would lead to, without it
  void Forget(const std::function<bool(int connection)>& isClosed); // nobody plays there any more
  void Beat();                                                      // the world goes on; to be called every two seconds
  SampleAccounts& Accounts() { return m_accounts; }
  void KeepIn(const Folder& folder); // see SampleAccounts; whoever is connected already has to come again
  SamplePlayer& Player() { return m_accounts.All().front(); }         // the first one
  void OpenGate(uint16_t port) { m_gatePort = port; }                 // where the server itself can be reached
  const std::vector<std::string>& Faults() const { return m_faults; } // of the client, so far

private:
  struct Connection {
    Step step = Step::Connected;
    SamplePlayer* player = nullptr; // null until somebody has named himself
  };
  std::string FaultOf(const std::string& frame, int number);
  SamplePlayer& SpeakOn(int connection);
  void Greet(int connection);
  void SendAway(int connection, int16_t code); // of MsgAckLogin; he may log in again

  Line m_line;
  uint16_t m_gatePort = 10000;
  SampleAccounts m_accounts;
  std::map<int, Connection> m_connections;
  std::map<int, const SampleReply*> m_replies;
  std::vector<std::string> m_faults;
};

} // namespace orvane
