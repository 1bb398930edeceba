// A map that is walked in the order of insertion. Entries keep their address until they are erased.
#pragma once
#include <cstddef>
#include <iterator>
#include <list>
#include <unordered_map>
#include <utility>

namespace orvane {

template <class K, class V> class OrderedMap {
public:
  using Entry = std::pair<const K, V>;
  using iterator = typename std::list<Entry>::iterator;
  using const_iterator = typename std::list<Entry>::const_iterator;

  OrderedMap() = default;
  OrderedMap(const OrderedMap& other) { *this = other; }
  OrderedMap(OrderedMap&&) noexcept = default;
  OrderedMap& operator=(OrderedMap&&) noexcept = default;
  OrderedMap& operator=(const OrderedMap& other) {
    if (this == &other) return *this;
    clear();
    for (const Entry& entry : other) Add(entry.first, entry.second);
    return *this;
  }

  // Adds the entry unless the key is known; answers whether it did. The first one stays.
  bool Add(const K& key, V value) {
    if (m_index.count(key)) return false;
    m_entries.emplace_back(key, std::move(value));
    m_index.emplace(key, std::prev(m_entries.end()));
    return true;
  }

  // The value under the key, or null.
  V* Find(const K& key) {
    auto found = m_index.find(key);
    return found == m_index.end() ? nullptr : &found->second->second;
  }
  const V* Find(const K& key) const { return const_cast<OrderedMap*>(this)->Find(key); }

  // The value under the key, made when absent. A new value for a known key keeps the key's place.
  V& operator[](const K& key) {
    if (V* known = Find(key)) return *known;
    Add(key, V());
    return m_entries.back().second;
  }

  bool Remove(const K& key) {
    auto found = m_index.find(key);
    if (found == m_index.end()) return false;
    m_entries.erase(found->second);
    m_index.erase(found);
    return true;
  }

  bool Contains(const K& key) const { return m_index.count(key) != 0; }
  void clear() {
    m_index.clear();
    m_entries.clear();
  }
  size_t size() const { return m_entries.size(); }
  bool empty() const { return m_entries.empty(); }
  iterator begin() { return m_entries.begin(); }
  iterator end() { return m_entries.end(); }
  const_iterator begin() const { return m_entries.begin(); }
  const_iterator end() const { return m_entries.end(); }

private:
  std::list<Entry> m_entries;
  std::unordered_map<K, iterator> m_index;
};

} // namespace orvane
