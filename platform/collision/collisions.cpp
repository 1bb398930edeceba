// Rays and overlaps over a grid of 4 × 4 units.
#include "platform/collision/collisions.h"

#include "platform/collision/collider.h"
#include "platform/scene.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"

namespace orvane {

static const float kWorldEdge = 100000; // what lies further out was placed by mistake and meets nothing

Collisions& Collisions::GetInstance() { return SingleInstance<Collisions>(); }

Collisions::~Collisions() {
  // Without this a collider that is disabled later would ask to be removed from a list that is
  // gone.
  for (const Entry& entry : m_entries)
    if (entry.collider) entry.collider->m_entered = false; // which may outlive it
}

// --- The grid ---

Collisions::CellRange Collisions::Cells(const Extent& bounds) {
  const bool placed = bounds.low.x > -kWorldEdge && bounds.high.x < kWorldEdge && bounds.low.z > -kWorldEdge &&
                      bounds.high.z < kWorldEdge; // false for no number, too
  // The empty range has its right before its left, so loops over it do not run.
  if (!placed) return {};
  const auto cell = [](float value) { return static_cast<int>(std::floor(value / kCellSize)); };
  const int left = cell(bounds.low.x), near = cell(bounds.low.z);
  // At most 128 cells each way, since the grid repeats after that and a wider thing would stand
  // twice in the same cell. Cells -1 to 150 are cut to -1 to 126, which already covers every
  // column.
  return {left, std::min(cell(bounds.high.x), left + kSide - 1), near, std::min(cell(bounds.high.z), near + kSide - 1)};
}

// Gives the index by which the collider refers to its entry from now on. Freed indices are used
// again and others never shift, so the ids in the cells stay valid.
uint32_t Collisions::Add(Collider* collider) {
  uint32_t id = static_cast<uint32_t>(m_entries.size());
  if (m_free.empty()) {
    m_entries.emplace_back();
    m_shapes.emplace_back();
  } else {
    id = m_free.back();
    m_free.pop_back();
  }
  // Counts as already seen by the latest question; the next one raises the stamp.
  m_entries[id] = {.stamp = m_stamp, .collider = collider};
  Refresh(id);
  return id;
}

// Finds the cells from the stored bounds, which are those it was listed under, so they may be
// cleared only afterwards. The last id of a cell fills the gap, as order within a cell has no
// meaning.
void Collisions::Remove(uint32_t id) {
  const CellRange range = Cells(m_entries[id].bounds);
  for (int z = range.near; z <= range.far; z++)
    for (int x = range.left; x <= range.right; x++) {
      std::vector<uint32_t>& cell = m_cells[CellIndex(x, z)];
      *std::find(cell.begin(), cell.end(), id) = cell.back();
      cell.pop_back();
    }
  m_entries[id] = {};
  m_shapes[id] = {};
  m_free.push_back(id);
}

void Collisions::Refresh(uint32_t id) {
  Entry& entry = m_entries[id];
  const Collider& collider = *entry.collider;
  m_shapes[id] = collider.WorldShape();
  Extent bounds = m_shapes[id].Bounds();
  const Vector3 margin{1e-3f, 1e-3f, 1e-3f}; // for rays along a border between two cells
  bounds = {bounds.low - margin, bounds.high + margin};
  // Both ranges are needed before the new bounds overwrite the old, or the id would stay behind in
  // cells it has left.
  const CellRange before = Cells(entry.bounds), after = Cells(bounds);
  // Triggers and movers stay in the grid for rays and overlaps; they just stop nobody.
  entry.obstacle = !collider.Trigger() && !collider.Mover();
  entry.bounds = bounds;
  // The usual end of a small move: shape and bounds are new, the cells are the same.
  if (before == after) return;

  for (int z = before.near; z <= before.far; z++)
    for (int x = before.left; x <= before.right; x++) std::erase(m_cells[CellIndex(x, z)], id);
  for (int z = after.near; z <= after.far; z++)
    for (int x = after.left; x <= after.right; x++) m_cells[CellIndex(x, z)].push_back(id);
  if (after.left <= after.right) m_bounds.Add(bounds.low), m_bounds.Add(bounds.high);
}

// --- Questions ---

// `found` gets each hit and answers up to which distance further ones are of interest.
template <class F> void Collisions::VisitRay(Vector3 origin, Vector3 direction, float length, F found) {
  // Colliders renew their entries when told of a move, so this has to come before the grid is
  // read.
  Scene::GetInstance().TellMoved();
  const Ray ray(origin, direction.Normalized());
  float enter, leave;
  int axis;
  if (ray.direction == Vector3() || !ray.Cross(m_bounds, length, enter, leave, axis)) return;
  const uint32_t stamp = ++m_stamp;
  WalkCells(ray, kCellSize, enter, leave, [&](int x, int z, float, float to) {
    for (uint32_t id : m_cells[CellIndex(x, z)]) {
      Entry& entry = m_entries[id];
      // A large thing stands in several cells but is tested once per question.
      if (entry.stamp == stamp) continue;
      entry.stamp = stamp;
      float near, far;
      RayHit hit;
      SurfaceHit surface;
      // The box is the cheap test; the exact shape is asked only when the ray crosses it within
      // the length that is left.
      if (!ray.Cross(entry.bounds, length, near, far, axis) || !m_shapes[id].Hit(ray, length, surface)) continue;
      length = found(entry, RayHit{ray.At(surface.distance), surface.normal, surface.distance, entry.collider});
    }
    // Cells come in the order of the ray. A hit at 9 found in a cell that the ray leaves at 4 does
    // not end the walk, as something nearer may follow; once a cell ends at or behind the hit,
    // nothing can.
    return to < length;
  });
}

static bool OnLayers(const Collider& collider, uint32_t layers) {
  // The mask of 31 keeps the shift within the 32 bits; layer 3 is asked for by the mask 8.
  return layers >> (collider.Object().Layer() & 31) & 1;
}

std::optional<RayHit> Collisions::FirstHit(Vector3 origin, Vector3 direction, float length, uint32_t layers) {
  std::optional<RayHit> first;
  VisitRay(origin, direction, length, [&](const Entry&, const RayHit& hit) {
    // Needs no comparison, because after a first hit the ray is only as long as its distance. Hits
    // on other layers do not shorten it.
    if (OnLayers(*hit.collider, layers)) first = hit;
    return first ? first->distance : length;
  });
  return first;
}

std::vector<RayHit> Collisions::AllHits(Vector3 origin, Vector3 direction, float length, uint32_t layers) {
  std::vector<RayHit> hits;
  VisitRay(origin, direction, length, [&](const Entry&, const RayHit& hit) {
    if (OnLayers(*hit.collider, layers)) hits.push_back(hit);
    // Keeps the full length, so that things behind a hit are found too. The hits come in the order
    // of cells, not sorted by distance.
    return length;
  });
  return hits;
}

std::optional<RayHit> Collisions::FirstObstacle(Vector3 origin, Vector3 direction, float length) {
  std::optional<RayHit> first;
  VisitRay(origin, direction, length, [&](const Entry& entry, const RayHit& hit) {
    // Goes by the entry's flag instead of layers; the ray passes through all else at full length.
    if (entry.obstacle) first = hit;
    return first ? first->distance : length;
  });
  return first;
}

// Names each collider once, however many cells it shares with the shape, and includes the asking
// one if it stands in the grid.
std::vector<Collider*> Collisions::Within(const Shape& shape, uint32_t layers) {
  Scene::GetInstance().TellMoved();
  std::vector<Collider*> found;
  VisitBounds(shape.Bounds(), [&](const Entry& entry, const Shape& other) {
    if (OnLayers(*entry.collider, layers) && Overlap(shape, other)) found.push_back(entry.collider);
  });
  return found;
}

std::vector<Collider*> Collisions::Within(Vector3 center, float radius, uint32_t layers) {
  return Within(Shape::MakeCapsule(center, radius, 0), layers);
}

} // namespace orvane
