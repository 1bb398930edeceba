// Keeps a fast body from passing through thin colliders between two physics steps. Models of creatures that have it in
// their layout are watched from their loading on.
#pragma once
#include "platform/component.h"
#include "platform/math.h"

#include <functional>

namespace orvane {

class GoThroughCheck : public Component {
public:
  static constexpr float fDistacne = 0.5f; // looked ahead, and kept from what it hits

  uint32_t layerMask = 1u << 13;
  float skinWidth = 0.1f; // share of the smallest extent that is kept as a margin

  // `waiting` says whether the entity waits for a place; then nothing is checked.
  void Init(std::function<bool()> waiting);
  bool Blocked() const { return bPreBlock; } // it stands on a cell that blocks

protected:
  void OnEnabled() override;
  void OnFixedStep() override;

private:
  Unshared<std::function<bool()>> m_waiting;
  float partialExtent = 0;
  Vector3 previousPosition;
  bool bLastUpdatedPos = false, bPreBlock = false;
};

} // namespace orvane
