// Starts and stops every sound of the game, in five groups. Each group has its limit, its volume and its mute; the
// player has switches for music, for all other sounds and for both.
#pragma once
#include "engine/core/singleton.h"
#include "engine/resources/resource.h"
#include "platform/sound/audio_source.h"

#include <array>
#include <cstdint>
#include <functional>
#include <list>

namespace orvane {

enum SoundGroup : int32_t { eSG_Effect, eSG_Speak, eSG_Env, eSG_UI, eSG_BG, eSG_Max };

struct SoundGroupConfig {
  float fVolumn = 1;
  bool bMute = false;
};

// One sound: an object whose template carries a source that starts by itself.
class SoundEntity : public Referable {
public:
  using Notify = std::function<void(SoundEntity& sound)>;

  SoundEntity(uint32_t handle, uint32_t resource, SoundGroup group)
      : m_handle(handle), m_nResID(resource), eSG(group) {}
  ~SoundEntity() override;
  void Load(Notify notify);

  uint32_t Handle() const { return m_handle; }
  uint32_t ResId() const { return m_nResID; }
  SoundGroup Group() const { return eSG; }
  bool IsPlaying() const { return !m_source || m_source->Playing(); } // also while it loads
  float GetSoundLength() const { return m_source ? m_source->ClipLength() : 0; }

  void SetVolumn(float volume) { m_fValue = volume, Apply(); }
  void SetLoop(bool loop) { m_bLoop = loop, Apply(); }
  bool IsLoop() const { return m_bLoop; }
  void SetMute(bool mute) { m_bMute = mute, Apply(); }
  void SetPos(Vector3 position);
  void SetAudioMixerGroupSlot(int32_t slot) { m_iAudioMixSlot = slot; } // before it has loaded
  void Apply();                                                         // its own settings and those of its group

private:
  void OnLoaded(Resource* resource);

  uint32_t m_handle, m_nResID;
  SoundGroup eSG;
  Ref<Resource> m_res;
  Ref<SceneObject> m_object;
  Ref<AudioSource> m_source;
  Notify m_notify;
  Vector3 m_vPos;
  float m_fValue = 1;
  int32_t m_iAudioMixSlot = 0;
  bool m_bLoop = false, m_bMute = false;
};

class SoundManager : public Singleton {
public:
  static SoundManager& GetInstance();
  static constexpr uint32_t kMuted = 0xFFFFFFFF; // the handle when nothing starts

  SoundManager() : Singleton(true) {}
  void InitModule(); // takes the stored switch
  void UnInitModule() { m_sounds.clear(); }

  uint32_t PlaySound(uint32_t resId, SoundGroup group, SoundEntity::Notify notify = {}, float volume = 1,
                     bool loop = false);
  void StopSound(uint32_t handle);
  void StopSound(SoundGroup group);
  bool IsPlaying(uint32_t handle) const;
  SoundEntity* Find(uint32_t handle) const;

  void SetGroupVolumn(SoundGroup group, float volume);
  float GetGroupVolumn(SoundGroup group) const { return m_SoundConfigs[static_cast<size_t>(group)].fVolumn; }
  void SetGroupMute(SoundGroup group, bool mute);
  bool GetGroupMute(SoundGroup group) const { return m_SoundConfigs[static_cast<size_t>(group)].bMute; }
  static size_t GroupCondition(SoundGroup group); // how many may play at once

  bool IsCloseMusic() const { return m_bCloseMusic; }
  void SetCloseMusic(bool close);
  void SetSoundSwitch(bool close); // all off or on, and stored
  bool IsCloseBgMusic() const { return m_bCloseBgMusic; }
  void SetCloseBgMusic(bool close);
  bool IsCloseSoundEffect() const { return m_bCloseSoundEffect; }
  void SetCloseSoundEffect(bool close);

  void SingletonAfterUpdate(const FrameTime& time) override; // drops what has ended

private:
  template <class F> size_t Count(F wanted) const;
  template <class F> void CutFirst(F wanted);
  void ApplyGroup(SoundGroup group);
  void ShowSwitches();

  std::list<SoundEntity> m_sounds; // the oldest first
  std::array<SoundGroupConfig, eSG_Max> m_SoundConfigs;
  uint32_t m_lastHandle = 0;
  bool m_bCloseMusic = false, m_bCloseBgMusic = false, m_bCloseSoundEffect = false;
};

} // namespace orvane
