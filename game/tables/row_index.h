// Ways to find the rows of a table. Rows never move, so an index holds their addresses.
#pragma once
#include "engine/core/flat_map.h"
#include "engine/core/ordered_map.h"

#include <cstdint>
#include <unordered_map>
#include <vector>

namespace orvane {

// Number to row, for any kind of row. Numbers that lie close together are found without a search.
class KeyIndex {
public:
  void Expect(int32_t lowest, int32_t highest, size_t count); // before the first is added
  bool Add(int32_t key, void* row);                           // a known key keeps its row
  void* Find(int32_t key) const {
    const uint32_t slot = static_cast<uint32_t>(key) - static_cast<uint32_t>(m_lowest);
    if (slot < m_close.size()) return m_close[slot];
    return m_spread.empty() ? nullptr : FindSpread(key);
  }

private:
  void* FindSpread(int32_t key) const;

  int32_t m_lowest = 0;
  std::vector<void*> m_close;
  std::unordered_map<int32_t, void*> m_spread;
};

// Key to all its rows, in the order of the file. Keys keep the order in which they came.
template <class Row, class Key = int32_t> class GroupBy {
public:
  using List = std::vector<const Row*>;

  void Add(const Key& key, const Row& row) { m_groups[key].push_back(&row); }
  const List& Find(const Key& key) const { // an empty list for an unknown key
    static const List none;
    const List* group = m_groups.Find(key);
    return group ? *group : none;
  }
  const OrderedMap<Key, List>& Groups() const { return m_groups; }

private:
  OrderedMap<Key, List> m_groups;
};

// The list under a key; an empty one for an unknown key.
template <class Lists, class Key> const typename Lists::mapped_type& ListOf(const Lists& lists, const Key& key) {
  static const typename Lists::mapped_type none;
  const auto found = lists.find(key);
  return found == lists.end() ? none : found->second;
}

// Two numbers to a row, like a pet and its level.
template <class Row> class TwoKeyIndex {
public:
  using Group = FlatMap<int32_t, const Row*>;

  bool Add(int32_t a, int32_t b, const Row& row) { return m_groups[a].Add(b, &row); } // known numbers keep their row
  const Row* Find(int32_t a, int32_t b) const {
    const Row* const* row = FindGroup(a).Find(b);
    return row ? *row : nullptr;
  }
  const Group& FindGroup(int32_t a) const { // its rows by the second number; none for an unknown first one
    static const Group none;
    const Group* group = m_groups.Find(a);
    return group ? *group : none;
  }

private:
  OrderedMap<int32_t, Group> m_groups;
};

} // namespace orvane
