/*
 * Turns a text file into recipes, row by row, and answers lookups in them. ReadRecipes splits a
 * line into words and key=value pairs, then TakeAfter adds what the row takes from an earlier one,
 * so that lookups see one flat list. They go through Find and fall back to the caller's default
 * when a key is absent. Text that does not parse ends the program through Fail, which names the
 * row.
 */
#include "tools/make/figures/recipe.h"

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <sstream>

namespace orvane {

const std::string* Recipe::Find(std::string_view key) const {
  const auto found = std::ranges::find(values, key, &std::pair<std::string, std::string>::first);
  return found == values.end() ? nullptr : &found->second;
}

std::string_view Recipe::Text(std::string_view key, std::string_view otherwise) const {
  const std::string* text = Find(key);
  return text ? *text : otherwise;
}

float Recipe::Number(std::string_view key, float otherwise) const {
  const std::string* text = Find(key);
  return text ? ToNumber(*this, *text) : otherwise;
}

uint32_t Recipe::Color(std::string_view key, uint32_t otherwise) const {
  const std::string* text = Find(key);
  if (!text) return otherwise;
  uint32_t color = 0;
  const char* end = text->data() + text->size();
  // The parse must use up six characters: "4f7f5" is too short, and at "4f7f5g" it stops before
  // the end.
  if (text->size() != 6 || std::from_chars(text->data(), end, color, 16).ptr != end) Fail(*text + " is no colour");
  return color;
}

bool Recipe::IsFor(std::string_view name) const {
  const std::string* names = Find("for");
  // Commas around both keep a name from matching inside a longer one: ",bandit," is not found in
  // ",bandits,guard,".
  return !names || ("," + *names + ",").find("," + std::string(name) + ",") != std::string::npos;
}

void Recipe::Fail(std::string_view why) const {
  std::fprintf(stderr, "%s:%d: %.*s\n", file.c_str(), line, static_cast<int>(why.size()), why.data());
  std::exit(1);
}

float ToNumber(const Recipe& recipe, std::string_view text) {
  float number = 0;
  if (std::from_chars(text.data(), text.data() + text.size(), number).ptr != text.data() + text.size())
    recipe.Fail(std::string(text) + " is no number");
  return number;
}

Vector3 ToVector(const Recipe& recipe, std::string_view text) {
  // In "1,2.5,-3" the commas are at 1 and 5, so the middle part is the 3 characters from 2 on. A
  // fourth number would stay in the last part, where ToNumber fails.
  const size_t first = text.find(','), second = text.find(',', first + 1);
  if (first == text.npos || second == text.npos) recipe.Fail(std::string(text) + " are not three numbers");
  return {ToNumber(recipe, text.substr(0, first)), ToNumber(recipe, text.substr(first + 1, second - first - 1)),
          ToNumber(recipe, text.substr(second + 1))};
}

static void TakeAfter(Recipe& recipe, const std::vector<Recipe>& earlier) {
  const std::string* model = recipe.Find("like");
  if (!model) return;
  const auto found = std::ranges::find_if(
      earlier, [&](const Recipe& other) { return other.Word(0) == recipe.Word(0) && other.Word(1) == *model; });
  if (found == earlier.end()) recipe.Fail("there is no earlier " + *model);
  // The row's own values win, as only absent keys are added. The model has already taken after its
  // own model, so chains of "like" need no further search.
  for (const auto& value : found->values)
    if (!recipe.Find(value.first)) recipe.values.push_back(value);
}

std::vector<Recipe> ReadRecipes(const std::string& path) {
  std::ifstream file(path);
  std::vector<Recipe> recipes;
  std::string line;
  for (int number = 1; std::getline(file, line); number++) {
    Recipe recipe{path, number, {}, {}};
    std::istringstream words(line.substr(0, line.find('#')));
    for (std::string word; words >> word;) {
      const size_t equals = word.find('=');
      if (equals == word.npos)
        recipe.words.push_back(word);
      else
        recipe.values.emplace_back(word.substr(0, equals), word.substr(equals + 1));
    }
    // Skipped rows still count in number, so Fail names the true line.
    if (recipe.words.empty() && recipe.values.empty()) continue;
    TakeAfter(recipe, recipes);
    recipes.push_back(std::move(recipe));
  }
  return recipes;
}

} // namespace orvane
