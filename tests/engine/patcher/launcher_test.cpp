// The patcher against a file server on loopback.
#include "engine/patcher/launcher.h"

#include "engine/config/globle_config.h"
#include "engine/config/globle_config_ip.h"
#include "engine/formats/xml_manager.h"
#include "engine/patcher/application_config.h"
#include "engine/patcher/file_cfg.h"
#include "engine/patcher/version_files.h"
#include "engine/resources/config_pack.h"
#include "engine/resources/download_file_list.h"
#include "engine/resources/res_infos_resource.h"
#include "platform/device.h"
#include "platform/files.h"
#include "platform/settings.h"
#include "platform/web.h"
#include "tests/support/content_test.h"
#include "tests/support/web_server.h"

#include <algorithm>

using namespace orvane;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

const char* const kPatches = R"(<Patches>
  <Patch MainVersion="3" PatchVersion="5"><File Path="ui/ui_old.vxpak" Size="1"/></Patch>
  <Patch MainVersion="3" PatchVersion="6"><File Path="ui/UI_A.vxpak" Size="many"/><File Path="ui/ui_b.vxpak"/></Patch>
  <Patch MainVersion="2" PatchVersion="9"><File Path="ui/ui_old.vxpak" Size="1"/></Patch>
  <Patch MainVersion="3" PatchVersion="7"><File Path="ui/ui_a.vxpak" Size="1"/><File Path="ui/ui_c.vxpak" Size="1"/></Patch>
  <Patch MainVersion="three"><File Path="ui/ui_old.vxpak" Size="1"/></Patch>
</Patches>)";

class LauncherTest : public ContentTest {
protected:
  LauncherTest() {
    GlobleConfig::SetLoadResourceFromLocalBundle(false);
    GlobleConfig::m_bLauncher = true;
    GlobleConfig_IP::m_strProjectName = "game";
    GlobleConfig_IP::s_FileServer = "http://127.0.0.1:1"; // nobody answers there
    GlobleConfig_IP::s_FileServerIP = m_server.Url("");
    GlobleConfig_IP::s_FileServerIP.pop_back();
    Launcher::m_game.SetLoadInfo = [this](eResLoadStage stage) { m_stages.push_back(stage); };
    Launcher::m_game.SetLauncherInfoVisable = [this](bool show) { m_picture.push_back(show); };
    Launcher::m_game.LoadOthers = [this] { m_done = true; };
    ResourceManagerFactory::m_showDownloadWarning = [this](const std::string& name) { m_warning = name; };

    PutPackage(3, 5);
    PutServer("config/versions", {"v.bytes", Versions(7)});
    PutServer("config/patchfilelist", {"p.xml", kPatches});
    PutServer("config/filecfg",
              {"f.xml", "<cfg><pack name=\"app\" Diamond=\"Diamond_app.csv\"/><pack name=\"bare\"/></cfg>"});
    for (const char* pack : {"csv", "ini", "xml", "ulua"})
      PutServer(std::string("config/") + pack, {"p.bytes", kNoRecords});
    PutServer("config/res", {"r.bytes", Catalogue()});
    for (const char* name : {"ui_a", "ui_b", "ui_c", "ui_old"})
      PutServer(std::string("ui/") + name, {std::string(name) + ".object", "<object name=\"x\"/>"});
  }
  ~LauncherTest() override {
    Launcher::m_game = {};
    GlobleConfig_IP::m_bResServerUseURL = false;
  }

