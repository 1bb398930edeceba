// Following the screen.
#include "platform/ui/screen_widgets.h"

#include "platform/object_template.h"
#include "platform/ui/ui_root.h"
#include "platform/ui/widget_place.h"
#include "platform/ui/window_look.h"

#include <algorithm>

namespace orvane {

// --- Edges ---

void ScreenEdge::OnCreated() {
  m_distance = Object().LocalPosition().y;
  SetSteps(LateStep);
}

void ScreenEdge::Follow() {
  const float y = m_side * UiRoot::GetInstance().LayoutSize().y / 2 + m_distance;
  const Vector3 place = Object().LocalPosition();
  if (place.y != y) Object().SetLocalPosition({place.x, y, place.z});
}

void ScreenEdge::ReadFields(const TemplateFields& fields) {
  std::string side;
  fields.Get("side", side);
  m_side = side == "bottom" ? -1.0f : 1.0f;
}

// --- The ground ---

Vector2 Ground::PictureSize() const {
  const auto width = static_cast<float>(Width()), height = static_cast<float>(Height());
  const float larger = std::max(1.0f, UiRoot::GetInstance().LayoutSize().y / std::max(1.0f, height));
  return {width * larger, height * larger};
}

Rect Ground::Bounds() const {
  const Vector2 picture = PictureSize();
  const float width = std::max(picture.x, UiRoot::GetInstance().LayoutSize().x);
  return {-width / 2, -picture.y / 2, width, picture.y};
}

void Ground::Draw(const WidgetPlace& place, std::vector<DrawCommand>& list) const {
  static constexpr Color kDimmed{0.5f, 0.48f, 0.46f, 1};
  if (Texture().empty()) return;
  const Vector2 picture = PictureSize();
  const float beside = UiRoot::GetInstance().LayoutSize().x / 2 - picture.x / 2;
  const int reflections = std::max(0, static_cast<int>(std::ceil(beside / std::max(1.0f, picture.x))));
  // None of them fills a wide screen, but nothing behind has to be drawn.
  if (reflections > 0) list.push_back(place.Command(DrawCommand::Box, Bounds(), Color{0, 0, 0, 1}));
  for (int i = -reflections; i <= reflections; i++) {
    const Rect rect{(static_cast<float>(i) - 0.5f) * picture.x, -picture.y / 2, picture.x, picture.y};
    DrawCommand command = place.Command(DrawCommand::Sprite, rect, i ? GetColor() * kDimmed : GetColor());
    command.name = command.label = WindowLook::GetInstance().PictureFor(Texture());
    command.mirrored = i % 2;
    list.push_back(std::move(command));
  }
}

// --- Areas ---

void ColorBox::Draw(const WidgetPlace& place, std::vector<DrawCommand>& list) const {
  list.push_back(place.Command(DrawCommand::Box, Bounds(), WindowLook::GetInstance().Surface(GetColor())));
}

} // namespace orvane
