// The ground of a generated map from its cells: its shape, its tiles, and what they are painted with.
#pragma once
#include "engine/scenes/saved_map_info.h"
#include "engine/world/auto_scene_cfg.h"
#include "mapgen/caves/custom_terrain.h"
#include "mapgen/caves/mesh_generator.h"
#include "mapgen/look/map_picture.h"
#include "platform/collision/collision_mesh.h"

#include <memory>

namespace orvane {

struct PaintedGround {
  // Where the patches lie, and whether the ground has pictures for its layers at all.
  struct Paint {
    Noise::Setting noise;
    bool havePictures = false;
  };

  Grid2D<int32_t> map; // 0 floor, 1 wall
  MeshGenerator shape;
  TileMeshData tiles;
  CustomTerrain terrain;
  Grid2D<float> m_brushNoiseMap;
  std::vector<int32_t> m_iBaseBrushBlock;
  std::vector<GridPoint> trail;

  // A saved map brings what was drawn by chance; nothing is drawn then.
  void Build(Grid2D<int32_t> cells, const AutoSceneCfgInfo& cfg, const Paint& paint, const SavedMapInfo* saved);
  void Save(SavedMapInfo& into) const;

  MapPicture ToPicture() const;         // red the band, green the patches, blue the trail
  std::vector<Triangle> Ground() const; // what carries, also a little below the walls
  std::vector<Triangle> Walls() const;  // upright, through the height of the ground

  // None when it is not the map that these settings make.
  static std::optional<Grid2D<int32_t>> SavedCells(const SavedMapInfo& saved, const AutoGenMapInfo& info);
};

} // namespace orvane
