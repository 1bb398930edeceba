// Plain little-endian values one after the other, as the platform's own binary files hold them. Whatever is missing or
// too long reads as nothing, and Failed() stays true from then on.
#pragma once
#include <cstdint>
#include <cstring>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace orvane {

class ByteWriter {
public:
  template <class T> void Value(const T& value) {
    static_assert(std::is_trivially_copyable_v<T>);
    m_bytes.append(reinterpret_cast<const char*>(&value), sizeof value);
  }
  void Text(std::string_view text) {
    Value(static_cast<uint32_t>(text.size()));
    m_bytes.append(text);
  }
  template <class T> void List(const std::vector<T>& list) {
    static_assert(std::is_trivially_copyable_v<T>);
    Value(static_cast<uint32_t>(list.size()));
    m_bytes.append(reinterpret_cast<const char*>(list.data()), list.size() * sizeof(T));
  }
  std::string Take() { return std::move(m_bytes); }

private:
  std::string m_bytes;
};

class ByteReader {
public:
  explicit ByteReader(std::string_view bytes) : m_bytes(bytes) {}

  template <class T> T Value() {
    static_assert(std::is_trivially_copyable_v<T>);
    T value{};
    Copy(&value, sizeof value);
    return value;
  }
  std::string Text() { return std::string(Take(Value<uint32_t>())); }
  template <class T> std::vector<T> List() {
    static_assert(std::is_trivially_copyable_v<T>);
    std::vector<T> list(Count(sizeof(T)));
    Copy(list.data(), list.size() * sizeof(T));
    return list;
  }
  // How many records of at least `recordSize` bytes follow: 0 for more than the bytes left can hold.
  size_t Count(size_t recordSize) {
    const size_t count = Value<uint32_t>();
    if (count <= m_bytes.size() / recordSize) return count;
    Fail();
    return 0;
  }
  size_t Left() const { return m_bytes.size(); }
  bool Failed() const { return m_failed; }

private:
  void Fail() { m_failed = true, m_bytes = {}; }
  std::string_view Take(size_t size) {
    if (size > m_bytes.size()) return Fail(), std::string_view();
    const std::string_view taken = m_bytes.substr(0, size);
    m_bytes.remove_prefix(size);
    return taken;
  }
  void Copy(void* to, size_t size) {
    const std::string_view taken = Take(size);
    if (!taken.empty()) std::memcpy(to, taken.data(), taken.size());
  }

  std::string_view m_bytes;
  bool m_failed = false;
};

} // namespace orvane
