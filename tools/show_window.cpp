// Draws windows into a picture, as the client shows them on a phone: from their layouts in the packed content, and
// those that nobody has drawn yet as they are laid out by themselves.
//
//   show_window PICTURE WINDOW... [-OBJECT] [+OBJECT]     show_window login.png Login -panel_login +panel_selectserver
//
// Objects with a sign in front are hidden or shown. Without a window there is the logo.
#include "engine/core/text.h"
#include "game/core/first_scene.h"
#include "game/core/game_data.h"
#include "game/start/qy_m_game.h"
#include "game/ui/all_ui_defines.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/logic.h"
#include "game/ui/register_ui.h"
#include "platform/clock.h"
#include "platform/face.h"
#include "platform/files.h"
#include "platform/object_template.h"
#include "platform/scene.h"
#include "platform/scene_object.h"
#include "platform/ui/widgets.h"
#include "platform/world_components.h"

#include <cstdio>

using namespace orvane;

static void OpenWindows(const std::vector<std::string>& names) {
  SceneObject* mainUI = SceneObject::Create("ui_game_main");
  for (const std::string& name : names) {
    const std::string layout = "ui/ui_" + ToLower(name) + ".vxpak";
    SceneObject* window = ApplicationFolder().Exists(layout) ? BuildFromBundle(layout) : nullptr;
    if (!window) continue;
    window->SetName(name);
    window->SetParent(mainUI, false);
  }
  GameData::GetInstance().SetGameMainUI(mainUI);
  GameLogicManager::GetInstance().InitAllLogicsData();
  for (const std::string& name : names)
    if (Logic* logic = FindLogic(AllUIDefines::GetType(name)))
      logic->Logic::SetVisible(true); // its layout only, nothing that it does
    else
      std::fprintf(stderr, "There is no window %s\n", name.c_str());
}

static void StepFrames(int count) {
  Clock& clock = Clock::GetInstance();
  clock.SetManual();
  for (int i = 0; i < count; i++) {
    clock.StartFrame(0.05);
    Scene::GetInstance().StepFrame();
    Scene::GetInstance().EndFrame();
    clock.EndFrame();
  }
}

int main(int argc, char** argv) {
  if (argc < 2) {
    std::fprintf(stderr, "Usage: %s PICTURE WINDOW... [-OBJECT] [+OBJECT]\n", argv[0]);
    return 2;
  }
  std::vector<std::string> windows, changes;
  for (int i = 2; i < argc; i++) (argv[i][0] == '-' || argv[i][0] == '+' ? changes : windows).push_back(argv[i]);

  constexpr int kWidth = 720, kHeight = 1280;
  RegisterWidgets();
  RegisterWorldComponents();
  RegisterUiComponents();
  UiRoot::GetInstance().SetScreen({kWidth, kHeight});
  RegisterComponent<QyMGame>("QyMGame");
  SceneObject* scene = OpenFirstScene();
  if (QyMGame* game = scene ? scene->GetComponent<QyMGame>() : nullptr) game->SetEnabled(false); // its pictures only
  if (!windows.empty()) OpenWindows(windows);
  if (SceneObject* logo = scene && !windows.empty() ? scene->FindBelow("GameLogo") : nullptr) logo->SetActive(false);
  for (const std::string& change : changes)
    for (SceneObject* root : Scene::GetInstance().Roots())
      if (SceneObject* object = root->FindBelow(change.substr(1))) object->SetActive(change[0] == '+');
  StepFrames(12); // for animations to get going

  DrawList list;
  UiRoot::GetInstance().Draw(list);
  return SavePng(OpenHeadless(kWidth, kHeight)->Capture(list), argv[1]) ? 0 : 1;
}
