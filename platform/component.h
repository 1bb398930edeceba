// What a scene object can do: a component is added to an object, is called back by the scene, and ends with its object.
//
// When its object is copied, a component is copied by its copy constructor, so one that has none does not compile.
// Every Ref in it that points into the copied tree points into the copy. A member that the copy shall not take is
// Unshared.
#pragma once
#include "platform/ref.h"
#include "platform/routine.h"

#include <functional>
#include <string_view>

namespace orvane {

class Collider;
class SceneObject;
class TemplateFields;

// A call by name, as recorded movements and colliders make it. Each operation takes one of the arguments, or none.
struct Message {
  std::string_view operation, text;
  int32_t number = 0;
  Collider* collider = nullptr;
};

class Component : public Referable {
public:
  Component() = default;
  // A copy starts its own life on its own object.
  Component(const Component& other) : Referable(), m_enabled(other.m_enabled) {}

  SceneObject& Object() const { return *m_object; }
  bool Enabled() const { return m_enabled; }
  virtual void SetEnabled(bool enabled);
  bool Live() const { return m_live; } // enabled, on an object that is active in the hierarchy
  void Destroy();                      // at the end of the frame
  void DestroyNow();

  // The first step runs before this returns. A routine ends with its component and rests while its object is inactive.
  RoutineHandle StartRoutine(Routine routine);
  RoutineHandle CallAfter(float seconds, std::function<void()> call);
  RoutineHandle CallEvery(float first, float interval, std::function<void()> call);

protected:
  // What a live component wants to be called for in each frame. Most widgets want nothing.
  enum Step : unsigned { NoStep = 0, FrameStep = 1, LateStep = 2, FixedStep = 4, AdvanceStep = 8 };
  void SetSteps(unsigned steps);
  void WatchPlace(); // from now on OnMoved is called

  virtual void OnCreated() {} // once, before the call that creates the component returns
  virtual void OnEnabled() {}
  virtual void OnStarted() {} // once, before the first frame in which it is live
  virtual void OnFrame() {}
  virtual void OnAdvance() {}   // after all OnFrame calls and routines: what walks and plays by itself goes on
  virtual void OnLateFrame() {} // after all that
  virtual void OnFixedStep() {}
  virtual void OnMoved() {} // this object or one above it got another place; see Scene::TellMoved
  virtual void OnMessage(const Message& /*message*/) {}
  virtual void OnDisabled() {}
  virtual void OnDestroyed() {}
  virtual void OnPause(bool /*paused*/) {}
  virtual void OnFocus(bool /*focused*/) {}
  virtual void OnQuit() {}

  // Takes the fields that a template gives. Runs before OnCreated, when the template's whole tree stands.
  virtual void ReadFields(const TemplateFields& /*fields*/) {}

private:
  friend struct TreeCopy;
  friend class Scene;
  friend class SceneObject;
  friend struct TemplateBuilder;
  void Create();      // the creation callbacks
  void RefreshLive(); // calls OnEnabled or OnDisabled when the state changed
  void Start();       // calls OnStarted, unless it was called or the component is not live
  void End();

  SceneObject* m_object = nullptr;
  Component* (*m_copier)(const Component&) = nullptr;
  unsigned m_steps = NoStep;
  bool m_enabled = true;
  bool m_live = false;
  bool m_created = false;
  bool m_started = false;
  bool m_stepListed = false;
  bool m_watchesPlace = false;
  bool m_ended = false; // hears and does nothing any more; its memory stays until the frame ends
};

// A member that a copied component does not take over, such as the list of those who listen to it.
template <class T> struct Unshared : T {
  using T::T;
  Unshared() = default;
  Unshared(const Unshared&) : T() {}
  Unshared& operator=(const Unshared&) { return *this; }
  using T::operator=;
};

} // namespace orvane
