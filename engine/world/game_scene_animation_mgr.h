// Plays cut-scenes, one at a time. While one runs, the rest of the world is out of sight.
#pragma once
#include "engine/core/singleton.h"
#include "engine/world/scene_animation_clip.h"
#include "platform/object_template.h"

#include <functional>
#include <map>
#include <string>

namespace orvane {

class Resource;

class GameSceneAnimationMgr : public Singleton {
public:
  static GameSceneAnimationMgr& Instance();
  GameSceneAnimationMgr() : Singleton(true) {}

  // What the game puts in.
  struct Slots {
    std::function<bool()> heroMapLoaded;
    std::function<void(bool shield)> shieldWorld;         // hides the other creatures and holds the keys back
    std::function<void(const std::string& name)> sendEnd; // tells the server
  };
  Slots m_slots;

  void OnResourceLoaded(Resource* resource); // the catalogue: an object whose children are the scenes
  void Play(const std::string& name);
  bool HasClip() const { return m_PlayingClip.Get() != nullptr; } // it plays, or waits for the player
  bool IsPlaying() const { return m_PlayingClip && m_PlayingClip->isPlaying(); }
  void NextClip();
  void DialogClick(bool isContinue);
  void Skip();
  void SkipAll();
  bool IsTheEnd() const { return m_PlayingClip && m_PlayingClip->IsTheEnd(); }
  bool GetState() const { return m_PlayingClip && m_PlayingClip->GetState() == eSAS_PLAY; }

  void SingletonUpdate(const FrameTime& time) override;

  std::map<std::string, ObjectTemplate> m_dicClips; // by lower-case name

private:
  void OnClipPlayEnd(SceneAnimationClip& clip);

  Ref<SceneAnimationClip> m_PlayingClip;
  std::string animName;
  float m_fViewDist = 0; // the main camera's field of view before it
};

} // namespace orvane
