// Which configuration files the client knows.
#include "engine/config/globle_config.h"
#include "engine/formats/csv_manager.h"
#include "game/tables/all_table_defines.h"
#include "game/tables/all_tables.h"
#include "platform/files.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"
#include "tests/support/table_rows.h"
#include "tests/support/temp_folders.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

// Registered tables, loaded files and the raw-resource flag belong to the whole process, so the
// destructor puts them back before the next test registers its own.
struct AllTableDefinesTest : testing::Test {
  ~AllTableDefinesTest() override {
    DestroySingleInstances();
    GlobleConfig::SetLoadRawResource(false);
  }
};

} // namespace

TEST_F(AllTableDefinesTest, EveryTableIsRegistered) {
  LogCapture log;
  AllTableDefines::RegisteAllTables();
  // Three header lines give the title, name and type of a column, then comes one row. A single ID
  // column is enough for the registered tables to load.
  const std::string text = "编号\nID\nint\n1\n";
  for (const auto& [id, name, file, create] : AllTableDefines::Tables()) {
    CsvExWrapper* table = CsvManager::GetInstance().GetOrCreateGetCsv(id);
    ASSERT_NE(table, nullptr) << id;
    EXPECT_TRUE(table->Load(text, "table")) << id;
  }
  EXPECT_EQ(CsvManager::GetInstance().GetOrCreateGetCsv(eTable_None), nullptr);
  EXPECT_EQ(CsvManager::GetInstance().GetTablesName(), nullptr);

  // Registering reads the flag, so the old instances must go and the flag must be set before the
  // second round. Without the flag GetTablesName gives null; with it the names can be asked for.
  DestroySingleInstances();
  GlobleConfig::SetLoadRawResource(true);
  AllTableDefines::RegisteAllTables();
  EXPECT_EQ(*CsvManager::GetInstance().GetTableNameByType(eTable_creaturesound), "csv/creaturesound");
}

TEST_F(AllTableDefinesTest, LooseXmlFilesAreNamedByTheirPath) {
  TempFolders folders;
  for (const char* file : {"a/Npc.xml", "x.xml", "x.xml.bak", "old.svn/y.xml", "b/c/z.xml", "readme.txt"})
    ASSERT_TRUE(ApplicationFolder().WriteDurable(std::string("config/config/") + file, "<a/>"));
  XMLWrapper files;
  AllXMLDefines::s_holder = &files;
  AllXMLDefines::RegisteAllTables();
  EXPECT_TRUE(XMLManager::GetInstance().GetXMLNames().empty());
  GlobleConfig::SetLoadRawResource(true);
  AllXMLDefines::RegisteAllTables();
  std::string names;
  for (const auto& [name, file] : XMLManager::GetInstance().GetXMLNames()) names += name + "=" + file + " ";
  EXPECT_EQ(names, "a/npc.xml=a/Npc.xml b/c/z.xml=b/c/z.xml x.xml=x.xml ");
  EXPECT_EQ(XMLManager::GetInstance().GetOrCreateGetXML("any"), &files);
  // The static pointer leads to a local of this test and has to let go of it before the test
  // returns.
  AllXMLDefines::s_holder = nullptr;
}

TEST_F(AllTableDefinesTest, QuestsFrom3000To5999ShareOneObject) {
  // Static, because the lambda below names it without a capture, and because the managers are
  // destroyed in the fixture's destructor, when locals of the test are already gone.
  static QuestWrapper quests;
  AllQuestDefines::s_createQuests = nullptr;
  AllQuestDefines::RegisteAllTables();
  EXPECT_EQ(QuestManager::GetInstance().GetOrCreateGetQuest(3000), nullptr);
  AllQuestDefines::s_createQuests = [] { return NotOwned(quests); };
  AllQuestDefines::RegisteAllTables();
  for (uint32_t id : {3000u, 5999u}) EXPECT_EQ(QuestManager::GetInstance().GetOrCreateGetQuest(id), &quests);
  // The neighbours just outside both ends of the range stay unknown.
  for (uint32_t id : {2999u, 6000u}) EXPECT_EQ(QuestManager::GetInstance().GetOrCreateGetQuest(id), nullptr);
  AllQuestDefines::s_createQuests = nullptr;
}
