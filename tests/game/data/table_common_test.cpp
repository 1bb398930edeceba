// Numbers of tables as the player reads them.
#include "game/data/live_skill_rate.h"
#include "game/data/table_common.h"
#include "game/tables/all_table_defines.h"
#include "game/tables/all_tables.h"
#include "net/records/item.h"
#include "platform/single_instance.h"
#include "tests/support/table_rows.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

// Each client text is its own number; formats have places.
struct TableCommonTest : testing::Test {
  TableCommonTest() {
    // The tables are registered first, since Load asks the CsvManager for one by its id.
    AllTableDefines::RegisteAllTables();
    std::string rows = "编号,词,文字,外文\nID,EnumType,Info,InfoES\nint,string,string,string\n";
    // A result of "383" thus names the row it came from. The five rows with places are those that
    // are filled with arguments.
    for (int32_t id = 1; id < 900; id++) {
      const bool isFormat = id == 469 || id == 470 || id == 477 || id == 586 || id == 601;
      rows += std::to_string(id) + ",," + (isFormat ? "{0}:{1}" : std::to_string(id)) + ",\n";
    }
    Load(eTable_String_client, rows);
    // A hundred items whose quality equals their id, so a test picks a quality by picking an item,
    // and ids from 100 on are unknown.
    ItemFileWriter items;
    for (uint16_t id = 0; id < 100; id++) {
      CItemEquip equip;
      equip.ustItemID = equip.ustQuality_Max = id;
      equip.ucItemType = ITEMTYPE_WEAPON;
      equip.sAddAttrValue[0] = {.stAttrIndex = 23, .stBaseValue = 40};
      items.Add(equip);
    }
    CItemDetail::GetTheItemDetail().Load(items.Bytes());
  }
  // Tables and items live in single instances and would otherwise stay loaded for the next test.
  ~TableCommonTest() override { DestroySingleInstances(); }
  static void Load(eAllTables id, const std::string& text) {
    // A failed assertion leaves only this function; the test is marked as failed but goes on.
    ASSERT_TRUE(CsvManager::GetInstance().GetOrCreateGetCsv(id)->Load(text, "table"));
  }
};

} // namespace

TEST_F(TableCommonTest, NamesAndWhereTheyEnd) {
  using Lookup = const std::string& (*)(int32_t);
  // The names from first to last lie in consecutive rows starting at text: GetEquipTitle runs from
  // 0 at row 383 to 5 at row 388, and -1 and 6 give nothing. GetPotentialTitle has two such runs
  // with a gap from 7 to 9.
  const struct {
    Lookup look;
    int32_t first, last, text;
  } cases[] = {
      {TableCommon::GetEquipTitle, 0, 5, 383},         {TableCommon::GetWeaponTypeTitle, 0, 4, 389},
      {TableCommon::GetCampTitle, 0, 16, 394},         {TableCommon::GetBaseAttriTitle, 0, 3, 435},
      {TableCommon::GetPotentialTitle, 0, 6, 439},     {TableCommon::GetPotentialTitle, 10, 12, 76},
      {TableCommon::GetFightAttriTitle, 1, 23, 446},   {TableCommon::GetSkillRankTitle, 1, 5, 419},
      {TableCommon::GetFightLV2AttName_WZ, 1, 8, 578}, {TableCommon::GetMaterialTypeName, 1, 5, 612},
      {TableCommon::GetBookRankTitle, 1, 4, 411},      {TableCommon::GetJingLianRankTitle, 0, 3, 415},
      {TableCommon::GetHealthStatusTitle, 0, 4, 587},  {TableCommon::GetSkillClass_WZ, 1, 3, 76},
  };
  for (const auto& [look, first, last, text] : cases) {
    EXPECT_EQ(look(first - 1), "") << text;
    EXPECT_EQ(look(first), std::to_string(text));
    EXPECT_EQ(look(last), std::to_string(text + last - first));
    EXPECT_EQ(look(last + 1), "") << text;
  }
}

