// The scene: owns all scene objects, steps what lives on them, and ends them at the end of a frame.
#pragma once
#include "platform/component.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace orvane {

class SceneObject;

// Runs a call into the game. An error that escapes is logged with `what` and ends that call only.
bool Guarded(std::string_view what, const std::function<void()>& call);

class Scene {
public:
  static Scene& GetInstance();
  Scene();
  ~Scene();
  Scene(const Scene&) = delete;
  Scene& operator=(const Scene&) = delete;

  // One frame of the objects: starts, fixed steps, frame calls, routines, late calls. The clock was stepped before;
  // EndFrame comes after drawing.
  void StepFrame();
  void EndFrame(); // deferred destruction

  // Calls OnMoved of the components that watch their place, once for all that moved since the last call. Whoever needs
  // to know where things are now asks for it first.
  void TellMoved();

  void Pause(bool paused);
  void Focus(bool focused);
  void Quit();

  const std::vector<SceneObject*>& Roots() const;
  size_t ObjectCount() const { return m_objectCount; }

private:
  friend class Component;
  friend class SceneObject;

  // Objects by one of their texts; each knows its own place in the list.
  using Index = std::unordered_map<std::string, std::vector<SceneObject*>>;
  struct Running {
    Ref<Component> owner;
    Routine routine;
    std::shared_ptr<bool> running;
    double due = 0;
  };

  void IndexAdd(Index& index, const std::string& key, SceneObject* object, size_t SceneObject::*slot);
  void IndexRemove(Index& index, const std::string& key, SceneObject* object, size_t SceneObject::*slot);
  void NumberObjects();
  void ForEachComponent(const std::function<void(Component&)>& call);
  void CallStarts();
  void CallSteps(unsigned step, void (Component::*callback)(), std::string_view what);
  void ResumeRoutines();
  bool Resume(Running& entry);
  static bool Due(Running& entry);
  void DropRoutines(const std::function<bool(const Running&)>& over);

  SceneObject* m_root = nullptr; // hidden parent of all objects without one
  Index m_byName, m_byTag;
  std::vector<Component*> m_toStart, m_stepped;
  std::vector<std::unique_ptr<Running>> m_routines;
  std::vector<SceneObject*> m_moved;         // since the last TellMoved
  std::vector<SceneObject*> m_doomedObjects; // destroyed in this frame, whose end frees them
  std::vector<Component*> m_doomedComponents;
  size_t m_objectCount = 0;
  int32_t m_lastInstanceId = 0;
  double m_fixedRest = 0;
  bool m_numbered = false;
};

} // namespace orvane
