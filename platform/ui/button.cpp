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
  m_colorsGiven[state] = true;
  if (state == m_state) Show(state);
}

void Button::SetColors(Color color) {
  for (int state = Normal; state < StateCount; state++) SetColor(static_cast<State>(state), color);
}

void Button::Show(State state) {
  m_state = state;
  Widget* widget = m_target ? m_target->GetComponent<Widget>() : nullptr;
  if (!widget) return;
  widget->SetColor(m_colors[state]);
  const std::string& name = m_sprites[m_sprites[state].empty() ? Normal : state];
  Sprite* sprite = name.empty() ? nullptr : m_target->GetComponent<Sprite>();
  if (sprite) sprite->SetSpriteName(name);
}

// What the layout does not say follows from the target's own colour: darker when pressed, dark when disabled.
void Button::CompleteColors() {
  const Widget* widget = m_target->GetComponent<Widget>();
  if (widget && !m_colorsGiven[Normal]) m_colors[Normal] = widget->GetColor();
  const float shades[StateCount] = {1, 1, 0.8f, 0.5f};
  for (int state = Hover; state < StateCount; state++)
    if (!m_colorsGiven[state])
      m_colors[state] = m_colors[Normal] * Color{shades[state], shades[state], shades[state], 1};
  std::fill(std::begin(m_colorsGiven), std::end(m_colorsGiven), true); // copies keep them
}

void Button::OnCreated() {
  if (!m_target) m_target = &Object();
  CompleteColors();
  if (!Enabled()) Show(Disabled);
}

void Button::OnDisabled() {
  m_over = false;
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
    m_colorsGiven[state] = fields.Get(std::string(names[state]) + "Color", m_colors[state]);
  }
}

void Button::OnCopied(const CopiedTree& tree) { tree.Fix(m_target); }

// --- Toggle ---

using ToggleGroups = std::unordered_map<int, std::vector<Ref<Toggle>>>;

void Toggle::SetValue(bool value) {
  m_value = value;
  Show();
  if (!value || m_group == 0) return;
  for (const Ref<Toggle>& other : SingleInstance<ToggleGroups>()[m_group]) {
    if (!other || other == this || other->m_group != m_group || !other->m_value) continue;
    if (!other->Live() && other->Object().Parent() != Object().Parent()) continue;
    other->m_value = false;
    other->Show();
  }
}

void Toggle::SetGroup(int group) {
  m_group = group;
  if (group == 0) return;
  auto& members = SingleInstance<ToggleGroups>()[group];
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
  SetGroup(m_group);
  Show();
}

void Toggle::ReadFields(const TemplateFields& fields) {
  fields.Get("value", m_value);
  fields.Get("group", m_group);
  fields.Get("mark", m_mark);
}

void Toggle::OnCopied(const CopiedTree& tree) { tree.Fix(m_mark); }

} // namespace orvane
