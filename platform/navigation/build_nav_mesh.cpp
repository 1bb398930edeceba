// From triangles to polygons, tile by tile.
#include "platform/bytes.h"
#include "platform/collision/collider.h"
#include "platform/navigation/nav_mesh.h"
#include "platform/navigation/nav_mesh_file.h"
#include "platform/scene_object.h"

#include <atomic>
#include <cmath>
#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/Recast.h>
#include <thread>

namespace orvane {

// --- Who walks ---

static const float kCell = 0.15f, kCellHeight = 0.1f;
// In world units and degrees. ConfigOf turns the lengths into cells for Recast, while PackTile
// hands them to Detour as they are.
static const float kWalkerHeight = 1.8f, kWalkerRadius = 0.3f, kClimb = 0.4f, kSlope = 45;
// At 0.15 units a cell, one tile is 19.2 units wide.
static const int kTileCells = 128;
static const float kTileSize = kTileCells * kCell;
static const float kSmallestIsland = 50; // square units

// --- Triangles of the scene ---

static void AddBox(const Shape& box, std::vector<Triangle>& triangles) {
  // Two opposite faces for each axis, two triangles for each face: twelve in all.
  for (size_t axis = 0; axis < 3; axis++) {
    const size_t u = (axis + 1) % 3, v = (axis + 2) % 3;
    const Vector3 half[3] = {box.axes[0] * box.half.x, box.axes[1] * box.half.y, box.axes[2] * box.half.z};
    for (float side : {-1.f, 1.f}) {
      const Vector3 middle = box.center + half[axis] * side;
      const Vector3 a = middle - half[u] - half[v], b = middle + half[u] - half[v], c = middle + half[u] + half[v],
                    d = middle - half[u] + half[v];
      // Recast reads the steepness from the side a triangle faces, and that follows from the order
      // of its corners. The order is therefore chosen so that the face looks away from the centre;
      // a top that looked down would not count as walkable.
      const bool outward = Dot(Cross(b - a, c - a), half[axis]) * side > 0;
      triangles.push_back(outward ? Triangle{a, b, c} : Triangle{a, c, b});
      triangles.push_back(outward ? Triangle{a, c, d} : Triangle{a, d, c});
    }
  }
}

static void AddShape(const Shape& shape, std::vector<Triangle>& triangles) {
  if (shape.kind == Shape::Mesh) {
    // Size first, then turn, then place; in another order an uneven scale would act along the
    // wrong axes.
    const auto place = [&](Vector3 p) { return shape.center + shape.ToWorld(Scaled(shape.scale, p)); };
    for (const Triangle& t : shape.mesh->Triangles()) triangles.push_back({place(t.a), place(t.b), place(t.c)});
    return;
  }
  Shape box = shape;
  // A capsule goes in as a box that reaches half.x to the sides and half.x + half.y up and down:
  // 0.5 and 0.6 give half sizes of 0.5, 1.1 and 0.5.
  if (shape.kind == Shape::Capsule) box.half = {shape.half.x, shape.half.x + shape.half.y, shape.half.x};
  AddBox(box, triangles);
}

NavGround CollectNavGround(const SceneObject& root, uint32_t groundLayers) {
  NavGround ground;
  for (const Collider* collider : root.GetComponentsBelow<Collider>()) {
    // Triggers and movers leave no trace in the mesh, which is built once and would keep a hole
    // where they stood.
    if (collider->Trigger() || collider->Mover()) continue;
    // A layer outside the mask is still collected, as an obstacle: it blocks the way but carries
    // nobody. The mask with 31 keeps the shift below the width of the number. Layer 8 in a mask of
    // 256 gives 256 >> 8 & 1 = 1.
    const bool carries = groundLayers >> (collider->Object().Layer() & 31) & 1;
    AddShape(collider->WorldShape(), carries ? ground.ground : ground.obstacles);
  }
  return ground;
}

// --- One tile ---

namespace {
// Corners are not shared, so the nine floats of triangle i begin at i * 9 and its three indices at
// i * 3; SortIntoTiles and BuildTiles count on that. Ground comes first, so an index below
// groundCount means ground.
struct Soup { // the triangles as Recast wants them
  std::vector<float> corners;
  std::vector<int> triangles;
  size_t groundCount = 0; // triangles; obstacles follow
  Extent bounds;
  int columns = 0, rows = 0;

