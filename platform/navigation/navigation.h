// The navigation mesh of the present scene.
#pragma once
#include "platform/navigation/nav_mesh.h"

namespace orvane {

class Navigation {
public:
  static Navigation& GetInstance();

  // One at a time: a new one takes the old one's place. 0 for damaged data.
  int32_t Add(std::string_view file);
  bool Valid(int32_t mesh) const { return mesh != 0 && mesh == m_id; }
  void Remove(int32_t mesh);

  const NavMesh* Mesh() const { return m_mesh.get(); } // null without one
  std::optional<Vector3> Nearest(Vector3 point, float within = 100) const;
  NavPath FindPath(Vector3 from, Vector3 to) const;

private:
  friend class NavAgent;
  bool TakeSearch(); // few searches a frame, so that a crowd that starts at once makes no long one

  std::shared_ptr<const NavMesh> m_mesh;
  int32_t m_id = 0, m_lastId = 0;
  int64_t m_frame = -1;
  int m_searches = 0;
};

} // namespace orvane
