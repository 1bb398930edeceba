// A global value that begins anew with each client in the process: it goes back to what it was with the managers. It is
// used like the plain value.
#pragma once
#include "platform/single_instance.h"

#include <functional>
#include <vector>

namespace orvane {

namespace detail {
struct ChangedValues {
  std::vector<std::function<void()>> restore;
  ~ChangedValues() {
    for (const auto& value : restore) value();
  }
};
} // namespace detail

template <class T> class PerRun {
public:
  PerRun(T initial) : m_value(initial), m_initial(initial) {}
  PerRun(const PerRun& other) : m_value(other.m_value), m_initial(other.m_initial), m_changed(true) {} // never restored

  operator const T&() const { return m_value; }
  T& Change() {
    if (!m_changed)
      SingleInstance<detail::ChangedValues>().restore.push_back([this] {
        m_value = m_initial;
        m_changed = false;
      });
    m_changed = true;
    return m_value;
  }
  T& operator=(const T& value) { return Change() = value; }
  T& operator+=(const T& value) { return Change() += value; }
  T operator++(int) { return Change()++; }

private:
  T m_value;
  const T m_initial;
  bool m_changed = false;
};

} // namespace orvane