  static std::string Versions(int32_t patch) {
    VersionResource::m_iCsvVersion = 40 + patch;
    VersionResource::m_iMainVersion = 3;
    VersionResource::m_iPatchVersion = patch;
    return VersionResource::Write();
  }
  static void Restart() {
    ContentTest::Restart();
    VersionResource::m_iCsvVersion = -1; // a new process does not know it
  }
  static std::string Catalogue() {
    std::vector<ResInfo> infos;
    for (const char* name : {"ui_a", "ui_b", "ui_c", "ui_old"}) {
      ResInfo info;
      info.iType = eRT_UI;
      info.nResID = static_cast<uint32_t>(infos.size() + 1);
      info.strName = name;
      info.strUrl = "ui/" + info.strName + ".vxpak";
      info.iSize = 1 << 30; // more than a whole number of 32 bits holds together
      infos.push_back(info);
    }
    return ResInfosResource::Write(infos);
  }
  void PutPackage(int32_t mainVersion, int32_t patchVersion) {
    PutBundle("config/mainversion.vxpak", {{"m.bytes", MainVersionResource::Write(mainVersion, patchVersion, {})}});
    PutBundle("config/patchfilelist.vxpak", {{"p.xml", "<Patches/>"}});
    PutBundle("config/filecfg.vxpak", {{"f.xml", "<cfg/>"}});
    PutBundle("config/res.vxpak", {{"r.bytes", Catalogue()}});
    for (const char* pack : {"csv", "ini", "xml", "quest", "ulua"})
      PutBundle("config/" + std::string(pack) + ".vxpak", {{"p.bytes", kNoRecords}});
  }
  void PutServer(const std::string& path, std::pair<std::string, std::string> file) {
    m_server.PutFile("game/Windows/V3/" + path + ".vxpak", PackArchive({std::move(file)}));
  }

  // True when the start goes on with its other resources.
  bool Launch(Reachability reachability = Reachability::Lan) {
    Device::GetInstance().m_reachability = reachability;
    m_done = false;
    m_warning.clear();
    Launcher::Instance().OnLaunch();
    FramesUntil([&] { return m_done || !m_warning.empty(); });
    return m_done;
  }
  // What was asked for since the last call, without folder and ending.
  std::vector<std::string> Requests() {
    std::vector<std::string> names;
    const auto all = m_server.Requests();
    for (; m_seen < all.size(); m_seen++) {
      const std::string path = all[m_seen].substr(0, all[m_seen].find('?'));
      names.push_back(path.substr(path.rfind('/') + 1, path.rfind('.') - path.rfind('/') - 1));
    }
    return names;
  }
  static std::string State() { return PersistentFolder().Read("MainVersion.txt").value_or(""); }

  const std::string kNoRecords = std::string(4, '\0');
  WebServer m_server;
  std::vector<eResLoadStage> m_stages;
  std::vector<bool> m_picture;
  std::string m_warning;
  size_t m_seen = 0;
  bool m_done = false;
};

} // namespace

TEST_F(LauncherTest, TheFirstStartFetchesWhatChanged) {
  ASSERT_TRUE(Launch()) << m_warning;
  EXPECT_THAT(Requests(), ElementsAre("versions", "patchfilelist", "filecfg", "res", "xml", "ui_a", "ui_b", "ui_c",
                                      "csv", "ini", "ulua"));
  EXPECT_EQ(State(), "MainVersion=3\nPatchVersion=7\nPatchFinished=1\n");
  EXPECT_EQ(PersistentFolder().Read("downloadfilelist.txt"),
            "csv.vxpak\nini.vxpak\npatchfilelist.vxpak\nres.vxpak\nui_a\nui_b\nui_c\nulua.vxpak\nxml.vxpak\n");
  EXPECT_THAT(m_stages, ElementsAre(eResLoadStage_Version, eResLoadStage_Patch, eResLoadStage_ResInfo,
                                    eResLoadStage_XML, eResLoadStage_Csv, eResLoadStage_Ini, eResLoadStage_Quest,
                                    eResLoadStage_Cfg, eResLoadStage_Other));
  EXPECT_THAT(m_picture, ElementsAre(true, false));
  EXPECT_TRUE(m_log.Has("PatchPercent %33"));

  const SSingle_FileCfg& files = LauncherCfg::Instance().m_sSingleFileCfg;
  EXPECT_EQ(files.GetUseFile("app").strDiamondCSV, "Diamond_app.csv");
  EXPECT_EQ(files.GetUseFile("bare").strDiamondCSV, "");
  EXPECT_EQ(files.GetUseFile("other").strDiamondCSV, "Diamond.csv");
}

