// The rock around a cave: a landscape that rises where the floor ends, never so high that it would hide floor behind it
// from the camera, which looks to +z.
#pragma once
#include "engine/world/auto_scene_cfg.h"
#include "mapgen/caves/mesh_generator.h"
#include "platform/drawing/mesh.h"

#include <memory>

namespace orvane {

class CaveRock {
public:
  CaveRock(const MeshGenerator& cave, const MapStyle& style);

  float Height(float x, float z) const { return Between(m_heights, x, z); }
  float Depth(float x, float z) const { return Between(m_depths, x, z); } // into the rock; negative on the floor
  std::vector<std::shared_ptr<const Mesh>> Pieces() const;                // small ones, of which a picture shows few

private:
  Vector2 PlaceOf(GridPoint at) const;
  GridPoint CellAt(float x, float z) const;
  void MeasureDepths(const MeshGenerator& cave);
  void Rise(const MapStyle& style);
  float Between(const Grid2D<float>& values, float x, float z) const;
  std::shared_ptr<const Mesh> Piece(GridPoint from) const;

  float m_reach = 0; // from the middle to each side
  Grid2D<float> m_depths, m_heights;
};

// The flat ground below a map, in squares small enough to follow the bend of the world.
std::shared_ptr<const Mesh> CaveFloorMesh(float reach);

} // namespace orvane
