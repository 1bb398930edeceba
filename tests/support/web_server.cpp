// The test's web server.
#include "tests/support/web_server.h"

namespace orvane {

// Length of a request's head with its blank line, or 0 while that is incomplete: "GET /
// HTTP/1.1\r\n\r\n" gives 18.
static size_t HttpFraming(std::string_view received) {
  const size_t end = received.find("\r\n\r\n");
  return end == std::string_view::npos ? 0 : end + 4;
}

WebServer::WebServer()
    : m_server([this](LoopbackServer&, int connection, std::string_view request) { Answer(connection, request); }, 0,
               HttpFraming) {}

std::string WebServer::Url(std::string_view path) const {
  return "http://127.0.0.1:" + std::to_string(Port()) + "/" + std::string(path);
}

void WebServer::Put(const std::string& path, Page page) {
  const std::lock_guard guard(m_lock);
  m_pages[path] = std::move(page);
}

void WebServer::Remove(const std::string& path) {
  const std::lock_guard guard(m_lock);
  m_pages.erase(path);
}

// Returns a copy, since the server's thread may add to the list once the lock is released.
std::vector<std::string> WebServer::Requests() const {
  const std::lock_guard guard(m_lock);
  return m_requests;
}

void WebServer::Answer(int connection, std::string_view request) {
  const std::lock_guard guard(m_lock);
  const size_t begin = request.find('/') + 1; // "GET /path HTTP/1.1"
  // Of "GET /a.txt?v=2 HTTP/1.1" this keeps "a.txt?v=2" for Requests(), while the page is looked
  // up as "a.txt".
  const std::string path(request.substr(begin, request.find(' ', begin) - begin));
  m_requests.push_back(path);
  const auto found = m_pages.find(path.substr(0, path.find('?')));
  const Page page = found == m_pages.end() ? Page{"not found", 404} : found->second;

  std::string answer = "HTTP/1.1 " + std::to_string(page.status) + " Answer\r\nConnection: close\r\n";
  // Tells the whole size even when cutAt shortens the body, so that the client can notice the
  // missing bytes. Without this line only the hang-up marks the end of the body.
  if (page.tellsLength) answer += "Content-Length: " + std::to_string(page.body.size()) + "\r\n";
  if (!page.location.empty()) answer += "Location: " + page.location + "\r\n";
  m_server.Send(connection, answer + "\r\n" + page.body.substr(0, page.cutAt), page.delayMilliseconds);
  m_server.Cut(connection);
}

} // namespace orvane
