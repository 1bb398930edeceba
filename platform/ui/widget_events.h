// What a widget hears of the pointer and the keys. Events go to the components of the object that was hit, so derive a
// component from this and override what it wants to know.
//
// Order of one press: OnPress(true), OnDrag for each step once it moves, then OnDrop at the object below,
// OnPress(false) and last OnClick, unless it was dragged away or held. OnPress(false) always reaches the object that
// was pressed, even when it was switched off, hidden or covered meanwhile; OnClick only when it can still be hit.
#pragma once
#include "platform/component.h"
#include "platform/math.h"

#include <functional>
#include <string>

namespace orvane {

class WidgetEvents : public Component {
public:
  virtual void OnClick() {}
  virtual void OnDoubleClick() {} // after the second click
  virtual void OnPress(bool /*down*/) {}
  virtual void OnDrag(Vector2 /*delta*/) {}            // while pressed: units of the layout, y up
  virtual void OnDrop(SceneObject* /*dragged*/) {}     // another object was dragged here
  virtual void OnHover(bool /*over*/) {}               // of a mouse
  virtual void OnTouchHover(Vector2 /*delta*/) {}      // a pressed pointer moves over it, whoever was pressed
  virtual void OnTooltip(bool /*show*/) {}             // the mouse rested on it, or goes on
  virtual void OnSelect(bool /*selected*/) {}          // it takes what is typed, or no longer does
  virtual void OnInput(const std::string& /*text*/) {} // the text input on the object has this new value
  virtual void OnScroll(float /*delta*/) {}
  virtual bool TakesDrags() const { return false; } // otherwise they scroll the nearest list above
  // Kept pressed for more than 0.8 s, then released. Answers whether anybody minded: then the press makes no click.
  virtual bool OnHold(bool /*held*/) { return false; }

protected:
  friend void SendEvent(SceneObject& object, const std::function<void(WidgetEvents&)>& event);
  // Widgets change before others hear of the event: a toggle has its new value when its click is reported.
  virtual bool HearsFirst() const { return false; }
};

// Calls an event on all enabled listeners of the object, widgets first. Any of them may destroy the object.
void SendEvent(SceneObject& object, const std::function<void(WidgetEvents&)>& event);

} // namespace orvane
