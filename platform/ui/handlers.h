// The functions that a widget calls when something on it ends or changes.
#pragma once
#include <functional>
#include <vector>

namespace orvane {

// Handlers may add others, clear the list or destroy its owner while it is called. A copied widget starts without any.
class Handlers {
public:
  using Handler = std::function<void()>;

  Handlers() = default;
  Handlers(const Handlers&) {}
  Handlers& operator=(const Handlers&) { return *this; }

  void Add(Handler handler);
  void Set(Handler handler); // in place of all others; an empty one leaves none
  void Clear();              // also ends a call that is under way
  bool Empty() const { return m_handlers.empty(); }
  void Call() const;

private:
  std::vector<Handler> m_handlers;
  unsigned m_clears = 0;
};

} // namespace orvane
