// Pairs of numbers in one text.
#include "game/data/value_pairs.h"

#include "engine/config/globle_config.h"
#include "engine/core/text.h"

namespace orvane {

// Writes a map of numbers as one text and reads such a text back into a map. PairText puts the
// separator before each pair but the first, so an empty map gives an empty text. ReadPairs splits
// by the symbols of GlobleConfig, which must match the ones written here for a text to come back
// unchanged.
std::string PairText(const OrderedMap<int32_t, int32_t>& pairs) {
  std::string text;
  for (const auto& [key, value] : pairs) text += FormatText(text.empty() ? "{0}*{1}" : "|{0}*{1}", {key, value});
  return text;
}

bool ReadPairs(std::string_view text, OrderedMap<int32_t, int32_t>& pairs, Repeat repeat) {
  for (std::string_view entry : Split(text, GlobleConfig::SplitSymbol_Part)) {
    const auto pieces = Split(entry, GlobleConfig::SplitSymbol_VarLink);
    if (pieces.size() != 2) continue;
    const auto key = ParseNumber<int32_t>(pieces[0]), value = ParseNumber<int32_t>(pieces[1]);
    // Pairs added before this one stay in the map.
    if (!key || !value) return false;
    // For "1*100|1*200" into an empty map, Replace ends with 200, KeepFirst with 100, and Error
    // answers false with 100 left in.
    if (repeat == Repeat::Replace)
      pairs[*key] = *value;
    else if (!pairs.Add(*key, *value) && repeat == Repeat::Error)
      return false;
  }
  return true;
}

} // namespace orvane