TEST_F(LauncherTest, TheNextStartFetchesNothingTwice) {
  ASSERT_TRUE(Launch());
  Requests();
  Restart();
  ASSERT_TRUE(Launch());
  EXPECT_THAT(Requests(), ElementsAre("versions", "filecfg")); // the others lie in the cache of downloads

  Restart();
  ASSERT_TRUE(Launch(Reachability::Mobile));
  EXPECT_EQ(State(), "MainVersion=3\nPatchVersion=7\nPatchFinished=1\n");
  EXPECT_THAT(Requests(), IsEmpty());                                        // nor over a network that costs money
  EXPECT_EQ(LauncherCfg::Instance().m_sSingleFileCfg.dicFileCfg.size(), 2u); // from the copy on this device
}

TEST_F(LauncherTest, ACutPatchGoesOnOverAnyNetwork) {
  m_server.Remove("game/Windows/V3/ui/ui_b.vxpak");
  EXPECT_FALSE(Launch());
  EXPECT_EQ(m_warning, "ui_b");
  EXPECT_EQ(State(), "MainVersion=3\nPatchVersion=5\nPatchFinished=0\n");

  Restart();
  Device::GetInstance().m_reachability = Reachability::None;
  Launcher::Instance().OnLaunch();
  EXPECT_TRUE(FramesUntil([&] { return m_log.Has("patch: 提示网络不可用，必须完成上次的完整更新"); }));

  Restart();
  Requests();
  PutServer("ui/ui_b", {"ui_b.object", "<object name=\"x\"/>"});
  ASSERT_TRUE(Launch(Reachability::Mobile));
  EXPECT_EQ(State(), "MainVersion=3\nPatchVersion=7\nPatchFinished=1\n");
  EXPECT_EQ(std::ranges::count(Requests(), "ui_a"), 0); // it was whole already
}

TEST_F(LauncherTest, ADamagedDownloadIsFetchedAgainOnceTheServerIsMended) {
  const std::string path = "game/Windows/V3/ui/ui_b.vxpak";
  const std::string good = PackArchive({{"ui_b.object", "<object name=\"x\"/>"}});
  std::string damaged = good;
  damaged[good.find("name=") == good.npos ? 45 : good.find("name=")] ^= 1; // in the packed bytes of the layout
  m_server.PutFile(path, damaged);
  EXPECT_FALSE(Launch());
  EXPECT_EQ(m_warning, "ui_b");

  m_server.PutFile(path, good);
  Launcher::Instance().Retry(); // the player's button
  EXPECT_TRUE(FramesUntil([&] { return m_done; }));
  EXPECT_EQ(State(), "MainVersion=3\nPatchVersion=7\nPatchFinished=1\n");
}

TEST_F(LauncherTest, WithoutItsListThePatchIsFetchedAnew) {
  ASSERT_TRUE(Launch());
  PersistentFolder().Delete("downloadfilelist.txt");
  Restart();
  ASSERT_TRUE(Launch());
  EXPECT_TRUE(DownLoadFileList::Instance().HasFile("ui_a"));
}

TEST_F(LauncherTest, TheSecondAddressTakesThePlaceOfTheFirst) {
  GlobleConfig_IP::m_bResServerUseURL = false;
  m_server.Remove("game/Windows/V3/config/versions.vxpak");
  // Part of the other address, as in the first scene's defaults; and none at all.
  for (const char* domain : {"127.0.0.1", ""}) {
    GlobleConfig_IP::s_FileServer = domain;
    EXPECT_FALSE(Launch());
    EXPECT_FALSE(m_log.Has("http://http://"));
    EXPECT_FALSE(m_log.Has(GlobleConfig_IP::s_FileServerIP + "http://"));
    Restart();
  }
}

TEST_F(LauncherTest, ANewApplicationStartsAfresh) {
  ASSERT_TRUE(Launch());
  PutPackage(4, 1);
  Restart();
  ASSERT_TRUE(Launch(Reachability::Mobile)) << m_warning;
  EXPECT_EQ(State(), "MainVersion=4\nPatchVersion=1\nPatchFinished=1\n");
  EXPECT_FALSE(DownLoadFileList::Instance().HasFile("ui_a"));
  EXPECT_FALSE(Web::GetInstance().IsCached("ui_a.vxpak", 0));
}

