// Shows what stands in a scene when it comes into the camera's view, hides it when it leaves, and forgets it after a
// while out of view. There is one scene at a time, so all of this is static.
#pragma once
#include "engine/world/scene_cfg.h"

namespace orvane {

class Quadtree {
public:
  static constexpr float kKeptHidden = 10; // seconds

  // A box around the map, halved so many times along each side.
  static void Init(Vector3 center, Vector3 size, int32_t levels);
  static void Build(const EntityInfoList& entities);
  static void ProcessVisible(float dt); // once a frame
  static void Shutdown();

  // The first look around is over: nothing in view waits for its model.
  static bool IsFirstLoaded();
  static int32_t MaxLOD(); // one more than the deepest level
};

} // namespace orvane
