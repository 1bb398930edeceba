// Which object gets which INI, quest and XML file, and in what form.
#include "engine/config/globle_config.h"
#include "engine/formats/ini_manager.h"
#include "engine/formats/lua_manager.h"
#include "engine/formats/quest_manager.h"
#include "engine/formats/xml_manager.h"
#include "platform/files.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"
#include "tests/support/temp_folders.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

// Keeps raw and parsed input apart, each with the id in front, so that a test sees which way the
// bytes took and for which quest.
struct Quests : QuestWrapper {
  std::string m_raw, m_text;
  void SetQuestRawByte(uint32_t questId, std::string_view bytes) override {
    m_raw = std::to_string(questId) + ":" + std::string(bytes);
  }
  void ParseQuest(std::string_view text, uint32_t questId) override {
    m_text = std::to_string(questId) + ":" + std::string(text);
  }
};
// The factory hands this object out through NotOwned, so nobody deletes it. It is static so that
// it outlives the manager's pointers.
Quests s_quests;

// Appends instead of replacing, so a file that is handed over twice would show.
struct XmlFiles : XMLWrapper {
  std::string m_files;
  void AddFile(const std::string& name, std::string_view text) override { m_files += name + "=" + std::string(text); }
};

struct IniText : IniWrapper {
  std::string m_text;
  void ParseIni(std::string_view text) override { m_text = text; }
};

struct ConfigFiles : testing::Test {
  // The raw resource switch and the managers outlive a single test, so both are reset here.
  // Otherwise the next test would find the registrations of this one.
  ~ConfigFiles() override {
    GlobleConfig::SetLoadRawResource(false);
    DestroySingleInstances();
  }
};

} // namespace

TEST_F(ConfigFiles, ManyQuestsShareOneObject) {
  QuestManager& manager = QuestManager::GetInstance();
  for (uint32_t id : {3000u, 3001u})
    manager.AddCreateQuest(
        id, []() -> std::shared_ptr<QuestWrapper> { return NotOwned(s_quests); }, "quest/quest");
  // GetQuest only looks up. The object appears once GetOrCreateGetQuest has called the factory.
  EXPECT_EQ(manager.GetQuest<Quests>(3000), nullptr);
  EXPECT_EQ(manager.GetOrCreateGetQuest(3000), manager.GetOrCreateGetQuest(3001));
  // Both ids lead to the same object, which is why Load gets the id along with the bytes.
  EXPECT_EQ(manager.GetQuest<Quests>(3001), &s_quests);
  EXPECT_EQ(manager.GetOrCreateGetQuest(2999), nullptr);
  EXPECT_EQ(manager.GetQuestNames(), nullptr);

  // Load passes the bytes on untouched, with the byte order mark, and doesn't parse.
  // ParseQuestFromBytes removes the mark and then calls ParseQuest.
  manager.GetOrCreateGetQuest(3001)->Load("\xEF\xBB\xBFx", 3001);
  EXPECT_EQ(s_quests.m_raw, "3001:\xEF\xBB\xBFx");
  EXPECT_EQ(s_quests.m_text, "");
  s_quests.ParseQuestFromBytes("\xEF\xBB\xBFx", 3001);
  EXPECT_EQ(s_quests.m_text, "3001:x");
}

TEST_F(ConfigFiles, OneObjectTakesEveryXmlFile) {
  XMLManager& manager = XMLManager::GetInstance();
  // XML files have no factory of their own. Until SetXmlMgr names the receiving object there is
  // nothing to return.
  EXPECT_EQ(manager.GetOrCreateGetXML("color.xml"), nullptr);
  XmlFiles files;
  manager.SetXmlMgr(&files);
  manager.GetOrCreateGetXML("color.xml")->Load("\xEF\xBB\xBF<a/>", "color.xml");
  EXPECT_EQ(files.m_files, "color.xml=<a/>");

  // Names are kept only while raw resources are switched on, so this registration leaves no trace
  // and the later one is not a duplicate of it.
  manager.AddCreateXML("a.xml");
  EXPECT_TRUE(manager.GetXMLNames().empty());
  GlobleConfig::SetLoadRawResource(true);
  LogCapture log;
  manager.AddCreateXML("a.xml");
  // The second registration under the same name is logged and adds no entry.
  manager.AddCreateXML("a.xml");
  EXPECT_EQ(manager.GetXMLNames().size(), 1u);
  EXPECT_TRUE(log.Has("a.xml重复注册"));
}

TEST_F(ConfigFiles, OnlyIniFilesMustExist) {
  TempFolders folders;
  LogCapture log;
  const std::string path = PersistentFolder().Path("settings.ini");
  XmlFiles files;
  // The file doesn't exist yet. For an XML file that passes without a log line, while the INI file
  // below logs one error.
  files.LoadFile(path, "settings");
  EXPECT_TRUE(log.m_lines.empty());
  IniText settings;
  settings.LoadFile(path);
  EXPECT_EQ(log.Count(LogLevel::Error), 1);

  ASSERT_TRUE(PersistentFolder().WriteDurable("settings.ini", "\xEF\xBB\xBF[a]"));
  settings.LoadFile(path);
  // The byte order mark is gone before ParseIni sees the text.
  EXPECT_EQ(settings.m_text, "[a]");
}
