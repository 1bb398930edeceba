// What messages and records are made of besides plain numbers: fixed arrays, counted lists, texts of fixed width.
#pragma once
#include <array>
#include <cstdint>
#include <initializer_list>
#include <string>
#include <vector>

namespace orvane {

// N elements, each at its default until it is set. All of them travel, used or not.
template <class T, int N> class Array : public std::array<T, N> {
public:
  Array() : std::array<T, N>() {}
  Array(std::initializer_list<T> first) : Array() {
    size_t i = 0;
    for (const T& element : first)
      if (i < N) (*this)[i++] = element;
  }

  // A wrong index reads as an element at its default, and stores nothing.
  T Get(int64_t index) const { return index >= 0 && index < N ? (*this)[static_cast<size_t>(index)] : T(); }
  void Set(int64_t index, const T& value) {
    if (index >= 0 && index < N) (*this)[static_cast<size_t>(index)] = value;
  }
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
