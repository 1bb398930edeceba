// Several numbers in one text, as attributes of settings files hold them.
#pragma once
#include "engine/config/globle_config.h"
#include "engine/core/text.h"
#include "game/data/xml_settings.h"

namespace orvane {

template <class T> bool ReadNumber(std::string_view text, T& number) {
  const auto read = ParseNumber<T>(text);
  number = read.value_or(T());
  return read.has_value();
}

// "3|4|7". False at a piece that is no number; those before it are in the list then.
template <class T> bool ReadNumbers(std::string_view text, char separator, std::vector<T>& numbers) {
  for (std::string_view piece : Split(text, separator)) {
    T number;
    if (!ReadNumber(piece, number)) return false;
    numbers.push_back(number);
  }
  return true;
}

// An attribute with such a list, which may be empty but must be there.
template <class T> void ListNumbers(XmlSettings& a, const char* name, std::vector<T>& numbers, char separator) {
  a.Parse(name,
          [&](const std::string& text) {
            numbers.clear();
            return text.empty() || ReadNumbers(text, separator, numbers);
          },
          {.needed = true});
}

// "1*100|2*200" is added to the map. A piece that is no pair is left out. False at one that does not read, or at a key
// that is known already when that is an error.
template <class K, class V> bool ReadPairs(std::string_view text, OrderedMap<K, V>& pairs, Repeat repeat) {
  for (std::string_view entry : Split(text, GlobleConfig::SplitSymbol_Part)) {
    const auto pieces = Split(entry, GlobleConfig::SplitSymbol_VarLink);
    K key;
    V value;
    if (pieces.size() != 2) continue;
    if (!ReadNumber(pieces[0], key) || !ReadNumber(pieces[1], value)) return false;
    if (!pairs.Add(key, value) && repeat == Repeat::Error) return false;
  }
  return true;
}

} // namespace orvane
