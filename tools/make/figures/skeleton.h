// Bones, and how they stand at one moment.
#pragma once
#include "platform/math.h"

#include <string>
#include <vector>

namespace orvane {

struct Bone {
  std::string name;
  int parent = -1;   // always an earlier bone
  Vector3 place;     // at rest, in the figure's own space; at rest no bone is turned
  Quaternion turn;   // of a bone that only carries things: how these are turned in it
  bool moves = true; // false for one that only carries things
};
using Skeleton = std::vector<Bone>;

struct Stance { // in the figure's own space
  std::vector<Quaternion> turns;
  std::vector<Vector3> places;

  explicit Stance(size_t bones) : turns(bones), places(bones) {}
  // Puts a bone where it hangs on its parent.
  void Attach(const Skeleton& skeleton, int bone) {
    const int parent = skeleton[bone].parent;
    places[bone] = places[parent] + turns[parent] * (skeleton[bone].place - skeleton[parent].place);
  }
};

} // namespace orvane
