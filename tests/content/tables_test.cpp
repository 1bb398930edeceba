// The tables and texts of the sample content.
#include "engine/config/globle_config_ip.h"
#include "engine/core/text.h"
#include "engine/formats/csv_manager.h"
#include "engine/formats/scene_info.h"
#include "game/tables/all_tables.h"
#include "game/tables/client_texts.h"
#include "game/tables/ui_texts.h"
#include "tests/content/packed_content.h"
#include "tests/support/table_rows.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <regex>

using namespace orvane;
using IP = GlobleConfig_IP;

namespace {

// Loads the sample tables from their pack and holds them against the code that reads them. The
// constructor loads the version info and then the CSV pack for each test, and the tests read the
// result through the static table classes. One test compares the ids written in the source headers
// with the rows of the client texts, and another compares the places in those texts with kPlaces,
// by way of PlacesOf. A change to a text, an id or a caller therefore has to be made on both
// sides.
struct TablesTest : PackedContentTest {
  TablesTest() {
    EXPECT_TRUE(LoadConfig(eRT_MainVersionInfo, IP::m_strMainVerInfo));
    EXPECT_TRUE(LoadConfig(eRT_CsvList, IP::s_CsvPackFile));
  }
};

// How many places the callers of each text fill in; all others get nothing. A new text with places has to be added.
const std::pair<int, std::vector<int>> kPlaces[] = {
    {1,
     {99,   104,  106,  107,  110,  185,  269,  376,  471,  472,  473,  476,  478,  496,  497,  499,  500,  510,  512,
      513,  514,  516,  543,  544,  545,  546,  555,  556,  557,  558,  559,  560,  561,  563,  567,  573,  586,  593,
      601,  610,  611,  636,  637,  651,  658,  659,  660,  663,  664,  711,  715,  724,  734,  735,  737,  741,  742,
      743,  745,  747,  748,  749,  779,  795,  797,  814,  827,  829,  833,  836,  840,  841,  847,  849,  865,  918,
      945,  946,  951,  952,  959,  962,  982,  1001, 1006, 1007, 1010, 1012, 1013, 1019, 1023, 1026, 1027, 1042, 1043,
      1044, 1045, 1049, 1052, 1053, 1054, 1055, 1056, 1090, 1144, 1168, 1169, 1188, 1194, 1231, 1232, 1233, 1234, 1235,
      1236, 1237, 1238, 1239, 1257, 1258, 1308, 1309, 1315, 1317, 1324, 1325, 1339, 1340}},
    {2, {105,  117,  118,  141,  171,  312,  469,  470,  474,  475,  477,  542,  549,  550,  568,
         598,  619,  624,  632,  633,  635,  652,  736,  740,  772,  773,  783,  837,  845,  871,
         872,  919,  980,  1000, 1004, 1005, 1008, 1009, 1014, 1046, 1050, 1133, 1184, 1185, 1186,
         1189, 1203, 1221, 1222, 1223, 1241, 1242, 1263, 1306, 1307, 1332, 1333, 1338}},
    {3, {94,  494, 574, 602, 750, 790, 815,  816,  838,  842,  873,  874,  938, 940,
         941, 942, 949, 950, 965, 966, 1047, 1048, 1051, 1195, 1196, 1202, 1305}},
    {4, {631}},
    {5, {898}},
};

// Searches the lists from few places to many and returns the first hit: 631 gives 4, 898 gives 5.
// An id in none of the lists gives 0, which means that its text must hold no place at all.
int PlacesOf(int id) {
  for (const auto& [places, ids] : kPlaces)
    if (std::ranges::count(ids, id)) return places;
  return 0;
}

} // namespace

TEST_F(TablesTest, AllLoadWithTheColumnsThatTheClientReads) {
  // Asked before anything else, so that it reports on the loading done in the constructor.
  EXPECT_EQ(Complaints(), "");
  for (const auto& [id, name, file, create] : AllTableDefines::Tables()) {
    CsvExWrapper* table = CsvManager::GetInstance().GetOrCreateGetCsv(id);
    ASSERT_TRUE(table && table->IsLoaded()) << id;
    const auto* columns = dynamic_cast<CsvTable*>(table); // none for the scenes, a table of the engine's own
    // HeaderProblem returns a description that is empty when the columns fit, so a failure prints
    // what is wrong with the header.
    EXPECT_EQ(columns ? columns->HeaderProblem() : "", "");
  }
  const auto* scenes = CsvManager::GetInstance().GetCsv<SceneInfo>(eTable_Scene);
  ASSERT_TRUE(scenes && scenes->GetSceneData(1));
  EXPECT_EQ(scenes->GetSceneData(1)->iSize_W, 128);
  EXPECT_GE(scenes->GetSceneData(1)->iNavMeshDataResID, 100000); // the number that nav_village was given
}

TEST_F(TablesTest, CodeNamesClientTextsAsTheTableDoes) {
  // Matches an id as it is written in a header, such as eEnumType_Name{12}: the first group is the
  // name, the second the number. The names are not available at run time, so the headers are read
  // as plain text.
  const std::regex line("eEnumType_(\\w+)\\{(\\d+)\\}");
  int named = 0;
  for (const auto& header : std::filesystem::directory_iterator(InSource("game/tables/text_ids"))) {
    std::ifstream file(header.path());
    const std::string text(std::istreambuf_iterator<char>(file), {});
    // The iterator keeps pointers into the text and to the regex, so both must outlive it. The
    // default-made one marks the end.
    for (std::sregex_iterator id(text.begin(), text.end(), line), end; id != end; ++id, named++) {
      // An id without a row is compared as an empty name, which can never equal the one or more
      // characters that the regex matched, so it fails.
      const CString_clientPair* row = CString_clientTable::GetString_clientPair(std::stoi((*id)[2]));
      EXPECT_EQ(row ? row->m_strEnumType : "", (*id)[1].str()) << header.path();
    }
  }
  // Guards against a pattern or folder that no longer matches anything, with which the loop above
  // would pass unnoticed.
  EXPECT_GT(named, 600);
}

TEST_F(TablesTest, EachClientTextHasThePlacesThatAreFilledIn) {
  for (const CString_clientPair& row : CString_clientTable::Rows()) {
    const int32_t id = row.m_nID;
    const std::string& text = row.m_strInfo;
    EXPECT_FALSE(text.empty()) << id;
    // Five values fill places {0} to {4}. A brace left over afterwards means a higher place or a
    // broken one.
    const std::string filled = FormatText(text, {"#", "#", "#", "#", "#"});
    // Places must run from {0} without gaps. Text 105 has two, so {0} and {1} have to be there and
    // {2}, {3} and {4} must not.
    for (int place = 0; place < 5; place++)
      EXPECT_EQ(text.find("{" + std::to_string(place) + "}") != text.npos, place < PlacesOf(id))
          << id << " " << text << "\nkPlaces says that its callers fill in " << PlacesOf(id);
    EXPECT_EQ(filled.find_first_of("{}"), filled.npos) << id << " " << text;
  }
  for (int id : {594, 595, 596, 597, 603, 604}) { // callers put these into brackets
    const std::string& color = CString_clientTable::GetString(id);
    // The code around these texts expects six upper-case hex digits and nothing else, so a leading
    // # or lower-case letters fail here.
    EXPECT_EQ(color.size(), 6u) << id;
    EXPECT_EQ(color.find_first_not_of("0123456789ABCDEF"), color.npos) << id;
  }
  for (int id = 1; id <= 10; id++) EXPECT_NE(CUserAgreement_StringTable::GetString(id), "") << id;
}
