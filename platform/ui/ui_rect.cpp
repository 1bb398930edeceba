// Rectangles that follow the objects their sides are tied to.
#include "platform/ui/ui_rect.h"

#include "platform/clock.h"
#include "platform/object_template.h"
#include "platform/ui/placement.h"
#include "platform/ui/ui_root.h"

#include <algorithm>

namespace orvane {

void UiRect::SetAnchor(Side side, SceneObject* target, float relative, float offset) {
  m_anchors[side] = {target, relative, offset};
  UpdateAnchors();
}

void UiRect::SetAnchors(SceneObject* target, float left, float bottom, float right, float top) {
  m_anchors[Left] = {target, 0, left};
  m_anchors[Bottom] = {target, 0, bottom};
  m_anchors[Right] = {target, 1, right};
  m_anchors[Top] = {target, 1, top};
  UpdateAnchors();
}

void UiRect::ClearAnchors() {
  for (Anchor& anchor : m_anchors) anchor = {};
  UpdateAnchors();
}

bool UiRect::Anchored() const {
  return std::any_of(std::begin(m_anchors), std::end(m_anchors), [](const Anchor& a) { return a.Holds(); });
}

// The target's rectangle as this object sees it. One without a size is a point.
static Rect BoundsOf(SceneObject& target, const Placement& toOwn) {
  const UiRect* rect = target.GetComponent<UiRect>();
  return (toOwn * Placement::World(target)).Around(rect ? rect->Bounds() : Rect());
}

void UiRect::UpdateAnchors() {
  SetSteps(Anchored() ? LateStep : NoStep); // only what follows something costs time
  if (!Anchored()) return;
  const Placement toOwn = Placement::World(Object()).Inverse();
  const Rect own = Bounds();
  float sides[4] = {own.x, own.y, own.x + own.width, own.y + own.height};
  for (int side = Left; side <= Top; side++) {
    const Anchor& anchor = m_anchors[side];
    if (!anchor.Holds()) continue;
    const Rect bounds =
        anchor.toScreen ? toOwn.Around(UiRoot::GetInstance().ScreenInUnits()) : BoundsOf(*anchor.target, toOwn);
    const bool horizontal = side == Left || side == Right;
    sides[side] =
        (horizontal ? bounds.x + bounds.width * anchor.relative : bounds.y + bounds.height * anchor.relative) +
        anchor.offset;
  }
  // A free side stays where it is, also while its window has not been scaled to the screen yet.
  if (!m_anchors[Right].Holds()) sides[Left] = std::min(sides[Left], sides[Right]);
  if (!m_anchors[Top].Holds()) sides[Bottom] = std::min(sides[Bottom], sides[Top]);
  const Rect wanted{sides[Left], sides[Bottom], std::max(0.0f, sides[Right] - sides[Left]),
                    std::max(0.0f, sides[Top] - sides[Bottom])};
  if (wanted != own) SetBounds(wanted);
}

void UiRect::OnEnabled() {
  UiRoot::GetInstance().NoteTree(Object());
  if (Anchored()) UpdateAnchors();
}

void UiRect::OnLateFrame() {
  if (m_anchoredFrame == Clock::GetInstance().Frame()) return;
  m_anchoredFrame = Clock::GetInstance().Frame();
  const SceneObject* asked = nullptr;
  for (const Anchor& anchor : m_anchors) { // what it is tied to may itself follow something
    if (!anchor.target || anchor.target.Get() == asked) continue;
    asked = anchor.target.Get();
    UiRect* rect = asked->GetComponent<UiRect>();
    if (rect && rect->Live() && rect->Anchored()) rect->OnLateFrame();
  }
  UpdateAnchors();
}

void UiRect::ReadFields(const TemplateFields& fields) {
  fields.Get("alpha", m_alpha);
  static const char* const kScreenSides[] = {"screenLeft", "screenBottom", "screenRight", "screenTop"};
  for (int side = Left; side <= Top; side++) {
    float inside = 0;
    const bool farSide = side == Right || side == Top;
    if (fields.Get(kScreenSides[side], inside))
      m_anchors[side] = {nullptr, farSide ? 1.0f : 0.0f, farSide ? -inside : inside, true};
  }
  Ref<SceneObject> target;
  if (!fields.Get("anchor", target)) return;
  Vector2 lowerLeft, upperRight;
  fields.Get("anchorLowerLeft", lowerLeft);
  fields.Get("anchorUpperRight", upperRight);
  m_anchors[Left] = {target, 0, lowerLeft.x};
  m_anchors[Bottom] = {target, 0, lowerLeft.y};
  m_anchors[Right] = {target, 1, upperRight.x};
  m_anchors[Top] = {target, 1, upperRight.y};
}

} // namespace orvane
