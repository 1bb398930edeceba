// The pointer's and the keys' way to the widgets, and the widgets' way to the screen.
#include "platform/ui/ui_root.h"

#include "platform/clock.h"
#include "platform/input.h"
#include "platform/scene.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"
#include "platform/ui/scroll_view.h"
#include "platform/ui/text_input.h"
#include "platform/ui/ui_tree.h"
#include "platform/ui/widget.h"
#include "platform/ui/widget_events.h"
#include "platform/ui/widget_place.h"

#include <algorithm>

namespace orvane {

static const int kMouse = -1;           // in place of a finger
static const float kDragStart = 12;     // units that a finger may tremble before it drags
static const float kHoldTime = 0.8001f; // a press of 0.8 s is none yet, whatever the frames' times add up to
static const float kDoubleClickTime = 0.35f;
static const float kSamePlace = 24; // units that a finger strays when it presses again and again
static const float kTooltipTime = 1;
static const float kLongestFrame = 0.1f; // what comes after a longer one was pressed while it lasted

namespace {

// One finger, or the mouse with its button down.
struct Press {
  int finger = 0;
  Vector2 position;        // in units
  Vector2 moved;           // since it went down
  Ref<SceneObject> object; // that was pressed
  Ref<SceneObject> below;  // now
  Ref<SceneObject> dragged;
  Ref<ScrollView> scrolled; // follows the finger, unless the object itself minds where it goes
  float held = 0;
  bool holdTold = false, holdTaken = false;
  bool isStray = false; // meant for what is no longer there

  bool OnWidget() const { return object || below || isStray; }
};

} // namespace

static void LetGo(const Press& press) {
  if (press.object) SendEvent(*press.object, [](WidgetEvents& e) { e.OnPress(false); });
  if (press.object && press.holdTold) SendEvent(*press.object, [](WidgetEvents& e) { e.OnHold(false); });
}

static ScrollView* ScrolledBy(const SceneObject& object) {
  for (const Component* component : object.Components())
    if (const auto* events = dynamic_cast<const WidgetEvents*>(component); events && events->TakesDrags())
      return nullptr;
  return object.GetComponentAbove<ScrollView>();
}

struct UiRoot::State {
  std::vector<Ref<SceneObject>> trees;
  int32_t lastNoted = 0;
  std::vector<Press> presses;
  size_t handled = 0; // the press whose events are being sent
  Ref<SceneObject> hovered, selected, lastClicked;
  int32_t meant = 0; // the id of what the latest presses were for, which may be gone; 0 is the world
  Vector2 pressedPlace;
  float released = kDoubleClickTime; // for so long
  double lastClickAt = 0, restsSince = 0;
  Vector2 pointer;
  bool mouse = false;
  bool tooltip = false;
  bool releasedOnWidget = false; // in this frame, so that a tap on a window does not also reach the world
  UiTree tree;

