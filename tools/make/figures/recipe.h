// Recipes are rows of words and of values, "key=value", parted by blanks; # begins a comment:
//
//   person bandit like=villager robe=54504e belt=8f3630 hair=scarf
#pragma once
#include "platform/math.h"

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace orvane {

struct Recipe {
  std::string file;
  int line = 0;
  std::vector<std::string> words;
  std::vector<std::pair<std::string, std::string>> values;

  std::string_view Word(size_t index) const { return index < words.size() ? words[index] : std::string_view(); }
  const std::string* Find(std::string_view key) const;
  std::string_view Text(std::string_view key, std::string_view otherwise = {}) const;
  float Number(std::string_view key, float otherwise) const;
  uint32_t Color(std::string_view key, uint32_t otherwise) const; // "rrggbb"

  // Whether "for=a,b" names it. Rows without are for all.
  bool IsFor(std::string_view name) const;

  [[noreturn]] void Fail(std::string_view why) const; // tells where, and ends the program
};

// Rows with "like=NAME" begin with the values of the earlier row of that kind and name.
std::vector<Recipe> ReadRecipes(const std::string& path);

float ToNumber(const Recipe& recipe, std::string_view text);
Vector3 ToVector(const Recipe& recipe, std::string_view text); // "x,y,z"

} // namespace orvane
