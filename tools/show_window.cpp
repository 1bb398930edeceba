// Draws windows into a picture, as the client shows them on a phone.
//
//   show_window [--layout] PICTURE [WIDTHxHEIGHT] WINDOW[:ARGUMENT]... [-OBJECT] [+OBJECT] [@BUTTON] [LIST=ROW*COUNT]
//
// The client plays into the world of the sample server and opens the windows there, with their data; those that it
// shows on the way, such as Login, are drawn there. An argument is what the window opens with: its page, an item. With
// --layout, only their layouts are drawn, with nothing behind them, with sample items in their slots, and lists filled
// with as many copies of a row as asked for:
//
//   show_window --layout login.png Login -panel_login +panel_selectserver
//   show_window --layout bag.png 540x1200 WZ_GameMain_Pack Grid_ItemList=Entry_PackItem*72
//   show_window --layout parts.png Parts        all parts that layouts are made of, in all their states
//
// Objects with a sign in front are hidden, shown, or pressed one after the other. Without a window there is the logo.
#include "engine/core/text.h"
#include "game/core/first_scene.h"
#include "game/core/game_data.h"
#include "game/core/game_main.h"
#include "game/core/logic_common.h"
#include "game/slots/battle_slots.h"
#include "game/start/qy_m_game.h"
#include "game/ui/all_ui_defines.h"
#include "game/ui/common/small_behaviours.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/logic.h"
#include "game/ui/page_tabs.h"
#include "game/ui/register_ui.h"
#include "game/ui/ui_common.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"
#include "platform/drawing/scene_picture.h"
#include "platform/face.h"
#include "platform/log.h"
#include "tests/support/sample_network.h"
#include "tests/support/temp_folders.h"
#include "tests/support/whole_client.h"

#include <cstdio>

using namespace orvane;

using Names = std::vector<std::string>;

namespace {

struct Request {
  bool onlyLayout = false;
  std::string picture;
  int width = 720, height = 1280;
  Names windows, changes, presses, lists;

  Request(int argc, char** argv);
};

} // namespace

Request::Request(int argc, char** argv) {
  for (const std::string word : std::vector(argv + 1, argv + argc)) {
    const bool sign = word[0] == '-' || word[0] == '+';
    if (word == "--layout")
      onlyLayout = true;
    else if (picture.empty() && sign)
      return; // no picture is called so
    else if (picture.empty())
      picture = word;
    else if (std::sscanf(word.c_str(), "%dx%d", &width, &height) != 2)
      (sign ? changes : word[0] == '@' ? presses : word.find('=') != word.npos ? lists : windows).push_back(word);
  }
}

static void StepFrames(int count) {
  Clock& clock = Clock::GetInstance();
  for (int i = 0; i < count; i++) {
    clock.StartFrame(0.05);
    TellSeenWatchers(); // figures move only before somebody's eyes
    Scene::GetInstance().StepFrame();
    Scene::GetInstance().EndFrame();
    clock.EndFrame();
  }
}

// "WZ_Fuli:2"
static std::string NameOf(const std::string& window) { return window.substr(0, window.find(':')); }
static int32_t ArgumentOf(const std::string& window) {
  const size_t colon = window.find(':');
  return colon == std::string::npos ? 0 : ParseNumber<int32_t>(window.substr(colon + 1)).value_or(0);
}

static Logic* FindWindow(const std::string& name) {
  Logic* window = FindLogic(AllUIDefines::GetType(NameOf(name)));
  if (!window) std::fprintf(stderr, "There is no window %s\n", name.c_str());
  return window;
}

static SceneObject* FindObject(std::string_view name) {
  for (SceneObject* root : Scene::GetInstance().Roots())
    if (SceneObject* object = root->FindBelow(name)) return object;
  std::fprintf(stderr, "There is no object %s\n", std::string(name).c_str());
  return nullptr;
}

