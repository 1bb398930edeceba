/*
 * Makes the shape, tiles, paint and trail of a ground from its cells, and derives from them a
 * picture for the eye and triangles for collision. Build comes first, since the other methods
 * except SavedCells read what it filled. Save writes the cells, and SavedCells checks them and
 * gives them back in the form that Build takes.
 */
#include "mapgen/painted_ground.h"

#include "mapgen/caves/walkable_path.h"
#include "mapgen/map_objects.h"

#include <algorithm>

namespace orvane {

// The order matters: the shape yields the squares, the tiles are made from these, and the terrain
// needs the tiles before it can be painted. Of a saved map only the base blocks are used here; the
// noise is calculated again from its setting.
void PaintedGround::Build(Grid2D<int32_t> cells, const AutoSceneCfgInfo& cfg, const Paint& paint,
                          const SavedMapInfo* saved) {
  map = std::move(cells);
  shape.GenerateMesh(map, cfg.m_iBorderWidth, cfg.WalkableGridExpandWidth, cfg.m_fSquareWidth);
  tiles = TileMeshData(shape.tileConfiguration, cfg.m_fSquareWidth);
  terrain.SetLayerData(paint.havePictures, cfg.m_lstHeightCmp);
  terrain.InitTileLayerBase(tiles);
  m_brushNoiseMap = Noise::CalcNoise(shape.tileConfiguration, paint.noise);
  terrain.PaintNoiseMap(eNoiseLayer, m_brushNoiseMap);
  // A builder may build again, and a 2D dungeon would otherwise keep the trail of the map before.
  trail.clear();
  if (!cfg.Is2DDungeon) { // whose floor goes on below its walls
    terrain.PaintWall(shape.tileConfiguration);
    trail = CalcWalkablePath(tiles);
    for (const GridPoint tile : trail) terrain.PaintTile(tile, ePathLayer);
  }
  // There are four blocks to a tile, so 100 tiles need 400; a list of another length is replaced
  // by a new one.
  const bool known = saved && saved->m_iBaseBrushBlock.size() == 4 * tiles.Tiles().size();
  m_iBaseBrushBlock = known ? saved->m_iBaseBrushBlock : CustomTerrain::GetTileLayerBaseBlock(tiles);
}

// --- Saved maps: column after column ---

template <class T> static MapGrid<T> ToSaved(const Grid2D<T>& grid) {
  // Cell {x, y} lands at x * height + y, which SavedCells relies on: with a height of 3, {2, 1} is
  // value 7.
  MapGrid<T> saved{grid.Width(), grid.Height(), {}};
  for (int32_t x = 0; x < grid.Width(); x++)
    for (int32_t y = 0; y < grid.Height(); y++) saved.values.push_back(grid[{x, y}]);
  return saved;
}

void PaintedGround::Save(SavedMapInfo& into) const {
  into.m_map = ToSaved(map);
  into.m_brushNoiseMap = ToSaved(m_brushNoiseMap);
  into.m_iBaseBrushBlock = m_iBaseBrushBlock;
}

std::optional<Grid2D<int32_t>> PaintedGround::SavedCells(const SavedMapInfo& saved, const AutoGenMapInfo& info) {
  const int32_t side = info.m_autoSceneCfgInfo.m_iWidth;
  const MapGrid<int32_t>& map = saved.m_map;
  // A negative side counts as 0, since the cast would turn it into a huge number.
  const auto count = static_cast<size_t>(std::max(side, 0)) * static_cast<size_t>(std::max(side, 0));
  // The count is compared before any value is indexed below.
  if (saved.m_strAutoSceneCfgName != info.name || map.rows != side || map.columns != side || map.values.size() != count)
    return {};
  if (std::ranges::any_of(map.values, [](int32_t cell) { return cell != 0 && cell != 1; })) return {};
  // A map without any floor is refused, and so is an empty one.
  if (std::ranges::count(map.values, 0) == 0) return {};
  Grid2D<int32_t> cells({side, side});
  for (int32_t x = 0; x < side; x++)
    for (int32_t y = 0; y < side; y++) cells[{x, y}] = map.values[static_cast<size_t>(x * side + y)];
  return cells;
}

// --- For the eye and the feet ---

MapPicture PaintedGround::ToPicture() const {
  MapPicture picture(tiles.Size());
  for (int32_t y = 0; y < tiles.Size().y; y++)
    for (int32_t x = 0; x < tiles.Size().x; x++) {
      for (const TerrainLayer layer : {eWallLayer, eNoiseLayer, ePathLayer}) {
        // Paint lies on the corners of tiles, so a texel counts its four: one gives 63, two 126,
        // three 189. Four would give only 252, hence the 255 of its own.
        constexpr int kCorner = 255 / 4;
        int corners = 0;
        for (const GridPoint corner : {GridPoint{0, 0}, {1, 0}, {0, 1}, {1, 1}})
          corners += terrain.IsPainted(GridPoint{x, y} + corner, layer);
        picture[{x, y}][static_cast<size_t>(layer - 1)] = static_cast<uint8_t>(corners == 4 ? 255 : corners * kCorner);
      }
    }
  picture.Soften(picture.Whole());
  return picture;
}

std::vector<Triangle> PaintedGround::Ground() const {
  std::vector<Triangle> triangles;
  const Grid2D<int32_t>& squares = shape.tileConfiguration;
  for (int32_t y = 0; y < squares.Height(); y++)
    for (int32_t x = 0; x < squares.Width(); x++) {
      // Joins neighbouring squares of a row into one wide rectangle, to have fewer triangles: 0 1
      // 1 1 0 gives one from 1 with a width of 3. Beyond the row Get returns the 0 that ends the
      // run.
      const int32_t from = x;
      while (squares.Get({x, y}, 0) != 0) x++;
      if (x > from)
        AddSquare(tiles.Corner({from * 2, y * 2}), static_cast<float>(x - from) * shape.squareSize, shape.squareSize,
                  triangles);
    }
  return triangles;
}

std::vector<Triangle> PaintedGround::Walls() const {
  constexpr float kHigh = 2.5f;
  std::vector<Triangle> triangles;
  for (const WallLine& line : shape.GetSimpledWallLines()) {
    // The wall reaches 2.5 above and below its line, 5 in all, and has no thickness.
    const Vector3 up{0, kHigh, 0};
    triangles.push_back({line.vStart - up, line.vStart + up, line.vEnd + up});
    triangles.push_back({line.vStart - up, line.vEnd + up, line.vEnd - up});
  }
  return triangles;
}

} // namespace orvane
