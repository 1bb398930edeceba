// The list and the map in which managers keep their data.
#pragma once
#include "engine/core/ordered_map.h"

#include <algorithm>
#include <cstdint>
#include <vector>

namespace orvane {

// An index out of range raises std::out_of_range, which ends the frame's phase but not the program.
template <class T> class ListView {
public:
  int32_t Count() const { return static_cast<int32_t>(m_context.size()); }
  void Clear() { m_context.clear(); }
  T& operator[](int32_t index) { return m_context.at(static_cast<size_t>(index)); }
  const T& operator[](int32_t index) const { return m_context.at(static_cast<size_t>(index)); }
  void Add(T item) { m_context.push_back(std::move(item)); }
  void RemoveAt(int32_t index) { m_context.erase(m_context.begin() + (&(*this)[index] - m_context.data())); }
  bool Contains(const T& item) const { return std::find(begin(), end(), item) != end(); }
  // The first equal element; answers whether there was one.
  bool Remove(const T& item) {
    auto found = std::find(m_context.begin(), m_context.end(), item);
    if (found == m_context.end()) return false;
    m_context.erase(found);
    return true;
  }
  auto begin() const { return m_context.begin(); }
  auto end() const { return m_context.end(); }

private:
  std::vector<T> m_context;
};

// Add keeps the value of a known key, the index operator replaces it.
template <class TKey, class TValue> class DictionaryView : public OrderedMap<TKey, TValue> {
public:
  int32_t Count() const { return static_cast<int32_t>(this->size()); }
  void Clear() { this->clear(); }
  bool ContainsKey(const TKey& key) const { return this->Contains(key); }
  // Answers whether the key is known; the value is its type's default when not.
  bool TryGetValue(const TKey& key, TValue& value) const {
    const TValue* known = this->Find(key);
    value = known ? *known : TValue();
    return known != nullptr;
  }
};

} // namespace orvane
