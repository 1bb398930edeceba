// A rectangle of cells, row after row.
#pragma once
#include <cstddef>
#include <cstdint>
#include <vector>

namespace orvane {

// The whole number at or below. A call of std::floor would take most of the time of what looks up noise.
inline int32_t WholeBelow(float value) {
  const auto whole = static_cast<int32_t>(value);
  return whole - (value < static_cast<float>(whole));
}

struct GridPoint {
  int32_t x = 0, y = 0;
  bool operator==(const GridPoint&) const = default;
  GridPoint operator+(GridPoint o) const { return {x + o.x, y + o.y}; }
};

template <class T> class Grid2D {
public:
  Grid2D() = default;
  explicit Grid2D(GridPoint size, T value = {})
      : m_size(size), m_data(static_cast<size_t>(size.x) * static_cast<size_t>(size.y), value) {}

  GridPoint Size() const { return m_size; }
  int32_t Width() const { return m_size.x; }
  int32_t Height() const { return m_size.y; }

  bool InBounds(GridPoint at) const { return at.x >= 0 && at.y >= 0 && at.x < m_size.x && at.y < m_size.y; }
  bool OutBound(GridPoint at) const { return !InBounds(at); }
  int32_t GetIndex(GridPoint at) const { return at.y * m_size.x + at.x; }
  GridPoint PointAt(int32_t index) const { return {index % m_size.x, index / m_size.x}; }

  // The cell must be inside.
  T& operator[](GridPoint at) { return m_data[static_cast<size_t>(GetIndex(at))]; }
  const T& operator[](GridPoint at) const { return m_data[static_cast<size_t>(GetIndex(at))]; }
  T Get(GridPoint at, T outside = {}) const { return InBounds(at) ? (*this)[at] : outside; }

  std::vector<T>& Data() { return m_data; }
  const std::vector<T>& Data() const { return m_data; }
  bool operator==(const Grid2D&) const = default;

private:
  GridPoint m_size;
  std::vector<T> m_data;
};

} // namespace orvane
