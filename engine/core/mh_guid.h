// A 128-bit identifier and its text form.
#pragma once
#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace orvane {

class MHGuid {
public:
  using Bytes = std::array<uint8_t, 16>;

  MHGuid() = default;
  explicit MHGuid(const Bytes& bytes);
  static MHGuid RandomGenerate();
  // Reads 32 hexadecimal digits with dashes anywhere between them; what follows is ignored. `error` says what is wrong.
  static std::optional<MHGuid> Parse(std::string_view input, std::string* error = nullptr);

  bool operator==(const MHGuid&) const = default;
  Bytes ToByteArray() const;
  std::string ToString() const; // both halves in lower case with a dash between them
  int32_t GetHashCode() const { return static_cast<int32_t>(GetUidCode()); }
  uint32_t GetUidCode() const { return static_cast<uint32_t>(_a & 0xFFFFFFFF); }

private:
  uint64_t _a = 0, _b = 0; // the first and the last 16 digits
};

} // namespace orvane
