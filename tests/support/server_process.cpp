// A child process, whose words come through a pipe.
#include "tests/support/server_process.h"

#include "engine/core/text.h"
#include "tests/support/places.h"

#include <csignal>
#include <sys/wait.h>
#include <unistd.h>
#include <utility>

namespace orvane {

ServerProcess::ServerProcess(std::vector<std::string> options) {
  int ends[2];
  // Without a pipe the port stays 0 and End() finds no process to stop.
  if (pipe(ends) != 0) return;
  options.insert(options.begin(), {InBuild("sample_server"), "--with-parent"});
  options.push_back("0"); // any free port
  std::vector<char*> words;
  // execv gets pointers into the strings themselves, so options must not change from here on.
  for (std::string& option : options) words.push_back(option.data());
  words.push_back(nullptr);
  m_process = fork();
  if (m_process == 0) {
    dup2(ends[1], STDOUT_FILENO);
    dup2(ends[1], STDERR_FILENO);
    execv(words[0], words.data());
    // _exit skips the exit handlers and unflushed buffers that the fork has copied from the
    // parent.
    _exit(1);
  }
  // While this end stayed open here, read() would never report the end of the child's words.
  close(ends[1]);
  m_words = ends[0];
  constexpr std::string_view kPort = "listens on port ";
  std::string line;
  for (char letter; m_port == 0 && read(m_words, &letter, 1) == 1; line += letter) {
    if (letter != '\n') continue;
    if (const size_t at = line.find(kPort); at != line.npos)
      m_port = ParseNumber<int>(line.substr(at + kPort.size())).value_or(0);
    else
      m_complaints += line + "\n";
    line.clear();
  }
}

void ServerProcess::End() {
  if (m_process <= 0) return;
  kill(m_process, SIGTERM);
  // Reads to the end before waiting, since a child blocked on a full pipe could not finish.
  for (char letter; read(m_words, &letter, 1) == 1;) m_complaints += letter;
  waitpid(std::exchange(m_process, -1), nullptr, 0);
  close(m_words);
}

ServerProcess::~ServerProcess() { End(); }

std::string ServerProcess::Complaints() {
  End();
  return m_complaints;
}

} // namespace orvane
