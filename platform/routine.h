// Resumable routines: work that goes on over several frames, written as one function.
//
//   Routine Blink(Ref<Sprite> sprite) {
//     for (int i = 0; i < 3; i++) { sprite->Hide(); co_await Seconds(0.1f); sprite->Show(); co_await NextFrame(); }
//   }
//   component.StartRoutine(Blink(&sprite));
//
// Give a routine its data as parameters, never through a lambda's captures: those end with the call that starts it.
// A lambda that captures more than plain pointers gets a name before co_await; g++ 12 destroys it twice otherwise.
#pragma once
#include <coroutine>
#include <functional>
#include <memory>
#include <utility>

namespace orvane {

// What a routine waits for before it goes on.
struct Wait {
  enum Kind { Frame, Time, RealTime, CarriedTime, Condition } kind = Frame;
  float seconds = 0;
  std::function<bool()> ready;

  bool await_ready() const { return false; }
  template <class Promise> void await_suspend(std::coroutine_handle<Promise> handle) {
    handle.promise().wait = std::move(*this);
  }
  void await_resume() const {}
};

inline Wait NextFrame() { return {}; }
inline Wait Seconds(float seconds) { return {Wait::Time, seconds, {}}; }         // game time
inline Wait RealSeconds(float seconds) { return {Wait::RealTime, seconds, {}}; } // whatever the time scale
// Counts from when the wait before it was over, not from the frame that noticed it: steady beats.
inline Wait CarriedSeconds(float seconds) { return {Wait::CarriedTime, seconds, {}}; }
inline Wait Until(std::function<bool()> ready) { return {Wait::Condition, 0, std::move(ready)}; }

class Routine {
public:
  struct promise_type {
    Wait wait;
    Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
    std::suspend_always initial_suspend() { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { throw; } // to the guard around each step
  };

  Routine(Routine&& other) noexcept : m_handle(std::exchange(other.m_handle, nullptr)) {}
  Routine& operator=(Routine&& other) noexcept {
    std::swap(m_handle, other.m_handle);
    return *this;
  }
  ~Routine() {
    if (m_handle) m_handle.destroy();
  }

private:
  friend class Scene;
  explicit Routine(std::coroutine_handle<promise_type> handle) : m_handle(handle) {}
  std::coroutine_handle<promise_type> m_handle;
};

// Tells whether a started routine still runs, and can end it.
class RoutineHandle {
public:
  bool Running() const { return m_running && *m_running; }
  void Stop() {
    if (m_running) *m_running = false;
  }

private:
  friend class Component;
  std::shared_ptr<bool> m_running;
};

} // namespace orvane
