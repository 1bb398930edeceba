// Takes a MsgEnterMySightPack apart: whole frames of MsgPlayerEnterMySight, one behind the other.
#pragma once
#include "net/messages/sight.h"

namespace orvane {

class CEnterMySightPackage {
public:
  // Appends as many players as the message has room for, whatever its count says; places without one read as zeros,
  // which nobody handles. False for a count that is out of range.
  bool LoadPackMsg(const MsgEnterMySightPack& msg);
  void PushEnterMySight(const MsgPlayerEnterMySight& msg) { m_queue.push_back(msg); }
  MsgPlayerEnterMySight PopEnterMySight() { return m_queue[m_first++]; } // the oldest one
  bool IsEmpty() const { return m_first == m_queue.size(); }

private:
  std::vector<MsgPlayerEnterMySight> m_queue;
  size_t m_first = 0;
};

} // namespace orvane
