// Grass and the soil around buildings on a terrain. Each building can be planted again elsewhere, and all of it taken
// back.
#pragma once
#include "mapgen/grid2d.h"
#include "platform/bounds.h"

#include <map>
#include <vector>

namespace orvane {

// A terrain that begins at the world's middle: how much grass grows in each cell of a square grid, and how much each
// texture counts in each cell of another.
struct TerrainLayers {
  float width = 1, depth = 1;
  std::vector<Grid2D<int32_t>> grass;
  std::vector<Grid2D<float>> weights;
};

class TerrainDetail {
public:
  explicit TerrainDetail(TerrainLayers& terrain) : m_terrain(terrain), m_backup(terrain) {}

  // Around a building, not below it. A cell keeps its grass as long as one of several buildings claims it.
  void PlantGrass(const Bounds& building, uint64_t id, float radius, size_t layer);
  // The last texture, in soft discs on a ring around it.
  void PaintTerrain(const Bounds& building, uint64_t id, float brushRadius, float extension, float gridStep);
  void Recover(); // the first layer of grass and all weights as they were

private:
  struct PaintRecord { // what was there before
    GridPoint from;
    std::vector<Grid2D<float>> weights;
  };
  void Release(uint64_t id, Grid2D<int32_t>& grass);
  void Stamp(Vector3 position, float radius, std::vector<PaintRecord>& records);

  TerrainLayers& m_terrain;
  const TerrainLayers m_backup;
  std::map<uint64_t, std::vector<GridPoint>> m_planted;
  std::map<int32_t, int32_t> m_claims; // by cell
  std::map<uint64_t, std::vector<PaintRecord>> m_painted;
};

} // namespace orvane
