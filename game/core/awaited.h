// Whether an answer of the server is awaited:
//
//   Awaited m_isDrawing;
//   m_isDrawing = true;  // with the request; false with its answer
//
// It ends by itself when the player enters the world: what was asked on a lost connection is never answered.
#pragma once

namespace orvane {

class Awaited {
public:
  Awaited(bool isAwaited = false) : m_entry(isAwaited ? s_entry : 0) {}
  operator bool() const { return m_entry == s_entry; }
  static void ForgetAll() { s_entry++; }

private:
  static inline int s_entry = 1; // into the world, from the start of the client on
  int m_entry;
};

} // namespace orvane
