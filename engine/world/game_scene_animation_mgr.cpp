/*
 * Finds a cut-scene by its lower-case name, builds it from its template and drives its clip until
 * the end. OnResourceLoaded must have filled m_dicClips before Play can find anything. The clip's
 * EndEvent leads back to OnClipPlayEnd, which undoes what Play did to the world and the camera.
 */
#include "engine/world/game_scene_animation_mgr.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "engine/resources/resource.h"
#include "platform/drawing/camera.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"

namespace orvane {

GameSceneAnimationMgr& GameSceneAnimationMgr::Instance() { return SingleInstance<GameSceneAnimationMgr>(); }

void GameSceneAnimationMgr::OnResourceLoaded(Resource* resource) {
  const ObjectTemplate* catalogue = resource ? resource->GetTemplate() : nullptr;
  if (!catalogue) return;
  // Names that differ only in case share a key, and the later scene replaces the earlier one.
  for (const ObjectTemplate& scene : catalogue->children) m_dicClips[ToLower(scene.Field("name"))] = scene;
}

void GameSceneAnimationMgr::Play(const std::string& name) {
  if (name.empty()) return;
  if (IsPlaying()) return DebugCustom::Log("Play error");
  const auto scene = m_dicClips.find(ToLower(name));
  if (scene == m_dicClips.end() || (m_slots.heroMapLoaded && !m_slots.heroMapLoaded())) return;
  if (m_PlayingClip) m_PlayingClip->SkipAll(); // one that waits for the player would stay with all its actors

  // Changed only after the old clip was skipped: if that one ends there, OnClipPlayEnd must still
  // send the old name.
  animName = scene->first;
  SceneObject* object = BuildTemplate(scene->second);
  SceneAnimationClip* clip = object->GetComponent<SceneAnimationClip>();
  if (!clip) clip = object->AddComponent<SceneAnimationClip>();
  m_PlayingClip = clip;
  clip->m_name = animName;
  // Set before Play, so that an end during that call is heard too.
  clip->EndEvent = [this](SceneAnimationClip& ended) { OnClipPlayEnd(ended); };
  clip->Play();
  if (m_slots.shieldWorld) m_slots.shieldWorld(true);
  // 0 means there was no camera, and OnClipPlayEnd then leaves the field of view alone.
  m_fViewDist = Camera::Main() ? Camera::Main()->FieldOfView() : 0;
  NextClip();
}

void GameSceneAnimationMgr::OnClipPlayEnd(SceneAnimationClip& clip) {
  if (m_slots.sendEnd) m_slots.sendEnd(animName);
  // The end of a clip that is no longer the current one is still sent, but it must not lift the
  // shield from the scene now running.
  if (!(m_PlayingClip == &clip)) return;
  m_PlayingClip = nullptr;
  if (m_slots.shieldWorld) m_slots.shieldWorld(false);
  if (m_fViewDist > 0 && Camera::Main()) Camera::Main()->SetFieldOfView(m_fViewDist);
}

void GameSceneAnimationMgr::NextClip() {
  if (m_PlayingClip) m_PlayingClip->OnNextClip();
}

void GameSceneAnimationMgr::DialogClick(bool isContinue) {
  if (!m_PlayingClip) return;
  if (!isContinue) return m_PlayingClip->Pause();
  m_PlayingClip->Continue();
  NextClip();
}

void GameSceneAnimationMgr::Skip() {
  if (m_PlayingClip) m_PlayingClip->Skip();
}

void GameSceneAnimationMgr::SkipAll() {
  if (m_PlayingClip) m_PlayingClip->SkipAll();
}

void GameSceneAnimationMgr::SingletonUpdate(const FrameTime& time) {
  // A clip that waits for the player is updated too, since only its presence is checked.
  if (m_PlayingClip) m_PlayingClip->UpdateClip(time.fDTime);
}

} // namespace orvane
