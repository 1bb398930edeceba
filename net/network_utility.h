// Makes messages that are to be sent, and hands received frames to their receivers.
#pragma once
#include "net/message.h"

#include <memory>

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

  // Handles one frame of the server. False when nobody takes its type; else what its receiver answers.
  static bool ProcessMsg(const uint8_t* frame, int size);
};

} // namespace orvane
