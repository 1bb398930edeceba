// Scrolling lists.
#include "platform/ui/scroll_view.h"

#include "platform/clock.h"
#include "platform/object_template.h"
#include "platform/ui/placement.h"
#include "platform/ui/ui_root.h"
#include "platform/ui/widget_tree.h"

#include <algorithm>

namespace orvane {

static const float kWheelStep = 60;  // units
static const float kAtTarget = 0.5f; // units

// --- The bar ---

void ScrollBar::SetValue(float value) {
  ProgressBar::SetValue(value);
  if (m_view) m_view->SetBarValue(m_vertical, value);
}

void ScrollBar::Follow(float value, float size) {
  m_size = size;
  ProgressBar::SetValue(value);
}

void ScrollBar::Show() {
  if (!Foreground()) return;
  const float before = Value() * (1 - m_size);
  Foreground()->SetDrawnPart(m_vertical ? Rect{0, 1 - before - m_size, 1, m_size} : Rect{before, 0, m_size, 1});
}

void ScrollBar::ReadFields(const TemplateFields& fields) {
  ProgressBar::ReadFields(fields);
  fields.Get("vertical", m_vertical);
}

// --- The mover ---

SpringMover* SpringMover::Begin(SceneObject& object, Vector3 target, float strength) {
  auto* mover = object.GetOrAddComponent<SpringMover>();
  mover->SetTarget(target);
  mover->SetStrength(strength);
  mover->SetEnabled(true);
  return mover;
}

void SpringMover::SetTarget(Vector3 target) {
  m_target = target;
  m_targetGiven = true;
}

void SpringMover::OnCreated() {
  if (!m_targetGiven) m_target = Object().LocalPosition();
  SetSteps(FrameStep);
}

void SpringMover::OnFrame() {
  const Vector3 way = m_target - Object().LocalPosition();
  const bool arrives = way.Length() < kAtTarget;
  const Vector3 step = arrives ? way : way * (1 - std::exp(-m_strength * Clock::GetInstance().RealDelta()));
  if (ScrollView* view = Object().GetComponent<ScrollView>())
    view->MoveRelative(step);
  else
    Object().SetLocalPosition(Object().LocalPosition() + step);
  if (!arrives) return;
  SetEnabled(false);
  m_onFinished.Call();
}

void SpringMover::ReadFields(const TemplateFields& fields) {
  m_targetGiven = fields.Get("target", m_target);
  fields.Get("strength", m_strength);
}

// --- The view ---

void ScrollView::SetBars(ScrollBar* horizontal, ScrollBar* vertical) {
  m_horizontalBar = horizontal;
  m_verticalBar = vertical;
  for (ScrollBar* bar : {horizontal, vertical})
    if (bar) bar->m_view = Ref(this);
  UpdateBars();
}

Rect ScrollView::ContentBounds() const { return WidgetBounds(Object(), Object()); }

ScrollView::Range ScrollView::RangeOf(bool vertical) const {
  const ClipPanel* panel = Panel();
  if (!panel) return {};
  const Rect view = panel->Bounds(), content = ContentBounds();
  if (content.height <= 0) { // an empty list stands at its start
    const Vector2 offset = panel->ClipOffset();
    return {vertical ? -offset.y : offset.x, 0, 1};
  }
  const float seen = vertical ? view.height : view.width, whole = vertical ? content.height : content.width;
  return {vertical ? content.y + content.height - view.y - view.height : view.x - content.x,
          std::max(0.0f, whole - seen), std::min(1.0f, seen / whole)};
}

void ScrollView::MoveRelative(Vector3 distance) {
  Object().SetLocalPosition(Object().LocalPosition() + distance);
  if (ClipPanel* panel = Panel()) panel->SetClipOffset(panel->ClipOffset() - Vector2{distance.x, distance.y});
  UpdateBars();
}

void ScrollView::ScrollTo(bool vertical, float distance) {
  const float step = distance - RangeOf(vertical).scrolled;
  MoveRelative(vertical ? Vector3{0, step, 0} : Vector3{-step, 0, 0});
}

void ScrollView::StopMover() {
  if (SpringMover* mover = Object().GetComponent<SpringMover>()) mover->SetEnabled(false);
}

void ScrollView::ResetPosition() {
  StopMover();
  for (const bool vertical : {true, false})
    if (Moves(vertical)) ScrollTo(vertical, 0);
}

Vector3 ScrollView::Excess() const {
  Vector3 back;
  const auto missing = [](const Range& range) {
    return std::clamp(range.scrolled, 0.0f, range.length) - range.scrolled;
  };
  if (Moves(true)) back.y = missing(RangeOf(true));
  if (Moves(false)) back.x = -missing(RangeOf(false));
  return back;
}

void ScrollView::UpdatePosition() {
  StopMover();
  MoveRelative(Excess());
}

// Late, so that a list that is emptied and filled again stays where it was.
void ScrollView::ContentChanged() { SetSteps(LateStep); }

void ScrollView::OnLateFrame() {
  SetSteps(NoStep);
  const SceneObject* dragged = UiRoot::GetInstance().Dragged();
  if (dragged && dragged->IsBelow(&Object())) return; // it comes back when the player lets go
  const Vector3 excess = Excess(), pastEnd{std::max(excess.x, 0.0f), std::min(excess.y, 0.0f), 0};
  constexpr float kOverhang = 16; // a ring or a dot on the first row stands out of the view
  if (pastEnd.Length() <= kOverhang) return;
  StopMover();
  MoveRelative(pastEnd);
}

float ScrollView::BarValue(bool vertical) const { return RangeOf(vertical).Part(); }

void ScrollView::SetBarValue(bool vertical, float value) {
  StopMover();
  ScrollTo(vertical, std::clamp(value, 0.0f, 1.0f) * RangeOf(vertical).length);
}

void ScrollView::UpdateBars() {
  for (const bool vertical : {true, false}) {
    ScrollBar* bar = vertical ? VerticalBar() : HorizontalBar();
    if (!bar) continue;
    const Range range = RangeOf(vertical);
    bar->Follow(range.Part(), range.viewPart);
  }
}

void ScrollView::Drag(Vector2 delta) {
  if (!Enabled()) return;
  StopMover();
  const SceneObject* parent = Object().Parent();
  if (parent) delta = Placement::World(*parent).Inverse().Turned(delta);
  const Vector3 excess = Excess();
  const float alongX = excess.x == 0 ? 1.0f : 0.5f, alongY = excess.y == 0 ? 1.0f : 0.5f;
  MoveRelative({Moves(false) ? delta.x * alongX : 0, Moves(true) ? delta.y * alongY : 0, 0});
}

void ScrollView::Release() {
  const Vector3 excess = Excess();
  if (excess != Vector3()) SpringMover::Begin(Object(), Object().LocalPosition() + excess);
}

void ScrollView::Scroll(float wheel) {
  if (!Enabled()) return;
  MoveRelative(Moves(true) ? Vector3{0, -wheel * kWheelStep, 0} : Vector3{wheel * kWheelStep, 0, 0});
  UpdatePosition();
}

void ScrollView::OnCreated() { SetBars(HorizontalBar(), VerticalBar()); }

void ScrollView::ReadFields(const TemplateFields& fields) {
  fields.Get("horizontalBar", m_horizontalBar);
  fields.Get("verticalBar", m_verticalBar);
  std::string movement;
  fields.Get("movement", movement);
  if (movement == "horizontal") m_movement = Horizontal;
  if (movement == "both") m_movement = Both;
}

// --- Rows ---

ScrollView* DragScroll::View() const { return m_view ? m_view.Get() : Object().GetComponentAbove<ScrollView>(); }

void DragScroll::OnPress(bool down) {
  const bool dragged = !down && UiRoot::GetInstance().Dragged();
  if (ScrollView* view = dragged ? View() : nullptr) view->Release();
}

void DragScroll::OnDrag(Vector2 delta) {
  if (ScrollView* view = View()) view->Drag(delta);
}

void DragScroll::OnScroll(float delta) {
  if (ScrollView* view = View()) view->Scroll(delta);
}

void DragScroll::ReadFields(const TemplateFields& fields) { fields.Get("view", m_view); }

} // namespace orvane
