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

#define RECEIVED(msg, bytes)                                                                                           \
  { CheckedType<msg, bytes>(), #msg, MakeMsg<msg>, true }
#define SENT(msg, bytes)                                                                                               \
  { CheckedType<msg, bytes>(), #msg, MakeMsg<msg>, false }
#define DROPPED(msg, bytes)                                                                                            \
  { CheckedType<msg, bytes>(), #msg, nullptr, true } // known, but never made
#define UNUSED(msg, bytes)                                                                                             \
  { CheckedType<msg, bytes>(), #msg, nullptr, false }

} // namespace orvane
