// Walking the shown windows.
#include "platform/ui/ui_tree.h"

#include "platform/ui/box_collider.h"
#include "platform/ui/button.h"
#include "platform/ui/clip_panel.h"
#include "platform/ui/grid.h"
#include "platform/ui/widget.h"

#include <algorithm>
#include <array>
#include <climits>
#include <cstdint>
#include <tuple>
#include <typeinfo>

namespace orvane {

// Walks the active objects of the given trees depth first and answers one of two questions: which
// widgets can be seen, back to front, or which object lies front-most under a point. Both share
// one walk, and m_point decides whether it fills m_shown or m_hits. Placement, alpha and panel
// travel down in a Context passed by value, so nothing a child changes reaches its siblings, while
// the lowest widget depth travels back up. Panels get their ranks after the walk, once all of them
// are known, so sorting and picking have to follow Start.
static const int kNoWidget = INT_MAX;
static const int kFirstQueue = 3000;
static const float kInvisible = 0.001f;
static const float kBleed =
    8; // units around a list that show what reaches out of its rows, such as the shine of a frame

namespace {

enum class Kind : char { Other, Panel, Widget, Collider, Button };

// What the walk looks at on one object.
struct Parts {
  const ClipPanel* panel = nullptr;
  const Widget* widget = nullptr;
  const BoxCollider* collider = nullptr;
  bool off = false; // a disabled button is not hit

