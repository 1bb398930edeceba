// Reads and writes the engine's own binary files.
#include "engine/core/stream_wrapper.h"

#include <algorithm>
#include <bit>
#include <cstring>
#include <limits>

namespace orvane {

// Moves values and strings between memory and a byte buffer, at one shared offset that reading and
// writing both carry forward. Fetch copies out and Put copies in, either to a stream that grows or
// to a room of fixed size. Falling short sets m_failed, which nothing here clears, so a caller can
// process a whole record and check once.
static_assert(std::endian::native == std::endian::little, "values are copied to the stream as they lie in memory");

// Seek may have put the offset behind the end; that counts as nothing left, not as a negative
// amount.
int64_t StreamWrapper::Left() const { return m_isOpen ? std::max<int64_t>(Length() - m_offset, 0) : 0; }

// Going to the end leaves nothing to read, so the bytes after a bad length are not taken for
// values.
void StreamWrapper::Refuse() {
  m_failed = true;
  m_offset = Length();
}

// With 4 bytes wanted and 3 left, it copies 3, marks the failure and answers 3. A closed stream
// answers -1 and marks nothing.
int32_t StreamWrapper::Fetch(void* value, size_t size) {
  if (!m_isOpen) return -1;
  const size_t there = std::min(size, static_cast<size_t>(Left()));
  if (there > 0) std::memcpy(value, Bytes().data() + m_offset, there);
  if (there < size) m_failed = true;
  m_offset += static_cast<int64_t>(there);
  return static_cast<int32_t>(there);
}

void StreamWrapper::Put(const void* value, size_t size) {
  if (!m_isOpen || size == 0) return;
  const size_t offset = static_cast<size_t>(m_offset);
  // Writing behind the end fills the gap with zeros: 4 bytes at offset 10 of a 6-byte stream make
  // it 14 long.
  if (m_stream && offset + size > m_stream->size()) m_stream->resize(offset + size);
  char* target = m_stream ? m_stream->data() : m_room;
  // A write that does not fit is dropped whole, and the offset stays.
  if (!target || offset + size > Bytes().size()) {
    m_failed = true;
    return;
  }
  std::memcpy(target + offset, value, size);
  m_offset += static_cast<int64_t>(size);
}

int32_t StreamWrapper::ReadBool(bool& value) {
  uint8_t byte;
  const int32_t count = ReadByte(byte);
  value = byte != 0;
  return count;
}

int32_t StreamWrapper::ReadFloat4(float& x, float& y, float& z, float& w) {
  int32_t count = 0;
  for (float* part : {&x, &y, &z, &w}) count = ReadFloat(*part);
  return count;
}

int32_t StreamWrapper::ReadVector2(Vector2& v) {
  ReadFloat(v.x);
  return ReadFloat(v.y);
}

int32_t StreamWrapper::ReadVector3(Vector3& v) {
  ReadFloat(v.x);
  ReadFloat(v.y);
  return ReadFloat(v.z);
}

int32_t StreamWrapper::ReadInt() {
  int32_t value;
  ReadInt(value);
  return value;
}

float StreamWrapper::ReadFloat() {
  float value;
  return ReadFloat(value) < 0 ? -1.0f : value;
}

bool StreamWrapper::ReadBool() {
  bool value;
  ReadBool(value);
  return value;
}

bool StreamWrapper::ReadString(std::string& text) {
  text.clear();
  int32_t length;
  if (ReadInt(length) < 0) return false;
  if (length < 1) return true;
  if (length > Left()) {
    Refuse();
    return false;
  }
  text = GetBytes(m_offset, length);
  return true;
}

int32_t StreamWrapper::Read(std::string& buffer, int32_t length) {
  if (!m_isOpen || length < 0) return -1;
  // A length of 0 asks for the whole buffer, which is never enlarged.
  const size_t wanted = length == 0 ? buffer.size() : std::min(buffer.size(), static_cast<size_t>(length));
  return Fetch(buffer.data(), wanted);
}

int32_t StreamWrapper::ReadCount(int32_t recordSize) {
  int32_t count;
  ReadInt(count);
  // Multiplied in 64 bits: 1000 records of 12 need 12000 bytes left. A count that cannot be true
  // becomes 0, so a loop over it does not run.
  if (count >= 0 && int64_t{count} * recordSize <= Left()) return count;
  Refuse();
  return 0;
}

void StreamWrapper::WriteFloat4(float x, float y, float z, float w) {
  for (float part : {x, y, z, w}) WriteFloat(part);
}

void StreamWrapper::WriteVector2(Vector2 v) {
  WriteFloat(v.x);
  WriteFloat(v.y);
}

void StreamWrapper::WriteVector3(Vector3 v) {
  WriteFloat(v.x);
  WriteFloat(v.y);
  WriteFloat(v.z);
}

bool StreamWrapper::WriteString(std::string_view text) {
  if (!m_isOpen) return false;
  if (text.size() > static_cast<size_t>(std::numeric_limits<int32_t>::max())) {
    m_failed = true;
    return false;
  }
  WriteInt(static_cast<int32_t>(text.size()));
  Write(text);
  return true;
}

void StreamWrapper::Seek(int64_t offset) {
  if (offset >= 0) m_offset = offset;
}

void StreamWrapper::Offset(int64_t delta) {
  // Compared without a sum, which the largest deltas would overflow.
  if (m_isOpen && delta >= -m_offset && delta < Length() - m_offset) m_offset += delta;
}

// The offset moves behind the piece only on success. The view points into the buffer, so it must
// be used before the buffer changes.
std::string_view StreamWrapper::GetBytes(int64_t offset, int64_t length) {
  if (!m_isOpen || length < 1 || offset < 0 || offset > Length() || length > Length() - offset) return {};
  m_offset = offset + length;
  return Bytes().substr(static_cast<size_t>(offset), static_cast<size_t>(length));
}

void StreamWrapper::Close() {
  m_stream = nullptr;
  m_isOpen = false;
}

} // namespace orvane
