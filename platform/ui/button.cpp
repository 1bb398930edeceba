// The looks of buttons, and toggles that exclude each other.
#include "platform/ui/button.h"

#include "platform/object_template.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <unordered_map>
#include <vector>

namespace orvane {

// --- Button ---

void Button::SetEnabled(bool enabled) {
  // The base class goes first, since it may call OnDisabled, which clears m_over; the look is then
  // chosen from the result.
  WidgetEvents::SetEnabled(enabled);
  Show(!enabled ? Disabled : m_over ? Hover : Normal);
}

void Button::SetTarget(SceneObject* target) {
  m_target = target;
  Show(m_state);
}

void Button::SetSpriteName(State state, std::string_view name) {
  m_sprites[state] = name;
  if (state == m_state) Show(state);
}

void Button::SetColor(State state, Color color) {
  m_colors[state] = color;
  // Once Normal is marked as given, Show no longer takes over the target's own colour.
  m_colorsGiven[state] = true;
  if (state == m_state) Show(state);
}

void Button::SetColors(Color color) {
  for (int state = Normal; state < StateCount; state++) SetColor(static_cast<State>(state), color);
}

// A state without its own colour is a shade of Normal: with 1, 0.5, 0.5 as normal, disabled gives
// 0.5, 0.25, 0.25. Alpha is not shaded.
Color Button::GetColor(State state) const {
  if (m_colorsGiven[state]) return m_colors[state];
  static const float shades[StateCount] = {1, 1, 0.8f, 0.5f};
  const float shade = shades[state];
  return m_colors[Normal] * Color{shade, shade, shade, 1};
}

// Whatever others did to the target's colour since the last time is its own colour from now on.
void Button::TakeOwnColor(Color now) {
  Color& own = m_colors[Normal];
  // Colour and alpha are compared apart. If a pressed button shows 0.8 grey and somebody fades
  // only its alpha, the grey must not become the normal colour, or each press would darken it
  // further.
  if (now.r != m_shown.r || now.g != m_shown.g || now.b != m_shown.b) own = {now.r, now.g, now.b, own.a};
  if (now.a != m_shown.a) own.a = now.a;
}

void Button::Show(State state) {
  m_state = state;
  Widget* widget = m_target ? m_target->GetComponent<Widget>() : nullptr;
  if (!widget) return;
  // Has to come before m_shown is overwritten, as the comparison needs what was set last time.
  if (!m_colorsGiven[Normal]) TakeOwnColor(widget->GetColor());
  m_shown = GetColor(state);
  widget->SetColor(m_shown);
  // A state without a sprite uses the normal one; if that is empty, too, the sprite stays.
  const std::string& name = m_sprites[m_sprites[state].empty() ? Normal : state];
  Sprite* sprite = name.empty() ? nullptr : m_target->GetComponent<Sprite>();
  if (sprite) sprite->SetSpriteName(name);
}

void Button::OnCreated() {
  m_over = false; // a copy does not lie under the mouse
  if (!m_target) m_target = &Object();
  Show(Enabled() ? Normal : Disabled);
}

void Button::OnDisabled() {
  m_over = false;
  // Enabled() is still true when just the object was hidden. A button that was switched off keeps
  // its disabled look.
  if (Enabled()) Show(Normal); // only hidden
}

void Button::OnPress(bool down) { Show(down ? Pressed : m_over ? Hover : Normal); }

void Button::OnHover(bool over) {
  m_over = over;
  Show(over ? Hover : Normal);
}

void Button::ReadFields(const TemplateFields& fields) {
  fields.Get("target", m_target);
  static const char* const names[StateCount] = {"normal", "hover", "pressed", "disabled"};
  for (int state = Normal; state < StateCount; state++) {
    fields.Get(std::string(names[state]) + "Sprite", m_sprites[state]);
    // Remembers whether the layout gave the colour, which decides between it and a shade in
    // GetColor.
    m_colorsGiven[state] = fields.Get(std::string(names[state]) + "Color", m_colors[state]);
  }
}

// --- Toggle ---

using ToggleGroups = std::unordered_map<int, std::vector<Ref<Toggle>>>;

void Toggle::SetValue(bool value) {
  m_value = value;
  Show();
  if (!value || m_group == 0) return;
  for (const Ref<Toggle>& other : SingleInstance<ToggleGroups>()[m_group]) {
    // Lists may hold toggles that are gone or have changed group, because SetGroup does not take
    // them off the old list.
    if (!other || other == this || other->m_group != m_group || !other->m_value) continue;
    // A hidden toggle is switched off only if it has the same parent, so a hidden window's toggles
    // keep their values when another window uses the same group number.
    if (!other->Live() && other->Object().Parent() != Object().Parent()) continue;
    // Written directly instead of through SetValue, as switching off needs no round through the
    // group.
    other->m_value = false;
    other->Show();
  }
}

void Toggle::SetGroup(int group) {
  m_group = group;
  if (group == 0) return;
  auto& members = SingleInstance<ToggleGroups>()[group];
  // Drops dead entries and this toggle itself, so repeated calls leave it in the list once.
  std::erase_if(members, [this](const Ref<Toggle>& member) { return !member || member == this; });
  members.push_back(this);
}

void Toggle::SetMark(SceneObject* mark) {
  m_mark = mark;
  Show();
}

void Toggle::Show() {
  if (m_mark) m_mark->SetActive(m_value);
}

void Toggle::OnClick() {
  if (!m_value || m_group == 0) SetValue(!m_value);
}

void Toggle::OnCreated() {
  // ReadFields writes m_group directly, so the toggle joins its group's list here.
  SetGroup(m_group);
  Show();
}

void Toggle::ReadFields(const TemplateFields& fields) {
  fields.Get("value", m_value);
  fields.Get("group", m_group);
  fields.Get("mark", m_mark);
}

} // namespace orvane
