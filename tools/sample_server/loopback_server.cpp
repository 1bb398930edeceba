// The scripted server's thread.
#include "tools/sample_server/loopback_server.h"

#include "tools/sample_server/frames.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <netinet/in.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/socket.h>
#include <unistd.h>

namespace orvane {

static int64_t Now() {
  const auto now = std::chrono::steady_clock::now().time_since_epoch();
  return std::chrono::duration_cast<std::chrono::milliseconds>(now).count();
}

size_t LoopbackServer::GameFraming(std::string_view received) {
  const int32_t length = FrameLength(received);
  return length >= 14 && received.size() >= static_cast<size_t>(length) ? static_cast<size_t>(length) : 0;
}

LoopbackServer::LoopbackServer(Handler handler, int port, Framing framing)
    : m_handler(std::move(handler)), m_framing(framing) {
  m_wake = eventfd(0, EFD_CLOEXEC | EFD_NONBLOCK);
  m_listener = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  const int on = 1;
  setsockopt(m_listener, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
  sockaddr_in address{};
  socklen_t size = sizeof address;
  address.sin_family = AF_INET;
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  address.sin_port = htons(static_cast<uint16_t>(port));
  auto* plain = reinterpret_cast<sockaddr*>(&address);
  if (bind(m_listener, plain, size) != 0 || listen(m_listener, 64) != 0 || getsockname(m_listener, plain, &size) != 0) {
    std::perror("loopback server");
    return;
  }
  m_port = ntohs(address.sin_port);
  m_thread = std::thread([this] { Run(); });
}

LoopbackServer::~LoopbackServer() {
  {
    const std::lock_guard guard(m_lock);
    m_stop = true;
  }
  eventfd_write(m_wake, 1);
  if (m_thread.joinable()) m_thread.join();
  for (Connection& connection : m_connections) HangUp(connection);
  close(m_listener);
  close(m_wake);
}

void LoopbackServer::Send(int connection, std::string bytes, int delayMilliseconds) {
  const std::lock_guard guard(m_lock);
  const size_t index = static_cast<size_t>(connection);
  if (index < m_connections.size() && m_connections[index].handle >= 0)
    m_connections[index].outgoing.push_back({Now() + delayMilliseconds, std::move(bytes)});
  eventfd_write(m_wake, 1);
}

void LoopbackServer::Cut(int connection) { Send(connection, {}); }

std::vector<LoopbackServer::Received> LoopbackServer::Frames() const {
  const std::lock_guard guard(m_lock);
  return m_frames;
}

int LoopbackServer::Connections() const {
  const std::lock_guard guard(m_lock);
  return static_cast<int>(m_connections.size());
}

int LoopbackServer::OpenConnections() const {
  const std::lock_guard guard(m_lock);
  const auto open = [](const Connection& connection) { return connection.handle >= 0; };
  return static_cast<int>(std::count_if(m_connections.begin(), m_connections.end(), open));
}

bool LoopbackServer::IsOpen(int connection) const {
  const std::lock_guard guard(m_lock);
  const size_t index = static_cast<size_t>(connection);
  return index < m_connections.size() && m_connections[index].handle >= 0;
}

bool LoopbackServer::WaitForFrames(size_t count) const {
  std::unique_lock guard(m_lock);
  return m_news.wait_for(guard, std::chrono::seconds(10), [&] { return m_frames.size() >= count; });
}

bool LoopbackServer::WaitForConnections(int count) const {
  std::unique_lock guard(m_lock);
  return m_news.wait_for(guard, std::chrono::seconds(10),
                         [&] { return m_connections.size() >= static_cast<size_t>(count); });
}

void LoopbackServer::Run() {
  for (;;) {
    std::vector<pollfd> waiting = {{m_wake, POLLIN, 0}, {m_listener, POLLIN, 0}};
    int time = -1;
    {
      const std::lock_guard guard(m_lock);
      if (m_stop) return;
      for (Connection& connection : m_connections) {
        const int next = SendDue(connection, Now());
        if (next >= 0) time = time < 0 ? next : std::min(time, next);
        waiting.push_back({connection.handle, POLLIN, 0}); // a closed one is -1, which poll passes over
      }
    }
    poll(waiting.data(), waiting.size(), time);
    eventfd_t ignored;
    if (waiting[0].revents) eventfd_read(m_wake, &ignored);
    if (waiting[1].revents) Accept();
    for (size_t i = 2; i < waiting.size(); i++)
      if (waiting[i].revents) Receive(i - 2);
  }
}

void LoopbackServer::Accept() {
  const int handle = accept4(m_listener, nullptr, nullptr, SOCK_CLOEXEC | SOCK_NONBLOCK);
  if (handle < 0) return;
  const std::lock_guard guard(m_lock);
  m_connections.push_back({handle, {}, {}});
  m_news.notify_all();
}

bool LoopbackServer::IsCut(size_t index) const {
  const std::lock_guard guard(m_lock);
  const Connection& connection = m_connections[index];
  return connection.handle < 0 ||
         std::ranges::any_of(connection.outgoing, [](const Outgoing& next) { return next.bytes.empty(); });
}

int LoopbackServer::SendDue(Connection& connection, int64_t now) {
  while (connection.handle >= 0 && !connection.outgoing.empty()) {
    Outgoing& next = connection.outgoing.front();
    if (next.due > now) return static_cast<int>(next.due - now);
    if (next.bytes.empty()) {
      HangUp(connection);
      break;
    }
    const ssize_t sent = send(connection.handle, next.bytes.data(), next.bytes.size(), MSG_NOSIGNAL);
    if (sent < 0) return 1; // the peer takes no more for now, or hung up, which the next read shows
    next.bytes.erase(0, static_cast<size_t>(sent));
    if (next.bytes.empty()) connection.outgoing.pop_front();
  }
  return -1;
}

void LoopbackServer::HangUp(Connection& connection) {
  if (connection.handle >= 0) close(connection.handle);
  connection.handle = -1;
}

void LoopbackServer::Receive(size_t index) {
  std::vector<std::string> frames;
  {
    const std::lock_guard guard(m_lock);
    Connection& connection = m_connections[index];
    char buffer[65536];
    const ssize_t size = recv(connection.handle, buffer, sizeof buffer, 0);
    if (size <= 0) return HangUp(connection);
    std::string& received = connection.received.append(buffer, static_cast<size_t>(size));
    while (const size_t length = m_framing(received)) {
      frames.push_back(received.substr(0, length));
      received.erase(0, length);
      m_frames.push_back({static_cast<int>(index), frames.back()});
    }
    m_news.notify_all();
  }
  for (const std::string& frame : frames)
    if (m_handler && !IsCut(index)) m_handler(*this, static_cast<int>(index), frame);
}

} // namespace orvane
