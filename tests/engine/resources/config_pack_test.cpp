// Config packs, from the bundle to the registries.
#include "engine/resources/config_pack.h"

#include "engine/config/globle_config.h"
#include "engine/formats/csv_ex.h"
#include "engine/formats/csv_manager.h"
#include "engine/formats/ini_manager.h"
#include "engine/formats/lua_manager.h"
#include "engine/formats/quest_manager.h"
#include "engine/formats/xml_manager.h"
#include "platform/files.h"
#include "tests/support/content_test.h"

using namespace orvane;
using testing::ElementsAre;

namespace {

// Each holder writes down what it was given.
std::vector<std::string> s_taken;

// Notes its name and the first cell after the three head lines of kTable. The record "csv/One" is
// noted as "csv/one 11"; a table read from a loose file has an empty name, so its note starts with
// the blank.
class PlainTable : public CsvExWrapper {
  void LoadRows() override { s_taken.push_back(m_strName + " " + std::string(m_csv->GetData(0, 0))); }
};
// SetLoad tells whether the record was of use; here one named "mine.csv" is, and others are
// refused.
class PickyTable : public CsvExWrapper {
  void LoadRows() override { SetLoad(m_strName == "mine.csv"); }
};
// A pack hands over bytes, loose files hand over a path. The "ini " in front shows which of the
// two ways a note came.
class Ini : public IniWrapper {
  void Load(std::string_view bytes) override { s_taken.push_back("ini " + std::string(bytes)); }
  void LoadFile(const std::string& path) override { s_taken.push_back(path); }
};
class Xml : public XMLWrapper {
  void AddFile(const std::string& name, std::string_view text) override {
    s_taken.push_back(name + " " + std::string(text));
  }
};
class Quest : public QuestWrapper {
  void SetQuestRawByte(uint32_t id, std::string_view bytes) override {
    s_taken.push_back(std::to_string(id) + " " + std::string(bytes));
  }
};
class Lua : public LuaWrapper {
  void AddLua(const std::string& name, std::string_view text) override {
    s_taken.push_back(name + " " + std::string(text));
  }
};

class ConfigPackTest : public ContentTest {
protected:
  // s_taken outlives a test, so it is emptied first; notes of an earlier test would otherwise
  // stand before the expected ones. Tests use IDs that are not registered here, such as 99 or 7,
  // to see what becomes of records without a holder.
  ConfigPackTest() {
    s_taken.clear();
    CsvManager::GetInstance().AddCSVCreate(1, MakeNew<CsvExWrapper, PlainTable>, "csv/One");
    CsvManager::GetInstance().AddCSVCreate(3, MakeNew<CsvExWrapper, PlainTable>, "csv/Three");
    IniManager::GetInstance().AddCreateIni(2, MakeNew<IniWrapper, Ini>, "ini/item");
    IniManager::GetInstance().AddCreateIni(3, MakeNew<IniWrapper, Ini>, "ini/LoginConfig");
    QuestManager::GetInstance().AddCreateQuest(3000, MakeNew<QuestWrapper, Quest>, "quest/3000");
    // The manager gets an address, so the holder is a member that lives through the test body and
    // not a local of this constructor.
    XMLManager::GetInstance().SetXmlMgr(&m_xml);
    LuaManager::GetInstance().SetLugMgr(&m_lua);
  }

  // The pack is the single asset of its bundle, as the loader demands. The result is null if the
  // load fails.
  static Resource* LoadPack(ResType type, const std::string& bytes) {
    PutBundle("pack.vxpak", {{"pack.bytes", bytes}});
    return LoadNow(Describe(type, "pack"));
  }

  Xml m_xml;
  Lua m_lua;
};

// Three head lines and no rows; a test appends its rows. In kTable + "11,12\n" the cell (0, 0) is
// therefore "11".
const std::string kTable = "a,b\na,b\nint,int\n";

} // namespace

TEST_F(ConfigPackTest, EveryKindHandsItsRecordsToItsRegistry) {
  const std::string large(50000, 'x'); // longer than the ones before and after it
  ConfigPackWriter csv(kCsvPack), ini(kIniPack), xml(kXmlPack), quest(kQuestPack), lua(kLuaPack), ulua(kuLuaPack);
  csv.Add(1, "csv/One", kTable + "11,12\n");
  // Has no holder: it is logged, and the record after it must still arrive.
  csv.Add(99, "csv/Unknown", kTable);
  csv.Add(3, "csv/Three", kTable + large + ",1\n");
  ini.Add(2, "", "item file");
  ini.Add(7, "", "unknown");
  ini.Add(3, "", "[a]");
  xml.Add(0, "color.xml", "<颜色/>");
  quest.Add(2999, "", "out of range");
  quest.Add(3000, "", "script");
  lua.Add(0, "main.lua", "return 1");
  ulua.Add(0, "main.lua", "return 2"); // nobody takes these

  const std::pair<ResType, ConfigPackWriter*> packs[] = {{eRT_CsvList, &csv},   {eRT_IniRes, &ini},
                                                         {eRT_XMLRes, &xml},    {eRT_QuestRes, &quest},
                                                         {eRT_ConfigRes, &lua}, {eRT_uLuaRes, &ulua}};
  for (const auto& [type, pack] : packs) EXPECT_TRUE(LoadPack(type, pack->Bytes())) << type;
  // The order is that of the packs and, within a pack, that of its records. The records 99, 7 and
  // 2999 are missing, yet their packs counted as loaded above.
  EXPECT_THAT(s_taken, ElementsAre("csv/one 11", "csv/three " + large, "ini item file", "ini [a]", "color.xml <颜色/>",
                                   "3000 script", "main.lua return 1"));
  EXPECT_TRUE(m_log.Has("csv: is null ,csv/Unknown"));
  EXPECT_TRUE(m_log.Has("failed to load Ini ID:7"));
}

