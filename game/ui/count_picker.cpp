// Keeps the number within its bounds, and the field in step with it.
#include "game/ui/count_picker.h"

#include "engine/core/text.h"
#include "game/ui/ui_message_manager.h"
#include "game/ui/widget_set.h"
#include "platform/ui/text_input.h"

#include <algorithm>
#include <limits>

namespace orvane {

void CountPicker::Bind(TextInput* input, SceneObject* less, SceneObject* more, SceneObject* most) {
  m_input = input;
  const auto click = [](SceneObject* button, std::function<void()> pick) {
    if (button) OnWidgetClick(button, std::move(pick));
  };
  click(less, [this] { Pick(int64_t{Typed().value_or(m_count)} - 1); });
  click(more, [this] { Pick(int64_t{Typed().value_or(m_count)} + 1); });
  click(most, [this] { Pick(std::numeric_limits<int32_t>::max()); });
  if (!input) return;
  input->SetMarkedByPress(true);
  input->OnChange().Add([this] { Read(); });
  UIMessageManager::GetInstance().AddSelectNotify(&input->Object(), [this](SceneObject*, bool isSelected) {
    if (!isSelected) Pick(m_count);
  });
}

std::optional<int32_t> CountPicker::Typed() const {
  const auto number = m_input ? ParseNumber<int32_t>(m_input->Value()) : std::nullopt;
  return number && *number >= 0 ? number : std::nullopt;
}

void CountPicker::Read() {
  const std::string text = m_input->Value();
  const auto number = Typed();
  Pick(number.value_or(m_unreadable.value_or(m_count)));
  const bool mayGrow = text.empty() || (number && *number < m_count);
  if (m_input->Selected() && mayGrow) m_input->SetValue(text);
}

void CountPicker::Pick(int64_t count) {
  const int32_t limit = m_limit ? m_limit() : std::numeric_limits<int32_t>::max();
  m_count = static_cast<int32_t>(std::min<int64_t>(std::max<int64_t>(count, m_least), limit));
  const std::string text = std::to_string(m_count);
  if (m_input && m_input->Value() != text) m_input->SetValue(text);
  if (m_show) m_show();
}

} // namespace orvane
