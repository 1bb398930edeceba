// The scene's frame, its indexes, and the end of its objects.
#include "platform/scene.h"

#include "platform/clock.h"
#include "platform/log.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <exception>

namespace orvane {

bool Guarded(std::string_view what, const std::function<void()>& call) {
  try {
    call();
    return true;
  } catch (const std::exception& error) {
    WriteLog(LogLevel::Error, std::string(what) + ": " + error.what());
  } catch (...) {
    WriteLog(LogLevel::Error, std::string(what) + ": unknown error");
  }
  return false;
}

Scene& Scene::GetInstance() { return SingleInstance<Scene>(); }

Scene::Scene() {
  m_root = new SceneObject();
  m_root->m_name = "scene";
}

Scene::~Scene() {
  m_root->m_doomed = m_root->m_ended = true; // what the last callbacks still create never lives
  for (SceneObject* child : std::vector(m_root->m_children)) child->DestroyNow();
  EndFrame();
  delete m_root;
}

const std::vector<SceneObject*>& Scene::Roots() const { return m_root->m_children; }

void Scene::IndexAdd(Index& index, const std::string& key, SceneObject* object, size_t SceneObject::*slot) {
  if (key.empty()) return;
  auto& list = index[key];
  object->*slot = list.size();
  list.push_back(object);
}

void Scene::IndexRemove(Index& index, const std::string& key, SceneObject* object, size_t SceneObject::*slot) {
  auto found = index.find(key);
  if (found == index.end()) return;
  auto& list = found->second;
  list.back()->*slot = object->*slot;
  list[object->*slot] = list.back();
  list.pop_back();
  if (list.empty()) index.erase(found);
}

// Numbers all objects in the order of a walk over the tree, so that look-ups can answer the first of several.
void Scene::NumberObjects() {
  if (m_numbered) return;
  m_numbered = true;
  int next = 0;
  std::vector<SceneObject*> open{m_root};
  while (!open.empty()) {
    SceneObject* object = open.back();
    open.pop_back();
    object->m_order = next++;
    open.insert(open.end(), object->m_children.rbegin(), object->m_children.rend());
  }
}

void Scene::CallStarts() {
  for (size_t i = 0; i < m_toStart.size(); i++) m_toStart[i]->Start(); // which may add to the list
  m_toStart.clear();
}

void Scene::CallSteps(unsigned step, void (Component::*callback)(), std::string_view what) {
  const size_t count = m_stepped.size(); // what is added now is stepped from the next frame on
  for (size_t i = 0; i < count; i++) {
    Component* component = m_stepped[i];
    if (!component->m_live || !(component->m_steps & step)) continue;
    component->Start(); // one that went live in this frame
    if (component->m_live) Guarded(what, [&] { (component->*callback)(); });
  }
}

bool Scene::Due(Running& entry) {
  const Wait& wait = entry.routine.m_handle.promise().wait;
  const Clock& clock = Clock::GetInstance();
  switch (wait.kind) {
  case Wait::Frame: return true;
  case Wait::Time:
  case Wait::CarriedTime: return clock.ExactTime() >= entry.due;
  case Wait::RealTime: return clock.ExactRealTime() >= entry.due;
  case Wait::Condition: return !wait.ready || wait.ready();
  }
  return true;
}

// Runs a routine up to its next wait; answers whether it goes on after that.
bool Scene::Resume(Running& entry) {
  auto handle = entry.routine.m_handle;
  const bool timed = handle.promise().wait.kind == Wait::Time || handle.promise().wait.kind == Wait::CarriedTime;
  const double lastDue = entry.due;
  if (!Guarded("routine", [&] { handle.resume(); }) || handle.done()) return false;

  const Wait& next = handle.promise().wait;
  const Clock& clock = Clock::GetInstance();
  if (next.kind == Wait::RealTime)
    entry.due = clock.ExactRealTime() + next.seconds;
  else if (next.kind == Wait::CarriedTime && timed)
    entry.due = lastDue + next.seconds;
  else
    entry.due = clock.ExactTime() + next.seconds;
  return true;
}

void Scene::ResumeRoutines() {
  const size_t count = m_routines.size(); // routines started now took their first step already
  for (size_t i = 0; i < count; i++) {
    Running& entry = *m_routines[i];
    Component* owner = entry.owner.Get();
    if (!owner || owner->m_ended) *entry.running = false;
    if (!*entry.running || !owner->Object().ActiveInHierarchy()) continue;
    bool due = false;
    if (!Guarded("routine", [&] { due = Due(entry); })) *entry.running = false;
    if (due && !Resume(entry)) *entry.running = false;
  }
  DropRoutines([](const Running& entry) { return !*entry.running; });
}

// What ended routines held may start others while it is let go.
void Scene::DropRoutines(const std::function<bool(const Running&)>& over) {
  const auto rest =
      std::stable_partition(m_routines.begin(), m_routines.end(), [&](const auto& entry) { return !over(*entry); });
  const std::vector dropped(std::make_move_iterator(rest), std::make_move_iterator(m_routines.end()));
  m_routines.erase(rest, m_routines.end());
}

void Scene::StepFrame() {
  CallStarts();
  const double step = Clock::GetInstance().FixedStep();
  for (m_fixedRest += Clock::GetInstance().Delta(); m_fixedRest >= step; m_fixedRest -= step) {
    if (m_fixedRest > step * 10) m_fixedRest = step * 10; // a long frame does not breed longer ones
    CallSteps(Component::FixedStep, &Component::OnFixedStep, "fixed step");
  }
  CallSteps(Component::FrameStep, &Component::OnFrame, "frame");
  ResumeRoutines();
  CallSteps(Component::AdvanceStep, &Component::OnAdvance, "advance");
  CallSteps(Component::LateStep, &Component::OnLateFrame, "late frame");
}

void Scene::TellMoved() {
  for (size_t i = 0; i < m_moved.size(); i++) // an OnMoved may move others
    if (m_moved[i]->m_moved) m_moved[i]->TellMoved();
  m_moved.clear();
}

void Scene::EndFrame() {
  TellMoved();
  if (m_doomedObjects.empty() && m_doomedComponents.empty()) return;
  // The end of one may doom others.
  for (size_t object = 0, component = 0; object < m_doomedObjects.size() || component < m_doomedComponents.size();)
    object < m_doomedObjects.size() ? m_doomedObjects[object++]->End() : m_doomedComponents[component++]->End();

  std::erase_if(m_stepped, [](const Component* component) { return component->m_ended; });
  std::erase_if(m_toStart, [](const Component* component) { return component->m_ended; });
  DropRoutines([](const Running& entry) { return !entry.owner; });
  std::erase_if(m_moved, [](const SceneObject* object) { return object->m_doomed; });
  // What a destructor destroys ends with the next frame.
  for (Component* component : std::exchange(m_doomedComponents, {})) delete component;
  for (SceneObject* object : std::exchange(m_doomedObjects, {})) delete object;
}

void Scene::ForEachComponent(const std::function<void(Component&)>& call) {
  std::vector<Ref<Component>> all;
  for (Component* component : m_root->GetComponentsBelow<Component>(true)) all.push_back(component);
  for (const Ref<Component>& component : all)
    if (component) call(*component);
}

void Scene::Pause(bool paused) {
  ForEachComponent([&](Component& c) { Guarded("pause", [&] { c.OnPause(paused); }); });
}

void Scene::Focus(bool focused) {
  ForEachComponent([&](Component& c) { Guarded("focus", [&] { c.OnFocus(focused); }); });
}

void Scene::Quit() {
  ForEachComponent([](Component& c) { Guarded("quit", [&] { c.OnQuit(); }); });
}

} // namespace orvane
