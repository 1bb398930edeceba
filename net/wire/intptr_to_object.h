// Single values at a moving cursor in a frame: little-endian, packed, without tags. Nothing here knows where the
// frame ends; WireReader and WireWriter see to that.
#pragma once
#include <cstdint>
#include <cstring>
#include <string>
#include <string_view>

namespace orvane {

class IntptrToObject {
public:
  static uint8_t GetByte(const uint8_t*& cursor) { return *cursor++; }
  static int8_t GetSByte(const uint8_t*& cursor) { return Get<int8_t>(cursor); }
  static int16_t GetShort(const uint8_t*& cursor) { return Get<int16_t>(cursor); }
  static uint16_t GetUShort(const uint8_t*& cursor) { return Get<uint16_t>(cursor); }
  static int32_t GetInt(const uint8_t*& cursor) { return Get<int32_t>(cursor); }
  static uint32_t GetUInt(const uint8_t*& cursor) { return Get<uint32_t>(cursor); }
  static float GetFloat(const uint8_t*& cursor) { return Get<float>(cursor); }
  static int64_t GetInt64(const uint8_t*& cursor) { return Get<int64_t>(cursor); }

  static void SetByte(uint8_t*& cursor, uint8_t value) { *cursor++ = value; }
  static void SetSByte(uint8_t*& cursor, int8_t value) { Set(cursor, value); }
  static void SetShort(uint8_t*& cursor, int16_t value) { Set(cursor, value); }
  static void SetUShort(uint8_t*& cursor, uint16_t value) { Set(cursor, value); }
  static void SetInt(uint8_t*& cursor, int32_t value) { Set(cursor, value); }
  static void SetUInt(uint8_t*& cursor, uint32_t value) { Set(cursor, value); }
  static void SetFloat(uint8_t*& cursor, float value) { Set(cursor, value); }
  static void SetInt64(uint8_t*& cursor, int64_t value) { Set(cursor, value); }

  // A text in a field of `width` bytes, filled up with zeros. One that is too long is cut at the last byte, even
  // inside a character; such a rest reads as U+FFFD. Zeros at the end are no part of the text, others are.
  static std::string GetString(const uint8_t*& cursor, int32_t width);
  static void SetString(uint8_t*& cursor, int32_t width, std::string_view text);

private:
  template <class T> static T Get(const uint8_t*& cursor) {
    T value;
    std::memcpy(&value, cursor, sizeof value);
    cursor += sizeof value;
    return value;
  }
  template <class T> static void Set(uint8_t*& cursor, T value) {
    std::memcpy(cursor, &value, sizeof value);
    cursor += sizeof value;
  }
};

} // namespace orvane
