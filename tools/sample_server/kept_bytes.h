// What is kept of the player between two games, as bytes. The WIRE list of a record says its members here as it does
// for messages; beside what those hold there may be texts, vectors, maps and pairs of any size.
//
//   const std::string bytes = KeptBytes(heroes);
//   if (!ReadKept(bytes, heroes)) … // they are not those of such a record
//
// A record may get more members at its end: they stay as they are when the bytes are older.
#pragma once
#include "net/wire/vector.h"
#include "platform/bytes.h"

#include <map>
#include <utility>

namespace orvane {

namespace kept {

class Writer {
public:
  template <class... F> void operator()(F&&... members) { (Put(members), ...); }
  std::string Take() { return m_bytes.Take(); }

private:
  template <class K, class V> void Put(std::pair<K, V>& pair) { (*this)(pair.first, pair.second); }
  template <class K, class V> void Put(std::map<K, V>& map) {
    m_bytes.Value(static_cast<uint32_t>(map.size()));
    for (auto [key, value] : map) (*this)(key, value);
  }
  template <class T> void Put(std::vector<T>& list) {
    m_bytes.Value(static_cast<uint32_t>(list.size()));
    for (T& element : list) Put(element);
  }
  template <class T, int N> void Put(Array<T, N>& array) {
    for (T& element : array) Put(element);
  }
  template <class W, class T> void Put(wire::As<W, T>& as) { Put(as.value); }
  template <class T> void Put(T& value) {
    if constexpr (std::is_arithmetic_v<T>)
      m_bytes.Value(value);
    else if constexpr (std::is_base_of_v<std::string, T>)
      m_bytes.Text(value);
    else
      wire::detail::VisitAll(value, *this);
  }

  ByteWriter m_bytes;
};

class Reader {
public:
  explicit Reader(std::string_view bytes) : m_bytes(bytes) {}
  template <class... F> void operator()(F&&... members) { ((m_bytes.Left() > 0 ? Get(members) : void()), ...); }
  bool HasReadAll() const { return !m_bytes.Failed() && m_bytes.Left() == 0; }

private:
  void Get(bool& value) { value = m_bytes.Value<uint8_t>() != 0; }
  template <class K, class V> void Get(std::pair<K, V>& pair) { (*this)(pair.first, pair.second); }
  template <class K, class V> void Get(std::map<K, V>& map) {
    map.clear();
    for (size_t left = m_bytes.Count(1); left > 0; left--) {
      std::pair<K, V> entry;
      Get(entry);
      map.insert(std::move(entry));
    }
  }
  template <class T> void Get(std::vector<T>& list) {
    list.clear();
    for (size_t left = m_bytes.Count(1); left > 0; left--) Get(list.emplace_back());
  }
  template <class T, int N> void Get(Array<T, N>& array) {
    for (T& element : array) Get(element);
  }
  template <class W, class T> void Get(wire::As<W, T>& as) { Get(as.value); }
  template <class T> void Get(T& value) {
    if constexpr (std::is_arithmetic_v<T>) {
      value = m_bytes.Value<T>();
    } else if constexpr (std::is_base_of_v<std::string, T>) {
      value = m_bytes.Text();
    } else {
      wire::detail::VisitAll(value, *this);
      if constexpr (requires { value.ParseData(); }) value.ParseData(); // what it derives from its members
    }
  }

  ByteReader m_bytes;
};

} // namespace kept

template <class T> std::string KeptBytes(T& record) {
  kept::Writer writer;
  writer(record);
  return writer.Take();
}

template <class T> bool ReadKept(std::string_view bytes, T& record) {
  kept::Reader reader(bytes);
  reader(record);
  return reader.HasReadAll();
}

} // namespace orvane
