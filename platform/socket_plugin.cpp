// The plug-in over real sockets. Each connection lives on a thread of its own, which looks the name up, connects,
// sends, and cuts what arrives into frames. A thread shares nothing but its connection with the game, and never logs.
#include "platform/socket_plugin.h"

#include "platform/log.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <cerrno>
#include <chrono>
#include <cstring>
#include <memory>
#include <mutex>
#include <netdb.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <optional>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/socket.h>
#include <system_error>
#include <thread>
#include <unistd.h>
#include <utility>
#include <vector>

namespace orvane {

namespace {

constexpr int64_t kConnectTime = 5000;     // milliseconds for one address
constexpr int64_t kFarewellTime = 3000;    // milliseconds to deliver the rest after Close
constexpr size_t kBufferLimit = 16u << 20; // bytes that wait to be sent, and that wait to be taken

struct Endpoint {
  std::string address;
  int32_t port;
  bool operator==(const Endpoint&) const = default;
};

int64_t Now() {
  const auto now = std::chrono::steady_clock::now().time_since_epoch();
  return std::chrono::duration_cast<std::chrono::milliseconds>(now).count();
}

int32_t FrameLength(const char* frame) {
  int32_t length;
  std::memcpy(&length, frame, sizeof length);
  return length;
}

bool IsFrameLength(int32_t length) { return length >= kFrameHead && length <= kFrameLimit; }

class Connection {
public:
  enum State { Connecting, Connected, Closed };

  explicit Connection(std::vector<Endpoint> endpoints) : m_endpoints(std::move(endpoints)) {}
  ~Connection() { close(m_wake); }

  // For the game's side.
  const std::vector<Endpoint>& Endpoints() const { return m_endpoints; }
  State GetState();
  bool Send(const char* frame, size_t length);
  void TakeFrames(std::string& frames);   // adds those that have arrived
  std::optional<int32_t> TakeBadLength(); // the frame length that ended the connection, told once
  void Leave();                           // delivers the rest, then ends

  void Run(); // on the thread

private:
  int Open(const Endpoint& endpoint);
  int OpenAddress(const addrinfo& address);
  bool WaitForConnect(int handle);
  void Pump(int handle);
  bool Receive(int handle);
  bool CutFrames();
  short Poll(int handle, int events, int64_t time);
  void SetState(State state);
  bool Leaving();

  const std::vector<Endpoint> m_endpoints;
  const int m_wake = eventfd(0, EFD_CLOEXEC | EFD_NONBLOCK); // ends the thread's wait
  std::string m_received;                                    // the begin of the next frame, for the thread only

