#include "game/start/connect_camera.h"

#include "game/core/game_data.h"
#include "game/slots/world_slots.h"
#include "game/world/camera/camera_zoom.h"
#include "game/world/camera/game_main_camera.h"

namespace orvane {

void ConnectCamera() {
  SceneObject* object = GameData::GetInstance().m_GameMainCamera.Get();
  if (!object) return;
  auto* camera = object->AddComponent<GameMainCamera>();
  camera->viewMin = 34;
  camera->viewMax = 44;
  object->AddComponent<CameraZoom>()->SetRange({.ZoomMin = 6, .ZoomMax = 13, .SavedZoomValue = 10});

  WorldSlots::Get().setCameraView = [](WorldSlots::CameraView view) {
    if (const GameMainCamera* main = GameMainCamera::getSingleton())
      main->SetView(view == WorldSlots::LoginView ? main->m_LoginFileOfView : main->m_SelectFileOfView);
  };
}

} // namespace orvane
