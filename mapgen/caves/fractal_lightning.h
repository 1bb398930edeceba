// A bolt of lightning that breaks into shorter and shorter pieces and branches on the way.
#pragma once
#include "platform/math.h"

#include <cstdint>
#include <memory>

namespace orvane {

struct LightningSegment {
  Vector3 start, end;
  std::unique_ptr<LightningSegment> LeftChild, RightChild, Branch;

  LightningSegment(Vector3 from, Vector3 to) : start(from), end(to) {}
  Vector3 Middle() const { return end - start; } // the way, not the place
  bool isLeaf() const { return !LeftChild && !RightChild; }
};

struct FractalLightning {
  int32_t maxFractalTime = 5; // how often pieces break
  float baseAttenuation = 0.5f;
  Vector2 offsetRange{-1, 1}; // how far a break lies aside
  Vector3 direction, forward{0, 0, 1}, right{1, 0, 0};
  float branchChance = 0.3f;

  void GetFractcalLightning(LightningSegment& segment, int32_t fractalTime) const;
};

} // namespace orvane