static bool Draw(const Request& request) {
  for (const std::string& change : request.changes)
    if (SceneObject* object = FindObject(change.substr(1))) object->SetActive(change[0] == '+');
  StepFrames(12); // for animations to get going
  DrawList list;
  UiRoot::GetInstance().Draw(list);
  return SavePng(OpenHeadless(request.width, request.height)->Capture(list), request.picture);
}

// --- Their layouts, and nothing that they do ---

static void BuildWindows(Names names) {
  SceneObject* mainUI = SceneObject::Create("ui_game_main");
  names.push_back("IconAtlas"); // has what the others show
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
    if (Logic* window = name == "Parts" ? nullptr : FindWindow(name)) window->Logic::SetVisible(true);
  mainUI->AddComponent<UIFitScreen>();
  const Folder unpacked(ApplicationFolder().Root() + "/../loose_content");
  CColor_Configure::Instance().LoadXML(unpacked.Read("config/config/color.xml").value_or(""));
}

static std::vector<SceneObject*> AllObjects() {
  std::vector<SceneObject*> all;
  for (SceneObject* root : Scene::GetInstance().Roots()) {
    all.push_back(root);
    for (size_t i = all.size() - 1; i < all.size(); i++)
      for (SceneObject* child : all[i]->Children()) all.push_back(child);
  }
  return all;
}

// "Grid_ItemList=Entry_PackItem*72"
static void FillList(const std::string& order) {
  const size_t equals = order.find('='), star = order.find('*');
  SceneObject* list = FindObject(order.substr(0, equals));
  const SceneObject* row = FindObject(order.substr(equals + 1, star - equals - 1));
  const int count = star == order.npos ? 10 : ParseNumber<int32_t>(order.substr(star + 1)).value_or(10);
  for (int i = 0; list && row && i < count; i++) AddChild(*list, *row)->SetActive(true);
  if (auto* layout = list ? list->GetComponent<ChildLayout>() : nullptr) layout->Reposition();
}

// --- Samples ---

static void FillSlots() {
  static constexpr const char* kIcons[] = {"ingot", "coin", "drop", "profession_1", "tab_bag", "profession_2"};
  int count = 0;
  for (SceneObject* slot : AllObjects()) {
    if (!slot->Child(UICommon::s_strIcon) || slot->Name() == "Slot_Empty") continue;
    const int item = count++;
    UICommon::SetItemBaseIcon(slot, kIcons[item % 6], item % 6 + 1, eShowType_Item,
                              {.nCount = item * 7 % 120, .bIsShowCount = true});
    UICommon::ClearItemIconEffect(slot);
    if (SceneObject* empty = slot->Child(UICommon::s_strNull)) empty->SetActive(false);
  }
}

// The page of all parts says by its objects' names in which state they are to be seen.
static void ShowStates() {
  static constexpr std::pair<std::string_view, void (*)(SceneObject*)> kStates[] = {
      {"_Pressed", [](SceneObject* button) { button->GetComponent<Button>()->OnPress(true); }},
      {"_Off", [](SceneObject* button) { button->GetComponent<Button>()->SetEnabled(false); }},
      {"_Alert", [](SceneObject* object) { UICommon::ShowAlertEx(object, true); }},
      {"_Locked", [](SceneObject* slot) { UICommon::SetItemLock(slot, true); }},
      {"_Chosen", [](SceneObject* slot) { UICommon::SetItemSelect(slot, true); }},
      {"_Worn", [](SceneObject* slot) { UICommon::SetItemActive(slot, true); }},
      {"_Fights", [](SceneObject* slot) { UICommon::SetItemFight(slot, true); }},
      {"_Gray", [](SceneObject* slot) { UICommon::SetIconEnable(slot, false, false); }},
      {"_Empty", [](SceneObject* slot) { UICommon::ClearItemIcon(slot, false, true); }},
      {"_On", [](SceneObject* toggle) { ShowTab(toggle, true); }},
  };
  for (SceneObject* object : AllObjects())
    for (const auto& [ending, show] : kStates)
      if (std::string_view(object->Name()).ends_with(ending)) show(object);
}

