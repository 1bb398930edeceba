// Draws windows into a picture, as the client shows them on a phone.
//
//   show_window [--layout] [--edition] PICTURE [WIDTHxHEIGHT] WINDOW[:ARGUMENT]... [-OBJECT] [+OBJECT] [@BUTTON]
//               [LIST=ROW*COUNT] [SAMPLES.txt]
//
// The client plays into the world of the sample server and opens the windows there, with their data; those that it
// shows on the way, such as Login or Create, are drawn there. An argument is what the window opens with: its page, an
// item. The main tabs are pages of WZ_GameMain. With --edition, all is in gold on a dark sheet. With --layout, only
// their layouts are drawn, with nothing behind them, with sample items in their slots, and lists filled with as many
// copies of a row as asked for:
//
//   show_window --layout login.png Login -panel_login +panel_selectserver
//   show_window --layout bag.png 540x1200 WZ_GameMain_Pack Grid_ItemList=Entry_PackItem*72
//   show_window --layout parts.png Parts        all parts that layouts are made of, in all their states
//   show_window --layout heroes.png WZ_GameMain_Profile tools/samples/WZ_GameMain_Profile.txt
//
// The last one fills the window with what it would show, before it has a class: see "Samples" below.
//
// Objects with a sign in front are hidden, shown, or pressed one after the other. Without a window there is the logo.
// What a developer says takes its turn among the buttons: "@/guide 1".
#include "engine/core/text.h"
#include "engine/resources/res_infos_resource.h"
#include "game/core/first_scene.h"
#include "game/core/game_data.h"
#include "game/core/game_main.h"
#include "game/core/logic_common.h"
#include "game/features/developer/chat_command.h"
#include "game/start/qy_m_game.h"
#include "game/ui/all_ui_defines.h"
#include "game/ui/common/icon_atlas.h"
#include "game/ui/common/model_view.h"
#include "game/ui/common/small_behaviours.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/logic.h"
#include "game/ui/page_tabs.h"
#include "game/ui/register_ui.h"
#include "game/ui/ui_common.h"
#include "game/world/encounter.h"
#include "game/world/scene_triggers.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"
#include "platform/drawing/scene_picture.h"
#include "platform/face.h"
#include "tests/support/console_errors.h"
#include "tests/support/sample_network.h"
#include "tests/support/temp_folders.h"
#include "tests/support/whole_client.h"
#include "tools/sample_server/sample_edition.h"

#include <algorithm>
#include <cstdio>
#include <fstream>

using namespace orvane;

using Names = std::vector<std::string>;

namespace {

struct Request {
  bool onlyLayout = false, otherEdition = false;
  std::string picture;
  int width = 720, height = 1280;
  Names windows, changes, presses, lists, samples;

  Request(int argc, char** argv);
};

} // namespace