TEST_F(ConfigPackTest, ATableThatTakesNothingIsReported) {
  for (uint32_t id : {5u, 6u}) CsvManager::GetInstance().AddCSVCreate(id, MakeNew<CsvExWrapper, PickyTable>, "csv/A");
  ConfigPackWriter csv(kCsvPack);
  // Table 5 is refused once and then served, which is enough. Table 6 is only refused, so it makes
  // the single error.
  for (const auto& [id, name] : {std::pair(5u, "other.csv"), {5u, "mine.csv"}, {6u, "other.csv"}})
    csv.Add(id, name, kTable);
  EXPECT_TRUE(LoadPack(eRT_CsvList, csv.Bytes()));
  EXPECT_TRUE(m_log.Has("csv: table 6 stays empty"));
  EXPECT_EQ(m_log.Count(LogLevel::Error), 1);
}

TEST_F(ConfigPackTest, TheItemFileLiesInThePackAsItIs) {
  ConfigPackWriter ini(kIniPack);
  ini.Add(kItemFileIni, "", "item file");
  // Three little-endian numbers and the body: one record, ID 2, length 9 (octal 11), which makes 4
  // + 4 + 4 + 9 = 21 bytes. The length is given because the literal contains zeros, at which a
  // plain conversion would stop.
  EXPECT_EQ(ini.Bytes(), std::string("\1\0\0\0\2\0\0\0\11\0\0\0item file", 21));
}

TEST_F(ConfigPackTest, ADamagedRecordCostsOnlyItself) {
  ConfigPackWriter xml(kXmlPack);
  for (const char* name : {"a", "b", "c"}) xml.Add(0, name, name);
  std::string bytes = xml.Bytes();
  // Names and bodies are equally long, so the records are too, and what follows the four bytes of
  // the count divides by three.
  const size_t record = (bytes.size() - 4) / 3;
  bytes[4 + 4] = '!';                  // the name of the first
  // The second record ends before 4 + 2 * record. With records of 20 bytes, for example, its last
  // byte would be at 43. The XOR changes the byte whatever it was.
  bytes[4 + 2 * record - 1] ^= '\x55'; // the body of the second
  EXPECT_TRUE(LoadPack(eRT_XMLRes, bytes));
  EXPECT_THAT(s_taken, ElementsAre("c c"));
  EXPECT_EQ(m_log.Count(LogLevel::Error), 2);
}

TEST_F(ConfigPackTest, APackThatIsNotWholeFails) {
  ConfigPackWriter quest(kQuestPack);
  quest.Add(3000, "", "script");
  const std::string whole = quest.Bytes(), two = std::string("\2\0\0\0", 4) + whole.substr(4);
  // In turn: too short for the count, the last byte missing, two records announced but one there,
  // and two counts far beyond the data, the largest signed 32-bit number and, read as signed, -1.
  for (const std::string& bytes :
       {std::string("\1"), whole.substr(0, whole.size() - 1), two, std::string("\xFF\xFF\xFF\x7F", 4) + whole.substr(4),
        std::string("\xFF\xFF\xFF\xFF", 4) + whole.substr(4)})
    EXPECT_FALSE(LoadPack(eRT_QuestRes, bytes)) << bytes.size();
  EXPECT_TRUE(LoadPack(eRT_QuestRes, std::string(4, '\0'))); // no records
}

TEST_F(ConfigPackTest, ABundleWithTwoAssetsHoldsNoPack) {
  // The first asset alone would be a valid pack without records, so it is the second one that
  // spoils the load.
  PutBundle("pack.vxpak", {{"a.bytes", std::string(4, '\0')}, {"b.bytes", ""}});
  EXPECT_FALSE(LoadNow(Describe(eRT_IniRes, "pack")));
  EXPECT_TRUE(LoadNow(Describe(eRT_CsvList, "pack"))); // the start notices the missing tables itself
}

TEST_F(ConfigPackTest, LooseFilesAreFoundByTheirRegisteredNames) {
  GlobleConfig::SetLoadRawResource(true);
  IniManager::GetInstance().AddCreateIni(4, MakeNew<IniWrapper, Ini>, "ini/item4");
  CsvManager::GetInstance().AddCSVCreate(5, MakeNew<CsvExWrapper, PlainTable>, "csv/Five");
  ApplicationFolder().WriteDurable("config/csv/Five.csv", kTable + "55,1\n");
  const ResInfo::Ptr ini = Describe(eRT_IniRes, "ini"), csv = Describe(eRT_CsvList, "csv");
  // Neither bundle is written. The address supplies the folder, to which the registered name and
  // an ending are added: "csv/Five" is looked for as "config/csv/Five.csv".
  ini->strUrl = "config/ini.vxpak";
  csv->strUrl = "config/csv.vxpak";
  EXPECT_TRUE(LoadNow(ini));
  EXPECT_TRUE(LoadNow(csv));
  // The ini holder is given its path although no such file was written, so finding the file is
  // left to the holder. Tables without a file do not make the load fail.
  EXPECT_THAT(s_taken, ElementsAre(ApplicationFolder().Path("config/ini/item4.pak"), " 55"));
}
