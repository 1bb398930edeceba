// The relay on a widget: hands what the widget hears to UIMessageManager, and keeps the handlers that windows gave for
// it. They end with the widget; a copied widget starts without any.
#pragma once
#include "platform/ui/widget_events.h"

#include <algorithm>
#include <functional>
#include <string>
#include <vector>

namespace orvane {

using UIMsgClickNotify = std::function<void(SceneObject* widget)>;
using UIMsgDragBeginNotify = std::function<void(SceneObject* widget, Vector2 delta)>; // each step of a drag
using UIMsgDragEndNotify = std::function<void(SceneObject* dragged, SceneObject* target)>;
using UIMsgTooltipNotify = std::function<void(SceneObject* widget, bool show)>;
using UIMsgHover = std::function<void(SceneObject* widget, bool over)>;
using UIMsgHoverTips = UIMsgHover;
using UIMsgPress = std::function<void(SceneObject* widget, bool down)>;
using UIMsgSelect = std::function<void(SceneObject* widget, bool selected)>;
using UIMsgDoubleClick = std::function<void(SceneObject* widget)>;
using UIMsgInput = std::function<void(SceneObject* widget, const std::string& text)>;
using UIMsgScroll = std::function<void(SceneObject* widget, float delta)>;
using UIMsgHoldNotify = std::function<void(SceneObject* widget, bool held)>;
using UIMsgTouchHover = std::function<void(SceneObject* widget, Vector2 delta)>;

// Handlers of one kind, called in the order in which they came.
template <class Handler> class NotifyList {
public:
  void Add(Handler handler) { m_handlers.push_back(std::move(handler)); }
  void Clear() { m_handlers.clear(); }
  bool Empty() const { return m_handlers.empty(); }
  // A handler may add and remove others; those that were added wait for the next call.
  template <class... Args> void Call(const Args&... args) {
    for (size_t i = 0, count = m_handlers.size(); i < std::min(count, m_handlers.size()); i++) {
      const Handler handler = m_handlers[i];
      handler(args...);
    }
  }

private:
  std::vector<Handler> m_handlers;
};

class EventNotify : public WidgetEvents {
public:
  void OnClick() override;
  void OnDoubleClick() override;
  void OnPress(bool down) override;
  void OnDrag(Vector2 delta) override;
  void OnDrop(SceneObject* dragged) override;
  void OnHover(bool over) override;
  void OnTouchHover(Vector2 delta) override;
  void OnTooltip(bool show) override;
  void OnSelect(bool selected) override;
  void OnInput(const std::string& text) override;
  void OnScroll(float delta) override;
  bool OnHold(bool held) override;
  bool TakesDrags() const override { return !m_lists.dragBegin.Empty(); }

protected:
  void OnDestroyed() override { m_lists = Lists(); }

private:
  friend class UIMessageManager;
  struct Lists {
    NotifyList<UIMsgClickNotify> click;
    NotifyList<UIMsgDragBeginNotify> dragBegin;
    NotifyList<UIMsgDragEndNotify> dragEnd; // of what is dropped on this widget
    NotifyList<UIMsgTooltipNotify> tooltip;
    NotifyList<UIMsgHover> hover;
    NotifyList<UIMsgHoverTips> hoverTips; // only heard while there are no hover handlers
    NotifyList<UIMsgPress> press;
    NotifyList<UIMsgSelect> select;
    NotifyList<UIMsgDoubleClick> doubleClick;
    NotifyList<UIMsgInput> input;
    NotifyList<UIMsgScroll> scroll;
    NotifyList<UIMsgHoldNotify> hold;
    NotifyList<UIMsgTouchHover> touchHover;
  };
  Unshared<Lists> m_lists;
};

} // namespace orvane
