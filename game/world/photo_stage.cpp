#include "game/world/photo_stage.h"

#include "game/core/game_data.h"
#include "game/world/creature/visible_biology.h"
#include "game/world/registry/biologies.h"
#include "platform/single_instance.h"

namespace orvane {

static void ReleasePhoto(uint64_t creature) {
  if (auto* body = dynamic_cast<CVisibleBiology*>(FindBiology(creature))) body->DestoryPhotoObject();
}

void PhotoStage::AddObjectToStage(uint64_t uHandle, int32_t uPos, SceneObject* parent) {
  if (FindBiology(uHandle)) m_dicStageObject.try_emplace(uHandle, PhotoStageObject{uPos, parent});
}

void PhotoStage::RemoveObjectFromStage(uint64_t uHandle) {
  if (m_dicStageObject.erase(uHandle)) ReleasePhoto(uHandle);
}

void PhotoStage::RemoveAllObjectFromStage() {
  for (const auto& [creature, place] : m_dicStageObject) ReleasePhoto(creature);
  m_dicStageObject.clear();
}

const PhotoStageObject* PhotoStage::Find(uint64_t uHandle) const {
  const auto found = m_dicStageObject.find(uHandle);
  return found == m_dicStageObject.end() ? nullptr : &found->second;
}

Quaternion PhotoStage::RotationAt(int32_t uPos) const {
  const auto found = m_mapCurStageObjectRotate.find(uPos);
  return found == m_mapCurStageObjectRotate.end() ? Quaternion() : found->second;
}

PhotoStageManager& PhotoStageManager::GetInstance() { return SingleInstance<PhotoStageManager>(); }

PhotoStage* PhotoStageManager::GetGamePhotoStage(PhotoStageIndex uIndex) {
  const auto found = m_mapGP.find(uIndex);
  return found == m_mapGP.end() ? nullptr : &found->second;
}

void PhotoStageManager::SingletonBeforeUpdate(const FrameTime&) {
  const GameData& scene = GameData::GetInstance();
  if (!scene.m_GamePlayerCamera || !scene.m_GamePlayerPointLight) return;
  scene.m_GamePlayerCamera->SetActive(false);
  scene.m_GamePlayerPointLight->SetActive(false);
}

} // namespace orvane
