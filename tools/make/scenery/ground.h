// The ground of a map: hills around paths, a river with its banks, and how high it lies anywhere.
#pragma once
#include "platform/drawing/mesh.h"
#include "platform/picture.h"

#include <string>
#include <vector>

namespace orvane {

struct GroundPoint {
  Vector2 at;
  float height = 0; // of the way there
};
using GroundLine = std::vector<GroundPoint>;

struct GroundPlan {
  Vector2 from{-30, -30}, to{30, 30};    // corners of the map; the ground goes on beyond, until mist hides it
  std::vector<GroundLine> paths, rivers; // points along them
  float pathWidth = 2, riverWidth = 5;
  float hills = 3;   // height of the waves between paths
  float valley = 14; // paces from its paths to the rocks that close it
  float rocks = 7;   // how high these are
  uint32_t color = 0xA3A797;
  float seed = 2;
  float end = 64; // how far one can go from the middle, at most
};

class Ground {
public:
  explicit Ground(GroundPlan plan);

  float Height(float x, float z) const;
  float WayHeight(float x, float z) const; // how high the ways lie there
  float ToPath(float x, float z) const;    // 1 at the path's edge
  float ToRiver(float x, float z) const;   // 2.5 at the water's edge
  float Steepness(float x, float z) const;
  float Closes(float x, float z) const; // 0 in the open, 1 where one can go no further
  bool IsOnMap(Vector2 at) const;       // nobody comes to what lies beyond
  Rect Area() const;
  // In pieces, so that what is out of view costs nothing. Each stands where it belongs.
  std::vector<Rect> Parts() const;
  Mesh Piece(const Rect& part) const;

private:
  void AddWater(Mesh& mesh, Vector2 from, float side) const;

  GroundPlan m_plan;
  bool m_climbs = false; // any way
};

// The ground seen on a map: a square of this many paces around 0,0, north at the top.
Picture PaintMap(const Ground& ground, float side);

} // namespace orvane
