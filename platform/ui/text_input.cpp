// Typing into a field.
#include "platform/ui/text_input.h"

#include "platform/font.h"
#include "platform/object_template.h"
#include "platform/ui/ui_root.h"
#include "platform/utf8.h"

#include <algorithm>
#include <utility>

namespace orvane {

static size_t CountCharacters(std::string_view text) {
  size_t count = 0;
  for (size_t pos = 0; pos < text.size(); count++) NextCodePoint(text, pos);
  return count;
}

static size_t StepBack(std::string_view text, size_t caret) {
  do caret -= caret > 0;
  while (caret > 0 && (text[caret] & 0xC0) == 0x80);
  return caret;
}

void TextInput::SetValue(std::string_view value) {
  m_value.clear();
  m_caret = 0;
  Put(value);
  Show();
}

// As much of the text as the limits leave room for. One line, so without line ends and the like.
void TextInput::Put(std::string_view text) {
  size_t characters = m_limit > 0 ? CountCharacters(m_value) : 0;
  for (size_t pos = 0; pos < text.size();) {
    const char32_t character = NextCodePoint(text, pos);
    std::string bytes;
    AppendUtf8(bytes, character);
    if (character < ' ' || character == 0x7F) continue;
    if (m_limit > 0 && characters++ >= static_cast<size_t>(m_limit)) return;
    if (m_byteLimit > 0 && m_value.size() + bytes.size() > static_cast<size_t>(m_byteLimit)) return;
    m_value.insert(m_caret, bytes);
    m_caret += bytes.size();
  }
}

void TextInput::Insert(std::string_view text) {
  const std::string before = m_value;
  Put(text);
  Show();
  if (m_value != before) Report();
}

void TextInput::Report() {
  const std::string value = m_value;
  SendEvent(Object(), [&](WidgetEvents& e) { e.OnInput(value); });
  m_onChange.Call();
}

void TextInput::Type(const std::vector<Typed>& typed) {
  const std::string before = m_value;
  for (const Typed& one : typed) {
    if (one.text.empty()) {
      Press(one.key);
    } else {
      DeleteMarked();
      Put(one.text);
    }
  }
  Show();
  if (m_value != before) Report();
  const auto pressed = [&](Key key) { return std::ranges::find(typed, key, &Typed::key) != typed.end(); };
  if (pressed(Key::Tab) && m_selectOnTab) m_selectOnTab->SetSelected(true);
  if (pressed(Key::Return)) m_onSubmit.Call();
}

bool TextInput::DeleteMarked() {
  if (!std::exchange(m_marked, false)) return false;
  Clear();
  return true;
}

void TextInput::Press(Key key) {
  if ((key == Key::Backspace || key == Key::Delete) && DeleteMarked()) return;
  size_t next = m_caret;
  if (next < m_value.size()) NextCodePoint(m_value, next);
  const size_t before = StepBack(m_value, m_caret);
  switch (key) {
  case Key::Backspace: m_value.erase(before, m_caret - before), m_caret = before; break;
  case Key::Delete: m_value.erase(m_caret, next - m_caret); break;
  case Key::Left: m_caret = before; break;
  case Key::Right: m_caret = next; break;
  case Key::Home: m_caret = 0; break;
  case Key::End: m_caret = m_value.size(); break;
  default: return;
  }
  m_marked = false;
}

bool TextInput::Selected() const { return UiRoot::GetInstance().Selected() == &Object(); }

void TextInput::SetSelected(bool selected) {
  if (selected != Selected()) UiRoot::GetInstance().Select(selected ? &Object() : nullptr);
}

void TextInput::OnPress(bool down) {
  if (!down || !m_markedByPress) return;
  m_marked = !m_value.empty();
  Show();
}

void TextInput::OnSelect(bool selected) {
  m_marked = m_marked && selected;
  Show();
}

void TextInput::SetMasked(bool masked) {
  m_masked = masked;
  Show();
}

void TextInput::SetLabel(Label* label) {
  m_label = label;
  if (m_label) m_label->SetMarkup(false); // what the player types is text
  Show();
}

void TextInput::Show() {
  if (!m_label) return;
  std::string before = m_value.substr(0, m_caret), behind = m_value.substr(m_caret);
  if (m_masked) {
    before = std::string(CountCharacters(before), '*');
    behind = std::string(CountCharacters(behind), '*');
  }
  m_label->SetMarked(m_marked);
  if (Selected() && !m_marked) before += '|';
  if (m_room > 0) {
    const auto tooLong = [&](const std::string& text) { return TextWidth(text, m_label->FontSize()) > m_room; };
    while (tooLong(before)) {
      size_t first = 0;
      NextCodePoint(before, first);
      before.erase(0, first);
    }
    while (!behind.empty() && tooLong(before + behind)) behind.erase(StepBack(behind, behind.size()));
  }
  m_label->SetText(before + behind);
}

void TextInput::OnCreated() {
  SetLabel(m_label ? m_label.Get() : Object().GetComponentBelow<Label>(true));
  SetValue(std::string(m_value));
}

void TextInput::OnDisabled() { SetSelected(false); }

void TextInput::ReadFields(const TemplateFields& fields) {
  fields.Get("label", m_label);
  fields.Get("value", m_value);
  fields.Get("masked", m_masked);
  fields.Get("limit", m_limit);
  fields.Get("byteLimit", m_byteLimit);
  fields.Get("room", m_room);
  fields.Get("selectOnTab", m_selectOnTab);
}

} // namespace orvane
