// Finds what the first scene holds.
#include "game/core/game_data.h"

#include "engine/formats/csv_manager.h"
#include "engine/resources/resource_manager_factory.h"
#include "engine/world/scene_manager.h"
#include "game/tables/all_tables.h"
#include "platform/single_instance.h"
#include "platform/ui/ui_camera.h"

namespace orvane {

GameData& GameData::GetInstance() { return SingleInstance<GameData>(); }

void GameData::FindGamePersistObject() {
  static const std::pair<const char*, Ref<SceneObject> GameData::*> objects[] = {
      {"GameMainLight", &GameData::m_GameMainLight},
      {"GameMainCamera", &GameData::m_GameMainCamera},
      {"GameMainCamera_Role", &GameData::m_GameMainRoleCamera},
      {"FollowCameras", &GameData::followCameraPrefab},
      {"GameMainCamera_Layer2", &GameData::m_GameMainCamera_Layer2},
      {"GameMainUICamera", &GameData::m_GameMainUICamera},
      {"GamePlayerCamera", &GameData::m_GamePlayerCamera},
      {"GameEffectCamera", &GameData::m_GameEffectCamera},
      {"GamePlayerPointLight", &GameData::m_GamePlayerPointLight},
      {"GameUIEffectCamera", &GameData::m_GameUIEffectCamera},
      {"GameUITipsCamera", &GameData::m_GameUITipsCamera},
      {"GameUIMessageTipsCamera", &GameData::m_GameUIMessageTipsCamera},
      {"GameUIGuildCamera", &GameData::m_GameUIGuildCamera},
      {"GamePhotoUICamera", &GameData::m_GamePhotoUICamera},
  };
  for (const auto& [name, place] : objects)
    if (SceneObject* object = SceneObject::Find(name)) this->*place = object;
  if (m_GameEffectCamera) m_GameEffectCamera->SetActive(false);

  // All cameras of the interface see as much as the main one.
  const UiCamera* main = m_GameMainUICamera ? m_GameMainUICamera->GetComponent<UiCamera>() : nullptr;
  for (const Ref<SceneObject>& other :
       {m_GameUIEffectCamera, m_GameUITipsCamera, m_GameUIGuildCamera, m_GamePhotoUICamera, m_GameUIMessageTipsCamera})
    if (UiCamera* camera = main && other ? other->GetComponent<UiCamera>() : nullptr)
      camera->SetOrthographicSize(main->OrthographicSize());
}

void GameData::InitCompleted() { ResourceManagerFactory::GC(); }

void GameData::ReadAllScenesData() {
  const auto* table = CsvManager::GetInstance().GetCsv<SceneInfo>(eTable_Scene);
  if (!table) return;
  SceneManager& scenes = SceneManager::GetInstance();
  for (const SceneData& scene : table->Scenes()) {
    scenes.FillSceneData(scene);
    scenes.FillMapNode(scene.nMapID, std::make_unique<GraphNode>());
  }
}

void GameData::SetGameMainLightActive(bool on) const {
  if (m_GameMainLight) m_GameMainLight->SetActive(on);
}

} // namespace orvane
