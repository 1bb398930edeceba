// The conversation of the sample server, whatever it travels over: it keeps each connection to its order and lets the
// features answer.
#pragma once
#include "tools/sample_server/feature.h"

#include <map>

namespace orvane {

class SampleGame {
public:
  // Sends a frame over a connection. An empty one hangs up.
  using Line = std::function<void(int connection, std::string frame)>;
  explicit SampleGame(Line line);

  void Answer(int connection, const std::string& frame);
  void EnterWorld(int connection); // what the login would lead to, without it
  void Beat();                     // the world goes on; to be called every two seconds
  SamplePlayer& Player() { return m_player; }
  const std::vector<std::string>& Faults() const { return m_faults; } // of the client, so far

private:
  std::string FaultOf(const std::string& frame, Step& step);
  void SpeakOn(int connection);
  void Greet();

  Line m_line;
  SamplePlayer m_player;
  std::map<int, Step> m_steps; // by connection
  std::map<int, const SampleReply*> m_replies;
  std::vector<std::string> m_faults;
};

} // namespace orvane
