// What a scan of the ground stores of a map: which cells block, and how high its corners lie. Scenes do not hold these
// blocks; their names are known, so that tools can write and read them.
#pragma once
#include "engine/formats/datablock/data_block.h"

#include <vector>

namespace orvane {

// Cells of half a unit.
class TerrainBlockData : public DataBlock {
public:
  explicit TerrainBlockData(int32_t width = 0, int32_t depth = 0); // whole units, all cells free
  int32_t CellsWide() const { return 2 * m_nW; }
  int32_t CellsDeep() const { return 2 * m_nH; }
  bool GetTerrainBlock(int32_t x, int32_t z) const; // what lies outside blocks
  void SetTerrainBlock(int32_t x, int32_t z, bool blocked);

  bool ReadBlockData(StreamWrapper& stream) override;
  bool WriteBlockData(StreamWrapper& stream) override;

private:
  bool Holds(int32_t x, int32_t z) const { return x >= 0 && z >= 0 && x < CellsWide() && z < CellsDeep(); }
  struct Place {
    size_t byte;
    uint8_t bit;
  };
  Place PlaceOf(int32_t x, int32_t z) const;

  int32_t m_nW, m_nH;
  std::string m_cells; // four a byte, from the second bit on
};

// Heights at the corners of whole units.
class TerrainHeightData : public DataBlock {
public:
  // Of a map of this size, which has one corner more along each side.
  explicit TerrainHeightData(int32_t width = 0, int32_t depth = 0);
  void SetTerrainHeight(int32_t x, int32_t z, float height);
  float InterpolTerrainHeight(float x, float z) const; // 0 outside

  bool ReadBlockData(StreamWrapper& stream) override;
  bool WriteBlockData(StreamWrapper& stream) override;

private:
  int32_t m_nW, m_nH;
  std::vector<float> m_heights; // row by row
};

} // namespace orvane
