// Rows made from a template and used again.
#include "game/ui/row_list.h"

#include "platform/ui/widgets.h"

namespace orvane {

void Row::OnCreated() {
  m_ready = false; // no window knows the copy of a row
  Bind(Object().Children(), PlayClickSound);
}

std::vector<Component*> FillRows(const std::vector<SceneObject*>& present, size_t count, SceneObject* parent,
                                 const SceneObject* original, const RowType& type) {
  std::vector<Component*> rows;
  // A row that is switched on or off may change the list of its siblings.
  for (SceneObject* object : std::vector(present)) {
    Component* row = rows.size() < count ? type.find(*object) : nullptr;
    object->SetActive(row != nullptr);
    if (row) rows.push_back(row);
  }
  while (rows.size() < count && parent && original) {
    SceneObject* object = AddChild(*parent, *original);
    object->SetActive(true);
    Component* row = type.find(*object);
    rows.push_back(row ? row : type.add(*object));
  }
  return rows;
}

void RepositionRows(SceneObject* list) {
  if (auto* layout = list ? list->GetComponent<ChildLayout>() : nullptr) layout->Reposition();
  if (auto* view = list ? list->GetComponentAbove<ScrollView>() : nullptr) view->ContentChanged();
}

} // namespace orvane
