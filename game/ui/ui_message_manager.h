// What the player does to widgets, on its way to the windows: handlers by widget and kind of event.
//
//   UIMessageManager::GetInstance().AddHoldNotify(button, [this](SceneObject*, bool held) { m_repeating = held; });
#pragma once
#include "engine/core/singleton.h"
#include "game/ui/event_notify.h"

namespace orvane {

class UIMessageManager : public Singleton {
public:
  static UIMessageManager& GetInstance();

  // Each puts a relay on the widget if it has none. One widget may have several handlers of a kind.
  void AddClickNotify(SceneObject* widget, UIMsgClickNotify handler);
  void AddDragBeginNotify(SceneObject* widget, UIMsgDragBeginNotify handler);
  void AddDragEndNotify(SceneObject* target, UIMsgDragEndNotify handler);
  void AddTooltipNotify(SceneObject* widget, UIMsgTooltipNotify handler);
  void AddHoverNotify(SceneObject* widget, UIMsgHover handler);
  void AddHoverTipsNotify(SceneObject* widget, UIMsgHoverTips handler);
  void AddTouchHoverNotify(SceneObject* widget, UIMsgTouchHover handler);
  void AddPressNotify(SceneObject* widget, UIMsgPress handler);
  void AddSelectNotify(SceneObject* widget, UIMsgSelect handler);
  void AddDoubleClickNotify(SceneObject* widget, UIMsgDoubleClick handler);
  void AddInputNotify(SceneObject* widget, UIMsgInput handler);
  void AddScrollNotify(SceneObject* widget, UIMsgScroll handler);
  void AddHoldNotify(SceneObject* widget, UIMsgHoldNotify handler);

  bool HasPressNotify(const SceneObject* widget) const;

  // Each takes all handlers of its kind off the widget.
  void RemoveClickNotify(SceneObject* widget);
  void RemoveDragBeginNotify(SceneObject* widget);
  void RemoveDragEndNotify(SceneObject* target);
  void RemoveTooltipNotify(SceneObject* widget);
  void RemoveHoverNotify(SceneObject* widget);
  void RemoveHoverTipsNotify(SceneObject* widget);
  void RemoveTouchHoverNotify(SceneObject* widget);
  void RemovePressNotify(SceneObject* widget);
  void RemoveSelectNotify(SceneObject* widget);
  void RemoveDoubleClickNotify(SceneObject* widget);
  void RemoveInputNotify(SceneObject* widget);
  void RemoveScrollNotify(SceneObject* widget);
  void RemoveHoldNotify(SceneObject* widget);

  // Called by the relays, and by whoever plays the player, such as the tutorial.
  void OnClick(SceneObject* ui);
  void OnDragBegin(SceneObject* ui, Vector2 delta);
  void OnDropEnd(SceneObject* uiOrg, SceneObject* uiDest);
  void OnTooltip(SceneObject* ui, bool show);
  void OnHover(SceneObject* ui, bool bIsOver);
  void OnTouchHover(SceneObject* ui, Vector2 delta);
  void OnPress(SceneObject* ui, bool bIsDown);
  void OnSelect(SceneObject* ui, bool bSelect);
  void OnDoubleClick(SceneObject* ui);
  void OnInput(SceneObject* ui, const std::string& strText);
  void OnScroll(SceneObject* ui, float fScroll);
  void OnHold(SceneObject* ui, bool bHold);

private:
  using Lists = EventNotify::Lists;
  template <class Handler>
  void Add(SceneObject* widget, NotifyList<Handler> Lists::*list, Handler handler, const char* failed,
           const char* known = nullptr);
  template <class Handler> void Remove(SceneObject* widget, NotifyList<Handler> Lists::*list);
  template <class Handler, class... Args>
  bool Call(SceneObject* widget, NotifyList<Handler> Lists::*list, const Args&... args);

  Ref<SceneObject> lastObj; // the last widget that was hovered without having hover handlers
};

} // namespace orvane