TEST_F(LauncherTest, TheSecondAddressHelpsOut) {
  GlobleConfig_IP::m_bResServerUseURL = true;
  ASSERT_TRUE(Launch()) << m_warning;
  EXPECT_EQ(State(), "MainVersion=3\nPatchVersion=7\nPatchFinished=1\n");
}

TEST_F(LauncherTest, AFileThatCannotBeReadStopsTheStart) {
  const std::pair<std::string, std::string> cases[] = {
      {"versions", "versions.vxpak"},
      {"res", "res.vxpak"},
      {"csv", "csv.vxpak"},
      {"ini", ""}, // the package's own does as well
  };
  for (const auto& [file, warning] : cases) {
    const std::string path = "game/Windows/V3/config/" + file + ".vxpak";
    const std::string good = PackArchive({{"p.bytes", file == "versions" ? Versions(7)
                                                      : file == "res"    ? Catalogue()
                                                                         : kNoRecords}});
    m_server.PutFile(path, "<html>sign in to this network</html>");
    PersistentFolder().Delete("MainVersion.txt");
    Web::GetInstance().ClearCache();
    EXPECT_EQ(Launch(), warning.empty()) << file;
    EXPECT_EQ(m_warning, warning);
    m_server.PutFile(path, good);
    Restart();
  }
}

TEST_F(LauncherTest, TheStartCanDoWithoutAFileConfiguration) {
  m_server.PutFile("game/Windows/V3/config/filecfg.vxpak", PackArchive({{"f.xml", "<cfg/>"}, {"g.xml", "<cfg/>"}}));
  ASSERT_TRUE(Launch()) << m_warning;
  EXPECT_EQ(LauncherCfg::Instance().m_sSingleFileCfg.GetUseFile("app").strDiamondCSV, "Diamond.csv");
}

TEST_F(LauncherTest, ATesterGetsPatchesOfTheirOwn) {
  Settings::GetInstance().SetInt("VerPatch", 1);
  EXPECT_FALSE(Launch());
  EXPECT_THAT(m_server.Requests()[0], testing::StartsWith("game/Windows/V3Test/config/versions.vxpak?p="));
}

TEST_F(LauncherTest, ConfigFilesMayLieAtSubstituteAddresses) {
  std::array<std::string, MainVersionResource::kEntries> entries = {
      "res.vxpak:other/r.vxpak", "res.vxpak:second/r.vxpak", "csv.vxpak:http://elsewhere/c.vxpak", "ini.vxpak"};
  const std::string bytes = MainVersionResource::Write(3, 5, entries);
  PutBundle("m.vxpak", {{"m.bytes", bytes.substr(0, bytes.size() - 1)}});
  const ResInfo::Ptr cut = Describe(eRT_MainVersionInfo, "m");
  EXPECT_FALSE(LoadNow(cut)->IsLoaded());
  PutBundle("m.vxpak", {{"m.bytes", bytes}});
  EXPECT_TRUE(LoadNow(cut)->IsLoaded());
  EXPECT_EQ(MainVersionResource::GetPackPatchVersion(), 5);
  EXPECT_TRUE(m_log.Has("ParseCfgFakeURL error "));

  GlobleConfig_IP::m_bUseFakeURL = true;
  const auto address = [](std::string_view name) {
    return Launcher::GetConfigResEx(name, eRT_CsvList, "Config/x", 1, false)->strUrl;
  };
  EXPECT_EQ(address("mainversion.vxpak"), "config/mainversion.vxpak");
  EXPECT_EQ(address("res.vxpak"), "other/r.vxpak"); // the first one counts
  EXPECT_EQ(address("csv.vxpak"), "");
  EXPECT_TRUE(m_log.Has("csv.vxpak not find fake path"));
}

TEST(ApplicationConfigTest, TheVersionHasNoDots) {
  EXPECT_EQ(ApplicationConfig::Instance().GetFullVersion(), "2041117");
}
