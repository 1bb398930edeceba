/*
 * Builds a dungeon from a plan of rooms and then answers where one can stand in it. Create gets
 * the plan, recovered or new, and lays out the walls in m_map; ground, painted floor, objects and
 * ways all read m_map and so come after. BuildObjects must run before BuildWays, which hangs its
 * colliders on m_objects. On the way Furnish fills m_things, which IsWalkable reads together with
 * DistanceToWall; that distance also decides how the floor is painted and the map drawn.
 */
#include "mapgen/dungeon_builder.h"

#include "mapgen/look/cave_rock.h"
#include "mapgen/look/map_light.h"
#include "mapgen/map_objects.h"
#include "platform/navigation/nav_mesh.h"
#include "platform/object_template.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static constexpr float kTile = 7.5f; // for which the pieces and all that stands on tiles were drawn

void DungeonPieces::ReadFields(const TemplateFields& fields) {
  fields.Get("scale", m_cfg.Scale);
  fields.Get("wallDecrease", m_cfg.WallDecrease);
  fields.Get("wallIncrease", m_cfg.WallIncrease);
  m_cfg.Scale = std::clamp(m_cfg.Scale, 0.25f, 4.f);
}

// --- Building ---

bool DungeonBuilder::PlanRooms(const SavedMapInfo* saved) {
  // Recover and Generate both need these settings in place. If the saved plan cannot be recovered,
  // a new one is made, and m_recovered stays false so that Create leaves out the saved ground too.
  m_generator.size = {m_cfg.MapSizeX, m_cfg.MapSizeY};
  m_generator.roomCount = m_cfg.RoomCount;
  m_generator.HallwaysRate = m_cfg.HallwaysRate;
  m_recovered = saved && m_generator.Recover(saved->Recover2DData);
  return m_recovered || m_generator.Generate();
}

bool DungeonBuilder::Create(const AutoGenMapInfo* info, const std::vector<std::string>& layers,
                            const SavedMapInfo* saved) {
  if (info) m_cfg = info->m_autoSceneCfgInfo;
  // A saved map counts only for the configuration it was made with; without info there is no name
  // to compare, so it is dropped.
  if (saved && (!info || saved->m_strAutoSceneCfgName != info->name)) saved = nullptr;
  if (!PlanRooms(saved)) return false;
  m_map.Generate(m_generator, ReadPieces());
  int32_t width = m_cfg.m_iWidth, height = m_cfg.m_iWidth;
  m_map.CalcTerrainSize(width, height, m_cfg.m_fSquareWidth);
  // CalcTerrainSize measures the map before scaling, so the scale is applied here. The ground is
  // square and takes the longer side: 100 by 60 squares at scale 0.5 give 50.
  m_cfg.m_iWidth = std::max(static_cast<int32_t>(static_cast<float>(std::max(width, height)) * m_map.Scale()), 3);
  m_cfg.Is2DDungeon = true;
  m_paint.havePictures = layers.size() >= eTerrainLayerCount;
  m_ground.Build(Grid2D<int32_t>({m_cfg.m_iWidth, m_cfg.m_iWidth}), m_cfg, m_paint, m_recovered ? saved : nullptr);
  PaintFloor(info, layers);
  BuildObjects();
  BuildWays();
  return true;
}

static Bounds BoundsOf(const SceneObject& piece) { // about its place
  // The box starts as a point at the piece's own place and only grows: a renderer from x 1 to 3
  // gives 0 to 3. A piece without renderers gets an empty box.
  Vector3 low, high;
  for (const Renderer* renderer : piece.GetComponentsBelow<Renderer>(true)) {
    const Vector3 from = renderer->WorldBounds().Min() - piece.Position();
    const Vector3 to = renderer->WorldBounds().Max() - piece.Position();
    low = {std::min(low.x, from.x), std::min(low.y, from.y), std::min(low.z, from.z)};
    high = {std::max(high.x, to.x), std::max(high.y, to.y), std::max(high.z, to.z)};
  }
  return {(low + high) * 0.5f, high - low};
}

