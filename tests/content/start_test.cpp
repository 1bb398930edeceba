// What the start of the client finds in the sample content: packed, loose, and on a file server.
#include "engine/config/globle_config.h"
#include "engine/config/globle_config_ip.h"
#include "engine/patcher/launcher.h"
#include "engine/resources/res_infos_resource.h"
#include "game/account/login_logic.h"
#include "game/core/first_scene.h"
#include "game/core/game_data.h"
#include "game/start/connect_sound.h"
#include "game/start/qy_m_game.h"
#include "game/tables/client_texts.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/common/icon_atlas.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/logic.h"
#include "game/ui/register_ui.h"
#include "platform/device.h"
#include "platform/files.h"
#include "platform/object_template.h"
#include "platform/scene_object.h"
#include "platform/sound/audio_source.h"
#include "platform/texture.h"
#include "platform/ui/widgets.h"
#include "tests/content/packed_content.h"
#include "tests/support/places.h"
#include "tests/support/web_server.h"

#include <filesystem>

using namespace orvane;
using IP = GlobleConfig_IP;

namespace {

// Brings the client up on sample content and checks what it finds there, from packed files, loose
// files and a local web server. The table pairs a resource type with its file, and LoadChain loads
// the pairs from first to last. The fixtures register widgets and components before a scene is
// opened, and the packed tests then load the version info and the chain, open the scene and let
// BuildWindows put up the main layout. Settings, launcher and game data are static and outlive a
// test, which is why the fixtures' destructors reset some of them.
const std::pair<ResType, std::string_view> kChain[] = {
    {eRT_ResInfos, IP::s_ResInfoFile}, {eRT_CsvList, IP::s_CsvPackFile},    {eRT_IniRes, IP::s_IniPackFile},
    {eRT_XMLRes, IP::s_XMLPackFile},   {eRT_QuestRes, IP::s_QuestPackFile}, {eRT_uLuaRes, IP::s_uLuaPackFile}};

struct StartTest : PackedContentTest {
  explicit StartTest(bool loose = false) : PackedContentTest(loose) {
    RegisterWidgets();
    RegisterUiComponents();
    RegisterComponent<QyMGame>("QyMGame");
  }
  // QyMGame is switched off at once, so that its own start-up does not run beside the steps the
  // test takes by hand. A scene that fails to open comes back as null, which is why callers wrap
  // the call in ASSERT_TRUE.
  static SceneObject* OpenScene() {
    SceneObject* scene = OpenFirstScene();
    if (scene) scene->GetComponent<QyMGame>()->SetEnabled(false); // the test does its work
    return scene;
  }
  // EXPECT rather than ASSERT lets the remaining files load after a failure, and the message names
  // the file that failed.
  void LoadChain() {
    for (const auto& [type, file] : kChain) EXPECT_TRUE(LoadConfig(type, file)) << file;
  }
  // The main layout, with all windows on it.
  void BuildWindows() {
    // Set by hand because the test has loaded the tables itself. The flag is static, so the
    // destructor clears it for the next test.
    GlobleConfig::m_bInitCsvOk = true;
    const ResInfo::Ptr info = ResInfosResource::GetResInfo("ui_game_main");
    Resource* layout = info ? LoadNow(info) : nullptr;
    // A failed ASSERT only leaves BuildWindows, not the test that called it, so later checks of
    // that test still run.
    ASSERT_TRUE(layout && layout->IsLoaded());
    SceneObject* mainUI = layout->Instantiate();
    // The manager reports that it is inited only after frames have run, so the next line polls for
    // it instead of asking once.
    GameData::GetInstance().SetGameMainUI(mainUI);
    ASSERT_TRUE(mainUI && FramesUntil([] { return GameLogicManager::GetInstance().IsInited(); }));
  }
  ~StartTest() override { GlobleConfig::m_bInitCsvOk = false; }
};

struct LooseStartTest : StartTest {
  LooseStartTest() : StartTest(true) {}
};

// LoadOthers is given a lambda that refers to a local variable of the test. Clearing m_game here
// keeps that dangling callback out of the tests that follow.
struct PatchTest : StartTest {
  ~PatchTest() override { Launcher::m_game = {}; }
  WebServer m_server;
};

} // namespace

TEST_F(StartTest, TheFirstSceneHasWhatStartUpLooksFor) {
  ASSERT_TRUE(OpenScene());
  // These objects are looked up by name, so renaming one in the scene content breaks the lookup
  // even though the scene itself still opens.
  for (const char* name : {"GameMainCamera", "GameMainLight", "GameMainUICamera", "GameUITipsCamera", "GameLogo",
                           "Slider_Logo", "Texture_Launcher", "GameDownLoadWarm"})
    EXPECT_TRUE(SceneObject::Find(name)) << name;
  EXPECT_TRUE(SceneObject::Find("GameMainUICamera")->Parent());
  EXPECT_TRUE(FindTexture("morning"));
  EXPECT_TRUE(Atlas::Find("atlas_ink") && Atlas::Find("atlas_ink")->Has("panel"));
  EXPECT_EQ(Complaints(), "");
}

