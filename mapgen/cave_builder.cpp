#include "mapgen/cave_builder.h"

#include "mapgen/caves/border_objects.h"
#include "mapgen/caves/walkable_path.h"
#include "mapgen/look/map_light.h"
#include "mapgen/map_objects.h"
#include "platform/navigation/nav_mesh.h"
#include "platform/object_template.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

namespace orvane {

void CaveBuilder::ReadFields(const TemplateFields& fields) {
  PaintedMapBuilder::ReadFields(fields);
  fields.Get("fill", m_generator.randomFillPercent);
  if (fields.Get("seed", m_generator.seed)) m_generator.useRandomSeed = false;
}

// --- Building ---

static LampMap LampsFor(const TileMeshData& tiles) {
  Grid2D<uint8_t> open(tiles.Size());
  for (const TileMeshData::TileInfo& tile : tiles.Tiles()) open[tile.At()] = tile.m_bWalkable;
  const Vector3 corner = tiles.Corner({});
  return {std::move(open), tiles.TileSize(), {corner.x, corner.z}};
}

// A damaged record can hold anything, also what is no number.
static bool IsSound(const MapGameObjeInfo& object) {
  constexpr float kFarthest = 1000, kLargest = 10;
  const auto [x, y, z, w] = object.m_Rot;
  return std::ranges::all_of(std::array{object.m_vPos.x, object.m_vPos.y, object.m_vPos.z, x, y, z, w},
                             [](float part) { return std::fabs(part) < kFarthest; }) &&
         object.m_fScale > 0 && object.m_fScale < kLargest;
}

bool CaveBuilder::Create(const AutoGenMapInfo* info, const std::vector<std::string>& layers,
                         const SavedMapInfo* saved) {
  if (info) m_cfg = info->m_autoSceneCfgInfo;
  m_generator.width = m_generator.height = m_cfg.m_iWidth;
  std::optional<Grid2D<int32_t>> cells = saved && info ? PaintedGround::SavedCells(*saved, *info) : std::nullopt;
  m_recovered = cells.has_value();
  m_savedBorder.clear();
  if (m_recovered && std::ranges::all_of(saved->m_lstBorderGameObjects, IsSound))
    m_savedBorder = saved->m_lstBorderGameObjects;
  if (!m_recovered && m_generator.CreateMap(false)) cells = m_generator.map;
  if (!cells) return false;
  m_paint.havePictures = layers.size() >= eTerrainLayerCount;
  m_ground.Build(std::move(*cells), m_cfg, m_paint, m_recovered ? saved : nullptr);
  BuildObjects(info ? info->m_style : MapStyle());
  FindBlocks();
  SetWays({});
  BuildWays();
  MapLight::GetInstance().Begin(info, layers, m_ground.ToPicture().ToPicture(), LampsFor(m_ground.tiles));
  return true;
}

void CaveBuilder::BuildObjects(const MapStyle& style) {
  if (m_objects) m_objects->DestroyNow();
  m_objects = SceneObject::Create("Cave", &Object());
  AddCollider(*m_objects, "Ground", kGroundLayer, m_ground.Ground());
  AddCollider(*m_objects, "walls", kWallLayer, m_ground.Walls());
  m_rock.emplace(m_ground.shape, style);
  for (const auto& piece : m_rock->Pieces()) AddMesh(*m_objects, "Rock", piece);
  const float reach = static_cast<float>(m_ground.shape.tileConfiguration.Width()) * m_cfg.m_fSquareWidth / 2;
  AddMesh(*m_objects, "Floor", CaveFloorMesh(reach));
  SceneObject::Create("BorderObjectsFolder", m_objects.Get());
}

// Whether others can pass in front of what stands beside a wall.
bool CaveBuilder::HasWayPast(const MapGameObjeInfo& object) const {
  constexpr float kStep = 0.5f, kWide = 3.5f;
  for (const float turn : {-45.f, 0.f, 45.f}) {
    const Vector3 away = Quaternion::FromYaw(turn) * GeneratedMaps::ToRock(object) * -1;
    for (float far = 2 * kStep; far <= kWide; far += kStep)
      if (!m_ground.tiles.IsWalkable(m_ground.tiles.PosToTile(object.m_vPos + away * far))) return false;
  }
  return true;
}

// Whether it stands between two open sides, as in a narrow passage. Only where somebody fits is a side open.
bool CaveBuilder::PartsFloor(const Block& block) const {
  constexpr Vector3 kCorners[] = {{-1, 0, -1}, {1, 0, -1}, {1, 0, 1}, {-1, 0, 1}, {-1, 0, -1}};
  constexpr int kSteps = 12;
  constexpr float kWalker = 0.5f; // with what his ways keep from all that stands there
  const float reach = block.reach + kWalker;
  const auto isOpen = [&](Vector3 way) {
    const Vector3 place = block.middle + way * reach;
    return std::ranges::all_of(kCorners, [&](Vector3 side) { return IsWalkable(place + side * kWalker); });
  };
  bool wasOpen = isOpen(kCorners[0]);
  int changes = 0;
  for (size_t side = 1; side < std::size(kCorners); side++)
    for (int step = 1; step <= kSteps; step++) {
      const Vector3 along = (kCorners[side] - kCorners[side - 1]) * (static_cast<float>(step) / kSteps);
      const bool open = isOpen(kCorners[side - 1] + along);
      changes += std::exchange(wasOpen, open) != open;
    }
  return changes > 2;
}

// What stands there stops people: on the floor by its size, beside a wall as far as it comes out of the rock.
void CaveBuilder::FindBlocks() {
  constexpr float kLeast = 0.2f;
  m_blocks.clear();
  for (const MapGameObjeInfo& object : m_savedBorder) {
    BoundInfo bound;
    if (!ResBounds::GetResBounds(object.m_iResID, bound)) continue;
    Block block{object.m_vPos, bound.BlockedReach()};
    if (object.m_GameObjType == BorderObjType_Wall) {
      if (!HasWayPast(object)) continue;
      const float out = -bound.Bound.Min().z - m_cfg.m_fSquareWidth / 2;
      block.middle += GeneratedMaps::ToRock(object) * (-out / 2);
      block.reach = std::min(block.reach, out / 2);
    }
    if (block.reach > kLeast && !PartsFloor(block)) m_blocks.push_back(block);
  }
}

// A little above the floor, so that nobody fits below.
std::vector<Triangle> CaveBuilder::Obstacles() const {
  constexpr float kHeight = 0.5f;
  std::vector<Triangle> obstacles;
  for (const auto& [middle, reach] : m_blocks)
    AddSquare(middle + Vector3{-reach, kHeight, -reach}, 2 * reach, 2 * reach, obstacles);
  return obstacles;
}

void CaveBuilder::BuildWays() {
  NavGround floor{{}, Obstacles()};
  for (const auto& [a, b, c] : m_ground.shape.Floor()) floor.ground.push_back({a, b, c});
  m_madeWays = std::async(std::launch::async, [floor = std::move(floor)] { return BuildNavMesh(floor); });
  m_waysOutdated = false;
}

void CaveBuilder::OnFrame() {
  if (m_madeWays.valid() && m_madeWays.wait_for(std::chrono::seconds(0)) == std::future_status::ready)
    SetWays(m_madeWays.get());
  if (m_waysOutdated && !m_madeWays.valid()) BuildWays();
}

void CaveBuilder::Save(SavedMapInfo& into) const {
  PaintedMapBuilder::Save(into);
  into.m_lstBorderGameObjects = m_savedBorder;
}

// --- The map as others see it ---

std::optional<WalkableTile> CaveBuilder::RandomGetWalkableTile() {
  const TileMeshData::TileInfo* tile = m_ground.tiles.TakeRoomyTile();
  if (!tile) return {};
  return WalkableTile{m_ground.tiles.PlacementPoint(*tile), m_ground.tiles.Center(*tile), tile->m_iTileIndex};
}

bool CaveBuilder::IsWalkable(Vector3 place) const {
  const auto isIn = [&](const Block& block) {
    const Vector3 away = place - block.middle;
    return std::max(std::abs(away.x), std::abs(away.z)) < block.reach;
  };
  return m_ground.tiles.IsWalkable(m_ground.tiles.PosToTile(place)) && std::ranges::none_of(m_blocks, isIn);
}

void CaveBuilder::WearPaths(const std::vector<Vector3>& places) {
  for (const GridPoint tile : CalcSidePaths(m_ground.tiles, m_ground.trail, places))
    m_ground.terrain.PaintTile(tile, ePathLayer);
  MapLight::GetInstance().ChangeFloor(m_ground.ToPicture().ToPicture());
}

// --- The big map ---

std::vector<Vector3> CaveBuilder::BorderPoints() const {
  std::vector<Vector3> points;
  for (const MapGameObjeInfo& object : m_savedBorder)
    if (object.m_GameObjType == BorderObjType_Wall) points.push_back(object.m_vPos);
  return points;
}

Picture CaveBuilder::DrawMap(int side) const {
  if (!m_rock) return {};
  MapDrawing drawing = MapLight::GetInstance().StartDrawing();
  drawing.depth = [this](float x, float z) { return m_rock->Depth(x, z); };
  drawing.border = BorderPoints();
  constexpr float kApart = 1.3f;
  for (const GridPoint tile : m_ground.trail) {
    const Vector3 dot = m_ground.tiles.Corner(tile);
    const auto near = [&](Vector3 other) { return (other - dot).SqrLength() < kApart * kApart; };
    if (std::ranges::none_of(drawing.trail, near)) drawing.trail.push_back(dot);
  }
  return drawing.Draw(side);
}

// --- The border ---

// A saved border is of no use when the content has other models now.
static bool KnowsAll(const AutoSceneCfgInfo& cfg, const std::vector<MapGameObjeInfo>& border) {
  std::vector<int32_t> known = cfg.m_lstResIDs;
  known.insert(known.end(), cfg.GroundResIDs.begin(), cfg.GroundResIDs.end());
  for (const BorderRes& group : cfg.BorderGroupResIDs)
    known.insert(known.end(), group.ResIDs.begin(), group.ResIDs.end());
  return std::ranges::all_of(
      border, [&](const MapGameObjeInfo& object) { return std::ranges::find(known, object.m_iResID) != known.end(); });
}

std::vector<BorderObject> CaveBuilder::LayOutBorder(AutoSceneCfgInfo& settings) {
  if (m_savedBorder.empty() || !KnowsAll(settings, m_savedBorder))
    m_savedBorder = BorderObjects(settings, m_cfg.m_fSquareWidth)
                        .UpdateBoaderGameObjects(m_ground.shape.GetSimpledWallLines(), m_ground.tiles);
  FindBlocks();
  for (const auto& [middle, reach] : m_blocks) m_ground.tiles.Take(middle, reach);
  m_waysOutdated = !m_blocks.empty();
  std::vector<BorderObject> border;
  for (const MapGameObjeInfo& object : m_savedBorder)
    border.push_back({object, m_objects ? m_objects->Child("BorderObjectsFolder") : nullptr, false});
  return border;
}

} // namespace orvane
