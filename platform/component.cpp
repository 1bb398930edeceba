// The life of a component: created, switched on and off, ended.
#include "platform/component.h"

#include "platform/scene.h"
#include "platform/scene_object.h"

#include <algorithm>

namespace orvane {

void Component::Create() {
  if (m_created || m_ended) return;
  // Set before the callback, so that a nested call returns at once. RefreshLive comes after it, so
  // OnEnabled follows OnCreated.
  m_created = true;
  Guarded("creation", [this] { OnCreated(); });
  RefreshLive();
}

void Component::RefreshLive() {
  const bool live = m_created && !m_ended && m_enabled && m_object->ActiveInHierarchy();
  if (live == m_live) return;
  m_live = live; // first, so that a callback which flips the switch again is told so
  if (live && !m_started) Scene::GetInstance().m_toStart.push_back(this);
  Guarded(live ? "enabling" : "disabling", [&] { live ? OnEnabled() : OnDisabled(); });
}

void Component::Start() {
  // A component that is not live keeps m_started false and is queued again when it next goes live.
  // If it was queued twice, the exchange lets only the first call through.
  if (!m_live || std::exchange(m_started, true)) return;
  Guarded("start", [this] { OnStarted(); });
}

void Component::SetEnabled(bool enabled) {
  m_enabled = enabled;
  RefreshLive();
}

void Component::SetSteps(unsigned steps) {
  m_steps = steps;
  // Listed once, however often the steps change; with no steps it may stay listed and only m_steps
  // tells that it wants nothing.
  if (!steps || m_stepListed || m_ended) return;
  m_stepListed = true;
  Scene::GetInstance().m_stepped.push_back(this);
}

void Component::WatchPlace() {
  m_watchesPlace = true;
  m_object->Watch();
}

void Component::End() {
  if (m_ended) return;
  // Set first, so that RefreshLive finds the component no longer live and OnDisabled runs before
  // OnDestroyed.
  m_ended = true;
  RefreshLive();
  if (m_created) Guarded("destruction", [this] { OnDestroyed(); });
  DropRefs();
}

void Component::Destroy() {
  auto& components = m_object->m_components;
  auto found = std::find(components.begin(), components.end(), this);
  // Already taken from its object, so a second call does not doom it twice.
  if (found == components.end()) return;
  components.erase(found);
  if (!m_created) m_ended = true; // nobody ever heard of it
  Scene::GetInstance().m_doomedComponents.push_back(this);
}

void Component::DestroyNow() {
  // Only the callbacks run at once; the component still waits in the scene's list of the doomed.
  Destroy();
  End();
}

RoutineHandle Component::StartRoutine(Routine routine) {
  RoutineHandle handle;
  if (m_ended) return handle;
  auto entry = std::make_unique<Scene::Running>(Scene::Running{this, std::move(routine), std::make_shared<bool>(true)});
  handle.m_running = entry->running;
  // Runs the first step. The scene takes the entry only if the routine goes on; otherwise the flag
  // shared with the handle turns false.
  if (Scene::GetInstance().Resume(*entry))
    Scene::GetInstance().m_routines.push_back(std::move(entry));
  else
    *handle.m_running = false;
  return handle;
}

// The arguments are taken by value because the routine outlives the call that starts it, and
// references would dangle at the first wait.
static Routine CallLater(float seconds, std::function<void()> call) {
  co_await Seconds(seconds);
  call();
}

static Routine CallAgain(float first, float interval, std::function<void()> call) {
  co_await Seconds(first);
  for (;;) {
    call();
    co_await CarriedSeconds(interval);
  }
}

RoutineHandle Component::CallAfter(float seconds, std::function<void()> call) {
  return StartRoutine(CallLater(seconds, std::move(call)));
}

RoutineHandle Component::CallEvery(float first, float interval, std::function<void()> call) {
  return StartRoutine(CallAgain(first, interval, std::move(call)));
}

} // namespace orvane
