// What the ground is painted with: a band along the walls, patches, and the trail that runs through the map. Corners
// of small tiles are painted, and a tile shows a layer as far as its corners have it.
#pragma once
#include "mapgen/caves/noise.h"
#include "mapgen/caves/tile_mesh_data.h"

namespace orvane {

enum TerrainLayer : int32_t { eBaseLayer, eWallLayer, eNoiseLayer, ePathLayer, eTerrainLayerCount };

class CustomTerrain {
public:
  // With the heights of noise above which a layer is painted.
  void SetLayerData(bool havePictures, const std::vector<float>& fHeightCmp);
  void InitTileLayerBase(const TileMeshData& tiles); // nothing is painted
  void PaintWall(const Grid2D<int32_t>& tileConfiguration);
  void PaintNoiseMap(TerrainLayer layer, const Grid2D<float>& noise);
  void PaintTile(GridPoint corner, TerrainLayer layer) { m_layers[corner] |= static_cast<uint8_t>(1 << layer); }

  bool IsPainted(GridPoint corner, TerrainLayer layer) const { return m_layers.Get(corner) >> layer & 1; }
  // Which corners of a tile have the layer: 1 top right, 2 top left, 4 bottom right, 8 bottom left.
  int32_t GetBlock(GridPoint tile, TerrainLayer layer) const;

  // Which variant of the base each corner of each tile shows. Only saved maps keep it: here the base has no variants.
  static std::vector<int32_t> GetTileLayerBaseBlock(const TileMeshData& tiles);

private:
  static constexpr float kNever = 1000;
  float m_heightCompare[eTerrainLayerCount] = {kNever, kNever, kNever, kNever};
  Grid2D<uint8_t> m_layers; // by the lower left corner of each small tile
};

} // namespace orvane
