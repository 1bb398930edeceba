// Lifting an item, carrying it along, putting it down.
#include "platform/ui/drag_item.h"

#include "platform/object_template.h"
#include "platform/scene_object.h"
#include "platform/ui/box_collider.h"
#include "platform/ui/clip_panel.h"
#include "platform/ui/ui_root.h"

namespace orvane {

static const int kDraggedDepth = 10000; // depth of what is dragged

void DragItem::OnDrag(Vector2 delta) {
  // The first drag lifts the item, or hands over to a copy. In the latter case m_dragging stays
  // false here, so the original does not move.
  if (!m_dragging && m_copies)
    DragCopy(delta);
  else if (!m_dragging)
    Lift();
  if (m_dragging) Object().SetPosition(Object().Position() + Vector3{delta.x, delta.y, 0});
}

// From now on the player holds the copy; the item itself is released.
void DragItem::DragCopy(Vector2 delta) {
  SceneObject* copy = SceneObject::Instantiate(Object(), Object().Parent());
  DragItem* item = copy->GetComponent<DragItem>();
  item->m_isCopy = true;
  item->Lift();
  // SetDragged makes the grabbed item hear its release, and handlers may destroy the copy
  // meanwhile; the Ref shows whether it is still there.
  const Ref<DragItem> held = item;
  UiRoot::GetInstance().SetDragged(copy);
  if (held) held->OnDrag(delta);
}

void DragItem::Lift() {
  SceneObject* root = m_root.Get();
  if (!root) {
    root = &Object();
    while (SceneObject* parent = root->Parent()) root = parent;
  }
  m_dragging = true;
  // Parent, index and place are noted before SetParent below changes them.
  m_home = Object().Parent();
  m_homeIndex = Object().SiblingIndex();
  m_homePosition = Object().LocalPosition();
  if (BoxCollider* collider = Object().GetComponent<BoxCollider>()) collider->SetEnabled(false);
  // An item with its own panel keeps it. m_front holds only a panel added here, so PutDown removes
  // no other.
  if (!Object().GetComponent<ClipPanel>()) {
    m_front = Object().AddComponent<ClipPanel>();
    m_front->SetDepth(kDraggedDepth);
  }
  if (root != &Object()) Object().SetParent(root);
}

void DragItem::PutDown() {
  if (!m_dragging) return;
  // Cleared first, so that an OnDisabled caused by the steps below does not put it down twice.
  m_dragging = false;
  // A copy has no place to return to, nor has an item whose old parent is gone.
  if (m_isCopy || !m_home) return Object().Destroy();
  if (m_front) m_front->Destroy();
  if (BoxCollider* collider = Object().GetComponent<BoxCollider>()) collider->SetEnabled(true);
  // The parent comes first, because index and local position count within it.
  Object().SetParent(m_home.Get());
  Object().SetSiblingIndex(m_homeIndex);
  Object().SetLocalPosition(m_homePosition);
}

void DragItem::OnPress(bool down) {
  if (!down) PutDown();
}

// An item that is hidden while dragged gets no further drags, so it ends the drag here.
void DragItem::OnDisabled() { PutDown(); }

void DragItem::ReadFields(const TemplateFields& fields) {
  fields.Get("copies", m_copies);
  fields.Get("root", m_root);
}

} // namespace orvane
