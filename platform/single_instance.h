// Process-wide objects: made on first use, torn down in reverse order by one call, so that a test can start the
// client twice in one process.
//
//   class SoundManager { public: static SoundManager& GetInstance() { return SingleInstance<SoundManager>(); } };
#pragma once

namespace orvane {

// Destroys every object made by SingleInstance, the newest first. The next use makes a new one.
void DestroySingleInstances();

namespace detail {
void RegisterSingleInstance(void (*destroy)());
}

template <class T> T& SingleInstance() {
  static T* instance = nullptr;
  if (!instance) {
    instance = new T();
    detail::RegisterSingleInstance([] {
      delete instance; // which may still reach itself
      instance = nullptr;
    });
  }
  return *instance;
}

} // namespace orvane
