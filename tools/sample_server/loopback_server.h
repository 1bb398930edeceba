// A scripted TCP server on this machine's loopback address. It takes any number of connections, hands whole frames to a
// handler, and sends, delays and hangs up as the test or the handler says.
//
//   LoopbackServer server([](LoopbackServer& server, int connection, std::string_view frame) {
//     if (FrameType(frame) == 1082) server.Send(connection, MakeFrame(2020));
//   });
//   plugin.Connect("127.0.0.1", server.Port(), 0);
#pragma once
#include <condition_variable>
#include <cstdint>
#include <functional>
#include <list>
#include <mutex>
#include <string>
#include <string_view>
#include <thread>
#include <vector>

namespace orvane {

class LoopbackServer {
public:
  // Runs on the server's own thread, one frame at a time.
  using Handler = std::function<void(LoopbackServer& server, int connection, std::string_view frame)>;
  // The length of the first message in what was received, or 0 while it is not whole.
  using Framing = size_t (*)(std::string_view received);
  static size_t GameFraming(std::string_view received);

  explicit LoopbackServer(Handler handler = {}, int port = 0, Framing framing = GameFraming); // port 0: any free one
  ~LoopbackServer();
  LoopbackServer(const LoopbackServer&) = delete;
  LoopbackServer& operator=(const LoopbackServer&) = delete;

  int Port() const { return m_port; } // 0 when the wanted one is taken: then it does nothing

  // Connections are numbered from 0 as they come. Bytes go out as they are, broken frames too; a delay holds back what
  // is sent after it as well.
  void Send(int connection, std::string bytes, int delayMilliseconds = 0);
  void Cut(int connection); // hangs up once everything was sent

  struct Received {
    int connection;
    std::string frame;
  };
  std::vector<Received> Frames() const;
  int Connections() const; // so far
  int OpenConnections() const;
  bool IsOpen(int connection) const;
  // Waits until that many frames, or connections, have come; false when they did not within some seconds.
  bool WaitForFrames(size_t count) const;
  bool WaitForConnections(int count) const;

private:
  struct Outgoing {
    int64_t due;
    std::string bytes; // none: hang up
  };
  struct Connection {
    int handle;
    std::string received;
    std::list<Outgoing> outgoing;
  };
  void Run();
  void Accept();
  void Receive(size_t index);
  bool IsCut(size_t index) const; // what still comes is not heard
  int SendDue(Connection& connection, int64_t now); // answers milliseconds until there is more to do, or -1
  void HangUp(Connection& connection);

  Handler m_handler;
  Framing m_framing;
  int m_port = 0, m_listener = -1, m_wake = -1;
  mutable std::mutex m_lock; // for what follows
  mutable std::condition_variable m_news;
  std::vector<Connection> m_connections;
  std::vector<Received> m_frames;
  bool m_stop = false;
  std::thread m_thread;
};

} // namespace orvane
