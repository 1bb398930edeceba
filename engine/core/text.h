// Work on texts: cutting, trimming, reading numbers, filling in the places of a format.
#pragma once
#include "platform/utf8.h"

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

// The pieces between separators, empty ones included: "" gives one empty piece, "a|" gives "a" and "".
std::vector<std::string_view> Split(std::string_view text, char separator);
std::vector<std::string_view> Split(std::string_view text, std::string_view separator);

std::string_view Trim(std::string_view text); // without blanks, tabs and line ends at both sides
std::string ToLower(std::string_view text);   // A to Z only
std::string ToUpper(std::string_view text);
std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to);

// Reads a whole text as a decimal number. Blanks around it and a sign are allowed; a value outside the type, or
// anything left over, gives none. "inf" and "nan" are no numbers.
template <class T> std::optional<T> ParseNumber(std::string_view text);
template <> std::optional<int64_t> ParseNumber<int64_t>(std::string_view text);
template <> std::optional<uint64_t> ParseNumber<uint64_t>(std::string_view text);
template <> std::optional<float> ParseNumber<float>(std::string_view text);
template <> std::optional<double> ParseNumber<double>(std::string_view text);
template <> std::optional<int32_t> ParseNumber<int32_t>(std::string_view text);
template <> std::optional<uint32_t> ParseNumber<uint32_t>(std::string_view text);
template <> std::optional<int16_t> ParseNumber<int16_t>(std::string_view text);
template <> std::optional<uint16_t> ParseNumber<uint16_t>(std::string_view text);
template <> std::optional<int8_t> ParseNumber<int8_t>(std::string_view text);
template <> std::optional<uint8_t> ParseNumber<uint8_t>(std::string_view text);

// One value for a place of a format: any text or number.
class FormatArg {
public:
  FormatArg(std::string_view text) : m_text(text) {}
  FormatArg(const std::string& text) : m_text(text) {}
  FormatArg(const char* text) : m_text(text ? text : "") {}
  FormatArg(std::integral auto number) : m_text(std::to_string(number)) {}
  FormatArg(double number); // the shortest form that reads back as the same number
  FormatArg(float number);
  const std::string& Text() const { return m_text; }

private:
  std::string m_text;
};

// Fills "{0}", "{1}", … with the arguments. Formats come from content, so what is no place, or has no argument,
// stays as it stands.
std::string FormatText(std::string_view format, std::initializer_list<FormatArg> args);
std::string FormatText(std::string_view format, const std::vector<FormatArg>& args);

} // namespace orvane
