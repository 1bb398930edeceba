// The ends of frames and buffers, and texts.
#include "net/wire/wire.h"

#include "engine/core/text.h"

#include <algorithm>
#include <bit>

namespace orvane {

// Implements the bounds checks of reader and writer, and the text fields. Take checks the space
// and moves the cursor first; the text functions then work unchecked on the bytes it hands out.
// Once an error is set, each later Take gives null.
static_assert(std::endian::native == std::endian::little, "values are copied as they lie in memory");

std::string IntptrToObject::GetString(const uint8_t*& cursor, int32_t width) {
  if (width < 1) return {};
  std::string_view field(reinterpret_cast<const char*>(cursor), static_cast<size_t>(width));
  cursor += width;
  // For a field of zeros only, the search gives npos, and npos + 1 wraps to 0: an empty text.
  field = field.substr(0, field.find_last_not_of('\0') + 1);
  if (std::all_of(field.begin(), field.end(), [](char c) { return static_cast<unsigned char>(c) < 0x80; }))
    return std::string(field);
  std::string text;
  for (size_t pos = 0; pos < field.size();) AppendUtf8(text, NextCodePoint(field, pos));
  return text;
}

void IntptrToObject::SetString(uint8_t*& cursor, int32_t width, std::string_view text) {
  if (width < 1) return;
  const size_t size = std::min(text.size(), static_cast<size_t>(width));
  // "abc" in a width of 5 becomes 3 bytes and 2 zeros. A text that fills the field has no zero
  // behind it.
  std::fill_n(std::copy_n(text.data(), size, cursor), static_cast<size_t>(width) - size, uint8_t(0));
  cursor += width;
}

const uint8_t* WireReader::Take(int64_t bytes) {
  if (bytes > Left()) Fail("the frame ends too soon");
  if (m_error) return nullptr;
  const uint8_t* taken = m_cursor;
  m_cursor += bytes;
  return taken;
}

void WireReader::ReadText(std::string& text, int64_t bytes) {
  // Take checks only the upper bound, so a negative length would move the cursor backwards.
  if (bytes < 0) return Fail("a text has a negative length");
  if (const uint8_t* taken = Take(bytes)) text = IntptrToObject::GetString(taken, static_cast<int32_t>(bytes));
}

void WireReader::Fail(const char* why) {
  // The first reason is kept, as later failures only follow from it.
  if (!m_error) m_error = why;
}

uint8_t* WireWriter::Take(int64_t bytes) {
  if (bytes > m_end - m_cursor) m_error = "the message is larger than a frame";
  if (m_error) return nullptr;
  uint8_t* taken = m_cursor;
  m_cursor += bytes;
  return taken;
}

void WireWriter::WriteText(const std::string& text, int64_t bytes) {
  // A negative length takes 0 bytes, and SetString then writes nothing.
  if (uint8_t* taken = Take(std::max<int64_t>(bytes, 0)))
    IntptrToObject::SetString(taken, static_cast<int32_t>(bytes), text);
}

} // namespace orvane