Request::Request(int argc, char** argv) {
  for (const std::string word : std::vector(argv + 1, argv + argc)) {
    const bool sign = word[0] == '-' || word[0] == '+';
    if (word == "--layout")
      onlyLayout = true;
    else if (word == "--edition")
      otherEdition = true;
    else if (picture.empty() && sign)
      return; // no picture is called so
    else if (picture.empty())
      picture = word;
    else if (word.ends_with(".txt"))
      samples.push_back(word);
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

// In the last window, or else anywhere: others have objects of the same names.
static SceneObject* FindObject(std::string_view name, const Names& windows = {}) {
  SceneObject* window = windows.empty() ? nullptr : SceneObject::Find(NameOf(windows.back()));
  if (SceneObject* object = window ? window->FindBelow(name) : nullptr) return object;
  for (SceneObject* root : Scene::GetInstance().Roots())
    if (SceneObject* object = root->FindBelow(name)) return object;
  std::fprintf(stderr, "There is no object %s\n", std::string(name).c_str());
  return nullptr;
}

static bool Draw(const Request& request) {
  for (const std::string& change : request.changes)
    if (SceneObject* object = FindObject(change.substr(1), request.windows)) object->SetActive(change[0] == '+');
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
static void ShowStates() {
  for (SceneObject* object : AllObjects())
    for (const auto& [ending, show] : kStates)
      if (std::string_view(object->Name()).ends_with(ending)) show(object);
}

// What a window would show, a line for each of its objects:
//
//   Label_Count = 已学四门                 a text, or none; "\n" begins a line
//   Slider_Hp at 0.6                       a bar
//   Sprite_Icon shows skill_1000           a sprite of any atlas
//   Sprite_Weapon models skn_sword 1.2     a figure, and how large; only in the world
//   ItemSkill holds item_5001 5 12         a slot: icon, quality, count
//   ItemIcon holds 5701 12                 an item with its name and count, or "hero 5"; only in the world
//   Sprite_Lock is hidden                  or shown, or in a state of the page of all parts: Chosen, Locked, On, …
//   Grid_Starlv stars 3                    as the game shows them
//   Grid_SkillList adds Entry_Skill 2      rows; the lines further in speak of the last, "." is itself
//   after WZ_Hero.txt                      all that this file says comes first
static bool HoldKnownOne(SceneObject* slot, const std::string& what) {
  int id = 0, count = 0;
  if (std::sscanf(what.c_str(), "hero %d", &id) == 1)
    UICommon::SetHeroBaseIcon(slot, static_cast<uint16_t>(id));
  else if (std::sscanf(what.c_str(), "%d %d", &id, &count) > 0)
    UICommon::SetItemBaseIcon(slot, static_cast<uint16_t>(id),
                              {.nCount = count, .bIsShowCount = count > 0, .bShowItemName = true});
  return id > 0;
}

static void HoldIcon(SceneObject* slot, const std::string& what) {
  char icon[64] = "";
  int quality = 1, count = 0;
  std::sscanf(what.c_str(), "%63s %d %d", icon, &quality, &count);
  for (const eAtlasShowType kind : {eShowType_Treasure, eShowType_SkillBook, eShowType_Hero, eShowType_BossIcon})
    if (IconAtlasLogic::GetInstance()->GetItemAtlas(icon, kind)) {
      UICommon::SetItemBaseIcon(slot, icon, quality, kind, {.nCount = count, .bIsShowCount = count > 0});
      break;
    }
  UICommon::ClearItemIconEffect(slot);
  if (SceneObject* empty = slot->Child(UICommon::s_strNull)) empty->SetActive(false);
}

static void ShowSprite(SceneObject& object, const std::string& name) {
  auto* sprite = object.GetComponent<Sprite>();
  for (SceneObject* holder : AllObjects())
    if (auto* atlas = holder->GetComponent<Atlas>(); sprite && atlas && atlas->Has(name)) {
      sprite->SetAtlas(atlas);
      return sprite->SetSpriteName(name);
    }
}

static void ShowFigure(SceneObject& object, const std::string& what) {
  char name[64] = "";
  float size = 1;
  std::sscanf(what.c_str(), "%63s %f", name, &size);
  const auto figure = ResInfosResource::GetResInfo(name);
  if (auto* view = object.GetComponent<ModelView>(); view && figure)
    view->Show(static_cast<int32_t>(figure->nResID), size);
}

static SceneObject* AddRows(SceneObject& list, SceneObject& window, const std::string& what) {
  char name[64] = "";
  int count = 1;
  std::sscanf(what.c_str(), "%63s %d", name, &count);
  const SceneObject* row = window.FindBelow(name);
  SceneObject* added = nullptr;
  for (int i = 0; row && i < count; i++) {
    added = AddChild(list, *row);
    added->SetActive(true);
  }
  if (auto* layout = list.GetComponent<ChildLayout>()) layout->Reposition();
  return added;
}

static void ShowState(SceneObject* object, std::string_view state) {
  if (state == "shown" || state == "hidden") return object->SetActive(state == "shown");
  for (const auto& [ending, show] : kStates)
    if (ending.substr(1) == state) show(object);
}

// Answers the row that was added.
static SceneObject* ShowSample(SceneObject& window, SceneObject& object, std::string_view does,
                               const std::string& what) {
  if (does == "adds") return AddRows(object, window, what);
  if (does == "shows") ShowSprite(object, what);
  if (does == "models") ShowFigure(object, what);
  if (does == "holds" && !HoldKnownOne(&object, what)) HoldIcon(&object, what);
  if (does == "is") ShowState(&object, what);
  if (does == "stars") UICommon::SetWeaponStar(&object, ParseNumber<int32_t>(what).value_or(0) * 10);
  if (auto* bar = object.GetComponent<ProgressBar>(); bar && does == "at")
    bar->SetValue(ParseNumber<float>(what).value_or(0));
  if (auto* label = object.GetComponent<Label>(); label && does == "=") label->SetText(ReplaceAll(what, "\\n", "\n"));
  return nullptr;
}

static void ShowSamples(const std::string& file) {
  const size_t begin = file.rfind('/') + 1;
  SceneObject* window = FindObject(file.substr(begin, file.find('.', begin) - begin)); // the file bears its name
  std::vector<std::pair<size_t, SceneObject*>> rows; // those that the line stands in, with how far in they stand
  std::ifstream lines(file);
  for (std::string line; window && std::getline(lines, line);) {
    const size_t in = line.find_first_not_of(' '), gap = line.find(' ', in);
    if (gap == line.npos || line[in] == '#') continue;
    const size_t end = std::min(line.find(' ', gap + 1), line.size());
    const std::string name = line.substr(in, gap - in), does = line.substr(gap + 1, end - gap - 1);
    if (name == "after") {
      ShowSamples(file.substr(0, begin) + does);
      continue;
    }
    while (!rows.empty() && rows.back().first >= in) rows.pop_back();
    SceneObject* object = rows.empty() ? window : rows.back().second;
    for (std::string_view part : Split(name, '/')) // "ZhaoShi1/Label_Name"
      if (object && part != ".") object = object->FindBelow(part);
    if (!object)
      std::fprintf(stderr, "%s: there is no %s\n", file.c_str(), name.c_str());
    else if (SceneObject* row = ShowSample(*window, *object, does, line.substr(std::min(end + 1, line.size()))))
      rows.emplace_back(in, row);
  }
  for (SceneObject* object : AllObjects())
    if (auto* view = object->GetComponent<ScrollView>()) view->ResetPosition();
}

static bool DrawLayouts(const Request& request) {
  Clock::GetInstance().SetManual();
  RegisterWidgets();
  RegisterUiComponents();
  RegisterSceneTriggers();
  RegisterComponent<QyMGame>("QyMGame");
  SceneObject* scene = OpenFirstScene();
  if (QyMGame* game = scene ? scene->GetComponent<QyMGame>() : nullptr) game->SetEnabled(false); // its pictures only
  if (!request.windows.empty()) {
    BuildWindows(request.windows);
    if (SceneObject* logo = scene ? scene->FindBelow("GameLogo") : nullptr) logo->SetActive(false);
  }
  for (const std::string& list : request.lists) FillList(list);
  if (request.samples.empty()) FillSlots();
  for (const std::string& file : request.samples) ShowSamples(file);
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
  Encounter::Get().creature = 1;
  SendValues<Msg_C_S_Req_Tesk_FightFront>(1, 3, false);
  const Logic* screen = FindWindow(name);
  for (int frames = 0; frames < 20000 && !screen->IsShow(); frames++) client.Frame();
  constexpr int kFramesOfSecond = 60;
  for (int frames = ArgumentOf(window) * kFramesOfSecond; frames > 0; frames--) client.Frame();
  return true;
}

// The tabs close all that belong to others, and many windows close when they have nothing to show.
static void TellWhatIsClosed(const Names& windows) {
  for (const std::string& name : windows)
    if (const Logic* window = FindWindow(name); window && !window->IsShow())
      std::fprintf(stderr, "%s has closed again. The main tabs are WZ_GameMain:0 to :5; others want an argument.\n",
                   name.c_str());
}

static bool DrawInWorld(const Request& request) {
  const Names& windows = request.windows;
  const std::string content = ApplicationFolder().Root();
  const TempFolders folders;
  SampleNetwork network;
  const auto isOfNewcomers = [](const std::string& name) { return name == "Create" || name == "Story"; };
  network.Player().hasCharacter = std::ranges::none_of(windows, isOfNewcomers);
  network.Player().Part<SampleEdition>().workType = !request.otherEdition;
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
    TellWhatIsClosed(windows);
    for (const std::string& press : request.presses) {
      const std::string what = press.substr(1);
      if (what.starts_with('#') || what.starts_with('/'))
        ChatCommand::CheckCommand(what);
      else if (SceneObject* button = FindObject(what, windows))
        SendEvent(*button, [](WidgetEvents& events) { events.OnClick(); });
      wait();
    }
    for (const std::string& file : request.samples) ShowSamples(file);
    if (!request.samples.empty()) wait(); // for figures
  }
  for (const std::string& fault : network.Faults()) std::fprintf(stderr, "Fault of the client: %s\n", fault.c_str());
  return Draw(request);
}

int main(int argc, char** argv) {
  const Request request(argc, argv);
  if (request.picture.empty()) {
    std::fprintf(
        stderr,
        "Usage: %s [--layout] [--edition] PICTURE [WIDTHxHEIGHT] WINDOW[:ARGUMENT]... [-OBJECT] [+OBJECT] [@BUTTON] "
        "[LIST=ROW*COUNT] [SAMPLES.txt]\n",
        argv[0]);
    return 2;
  }
  PrintErrors();
  UiRoot::GetInstance().SetScreen({static_cast<float>(request.width), static_cast<float>(request.height)});
  const auto draw = request.onlyLayout || request.windows.empty() ? DrawLayouts : DrawInWorld;
  return draw(request) ? 0 : 1;
}
