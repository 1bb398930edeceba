#include "mapgen/caves/custom_terrain.h"

#include "engine/core/debug_custom.h"
#include "mapgen/caves/mesh_generator.h"
#include "platform/random.h"

#include <algorithm>

namespace orvane {

void CustomTerrain::SetLayerData(bool havePictures, const std::vector<float>& fHeightCmp) {
  if (!havePictures) DebugCustom::LogError("SetLayerData Error");
  std::ranges::fill(m_heightCompare, kNever);
  if (havePictures)
    std::copy_n(fHeightCmp.begin(), std::min(fHeightCmp.size(), std::size(m_heightCompare)), m_heightCompare);
}

void CustomTerrain::InitTileLayerBase(const TileMeshData& tiles) { m_layers = Grid2D<uint8_t>(tiles.Size()); }

std::vector<int32_t> CustomTerrain::GetTileLayerBaseBlock(const TileMeshData& tiles) {
  std::vector<int32_t> blocks;
  for (size_t i = 0; i < tiles.Tiles().size(); i++) blocks.insert(blocks.end(), 4, Random::Range(0, 2) ? 15 : 0);
  return blocks;
}

void CustomTerrain::PaintWall(const Grid2D<int32_t>& squares) {
  for (int32_t y = 0; y < m_layers.Height(); y++)
    for (int32_t x = 0; x < m_layers.Width(); x++)
      if (const int32_t configuration = squares[{x / 2, y / 2}]; configuration > 0 && configuration < eAllFloor)
        PaintTile({x, y}, eWallLayer);
}

void CustomTerrain::PaintNoiseMap(TerrainLayer layer, const Grid2D<float>& noise) {
  for (int32_t y = 0; y < noise.Height(); y++)
    for (int32_t x = 0; x < noise.Width(); x++)
      if (noise[{x, y}] >= m_heightCompare[layer]) PaintTile({x, y}, layer);
}

int32_t CustomTerrain::GetBlock(GridPoint tile, TerrainLayer layer) const {
  const auto corner = [&](int32_t x, int32_t y) { return IsPainted(tile + GridPoint{x, y}, layer); };
  return corner(1, 1) + 2 * corner(0, 1) + 4 * corner(1, 0) + 8 * corner(0, 0);
}

} // namespace orvane