static bool DrawLayouts(const Request& request) {
  Clock::GetInstance().SetManual();
  RegisterWidgets();
  RegisterUiComponents();
  RegisterComponent<QyMGame>("QyMGame");
  SceneObject* scene = OpenFirstScene();
  if (QyMGame* game = scene ? scene->GetComponent<QyMGame>() : nullptr) game->SetEnabled(false); // its pictures only
  if (!request.windows.empty()) {
    BuildWindows(request.windows);
    if (SceneObject* logo = scene ? scene->FindBelow("GameLogo") : nullptr) logo->SetActive(false);
  }
  for (const std::string& list : request.lists) FillList(list);
  FillSlots();
  if (request.windows == Names{"Parts"}) ShowStates();
  return Draw(request);
}

// --- As the game opens them ---

static bool AllShown(const Names& names) {
  return std::ranges::all_of(names, [](const std::string& name) {
    const Logic* window = FindLogic(AllUIDefines::GetType(name)); // none for a name with an argument
    return window && window->IsShow();
  });
}

// Fights have to begin as they do in the game. "MainBattle:5" is one after five seconds.
static bool OpenFight(Client& client, const std::string& window) {
  const std::string name = NameOf(window);
  const bool fights = name == "MainBattle" || name == "ResultReward";
  if (!fights && name != "WZ_Fight_MonsterInfo") return false;
  LogicCommon::Instance().m_bAutoGoIntoBattle = fights;
  BattleSlots::Get().setEncounter(1);
  SendValues<Msg_C_S_Req_Tesk_FightFront>(1, 3, false);
  const Logic* screen = FindWindow(name);
  for (int frames = 0; frames < 20000 && !screen->IsShow(); frames++) client.Frame();
  constexpr int kFramesOfSecond = 60;
  for (int frames = ArgumentOf(window) * kFramesOfSecond; frames > 0; frames--) client.Frame();
  return true;
}

static bool DrawInWorld(const Request& request) {
  const Names& windows = request.windows;
  const std::string content = ApplicationFolder().Root();
  const TempFolders folders;
  SampleNetwork network;
  Client client(1, content); // the port is any
  while (client.Playing() && !AllShown(windows)) client.Frame();
  if (!AllShown(windows)) {
    GameMain::GetInstance().SwitchGameState(eGameState::eGame);
    for (const std::string& name : windows)
      if (Logic* window = OpenFight(client, name) ? nullptr : FindWindow(name)) window->Open(ArgumentOf(name));
    const auto wait = [&] { // for the answers to what they ask
      for (int i = 0; i < 60; i++) client.Frame();
    };
    wait();
    for (const std::string& press : request.presses) {
      if (SceneObject* button = FindObject(press.substr(1)))
        SendEvent(*button, [](WidgetEvents& events) { events.OnClick(); });
      wait();
    }
  }
  for (const std::string& fault : network.Faults()) std::fprintf(stderr, "Fault of the client: %s\n", fault.c_str());
  return Draw(request);
}

int main(int argc, char** argv) {
  const Request request(argc, argv);
  if (request.picture.empty()) {
    std::fprintf(stderr,
                 "Usage: %s [--layout] PICTURE [WIDTHxHEIGHT] WINDOW[:ARGUMENT]... [-OBJECT] [+OBJECT] [@BUTTON] "
                 "[LIST=ROW*COUNT]\n",
                 argv[0]);
    return 2;
  }
  SetLogSink([](LogLevel level, std::string_view text) {
    if (level == LogLevel::Error) std::fprintf(stderr, "%.*s\n", static_cast<int>(text.size()), text.data());
  });
  UiRoot::GetInstance().SetScreen({static_cast<float>(request.width), static_cast<float>(request.height)});
  const auto draw = request.onlyLayout || request.windows.empty() ? DrawLayouts : DrawInWorld;
  return draw(request) ? 0 : 1;
}
