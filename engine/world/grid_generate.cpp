/*
 * Turns a scene into a grid of free and blocked cells and a grid of heights at whole units. Scan
 * probes the middle of each node from above, Connect notes which neighbours can be reached, and
 * BlockEdges blocks nodes that lack one of the eight. BlockEdges relies on the flags of the latest
 * Connect, so the two run as a pair. They share m_nodes, stored row after row as x + z * m_width.
 */
#include "engine/world/grid_generate.h"

#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "platform/collision/collisions.h"
#include "platform/degrees.h"
#include "platform/scene_object.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace orvane {

static const int kGroundLayer = 11, kObstacleLayer = 13, kBorderLayer = 14, kScanLayer = 31;
static const float kErrorMargin = 0.005f;

// --- One point ---

static const RayHit& ChooseSurface(std::vector<RayHit>& hits, float freeHeight) {
  // The farthest hit, which is the lowest surface, comes first and the highest last. The list must
  // not be empty.
  std::sort(hits.begin(), hits.end(), [](const RayHit& a, const RayHit& b) { return a.distance > b.distance; });
  for (const RayHit& hit : hits) {
    const int layer = hit.collider->Object().Layer();
    // One hit on ground or border is enough to make the highest surface win, whatever layer that
    // one is on.
    if (layer == kGroundLayer || layer == kBorderLayer) return hits.back(); // the highest
  }
  // With hits at 100, 99 and 96 and a free height of 2, the gap of 1 is too small and the gap of 3
  // fits, so the surface at 99 is taken.
  for (size_t i = 0; i + 1 < hits.size(); i++) // the lowest with room above it
    if (hits[i].distance - hits[i + 1].distance >= freeHeight) return hits[i];
  return hits.back();
}

GraphCollision::Surface GraphCollision::CheckHeight(Vector3 point) const {
  const Vector3 from = point + Vector3{0, checkHeight, 0};
  const uint32_t layers = collisionMode == eCM_NavMesh ? 1u << kScanLayer : heightMask;
  // The ray ends slightly below the point, so that a surface exactly at its height is not missed.
  // Deeper ones are not found.
  std::vector<RayHit> hits = Collisions::GetInstance().AllHits(from, {0, -1, 0}, checkHeight + kErrorMargin, layers);
  if (hits.empty()) return {.point = point};
  const RayHit& hit = collisionMode == eCM_NavMesh ? *std::ranges::min_element(hits, {}, &RayHit::distance)
                                                   : ChooseSurface(hits, collisionheight);
  const bool obstacle = collisionMode == eCM_DownUp && hit.collider->Object().Layer() == kObstacleLayer;
  return {hit.point, hit.normal, hit.collider, !obstacle};
}

GridGenerate::GridNode GridGenerate::Probe(int32_t x, int32_t z) const {
  // Node 3 of size 0.5 has its middle at 1.75.
  const Vector3 middle{(static_cast<float>(x) + 0.5f) * m_nodeSize, 0, (static_cast<float>(z) + 0.5f) * m_nodeSize};
  const GraphCollision::Surface surface = collision.CheckHeight(middle);
  GridNode node{.position = surface.point};
  if (!surface.walkable) return node;
  node.type = eGT_walkable;
  // Set just for nodes that had a walkable surface; BlockEdges reads it only for the type
  // eGT_walkable, so it is never null there.
  node.ground = &surface.collider->Object();
  // A surface without a normal does not count as steep. At 45 degrees the limit for normal.y is
  // about 0.707.
  const bool steep = surface.normal != Vector3() && surface.normal.y < std::cos(maxSlope * kDegree);
  if (bCheckSlope && steep) node.type = eGT_block;
  return node;
}

// --- Neighbours ---

const GridGenerate::GridNode* GridGenerate::Neighbour(int32_t x, int32_t z, int direction) const {
  // The place in this table is also the bit in GridNode::flags: direction 1, towards larger x, is
  // the bit of value 2.
  static const int8_t steps[8][2] = {{0, -1}, {1, 0}, {0, 1}, {-1, 0}, {1, -1}, {1, 1}, {-1, 1}, {-1, -1}};
  x += steps[direction][0], z += steps[direction][1];
  if (x < 0 || z < 0 || x >= m_width || z >= m_depth) return nullptr;
  return &m_nodes[static_cast<size_t>(x + z * m_width)];
}

