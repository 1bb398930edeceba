// The plug-in without a network.
#include "tests/support/fake_socket.h"

#include "platform/clock.h"

#include <cstring>

namespace orvane {

void FakeSocket::Push(int32_t channel, std::string frame) { m_channels[channel].frames.push_back(std::move(frame)); }

// An empty peer is what marks a channel as closed. Frames that had already arrived stay in the
// queue and can still be received.
void FakeSocket::Cut(int32_t channel) { m_channels[channel].peer.clear(); }

// Asking again for the same peer while the connection is being made keeps its time: with a delay
// of 300, requests at 0 and 200 are up at 300. Another peer, or a channel that was up or closed,
// starts the delay anew.
void FakeSocket::ConnectEx(const std::string& address, int32_t port, const std::string& backAddress, int32_t backPort,
                           int32_t channel) {
  m_requests.push_back({channel, address, port, backAddress, backPort});
  Channel& found = m_channels[channel];
  found.connection++;
  const bool connecting = !found.peer.empty() && !IsConnected(channel);
  const std::string before = found.peer;
  found.peer = m_unreachable.contains(address) ? backAddress : address;
  // When the second address can't be reached either, or is empty as it is from Connect, the
  // channel counts as closed.
  if (m_unreachable.contains(found.peer)) found.peer.clear();
  if (!connecting || found.peer != before) found.upAt = Clock::GetInstance().Milliseconds() + m_connectDelay;
}

int32_t FakeSocket::SendMsg(const void* frame, int32_t length, int32_t channel) {
  if (m_refuseSends || !IsConnected(channel)) return -1;
  m_sent.push_back({channel, std::string(static_cast<const char*>(frame), static_cast<size_t>(length))});
  const std::string copy = m_sent.back().frame; // the peer may cause more to be sent
  if (m_peer && !m_loseFrames) m_peer(channel, copy);
  return length;
}

// Hands out one whole frame per call, 1 for a frame and 0 for none. No size is passed, so the
// buffer must hold the longest frame pushed.
int32_t FakeSocket::RecvMsg(void* buffer, int32_t channel) {
  std::deque<std::string>& frames = m_channels[channel].frames;
  if (!m_initialised || frames.empty()) return 0;
  std::memcpy(buffer, frames.front().data(), frames.front().size());
  frames.pop_front();
  return 1;
}

// While the delay runs, a channel is neither connected nor closed.
int32_t FakeSocket::IsConnected(int32_t channel) {
  const Channel& found = m_channels[channel];
  return !found.peer.empty() && Clock::GetInstance().Milliseconds() >= found.upAt;
}

int32_t FakeSocket::IsClosed(int32_t channel) { return m_channels[channel].peer.empty(); }

} // namespace orvane
