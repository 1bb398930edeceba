// A socket plug-in without a network. Connections take as long as the test says, on the game's own clock, and the peer
// is a function of the test.
//
//   FakeSocket socket;                                // the game uses it while it lives
//   socket.m_connectDelay = 300;
//   socket.m_peer = [&](int32_t channel, std::string_view frame) { socket.Push(channel, MakeFrame(2020)); };
#pragma once
#include "platform/socket_plugin.h"

#include <deque>
#include <functional>
#include <set>
#include <string_view>
#include <vector>

namespace orvane {

class FakeSocket : public SocketPlugin {
public:
  FakeSocket() { SetInstance(this); }
  ~FakeSocket() override { SetInstance(nullptr); }

  // What the network does.
  int64_t m_connectDelay = 0;                                          // milliseconds; 0 is up at once
  std::set<std::string> m_unreachable;                                 // addresses
  bool m_refuseSends = false;                                          // SendMsg answers -1
  bool m_loseFrames = false;                                           // accepted, but the peer never sees them
  std::function<void(int32_t channel, std::string_view frame)> m_peer; // sees each frame as it is sent
  void Push(int32_t channel, std::string frame);                       // a frame arrives
  void Cut(int32_t channel);                                           // the peer hangs up

  // What the game did.
  struct Request {
    int32_t channel;
    std::string address;
    int32_t port;
    std::string backAddress;
    int32_t backPort;
  };
  struct Sent {
    int32_t channel;
    std::string frame;
  };
  std::vector<Request> m_requests;
  std::vector<Sent> m_sent;
  bool m_initialised = false;
  std::string Peer(int32_t channel) const { return m_channels[channel].peer; }     // the address that was reached
  int Connection(int32_t channel) const { return m_channels[channel].connection; } // how many there were so far

  void SocketInit() override { m_initialised = true; }
  void Connect(const std::string& address, int32_t port, int32_t channel) override {
    ConnectEx(address, port, {}, 0, channel);
  }
  void ConnectEx(const std::string& address, int32_t port, const std::string& backAddress, int32_t backPort,
                 int32_t channel) override;
  int32_t SendMsg(const void* frame, int32_t length, int32_t channel) override;
  int32_t RecvMsg(void* buffer, int32_t channel) override;
  int32_t IsConnected(int32_t channel) override;
  int32_t IsClosed(int32_t channel) override;
  void Close(int32_t channel) override { Cut(channel); }

private:
  struct Channel {
    std::string peer; // empty: none
    int64_t upAt = 0; // when its connection is there
    int connection = 0;
    std::deque<std::string> frames;
  };
  Channel m_channels[kSocketChannels];
};

} // namespace orvane
