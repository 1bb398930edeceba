// Operations on trees of widgets.
#pragma once
#include "platform/math.h"

#include <string_view>

namespace orvane {

class SceneObject;

// A copy of the original below the parent, at its origin, in its own size and on the parent's layer.
SceneObject* AddChild(SceneObject& parent, const SceneObject& original);
SceneObject* AddChild(SceneObject& parent, std::string_view name); // an empty one

int NextDepth(const SceneObject& object); // in front of every widget on the object and below it
// The part of `space` that the shown widgets on the object and below it cover; empty when there is none.
Rect WidgetBounds(const SceneObject& object, const SceneObject& space);

} // namespace orvane