  explicit Parts(const SceneObject& object);
};

} // namespace

// Each frame asks this of many thousand components, and finding out takes long: so the answers are kept by type.
static Kind KindOf(const Component& component) {
  struct Known {
    const std::type_info* type = nullptr;
    Kind kind = Kind::Other;
  };
  // Types whose addresses lie a multiple of 1024 bytes apart share a slot and push each other out.
  // That costs another round of casts but gives no wrong answer, as the stored type is compared
  // first.
  static std::array<Known, 64> s_known;
  const std::type_info* type = &typeid(component);
  Known& known = s_known[reinterpret_cast<uintptr_t>(type) / 16 % s_known.size()];
  if (known.type != type)
    known = {type, dynamic_cast<const ClipPanel*>(&component)     ? Kind::Panel
                   : dynamic_cast<const Widget*>(&component)      ? Kind::Widget
                   : dynamic_cast<const BoxCollider*>(&component) ? Kind::Collider
                   : dynamic_cast<const Button*>(&component)      ? Kind::Button
                                                                  : Kind::Other};
  return known.kind;
}

Parts::Parts(const SceneObject& object) {
  for (const Component* component : object.Components()) {
    const Kind kind = KindOf(*component);
    if (kind == Kind::Panel) panel = static_cast<const ClipPanel*>(component);
    // Read before the test for disabled components, because a disabled button has to block the
    // hit. A disabled panel is likewise kept, so that Visit can leave out its tree. Of several
    // enabled widgets the last one counts.
    if (kind == Kind::Button) off = !component->Enabled();
    if (!component->Enabled()) continue;
    if (kind == Kind::Widget) widget = static_cast<const Widget*>(component);
    if (kind == Kind::Collider) collider = static_cast<const BoxCollider*>(component);
  }
}

void UiTree::Start(const std::vector<SceneObject*>& trees, Rect screen) {
  // Entry 0 stands for no panel and clips to the screen. A fresh Context points to it, so the
  // panel index is valid from the first object on.
  m_panels.assign(1, {nullptr, screen});
  m_shown.clear();
  m_hits.clear();
  for (SceneObject* tree : trees)
    if (tree->ActiveSelf()) Visit(*tree, {});
  RankPanels();
}

static bool HoldsRows(const SceneObject& view) {
  return std::ranges::any_of(view.Children(),
                             [](const SceneObject* rows) { return rows->GetComponent<ChildLayout>(); });
}

void UiTree::AddPanel(const ClipPanel& panel, Context& context) {
  // Starts as a copy of the outer panel's entry, so clip, clips and depth are inherited where this
  // panel sets none of its own.
  Panel entry = m_panels[context.panel];
  entry.panel = &panel;
  if (panel.HasDepth()) entry.depth = panel.Depth();
  if (panel.Clips()) {
    const Rect view = panel.Bounds();
    const float bleed = HoldsRows(panel.Object()) ? kBleed : 0;
    // Grows the view on all four sides: x 0 and width 100 become -8 and 116 with a bleed of 8. The
    // intersection below keeps it inside the outer clip.
    const Rect seen{view.x - bleed, view.y - bleed, view.width + bleed * 2, view.height + bleed * 2};
    entry.clip = Intersection(entry.clip, context.place.Around(seen));
  }
  entry.clips = entry.clips || panel.Clips();
  context.panel = m_panels.size();
  m_panels.push_back(entry);
}

bool UiTree::CanBeSeen(const Widget& widget, const Context& context) const {
  const Rect seen = Intersection(context.place.Around(widget.Bounds()), m_panels[context.panel].clip);
  return context.alpha >= kInvisible && seen.width > 0 && seen.height > 0;
}

bool UiTree::CanHit(const BoxCollider& collider, const Context& context) const {
  // The clip is in the screen's units, the collider in the object's own space, so the point is
  // taken back through the inverse for the second test. Borders count: with size 100 around 0, a
  // point at 50 still hits. Needs m_point to be set, which Visit checks first.
  if (!m_panels[context.panel].clip.Contains(*m_point)) return false;
  const Vector2 at = context.place.Inverse() * *m_point;
  const Vector3 center = collider.Center(), size = collider.Size();
  return std::abs(at.x - center.x) * 2 <= size.x && std::abs(at.y - center.y) * 2 <= size.y;
}

int UiTree::Visit(SceneObject& object, Context context) {
  const Parts parts(object);
  context.place = context.place * Placement::Local(object);
  if (parts.panel) {
    context.alpha *= parts.panel->Alpha();
    // Ends the walk for this whole tree, hits included. A widget's alpha has no such test here, so
    // an object whose own widget is transparent can still be hit.
    if (!parts.panel->Enabled() || context.alpha < kInvisible) return kNoWidget;
    AddPanel(*parts.panel, context);
  }
  if (parts.widget) context.alpha *= parts.widget->Alpha();
  if (parts.widget && !m_point && CanBeSeen(*parts.widget, context))
    m_shown.push_back({parts.widget, context.place, context.alpha, context.panel});
  context.inWindow = context.inWindow || parts.panel || parts.widget;

  const size_t place = m_hits.size(); // what stands further down lies in front of this one
  int lowest = parts.widget ? parts.widget->Depth() : kNoWidget;
  for (SceneObject* child : object.Children())
    if (child->ActiveSelf()) lowest = std::min(lowest, Visit(*child, context));
  // A collider counts only in a window: with a panel or widget on it or above it, or a widget
  // reported from below.
  if (m_point && parts.collider && !parts.off && (context.inWindow || lowest != kNoWidget) &&
      CanHit(*parts.collider, context)) {
    // Without a widget of its own it takes the lowest depth below it: over children at 3 and 7 it
    // gets 3, so neither is covered by it.
    const int depth = parts.widget ? parts.widget->Depth() : lowest == kNoWidget ? 0 : lowest;
    // Goes in before the hits of its children, because FindHit lets the later of two equal ones
    // win.
    m_hits.insert(m_hits.begin() + static_cast<std::ptrdiff_t>(place), {&object, context.panel, depth});
  }
  // Depths compare only within one panel, so those inside this panel mean nothing to the objects
  // above.
  return parts.panel ? kNoWidget : lowest;
}

// An automatic panel takes the next queue; panels of one queue lie in the order of their depths, then of the tree.
void UiTree::RankPanels() {
  struct Place {
    int queue, depth;
    size_t index;
    bool operator<(const Place& o) const { return std::tie(queue, depth, index) < std::tie(o.queue, o.depth, o.index); }
  };
  // Sorted twice: first to number the automatic panels, then to merge them with the fixed queues.
  // With automatic depths 2 and 5 and a fixed queue 3001 of depth 0, entry 0 gets 3000 and the
  // automatic ones 3001 and 3002; the fixed one then precedes depth 2 by its lower depth.
  std::vector<Place> places;
  for (size_t i = 0; i < m_panels.size(); i++) {
    const ClipPanel* panel = m_panels[i].panel;
    const bool automatic = !panel || panel->GetDrawOrder() == ClipPanel::Automatic;
    places.push_back({automatic ? kFirstQueue : panel->StartQueue(), m_panels[i].depth, i});
  }
  std::sort(places.begin(), places.end());
  int next = kFirstQueue;
  for (Place& place : places) {
    const ClipPanel* panel = m_panels[place.index].panel;
    if (!panel || panel->GetDrawOrder() == ClipPanel::Automatic) place.queue = next++;
  }
  std::sort(places.begin(), places.end());
  for (size_t rank = 0; rank < places.size(); rank++) m_panels[places[rank].index].rank = static_cast<int>(rank);
}

void UiTree::CollectShown(const std::vector<SceneObject*>& trees, Rect screen) {
  m_point.reset();
  Start(trees, screen);
  const auto behind = [this](const Shown& a, const Shown& b) {
    if (a.panel != b.panel) return m_panels[a.panel].rank < m_panels[b.panel].rank;
    return a.widget->Depth() < b.widget->Depth();
  };
  // The sort has to be stable: widgets of equal panel and depth keep the order of the tree, later
  // ones in front.
  if (!std::is_sorted(m_shown.begin(), m_shown.end(), behind)) std::stable_sort(m_shown.begin(), m_shown.end(), behind);
}

SceneObject* UiTree::FindHit(const std::vector<SceneObject*>& trees, Rect screen, Vector2 point,
                             const SceneObject* through) {
  m_point = point;
  Start(trees, screen);
  const Hit* front = nullptr;
  // Rank is compared before depth, so a widget of depth 0 on a front panel beats one of depth 100
  // behind it.
  const auto order = [this](const Hit& hit) { return std::pair(m_panels[hit.panel].rank, hit.depth); };
  for (const Hit& hit : m_hits)
    if (!(through && hit.object->IsBelow(through)) && (!front || order(hit) >= order(*front))) front = &hit;
  return front ? front->object : nullptr;
}

} // namespace orvane
