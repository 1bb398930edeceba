// The socket plug-in: two channels that carry whole frames over TCP. No call ever waits for the network; connections
// come up, and frames arrive, while the game does other things.
#pragma once
#include <cstdint>
#include <string>

namespace orvane {

constexpr int32_t kSocketChannels = 2;
constexpr int32_t kFrameHead = 14;     // a frame begins with its whole length, an int32
constexpr int32_t kFrameLimit = 65535; // the longest one

class SocketPlugin {
public:
  static SocketPlugin& GetInstance();
  static void SetInstance(SocketPlugin* instance); // a test's own; null brings the real one back

  virtual ~SocketPlugin() = default;

  // Before this, the others do and find nothing.
  virtual void SocketInit() = 0;

  // Drops the channel's connection and starts another one; `IsConnected` then speaks of the new one only. The back-up
  // address is tried when the first cannot be reached. Asking again for a connection that is being made changes
  // nothing.
  virtual void Connect(const std::string& address, int32_t port, int32_t channel) = 0;
  virtual void ConnectEx(const std::string& address, int32_t port, const std::string& backAddress, int32_t backPort,
                         int32_t channel) = 0;

  // Takes a copy of the frame. -1: refused.
  virtual int32_t SendMsg(const void* frame, int32_t length, int32_t channel) = 0;
  // 1: the next frame was copied to the buffer, which has room for the longest one. Frames that arrived whole can
  // still be taken when their connection is gone.
  virtual int32_t RecvMsg(void* buffer, int32_t channel) = 0;

  virtual int32_t IsConnected(int32_t channel) = 0;
  virtual int32_t IsClosed(int32_t channel) = 0; // neither connected nor about to be
  virtual void Close(int32_t channel) = 0;       // what was accepted for sending is still delivered
};

} // namespace orvane