TEST_F(TableCommonTest, TextsAreComposedOfTheirParts) {
  CCharItem item;
  item.itembaseinfo.ustItemID = 1; // which can be refined to level 20
  // This overload finds out by itself whether the level is the last. 20 is the maximum for quality
  // 1, so the text is "416 +10"; below the maximum a full ten opens the next title, as 10 does
  // with "416" instead of "415 +10".
  item.equipdata.m_nIntensifyLevelES = 20;
  // Level 25 is the fifth step of the third rank, hence 三 and 五. In the effect "6*105*250" the
  // value is shown divided by 100, while "3*1*10" keeps its 10. Kinds and levels without a text
  // give an empty one. GET_SHOW_INT_SYMBOL takes the first colour for gains and the second for
  // losses, and shows nothing for 0.
  const std::pair<std::string, const char*> cases[] = {
      {TableCommon::GetSkillPinjin(2), "420:{1}"},
      {TableCommon::GetSkillLevel_WZ(25), "三:五"},
      {TableCommon::GetSkillLevel_WZ(30), ""},
      {TableCommon::GetSkillLevel_WZ(101), ""},
      {TableCommon::GetSkillLevel_WZ(10, 10), "十:十"},
      {TableCommon::GetSkillLevelNotPinjie_WZ(11), ""},
      {TableCommon::GetFightLV2AttNameAndValue(1, 7), "578 +7"},
      {TableCommon::GetFightLV2AttNameAndValue(9, 7), ""},
      {TableCommon::GetEffectTextFmt1(AttributeEffect("6*105*250")), "450:2.5"},
      {TableCommon::GetEffectTextFmt1(AttributeEffect("3*1*10")), "436:10"},
      {TableCommon::GetEffectTextFmt1(AttributeEffect("8*1*10")), ""},
      {TableCommon::GetDanYaoArrName(emDanYaoShowType::eType_Relation, 0), "859"},
      {TableCommon::GetDanYaoArrName(emDanYaoShowType::eType_TuPo, 0), ""},
      {TableCommon::GetJingLianTitle(15, false), "416 +5"},
      {TableCommon::GetJingLianTitle(40, true), "418 +10"},
      {TableCommon::GetJingLianTitle(10, true), "415 +10"},
      {TableCommon::GetJingLianTitle(10, false), "416"},
      {TableCommon::GetJingLianTitle(item), "416 +10"},
      {MouseTip_StrOp::GET_SHOW_INT_SYMBOL(-3, "HP", "a", "b"), "[b]HP: -3[-]"},
      {MouseTip_StrOp::GET_SHOW_INT_SYMBOL(3, "HP", "a", "b"), "[a]HP: +3[-]"},
      {MouseTip_StrOp::GET_SHOW_INT_SYMBOL(0, "HP", "a", "b"), ""},
  };
  for (const auto& [text, expected] : cases) EXPECT_EQ(text, expected);
}

TEST_F(TableCommonTest, HowFarEquipmentCanBeRefined) {
  // Each quality adds ten levels, from 10 at quality 0 up to 40 at quality 3, where it stops:
  // quality 9 has 40 too. Items that do not exist give 0.
  for (const auto& [item, maxLevel] : {std::pair{0, 10}, {1, 20}, {3, 40}, {9, 40}, {100, 0}, {0xFFFF, 0}})
    EXPECT_EQ(TableCommon::GetJingLianMaxLevel(static_cast<uint16_t>(item)), maxLevel) << item;
}

TEST_F(TableCommonTest, ChancesOfCraftingAddUp) {
  // Asking before the tables are loaded must not fix an empty result for good, since the same
  // instance is asked again below.
  EXPECT_EQ(CLiveSkillRate::Equip_Quality_Rate().GetQualityRate(1, 0), nullptr); // and are built later all the same
  const std::string base = "a,b,c,d,e,f,g\nQuality,Rate0,Rate1,Rate2,Rate3,Rate4,Rate5\nint,int,int,int,int,int,int\n";
  const std::string levels =
      "a,b,c,d,e,f,g\nLV,Rate1,Rate2,Rate3,Rate4,Rate5,Name\nint,string,string,string,string,string,string\n";
  Load(eTable_MaterialBaseRate_Equip_wz, base + "1,6000,3000,1000,0,0,0\n2,0,0,0,4000,5000,3000\n6,1,2,3,4,5,6\n");
  // Only the first pair for level 3 has an effect; 6 and -1 lie outside the six rates 0 to 5.
  Load(eTable_MaterialLevelRate_Equip_wz, levels + "0,2*900,,,,,x\n3,2*50|6*70|-1*70,,,,,x\n");

  const CLiveSkillRate& rate = CLiveSkillRate::Equip_Quality_Rate();
  // At level 3, Rate2 of quality 1 grows by half from 1000 to 1500, and the first rate in use
  // takes what is left of 10000: 10000 - 3000 - 1500 = 5500. For quality 2, Rate2 is 0 and stays
  // so, and Rate3 falls to 10000 - 5000 - 3000 = 2000. Level 0 keeps the base rates.
  const struct {
    int32_t quality, level;
    CLiveSkillRate::Rates expected;
  } cases[] = {
      {1, 0, {6000, 3000, 1000, 0, 0, 0}}, {1, 3, {5500, 3000, 1500, 0, 0, 0}}, {2, 3, {0, 0, 0, 2000, 5000, 3000}}};
  for (const auto& [quality, level, expected] : cases) {
    ASSERT_TRUE(rate.GetQualityRate(quality, level));
    EXPECT_EQ(*rate.GetQualityRate(quality, level), expected);
  }
  // Without a base row for the quality, or a row for the level, there are no rates at all.
  EXPECT_EQ(rate.GetQualityRate(3, 3), nullptr);
  EXPECT_EQ(rate.GetQualityRate(1, 7), nullptr);
}
