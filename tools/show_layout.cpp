// Draws layouts of the packed content into a picture, as the client shows them on a phone.
//
//   show_layout PICTURE LAYOUT... [-OBJECT...]     show_layout login.png ui_login -panel_selectserver
//
// An object with a "-" in front is hidden first.
#include "game/core/first_scene.h"
#include "game/ui/register_ui.h"
#include "platform/clock.h"
#include "platform/face.h"
#include "platform/scene.h"
#include "platform/scene_object.h"
#include "platform/ui/widgets.h"

#include <cstdio>

using namespace orvane;

int main(int argc, char** argv) {
  if (argc < 3) {
    std::fprintf(stderr, "Usage: %s PICTURE LAYOUT... [-OBJECT...]\n", argv[0]);
    return 2;
  }
  constexpr int kWidth = 720, kHeight = 1280;
  RegisterWidgets();
  RegisterUiComponents();
  UiRoot::GetInstance().SetScreen({kWidth, kHeight});
  SceneObject* scene = OpenFirstScene();
  for (int i = 2; i < argc; i++) {
    const std::string name = argv[i];
    if (name[0] == '-') {
      if (SceneObject* object = SceneObject::Find(name.substr(1))) object->SetActive(false);
    } else if (name == "first_scene") {
      scene = nullptr; // it stays visible
    } else if (!BuildFromBundle("ui/" + name + ".vxpak")) {
      return 1;
    }
  }
  if (SceneObject* logo = scene ? scene->FindBelow("GameLogo") : nullptr) logo->SetActive(false);

  Clock::GetInstance().SetManual();
  for (int frame = 0; frame < 12; frame++) { // for animations to get going
    Clock::GetInstance().StartFrame(0.05);
    Scene::GetInstance().StepFrame();
    Scene::GetInstance().EndFrame();
    Clock::GetInstance().EndFrame();
  }
  DrawList list;
  UiRoot::GetInstance().Draw(list);
  return SavePng(OpenHeadless(kWidth, kHeight)->Capture(list), argv[1]) ? 0 : 1;
}
