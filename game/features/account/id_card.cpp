// What the digits of an identity number say: region, birthday, running number, and a check character.
#include "game/features/account/id_card.h"

#include "engine/core/text.h"

#include <algorithm>

namespace orvane {

static bool AreDigits(std::string_view text) {
  return std::ranges::all_of(text, [](char c) { return c >= '0' && c <= '9'; });
}

static bool IsRegion(std::string_view code) {
  static constexpr std::string_view kRegions[] = {
      "11", "12", "13", "14", "15", "21", "22", "23", "31", "32", "33", "34", "35", "36", "37", "41", "42", "43",
      "44", "45", "46", "50", "51", "52", "53", "54", "61", "62", "63", "64", "65", "71", "81", "82", "91"};
  return std::ranges::find(kRegions, code) != std::end(kRegions);
}

// "20000229"
static std::optional<DateTime> Birthday(std::string_view text) {
  if (text.size() != 8 || !AreDigits(text)) return std::nullopt;
  const auto part = [&](size_t from, size_t count) { return *ParseNumber<int32_t>(text.substr(from, count)); };
  return DateTime::Of(part(0, 4), part(4, 2), part(6, 2));
}

// GB 11643-1999, over the first 17 digits.
static char CheckCharacter(std::string_view digits) {
  static constexpr int kWeights[] = {7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2};
  int sum = 0;
  for (size_t i = 0; i < std::size(kWeights); i++) sum += (digits[i] - '0') * kWeights[i];
  return "10X98765432"[sum % 11];
}

bool IdCard::CheckIDCard18(std::string_view number) {
  if (number.size() != 18 || number[0] == '0' || !AreDigits(number.substr(0, 17))) return false;
  const char last = number[17] == 'x' ? 'X' : number[17];
  return IsRegion(number.substr(0, 2)) && Birthday(number.substr(6, 8)) && last == CheckCharacter(number);
}

bool IdCard::CheckIDCard15(std::string_view number) {
  if (number.size() != 15 || number[0] == '0' || !AreDigits(number)) return false;
  return IsRegion(number.substr(0, 2)) && Birthday("19" + std::string(number.substr(6, 6)));
}

std::string IdCard::Convert15to18(std::string_view number) {
  number = Trim(number);
  if (number.size() == 18) return std::string(number);
  if (number.size() != 15 || !AreDigits(number)) return {};
  const std::string digits = std::string(number.substr(0, 6)) + "19" + std::string(number.substr(6));
  return digits + CheckCharacter(digits);
}

int32_t IdCard::GetAgeByIdCard(std::string_view number, DateTime now) {
  const std::string whole = Convert15to18(number);
  const auto birthday = whole.size() == 18 ? Birthday(std::string_view(whole).substr(6, 8)) : std::nullopt;
  return birthday ? static_cast<int32_t>((now - *birthday).TotalSeconds() / (24 * 3600) / 365) : 0;
}

} // namespace orvane
