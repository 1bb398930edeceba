// The relay on a widget.
#include "game/ui/event_notify.h"

#include "game/ui/ui_message_manager.h"

namespace orvane {

static UIMessageManager& Manager() { return UIMessageManager::GetInstance(); }

void EventNotify::OnClick() { Manager().OnClick(&Object()); }
void EventNotify::OnDoubleClick() { Manager().OnDoubleClick(&Object()); }
void EventNotify::OnPress(bool down) { Manager().OnPress(&Object(), down); }
void EventNotify::OnDrag(Vector2 delta) { Manager().OnDragBegin(&Object(), delta); }
void EventNotify::OnDrop(SceneObject* dragged) { Manager().OnDropEnd(dragged, &Object()); }
void EventNotify::OnHover(bool over) { Manager().OnHover(&Object(), over); }
void EventNotify::OnTouchHover(Vector2 delta) { Manager().OnTouchHover(&Object(), delta); }
void EventNotify::OnTooltip(bool show) { Manager().OnTooltip(&Object(), show); }
void EventNotify::OnSelect(bool selected) { Manager().OnSelect(&Object(), selected); }
void EventNotify::OnInput(const std::string& text) { Manager().OnInput(&Object(), text); }
void EventNotify::OnScroll(float delta) { Manager().OnScroll(&Object(), delta); }

bool EventNotify::OnHold(bool held) {
  const bool minded = !m_lists.hold.Empty();
  Manager().OnHold(&Object(), held);
  return minded;
}

} // namespace orvane
