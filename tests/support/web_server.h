// A web server on loopback that serves what a test puts there, as slowly and as badly as the test wants.
#pragma once
#include "tools/sample_server/loopback_server.h"

#include <map>
#include <mutex>
#include <string>
#include <vector>

namespace orvane {

class WebServer {
public:
  struct Page {
    std::string body = "";
    int status = 200;
    int delayMilliseconds = 0;
    size_t cutAt = std::string::npos; // hangs up after that many bytes of the body
    bool tellsLength = true;
    std::string location = ""; // for a redirection
  };

  WebServer();
  int Port() const { return m_server.Port(); }
  std::string Url(std::string_view path) const; // "config/versions.vxpak"

  // Paths have no "/" in front. An address matches whatever it has behind a "?".
  void Put(const std::string& path, Page page);
  void PutFile(const std::string& path, std::string body) { Put(path, Page{std::move(body)}); }
  void Remove(const std::string& path);
  std::vector<std::string> Requests() const; // the paths asked for, in order, with what was behind a "?"

private:
  void Answer(int connection, std::string_view request);

  mutable std::mutex m_lock;
  std::map<std::string, Page> m_pages;
  std::vector<std::string> m_requests;
  LoopbackServer m_server; // last: its thread uses the others
};

} // namespace orvane
