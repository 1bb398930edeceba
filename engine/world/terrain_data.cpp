/*
 * Keeps two grids of a map, blocked cells and corner heights, and reads and writes them as data
 * blocks. Both formats begin with the two sides, which ReadSize checks against the stream before
 * the grid is sized by them. Queries turn x and z into one index, with x running fastest.
 */
#include "engine/world/terrain_data.h"

#include "engine/core/debug_custom.h"
#include "engine/core/math_ex.h"
#include "engine/core/number.h"

namespace orvane {

// For cells this is also the number of bytes, because a unit has four cells and a byte holds four:
// 10 by 20 units make 800 cells in 200 bytes.
static size_t Area(int32_t width, int32_t depth) { return static_cast<size_t>(width) * static_cast<size_t>(depth); }

// Both sides, and whether the stream can hold so many records.
static bool ReadSize(StreamWrapper& stream, int64_t recordSize, int32_t& width, int32_t& depth) {
  stream.ReadInt(width);
  stream.ReadInt(depth);
  const bool sound = width >= 0 && depth >= 0 && width <= INT16_MAX && depth <= INT16_MAX &&
                     recordSize * width * depth <= stream.Length() - stream.GetOffset();
  // A bad size becomes 0 by 0, so the caller ends up with an empty block and returns false.
  if (!sound) width = depth = 0;
  return sound;
}

// --- Cells ---

TerrainBlockData::TerrainBlockData(int32_t width, int32_t depth)
    : DataBlock(strDBType::ms_AllType[eDB_Block], eDB_Block, &DataBlockFactoryManager::GetInstance()), m_nW(width),
      m_nH(depth), m_cells(Area(width, depth), '\0') {}

TerrainBlockData::Place TerrainBlockData::PlaceOf(int32_t x, int32_t z) const {
  const size_t cell = static_cast<size_t>(x) + static_cast<size_t>(z) * static_cast<size_t>(CellsWide());
  // The bits used are 2, 4, 8 and 16. With 8 cells in a row, x 5 and z 1 make cell 13, which is
  // byte 3 and bit 4.
  return {cell / 4, static_cast<uint8_t>(2 << cell % 4)};
}

bool TerrainBlockData::GetTerrainBlock(int32_t x, int32_t z) const {
  if (!Holds(x, z)) return true;
  const Place place = PlaceOf(x, z);
  return m_cells[place.byte] & place.bit;
}

void TerrainBlockData::SetTerrainBlock(int32_t x, int32_t z, bool blocked) {
  if (!Holds(x, z)) return;
  const Place place = PlaceOf(x, z);
  char& cells = m_cells[place.byte];
  cells = static_cast<char>(blocked ? cells | place.bit : cells & ~place.bit);
}

bool TerrainBlockData::ReadBlockData(StreamWrapper& stream) {
  const bool sound = ReadSize(stream, 1, m_nW, m_nH);
  const size_t size = Area(m_nW, m_nH);
  m_cells = stream.GetBytes(stream.GetOffset(), static_cast<int64_t>(size));
  // Makes the length fit the sides whatever GetBytes gave, as cells are indexed by the sides
  // alone; added bytes mean free cells.
  m_cells.resize(size);
  return sound;
}

bool TerrainBlockData::WriteBlockData(StreamWrapper& stream) {
  stream.WriteInt(m_nW);
  stream.WriteInt(m_nH);
  stream.Write(m_cells);
  return true;
}

// --- Heights ---

static const float kStepsPerUnit = 100; // of a stored height, to a unit

// Here the sides count corners, so a map of 10 by 20 units holds 11 by 21 heights.
TerrainHeightData::TerrainHeightData(int32_t width, int32_t depth)
    : DataBlock(strDBType::ms_AllType[eDB_Heights], eDB_Heights, &DataBlockFactoryManager::GetInstance()),
      m_nW(width + 1), m_nH(depth + 1), m_heights(Area(m_nW, m_nH)) {}

void TerrainHeightData::SetTerrainHeight(int32_t x, int32_t z, float height) {
  if (x >= 0 && z >= 0 && x < m_nW && z < m_nH) m_heights[static_cast<size_t>(x + z * m_nW)] = height;
}

float TerrainHeightData::InterpolTerrainHeight(float x, float z) const {
  const int64_t corner = Saturate<int32_t>(x) + int64_t{m_nW} * Saturate<int32_t>(z);
  // The farthest corner used is one row and one column on: with 11 corners a row, corner 13 also
  // needs 14, 24 and 25.
  if (corner < 0 || corner + m_nW + 1 >= int64_t{m_nW} * m_nH) {
    DebugCustom::LogWarning("InterpolTerrainHeight not find point");
    return 0;
  }
  const float* first = &m_heights[static_cast<size_t>(corner)];
  return MathEx::GetGroundHeight(x, z, {first[0], first[m_nW], first[1], first[m_nW + 1]});
}

bool TerrainHeightData::ReadBlockData(StreamWrapper& stream) {
  const bool sound = ReadSize(stream, sizeof(uint16_t), m_nW, m_nH);
  m_heights.resize(Area(m_nW, m_nH));
  for (float& height : m_heights) {
    uint16_t steps;
    stream.ReadUShort(steps);
    // 1234 steps are 12.34 units; 16 bits reach up to 655.35 and hold nothing below 0.
    height = static_cast<float>(steps) / kStepsPerUnit;
  }
  return sound;
}

bool TerrainHeightData::WriteBlockData(StreamWrapper& stream) {
  stream.WriteInt(m_nW);
  stream.WriteInt(m_nH);
  for (const float height : m_heights) stream.WriteUShort(Saturate<uint16_t>(height * kStepsPerUnit));
  return true;
}

} // namespace orvane