  explicit Soup(const NavGround& ground) : groundCount(ground.ground.size()) {
    for (const auto* list : {&ground.ground, &ground.obstacles})
      for (const Triangle& triangle : *list)
        for (Vector3 corner : {triangle.a, triangle.b, triangle.c}) {
          triangles.push_back(static_cast<int>(corners.size() / 3));
          corners.insert(corners.end(), {corner.x, corner.y, corner.z});
          // Only ground widens the bounds: an obstacle far outside adds no tiles.
          if (list == &ground.ground) bounds.Add(corner);
        }
    // Without ground there are no columns or rows, and BuildNavMesh stops before it asks for
    // tiles.
    if (bounds.Empty()) return;
    // Room above the highest ground, so that what hangs over it within the walker's height is
    // still seen.
    bounds.low.y -= 1, bounds.high.y += kWalkerHeight + 1;
    // A started tile counts as a whole one: 50 units / 19.2 = 2.6 gives 3 columns.
    columns = static_cast<int>(std::ceil((bounds.high.x - bounds.low.x) / kTileSize));
    rows = static_cast<int>(std::ceil((bounds.high.z - bounds.low.z) / kTileSize));
  }
};

// The function that frees is part of the type, so the pointers below need no deleter handed to
// them and free on early returns as well.
template <class T, void (*Free)(T*)> struct Freed {
  void operator()(T* object) const { Free(object); }
};
template <class T, void (*Free)(T*)> using Owned = std::unique_ptr<T, Freed<T, Free>>;
} // namespace

static rcConfig ConfigOf(const Soup& soup, int column, int row) {
  rcConfig config{};
  config.cs = kCell;
  config.ch = kCellHeight;
  config.walkableSlopeAngle = kSlope;
  // 1.8 / 0.1 = 18 cells. Rounded up, so that the walker is not sent where it is too low.
  config.walkableHeight = static_cast<int>(std::ceil(kWalkerHeight / kCellHeight));
  // 0.4 / 0.1 = 4 cells, rounded down; the small addition keeps a quotient just below 4 from
  // becoming 3.
  config.walkableClimb = static_cast<int>(kClimb / kCellHeight + 0.01f);
  // 0.3 / 0.15 = 2 cells, rounded up; the small deduction keeps a quotient just above 2 from
  // becoming 3.
  config.walkableRadius = static_cast<int>(std::ceil(kWalkerRadius / kCell - 0.01f));
  config.maxEdgeLen = static_cast<int>(12 / kCell);
  config.maxSimplificationError = 1.3f;
  config.minRegionArea = 64;
  config.mergeRegionArea = 400;
  // The most corners that Detour takes for a polygon.
  config.maxVertsPerPoly = 6;
  config.tileSize = kTileCells;
  // 2 + 3 = 5 cells around the tile, so that walls just outside still push the walkable area back
  // and the edges of neighbours fit. The grid is thus 128 + 10 = 138 cells wide.
  config.borderSize = config.walkableRadius + 3;
  config.width = config.height = kTileCells + config.borderSize * 2;
  const float border = static_cast<float>(config.borderSize) * kCell;
  const float x = soup.bounds.low.x + static_cast<float>(column) * kTileSize;
  const float z = soup.bounds.low.z + static_cast<float>(row) * kTileSize;
  // The box has to match the grid: 19.2 units and 0.75 on both sides are 20.7, which is 138 cells
  // of 0.15.
  const float low[3] = {x - border, soup.bounds.low.y, z - border};
  const float high[3] = {x + kTileSize + border, soup.bounds.high.y, z + kTileSize + border};
  rcVcopy(config.bmin, low);
  rcVcopy(config.bmax, high);
  return config;
}

static std::string PackTile(rcPolyMesh& polygons, int column, int row) {
  // Flag 1 is what the queries ask for; without it a polygon would never be found.
  // SwitchSmallIslandsOff takes it away again.
  for (int i = 0; i < polygons.npolys; i++) polygons.areas[i] = 0, polygons.flags[i] = 1;
  dtNavMeshCreateParams params{};
  params.verts = polygons.verts;
  params.vertCount = polygons.nverts;
  params.polys = polygons.polys;
  params.polyAreas = polygons.areas;
  params.polyFlags = polygons.flags;
  params.polyCount = polygons.npolys;
  params.nvp = polygons.nvp;
  params.walkableHeight = kWalkerHeight;
  params.walkableRadius = kWalkerRadius;
  params.walkableClimb = kClimb;
  // Detour joins tiles at their edges by these numbers, so they must be the place in the grid.
  params.tileX = column;
  params.tileY = row;
  rcVcopy(params.bmin, polygons.bmin);
  rcVcopy(params.bmax, polygons.bmax);
  params.cs = kCell;
  params.ch = kCellHeight;
  params.buildBvTree = true;
  unsigned char* data = nullptr;
  int size = 0;
  if (!dtCreateNavMeshData(&params, &data, &size)) return {};
  // Copied, because the block belongs to Detour's allocator and goes back to it at once.
  std::string tile(reinterpret_cast<const char*>(data), static_cast<size_t>(size));
  dtFree(data);
  return tile;
}

// `triangles` are indices into the soup's corners, `walkable` says which of them may carry.
static std::string BuildTile(const Soup& soup, const std::vector<int>& triangles, const std::vector<bool>& walkable,
                             int column, int row) {
  rcContext context(false);
  const rcConfig config = ConfigOf(soup, column, row);
  const int count = static_cast<int>(triangles.size() / 3), corners = static_cast<int>(soup.corners.size() / 3);

  Owned<rcHeightfield, rcFreeHeightField> solid(rcAllocHeightfield());
  if (!rcCreateHeightfield(&context, *solid, config.width, config.height, config.bmin, config.bmax, config.cs,
                           config.ch))
    return {};
  // Starts at zero, which is RC_NULL_AREA: the marking below only touches triangles that are flat
  // enough.
  std::vector<unsigned char> areas(walkable.size());
  rcMarkWalkableTriangles(&context, config.walkableSlopeAngle, soup.corners.data(), corners, triangles.data(), count,
                          areas.data());
  // After the marking, or the flat top of an obstacle would carry again. The obstacle is still
  // rasterised and so stands in the way.
  for (size_t i = 0; i < areas.size(); i++)
    if (!walkable[i]) areas[i] = RC_NULL_AREA;
  if (!rcRasterizeTriangles(&context, soup.corners.data(), corners, triangles.data(), areas.data(), count, *solid,
                            config.walkableClimb))
    return {};
  // This filter makes low steps walkable, the next two only take away: ledges and places without
  // headroom. Run later, it could bring back what they removed.
  rcFilterLowHangingWalkableObstacles(&context, config.walkableClimb, *solid);
  rcFilterLedgeSpans(&context, config.walkableHeight, config.walkableClimb, *solid);
  rcFilterWalkableLowHeightSpans(&context, config.walkableHeight, *solid);

  Owned<rcCompactHeightfield, rcFreeCompactHeightfield> open(rcAllocCompactHeightfield());
  Owned<rcContourSet, rcFreeContourSet> contours(rcAllocContourSet());
  Owned<rcPolyMesh, rcFreePolyMesh> polygons(rcAllocPolyMesh());
  // Each step works on the result of the one before, and the first that fails ends the chain. No
  // contours at all is ordinary: nothing in this tile can be walked on.
  const bool built =
      rcBuildCompactHeightfield(&context, config.walkableHeight, config.walkableClimb, *solid, *open) &&
      rcErodeWalkableArea(&context, config.walkableRadius, *open) &&
      rcBuildRegionsMonotone(&context, *open, config.borderSize, config.minRegionArea, config.mergeRegionArea) &&
      rcBuildContours(&context, *open, config.maxSimplificationError, config.maxEdgeLen, *contours) &&
      contours->nconts > 0 && rcBuildPolyMesh(&context, *contours, config.maxVertsPerPoly, *polygons);
  return built && polygons->npolys > 0 ? PackTile(*polygons, column, row) : std::string();
}

// --- All tiles ---

// Which triangles touch which tile, its border included.
static std::vector<std::vector<size_t>> SortIntoTiles(const Soup& soup) {
  std::vector<std::vector<size_t>> tiles(static_cast<size_t>(soup.columns) * static_cast<size_t>(soup.rows));
  // 0.3 + 0.6 = 0.9 units, more than the 0.75 that ConfigOf adds around a tile, so no triangle
  // within its box is missed.
  const float border = kWalkerRadius + 4 * kCell;
  const auto tileOf = [](float value, float low, int count) {
    // Obstacles may lie outside the bounds of the ground; they fall to the outermost tiles instead
    // of an index that does not exist.
    return std::clamp(static_cast<int>(std::floor((value - low) / kTileSize)), 0, count - 1);
  };
  for (size_t i = 0; i < soup.triangles.size() / 3; i++) {
    Extent extent;
    for (size_t corner = i * 9; corner < i * 9 + 9; corner += 3)
      extent.Add({soup.corners[corner], soup.corners[corner + 1], soup.corners[corner + 2]});
    const int left = tileOf(extent.low.x - border, soup.bounds.low.x, soup.columns);
    const int right = tileOf(extent.high.x + border, soup.bounds.low.x, soup.columns);
    const int near = tileOf(extent.low.z - border, soup.bounds.low.z, soup.rows);
    const int far = tileOf(extent.high.z + border, soup.bounds.low.z, soup.rows);
    for (int row = near; row <= far; row++)
      for (int column = left; column <= right; column++)
        tiles[static_cast<size_t>(row * soup.columns + column)].push_back(i);
  }
  return tiles;
}

static std::vector<std::string> BuildTiles(const Soup& soup) {
  const std::vector<std::vector<size_t>> sorted = SortIntoTiles(soup);
  std::vector<std::string> tiles(sorted.size());
  // Counting up hands a tile to one thread alone. Threads write to different strings of a vector
  // that keeps its size, and the soup is only read, so no lock is needed.
  std::atomic<size_t> next{0};
  const auto work = [&] {
    for (size_t tile = next++; tile < sorted.size(); tile = next++) {
      std::vector<int> triangles;
      std::vector<bool> walkable;
      for (size_t i : sorted[tile]) {
        triangles.insert(triangles.end(), &soup.triangles[i * 3], &soup.triangles[i * 3] + 3);
        walkable.push_back(i < soup.groundCount);
      }
      // Takes row * columns + column apart again: with 3 columns, tile 7 is column 1 in row 2.
      const int column = static_cast<int>(tile) % soup.columns, row = static_cast<int>(tile) / soup.columns;
      if (!triangles.empty()) tiles[tile] = BuildTile(soup, triangles, walkable, column, row);
    }
  };
  // This thread works too, so there are at most four. An unknown number of cores, reported as 0,
  // counts as one and leaves no helpers; 8 cores give min(3, 7) = 3.
  std::vector<std::thread> helpers(std::min(3u, std::max(1u, std::thread::hardware_concurrency()) - 1));
  for (std::thread& helper : helpers) helper = std::thread(work);
  work();
  for (std::thread& helper : helpers) helper.join();
  // Only after the joins, as this moves the strings. The order does not depend on which thread was
  // faster, and a tile carries its own column and row.
  std::erase(tiles, "");
  return tiles;
}

// --- Islands ---

static float AreaOf(const dtMeshTile& tile, const dtPoly& polygon) {
  float area = 0;
  const float* first = &tile.verts[polygon.verts[0] * 3];
  // A fan of triangles from the first corner, measured in x and z alone: a slope counts with its
  // ground area.
  for (int i = 2; i < polygon.vertCount; i++) {
    const float *b = &tile.verts[polygon.verts[i - 1] * 3], *c = &tile.verts[polygon.verts[i] * 3];
    area += std::fabs((b[0] - first[0]) * (c[2] - first[2]) - (b[2] - first[2]) * (c[0] - first[0])) / 2;
  }
  return area;
}

// Roofs, walls' tops and the like: nobody gets there, so nobody shall be sent there. The largest island is the ground,
// however small that is.
static void SwitchSmallIslandsOff(dtNavMesh& mesh) {
  // A mark beside the walkable flag 1. Kept polygons end with both bits, the others with this one
  // alone, which the queries pass over.
  static const unsigned short kSeen = 2;
  std::vector<dtPolyRef> largest;
  float largestArea = 0;
  const dtNavMesh& read = mesh;
  for (int i = 0; i < read.getMaxTiles(); i++) {
    const dtMeshTile* tile = read.getTile(i);
    for (int j = 0; tile->header && j < tile->header->polyCount; j++) {
      std::vector<dtPolyRef> island{mesh.getPolyRefBase(tile) | static_cast<dtPolyRef>(j)};
      if (tile->polys[j].flags & kSeen) continue;
      mesh.setPolyFlags(island[0], 1 | kSeen);
      float area = 0;
      // The list is also the queue and grows while it is walked, hence an index. A polygon is
      // marked when it is added, so it cannot enter twice.
      for (size_t next = 0; next < island.size(); next++) {
        const dtMeshTile* at = nullptr;
        const dtPoly* polygon = nullptr;
        mesh.getTileAndPolyByRefUnsafe(island[next], &at, &polygon);
        area += AreaOf(*at, *polygon);
        for (unsigned link = polygon->firstLink; link != DT_NULL_LINK; link = at->links[link].next) {
          const dtPolyRef other = at->links[link].ref;
          // If the flags cannot be read, the neighbour counts as seen and is left out.
          unsigned short flags = kSeen;
          mesh.getPolyFlags(other, &flags);
          if (flags & kSeen) continue;
          mesh.setPolyFlags(other, 1 | kSeen);
          island.push_back(other);
        }
      }
      // The swap leaves the former largest in `island`, to be judged below in its place. With 30,
      // 400 and 20, the 30 leads at first, is swapped out by the 400 and switched off; the 20
      // follows.
      if (area > largestArea) {
        std::swap(island, largest);
        std::swap(area, largestArea);
      }
      if (area < kSmallestIsland)
        for (dtPolyRef polygon : island) mesh.setPolyFlags(polygon, kSeen);
    }
  }
}

std::string BuildNavMesh(const NavGround& ground) {
  const Soup soup(ground);
  if (soup.bounds.Empty()) return {};
  NavMeshFile file{.origin = soup.bounds.low, .tileSize = kTileSize, .tiles = BuildTiles(soup)};
  if (file.tiles.empty()) return {};
  // Neighbouring tiles are only linked once they are in a mesh, and islands can reach over many
  // tiles. So the result is read back before they are looked for.
  const std::shared_ptr<NavMesh> mesh = NavMesh::Read(WriteNavMeshFile(file));
  if (!mesh) return {};
  SwitchSmallIslandsOff(*mesh->m_mesh);
  file.tiles.clear();
  const dtNavMesh& read = *mesh->m_mesh;
  // The flags lie inside the data of the tiles, so copying that data writes the switched-off
  // polygons too.
  for (int i = 0; i < read.getMaxTiles(); i++)
    if (const dtMeshTile* tile = read.getTile(i); tile->header)
      file.tiles.emplace_back(reinterpret_cast<const char*>(tile->data), static_cast<size_t>(tile->dataSize));
  return WriteNavMeshFile(file);
}

} // namespace orvane