const SceneObject* DungeonBuilder::PieceSet() const {
  const int32_t number = m_cfg.DungeonMapCfgIndex;
  const SceneObject* wanted = number > 0 ? Object().Child("Pieces" + std::to_string(number)) : nullptr;
  return wanted ? wanted : Object().Child("Pieces");
}

// Without pieces the tiles are as large as they would be with them.
MapCfg DungeonBuilder::ReadPieces() const {
  constexpr float kHalf = kTile / 2;
  // In the order of eMapDir, as MapCfg::Calc takes the size of a tile from the distance between
  // the last and the second of these, here 7.5.
  static constexpr Vector3 kPlaces[] = {{-kHalf, 0, 0}, {-kHalf, 0, kHalf}, {0, 0, kHalf},  {kHalf, 0, kHalf},
                                        {kHalf, 0, 0},  {kHalf, 0, -kHalf}, {0, 0, -kHalf}, {-kHalf, 0, -kHalf}};
  const SceneObject* all = PieceSet();
  const auto* set = all ? all->GetComponent<DungeonPieces>() : nullptr;
  MapCfg pieces = set ? set->m_cfg : MapCfg();
  std::copy(std::begin(kPlaces), std::end(kPlaces), pieces.Prefabs.begin());
  // The order of the children matters: child number i is piece number i, first the eight places of
  // eMapDir, then the four corners. Children beyond the twelfth are ignored.
  for (size_t i = 0; all && i < std::min(all->Children().size(), pieces.Prefabs.size()); i++) {
    pieces.Prefabs[i] = all->Children()[i]->LocalPosition();
    pieces.bounds[i] = BoundsOf(*all->Children()[i]);
  }
  return pieces;
}

void DungeonBuilder::BuildObjects() {
  if (m_objects) m_objects->DestroyNow();
  m_objects = SceneObject::Create("Dungeon", &Object());
  const SceneObject* all = PieceSet();
  SceneObject* walls = SceneObject::Create("WallObjs", m_objects.Get());
  for (const DungeonMap::Piece& piece : m_map.pieces) {
    const auto prefab = static_cast<size_t>(piece.prefab);
    // A piece number without a child is not shown, but its wall still blocks, because BuildWays
    // works from linePoints.
    if (!all || prefab >= all->Children().size()) continue;
    SceneObject* copy = SceneObject::Instantiate(*all->Children()[prefab], walls);
    copy->SetPosition(m_map.InWorld(piece.position));
    copy->SetLocalScale({m_map.Scale(), 1, m_map.Scale()});
  }
  Furnish(*m_objects);
  const float reach = static_cast<float>(m_cfg.m_iWidth) * m_cfg.m_fSquareWidth / 2;
  AddMesh(*m_objects, "Floor", CaveFloorMesh(reach));
}

// Furniture stands along closed sides and in corners; where a room goes on, its way is free.
bool DungeonBuilder::StandsInTheWay(GridPoint tile, Vector3 place) const {
  constexpr float kSide = 1.2f, kCorner = 2.3f;
  // The place is measured on an unscaled tile with its edges at 3.75. At x 3, z 1.5 a thing is in
  // a corner and stays; at x 3, z 0.5 it is in the way if there is a tile to the right.
  if (std::abs(place.x) >= kCorner && std::abs(place.z) >= kSide) return false;
  const GridPoint sideways{place.x > kSide    ? 1
                           : place.x < -kSide ? -1
                                              : 0,
                           0},
      ahead{0, place.z > kSide    ? 1
               : place.z < -kSide ? -1
                                  : 0};
  // A zero direction would lead back to the tile itself, which exists, and so everything near the
  // middle would seem to stand in the way.
  const auto isOpen = [&](GridPoint way) { return way != GridPoint{} && m_map.Layout().HasTile(tile + way); };
  return isOpen(sideways) || isOpen(ahead);
}

bool DungeonBuilder::IsFurnished(Vector3 place) const {
  constexpr float kHero = 0.4f;
  return std::ranges::any_of(m_things, [&](const Thing& thing) {
    return std::hypot(thing.place.x - place.x, thing.place.z - place.z) < thing.reach + kHero;
  });
}

