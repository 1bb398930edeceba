// The sample server as ./run starts it: a program of its own, which knows only what it reads itself.
#pragma once
#include <string>
#include <vector>

namespace orvane {

class ServerProcess {
public:
  explicit ServerProcess(std::vector<std::string> options = {}); // see tools/sample_server/main.cpp
  ~ServerProcess();                                              // lets it finish its work
  ServerProcess(const ServerProcess&) = delete;
  ServerProcess& operator=(const ServerProcess&) = delete;

  int Port() const { return m_port; } // 0 when it does not start
  std::string Complaints();           // what it has said beside its port; ends it

private:
  void End();
  int m_process = -1, m_words = -1, m_port = 0;
  std::string m_complaints;
};

} // namespace orvane
