// The ground on which creatures can walk, as polygons, and the ways over it.
#pragma once
#include "platform/collision/collision_mesh.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class dtNavMesh;
class dtNavMeshQuery;

namespace orvane {

class SceneObject;

// What a mesh is made from. Triangles run clockwise seen from their front.
struct NavGround {
  std::vector<Triangle> ground;    // walkable where it is flat enough
  std::vector<Triangle> obstacles; // never walkable
};

// From the colliders of a tree: those on `groundLayers` carry, the others block.
NavGround CollectNavGround(const SceneObject& root, uint32_t groundLayers);

// The mesh as a file; empty when nobody can walk anywhere. Takes about a tenth of a second for 128 × 128 units, on
// several threads, and may run on any.
std::string BuildNavMesh(const NavGround& ground);

struct NavPath {
  std::vector<Vector3> corners; // from the start on; none without a way
  bool complete = false;        // otherwise it leads as near as one can get

  float Length() const;
};

class NavMesh {
public:
  static std::shared_ptr<NavMesh> Read(std::string_view file); // null for a damaged file
  ~NavMesh();

  // By its ground position first: callers often do not know the height.
  std::optional<Vector3> Nearest(Vector3 point, float within = 100) const;
  NavPath FindPath(Vector3 from, Vector3 to) const;
  Vector3 Slide(Vector3 from, Vector3 to) const; // as far towards `to` as the mesh allows

private:
  friend std::string BuildNavMesh(const NavGround& ground);
  struct Place {
    uint32_t polygon = 0;
    Vector3 point;
  };
  NavMesh();
  bool Prepare();
  Place Find(Vector3 point, float within) const;

  std::unique_ptr<dtNavMesh, void (*)(dtNavMesh*)> m_mesh;
  std::unique_ptr<dtNavMeshQuery, void (*)(dtNavMeshQuery*)> m_query;
};

} // namespace orvane
