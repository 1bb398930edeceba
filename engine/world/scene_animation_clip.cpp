/*
 * Gathers the commands of a cut-scene by turn number and runs them one at a time. UpdateClip moves
 * on by itself once the interval of a linked command has passed; behind any other the clip pauses.
 * UpdateClip does nothing until a command has run, so after Play the first OnNextClip must come
 * from the caller.
 */
#include "engine/world/scene_animation_clip.h"

#include "platform/scene_object.h"

namespace orvane {

std::vector<SceneAnimCmd*> SceneAnimationClip::Commands() const {
  return Object().GetComponentsBelow<SceneAnimCmd>(true);
}

void SceneAnimationClip::Play() {
  if (m_eStatus != eSAS_STOP) return;
  m_fPlayTime = 0;
  for (SceneAnimCmd* command : Commands()) m_dicNeedPlayComand.try_emplace(command->m_index, command);
  m_eStatus = eSAS_PLAY;
}

void SceneAnimationClip::UpdateClip(float elapsed) {
  if (!sac || !sac->m_isLink || m_eStatus == eSAS_STOP) return;
  m_waiting = true;
  m_fPlayTime += elapsed;
  if (m_fPlayTime < sac->m_intervalTime) return;
  m_fPlayTime = 0;
  m_waiting = false;
  OnNextClip();
}

void SceneAnimationClip::OnNextClip() {
  if (IsTheEnd()) return SkipAll();
  if (m_eStatus != eSAS_PLAY) return;
  const auto next = m_dicNeedPlayComand.find(index);
  sac = next == m_dicNeedPlayComand.end() ? nullptr : next->second.Get();
  if (sac) {
    index++;
    sac->Run();
    if (sac && !sac->m_showplate) SceneAnimCmdLogic::Get().HideNamePlate();
  }
  if (!sac || !sac->m_isLink) m_eStatus = eSAS_PAUSE;
}

void SceneAnimationClip::Skip() {
  if (sac) sac->Skip();
}

void SceneAnimationClip::SkipAll() {
  if (m_eStatus == eSAS_STOP) return;
  // Set before the callbacks, so that a SkipAll called from Skip or EndEvent returns at once.
  m_eStatus = eSAS_STOP;
  for (SceneAnimCmd* command : Commands()) command->Skip();
  m_dicNeedPlayComand.clear();
  index = 0;
  if (EndEvent) EndEvent(*this);
  Object().Destroy();
}

} // namespace orvane
