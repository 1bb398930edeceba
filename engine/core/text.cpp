// Work on texts.
#include "engine/core/text.h"

#include <charconv>
#include <cmath>

namespace orvane {

// Cuts, trims, folds and replaces texts, reads numbers from them and fills the places of a format.
// Split and Trim copy nothing: their results point into the caller's text, which must outlive
// them, while the other functions return texts of their own. Every ParseNumber goes through
// ReadNumber, which trims first, and both forms of FormatText end in Fill, where the arguments
// have already become texts.
std::vector<std::string_view> Split(std::string_view text, std::string_view separator) {
  std::vector<std::string_view> pieces;
  size_t start = 0;
  // An empty separator would be found at the start again and again without moving on, so it skips
  // the loop and the whole text becomes one piece.
  for (size_t at; !separator.empty() && (at = text.find(separator, start)) != std::string_view::npos;) {
    pieces.push_back(text.substr(start, at - start));
    start = at + separator.size();
  }
  pieces.push_back(text.substr(start));
  return pieces;
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
  // The view of the parameter ends with this call, which does no harm because the pieces point
  // into the text alone.
  return Split(text, std::string_view(&separator, 1));
}

std::string_view Trim(std::string_view text) {
  const char* blanks = " \t\r\n\v\f";
  size_t first = text.find_first_not_of(blanks);
  // Nothing but blanks: an empty view that still points into the text.
  if (first == std::string_view::npos) return text.substr(0, 0);
  return text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

std::string ToLower(std::string_view text) {
  std::string result(text);
  // Bytes of multi-byte UTF-8 characters lie above 0x7F and pass unchanged, so the length in bytes
  // stays the same.
  for (char& c : result)
    if (c >= 'A' && c <= 'Z') c = static_cast<char>(c - 'A' + 'a');
  return result;
}

std::string ToUpper(std::string_view text) {
  std::string result(text);
  for (char& c : result)
    if (c >= 'a' && c <= 'z') c = static_cast<char>(c - 'a' + 'A');
  return result;
}

std::string ReplaceAll(std::string_view text, std::string_view from, std::string_view to) {
  std::string result;
  size_t start = 0;
  // The search goes on behind each match and never looks at what was put in, so "aaa" with "aa"
  // replaced by "a" gives "aa".
  for (size_t at; !from.empty() && (at = text.find(from, start)) != std::string_view::npos;) {
    result.append(text.substr(start, at - start)).append(to);
    start = at + from.size();
  }
  return result.append(text.substr(start));
}

template <class T> static std::optional<T> ReadNumber(std::string_view text) {
  text = Trim(text);
  // from_chars takes a minus but no plus, so one plus is dropped here. Before a minus it stays,
  // which makes "+-5" fail instead of reading as -5.
  if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
  T value{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  // The end must be reached as well: "12x" reads 12 without an error but stops at the "x".
  if (text.empty() || error != std::errc() || end != text.data() + text.size()) return std::nullopt;
  // from_chars accepts "inf" and "nan" for floating-point types, so they are sorted out here.
  if constexpr (std::is_floating_point_v<T>)
    if (!std::isfinite(value)) return std::nullopt;
  return value;
}

template <> std::optional<int64_t> ParseNumber<int64_t>(std::string_view text) { return ReadNumber<int64_t>(text); }
template <> std::optional<uint64_t> ParseNumber<uint64_t>(std::string_view text) { return ReadNumber<uint64_t>(text); }
template <> std::optional<float> ParseNumber<float>(std::string_view text) { return ReadNumber<float>(text); }
template <> std::optional<double> ParseNumber<double>(std::string_view text) { return ReadNumber<double>(text); }
template <> std::optional<int32_t> ParseNumber<int32_t>(std::string_view text) { return ReadNumber<int32_t>(text); }
template <> std::optional<uint32_t> ParseNumber<uint32_t>(std::string_view text) { return ReadNumber<uint32_t>(text); }
template <> std::optional<int16_t> ParseNumber<int16_t>(std::string_view text) { return ReadNumber<int16_t>(text); }
template <> std::optional<uint16_t> ParseNumber<uint16_t>(std::string_view text) { return ReadNumber<uint16_t>(text); }
template <> std::optional<int8_t> ParseNumber<int8_t>(std::string_view text) { return ReadNumber<int8_t>(text); }
template <> std::optional<uint8_t> ParseNumber<uint8_t>(std::string_view text) { return ReadNumber<uint8_t>(text); }

template <class T> static std::string ShortestText(T number) {
  char buffer[64];
  // The shortest form of a double takes far fewer than 64 characters, so the result's error is not
  // looked at.
  return std::string(buffer, std::to_chars(buffer, buffer + sizeof buffer, number).ptr);
}

FormatArg::FormatArg(double number) : m_text(ShortestText(number)) {}
FormatArg::FormatArg(float number) : m_text(ShortestText(number)) {}

static std::string Fill(std::string_view format, const FormatArg* args, size_t count) {
  std::string result;
  size_t pos = 0;
  while (pos < format.size()) {
    size_t open = format.find('{', pos);
    if (open == std::string_view::npos) break;
    result.append(format.substr(pos, open - pos));
    size_t index = 0;
    const char* digits = format.data() + open + 1;
    auto [end, error] = std::from_chars(digits, format.data() + format.size(), index);
    // The end is compared before it is read, since a format may stop right after the digits, as in
    // "{1". "{}" and "{x}" already fail in from_chars.
    if (error == std::errc() && end != format.data() + format.size() && *end == '}' && index < count) {
      // The argument is not searched for places, so one that reads "{1}" appears just so.
      result += args[index].Text();
      pos = static_cast<size_t>(end - format.data()) + 1;
    } else {
      // Only the brace is passed over, so a place right behind it still counts: "{{0}" with "a"
      // gives "{a".
      result += '{';
      pos = open + 1;
    }
  }
  if (pos < format.size()) result.append(format.substr(pos));
  return result;
}

std::string FormatText(std::string_view format, std::initializer_list<FormatArg> args) {
  return Fill(format, args.begin(), args.size());
}

std::string FormatText(std::string_view format, const std::vector<FormatArg>& args) {
  return Fill(format, args.data(), args.size());
}

} // namespace orvane
