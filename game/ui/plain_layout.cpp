// Plain layouts. Every object in them stands with its upper left corner at its place.
#include "game/ui/plain_layout.h"

#include "game/ui/game_ui_manager.h"
#include "game/ui/logic.h"
#include "game/ui/ui_common.h"
#include "game/ui/widget_set.h"
#include "platform/ui/widget_place.h"
#include "platform/ui/widgets.h"

#include <algorithm>
#include <set>

namespace orvane {

static constexpr float kWidth = 660, kHeight = 1200, kGap = 6; // within 720 by 1280 units
static constexpr Vector2 kMargin{27, 40};
static constexpr int kFirstDepth = 100;
static constexpr const char* kMark = "Mark"; // of a toggle that is on

namespace {

// A sprite of the atlas that all windows share, or a box in its colour where there is none.
class PlainBox : public Sprite {
public:
  void Draw(const WidgetPlace& place, std::vector<DrawCommand>& list) const override {
    if (AtlasEntry())
      Sprite::Draw(place, list);
    else
      list.push_back(place.Command(DrawCommand::Box, Bounds(), GetColor()));
  }
};

// What things are made of.
struct Stuff {
  const char* sprite;
  Color color;
};

// Items in rows. An item with a flow of its own is as large as that; a long text takes a row, or several, for itself.
class PlainFlow : public Component {
public:
  void Add(SceneObject* object, Vector2 size) { m_items.push_back({object, object->GetComponent<Label>(), size}); }

  Vector2 Arrange() {
    Vector2 at, whole;
    float rowHeight = 0;
    for (Item& item : m_items) {
      if (!item.object || !item.object->ActiveSelf()) continue;
      auto* inner = item.object->GetComponent<PlainFlow>();
      const Vector2 size = inner ? inner->Arrange() : item.Size();
      if (at.x > 0 && (inner || at.x + size.x > kWidth)) at = {0, at.y + rowHeight + kGap}, rowHeight = 0;
      item.object->SetLocalPosition({at.x, -at.y, 0});
      at.x += size.x + kGap;
      rowHeight = std::max(rowHeight, size.y);
      whole = {std::max(whole.x, at.x), at.y + rowHeight};
    }
    return whole;
  }

  // Changes when an item, or one further down, is shown or hidden or gets another size.
  size_t ShownItems() {
    size_t shown = 0;
    for (Item& item : m_items) {
      shown *= 31;
      if (!item.object || !item.object->ActiveSelf()) continue;
      auto* inner = item.object->GetComponent<PlainFlow>();
      const Vector2 size = inner ? Vector2() : item.Size();
      shown += 1 + (inner ? inner->ShownItems() * 2 : static_cast<size_t>(size.x * 1000 + size.y));
    }
    return shown;
  }

private:
  struct Item {
    Ref<SceneObject> object;
    Ref<Label> text;
    Vector2 size;
    std::string fitted;
    Vector2 Size() {
      if (!text) return size;
      if (size.x == 0 && text->Text() != fitted) {
        fitted = text->Text();
        text->SetWidth(text->PrintedSize(fitted).x > kWidth - kGap ? static_cast<int>(kWidth - kGap) : 0);
      }
      return {std::max(size.x, static_cast<float>(text->Width())),
              std::max(size.y, static_cast<float>(text->Height()))};
    }
  };
  std::vector<Item> m_items;
};

// The root of a plain window: keeps its rows in the middle of the screen.
class PlainWindow : public PlainFlow {
public:
  Ref<PlainBox> m_background;

protected:
  // The last one that was opened comes to the front.
  void OnEnabled() override {
    SetSteps(LateStep);
    int depth = kFirstDepth;
    for (const Logic* logic : GameUIManager::GetInstance().ActiveUIs()) {
      const SceneObject* window = logic->GetRootObj();
      if (!window || !window->GetComponent<PlainWindow>()) continue;
      for (ClipPanel* panel : window->GetComponentsBelow<ClipPanel>(true))
        panel->SetDepth(&panel->Object() == window ? depth : depth + 1); // lists lie on their window
      depth += 2;
    }
  }

