// What is known of each message number: its class, whether the client makes messages of it, and whether it takes them
// from the server. Each family of messages has one table.
#pragma once
#include "net/message.h"

namespace orvane {

struct MsgInfo {
  int type;
  const char* name;
  MsgBase* (*make)(); // null when the client cannot make one
  bool registered;    // taken from the server
};

struct MsgTable {
  template <int N> constexpr MsgTable(const MsgInfo (&rows)[N]) : m_begin(rows), m_end(rows + N) {}
  const MsgInfo* begin() const { return m_begin; }
  const MsgInfo* end() const { return m_end; }

private:
  const MsgInfo* m_begin;
  const MsgInfo* m_end;
};

template <class T> MsgBase* MakeMsg() { return new T(); }

// A row's second argument is the length of the whole frame; lists and texts of open length count nothing in it.
template <class T, int FrameBytes> constexpr int CheckedType() {
  static_assert(FrameSize<T> == FrameBytes, "the members do not add up to the message's length");
  return T::Type;
}

// The kinds of rows: taken from the server, and perhaps sent as well; only sent; taken, but never made, so that its
// frames end with a line in the log; neither.
#define RECEIVED(msg, bytes) MESSAGE_ROW(msg, bytes, MakeMsg<msg>, true)
#define SENT(msg, bytes) MESSAGE_ROW(msg, bytes, MakeMsg<msg>, false)
#define DROPPED(msg, bytes) MESSAGE_ROW(msg, bytes, nullptr, true)
#define UNUSED(msg, bytes) MESSAGE_ROW(msg, bytes, nullptr, false)
#define MESSAGE_ROW(msg, bytes, make, registered)                                                                      \
  MsgInfo { CheckedType<msg, bytes>(), #msg, make, registered }

} // namespace orvane
