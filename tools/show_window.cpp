// Draws windows into a picture, as the client shows them on a phone.
//
//   show_window PICTURE WINDOW... [-OBJECT] [+OBJECT]
//
// The client plays into the world of the sample server and opens the windows there, with their data; those that it
// shows on the way, such as Login, are drawn there. With --layout as the first word, only their layouts are drawn, with
// nothing behind them: show_window --layout login.png Login -panel_login +panel_selectserver
//
// Objects with a sign in front are hidden or shown. Without a window there is the logo.
#include "engine/core/text.h"
#include "game/core/first_scene.h"
#include "game/core/game_data.h"
#include "game/core/game_main.h"
#include "game/start/qy_m_game.h"
#include "game/ui/all_ui_defines.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/logic.h"
#include "game/ui/register_ui.h"
#include "platform/face.h"
#include "platform/log.h"
#include "platform/world_components.h"
#include "tests/support/sample_network.h"
#include "tests/support/temp_folders.h"
#include "tests/support/whole_client.h"

#include <cstdio>

using namespace orvane;

using Names = std::vector<std::string>;

static void StepFrames(int count) {
  Clock& clock = Clock::GetInstance();
  for (int i = 0; i < count; i++) {
    clock.StartFrame(0.05);
    Scene::GetInstance().StepFrame();
    Scene::GetInstance().EndFrame();
    clock.EndFrame();
  }
}

static Logic* FindWindow(const std::string& name) {
  Logic* window = FindLogic(AllUIDefines::GetType(name));
  if (!window) std::fprintf(stderr, "There is no window %s\n", name.c_str());
  return window;
}

static bool Draw(const char* picture, const Names& changes) {
  for (const std::string& change : changes)
    for (SceneObject* root : Scene::GetInstance().Roots())
      if (SceneObject* object = root->FindBelow(change.substr(1))) object->SetActive(change[0] == '+');
  StepFrames(12); // for animations to get going
  const Vector2 screen = UiRoot::GetInstance().ScreenSize();
  DrawList list;
  UiRoot::GetInstance().Draw(list);
  return SavePng(OpenHeadless(static_cast<int>(screen.x), static_cast<int>(screen.y))->Capture(list), picture);
}

// Their layouts, and nothing that they do

static void BuildWindows(const Names& names) {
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
    if (Logic* window = FindWindow(name)) window->Logic::SetVisible(true);
}

static bool DrawLayouts(const char* picture, const Names& windows, const Names& changes) {
  Clock::GetInstance().SetManual();
  RegisterWidgets();
  RegisterUiComponents();
  RegisterComponent<QyMGame>("QyMGame");
  SceneObject* scene = OpenFirstScene();
  if (QyMGame* game = scene ? scene->GetComponent<QyMGame>() : nullptr) game->SetEnabled(false); // its pictures only
  if (!windows.empty()) BuildWindows(windows);
  if (SceneObject* logo = scene && !windows.empty() ? scene->FindBelow("GameLogo") : nullptr) logo->SetActive(false);
  return Draw(picture, changes);
}

// As the game opens them

static bool AllShown(const Names& names) {
  return std::ranges::all_of(names, [](const std::string& name) {
    const Logic* window = FindLogic(AllUIDefines::GetType(name));
    return window && window->IsShow();
  });
}

static bool DrawInWorld(const char* picture, const Names& windows, const Names& changes) {
  const std::string content = ApplicationFolder().Root();
  const TempFolders folders;
  SampleNetwork network;
  Client client(1, content); // the port is any
  while (client.Playing() && !AllShown(windows)) client.Frame();
  if (!AllShown(windows)) {
    GameMain::GetInstance().SwitchGameState(eGameState::eGame);
    for (const std::string& name : windows)
      if (Logic* window = FindWindow(name)) window->Open(0);
    for (int i = 0; i < 60; i++) client.Frame(); // for the answers to what they ask
  }
  for (const std::string& fault : network.Faults()) std::fprintf(stderr, "Fault of the client: %s\n", fault.c_str());
  return Draw(picture, changes);
}

int main(int argc, char** argv) {
  const bool onlyLayout = argc > 1 && std::string_view(argv[1]) == "--layout";
  const int first = 1 + onlyLayout;
  if (argc <= first) {
    std::fprintf(stderr, "Usage: %s [--layout] PICTURE WINDOW... [-OBJECT] [+OBJECT]\n", argv[0]);
    return 2;
  }
  SetLogSink([](LogLevel level, std::string_view text) {
    if (level == LogLevel::Error) std::fprintf(stderr, "%.*s\n", static_cast<int>(text.size()), text.data());
  });
  Names windows, changes;
  for (int i = first + 1; i < argc; i++)
    (argv[i][0] == '-' || argv[i][0] == '+' ? changes : windows).push_back(argv[i]);
  UiRoot::GetInstance().SetScreen({720, 1280});
  const auto draw = onlyLayout || windows.empty() ? DrawLayouts : DrawInWorld;
  return draw(argv[first], windows, changes) ? 0 : 1;
}
