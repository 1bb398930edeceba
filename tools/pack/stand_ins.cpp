// The game has no holes while somebody still makes the right model, effect or sound: another one takes its place.
#include "engine/core/text.h"
#include "tools/pack/kinds.h"

#include <algorithm>

namespace orvane {

using Numbers = Sources::Numbers;

// "skn_wolf" stands in for "skn_wolf_king": its name begins alike.
static Numbers::const_iterator FindAlike(const Numbers& numbers, std::string_view name) {
  for (size_t end = name.rfind('_'), kind = name.find('_'); end != name.npos && end > kind;
       end = name.rfind('_', end - 1)) {
    const std::string begin(name.substr(0, end));
    const auto found = numbers.lower_bound(begin);
    if (found != numbers.end() && found->first.starts_with(begin)) return found;
  }
  return numbers.end();
}

// "vfx_slash" for "vfx_boss_slash": they have most words in common, at least their kind.
static Numbers::const_iterator FindRelated(const Numbers& numbers, std::string_view name) {
  const std::vector<std::string_view> words = Split(name, '_');
  const auto common = [&](std::string_view other) {
    return std::ranges::count_if(Split(other, '_'),
                                 [&](std::string_view word) { return std::ranges::find(words, word) != words.end(); });
  };
  const std::string kind(name.substr(0, name.find('_') + 1));
  auto best = numbers.end();
  for (auto other = numbers.lower_bound(kind); other != numbers.end() && other->first.starts_with(kind); ++other)
    if (best == numbers.end() || common(other->first) > common(best->first)) best = other;
  return best;
}

Numbers::const_iterator FindStandIn(const Sources& sources, const std::string& file, int line,
                                    const std::string& name) {
  static constexpr ResType kinds[] = {eRT_Bone, eRT_Model, eRT_AttachCompenont, eRT_Effect, eRT_Sound};
  const Numbers& numbers = sources.m_numbers;
  const ResourceKind* kind = ResourceKindOf(name);
  if (!kind || std::ranges::find(kinds, kind->type) == std::end(kinds)) return numbers.end();
  auto found = FindAlike(numbers, name);
  if (found == numbers.end() && kind->type == eRT_Effect) found = FindRelated(numbers, name);
  if (found != numbers.end()) sources.Note(file, line, name + " is not made yet, " + found->first + " stands in");
  return found;
}

// Settings, layouts and tables name effects in their texts.
std::string ReplaceMissingEffects(const Sources& sources, const std::string& file, std::string text) {
  constexpr std::string_view kEnd = "\"'|*,;{}<> \t\r\n";
  for (size_t at = text.find(ResTypeString::g_FxPrefix); at != text.npos;
       at = text.find(ResTypeString::g_FxPrefix, at + 1)) {
    const std::string name = text.substr(at, text.find_first_of(kEnd, at) - at);
    if (sources.m_numbers.contains(ToLower(name))) continue;
    const auto found = FindStandIn(sources, file, LineOf(text, at), ToLower(name));
    if (found != sources.m_numbers.end()) text.replace(at, name.size(), found->first);
  }
  return text;
}

} // namespace orvane
