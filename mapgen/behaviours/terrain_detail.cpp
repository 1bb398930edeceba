#include "mapgen/behaviours/terrain_detail.h"

#include "platform/random.h"

#include <algorithm>
#include <cmath>

namespace orvane {

// --- Grass ---

void TerrainDetail::Release(uint64_t id, Grid2D<int32_t>& grass) {
  for (const GridPoint cell : m_planted[id]) {
    const auto claims = m_claims.find(grass.GetIndex(cell));
    if (claims == m_claims.end() || --claims->second > 0) continue;
    m_claims.erase(claims);
    grass[cell] = 0;
  }
  m_planted[id].clear();
}

void TerrainDetail::PlantGrass(const Bounds& building, uint64_t id, float radius, size_t layer) {
  if (layer >= m_terrain.grass.size() || m_terrain.grass[layer].Data().empty()) return;
  Grid2D<int32_t>& grass = m_terrain.grass[layer];
  Release(id, grass);
  const float scale = static_cast<float>(grass.Width()) / m_terrain.width;
  const Vector3 low = building.Min() * scale, high = building.Max() * scale;
  const auto first = [&](float value) { return static_cast<int32_t>(std::max(value - radius, 0.f)); };
  const auto last = [&](float value, int32_t size) { return std::min(static_cast<int32_t>(value + radius), size - 1); };
  for (int32_t z = first(low.z); z <= last(high.z, grass.Height()); z++)
    for (int32_t x = first(low.x); x <= last(high.x, grass.Width()); x++) {
      const GridPoint cell{x, z};
      const auto at = [](int32_t value) { return static_cast<float>(value); };
      const bool inside = at(z) < high.z && at(z) > low.z && at(x) > low.x && at(x) < high.x;
      const int32_t key = grass.GetIndex(cell);
      if (!inside) {
        grass[cell] = 1;
        m_claims[key]++;
        m_planted[id].push_back(cell);
      } else if (const auto claims = m_claims.find(key); claims == m_claims.end() || --claims->second <= 0) {
        if (claims != m_claims.end()) m_claims.erase(claims);
        grass[cell] = 0;
      }
    }
}

// --- Soil ---

void TerrainDetail::PaintTerrain(const Bounds& building, uint64_t id, float brushRadius, float extension,
                                 float gridStep) {
  std::vector<PaintRecord>& records = m_painted[id];
  for (; !records.empty(); records.pop_back()) {
    const PaintRecord& record = records.back();
    for (size_t layer = 0; layer < record.weights.size(); layer++)
      for (int32_t y = 0; y < record.weights[layer].Height(); y++)
        for (int32_t x = 0; x < record.weights[layer].Width(); x++)
          m_terrain.weights[layer][record.from + GridPoint{x, y}] = record.weights[layer][{x, y}];
  }
  if (gridStep <= 0) return;
  const Vector3 corner = building.Min();
  const auto rows = static_cast<int32_t>((building.size.z + 2 * extension) / gridStep);
  const auto columns = static_cast<int32_t>((building.size.x + 2 * extension) / gridStep);
  for (int32_t row = 0; row < rows; row++)
    for (int32_t column = 0; column < columns; column++) {
      if (row > 0 && row < rows - 1 && column > 0 && column < columns - 1) continue;
      Stamp({corner.x - extension + static_cast<float>(column) * gridStep, 0,
             corner.z - extension + static_cast<float>(row) * gridStep},
            brushRadius, records);
    }
}

// What of a disc lies beyond the terrain is left out.
void TerrainDetail::Stamp(Vector3 position, float radius, std::vector<PaintRecord>& records) {
  if (m_terrain.weights.empty() || radius <= 0) return;
  const GridPoint size = m_terrain.weights[0].Size();
  const float x = std::floor(position.x / m_terrain.width * static_cast<float>(size.x));
  const float y = std::floor(position.z / m_terrain.depth * static_cast<float>(size.y));
  const auto clip = [](float value, int32_t end) { return std::clamp(static_cast<int32_t>(value), 0, end); };
  const GridPoint from{clip(x - radius, size.x), clip(y - radius, size.y)};
  const GridPoint to{clip(x + radius, size.x), clip(y + radius, size.y)};
  if (from.x >= to.x || from.y >= to.y) return;
  PaintRecord& record = records.emplace_back(PaintRecord{from, {}});
  record.weights.assign(m_terrain.weights.size(), Grid2D<float>({to.x - from.x, to.y - from.y}));
  for (int32_t row = from.y; row < to.y; row++)
    for (int32_t column = from.x; column < to.x; column++) {
      const GridPoint cell{column, row};
      const float away = std::hypot(static_cast<float>(column) - x, static_cast<float>(row) - y) / radius;
      const float strength = std::clamp(std::max(1 - away, 0.f) * Random::Range(3.f, 10.f), 0.f, 1.f);
      for (size_t layer = 0; layer < m_terrain.weights.size(); layer++) {
        float& weight = m_terrain.weights[layer][cell];
        record.weights[layer][{column - from.x, row - from.y}] = weight;
        weight = layer + 1 == m_terrain.weights.size() ? strength : layer == 0 ? 1 - strength : 0;
      }
    }
}

void TerrainDetail::Recover() {
  if (!m_terrain.grass.empty()) m_terrain.grass[0] = m_backup.grass[0];
  m_terrain.weights = m_backup.weights;
}

} // namespace orvane
