// The player's remembered choices, over several runs, and the list of professions.
#include "game/core/config.h"

#include "game/core/system_config.h"
#include "platform/files.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"
#include "tests/support/temp_folders.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

const char* const kFile = "LoginConfig.ini";

struct ConfigTest : testing::Test {
  // A start of the client with this template among its content.
  static Config& Start(std::string_view content) {
    DestroySingleInstances();
    Config::CreateIni()->Load(content);
    return Config::GetInstance();
  }
  // A missing file reads as "none", which keeps it distinct from an empty one.
  static std::string File() { return PersistentFolder().Read(kFile).value_or("none"); }
  // The fixture is built anew for each test, but Start leaves the folders in place, so successive
  // starts see the same file.
  TempFolders m_folders;
};

} // namespace

TEST_F(ConfigTest, ThePlayersFileBeginsAsTheTemplateAndOverridesIt) {
  const std::string content = "// one\r\n\r\n ServerName = east = a \r\n//two\nno setting\nCloseChat=False\n";
  Config& config = Start(content);
  EXPECT_EQ(config.GetValue("ServerName"), "east");
  // Loading alone writes the file: a byte order mark comes first, CRLF becomes LF, and comments,
  // blank lines and lines without "=" keep their places. The setting is trimmed and loses its
  // second "=" and what follows.
  EXPECT_EQ(File(), "\xEF\xBB\xBF// one\n\nServerName=east\n//two\nno setting\nCloseChat=False\n");

  config.SetValue("ServerName", "west");
  EXPECT_EQ(Start(content).GetValue("ServerName"), "east"); // nobody saved it
  Config::GetInstance().SetValue("TapNickName", "new");
  Config::GetInstance().SetValue("ServerName", "we\r\nAccountName=st");
  Config::GetInstance().SaveConfig();
  EXPECT_EQ(Start(content).GetValue("TapNickName"), "new");
  EXPECT_EQ(Config::GetInstance().GetValue("ServerName"), "weAccountName"); // one line, cut at the next "="
  EXPECT_EQ(Config::GetInstance().GetValue("Nothing"), "");
}

TEST_F(ConfigTest, SecretsAreNeverInTheFile) {
  PersistentFolder().WriteDurable(kFile, "AccountName=hero\nAccountPassWord=swordfish\nLastServerID=3\n");
  Config& config = Start("AccountName=\nLastServerID=1\n");
  EXPECT_EQ(config.GetValue("AccountName"), "hero");
  EXPECT_EQ(config.GetValue("AccountPassWord"), "swordfish");
  // Both account lines leave the file on load yet stay readable, and the player's 3 wins over the
  // template's 1.
  EXPECT_EQ(File(), "\xEF\xBB\xBFLastServerID=3\n");

  config.SetValue("AccountPassWord", "trout");
  config.SaveConfig();
  EXPECT_EQ(File(), "\xEF\xBB\xBFLastServerID=3\n");
  EXPECT_EQ(Start("LastServerID=1\n").GetValue("AccountPassWord"), "trout");
  Config::GetInstance().SetValue("AccountName", "");
  // No SaveConfig comes before this restart, so clearing the name must take effect at once.
  EXPECT_EQ(Start("LastServerID=1\n").GetValue("AccountName"), "");
}

TEST_F(ConfigTest, AnEmptyTemplateLeavesThePlayersFileAlone) {
  PersistentFolder().WriteDurable(kFile, "ServerName=west\n");
  EXPECT_EQ(Start("").GetValue("ServerName"), "");
  EXPECT_EQ(File(), "ServerName=west\n");
}

TEST_F(ConfigTest, ProfessionsUpToTheFirstBadOne) {
  const LogCapture log;
  SystemConfig& professions = SystemConfig::GetInstrance();
  // Both Professions blocks are read, while Id 5 under Other is ignored. The entry without an Id
  // logs the one error and ends the reading, so 8 is never reached.
  professions.LoadXML("<c><Professions><Profession Id='4' CName='Boxer' strIcon='fist'/><Other/></Professions><Other>"
                      "<Profession Id='5'/></Other><Professions><Profession Id='7' EName='Monk'/>"
                      "<Profession CName='lost'/><Profession Id='8'/></Professions></c>");
  EXPECT_EQ(log.Count(LogLevel::Error), 1);
  EXPECT_EQ(professions.GetProfessionIcon(4), "fist");
  EXPECT_EQ(professions.GetProfessionEnglishName(7), "Monk");
  EXPECT_EQ(professions.GetProfessionName(-1), "");
  // GetProfessionInfo takes a position, not an Id: 4 is at 0, 7 at 1.
  EXPECT_EQ(professions.GetProfessionInfo(1)->m_nProID, 7);
  EXPECT_EQ(professions.GetProfessionInfo(2), nullptr);
  EXPECT_EQ(professions.GetProfessionInfo(-1), nullptr);
}
