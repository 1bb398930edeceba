// Scans a scene from above for the ground on which creatures can walk. For tools: the game reads what they stored.
#pragma once
#include "platform/collision/collider.h"

#include <cstdint>
#include <vector>

namespace orvane {

enum eGridType : int32_t { eGT_none = 0, eGT_block = 1, eGT_walkable = 2 };
enum eCollisionMode : int32_t {
  eCM_NavMesh = 0, // the first surface on the layer of scans
  eCM_DownUp = 1   // the lowest one with enough room above it
};

// Looks for the surface under a point.
struct GraphCollision {
  float collisionheight = 2; // free height that a creature needs
  uint32_t heightMask = 0xFFFFFFFF;
  float checkHeight = 100; // from where it looks down
  eCollisionMode collisionMode = eCM_NavMesh;

  struct Surface {
    Vector3 point, normal;
    Collider* collider = nullptr;
    bool walkable = false;
  };
  Surface CheckHeight(Vector3 point) const;
};

class GridGenerate {
public:
  GraphCollision collision;
  float maxClimb = 0.6f; // between two neighbours; 0 for any
  float maxSlope = 45;   // degrees
  bool bCheckSlope = false;
  int32_t erodeIterations = 0;

  struct Result {
    int32_t width = 0, depth = 0; // cells
    std::vector<uint8_t> blocks;  // 1 a cell that blocks, row after row
    std::vector<float> heights;   // at the corners of whole units, one more than units on each side
  };
  Result Scan(int32_t width, int32_t depth, float nodeSize); // whole units

private:
  struct GridNode {
    Vector3 position;
    eGridType type = eGT_none;
    SceneObject* ground = nullptr;
    uint8_t flags = 0; // the neighbours that one can go to, as bits
  };
  GridNode Probe(int32_t x, int32_t z) const;
  const GridNode* Neighbour(int32_t x, int32_t z, int direction) const;
  void Connect();
  void BlockEdges(bool everywhere);
  float CornerHeight(int32_t x, int32_t z) const;

  std::vector<GridNode> m_nodes;
  int32_t m_width = 0, m_depth = 0;
  float m_nodeSize = 1;
};

} // namespace orvane
