// A place on a path that several hold at different nodes: the nodes lie in one array that all of them share.
#pragma once
#include <cstddef>
#include <memory>
#include <vector>

namespace orvane {

template <class T> class PathPlace {
public:
  PathPlace() = default; // on no path
  explicit PathPlace(std::vector<T> nodes) {
    if (!nodes.empty()) m_nodes = std::make_shared<const std::vector<T>>(std::move(nodes));
  }

  explicit operator bool() const { return m_nodes != nullptr; }
  bool operator==(const PathPlace&) const = default;
  const T& operator*() const { return (*m_nodes)[m_index]; }
  const T* operator->() const { return &**this; }
  size_t Left() const { return m_nodes ? m_nodes->size() - m_index : 0; } // nodes from here on

  PathPlace Next() const { return Further(1); } // none behind the last
  PathPlace Last() const { return m_nodes ? Further(Left() - 1) : PathPlace(); }

private:
  PathPlace Further(size_t steps) const {
    if (steps >= Left()) return {};
    PathPlace place = *this;
    place.m_index += steps;
    return place;
  }

  std::shared_ptr<const std::vector<T>> m_nodes;
  size_t m_index = 0;
};

} // namespace orvane
