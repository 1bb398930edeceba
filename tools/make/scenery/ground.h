// The ground of a map: hills around paths, a river with its banks, and how high it lies anywhere.
#pragma once
#include "platform/drawing/mesh.h"
#include "platform/picture.h"

#include <string>
#include <vector>

namespace orvane {

struct GroundPlan {
  Vector2 from{-30, -30}, to{30, 30};              // corners of the map; the ground goes on beyond, until mist hides it
  std::vector<std::vector<Vector2>> paths, rivers; // points along them
  float pathWidth = 2, riverWidth = 5;
  float hills = 3;      // height of the waves between paths
  float slopes = 0.09f; // how quickly it rises far from them
  uint32_t color = 0xA3A797;
  float seed = 2;
};

class Ground {
public:
  explicit Ground(GroundPlan plan);

  float Height(float x, float z) const;
  float ToPath(float x, float z) const;  // 1 at the path's edge
  float ToRiver(float x, float z) const; // 2.5 at the water's edge
  // In pieces, so that what is out of view costs nothing. Each stands where it belongs.
  std::vector<Mesh> Pieces() const;

private:
  Mesh Piece(Vector2 from, float side) const;
  void AddWater(Mesh& mesh, Vector2 from, float side) const;

  GroundPlan m_plan;
};

// The ground seen on a map: a square of this many paces around 0,0, north at the top.
Picture PaintMap(const Ground& ground, float side);

} // namespace orvane
