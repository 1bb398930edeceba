// Lists in windows. Their rows are copies of a hidden template, made when first needed and used again at each filling.
//
//   struct Entry_MailItemInfoCtrl : Row {
//     WIDGETS(Label, Label_MailName);
//     WIDGETS(Button, Button_get);
//     int64_t MailID = 0;
//   };
//
//   ROWS(Entry_MailItemInfoCtrl, Grid_MailList, Entry_MailItemInfo);  // in the window's widgets: row, list, template
//
//   m_ui.Grid_MailList.OnCreate([this](Entry_MailItemInfoCtrl& row) {
//     row.Button_get.OnClick([this, &row] { TakeItems(row.MailID); });
//   });
//   m_ui.Grid_MailList.Fill(mails.size(), [&](Entry_MailItemInfoCtrl& row, size_t i) {
//     row.MailID = mails[i].id;
//     row.Label_MailName->SetText(mails[i].name);
//   });
#pragma once
#include "game/ui/widget_set.h"
#include "platform/component.h"

#include <utility>

namespace orvane {

// Stands on each copy of the template; its widgets are the direct children of that object.
class Row : public Component, public WidgetSet {
public:
  void OnClick(std::function<void()> handler) { OnWidgetClick(&Object(), std::move(handler)); }

protected:
  void OnCreated() override;

private:
  template <class T> friend class RowList;
  bool m_ready = false; // its window has seen it
};

// How a list gets at its rows, whatever their type.
struct RowType {
  Component* (*find)(const SceneObject& object);
  Component* (*add)(SceneObject& object);
};
template <class T> const RowType& RowTypeOf() {
  static constexpr RowType type = {[](const SceneObject& object) -> Component* { return object.GetComponent<T>(); },
                                   [](SceneObject& object) -> Component* { return object.AddComponent<T>(); }};
  return type;
}

// Shows as many of the present rows as are asked for and hides what is left over; copies of the original, new children
// of the parent, fill up what is missing.
std::vector<Component*> FillRows(const std::vector<SceneObject*>& present, size_t count, SceneObject* parent,
                                 const SceneObject* original, const RowType& type);
void RepositionRows(SceneObject* list);

template <class T> class RowList {
public:
  RowList(WidgetSet& set, std::string_view list, std::string_view original) {
    set.Add({list, {}, &KindOf<SceneObject>(), &m_list, WidgetSet::List});
    set.Add({original, {}, &KindOf<SceneObject>(), &m_original, WidgetSet::Template, [] {
               static T row;
               return static_cast<const WidgetSet*>(&row);
             }});
  }

  // Called once for each row, before it is filled for the first time.
  void OnCreate(std::function<void(T& row)> wire) { m_onCreate = std::move(wire); }

  // Calls show(row, index) for each row in use; the others are hidden.
  template <class Show> void Fill(size_t count, const Show& show) {
    if (!m_list) return;
    size_t index = 0;
    for (Component* found : FillRows(m_list->Children(), count, m_list.Get(), m_original.Get(), RowTypeOf<T>())) {
      T& row = Ready(*found);
      show(row, index++);
    }
    RepositionRows(m_list.Get());
  }

  // One more row behind the others; null when the layout lacks the list or its template.
  T* Append() {
    if (!m_list || !m_original) return nullptr;
    T& row = Ready(*FillRows({}, 1, m_list.Get(), m_original.Get(), RowTypeOf<T>()).front());
    RepositionRows(m_list.Get());
    return &row;
  }

  SceneObject* GetObject() const { return m_list.Get(); }

private:
  T& Ready(Component& found) {
    T& row = static_cast<T&>(found);
    if (!std::exchange(row.m_ready, true) && m_onCreate) m_onCreate(row);
    return row;
  }

  Bound<SceneObject> m_list, m_original;
  Unshared<std::function<void(T& row)>> m_onCreate;
};

#define ROWS(RowType, list, original)                                                                                  \
  RowList<RowType> list { *this, #list, #original }

} // namespace orvane
