// What messages and records are made of besides plain numbers: fixed arrays, counted lists, texts of fixed width.
#pragma once
#include <cstddef>
#include <initializer_list>
#include <string>
#include <vector>

namespace orvane {

// N elements, each at its default until it is set. All of them travel, used or not.
template <class T, int N> class Array {
public:
  Array() = default;
  Array(std::initializer_list<T> first) {
    size_t i = 0;
    for (const T& element : first)
      if (i < N) m_elements[i++] = element;
  }

  static constexpr size_t size() { return N; }
  T& operator[](size_t index) { return m_elements[index]; }
  const T& operator[](size_t index) const { return m_elements[index]; }
  T* begin() { return m_elements; }
  T* end() { return m_elements + N; }
  const T* begin() const { return m_elements; }
  const T* end() const { return m_elements + N; }

private:
  T m_elements[N] = {};
};

// Up to N elements. It holds only as many as were read, so a message with few of them stays small.
template <class T, int N> class List : public std::vector<T> {};

// A text that takes N bytes on the wire. In memory it may be longer; it is cut when it is written.
template <int N> class Utf8 : public std::string {
public:
  using std::string::string;
  using std::string::operator=;
  Utf8() = default;
  Utf8(const std::string& text) : std::string(text) {}
};

} // namespace orvane
