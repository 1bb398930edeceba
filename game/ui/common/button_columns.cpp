#include "game/ui/common/button_columns.h"

#include "platform/object_template.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"
#include "platform/ui/box_collider.h"
#include "platform/ui/widget.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace orvane {

static const float kHalfButton = 48, kLabel = 24; // below it

namespace {
struct ButtonColumns : std::vector<ButtonColumn*> {};
} // namespace

void ButtonColumn::OnEnabled() { SingleInstance<ButtonColumns>().push_back(this); }
void ButtonColumn::OnDisabled() { std::erase(SingleInstance<ButtonColumns>(), this); }

// It begins early and gently, so that nothing jumps where a column ends.
static float StepAsideOf(const SceneObject& column, Vector3 place, Vector2 half) {
  constexpr float kGently = 40;
  const Vector3 at = column.ToLocal(place);
  float top = 0, bottom = 0;
  bool any = false;
  for (const SceneObject* button : column.Children()) {
    if (!button->ActiveSelf()) continue;
    const float y = button->LocalPosition().y;
    top = any ? std::max(top, y) : y;
    bottom = any ? std::min(bottom, y) : y;
    any = true;
  }
  const float behind =
      std::min(at.y + half.y - (bottom - kHalfButton - kLabel), top + kHalfButton - (at.y - half.y)) / kGently;
  const float side = column.LocalPosition().x < 0 ? 1.f : -1.f; // to which it steps
  const float under = kHalfButton + half.x - side * at.x;
  if (!any || behind <= 0 || under <= 0) return 0;
  return side * std::min(under, half.x + 2 * kHalfButton) * std::min(behind, 1.f);
}

float StepAside(const SceneObject& object, float height, Vector2 half) {
  float way = 0;
  for (const ButtonColumn* column : SingleInstance<ButtonColumns>())
    way += StepAsideOf(column->Object(), object.ToWorld({0, height, 0}), half);
  return way;
}

void StepsAside::OnLateFrame() {
  const SceneObject* place = Object().Parent();
  const Vector3 at = Object().LocalPosition();
  if (place) Object().SetLocalPosition({StepAside(*place, at.y, m_size * 0.5f), at.y, at.z});
}

void FadesAside::OnLateFrame() {
  constexpr float kHalfCovered = 36, kCovered = 72; // so far the name has stepped by then
  const float way = std::abs(StepAside(Object(), 0, m_size * 0.5f));
  const float alpha = std::clamp((kCovered - way) / (kCovered - kHalfCovered), 0.f, 1.f);
  if (auto* place = Object().GetComponent<Widget>()) place->SetAlpha(alpha);
  if (auto* touch = Object().GetComponent<BoxCollider>()) touch->SetEnabled(alpha > 0);
}

void StepsAside::ReadFields(const TemplateFields& fields) {
  fields.Get("width", m_size.x);
  fields.Get("height", m_size.y);
}

} // namespace orvane
