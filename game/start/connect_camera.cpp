#include "game/start/connect_camera.h"

#include "game/core/game_data.h"
#include "game/slots/creature_slots.h"
#include "game/slots/world_slots.h"
#include "game/world/camera/camera_zoom.h"
#include "game/world/camera/game_main_camera.h"
#include "game/world/creature/biology.h"

namespace orvane {

// A blow is felt less the farther off it falls.
static void ShakeCamera(const CBiology& at, float seconds) {
  const CBiology* hero = CreatureSlots::Get().hero();
  GameMainCamera* camera = GameMainCamera::getSingleton();
  if (!hero || !camera) return;
  const Vector3 way = at.GetPos() - hero->GetPos();
  camera->Shake(seconds, 1 / (std::sqrt(std::hypot(way.x, way.z)) + 1));
}

void ConnectCamera() {
  SceneObject* object = GameData::GetInstance().m_GameMainCamera.Get();
  if (!object) return;
  auto* camera = object->AddComponent<GameMainCamera>();
  camera->viewMin = 34;
  camera->viewMax = 44;
  object->AddComponent<CameraZoom>()->SetRange({.ZoomMin = 6, .ZoomMax = 13, .SavedZoomValue = 10});

  CreatureSlots::Get().shakeCamera = ShakeCamera;
  WorldSlots::Get().setCameraView = [](WorldSlots::CameraView view) {
    if (const GameMainCamera* main = GameMainCamera::getSingleton())
      main->SetView(view == WorldSlots::LoginView ? main->m_LoginFileOfView : main->m_SelectFileOfView);
  };
}

} // namespace orvane
