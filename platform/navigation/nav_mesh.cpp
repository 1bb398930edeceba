// Questions to a navigation mesh.
#include "platform/navigation/nav_mesh.h"

#include "platform/navigation/nav_mesh_file.h"

#include <bit>
#include <cstring>
#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshQuery.h>

namespace orvane {

// Room for one query. A way that exceeds it comes back cut short rather than failing.
static const int kMostNodes = 16384;   // one search looks at
static const int kMostPolygons = 2048; // on one way
static const int kMostCorners = 512;
static const float kAnyHeight = 1000;

float NavPath::Length() const {
  float length = 0;
  for (size_t i = 1; i < corners.size(); i++) length += (corners[i] - corners[i - 1]).Length();
  return length;
}

NavMesh::NavMesh() : m_mesh(dtAllocNavMesh(), dtFreeNavMesh), m_query(dtAllocNavMeshQuery(), dtFreeNavMeshQuery) {}
NavMesh::~NavMesh() = default;

std::shared_ptr<NavMesh> NavMesh::Read(std::string_view bytes) {
  const std::optional<NavMeshFile> file = ReadNavMeshFile(bytes);
  if (!file) return nullptr;
  dtNavMeshParams params{};
  params.orig[0] = file->origin.x, params.orig[1] = file->origin.y, params.orig[2] = file->origin.z;
  params.tileWidth = params.tileHeight = file->tileSize;
  // Always more slots than tiles: 5 tiles take 3 bits and get 8 slots, 8 tiles take 4 bits and get
  // 16. With 3 bits, 19 are left for polygons.
  const int tileBits = static_cast<int>(std::bit_width(file->tiles.size()));
  params.maxTiles = 1 << tileBits;
  params.maxPolys = 1 << (22 - std::min(tileBits, 14)); // both and a counter share the 32 bits of a reference
  std::shared_ptr<NavMesh> mesh(new NavMesh());
  if (dtStatusFailed(mesh->m_mesh->init(&params))) return nullptr;
  for (const std::string& tile : file->tiles) {
    const int size = static_cast<int>(tile.size());
    // From the library's allocator, because the flag given to addTile has the mesh free it the
    // same way.
    auto* data = static_cast<unsigned char*>(dtAlloc(size_t(size), DT_ALLOC_PERM)); // the mesh frees it
    std::memcpy(data, tile.data(), tile.size());
    if (dtStatusFailed(mesh->m_mesh->addTile(data, size, DT_TILE_FREE_DATA, 0, nullptr))) {
      // A tile that was refused still belongs to us.
      dtFree(data);
      return nullptr;
    }
  }
  return dtStatusSucceed(mesh->m_query->init(mesh->m_mesh.get(), kMostNodes)) ? mesh : nullptr;
}

static Vector3 ToVector(const float* p) { return {p[0], p[1], p[2]}; }

static dtQueryFilter Walkable() {
  dtQueryFilter filter;
  // The flag that building gives to a polygon; small islands have lost it and are never found or
  // crossed.
  filter.setIncludeFlags(1);
  return filter;
}

// In ever wider boxes: a large one would be slow, and the library takes the nearest in all directions alike.
NavMesh::Place NavMesh::Find(Vector3 point, float within) const {
  // Farther than a million units from the origin is refused. The negated comparison is also true
  // when a coordinate is no number.
  if (!(point.SqrLength() < 1e12f)) return {}; // nor for no number
  const dtQueryFilter filter = Walkable();
  for (float reach : {0.5f, 2.f, 10.f, 100.f}) {
    for (float height : {2.f, kAnyHeight}) { // the floor that it stands on, before others above and below
      // The box never grows past `within`: for 2 the half sides are 0.5 and 2, then the search
      // ends.
      const float half[3] = {std::min(reach, within), height, std::min(reach, within)};
      dtPolyRef polygon = 0;
      float nearest[3];
      // Finding nothing is a success for the library, with polygon 0, so both are checked.
      if (dtStatusSucceed(m_query->findNearestPoly(&point.x, half, &filter, &polygon, nearest)) && polygon)
        return {polygon, ToVector(nearest)};
    }
    if (reach >= within) break;
  }
  return {};
}

std::optional<Vector3> NavMesh::Nearest(Vector3 point, float within) const {
  const Place place = Find(point, within);
  return place.polygon ? std::optional(place.point) : std::nullopt;
}

NavPath NavMesh::FindPath(Vector3 from, Vector3 to) const {
  const Place start = Find(from, 100), goal = Find(to, 100);
  if (!start.polygon || !goal.polygon) return {};
  const dtQueryFilter filter = Walkable();
  dtPolyRef polygons[kMostPolygons];
  int count = 0;
  const dtStatus status = m_query->findPath(start.polygon, goal.polygon, &start.point.x, &goal.point.x, &filter,
                                            polygons, &count, kMostPolygons);
  if (dtStatusFailed(status) || count == 0) return {};
  Vector3 end = goal.point;
  const bool complete = polygons[count - 1] == goal.polygon;
  // A goal that cannot be reached yields the way to the polygon closest to it. The end then moves
  // onto that polygon, or the last corner would lie off the way.
  if (!complete) m_query->closestPointOnPoly(polygons[count - 1], &goal.point.x, &end.x, nullptr);

  Vector3 corners[kMostCorners];
  int cornerCount = 0;
  // Pulls the row of polygons tight into corners, start and end included. The library writes plain
  // floats, so Vector3 has to stay three floats without gaps.
  m_query->findStraightPath(&start.point.x, &end.x, polygons, count, &corners[0].x, nullptr, nullptr, &cornerCount,
                            kMostCorners);
  return {std::vector<Vector3>(corners, corners + cornerCount), complete};
}

Vector3 NavMesh::Slide(Vector3 from, Vector3 to) const {
  const Place start = Find(from, 2);
  if (!start.polygon) return from;
  const dtQueryFilter filter = Walkable();
  dtPolyRef visited[64];
  int count = 0;
  // Stays the result if the library refuses the move.
  Vector3 end = from;
  // Follows the mesh from polygon to polygon and slides along its edge instead of leaving it. The
  // height is not fitted to the surface; NavAgent looks for the floor afterwards.
  m_query->moveAlongSurface(start.polygon, &start.point.x, &to.x, &filter, &end.x, visited, &count, 64);
  return end;
}

} // namespace orvane
