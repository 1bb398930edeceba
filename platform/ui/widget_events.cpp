// Handing an event to the components of an object.
#include "platform/ui/widget_events.h"

#include "platform/scene.h"
#include "platform/scene_object.h"

namespace orvane {

// Gathers the listeners in two passes, those that hear first before the rest, and holds them by
// Ref, so each can be tested again just before its turn, after earlier ones may have destroyed or
// disabled it.
void SendEvent(SceneObject& object, const std::function<void(WidgetEvents&)>& event) {
  std::vector<Ref<WidgetEvents>> listeners;
  for (const bool first : {true, false})
    for (Component* component : object.Components())
      if (auto* listener = dynamic_cast<WidgetEvents*>(component); listener && listener->HearsFirst() == first)
        listeners.push_back(listener);
  for (const Ref<WidgetEvents>& listener : listeners)
    if (listener && listener->Enabled()) Guarded("widget event", [&] { event(*listener); });
}

} // namespace orvane
