// A map that is walked in the order of insertion and lies in one block: for the few values of a cell, and for keys that
// rise from entry to entry, which are found by halving. Entries move when others come; where they must not, there is
// ordered_map.h.
#pragma once
#include <algorithm>
#include <utility>
#include <vector>

namespace orvane {

template <class K, class V> class FlatMap {
public:
  using Entry = std::pair<K, V>;

  // Adds the entry unless the key is known; answers whether it did. The first one stays.
  bool Add(const K& key, V value) {
    if (Contains(key)) return false;
    m_rises = m_rises && (empty() || m_entries.back().first < key);
    m_entries.emplace_back(key, std::move(value));
    return true;
  }

  // The value under the key, or null.
  const V* Find(const K& key) const {
    const auto found = m_rises ? std::ranges::lower_bound(m_entries, key, {}, &Entry::first)
                               : std::ranges::find(m_entries, key, &Entry::first);
    return found == m_entries.end() || !(found->first == key) ? nullptr : &found->second;
  }
  V* Find(const K& key) { return const_cast<V*>(std::as_const(*this).Find(key)); }

  // The value under the key, made when absent.
  V& operator[](const K& key) {
    if (V* known = Find(key)) return *known;
    Add(key, V());
    return m_entries.back().second;
  }

  bool Contains(const K& key) const { return Find(key) != nullptr; }
  void clear() {
    m_entries.clear();
    m_rises = true;
  }
  size_t size() const { return m_entries.size(); }
  bool empty() const { return m_entries.empty(); }
  auto begin() const { return m_entries.begin(); }
  auto end() const { return m_entries.end(); }

private:
  std::vector<Entry> m_entries;
  bool m_rises = true;
};

} // namespace orvane