void GridGenerate::Connect() {
  for (int32_t z = 0; z < m_depth; z++) {
    for (int32_t x = 0; x < m_width; x++) {
      GridNode& node = m_nodes[static_cast<size_t>(x + z * m_width)];
      // Cleared for blocked nodes too, so nothing from an earlier round remains.
      node.flags = 0;
      for (int direction = 0; node.type == eGT_walkable && direction < 8; direction++) {
        const GridNode* other = Neighbour(x, z, direction);
        const bool reachable = other && other->type == eGT_walkable &&
                               (maxClimb == 0 || std::fabs(other->position.y - node.position.y) <= maxClimb);
        if (reachable) node.flags = static_cast<uint8_t>(node.flags | 1 << direction);
      }
    }
  }
}

// What lies at an edge is no place to walk, except on grounds that are marked as safe up to theirs.
void GridGenerate::BlockEdges(bool everywhere) {
  for (GridNode& node : m_nodes) {
    // 0xFF means that all eight neighbours can be reached. Nodes at the rim of the grid never have
    // it.
    if (node.type != eGT_walkable || node.flags == 0xFF) continue;
    const bool safe = node.ground->Layer() == kBorderLayer || node.ground->Tag() == "CanWalkingNav";
    // The flags are not touched here, so one call takes off a single ring however the loop runs.
    if (everywhere || !safe) node.type = eGT_block;
  }
}

// --- The whole ground ---

float GridGenerate::CornerHeight(int32_t x, int32_t z) const {
  // Nodes per unit. With nodes of 0.5 it is 2, and corner 3 averages nodes 5 and 6, whose middles
  // at 2.75 and 3.25 lie on either side of it. Nodes outside the grid are left out of the average.
  const int32_t each = static_cast<int32_t>(1 / m_nodeSize);
  float sum = 0, count = 0;
  for (int32_t nodeZ = z * each - each / 2; nodeZ <= z * each; nodeZ++) {
    for (int32_t nodeX = x * each - each / 2; nodeX <= x * each; nodeX++) {
      if (nodeX < 0 || nodeZ < 0 || nodeX >= m_width || nodeZ >= m_depth) continue;
      sum += m_nodes[static_cast<size_t>(nodeX + nodeZ * m_width)].position.y;
      count++;
    }
  }
  return count > 0 ? sum / count : 0;
}

GridGenerate::Result GridGenerate::Scan(int32_t width, int32_t depth, float nodeSize) {
  if (SceneObject* old = SceneObject::Find("MHGridBHs")) old->Destroy();
  // Written as a negation so that a node size that is not a number is refused as well.
  if (!(nodeSize > 0) || width <= 0 || depth <= 0) return {};
  m_nodeSize = nodeSize;
  m_width = Saturate<int16_t>(static_cast<float>(width) / nodeSize);
  m_depth = Saturate<int16_t>(static_cast<float>(depth) / nodeSize);
  Result result{m_width, m_depth};
  result.blocks.assign(static_cast<size_t>(m_width) * static_cast<size_t>(m_depth), 1);
  result.heights.assign(static_cast<size_t>(width + 1) * static_cast<size_t>(depth + 1),
                        -std::numeric_limits<float>::infinity());
  // Above 1 the nodes per unit in CornerHeight would be 0. The result then stays as filled: all
  // cells blocked, all heights minus infinity.
  if (nodeSize > 1) return result;
  if (m_width > 1024 || m_depth > 1024) DebugCustom::LogError("One of the grid's sides is longer than 1024 nodes");

  m_nodes.clear();
  for (int32_t z = 0; z < m_depth; z++)
    for (int32_t x = 0; x < m_width; x++) m_nodes.push_back(Probe(x, z));
  Connect();
  BlockEdges(false);
  // Each round takes off one more ring, safe grounds included. Of a lone 5 by 5 patch on unmarked
  // ground the first pass leaves 3 by 3, and one round leaves the middle node.
  for (int32_t i = 0; i < erodeIterations; i++) {
    Connect();
    BlockEdges(true);
  }
  for (size_t i = 0; i < m_nodes.size(); i++) result.blocks[i] = m_nodes[i].type != eGT_walkable;
  for (int32_t z = 0; z <= depth; z++)
    for (int32_t x = 0; x <= width; x++) result.heights[static_cast<size_t>(x + z * (width + 1))] = CornerHeight(x, z);
  return result;
}

} // namespace orvane
