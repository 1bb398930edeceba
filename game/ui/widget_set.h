// The widgets of a window, or of a row in its lists, each declared once: its kind, and one word that is both the name
// of the object in the layout and the member.
//
//   struct WZ_Home_MailUI : WidgetSet {
//     WIDGETS(Button, Button_Close, Button_GetAll);
//     WIDGETS(Label, Label_NoMailWarm);
//     SLOTS(ItemBaseIcon1, ItemBaseIcon2); // the object of an icon slot, as UICommon fills it
//     PANEL(Panel_Detail); // an object; what is declared from here to the next panel stands on it
//     WIDGETS(Label, Label_MailTitle, Label_MailContent);
//   };
//
// From this follow the binding, the click sound of buttons and toggles, and the plain layout of plain_layout.h. A
// widget that the layout lacks takes every call and shows nothing.
#pragma once
#include "platform/ui/widget_ref.h"

#include <functional>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace orvane {

class WidgetSet;

// What a set has to know of a kind of widget.
struct WidgetKind {
  const std::type_info& type;
  void (*bind)(void* member, SceneObject* object); // to what stands on the object; null for none
  Component* (*add)(SceneObject& object);          // answers null for plain objects
};

template <class T> const WidgetKind& KindOf();

class WidgetSet {
public:
  enum Role { Widget, Slot, List, Template };
  struct Entry {
    std::string_view name;  // of the object
    std::string_view panel; // that it stands on; empty for the window itself
    const WidgetKind* kind;
    void* member;
    Role role = Widget;
    const WidgetSet* (*row)() = nullptr; // for a template: the widgets of a row
  };

  WidgetSet() = default;
  WidgetSet(const WidgetSet& other); // a row that is copied has widgets of its own
  WidgetSet& operator=(const WidgetSet&) = delete;

  const std::vector<Entry>& Entries() const { return m_entries; }
  void Add(const Entry& entry) { m_entries.push_back(entry), m_entries.back().panel = m_panel; }
  void StartPanel(std::string_view name) { m_panel = name; }

  // Each widget to the last object of its name. `press` hears the presses of buttons and toggles.
  using Press = std::function<void(SceneObject* widget, bool down)>;
  void Bind(const std::vector<SceneObject*>& objects, const Press& press);
  void HideTemplates() const;
  // What differs between the set and a layout: widgets that the layout lacks, and buttons there that nobody hears.
  std::string Mismatch(const std::vector<SceneObject*>& objects) const;

private:
  std::vector<Entry> m_entries;
  std::string_view m_panel;
};

// Widgets that belong together and have a file of their own: a member of the set that they are bound with.
//
//   struct WorldMap : WidgetPart {
//     using WidgetPart::WidgetPart;
//     WIDGETS(Label, Label_CityName);
//   };
//
//   WorldMap Map{*this}; // among the window's widgets
class WidgetPart {
public:
  explicit WidgetPart(WidgetSet& set) : m_set(set) {}
  WidgetPart(const WidgetPart&) = delete;
  WidgetPart& operator=(const WidgetPart&) = delete;
  operator WidgetSet&() const { return m_set; }

private:
  WidgetSet& m_set;
};

void PlayClickSound(SceneObject* widget, bool down);
// The click handler, and the click sound if the widget makes none yet.
void OnWidgetClick(SceneObject* widget, std::function<void()> handler);

// A widget of the set, used like a pointer.
template <class T> class Bound : public WidgetRef<T> {
public:
  Bound() = default;
  Bound(WidgetSet& set, std::string_view name) { set.Add({name, {}, &KindOf<T>(), this}); }
  Bound(const Bound&) = default;
  Bound& operator=(const Bound&) = delete;

  operator SceneObject*() const { return GetObject(); } // for operations that take the object of any widget
  SceneObject* GetObject() const {
    if constexpr (std::is_same_v<T, SceneObject>)
      return this->Get();
    else
      return this->Get() ? &this->Get()->Object() : nullptr;
  }
  void SetActive(bool active) const {
    if (SceneObject* object = GetObject()) object->SetActive(active);
  }
  void OnClick(std::function<void()> handler) const {
    if (SceneObject* object = GetObject()) OnWidgetClick(object, std::move(handler));
  }
};

// Enters the members that a WIDGETS line declares, under the names that stand in it.
struct WidgetNames {
  template <class... T>
  WidgetNames(WidgetSet& set, WidgetSet::Role role, std::string_view names, Bound<T>&... widgets) {
    (set.Add({TakeName(names), {}, &KindOf<T>(), &widgets, role}), ...);
  }
  static std::string_view TakeName(std::string_view& names); // up to the next comma
  static std::string_view Keep(const std::string& name);     // a name that was put together, for good
};

// Widgets whose names end in a number: Numbered<Button, 5> HeroBattlePos{*this, "HeroBattlePos"} holds HeroBattlePos1
// to HeroBattlePos5, the first one under [0].
template <class T, int Count> class Numbered {
public:
  Numbered(WidgetSet& set, const std::string& name, int first = 1) {
    for (int i = 0; i < Count; i++)
      set.Add({WidgetNames::Keep(name + std::to_string(first + i)), {}, &KindOf<T>(), &m_widgets[i]});
  }
  const Bound<T>& operator[](int i) const { return m_widgets[i]; }
  const Bound<T>* begin() const { return m_widgets; }
  const Bound<T>* end() const { return m_widgets + Count; }

private:
  Bound<T> m_widgets[Count];
};

struct PanelStart {
  PanelStart(WidgetSet& set, std::string_view name, Bound<SceneObject>& panel) {
    set.StartPanel({});
    set.Add({name, {}, &KindOf<SceneObject>(), &panel});
    set.StartPanel(name);
  }
};

template <class T> const WidgetKind& KindOf() {
  static const WidgetKind kind = {
      typeid(T),
      [](void* member, SceneObject* object) { static_cast<WidgetRef<T>&>(*static_cast<Bound<T>*>(member)) = object; },
      [](SceneObject& object) -> Component* {
        if constexpr (std::is_same_v<T, SceneObject>)
          return nullptr;
        else
          return object.AddComponent<T>();
      }};
  return kind;
}

#define ORVANE_JOIN2(a, b) a##b
#define ORVANE_JOIN(a, b) ORVANE_JOIN2(a, b)
#define ORVANE_WIDGETS(Kind, Role, ...)                                                                                \
  Bound<Kind> __VA_ARGS__;                                                                                             \
  WidgetNames ORVANE_JOIN(m_names, __LINE__) { *this, Role, #__VA_ARGS__, __VA_ARGS__ }
#define WIDGETS(Kind, ...) ORVANE_WIDGETS(Kind, WidgetSet::Widget, __VA_ARGS__)
#define SLOTS(...) ORVANE_WIDGETS(SceneObject, WidgetSet::Slot, __VA_ARGS__)
#define PANEL(name)                                                                                                    \
  Bound<SceneObject> name;                                                                                             \
  PanelStart ORVANE_JOIN(m_panel, __LINE__) { *this, #name, name }

} // namespace orvane