TEST_F(StartTest, EachStepFindsItsFileAndTheWindowsStand) {
  EXPECT_TRUE(LoadConfig(eRT_MainVersionInfo, IP::m_strMainVerInfo));
  LoadChain();
  EXPECT_TRUE(GameXMLMgr::Instance().GetFileEx("ResDepend.xml"));
  ASSERT_TRUE(OpenScene());
  BuildWindows();
  EXPECT_EQ(Complaints(), ""); // as there would be of a layout that lacks a widget of its window
}

TEST_F(StartTest, TheLoginHasItsMusic) {
  EXPECT_TRUE(LoadConfig(eRT_MainVersionInfo, IP::m_strMainVerInfo));
  LoadChain();
  ASSERT_TRUE(OpenScene());
  // Comes after the scene is open and before the windows are built and the login is shown, so the
  // sound is connected by the time the login asks for its music.
  ConnectSound();
  BuildWindows();
  // The entity is looked up anew on every call because it may not exist yet in the first frames;
  // until then the answer is false. The length above 60 keeps a short sound from passing for the
  // music.
  const auto heard = [] {
    const SceneObject* sounds = SceneObject::Find("SoundEntity");
    const auto* music = sounds ? sounds->GetComponentBelow<AudioSource>() : nullptr;
    return music && music->Playing() && music->ClipLength() > 60;
  };
  // Silence is checked first, so that the music heard below is known to come from showing the
  // login.
  EXPECT_FALSE(heard());
  LoginLogic::GetInstance()->SetVisible(true);
  EXPECT_TRUE(FramesUntil(heard));
  LoginLogic::GetInstance()->SetVisible(false);
  EXPECT_TRUE(FramesUntil([&] { return !heard(); }));
}

TEST_F(StartTest, WhatAPlayerOwnsHasItsIcon) {
  EXPECT_TRUE(LoadConfig(eRT_MainVersionInfo, IP::m_strMainVerInfo));
  LoadChain();
  ASSERT_TRUE(OpenScene());
  BuildWindows();
  const auto file = Folder(InBuild("loose_content")).Read("config/ini/item.pak");
  ASSERT_TRUE(file);
  CItemDetail::GetTheItemDetail().Load(*file);
  const auto* icons = IconAtlasLogic::GetInstance();
  ASSERT_TRUE(icons);
  int items = 0;
  // The loop ends at 0xFFFE, so each id fits the uint16_t it is cast to. Ids without an item are
  // gaps in the table and are passed over.
  for (int32_t id = 1; id < 0xFFFF; id++) {
    const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(id);
    if (!item) continue;
    items++;
    EXPECT_TRUE(icons->GetItemAtlas(static_cast<uint16_t>(id))) << id;
  }
  // Without this, an empty item table would pass, as the loop would check nothing.
  EXPECT_GT(items, 100);
  // Heroes are looked up by the name of their icon file together with the show type, not by id as
  // the items are.
  for (uint16_t id = 1; id < 100; id++) {
    if (const CHeroPair* hero = CHeroTable::GetHeroPair(id)) {
      EXPECT_TRUE(icons->GetItemAtlas(hero->m_strIconFile, eShowType_Hero)) << id;
    }
  }
}

TEST_F(LooseStartTest, TheLooseFilesAreTheSame) {
  LoadChain();
  EXPECT_EQ(CString_clientTable::GetString(eEnumType_WarmAlarm), "温馨提示");
  EXPECT_TRUE(GameXMLMgr::Instance().GetFileEx("serverlist.xml"));
  BuildWindows();
  EXPECT_EQ(Complaints(), "");
}

TEST_F(PatchTest, TheFileServerBringsTheNewestPatch) {
  namespace fs = std::filesystem;
  // Each regular file is served under its path relative to the root, so the folder's layout
  // becomes the layout of the addresses. Folders themselves are skipped, and a file that cannot be
  // read is served empty.
  const Folder files(InBuild("file_server"));
  for (const fs::directory_entry& entry : fs::recursive_directory_iterator(files.Root()))
    if (const std::string name = fs::relative(entry.path(), files.Root()); entry.is_regular_file())
      m_server.PutFile(name, files.Read(name).value_or(""));

  // With local bundles off, the launcher has to go to the file server. Project name, platform and
  // server address must be set before OnLaunch, since they make up the address it asks.
  GlobleConfig::SetLoadResourceFromLocalBundle(false);
  IP::m_strProjectName = "orvane";
  IP::m_curPlatform = 11;
  IP::s_FileServerIP = "http://127.0.0.1:" + std::to_string(m_server.Port());
  Device::GetInstance().m_reachability = Reachability::Lan;
  bool done = false;
  // Replaces the launcher's last step with a flag, so the wait below ends when the launcher hands
  // over to the game.
  Launcher::m_game.LoadOthers = [&] { done = true; };
  Launcher::Instance().OnLaunch();
  ASSERT_TRUE(FramesUntil([&] { return done; })) << Complaints();
  EXPECT_EQ(PersistentFolder().Read("MainVersion.txt"), "MainVersion=3\nPatchVersion=6\nPatchFinished=1\n");
  EXPECT_EQ(ResInfosResource::GetResInfo("ui_messagetips")->iVersion, 3006);
  EXPECT_NE(CString_clientTable::GetString(eEnumType_WarmAlarm), "");
  EXPECT_EQ(Complaints(), "");
}