// The same things in the same rooms whenever the dungeon is built.
void DungeonBuilder::Furnish(SceneObject& parent) {
  m_things.clear();
  const Grid2D<Generator2D::CellType>& grid = m_map.Layout().grid;
  for (const int32_t id : m_map.UsedTiles()) {
    const GridPoint tile = grid.PointAt(id);
    const SceneObject* kinds = Object().Child(grid[tile] == Generator2D::Room ? "Rooms" : "Halls");
    if (!kinds || kinds->Children().empty()) continue;
    const size_t kind = static_cast<size_t>(tile.x * 3 + tile.y) % kinds->Children().size();
    SceneObject* things = SceneObject::Instantiate(*kinds->Children()[kind], &parent);
    things->SetPosition(m_map.TileCenter(tile));
    // On larger tiles things move apart but keep their own size: on a tile 15 wide, x 3 becomes 6.
    const float apart = m_map.TileSize() / kTile;
    // Loops over a copy of the list, since DestroyNow takes children away meanwhile.
    for (SceneObject* thing : std::vector(things->Children())) {
      const Vector3 place = thing->LocalPosition();
      thing->SetLocalPosition({place.x * apart, place.y, place.z * apart});
      if (!thing->GetComponentBelow<Collider>()) continue;
      const Bounds bounds = BoundsOf(*thing);
      // Tests the place from before the stretching, as the limits there belong to a tile 7.5 wide.
      if (StandsInTheWay(tile, place))
        thing->DestroyNow();
      else
        m_things.push_back({thing->Position(), std::max(bounds.size.x, bounds.size.z) / 2});
    }
  }
}

// --- Where one can be ---

float DungeonBuilder::HalfWall() const { return 0.6f * m_map.Scale(); }

// Looks at the cell of the place and the eight around it and measures to the nearest square of the
// other kind: from inside to missing tiles, from outside to existing ones. With none near, the
// result is one tile size, which is also the limit. In the middle of a 7.5 tile with a missing
// neighbour beside it, it is -3.75.
float DungeonBuilder::DistanceToWall(Vector3 place) const {
  const float size = m_map.TileSize(), half = size / 2;
  const Vector3 first = m_map.TileCenter({}) - Vector3{half, 0, half};
  const GridPoint cell{WholeBelow((place.x - first.x) / size), WholeBelow((place.z - first.z) / size)};
  const bool inside = m_map.Layout().HasTile(cell);
  float nearest = size;
  for (int32_t x = -1; x <= 1; x++)
    for (int32_t y = -1; y <= 1; y++) {
      const GridPoint other = cell + GridPoint{x, y};
      if (m_map.Layout().HasTile(other) == inside) continue;
      const Vector3 middle = m_map.TileCenter(other);
      // Zero while the place lies within the square's span on that axis: 5 away in x and 1 in z
      // from its middle, with half 3.75, gives 1.25 and 0.
      const float awayX = std::max(std::abs(place.x - middle.x) - half, 0.f);
      const float awayZ = std::max(std::abs(place.z - middle.z) - half, 0.f);
      nearest = std::min(nearest, std::hypot(awayX, awayZ));
    }
  return inside ? -nearest : nearest;
}

bool DungeonBuilder::IsWalkable(Vector3 place) const {
  return DistanceToWall(place) < -HalfWall() && !IsFurnished(place);
}

void DungeonBuilder::PaintFloor(const AutoGenMapInfo* info, const std::vector<std::string>& layers) {
  constexpr float kBand = 1.3f;
  MapPicture floor = m_ground.ToPicture();
  Grid2D<uint8_t> open(floor.Size());
  for (int32_t y = 0; y < floor.Size().y; y++)
    for (int32_t x = 0; x < floor.Size().x; x++) {
      const float half = m_ground.tiles.TileSize() / 2;
      const float wall = DistanceToWall(m_ground.tiles.Corner({x, y}) + Vector3{half, 0, half});
      open[{x, y}] = wall < 0;
      // At scale 1 a distance of -2 leaves both layers at 0, -1 and 0.3 fill only the first, and
      // 0.8 fills both.
      floor[{x, y}][0] = wall > -kBand ? 255 : 0;
      floor[{x, y}][3] = wall > HalfWall() ? 255 : 0;
    }
  floor.Soften(floor.Whole());
  const Vector3 corner = m_ground.tiles.Corner({});
  MapLight::GetInstance().Begin(info, layers, floor.ToPicture(),
                                {std::move(open), m_ground.tiles.TileSize(), {corner.x, corner.z}});
}

