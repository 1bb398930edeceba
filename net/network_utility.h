// Whole messages over the two channels: one is sent as one frame, a received frame is handed to its message's receiver.
// Requests normally go through the queue of MsgMgr, which sends one a frame.
#pragma once
#include "net/message.h"

#include <memory>
#include <string>

namespace orvane {

class NetworkUtility {
public:
  // The catalogue's part, installed at start-up. The first callback of each kind stays.
  using CanDoProcessCall = bool (*)(int type); // may a message be handled in the current game state?
  using RegisterCall = void (*)();             // calls AddProcessMsg for every message that can be received
  using GetMsgCall = std::unique_ptr<MsgBase> (*)(int type);
  static void SetCanDoProcessCallBack(CanDoProcessCall call);
  static void SetRegisterProcessMsgCallBack(RegisterCall call);
  static void SetGetMsgByTypeCallBack(GetMsgCall call);
  static void AddProcessMsg(int type, const char* className); // a type that is known keeps its first class

  static void InitSocket();
  static void ConnectServer(const std::string& address, int port, int channel);
  static void ConnectServer(const std::string& address, int port, const std::string& backAddress, int backPort,
                            int channel);
  static bool IsConnected(int channel);
  static bool IsClosed(int channel); // false while a connection is being made
  static void Close(int channel);

  // A message ready to be filled and sent.
  template <class T> static std::unique_ptr<T> CreateMsg() {
    auto msg = std::make_unique<T>();
    msg->Init(0);
    return msg;
  }
  static std::unique_ptr<MsgBase> CreateMsg(int type); // null, and a log line, for an unknown type

  static bool SendMessage(MsgBase& msg, int channel); // at once; true when the channel took it
  static bool RecvMessage(int channel);               // handles all frames that wait; true when there was one
  static bool ProcessMsg(const uint8_t* frame, int length);

  // Forgets the callbacks and the table, for the next start in the same process.
  static void Reset();
};

} // namespace orvane