  void OnLateFrame() override {
    const size_t shown = ShownItems();
    if (std::exchange(m_shown, shown) == shown) return;
    const Vector2 size = Arrange();
    const float scale = std::min(1.0f, kHeight / std::max(1.0f, size.y));
    Object().SetLocalScale({scale, scale, 1});
    Object().SetLocalPosition({-size.x / 2 * scale, size.y / 2 * scale, 0});
    if (m_background)
      m_background->SetSize(static_cast<int>(size.x + kMargin.x * 2), static_cast<int>(size.y + kMargin.y * 2));
  }

private:
  size_t m_shown = 0;
};

} // namespace

static constexpr Color kText{0.345f, 0.23f, 0.157f, 1}, kLightText{0.976f, 0.953f, 0.9f, 1};
static constexpr Stuff kPaper{"panel", {0.985f, 0.965f, 0.915f, 1}}, kField{"field", {0.93f, 0.9f, 0.83f, 1}};
static constexpr Stuff kButton{"button", {0.29f, 0.255f, 0.23f, 1}}, kGroove{"bar", {0.8f, 0.76f, 0.7f, 1}};
static constexpr Stuff kFilling{"bar", {0.7f, 0.23f, 0.17f, 1}};

static void AddBox(SceneObject& object, Vector2 size, const Stuff& stuff, bool touchable = false) {
  auto* box = object.AddComponent<PlainBox>();
  box->SetAtlas(Atlas::Find("atlas_ink"));
  box->SetSpriteName(stuff.sprite);
  box->SetPivot(Pivot::TopLeft);
  box->SetSize(static_cast<int>(size.x), static_cast<int>(size.y));
  const bool painted = &stuff == &kPaper || &stuff == &kField; // the sprites of others are white, to be tinted
  box->SetColor(painted && box->AtlasEntry() ? Color() : stuff.color);
  if (!touchable) return;
  object.AddComponent<BoxCollider>();
  box->SetFitsCollider(true);
}

static void AddText(SceneObject& object, std::string_view text, float width, Color color = kText) {
  auto* label = object.AddComponent<Label>();
  label->SetPivot(Pivot::TopLeft);
  label->SetSize(static_cast<int>(width), 0);
  label->SetText(text);
  label->SetColor(color);
  label->SetDepth(2);
}

static SceneObject* AddTextChild(SceneObject& object, const char* name, std::string_view text, Vector2 place,
                                 float width, Color color = kText) {
  SceneObject* child = AddChild(object, name);
  child->SetLocalPosition({place.x, -place.y, 0});
  AddText(*child, text, width, color);
  return child;
}

// What UICommon fills in an icon slot; empty until it does.
static void AddSlotParts(SceneObject& object) {
  for (const char* name : {UICommon::s_strGround, UICommon::s_strIcon}) {
    auto* sprite = AddChild(object, name)->AddComponent<Sprite>();
    sprite->SetPivot(Pivot::TopLeft);
    sprite->SetSize(90, 90);
    sprite->SetDepth(name == UICommon::s_strIcon ? 2 : 1);
  }
  AddTextChild(object, UICommon::s_strCount, "", {4, 66}, 0);
  AddTextChild(object, UICommon::s_strName, "", {0, 92}, 100);
  AddTextChild(object, UICommon::s_strLevel, "", {4, 2}, 0);
}

// The room that a widget takes. Kinds that are not listed show nothing.
static Vector2 SizeOf(const WidgetSet::Entry& entry, bool inRow) {
  static const struct {
    const std::type_info& type;
    Vector2 inWindow, inRow;
  } kSizes[] = {
      {typeid(Label), {0, 30}, {215, 30}},    {typeid(Button), {215, 56}, {104, 36}},
      {typeid(Toggle), {215, 56}, {104, 36}}, {typeid(ProgressBar), {325, 24}, {215, 24}},
      {typeid(Slider), {325, 24}, {215, 24}}, {typeid(TextInput), {325, 48}, {215, 48}},
      {typeid(Sprite), {90, 90}, {36, 36}},   {typeid(TextureWidget), {90, 90}, {36, 36}},
  };
  if (entry.role == WidgetSet::Slot) return {100, 116};
  for (const auto& kind : kSizes)
    if (kind.type == entry.kind->type) return inRow ? kind.inRow : kind.inWindow;
  return {};
}

// Puts the widget on its object, with whatever it needs to be seen and pressed.
static void Dress(SceneObject& object, const WidgetSet::Entry& entry, Vector2 size) {
  const std::type_info& type = entry.kind->type;
  if (type == typeid(Label)) return AddText(object, entry.name, size.x);
  if (entry.role == WidgetSet::Slot) {
    AddBox(object, size, kField, true);
    object.AddComponent<Button>();
    AddSlotParts(object);
  } else if (type == typeid(Button) || type == typeid(Toggle)) {
    AddBox(object, size, kButton, true);
    if (type == typeid(Toggle)) AddBox(*AddChild(object, kMark), {size.x, 6}, kFilling);
    const std::string_view caption = entry.name.substr(entry.name.find('_') + 1);
    const SceneObject* title =
        AddTextChild(object, UICommon::s_strBtnTitle, caption, {size.x / 2, size.y / 2 - 12}, size.x - 20, kLightText);
    title->GetComponent<Label>()->SetPivot(Pivot::Top);
  } else if (type == typeid(ProgressBar) || type == typeid(Slider)) {
    AddBox(object, size, kGroove);
    AddBox(*AddChild(object, "Foreground"), size, kFilling);
  } else if (type == typeid(TextInput)) {
    AddBox(object, size, kField, true);
    AddTextChild(object, "text", "", {10, 12}, 0);
  }
  Component* component = entry.kind->add(object);
  if (auto* toggle = dynamic_cast<Toggle*>(component)) toggle->SetMark(object.Child(kMark));
  if (auto* widget = dynamic_cast<Widget*>(component)) {
    widget->SetPivot(Pivot::TopLeft);
    widget->SetSize(static_cast<int>(size.x), static_cast<int>(size.y));
  }
}

static void AddWidgets(SceneObject& parent, PlainFlow& flow, const WidgetSet& widgets, const std::string& tag);

// The rows of a list scroll in a view of their own.
static SceneObject* AddList(SceneObject& parent, PlainFlow& flow, const std::string& name) {
  constexpr Vector2 kView{kWidth - kGap, 400};
  SceneObject* place = AddChild(parent, name + "_Place");
  flow.Add(place, kView);
  SceneObject* view = AddChild(*place, name + "_View");
  view->SetLocalPosition({kView.x / 2, -kView.y / 2, 0});
  auto* panel = view->AddComponent<ClipPanel>();
  panel->SetViewSize(kView);
  panel->SetClips(true);
  view->AddComponent<ScrollView>();
  SceneObject* list = AddChild(*view, name);
  list->SetLocalPosition({-kView.x / 2, kView.y / 2, 0});
  list->AddComponent<Grid>()->SetPerLine(1);
  return list;
}

static void MakeTemplate(SceneObject& object, const WidgetSet& row, SceneObject* list) {
  auto* flow = object.AddComponent<PlainFlow>();
  AddWidgets(object, *flow, row, "");
  Vector2 size = flow->Arrange();
  size = {std::max(size.x, 215.0f), std::max(size.y, 40.0f)};
  flow->DestroyNow();
  AddBox(object, size, kField, true);
  object.AddComponent<Button>();
  object.AddComponent<DragScroll>();
  if (!list) return;
  auto* grid = list->GetComponent<Grid>();
  grid->SetCellSize(size.x + kGap, size.y + kGap);
  grid->SetPerLine(std::max(1, static_cast<int>(kWidth / (size.x + kGap))));
}

static void AddWidgets(SceneObject& parent, PlainFlow& flow, const WidgetSet& widgets, const std::string& tag) {
  std::set<std::string_view> made;
  SceneObject* list = nullptr; // that the next template belongs to
  for (const WidgetSet::Entry& entry : widgets.Entries()) {
    if (!made.insert(entry.name).second) continue; // lists may share a template
    const std::string name(entry.name);
    SceneObject* panel = entry.panel.empty() ? nullptr : parent.Child(entry.panel);
    SceneObject& place = panel ? *panel : parent;
    PlainFlow* placeFlow = panel ? panel->GetOrAddComponent<PlainFlow>() : &flow;
    if (entry.role == WidgetSet::List) {
      list = AddList(place, *placeFlow, name);
      list->SetTag(tag);
      continue;
    }
    SceneObject* object = AddChild(place, name);
    object->SetTag(tag);
    if (entry.role == WidgetSet::Template) {
      static const WidgetSet nothing; // copies that are no rows
      MakeTemplate(*object, entry.row ? *entry.row() : nothing, list);
      continue;
    }
    const Vector2 size = SizeOf(entry, tag.empty());
    Dress(*object, entry, size);
    placeFlow->Add(object, size);
  }
}

// Something for the player to press; otherwise the window lets him see and reach what is behind it.
static bool Asks(const WidgetSet& widgets) {
  return std::any_of(widgets.Entries().begin(), widgets.Entries().end(), [](const WidgetSet::Entry& entry) {
    const std::type_info& type = entry.kind->type;
    return type == typeid(Button) || type == typeid(Toggle) || type == typeid(TextInput);
  });
}

SceneObject* BuildPlainLayout(SceneObject& mainUI, const std::string& rootName, const std::string& tag,
                              const WidgetSet* widgets) {
  SceneObject* root = AddChild(mainUI, rootName);
  root->SetTag(tag);
  root->AddComponent<ClipPanel>();
  auto* window = root->AddComponent<PlainWindow>();
  if (!widgets) return root; // nobody has built it yet; the end of a battle may open it all the same
  if (Asks(*widgets)) {
    SceneObject* title = AddChild(*root, "Title");
    AddText(*title, rootName, kWidth - kGap);
    window->Add(title, {kWidth - kGap, 36});
    SceneObject* background = AddChild(*root, "Background");
    AddBox(*background, {}, kPaper, true);
    background->SetLocalPosition({-kMargin.x, kMargin.y, 0});
    background->GetComponent<PlainBox>()->SetDepth(-1);
    window->m_background = background->GetComponent<PlainBox>();
  }
  AddWidgets(*root, *window, *widgets, tag);
  return root;
}

} // namespace orvane
