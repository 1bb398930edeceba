/*
 * Builds a tool menu out of ordinary scene objects and widgets. Create makes a hidden panel with a
 * high depth, and AddButton and AddText hang children under it. Callers give pixels with y growing
 * downwards, and the children get the negated y. In each late frame the menu moves its corner to
 * the matching place in units and scales itself by units per pixel, so the children can keep their
 * pixel sizes.
 */
#include "platform/ui/debug_menu.h"

#include "platform/ui/box_collider.h"
#include "platform/ui/clip_panel.h"
#include "platform/ui/label.h"
#include "platform/ui/screen_widgets.h"
#include "platform/ui/ui_root.h"
#include "platform/ui/widget_events.h"

namespace orvane {

namespace {
struct DebugButton : WidgetEvents {
  // Has to hold a function, since calling an empty std::function throws.
  std::function<void()> click;
  void OnClick() override { click(); }
};
} // namespace

DebugMenu* DebugMenu::Create(std::string_view name, Rect pixels) {
  constexpr int kInFront = 5000;
  SceneObject* object = SceneObject::Create(name);
  object->SetActive(false);
  object->AddComponent<ClipPanel>()->SetDepth(kInFront);
  auto* menu = object->AddComponent<DebugMenu>();
  menu->m_corner = {pixels.x, pixels.y};
  return menu;
}

void DebugMenu::OnLateFrame() {
  const UiRoot& root = UiRoot::GetInstance();
  const Vector2 corner = root.ToUnits(m_corner);
  Object().SetLocalPosition({corner.x, corner.y, 0});
  // At 0.5 units per pixel a button 100 wide covers 50 units, which is 100 pixels again.
  Object().SetLocalScale(Vector3{1, 1, 1} * root.UnitsPerPixel());
}

void DebugMenu::AddButton(Rect place, std::string_view text, std::function<void()> onClick) {
  constexpr Color kGround{0.2f, 0.2f, 0.2f, 0.85f};
  SceneObject* object = SceneObject::Create(text, &Object());
  // The object sits in the middle of its place: 10, 20 with size 100 by 40 gives 60, -40.
  object->SetLocalPosition({place.x + place.width / 2, -place.y - place.height / 2, 0});
  auto* box = object->AddComponent<ColorBox>();
  box->SetSize(static_cast<int>(place.width), static_cast<int>(place.height));
  box->SetColor(kGround);
  object->AddComponent<BoxCollider>()->SetSize({place.width, place.height, 1});
  object->AddComponent<DebugButton>()->click = std::move(onClick);
  Label* label = AddText({}, text, 13, {});
  // AddText hangs the label under the menu; it moves under the button and to its middle.
  label->Object().SetParent(object, false);
  label->Object().SetLocalPosition({});
  label->SetPivot(Pivot::Center);
}

Label* DebugMenu::AddText(Vector2 place, std::string_view text, float size, Color color) {
  SceneObject* object = SceneObject::Create("text", &Object());
  object->SetLocalPosition({place.x, -place.y, 0});
  auto* label = object->AddComponent<Label>();
  label->SetPivot(Pivot::TopLeft);
  label->SetDepth(1);
  label->SetFontSize(size);
  label->SetColor(color);
  label->SetText(text);
  return label;
}

} // namespace orvane
