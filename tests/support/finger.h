// Where a test's finger goes down.
#pragma once
#include "platform/math.h"

namespace orvane {

class SceneObject;

// In pixels. With the layouts that players see, a widget that no finger can hit fails the test.
Vector2 PlaceOfFinger(const SceneObject& widget, const SceneObject& mainUI, bool mustHit);

} // namespace orvane