  std::vector<SceneObject*> Tops();
  bool IsMeantForAnother(const SceneObject* object, Vector2 place);
};

// Who presses on and on means what he began with, or the world, and not what has come there meanwhile.
bool UiRoot::State::IsMeantForAnother(const SceneObject* object, Vector2 place) {
  const int32_t id = object ? object->InstanceId() : 0;
  const bool goesOn = released < kDoubleClickTime && (place - pressedPlace).Length() < kSamePlace;
  pressedPlace = place;
  if (!goesOn) meant = id;
  return id != meant;
}

UiRoot& UiRoot::GetInstance() { return SingleInstance<UiRoot>(); }

UiRoot::UiRoot() : m_state(std::make_unique<State>()) {}

UiRoot::~UiRoot() = default;

// --- The screen ---

void UiRoot::SetScreen(Vector2 pixels) {
  if (pixels.x > 0 && pixels.y > 0) m_screen = pixels;
}

float UiRoot::LayoutScale() const { return std::min(1.0f, m_screen.y * UnitsPerPixel() / kLayoutHeight); }

Vector2 UiRoot::ToUnits(Vector2 pixels) const {
  return {(pixels.x - m_screen.x / 2) * UnitsPerPixel(), (m_screen.y / 2 - pixels.y) * UnitsPerPixel()};
}

Vector2 UiRoot::ToPixels(Vector2 units) const {
  return {units.x / UnitsPerPixel() + m_screen.x / 2, m_screen.y / 2 - units.y / UnitsPerPixel()};
}

void UiRoot::NoteTree(SceneObject& object) {
  SceneObject* top = &object;
  while (SceneObject* parent = top->Parent()) top = parent;
  if (top->InstanceId() == m_state->lastNoted) return;
  m_state->lastNoted = top->InstanceId();
  auto& trees = m_state->trees;
  if (std::find(trees.begin(), trees.end(), top) == trees.end()) trees.push_back(top);
}

// A tree that was noted may hang below another one by now. Where one ended, its widgets may have moved out before.
std::vector<SceneObject*> UiRoot::State::Tops() {
  if (std::any_of(trees.begin(), trees.end(), [](const Ref<SceneObject>& tree) { return !tree; })) {
    trees.clear();
    for (SceneObject* root : Scene::GetInstance().Roots())
      if (root->GetComponentBelow<UiRect>(true)) trees.push_back(root);
  }
  std::vector<SceneObject*> tops;
  for (const Ref<SceneObject>& tree : trees) {
    SceneObject* top = tree.Get();
    while (SceneObject* parent = top->Parent()) top = parent;
    if (!top->Destroyed() && std::find(tops.begin(), tops.end(), top) == tops.end()) tops.push_back(top);
  }
  return tops;
}

Rect UiRoot::ScreenInUnits() const {
  const Vector2 size = m_screen * UnitsPerPixel();
  return {-size.x / 2, -size.y / 2, size.x, size.y};
}

void UiRoot::Draw(DrawList& list) const {
  UiTree& tree = m_state->tree;
  tree.CollectShown(m_state->Tops(), ScreenInUnits());
  const float scale = 1 / UnitsPerPixel();
  const Placement toPixels{scale, 0, 0, -scale, m_screen.x / 2, m_screen.y / 2};
  const UiTree::Panel* clipping = nullptr;
  for (const UiTree::Shown& shown : tree.m_shown) {
    const UiTree::Panel& panel = tree.m_panels[shown.panel];
    if (clipping && clipping != &panel) list.emplace_back().kind = DrawCommand::PopClip;
    if (panel.clips && clipping != &panel) {
      DrawCommand& push = list.emplace_back();
      push.kind = DrawCommand::PushClip;
      push.rect = toPixels.Around(panel.clip);
    }
    clipping = panel.clips ? &panel : nullptr;
    shown.widget->Draw({toPixels * shown.place, shown.alpha}, list);
  }
  if (clipping) list.emplace_back().kind = DrawCommand::PopClip;
}

// --- Questions ---

SceneObject* UiRoot::ObjectAtUnits(Vector2 units, const SceneObject* through) const {
  return m_state->tree.FindHit(m_state->Tops(), ScreenInUnits(), units, through);
}

SceneObject* UiRoot::ObjectAt(Vector2 pixels, const SceneObject* through) const {
  return ObjectAtUnits(ToUnits(pixels), through);
}

Vector2 UiRoot::Pointer() const { return m_state->pointer; }

bool UiRoot::IsOverWidget() const {
  const State& state = *m_state;
  return state.hovered || state.releasedOnWidget ||
         std::any_of(state.presses.begin(), state.presses.end(), [](const Press& press) { return press.OnWidget(); });
}

bool UiRoot::HasInputFocus() const {
  const SceneObject* selected = Selected();
  return selected && selected->GetComponent<TextInput>();
}

SceneObject* UiRoot::Dragged() const {
  const auto& presses = m_state->presses;
  return m_state->handled < presses.size() ? presses[m_state->handled].dragged.Get() : nullptr;
}

void UiRoot::SetDragged(SceneObject* object) {
  if (m_state->handled >= m_state->presses.size()) return;
  Press& press = m_state->presses[m_state->handled];
  const Press before = press;
  press.object = press.dragged = object;
  press.scrolled = nullptr;
  press.holdTold = false;
  press.held = 0;
  LetGo(before);
}

SceneObject* UiRoot::Selected() const { return m_state->selected.Get(); }

void UiRoot::Select(SceneObject* object) {
  const Ref<SceneObject> before = std::exchange(m_state->selected, object);
  if (before == object) return;
  if (before) SendEvent(*before, [](WidgetEvents& e) { e.OnSelect(false); });
  if (m_state->selected && m_state->selected == object) SendEvent(*object, [](WidgetEvents& e) { e.OnSelect(true); });
}

// --- Events ---

void UiRoot::Step() {
  const Input& input = Input::GetInstance();
  State& state = *m_state;
  state.releasedOnWidget = false;
  state.released += std::min(Clock::GetInstance().RealDelta(), kLongestFrame);
  for (size_t i = state.presses.size(); i-- > 0;) { // a finger may be gone without a word
    const auto same = [&](const Touch& touch) { return touch.finger == state.presses[i].finger; };
    if (state.presses[i].finger != kMouse && std::none_of(input.Touches().begin(), input.Touches().end(), same))
      Release(i);
  }
  for (const Touch& touch : input.Touches()) Follow(touch.finger, touch.position, touch.phase != Touch::Ended);
  if (input.Touches().empty()) { // fingers move the mouse's pointer too
    Follow(kMouse, input.Pointer(), input.Held(Key::MouseLeft));
    StepMouse();
  }

  SceneObject* selected = Selected();
  TextInput* typed = selected ? selected->GetComponent<TextInput>() : nullptr;
  if (typed && !input.GetTyped().empty()) typed->Type(input.GetTyped());
}

void UiRoot::Follow(int finger, Vector2 pixels, bool down) {
  auto& presses = m_state->presses;
  const auto known =
      std::find_if(presses.begin(), presses.end(), [=](const Press& press) { return press.finger == finger; });
  const auto press = static_cast<size_t>(known - presses.begin());
  if (known == presses.end()) {
    if (down) Begin(finger, ToUnits(pixels));
    return;
  }
  Move(press, ToUnits(pixels));
  if (!down) Release(press);
}

void UiRoot::StepMouse() {
  const Input& input = Input::GetInstance();
  State& state = *m_state;
  if (!state.presses.empty()) return;
  const bool moved = input.PointerMove() != Vector2();
  state.mouse = state.mouse || moved; // a screen that is only touched has none
  if (!state.mouse) return;

  state.pointer = ToUnits(input.Pointer());
  SceneObject* below = ObjectAtUnits(state.pointer);
  const double now = Clock::GetInstance().ExactRealTime();
  if (moved || state.hovered != below) {
    state.restsSince = now;
    ShowTooltip(false);
  }
  if (state.hovered != below) {
    const Ref<SceneObject> before = std::exchange(state.hovered, below);
    if (before) SendEvent(*before, [](WidgetEvents& e) { e.OnHover(false); });
    if (state.hovered) SendEvent(*state.hovered, [](WidgetEvents& e) { e.OnHover(true); });
  }
  if (now - state.restsSince >= kTooltipTime) ShowTooltip(true);
  if (input.Wheel() == 0 || !state.hovered) return;
  if (ScrollView* view = ScrolledBy(*state.hovered)) view->Scroll(input.Wheel());
  SendEvent(*state.hovered, [&](WidgetEvents& e) { e.OnScroll(input.Wheel()); });
}

void UiRoot::ShowTooltip(bool show) {
  if (m_state->tooltip == show) return;
  m_state->tooltip = show && m_state->hovered;
  if (m_state->hovered) SendEvent(*m_state->hovered, [=](WidgetEvents& e) { e.OnTooltip(show); });
}

void UiRoot::Begin(int finger, Vector2 position) {
  ShowTooltip(false);
  Press press;
  press.finger = finger;
  press.position = m_state->pointer = position;
  press.object = press.below = ObjectAtUnits(press.position);
  press.scrolled = press.object ? ScrolledBy(*press.object) : nullptr;
  press.isStray = m_state->IsMeantForAnother(press.object.Get(), position);
  if (press.isStray) press.object = press.scrolled ? &press.scrolled->Object() : nullptr; // it can still be dragged
  m_state->handled = m_state->presses.size();
  m_state->presses.push_back(press);
  if (press.object) SendEvent(*press.object, [](WidgetEvents& e) { e.OnPress(true); });
  Select(press.object.Get());
}

void UiRoot::Move(size_t index, Vector2 position) {
  m_state->handled = index;
  Press& press = m_state->presses[index];
  if (press.object && !press.holdTold && press.object->ActiveSelf()) {
    press.held += Clock::GetInstance().Delta();
    press.holdTold = press.held > kHoldTime;
    if (press.holdTold)
      SendEvent(*press.object, [&](WidgetEvents& e) { press.holdTaken = e.OnHold(true) || press.holdTaken; });
  }

  const Vector2 delta = position - press.position;
  if (delta == Vector2()) return;
  press.position = m_state->pointer = position;
  press.moved = press.moved + delta;
  press.below = ObjectAtUnits(position);
  const bool starts = !press.dragged && press.object && press.moved.Length() >= kDragStart;
  if (starts) press.dragged = press.object;
  if (press.dragged) {
    const Vector2 step = starts ? press.moved : delta;
    if (press.scrolled) press.scrolled->Drag(step);
    SendEvent(*press.dragged, [&](WidgetEvents& e) { e.OnDrag(step); });
  }
  if (press.below) SendEvent(*press.below, [&](WidgetEvents& e) { e.OnTouchHover(delta); });
}

void UiRoot::Release(size_t index) {
  State& state = *m_state;
  state.handled = index;
  const Press press = state.presses[index];
  const Ref<SceneObject> below = ObjectAtUnits(press.position);
  if (press.dragged && below && below != press.dragged)
    SendEvent(*below, [&](WidgetEvents& e) { e.OnDrop(press.dragged.Get()); });
  if (press.dragged && press.scrolled) press.scrolled->Release();
  LetGo(press);
  const bool clicked = !press.dragged && !press.holdTaken;
  state.released = 0;
  if (clicked && press.object && below == press.object && press.object->ActiveInHierarchy()) Click(*press.object);
  state.releasedOnWidget = state.releasedOnWidget || press.OnWidget();
  state.restsSince = Clock::GetInstance().ExactRealTime();
  state.presses.erase(state.presses.begin() + static_cast<std::ptrdiff_t>(index));
  state.handled = 0;
}

void UiRoot::Click(SceneObject& object) {
  State& state = *m_state;
  const double now = Clock::GetInstance().ExactRealTime();
  const bool second = state.lastClicked == &object && now - state.lastClickAt < kDoubleClickTime;
  state.lastClicked = second ? nullptr : &object;
  state.lastClickAt = now;
  const Ref<SceneObject> clicked = &object;
  SendEvent(object, [](WidgetEvents& e) { e.OnClick(); });
  if (second && clicked) SendEvent(*clicked, [](WidgetEvents& e) { e.OnDoubleClick(); });
}

} // namespace orvane
