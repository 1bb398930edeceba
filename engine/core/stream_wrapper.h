// Reads and writes the engine's own binary files: little-endian values without gaps, texts behind their length. What
// the bytes mean is known only by the order in which a format's reader and writer ask for them.
#pragma once
#include "platform/math.h"

#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>

namespace orvane {

// Readers answer how many bytes there were, -1 without a stream; missing bytes read as 0. Whoever wants to know only
// at the end asks Failed(). The bytes belong to the caller and must outlive the wrapper.
class StreamWrapper {
public:
  StreamWrapper() = default;
  explicit StreamWrapper(std::string& stream) : m_stream(&stream), m_isOpen(true) {} // grows when written to
  explicit StreamWrapper(std::string_view bytes) : m_byte(bytes), m_isOpen(true) {}  // read only
  StreamWrapper(char* bytes, size_t size) : m_byte(bytes, size), m_room(bytes), m_isOpen(true) {}

  int32_t ReadByte(uint8_t& value) { return Get(value); }
  int32_t ReadBool(bool& value);
  int32_t ReadUShort(uint16_t& value) { return Get(value); }
  int32_t ReadInt(int32_t& value) { return Get(value); }
  int32_t ReadUInt(uint32_t& value) { return Get(value); }
  int32_t ReadLong(int64_t& value) { return Get(value); }
  int32_t ReadFloat(float& value) { return Get(value); }
  int32_t ReadFloat4(float& x, float& y, float& z, float& w);
  int32_t ReadVector2(Vector2& v);
  int32_t ReadVector3(Vector3& v);
  template <class V> void ReadVector4(V& v) { ReadFloat4(v.x, v.y, v.z, v.w); } // also a rotation
  void ReadColor(Color& c) { ReadFloat4(c.r, c.g, c.b, c.a); }
  int32_t ReadInt();
  float ReadFloat(); // -1 without a stream
  bool ReadBool();
  // Empty for a length below 1. A length that passes the end is refused, and nothing can be read after it.
  bool ReadString(std::string& text);
  // Fills the start of the buffer; length 0 means all of it.
  int32_t Read(std::string& buffer, int32_t length = 0);
  // How many records of at least `recordSize` bytes follow. A negative count, or one that the bytes left cannot hold,
  // is refused like a text that is too long and reads as 0.
  int32_t ReadCount(int32_t recordSize);

  void WriteByte(uint8_t value) { Put(&value, sizeof value); }
  void WriteBool(bool value) { WriteByte(value ? 1 : 0); }
  void WriteUShort(uint16_t value) { Put(&value, sizeof value); }
  void WriteInt(int32_t value) { Put(&value, sizeof value); }
  void WriteUInt(uint32_t value) { Put(&value, sizeof value); }
  void WriteLong(int64_t value) { Put(&value, sizeof value); }
  void WriteFloat(float value) { Put(&value, sizeof value); }
  void WriteDouble(double value) { Put(&value, sizeof value); }
  void WriteFloat4(float x, float y, float z, float w);
  void WriteVector2(Vector2 v);
  void WriteVector3(Vector3 v);
  template <class V> void WriteVector4(const V& v) { WriteFloat4(v.x, v.y, v.z, v.w); }
  void WriteColor(Color c) { WriteFloat4(c.r, c.g, c.b, c.a); }
  bool WriteString(std::string_view text);
  void Write(std::string_view bytes) { Put(bytes.data(), bytes.size()); }

  std::string* GetStream() const { return m_stream; }
  int64_t Length() const { return static_cast<int64_t>(Bytes().size()); }
  int32_t GetOffset() const { return m_isOpen ? static_cast<int32_t>(m_offset) : 0; }
  void Seek(int64_t offset); // from the start
  // Moves by `delta`, but only to a place where a byte can be read: never to the end itself.
  void Offset(int64_t delta);
  // A part of the bytes, valid until the next write; null when it is empty or not all there. Reading goes on behind it.
  std::string_view GetBytes(int64_t offset, int64_t length);
  void Close();

  // True once a read went past the end, a length was refused or a write found no room.
  bool Failed() const { return m_failed; }

private:
  std::string_view Bytes() const { return m_stream ? std::string_view(*m_stream) : m_byte; }
  int64_t Left() const;
  void Refuse();
  int32_t Fetch(void* value, size_t size);
  void Put(const void* value, size_t size);
  template <class T> int32_t Get(T& value) {
    value = T();
    return Fetch(&value, sizeof value);
  }

  std::string* m_stream = nullptr;
  std::string_view m_byte; // the array of the other two forms
  char* m_room = nullptr;  // the same, when it may be written to
  int64_t m_offset = 0;
  bool m_isOpen = false;
  bool m_failed = false;
};

} // namespace orvane
