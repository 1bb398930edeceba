// A list that the player drags: the scroll view on a clip panel, its bars, its mover, and the rows that drag it.
#pragma once
#include "platform/ui/clip_panel.h"
#include "platform/ui/handlers.h"
#include "platform/ui/progress_bar.h"
#include "platform/ui/widget_events.h"

#include <algorithm>

namespace orvane {

class ScrollView;

// Shows which part of a list is seen. Layout fields: foreground as for a progress bar; vertical (true at first).
class ScrollBar : public ProgressBar {
public:
  void SetValue(float value) override; // 0 for the start of the list, 1 for its end; the view follows
  bool Vertical() const { return m_vertical; }

protected:
  void Show() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  friend class ScrollView;
  void Follow(float value, float size); // what the view shows now, of the whole list

  Unshared<Ref<ScrollView>> m_view;
  float m_size = 1;
  bool m_vertical = true;
};

// Moves its object towards a target, quicker while it is far, then switches itself off. A scroll view scrolls there.
//
// Layout fields: target (where it stands at first), strength.
class SpringMover : public Component {
public:
  static SpringMover* Begin(SceneObject& object, Vector3 target, float strength = 13);
  Vector3 Target() const { return m_target; }
  void SetTarget(Vector3 target);
  void SetStrength(float strength) { m_strength = strength; }
  Handlers& OnFinished() { return m_onFinished; }

protected:
  void OnCreated() override;
  void OnFrame() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  Vector3 m_target;
  bool m_targetGiven = false;
  float m_strength = 13;
  Handlers m_onFinished;
};

// Stands on the object of a clip panel. Scrolling moves the object and, against it, the panel's clip offset.
// Layout fields: movement ("vertical", "horizontal", "both"), horizontalBar, verticalBar.
class ScrollView : public Component {
public:
  enum Movement { Vertical, Horizontal, Both };

  ClipPanel* Panel() const { return Object().GetComponent<ClipPanel>(); }

  void ResetPosition();                // back to the start of the list
  void UpdatePosition();               // recompute: what moved too far comes back at once, and the bars follow
  void ContentChanged();               // a list that has become shorter is moved back into its view before it is drawn
  void MoveRelative(Vector3 distance); // without looking at the list's ends
  void UpdateBars();
  float BarValue(bool vertical) const;
  void SetBarValue(bool vertical, float value); // 0 to 1
  Rect ContentBounds() const;                   // of all widgets below, in the panel's own space

  void Drag(Vector2 delta); // by the player; past the ends it follows half way
  void Release();           // and springs back from there
  void Scroll(float wheel);

  ScrollBar* HorizontalBar() const { return m_horizontalBar.Get(); }
  ScrollBar* VerticalBar() const { return m_verticalBar.Get(); }
  void SetBars(ScrollBar* horizontal, ScrollBar* vertical);

protected:
  void OnCreated() override;
  void OnLateFrame() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  // How far the list is scrolled along an axis, and how far it can be.
  struct Range {
    float scrolled = 0, length = 0, viewPart = 1;
    float Part() const { return length > 0 && scrolled > 0 ? std::min(scrolled / length, 1.0f) : 0; }
  };
  Range RangeOf(bool vertical) const;
  bool Moves(bool vertical) const { return m_movement == Both || m_movement == (vertical ? Vertical : Horizontal); }
  void ScrollTo(bool vertical, float distance);
  Vector3 Excess() const; // the way back for a view that stands past the list's ends
  void StopMover();

  Ref<ScrollBar> m_horizontalBar, m_verticalBar;
  Movement m_movement = Vertical;
};

// "Dragging this scrolls that view", for what does not stand in the view itself.
// Layout fields: view.
class DragScroll : public WidgetEvents {
public:
  ScrollView* View() const;
  void SetView(ScrollView* view) { m_view = view; }

  void OnPress(bool down) override;
  void OnDrag(Vector2 delta) override;
  void OnScroll(float delta) override;
  bool TakesDrags() const override { return true; }

protected:
  void ReadFields(const TemplateFields& fields) override;

private:
  Ref<ScrollView> m_view;
};

} // namespace orvane
