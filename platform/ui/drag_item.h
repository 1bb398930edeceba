// Something that the player drags from one place to another.
#pragma once
#include "platform/ui/clip_panel.h"
#include "platform/ui/widget_events.h"

namespace orvane {

// While it is dragged it hangs under the drag root, in front, and is not hit, so that what lies below hears of it. The
// target of the drop hears OnDrop; then the item goes back to its place, or, when a copy was dragged, the copy ends.
// When a copy is dragged, the item that was grabbed hears OnPress(false) as soon as the copy is the dragged object.
// Layout fields: copies, root (the drag root; the top of the item's own tree at first).
class DragItem : public WidgetEvents {
public:
  bool Copies() const { return m_copies; }
  void SetCopies(bool copies) { m_copies = copies; }
  bool Dragging() const { return m_dragging; }

  void OnPress(bool down) override;
  void OnDrag(Vector2 delta) override;
  bool TakesDrags() const override { return true; }

protected:
  bool HearsFirst() const override { return true; }
  void OnDisabled() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  void DragCopy(Vector2 delta);
  void Lift();
  void PutDown();

  Ref<SceneObject> m_root, m_home;
  Ref<ClipPanel> m_front; // holds it in front of everything
  Vector3 m_homePosition;
  int m_homeIndex = 0;
  bool m_copies = false, m_dragging = false, m_isCopy = false;
};

} // namespace orvane
