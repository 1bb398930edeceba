// The screen as the widgets see it: which widget lies under the pointer, what it hears, and what a frame draws.
//
// Widgets live in units of the layout with the origin in the middle of the screen and y up; the screen counts pixels
// from its upper left corner. The reference height fills the screen's height.
#pragma once
#include "platform/draw_list.h"
#include "platform/math.h"
#include "platform/ref.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace orvane {

class SceneObject;
class TextInput;

enum class EditKey { Backspace, Delete, Left, Right, Home, End, Enter };

// What the player did since the last frame.
struct UiInput {
  struct Touch {
    int id = 0; // a mouse with its left button down is touch 0
    Vector2 position;
  };
  std::vector<Touch> touches;   // those that are down now, in pixels
  std::optional<Vector2> mouse; // where it hovers; none on a touch screen
  float wheel = 0;              // notches, away from the player
  std::string text;             // typed, UTF-8
  std::vector<EditKey> keys;    // pressed or repeated
};

class UiRoot {
public:
  static UiRoot& GetInstance();
  UiRoot();
  ~UiRoot();

  void SetScreen(int width, int height); // in pixels
  Vector2 ScreenSize() const { return m_screen; }
  void SetReferenceHeight(float units) { m_referenceHeight = units; } // 1280 at first
  float UnitsPerPixel() const { return m_referenceHeight / m_screen.y; }
  Vector2 ToUnits(Vector2 pixels) const;
  Vector2 ToPixels(Vector2 units) const;

  // One frame of the pointer, the wheel and the keys; comes before the objects are stepped.
  void Step(const UiInput& input);
  void SetEventsEnabled(bool enabled) { m_eventsEnabled = enabled; } // while off, widgets hear only of releases

  Vector2 Pointer() const;                     // in units: of the mouse, or where a finger was last
  SceneObject* ObjectAt(Vector2 pixels) const; // the front-most that can be hit, or null
  bool IsOverWidget() const;                   // the mouse or any touch is over one, or was pressed on one
  bool HasInputFocus() const;                  // a text input takes what is typed
  SceneObject* Dragged() const;                // by the touch whose events are being sent, else by the first; or null
  void SetDragged(SceneObject* object);        // the touch goes on with another object, such as a copy
  SceneObject* Selected() const;               // takes what is typed
  void Select(SceneObject* object);

  // Back to front, clipped by the panels.
  void Draw(DrawList& list) const;

private:
  friend class UiRect;
  struct State;

  void NoteTree(SceneObject& object); // something in this object's tree is drawn
  Rect ScreenInUnits() const;
  SceneObject* ObjectAtUnits(Vector2 units) const;
  void StepMouse(const UiInput& input);
  void ShowTooltip(bool show);
  void Begin(const UiInput::Touch& touch);
  void Move(size_t press, Vector2 pixels);
  void Release(size_t press);
  void Click(SceneObject& object);

  Vector2 m_screen{720, 1280};
  float m_referenceHeight = 1280;
  bool m_eventsEnabled = true;
  std::unique_ptr<State> m_state;
};

} // namespace orvane
