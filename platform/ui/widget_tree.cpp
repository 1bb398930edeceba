// Operations on trees of widgets.
#include "platform/ui/widget_tree.h"

#include "platform/ui/effect_host.h"
#include "platform/ui/placement.h"
#include "platform/ui/widget.h"

#include <algorithm>

namespace orvane {

// Adds objects to a tree of widgets and measures what is there. Both ways of adding end in Place,
// which resets the new object's position, rotation and scale and gives it the parent's layer.
// Measuring walks down the active children and carries along the placement into the space asked
// for.
static SceneObject* Place(SceneObject* object, const SceneObject& parent) {
  object->SetLocalPosition({});
  object->SetLocalRotation({});
  object->SetLocalScale({1, 1, 1});
  object->SetLayerBelow(parent.Layer());
  return object;
}

SceneObject* AddChild(SceneObject& parent, const SceneObject& original) {
  return Place(SceneObject::Instantiate(original, &parent), parent);
}

SceneObject* AddChild(SceneObject& parent, std::string_view name) {
  return Place(SceneObject::Create(name, &parent), parent);
}

int NextDepth(const SceneObject& object) {
  // Widgets at depths 0 and 4 give 5; with none, or only negative depths, the answer is 0.
  int next = 0;
  for (const Widget* widget : object.GetComponentsBelow<Widget>(true)) next = std::max(next, widget->Depth() + 1);
  return next;
}

static Rect BoundsBelow(const SceneObject& object, const Placement& place) {
  Rect bounds;
  for (const Component* component : object.Components()) {
    // Returns without visiting the children, so nothing below an effect host adds to the bounds.
    if (dynamic_cast<const EffectHost*>(component)) return bounds; // effects come and go, and take no room
    if (const auto* widget = dynamic_cast<const Widget*>(component); widget && widget->Enabled())
      bounds = Union(bounds, place.Around(widget->Bounds()));
  }
  for (const SceneObject* child : object.Children())
    if (child->ActiveSelf()) bounds = Union(bounds, BoundsBelow(*child, place * Placement::Local(*child)));
  return bounds;
}

Rect WidgetBounds(const SceneObject& object, const SceneObject& space) {
  // The usual questions need no way through the world.
  if (&object == &space) return BoundsBelow(object, Placement());
  // A direct child's local placement already leads into the space of its parent. The starting
  // object's own active state is not asked for, only that of its descendants.
  if (object.Parent() == &space) return BoundsBelow(object, Placement::Local(object));
  return BoundsBelow(object, Placement::World(space).Inverse() * Placement::World(object));
}

} // namespace orvane