// What stands on the tiles blocks the ways, too.
void DungeonBuilder::BuildWays() {
  constexpr float kFoot = 1, kHigh = 14;
  std::vector<Triangle> ground, walls;
  for (const int32_t id : m_map.UsedTiles()) {
    const float half = m_map.TileSize() / 2;
    const Vector3 middle = m_map.TileCenter(m_map.Layout().grid.PointAt(id));
    const Vector3 a = middle + Vector3{-half, 0, -half}, b = middle + Vector3{-half, 0, half},
                  c = middle + Vector3{half, 0, half}, d = middle + Vector3{half, 0, -half};
    ground.push_back({a, b, c});
    ground.push_back({a, c, d});
  }
  for (size_t i = 1; i < m_map.linePoints.size(); i += 2) {
    const Vector3 from = m_map.InWorld(m_map.linePoints[i - 1]), to = m_map.InWorld(m_map.linePoints[i]);
    // Each wall is lengthened by HalfWall at both ends, so that walls meeting at a corner overlap.
    // At scale 1 a wall from z 0 to 7.5 reaches from -0.6 to 8.1, with faces 0.6 to either side.
    const Vector3 along = (to - from).Normalized() * HalfWall(), foot{0, -kFoot, 0}, top{0, kHigh, 0};
    if (from == to) continue;
    for (const float side : {-1.f, 0.f, 1.f}) { // both faces, and what is between them
      const Vector3 aside = Vector3{along.z, 0, -along.x} * side;
      const Vector3 start = from - along + aside, end = to + along + aside;
      walls.push_back({start + foot, start + top, end + top});
      walls.push_back({start + foot, end + top, end + foot});
    }
  }
  // The ground must hang on m_objects before the ways are built, because it is collected from
  // there.
  AddCollider(*m_objects, "Ground", kGroundLayer, std::move(ground));
  AddCollider(*m_objects, "Wall", kWallLayer, std::move(walls));
  SetWays(BuildNavMesh(CollectNavGround(*m_objects, 1u << kGroundLayer)));
}

// --- The map as others see it ---

void DungeonBuilder::Save(SavedMapInfo& into) const {
  PaintedMapBuilder::Save(into);
  into.Recover2DData = m_generator.SavedRecoverData;
}

std::optional<WalkableTile> DungeonBuilder::RandomGetWalkableTile() {
  constexpr int kTries = 10;
  std::optional<WalkableTile> found;
  DungeonMap::Spot spot;
  // Takes up to ten spots until one is walkable. If none is, the last is returned all the same; an
  // empty result means that the dungeon has no tiles.
  for (int i = 0; i < kTries && (!found || !IsWalkable(found->reference)); i++) {
    if (!m_map.RandomGetWalkableTile(true, spot)) break;
    const Vector3 place{spot.position.x, 0, spot.position.y};
    found = WalkableTile{place, place, spot.tileIdx};
  }
  return found;
}

std::vector<Vector3> DungeonBuilder::BorderPoints() const {
  constexpr float kApart = 3;
  // The spacing is counted before scaling: at scale 2, points 3 apart end up 6 apart.
  std::vector<Vector3> points = m_map.GetBorderPoints(kApart);
  for (Vector3& point : points) point = m_map.InWorld(point);
  return points;
}

Picture DungeonBuilder::DrawMap(int side) const {
  MapDrawing drawing = MapLight::GetInstance().StartDrawing();
  drawing.depth = [this](float x, float z) { return DistanceToWall({x, 0, z}); };
  drawing.border = BorderPoints();
  return drawing.Draw(side);
}

} // namespace orvane
