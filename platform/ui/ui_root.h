// The screen as the widgets see it: which widget lies under the pointer, what it hears, and what a frame draws.
//
// Widgets live in units of the layout with the origin in the middle of the screen and y up; the screen counts pixels
// from its upper left corner. Any screen is 720 units wide.
#pragma once
#include "platform/draw_list.h"
#include "platform/math.h"
#include "platform/ref.h"

#include <memory>

namespace orvane {

class SceneObject;

class UiRoot {
public:
  static UiRoot& GetInstance();
  UiRoot();
  ~UiRoot();

  void SetScreen(Vector2 pixels);
  Vector2 ScreenSize() const { return m_screen; }
  float UnitsPerPixel() const { return kWidth / m_screen.x; }
  // Layouts are made for 720 × 1280. They never get wider than the screen; a wide one shows them smaller, so that their
  // whole height fits. In their own units they see at least 720 × 1280 of it.
  float LayoutScale() const;
  Vector2 LayoutSize() const { return m_screen * (UnitsPerPixel() / LayoutScale()); }
  Vector2 ToUnits(Vector2 pixels) const;
  Vector2 ToPixels(Vector2 units) const;

  // Tells the widgets what the player did; after the input's frame has started, before the objects are stepped.
  void Step();

  Vector2 Pointer() const; // in units: of the mouse, or where a finger was last
  // The front-most that can be hit, or null. One window can be looked through.
  SceneObject* ObjectAt(Vector2 pixels, const SceneObject* through = nullptr) const;
  bool IsOverWidget() const;            // the mouse or any touch is over one, or was pressed on one
  bool HasInputFocus() const;           // a text input takes what is typed
  SceneObject* Dragged() const;         // by the touch whose events are being sent, else by the first; or null
  void SetDragged(SceneObject* object); // the touch lets go of its object and holds this one instead
  SceneObject* Selected() const;        // takes what is typed
  void Select(SceneObject* object);

  // Back to front, clipped by the panels.
  void Draw(DrawList& list) const;

private:
  friend class UiRect;
  struct State;
  static constexpr float kWidth = 720,
                         kLayoutHeight = 1280; // the screen's width in units, and what layouts are made for

  void NoteTree(SceneObject& object); // something in this object's tree is drawn
  Rect ScreenInUnits() const;
  SceneObject* ObjectAtUnits(Vector2 units, const SceneObject* through = nullptr) const;
  void StepMouse();
  void ShowTooltip(bool show);
  void Follow(int finger, Vector2 pixels, bool down);
  void Begin(int finger, Vector2 position);
  void Move(size_t press, Vector2 position);
  void Release(size_t press);
  void Click(SceneObject& object);

  Vector2 m_screen{720, 1280};
  std::unique_ptr<State> m_state;
};

} // namespace orvane
