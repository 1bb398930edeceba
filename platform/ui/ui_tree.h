// One look at everything that is shown: the panels in their order, what is drawn on them, what can be hit.
#pragma once
#include "platform/ui/placement.h"

#include <optional>
#include <vector>

namespace orvane {

class BoxCollider;
class ClipPanel;
class SceneObject;
class Widget;

struct UiTree {
  struct Panel {
    const ClipPanel* panel = nullptr; // none for widgets that stand on no panel
    Rect clip;                        // the part of the screen, in units, that it can show something on
    bool clips = false;               // less than the whole screen
    int depth = 0;
    int rank = 0; // higher ones lie in front
  };
  struct Shown {
    const Widget* widget = nullptr;
    Placement place; // from the widget's own space to the screen's units
    float alpha = 1;
    size_t panel = 0;
  };

  void CollectShown(const std::vector<SceneObject*>& trees, Rect screen); // what can be seen, back to front
  SceneObject* FindHit(const std::vector<SceneObject*>& trees, Rect screen, Vector2 point, const SceneObject* through);

  std::vector<Panel> m_panels;
  std::vector<Shown> m_shown;

private:
  struct Context { // what an object inherits
    Placement place;
    float alpha = 1;
    size_t panel = 0;
    bool inWindow = false; // a widget or panel stands above
  };
  struct Hit {
    SceneObject* object = nullptr;
    size_t panel = 0;
    int depth = 0;
  };

  void Start(const std::vector<SceneObject*>& trees, Rect screen);
  int Visit(SceneObject& object, Context context); // answers the lowest depth of a widget on it or below
  void AddPanel(const ClipPanel& panel, Context& context);
  bool CanBeSeen(const Widget& widget, const Context& context) const;
  bool CanHit(const BoxCollider& collider, const Context& context) const;
  void RankPanels();

  std::optional<Vector2> m_point; // looked for; otherwise widgets are collected
  std::vector<Hit> m_hits;
};

} // namespace orvane
