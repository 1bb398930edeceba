// The registry of XML files, and the sample content's files in all their readers.
#include "engine/core/xml.h"
#include "game/data/achieve_config.h"
#include "game/data/cfg_data.h"
#include "game/data/game_xml_mgr.h"
#include "game/data/random_names.h"
#include "game/data/system_common.h"
#include "game/data/undue_names.h"
#include "game/tables/color_configure.h"
#include "platform/files.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"
#include "tests/support/places.h"

#include <gtest/gtest.h>

#include <stdexcept>

using namespace orvane;

namespace {

struct GameXMLMgrTest : testing::Test {
  ~GameXMLMgrTest() override {
    GameXMLMgr::s_loadServerList = nullptr;
    DestroySingleInstances();
  }
  GameXMLMgr& m_files = GameXMLMgr::Instance();
  LogCapture m_log;
};

} // namespace

TEST_F(GameXMLMgrTest, TheFirstTextOfANameStays) {
  m_files.Load("\xEF\xBB\xBF<a/>", "Config\\COMMON.xml");
  m_files.Load("<b/>", "config/common.XML");
  m_files.AddFile("", "<c/>");
  ASSERT_NE(m_files.GetFileEx("config/common.xml"), nullptr);
  EXPECT_EQ(*m_files.GetFile("config/common.xml"), "<a/>");
  EXPECT_EQ(m_files.GetFile("map.xml"), nullptr);
  EXPECT_TRUE(m_log.m_lines.empty());
  EXPECT_EQ(m_files.GetFileEx("Map.xml"), nullptr);
  EXPECT_TRUE(m_log.Has("not find file map.xml"));
}

TEST_F(GameXMLMgrTest, EachReaderIsGuardedByItself) {
  GameXMLMgr::s_loadServerList = [](std::string_view text) {
    throw std::runtime_error("failed at " + std::string(text));
  };
  m_files.AddFile("serverlist.xml", "servers");
  m_files.AddFile("systemcommon.xml", "<r><AutomaticMax max='?'/></r>");
  m_files.AddFile("COMMON.XML", "<r><PaTa min='5' taskid='6'/></r>");
  m_files.InitAllXml();
  EXPECT_TRUE(m_log.Has("serverlist.xml: failed at servers"));
  EXPECT_TRUE(m_log.Has("not find file achieve.xml"));
  EXPECT_EQ(Cfg_Data::Instance().m_nPaTaSaoDang_Min, 5);
  EXPECT_EQ(m_files.GetFile("common.xml"), nullptr); // all texts are gone
}

TEST_F(GameXMLMgrTest, SampleFilesReadWithoutAnError) {
  const Folder folder(InBuild("loose_content/config/config"));
  const std::vector<std::string> names = folder.List("");
  EXPECT_GE(names.size(), 14u);
  for (const std::string& name : names) {
    const std::string text = folder.Read(name).value_or("");
    EXPECT_TRUE(XML::Read(text)) << name; // those too that have no reader yet
    m_files.Load(text, name);
  }
  m_files.InitAllXml();
  for (const LogCapture::Line& line : m_log.m_lines) ADD_FAILURE() << line.text;

  EXPECT_EQ(CColor_Configure::Instance().getColorString(CC_EquipSuit_EffectNotMeet_Color), "[857866]");
  EXPECT_EQ(CAchieveConfig::Instance().GetAchieveList().size(), 4u);
  EXPECT_EQ(SystemCommon::Instance().GetMaxFightHero(15), 4);
  EXPECT_EQ(SystemCommon::Instance().m_mapWeaponLevelEnergyCfg.size(), 10u); // the last section
  EXPECT_EQ(Cfg_Data::Instance().m_lstBabelTowerCfgs.size(), 4u);

  // Any name that is put together from the parts may be used.
  const BaiJiaXingConfig& parts = BaiJiaXingConfig::GetInstrance();
  for (size_t i = 0; i < 100; i++)
    for (const std::string& name : {parts.GetXingString(i), parts.GetMaleMingString(i), parts.GetFemaleMingString(i)})
      EXPECT_TRUE(UndueWordConfig::GetInstrance().CheckStringInLow(name, true) &&
                  UndueCharConfig::GetInstrance().CheckCharInLow(name, true));
}
