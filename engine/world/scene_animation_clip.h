// One cut-scene on its way: runs its commands in turn, waits between linked ones, and pauses behind the others until
// the player goes on.
#pragma once
#include "engine/world/scene_anim_cmd.h"

#include <functional>
#include <map>
#include <vector>

namespace orvane {

enum eSceneAnimStatus : int32_t { eSAS_STOP = 0, eSAS_PLAY = 1, eSAS_PAUSE = 2 };

// The commands are the components beside it and below it.
class SceneAnimationClip : public Component {
public:
  void Play();
  void UpdateClip(float elapsed);
  void OnNextClip();
  void Skip();    // the command that ran last
  void SkipAll(); // ends the scene; also how it ends by itself
  void Continue() {
    if (m_eStatus == eSAS_PAUSE) m_eStatus = eSAS_PLAY;
  }
  void Pause() { m_eStatus = eSAS_PAUSE; }
  bool IsTheEnd() const { return index >= static_cast<int32_t>(m_dicNeedPlayComand.size()); }
  eSceneAnimStatus GetState() const { return m_eStatus; }
  bool isPlaying() const { return m_waiting; } // the time behind a linked command is running

  std::string m_name;
  Unshared<std::function<void(SceneAnimationClip&)>> EndEvent;

private:
  std::vector<SceneAnimCmd*> Commands() const;

  std::map<int32_t, Ref<SceneAnimCmd>> m_dicNeedPlayComand; // by their turn
  Ref<SceneAnimCmd> sac;                                    // that ran last
  int32_t index = 0;                                        // of the next
  float m_fPlayTime = 0;                                    // since the last one
  eSceneAnimStatus m_eStatus = eSAS_STOP;
  bool m_waiting = false;
};

} // namespace orvane
