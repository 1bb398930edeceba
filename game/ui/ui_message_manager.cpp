// The handlers of widget events, and the rules between hovering and pressing.
#include "game/ui/ui_message_manager.h"

#include "engine/core/debug_custom.h"
#include "game/core/global_flags.h"
#include "game/ui/answer_wait.h"
#include "game/ui/game_logic_manager.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"
#include "platform/ui/button.h"

namespace orvane {

UIMessageManager& UIMessageManager::GetInstance() { return SingleInstance<UIMessageManager>(); }

static constexpr const char* kKnown = "already register click event on";
static constexpr const char* kKnownTouch = "already register touch hover event on";

// `failed` is the log text when there is no widget, `known` the one for a second handler, which may be meant so.
template <class Handler>
void UIMessageManager::Add(SceneObject* widget, NotifyList<Handler> Lists::*list, Handler handler, const char* failed,
                           const char* known) {
  if (!widget || widget->Destroyed()) return DebugCustom::LogError(failed);
  if (!handler) return;
  auto& handlers = widget->GetOrAddComponent<EventNotify>()->m_lists.*list;
  if (known && !handlers.Empty()) DebugCustom::Log(known + widget->Name());
  handlers.Add(std::move(handler));
}

template <class Handler> void UIMessageManager::Remove(SceneObject* widget, NotifyList<Handler> Lists::*list) {
  if (auto* relay = widget ? widget->GetComponent<EventNotify>() : nullptr) (relay->m_lists.*list).Clear();
}

// Answers whether the widget has handlers of this kind.
template <class Handler, class... Args>
bool UIMessageManager::Call(SceneObject* widget, NotifyList<Handler> Lists::*list, const Args&... args) {
  auto* relay = widget && !CDqGlobalCfg::bHeadoffNGUI ? widget->GetComponent<EventNotify>() : nullptr;
  if (!relay || (relay->m_lists.*list).Empty()) return false;
  (relay->m_lists.*list).Call(args...);
  return true;
}

void UIMessageManager::AddClickNotify(SceneObject* widget, UIMsgClickNotify handler) {
  Add(widget, &Lists::click, std::move(handler), "failed to add click event");
}
void UIMessageManager::AddDragBeginNotify(SceneObject* widget, UIMsgDragBeginNotify handler) {
  Add(widget, &Lists::dragBegin, std::move(handler), "failed to add drag begin  event", kKnown);
}
void UIMessageManager::AddDragEndNotify(SceneObject* target, UIMsgDragEndNotify handler) {
  Add(target, &Lists::dragEnd, std::move(handler), "failed to add drag end  event", kKnown);
}
void UIMessageManager::AddTooltipNotify(SceneObject* widget, UIMsgTooltipNotify handler) {
  Add(widget, &Lists::tooltip, std::move(handler), "failed to add tool tips  event", kKnown);
}
void UIMessageManager::AddHoverNotify(SceneObject* widget, UIMsgHover handler) {
  Add(widget, &Lists::hover, std::move(handler), "failed to add hover  event", kKnown);
}
void UIMessageManager::AddHoverTipsNotify(SceneObject* widget, UIMsgHoverTips handler) {
  Add(widget, &Lists::hoverTips, std::move(handler), "failed to add tips hover  event", kKnown);
}
void UIMessageManager::AddTouchHoverNotify(SceneObject* widget, UIMsgTouchHover handler) {
  Add(widget, &Lists::touchHover, std::move(handler), "failed to add touch hover  event", kKnownTouch);
}
void UIMessageManager::AddPressNotify(SceneObject* widget, UIMsgPress handler) {
  Add(widget, &Lists::press, std::move(handler), "failed to add press  event", kKnown);
}
void UIMessageManager::AddSelectNotify(SceneObject* widget, UIMsgSelect handler) {
  Add(widget, &Lists::select, std::move(handler), "failed to add select event", kKnown);
}
void UIMessageManager::AddDoubleClickNotify(SceneObject* widget, UIMsgDoubleClick handler) {
  Add(widget, &Lists::doubleClick, std::move(handler), "failed to add double click event", kKnown);
}
void UIMessageManager::AddInputNotify(SceneObject* widget, UIMsgInput handler) {
  Add(widget, &Lists::input, std::move(handler), "failed to add input  event", kKnown);
}
void UIMessageManager::AddScrollNotify(SceneObject* widget, UIMsgScroll handler) {
  Add(widget, &Lists::scroll, std::move(handler), "failed to add scroll event", kKnown);
}
void UIMessageManager::AddHoldNotify(SceneObject* widget, UIMsgHoldNotify handler) {
  Add(widget, &Lists::hold, std::move(handler), "failed to add click event");
}

bool UIMessageManager::HasPressNotify(const SceneObject* widget) const {
  auto* relay = widget ? widget->GetComponent<EventNotify>() : nullptr;
  return relay && !relay->m_lists.press.Empty();
}

void UIMessageManager::RemoveClickNotify(SceneObject* widget) { Remove(widget, &Lists::click); }
void UIMessageManager::RemoveDragBeginNotify(SceneObject* widget) { Remove(widget, &Lists::dragBegin); }
void UIMessageManager::RemoveDragEndNotify(SceneObject* target) { Remove(target, &Lists::dragEnd); }
void UIMessageManager::RemoveTooltipNotify(SceneObject* widget) { Remove(widget, &Lists::tooltip); }
void UIMessageManager::RemoveHoverNotify(SceneObject* widget) { Remove(widget, &Lists::hover); }
void UIMessageManager::RemoveHoverTipsNotify(SceneObject* widget) { Remove(widget, &Lists::hoverTips); }
void UIMessageManager::RemoveTouchHoverNotify(SceneObject* widget) { Remove(widget, &Lists::touchHover); }
void UIMessageManager::RemovePressNotify(SceneObject* widget) { Remove(widget, &Lists::press); }
void UIMessageManager::RemoveSelectNotify(SceneObject* widget) { Remove(widget, &Lists::select); }
void UIMessageManager::RemoveDoubleClickNotify(SceneObject* widget) { Remove(widget, &Lists::doubleClick); }
void UIMessageManager::RemoveInputNotify(SceneObject* widget) { Remove(widget, &Lists::input); }
void UIMessageManager::RemoveScrollNotify(SceneObject* widget) { Remove(widget, &Lists::scroll); }
void UIMessageManager::RemoveHoldNotify(SceneObject* widget) { Remove(widget, &Lists::hold); }

void UIMessageManager::OnClick(SceneObject* ui) {
  if (ui) AnswerWait::GetInstance().Press(*ui, [this, ui] { Call(ui, &Lists::click, ui); });
}
void UIMessageManager::OnDragBegin(SceneObject* ui, Vector2 delta) { Call(ui, &Lists::dragBegin, ui, delta); }
void UIMessageManager::OnDropEnd(SceneObject* uiOrg, SceneObject* uiDest) {
  Call(uiDest, &Lists::dragEnd, uiOrg, uiDest);
}
void UIMessageManager::OnTooltip(SceneObject* ui, bool show) { Call(ui, &Lists::tooltip, ui, show); }
void UIMessageManager::OnTouchHover(SceneObject* ui, Vector2 delta) { Call(ui, &Lists::touchHover, ui, delta); }
void UIMessageManager::OnSelect(SceneObject* ui, bool bSelect) { Call(ui, &Lists::select, ui, bSelect); }
void UIMessageManager::OnDoubleClick(SceneObject* ui) { Call(ui, &Lists::doubleClick, ui); }
void UIMessageManager::OnInput(SceneObject* ui, const std::string& strText) { Call(ui, &Lists::input, ui, strText); }
void UIMessageManager::OnScroll(SceneObject* ui, float fScroll) { Call(ui, &Lists::scroll, ui, fScroll); }
void UIMessageManager::OnHold(SceneObject* ui, bool bHold) { Call(ui, &Lists::hold, ui, bHold); }

void UIMessageManager::OnHover(SceneObject* ui, bool bIsOver) {
  auto* relay = ui && !CDqGlobalCfg::bHeadoffNGUI ? ui->GetComponent<EventNotify>() : nullptr;
  if (!relay) return;
  const bool hasHover = !relay->m_lists.hover.Empty();
  auto& handlers = hasHover ? relay->m_lists.hover : relay->m_lists.hoverTips;
  if (!hasHover) lastObj = ui;
  if (handlers.Empty()) return;
  if (bIsOver && ui->GetComponent<Button>()) GameLogicManager::AutoSound(eRC_SoundHover);
  handlers.Call(ui, bIsOver);
}

// The next press anywhere closes what hovering had opened.
void UIMessageManager::OnPress(SceneObject* ui, bool bIsDown) {
  if (CDqGlobalCfg::bHeadoffNGUI) return;
  if (SceneObject* hovered = lastObj.Get()) {
    OnHover(hovered, false);
    lastObj = nullptr;
  }
  Call(ui, &Lists::press, ui, bIsDown);
}

} // namespace orvane
