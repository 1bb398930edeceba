// The base of every process-wide manager that the frame drives, and the times that a frame hands to it.
//
//   class SoundManager : public Singleton {
//   public:
//     SoundManager() : Singleton(true) {}
//     static SoundManager& GetInstance() { return SingleInstance<SoundManager>(); }
//     void SingletonUpdate(const FrameTime& time) override;
//   };
#pragma once

namespace orvane {

// Both in real seconds, whatever the time scale says.
struct FrameTime {
  float fTime = 0;  // since start-up
  float fDTime = 0; // that the last frame took
};

class Singleton {
public:
  // An object with bAutoUpdate clear may be registered too, but no phase calls it.
  explicit Singleton(bool bAutoUpdate = false) : m_bAutoUpdate(bAutoUpdate) {}
  virtual ~Singleton() = default;
  Singleton(const Singleton&) = delete;
  Singleton& operator=(const Singleton&) = delete;

  virtual void SingletonBeforeUpdate(const FrameTime&) {}
  virtual void SingletonUpdate(const FrameTime&) {}
  virtual void SingletonAfterUpdate(const FrameTime&) {}
  // Whoever makes the object calls these; a constructor of the base could not reach them.
  virtual void InitData() {}
  virtual void UnInitData() {}

  bool IsAutoUpdate() const { return m_bAutoUpdate; }

protected:
  bool m_bAutoUpdate;
};

} // namespace orvane
