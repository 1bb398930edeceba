/*
 * Starts, adjusts and ends sounds, which one list holds from the oldest to the newest. PlaySound
 * refuses or cuts by group, adds a SoundEntity and starts its load; when the resource arrives,
 * OnLoaded builds the object and Apply combines the sound's settings with those of its group.
 * Group changes reach listed sounds through ApplyGroup, and SingletonAfterUpdate removes the ended
 * ones. Erasing a sound from the list ends it, since its destructor destroys the object and
 * unloads the resource.
 */
#include "engine/world/sound_manager.h"

#include "engine/resources/resource_manager_factory.h"
#include "engine/world/audio_mixer_manager.h"
#include "platform/scene_object.h"
#include "platform/settings.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <limits>

namespace orvane {

static const int kSoundLayer = 22;
static const char kSwitch[] = "Sound"; // stored as "True" while the player hears something
static const size_t kOfOneEffect = 3;  // sounds; a further one cuts the oldest

// --- One sound ---

void SoundEntity::Load(Notify notify) {
  m_notify = std::move(notify);
  const Ref<SoundEntity> self = this;
  m_res = ResourceManagerFactory::LoadResource(m_nResID, [self](Resource* resource) {
    // The load may finish after the sound was stopped or cut, so the callback first checks that
    // the sound still exists.
    if (self) self->OnLoaded(resource);
  });
}

SoundEntity::~SoundEntity() {
  if (m_object) m_object->Destroy();
  if (m_res) ResourceManagerFactory::UnLoadResource(m_res.Get());
}

static SceneObject* Folder() {
  SceneObject* folder = SceneObject::Find("SoundEntity");
  return folder ? folder : SceneObject::Create("SoundEntity");
}

// Position, slot, volume and loop may be set while there is no object yet; they wait in the
// members and take effect here.
void SoundEntity::OnLoaded(Resource* resource) {
  m_object = resource && resource->IsLoaded() ? resource->Instantiate() : nullptr;
  if (!m_object) return;
  m_object->SetParent(Folder());
  m_object->SetLayerBelow(kSoundLayer);
  m_object->SetPosition(m_vPos);
  m_source = m_object->GetComponentBelow<AudioSource>(true);
  // Indexed by SoundGroup, so the order must match the enum; eSG_Speak and eSG_UI share one mixer
  // group.
  static const char* const groups[] = {"Effect", "UI", "Env", "UI", "Bg"};
  const std::vector<int32_t> outputs = SoundMixer::GetInstance().FindGroups(groups[eSG]);
  if (m_source && static_cast<size_t>(m_iAudioMixSlot) < outputs.size())
    m_source->SetOutput(outputs[static_cast<size_t>(m_iAudioMixSlot)]);
  Apply();
  // The callback is moved to a local and no member is used after it, because ending this sound
  // destroys its members while the callback still runs.
  if (const Notify notify = std::exchange(m_notify, {})) notify(*this); // which may end this sound
}

// Either mute silences, and the volumes multiply: 0.5 in a group at 0.4 plays at 0.2. Without a
// source this does nothing, so OnLoaded calls it again.
void SoundEntity::Apply() {
  if (!m_source) return;
  const SoundManager& manager = SoundManager::GetInstance();
  m_source->SetMuted(m_bMute || manager.GetGroupMute(eSG));
  m_source->SetVolume(m_fValue * manager.GetGroupVolumn(eSG));
  m_source->SetLoops(m_bLoop);
}

void SoundEntity::SetPos(Vector3 position) {
  m_vPos = position;
  if (m_object) m_object->SetPosition(position);
}

// --- All sounds ---

SoundManager& SoundManager::GetInstance() { return SingleInstance<SoundManager>(); }

size_t SoundManager::GroupCondition(SoundGroup group) {
  static const size_t limits[] = {std::numeric_limits<int32_t>::max(), 1, 3, 2, 1};
  return limits[group];
}

template <class F> size_t SoundManager::Count(F wanted) const {
  return static_cast<size_t>(std::ranges::count_if(m_sounds, wanted));
}

// Needs a match, since erasing the end of a list is undefined; PlaySound counts before it cuts,
// and no group has a limit of 0.
template <class F> void SoundManager::CutFirst(F wanted) { m_sounds.erase(std::ranges::find_if(m_sounds, wanted)); }

uint32_t SoundManager::PlaySound(uint32_t resId, SoundGroup group, SoundEntity::Notify notify, float volume,
                                 bool loop) {
  if (group < 0 || group >= eSG_Max) return kMuted;
  bool& mute = m_SoundConfigs[static_cast<size_t>(group)].bMute;
  // The player's switches decide the group's mute at each start and replace what SetGroupMute left
  // there.
  mute = group == eSG_BG ? m_bCloseBgMusic : m_bCloseSoundEffect;
  if (mute) return kMuted;

  const auto ofGroup = [&](const SoundEntity& sound) { return sound.Group() == group; };
  const auto ofResource = [&](const SoundEntity& sound) { return sound.ResId() == resId; };
  const size_t before = Count(ofGroup);
  const bool full = before >= GroupCondition(group);
  if (full) CutFirst(ofGroup);
  if (group == eSG_Effect && Count(ofResource) > kOfOneEffect) CutFirst(ofResource);

  SoundEntity& sound = m_sounds.emplace_back(++m_lastHandle, resId, group);
  // The slot is the number of sounds the group had: the third eSG_Env sound gets slot 2, while a
  // fourth cuts the oldest and gets slot 0.
  sound.SetAudioMixerGroupSlot(full ? 0 : static_cast<int32_t>(before));
  sound.SetVolumn(volume);
  sound.SetLoop(loop);
  sound.Load(std::move(notify));
  return sound.Handle();
}

// The pointer holds until this sound leaves the list; adding or removing others does not move it.
SoundEntity* SoundManager::Find(uint32_t handle) const {
  const auto found = std::ranges::find(m_sounds, handle, &SoundEntity::Handle);
  return found == m_sounds.end() ? nullptr : const_cast<SoundEntity*>(&*found);
}

void SoundManager::StopSound(uint32_t handle) {
  std::erase_if(m_sounds, [&](const auto& s) { return s.Handle() == handle; });
}
void SoundManager::StopSound(SoundGroup group) {
  std::erase_if(m_sounds, [&](const auto& s) { return s.Group() == group; });
}

bool SoundManager::IsPlaying(uint32_t handle) const {
  const SoundEntity* sound = Find(handle);
  return sound && sound->IsPlaying();
}

void SoundManager::SingletonAfterUpdate(const FrameTime&) {
  std::erase_if(m_sounds, [](const SoundEntity& sound) { return !sound.IsLoop() && !sound.IsPlaying(); });
}

// --- Groups and switches ---

void SoundManager::ApplyGroup(SoundGroup group) {
  for (SoundEntity& sound : m_sounds)
    if (sound.Group() == group) sound.Apply();
}

void SoundManager::SetGroupVolumn(SoundGroup group, float volume) {
  m_SoundConfigs[static_cast<size_t>(group)].fVolumn = volume;
  ApplyGroup(group);
}

void SoundManager::SetGroupMute(SoundGroup group, bool mute) {
  m_SoundConfigs[static_cast<size_t>(group)].bMute = mute;
  ApplyGroup(group);
}

void SoundManager::InitModule() {
  m_SoundConfigs = {};
  Settings& settings = Settings::GetInstance();
  if (!settings.HasKey(kSwitch)) settings.SetText(kSwitch, "True");
  if (settings.GetText(kSwitch) != "True") m_bCloseMusic = m_bCloseBgMusic = m_bCloseSoundEffect = true;
}

void SoundManager::SetCloseMusic(bool close) {
  m_bCloseMusic = close;
  if (close) m_bCloseBgMusic = m_bCloseSoundEffect = true;
}

void SoundManager::SetSoundSwitch(bool close) {
  SetCloseMusic(close);
  for (int32_t group = 0; group < eSG_Max; group++) SetGroupMute(static_cast<SoundGroup>(group), close);
  // The stored text is the reverse of the argument: closing writes "False", which InitModule reads
  // as all closed.
  Settings::GetInstance().SetText(kSwitch, close ? "False" : "True");
}

void SoundManager::SetCloseBgMusic(bool close) {
  m_bCloseBgMusic = close;
  ShowSwitches();
}

void SoundManager::SetCloseSoundEffect(bool close) {
  m_bCloseSoundEffect = close;
  ShowSwitches();
}

void SoundManager::ShowSwitches() {
  m_bCloseMusic = m_bCloseBgMusic && m_bCloseSoundEffect;
  // Both closed must be tested first, or it would be taken for eState_OnlySound.
  const eMainState state = m_bCloseMusic         ? eMainState::eState_Mute
                           : m_bCloseBgMusic     ? eMainState::eState_OnlySound
                           : m_bCloseSoundEffect ? eMainState::eState_OnlyMusic
                                                 : eMainState::eState_Normal;
  if (AudioMixerManager* mixer = AudioMixerManager::Instance()) mixer->TransMainSnap(state);
}

} // namespace orvane
