// Whole messages over the two channels: one is sent as one frame, a received frame is handed to its message's receiver.
// Requests normally go through the queue of MsgMgr, which sends one a frame.
#pragma once
#include "net/message.h"

#include <memory>
#include <string>

namespace orvane {

class NetworkUtility {
public:
  // Where the catalogue comes in. Each is kept only while none is set.
  static void SetCanDoProcessCallBack(bool (*canDoProcess)(int type));
  static void SetRegisterProcessMsgCallBack(void (*registerAll)());
  static void SetGetMsgByTypeCallBack(std::unique_ptr<MsgBase> (*getMsgByType)(int type));

  static void RegisterProcessMsg(); // has the catalogue name all types that are accepted
  // From now on frames of this type are handled; `className` stands in log lines. A type's first name stays.
  static void AddProcessMsg(int type, const char* className);

  // A new, stamped message; none, with a line in the log, when the catalogue does not make this class.
  template <class T> static std::unique_ptr<T> CreateMsg() {
    std::unique_ptr<MsgBase> msg = CreateMsg(T::Type);
    T* typed = dynamic_cast<T*>(msg.get());
    if (typed) msg.release();
    return std::unique_ptr<T>(typed);
  }
  static std::unique_ptr<MsgBase> CreateMsg(int type);

  static void InitSocket(); // once at start-up; the variant without a server leaves it out
  static void ConnectServer(const std::string& address, int port, int channel);
  static void ConnectServer(const std::string& address, int port, const std::string& backAddress, int backPort,
                            int channel);
  static bool IsConnected(int channel);
  static bool IsClosed(int channel); // false while a connection is being made
  static void Close(int channel);

  static bool SendMessage(MsgBase& msg, int channel); // at once; true when the channel took it
  static bool RecvMessage(int channel);               // handles all frames that wait; true when there was one

  // Handles one frame of the server. False when the client does not take its type.
  static bool ProcessMsg(const uint8_t* frame, int size);
};

} // namespace orvane
