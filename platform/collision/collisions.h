// Everything in the world that can be hit or entered, and the questions about it.
//
// Layers are bits of a mask: 1 << object.Layer(). Rays also hit triggers, and nothing that they start in.
#pragma once
#include "platform/collision/shape.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace orvane {

class Collider;

struct RayHit {
  Vector3 point, normal;
  float distance = 0;
  Collider* collider = nullptr;
};

class Collisions {
public:
  static Collisions& GetInstance();
  ~Collisions();

  std::optional<RayHit> FirstHit(Vector3 origin, Vector3 direction, float length, uint32_t layers = kAllLayers);
  std::vector<RayHit> AllHits(Vector3 origin, Vector3 direction, float length, uint32_t layers = kAllLayers);
  std::vector<Collider*> Within(Vector3 center, float radius, uint32_t layers = kAllLayers);
  std::vector<Collider*> Within(const Shape& shape, uint32_t layers = kAllLayers);

  // What stops a mover: no triggers, and nothing that moves by itself, so that creatures pass each other.
  std::optional<RayHit> FirstObstacle(Vector3 origin, Vector3 direction, float length);
  template <class F> void TouchObstacles(Vector3 center, float radius, F found); // found(Vector3 nearest)

  static constexpr uint32_t kAllLayers = ~0u;

private:
  friend class Collider;
  struct Entry {
    Extent bounds;
    uint32_t stamp = 0; // of the last question that looked at it
    bool obstacle = false;
    Collider* collider = nullptr;
  };
  struct CellRange {
    int left = 0, right = -1, near = 0, far = -1;
    bool operator==(const CellRange&) const = default;
  };

  // The grid has no border: it repeats, and the bounds tell apart what shares a cell.
  static constexpr int kSide = 128;
  static constexpr float kCellSize = 4;
  static constexpr size_t CellIndex(int x, int z) {
    return static_cast<size_t>((x & (kSide - 1)) + (z & (kSide - 1)) * kSide);
  }
  static CellRange Cells(const Extent& bounds);

  uint32_t Add(Collider* collider);
  void Remove(uint32_t id);
  void Refresh(uint32_t id); // the collider has another place or shape
  template <class F> void VisitRay(Vector3 origin, Vector3 direction, float length, F found);
  template <class F> void VisitBounds(const Extent& bounds, F found);

  std::vector<Entry> m_entries;
  std::vector<Shape> m_shapes;
  std::vector<uint32_t> m_free;
  std::vector<std::vector<uint32_t>> m_cells{kSide * kSide};
  Extent m_bounds; // of all that ever stood here
  uint32_t m_stamp = 0;
};

template <class F> void Collisions::VisitBounds(const Extent& bounds, F found) {
  const uint32_t stamp = ++m_stamp;
  const CellRange range = Cells(bounds);
  for (int z = range.near; z <= range.far; z++) {
    for (int x = range.left; x <= range.right; x++) {
      for (uint32_t id : m_cells[CellIndex(x, z)]) {
        Entry& entry = m_entries[id];
        if (entry.stamp == stamp || !entry.bounds.Meets(bounds)) continue;
        entry.stamp = stamp;
        found(entry, m_shapes[id]);
      }
    }
  }
}

template <class F> void Collisions::TouchObstacles(Vector3 center, float radius, F found) {
  const Vector3 reach{radius, radius, radius};
  VisitBounds({center - reach, center + reach}, [&](const Entry& entry, const Shape& shape) {
    if (entry.obstacle) shape.Touch(center, radius, found);
  });
}

} // namespace orvane
