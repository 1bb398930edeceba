// Texts and colours that content gives to the interface.
#include "game/slots/edition.h"
#include "game/tables/all_table_defines.h"
#include "game/tables/all_tables.h"
#include "game/tables/client_texts.h"
#include "game/tables/color_configure.h"
#include "game/tables/text_ids/account.h"
#include "game/tables/text_ids/arena.h"
#include "game/tables/ui_texts.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

struct TextsTest : testing::Test {
  TextsTest() { AllTableDefines::RegisteAllTables(); }
  ~TextsTest() override { DestroySingleInstances(); }
  static void Load(eAllTables id, const std::string& rows) {
    // Three header lines precede the rows: captions, column names and types.
    const std::string header = "编号,词,文字,外文\nID,EnumType,Info,InfoES\nint,string,string,string\n";
    // A failed assertion leaves only this helper, and the calling test runs on.
    ASSERT_TRUE(CsvManager::GetInstance().GetOrCreateGetCsv(id)->Load(header + rows, "texts"));
  }
  LogCapture m_log;
};

} // namespace

TEST_F(TextsTest, ClientTextsByNameAndNumber) {
  EXPECT_EQ(CString_clientTable::GetString(eEnumType_UserPassError), "");
  Load(eTable_String_client, "1,UserPassError|UserPassError,a\\nb\\\\n,c\\nd\n1342,,最后,\n2000,,没有名字,\n");
  // A backslash followed by n becomes a line break. Of the two backslashes after b, the first
  // stays and the second is used up with the n.
  EXPECT_EQ(CString_clientTable::GetString(eEnumType_UserPassError), "a\nb\\\n");
  // Only the part before the bar is kept as the name.
  EXPECT_EQ(CString_clientTable::GetString_clientPair(1)->m_strEnumType, "UserPassError");
  EXPECT_EQ(CString_clientTable::GetString_clientPair(1)->m_strInfoES, "c\nd");
  // Rows are found by number, so 1342 and 2000 need no name.
  EXPECT_EQ(CString_clientTable::GetString(eEnumType_ChallengeBoss_CurRank), "最后");
  EXPECT_EQ(CString_clientTable::GetString(2000), "没有名字");
  EXPECT_EQ(CString_clientTable::GetString(eEnumType_None), "");
}

TEST_F(TextsTest, LabelsFollowTheEdition) {
  EXPECT_EQ(CString_UITable::GetString_UIPair("登录"), nullptr);
  Load(eTable_String_UI, "5,登录,,进入\n9,登录,,\n6,退出,,\n");
  const CString_UIPair* login = CString_UITable::GetString_UIPair("登录");
  ASSERT_NE(login, nullptr);
  // Rows 5 and 9 have the same label, and the first one read counts.
  EXPECT_EQ(login->m_nID, 5);
  EXPECT_EQ(CString_UITable::GetString_UIPair("登录 "), nullptr);
  EXPECT_EQ(login->strInfo(), "登录");
  // This switch is static and has to be set back at the end, or later tests would see the other
  // edition. With it on, the last column is shown, and where that is empty the label itself is.
  Edition::m_bPalor = true;
  EXPECT_EQ(login->strInfo(), "进入");
  EXPECT_EQ(CString_UITable::GetString_UIPair("退出")->strInfo(), "退出");
  Edition::m_bPalor = false;
}

TEST_F(TextsTest, AnAgreementKeepsItsLines) {
  Load(eTable_UserAgreement_String, "3,,a\\nb,\n");
  EXPECT_EQ(CUserAgreement_StringTable::GetString(eUserAgreement_String_EnumType::eEnumType_UserAgreement_Content_1),
            "a\nb");
  EXPECT_EQ(CUserAgreement_StringTable::GetString(4), "");
}

TEST_F(TextsTest, ABrokenColourIsWhite) {
  CColor_Configure& colors = CColor_Configure::Instance();
  // A colour that has not been loaded is white as well.
  EXPECT_EQ(colors.getColorString(CC_Meet_Color), "[ffffff]");
  colors.LoadXML("<c><configure id='15' color='255,200,0,16'/><other/><configure id='15' color='0,0,0,0'/>"
                 "<configure id='99' color='0,0,128,160'/><configure id='3' color='0,256,0,0'/>"
                 "<configure id='4' color='0,1,1,1'/></c>");
  // The four numbers are alpha, red, green and blue: 255,200,0,16 gives C8, 00 and 10, and alpha
  // is left out of the text. The second entry for 15 is logged and ignored.
  EXPECT_EQ(colors.getColorString(CC_Meet_Color), "[C80010]");
  EXPECT_TRUE(m_log.Has("The Color Has Add!|ID=15|"));
  // Channels are scaled to the range 0 to 1: 128 / 255 is about 0.502.
  EXPECT_NEAR(colors.getColorex(99).g, 0.502f, 0.001f);
  // The 256 is more than a channel can hold, so 3 stays white.
  EXPECT_EQ(colors.getColorex(3), (Color{255, 255, 255, 1}));
  EXPECT_EQ(colors.getColorString(4), "[ffffff]"); // a broken one ends the reading

  // These are an empty text, an unclosed root, three numbers instead of four, and an entry without
  // an id.
  for (const char* broken :
       {"", "<c>", "<c><configure id='1' color='255,1,2'/></c>", "<c><configure color='0,1,1,1'/></c>"})
    colors.LoadXML(broken);
  EXPECT_EQ(colors.getColorString(1), "[ffffff]");
  EXPECT_EQ(m_log.Count(LogLevel::Error), 5);
}