  std::mutex m_lock; // for the rest
  State m_state = Connecting;
  bool m_leaving = false;
  std::string m_outgoing, m_incoming; // whole frames
  std::optional<int32_t> m_badLength;
};

Connection::State Connection::GetState() {
  const std::lock_guard guard(m_lock);
  return m_state;
}

void Connection::SetState(State state) {
  const std::lock_guard guard(m_lock);
  m_state = state;
}

bool Connection::Leaving() {
  const std::lock_guard guard(m_lock);
  return m_leaving;
}

bool Connection::Send(const char* frame, size_t length) {
  const std::lock_guard guard(m_lock);
  if (m_state != Connected || m_outgoing.size() > kBufferLimit) return false;
  m_outgoing.append(frame, length);
  eventfd_write(m_wake, 1);
  return true;
}

void Connection::TakeFrames(std::string& frames) {
  const std::lock_guard guard(m_lock);
  if (frames.empty()) frames.swap(m_incoming);
  frames += m_incoming;
  m_incoming.clear();
}

std::optional<int32_t> Connection::TakeBadLength() {
  const std::lock_guard guard(m_lock);
  return std::exchange(m_badLength, {});
}

void Connection::Leave() {
  const std::lock_guard guard(m_lock);
  m_leaving = true;
  eventfd_write(m_wake, 1);
}

void Connection::Run() {
  int handle = -1;
  for (size_t i = 0; i < m_endpoints.size() && handle < 0; i++) handle = Open(m_endpoints[i]);
  if (handle >= 0) {
    SetState(Connected);
    Pump(handle);
    close(handle);
  }
  SetState(Closed);
}

int Connection::Open(const Endpoint& endpoint) {
  if (endpoint.address.empty() || endpoint.port < 1 || endpoint.port > 65535) return -1;
  addrinfo hints{}, *found = nullptr;
  hints.ai_socktype = SOCK_STREAM;
  if (getaddrinfo(endpoint.address.c_str(), std::to_string(endpoint.port).c_str(), &hints, &found) != 0) return -1;
  int handle = -1;
  for (const addrinfo* next = found; next && handle < 0; next = next->ai_next) handle = OpenAddress(*next);
  freeaddrinfo(found);
  return handle;
}

int Connection::OpenAddress(const addrinfo& address) {
  if (Leaving()) return -1;
  const int handle = socket(address.ai_family, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
  if (handle < 0) return -1;
  const int on = 1;
  setsockopt(handle, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
  setsockopt(handle, SOL_SOCKET, SO_KEEPALIVE, &on, sizeof on);
  const unsigned patience = 20000; // milliseconds until a line that carries nothing any more counts as cut
  setsockopt(handle, IPPROTO_TCP, TCP_USER_TIMEOUT, &patience, sizeof patience);
  if (connect(handle, address.ai_addr, address.ai_addrlen) == 0) return handle;
  if (errno == EINPROGRESS && WaitForConnect(handle)) return handle;
  close(handle);
  return -1;
}

bool Connection::WaitForConnect(int handle) {
  const int64_t end = Now() + kConnectTime;
  for (int64_t left = kConnectTime; left > 0; left = end - Now()) {
    const short events = Poll(handle, POLLOUT, left);
    if (Leaving()) return false;
    int problem = 0;
    socklen_t size = sizeof problem;
    if (events) return getsockopt(handle, SOL_SOCKET, SO_ERROR, &problem, &size) == 0 && problem == 0;
  }
  return false;
}

// What happened on the socket, or nothing when the time was over or somebody woke the thread.
short Connection::Poll(int handle, int events, int64_t time) {
  pollfd waiting[] = {{handle, static_cast<short>(events), 0}, {m_wake, POLLIN, 0}};
  if (poll(waiting, 2, static_cast<int>(time)) <= 0) return 0;
  eventfd_t ignored;
  if (waiting[1].revents) eventfd_read(m_wake, &ignored);
  return waiting[0].revents;
}

// Sends and receives until the peer hangs up, or until the rest is delivered after Leave.
void Connection::Pump(int handle) {
  std::string sending;
  size_t sent = 0;
  int64_t end = 0;
  for (;;) {
    bool leaving, full;
    {
      const std::lock_guard guard(m_lock);
      if (sent == sending.size()) {
        sending.clear();
        sending.swap(m_outgoing);
        sent = 0;
      }
      leaving = m_leaving;
      full = m_incoming.size() > kBufferLimit; // then the peer has to wait
    }
    const bool toSend = sent < sending.size();
    if (leaving && !end) end = Now() + kFarewellTime;
    // The peer reads to the end only if it hangs up first: closing while its bytes are under way would reset it.
    if (leaving && !toSend) shutdown(handle, SHUT_WR);
    const int64_t time = leaving ? end - Now() : full ? 20 : -1;
    if (leaving && time <= 0) return;

    const short events = Poll(handle, (full ? 0 : POLLIN) | (toSend ? POLLOUT : 0), time);
    if (events & POLLOUT) {
      const ssize_t size = send(handle, sending.data() + sent, sending.size() - sent, MSG_NOSIGNAL);
      if (size > 0) sent += static_cast<size_t>(size);
    }
    if ((events & ~POLLOUT) && !Receive(handle)) return;
  }
}

// False when the connection is over.
bool Connection::Receive(int handle) {
  char buffer[kFrameLimit + 1];
  const ssize_t size = recv(handle, buffer, sizeof buffer, 0);
  if (size < 0) return errno == EAGAIN || errno == EINTR;
  m_received.append(buffer, static_cast<size_t>(size));
  return size > 0 && CutFrames();
}

// Hands over the whole frames at the begin of what was received. False when a length is none.
bool Connection::CutFrames() {
  size_t whole = 0;
  int32_t length = kFrameHead;
  while (m_received.size() - whole >= sizeof length) {
    length = FrameLength(m_received.data() + whole);
    if (!IsFrameLength(length) || m_received.size() - whole < static_cast<size_t>(length)) break;
    whole += static_cast<size_t>(length);
  }
  const bool good = IsFrameLength(length);
  const std::lock_guard guard(m_lock);
  if (!m_leaving) m_incoming.append(m_received, 0, whole);
  if (!good) m_badLength = length;
  m_received.erase(0, whole);
  return good;
}

class TcpPlugin : public SocketPlugin {
public:
  ~TcpPlugin() override;
  void SocketInit() override { m_ready = true; }
  void Connect(const std::string& address, int32_t port, int32_t channel) override {
    Start({{address, port}}, channel);
  }
  void ConnectEx(const std::string& address, int32_t port, const std::string& backAddress, int32_t backPort,
                 int32_t channel) override {
    Start({{address, port}, {backAddress, backPort}}, channel);
  }
  int32_t SendMsg(const void* frame, int32_t length, int32_t channel) override;
  int32_t RecvMsg(void* buffer, int32_t channel) override;
  int32_t IsConnected(int32_t channel) override { return StateOf(channel) == Connection::Connected; }
  int32_t IsClosed(int32_t channel) override { return StateOf(channel) == Connection::Closed; }
  void Close(int32_t channel) override;

private:
  struct Channel {
    std::shared_ptr<Connection> connection;
    std::string frames; // arrived whole, from this connection and those before it
    size_t taken = 0;   // bytes of them
  };
  Channel* Find(int32_t channel) {
    return m_ready && channel >= 0 && channel < kSocketChannels ? &m_channels[channel] : nullptr;
  }
  Connection::State StateOf(int32_t channel);
  void Start(std::vector<Endpoint> endpoints, int32_t channel);

  bool m_ready = false;
  Channel m_channels[kSocketChannels];
  std::vector<std::weak_ptr<Connection>> m_leaving; // they may still have something to deliver
};

// The last frames, a farewell to the server among them, get a moment to leave before the program ends.
TcpPlugin::~TcpPlugin() {
  for (int32_t channel = 0; channel < kSocketChannels; channel++) Close(channel);
  const auto gone = [](const std::weak_ptr<Connection>& connection) { return connection.expired(); };
  for (int i = 0; i < 200 && !std::all_of(m_leaving.begin(), m_leaving.end(), gone); i++)
    std::this_thread::sleep_for(std::chrono::milliseconds(5));
}

Connection::State TcpPlugin::StateOf(int32_t channel) {
  const Channel* found = Find(channel);
  return found && found->connection ? found->connection->GetState() : Connection::Closed;
}

void TcpPlugin::Start(std::vector<Endpoint> endpoints, int32_t channel) {
  Channel* found = Find(channel);
  if (!found) return;
  // The game asks again and again while it waits; starting over each time could keep a slow peer out for ever.
  if (StateOf(channel) == Connection::Connecting && found->connection->Endpoints() == endpoints) return;
  Close(channel);
  try {
    auto connection = std::make_shared<Connection>(std::move(endpoints));
    std::thread([connection] { connection->Run(); }).detach(); // a name look-up cannot be broken off
    found->connection = connection;
  } catch (const std::system_error& error) {
    WriteLog(LogLevel::Error, std::string("cannot connect: ") + error.what());
  }
}

int32_t TcpPlugin::SendMsg(const void* frame, int32_t length, int32_t channel) {
  const Channel* found = Find(channel);
  const char* bytes = static_cast<const char*>(frame);
  if (!found || !found->connection || !IsFrameLength(length) || FrameLength(bytes) != length) return -1;
  return found->connection->Send(bytes, static_cast<size_t>(length)) ? length : -1;
}

int32_t TcpPlugin::RecvMsg(void* buffer, int32_t channel) {
  Channel* found = Find(channel);
  if (!found) return 0;
  // What arrives while these are handled waits for the next poll, or a peer that never pauses would hold the game up.
  if (!found->frames.empty() && found->taken == found->frames.size()) {
    found->frames.clear();
    found->taken = 0;
    return 0;
  }
  if (found->frames.empty() && found->connection) found->connection->TakeFrames(found->frames);
  if (found->frames.empty()) {
    const auto length = found->connection ? found->connection->TakeBadLength() : std::nullopt;
    if (length) WriteLog(LogLevel::Error, "connection ended: it sent a frame of " + std::to_string(*length) + " bytes");
    return 0;
  }
  const char* frame = found->frames.data() + found->taken;
  const size_t length = static_cast<size_t>(FrameLength(frame));
  std::memcpy(buffer, frame, length);
  found->taken += length;
  return 1;
}

void TcpPlugin::Close(int32_t channel) {
  Channel* found = Find(channel);
  if (!found || !found->connection) return;
  const bool wasConnected = found->connection->GetState() == Connection::Connected;
  found->connection->Leave();
  found->connection->TakeFrames(found->frames);
  std::erase_if(m_leaving, [](const auto& connection) { return connection.expired(); });
  if (wasConnected) m_leaving.push_back(found->connection);
  found->connection = nullptr;
}

SocketPlugin* s_instance = nullptr;

} // namespace

SocketPlugin& SocketPlugin::GetInstance() { return s_instance ? *s_instance : SingleInstance<TcpPlugin>(); }

void SocketPlugin::SetInstance(SocketPlugin* instance) { s_instance = instance; }

} // namespace orvane
