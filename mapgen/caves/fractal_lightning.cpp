#include "mapgen/caves/fractal_lightning.h"

#include "platform/random.h"

namespace orvane {

void FractalLightning::GetFractcalLightning(LightningSegment& segment, int32_t fractalTime) const {
  if (!segment.isLeaf() || fractalTime > maxFractalTime) return;
  const float strength = std::exp(-static_cast<float>(fractalTime) * baseAttenuation);
  const auto aside = [&](Vector3 way) { return way * (strength * Random::Range(offsetRange.x, offsetRange.y)); };
  Vector3 place = segment.Middle() + aside(forward);
  place += aside(right);
  segment.LeftChild = std::make_unique<LightningSegment>(segment.start, place);
  segment.RightChild = std::make_unique<LightningSegment>(place, segment.end);
  GetFractcalLightning(*segment.LeftChild, fractalTime + 1);
  GetFractcalLightning(*segment.RightChild, fractalTime + 1);
  if (Random::Value() >= branchChance) return;
  Vector3 tip = segment.Middle() + aside(forward);
  tip += aside(right);
  tip += aside(direction);
  segment.Branch = std::make_unique<LightningSegment>(place, tip);
  GetFractcalLightning(*segment.Branch, fractalTime + 1);
}

} // namespace orvane
