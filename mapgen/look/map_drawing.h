// The map of a generated place as somebody would draw it on the way: blank paper where he has not been, a brush line
// along the rock with short strokes into it, pools washed in, the trail dotted.
#pragma once
#include "platform/math.h"
#include "platform/picture.h"

#include <functional>
#include <vector>

namespace orvane {

struct MapDrawing {
  using Value = std::function<float(float x, float z)>; // of a place in the world

  Rect area;                   // x and z; its near edge is the lower one of the picture
  Value depth;                 // into the rock; negative on the floor
  Value patches;               // 0 to 1: how much of one is here
  Value seen;                  // 0 to 1
  std::vector<Vector3> border; // where short strokes run into the rock
  std::vector<Vector3> trail;  // dots

  Picture Draw(int side) const;
};

} // namespace orvane
