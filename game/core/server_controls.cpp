// Reads the texts behind the switches.
#include "game/core/server_controls.h"

#include "engine/config/globle_config.h"
#include "engine/core/text.h"

namespace orvane {

bool ReadSwitches(std::string_view text, std::initializer_list<bool*> switches) {
  const auto parts = Split(text, GlobleConfig::SplitSymbol_Part);
  if (parts.size() <= switches.size()) return false;
  std::vector<bool> values;
  for (size_t i = 1; i <= switches.size(); i++) {
    const auto number = ParseNumber<int32_t>(parts[i]);
    if (!number) return false;
    values.push_back(*number != 0);
  }
  for (size_t i = 0; i < switches.size(); i++) *switches.begin()[i] = values[i];
  return true;
}

} // namespace orvane
