// Heroes: what they are born with, their meridians, talents, fate stones and heavenly books.
#include "game/tables/color_configure.h"
#include "game/tables/fate_stone_tables.h"
#include "game/tables/heavenly_book_tables.h"
#include "game/tables/hero_tables.h"
#include "game/tables/meridian_tables.h"
#include "game/tables/talent_tables.h"
#include "tests/game/tables/table_test.h"
#include "tests/support/fake_hero.h"

#include <gmock/gmock.h>

using namespace orvane;
using testing::ElementsAre;
using testing::IsEmpty;

using HeroTablesTest = TableTest;

// A broken entry ends the reading of its hero, in the order attributes, schools, skills; what was
// read before stays. In 0*5|1|2*7 the 1 has no value, so 5 remains while schools and skills are
// zero. A bar at the end has the same effect, but a well-formed entry too many, such as 4*9, is
// just left out. An entry that is no number leaves a 0 in its place and stops nothing.
TEST_F(HeroTablesTest, WhatAHeroIsBornWith) {
  const struct {
    const char *attributes, *schools, *skills; // cells
    const char* read;                          // values of the attributes, of the schools, and skills
  } cases[] = {
      {"0*5|1*6|2*7|3*8", "0*1*10|5*2*20", "1201|1202|1203|1204", "5 6 7 8 /10 20 0 0 0 0 0 /1201 1202 1203 "},
      {"0*5|1|2*7", "0*1*10", "1201", "5 0 0 0 /0 0 0 0 0 0 0 /0 0 0 "},
      {"0*5|1*6|2*7|3*8|", "0*1*10", "1201", "5 6 7 8 /0 0 0 0 0 0 0 /0 0 0 "},
      {"0*5|1*6|2*7|3*8|4*9", "", "1201", "5 6 7 8 /0 0 0 0 0 0 0 /1201 0 0 "},
      {"", "0*1*10|1*2", "1201", "0 0 0 0 /10 0 0 0 0 0 0 /0 0 0 "},
      {"x*5|1*6", "0*1*1|1*1*2|2*1*3|3*1*4|4*1*5|5*1*6|6*1*7|7*1*8", "a|1202", "0 6 0 0 /1 2 3 4 5 6 7 /0 1202 0 "},
  };
  std::string rows;
  for (int32_t id = 1; const auto& test : cases)
    rows += TableRow<CHeroPair>({{"ID", std::to_string(id++)},
                                 {"BronPro", test.attributes},
                                 {"BronRepair", test.schools},
                                 {"BronSkill", test.skills}});
  LoadTable("Hero", rows);
  EXPECT_EQ(CHeroTable::GetHeroSize(), static_cast<int32_t>(std::size(cases)));
  for (int32_t id = 1; const auto& test : cases) {
    const CHeroPair* hero = CHeroTable::GetHeroPair(id++);
    std::string read;
    for (const SSkillGrowValue& value : hero->ustBronPro) read += std::to_string(value.stAddValue) + " ";
    read += "/";
    for (const SBronRepairData& value : hero->ustBronRepair) read += FormatArg(value.ftAptitude).Text() + " ";
    read += "/";
    for (int16_t skill : hero->ustBronSkill) read += std::to_string(skill) + " ";
    EXPECT_EQ(read, test.read) << hero->m_nID;
  }
  // Schools are stored in the order of the cell, so 5*2*20 prints in the second slot.
  // GetBronRepair looks for the 5 in the entry instead, and for a school that the hero lacks, such
  // as 6, the aptitude is 0.
  EXPECT_EQ(CHeroTable::GetHeroPair(1)->GetBronRepair(5).stVar, 2);
  EXPECT_EQ(CHeroTable::GetHeroPair(1)->GetBronRepair(6).ftAptitude, 0);
}

TEST_F(HeroTablesTest, WhatAQualityNeeds) {
  CColor_Configure::Instance().LoadXML(
      R"(<c><configure id="15" color="255,0,1,0"/><configure id="16" color="255,1,0,0"/></c>)");
  const auto known = [](uint16_t id, const char* name) {
    return CItemCommon{.ustItemID = id, .strItemName = name, .ucItemType = ITEMTYPE_TASK};
  };
  LoadItems(known(5, "i5"), known(6, "i6"));
  // 0*3 in the first row is no item and is skipped, and a 5 without a number asks for nothing.
  LoadTable("HeroQuality", "1,0,0*3|5*1|6*3\n2,0,5\n3,0,5*2|6*4|9*1\n4,0,5*1\n");
  const auto info = [](int32_t quality) {
    bool canUpgrade = true;
    int32_t item = 0, missing = 0;
    const std::string text = CHeroQualityTable::GetHeroQualityPair(quality)->GetNeedItemInfo(canUpgrade, item, missing);
    return text + (canUpgrade ? " yes " : " no ") + std::to_string(item) + "*" + std::to_string(missing);
  };
  EXPECT_EQ(info(1), " yes 0*0"); // nobody plays
  FakeHero player;
  player.bag = {5, 6};
  // The bag holds one of each, so 6*3 is short by 2. With several items short the last one is
  // reported: quality 3 lacks one 5 and three 6, yet names 9*1, for which the text stays blank.
  EXPECT_EQ(info(1), "[000100]i5*1[-]  [010000]i6*3[-] no 6*2");
  EXPECT_EQ(info(2), " yes 0*0");
  EXPECT_EQ(info(3), "[010000]i5*2[-]  [010000]i6*4[-]   no 9*1"); // one that the database does not know
  EXPECT_EQ(info(4), "[000100]i5*1[-] yes 0*0");

  // With nothing needed the two values are left as they were, so a caller has to set them first.
  // Otherwise the first real item counts, here 5*1 behind the skipped 0*3.
  int32_t item = -1, count = -1;
  CHeroQualityTable::GetHeroQualityPair(2)->GetNeedCount(item, count);
  EXPECT_EQ(std::pair(item, count), std::pair(-1, -1));
  CHeroQualityTable::GetHeroQualityPair(1)->GetNeedCount(item, count);
  EXPECT_EQ(std::pair(item, count), std::pair(5, 1));
}

TEST_F(HeroTablesTest, ASetOfAttributesIsDrawn) {
  EXPECT_EQ(CHeroBronPro_wzTable::RandomProId(), 0);
  LoadTable("HeroBronPro_wz", "4,0,0,0,0\n2,0,0,0,0\n9,0,0,0,0\n");
  std::map<int32_t, int32_t> drawn;
  // The map sorts by id, and ElementsAre allows no further keys, so a 0 or a foreign id would
  // show. If the three are equally likely, the chance that 300 draws leave one out is about
  // 3*(2/3)^300, next to nothing.
  for (int32_t i = 0; i < 300; i++) drawn[CHeroBronPro_wzTable::RandomProId()]++;
  EXPECT_THAT(drawn, ElementsAre(testing::Key(2), testing::Key(4), testing::Key(9)));
}

TEST_F(HeroTablesTest, TheFirstHeroOfARelationship) {
  LoadTable("RelationshipHero_wz", "3,7,1,0,1,\n1,7,2,0,1,\n2,8,3,0,1,\n");
  // Row 3 is read first and wins over row 1, so the order of the rows counts and not their ids.
  // The 3 below is the id of a row but of no relationship.
  EXPECT_EQ(CRelationshipHero_wzTable::GetRelationshipHero_wzPairByRelationId(7)->m_nHeroID, 1);
  EXPECT_EQ(CRelationshipHero_wzTable::GetRelationshipHero_wzPairByRelationId(3), nullptr);
}

TEST_F(HeroTablesTest, WhatOpeningAMeridianNeeds) {
  // The first field picks the kind and with it the number of fields: 2 wants an id, 1 a number and
  // a rank. A field too many or too few, or another kind, leaves eType_None with -1; a word in
  // place of the id is read as 0 and keeps the kind.
  const struct {
    const char* cell;
    SNeedMiji::ENeedMijiType type;
    int16_t number, rank;
  } cases[] = {{"2*1201", SNeedMiji::eType_MijiID, 1201, 0},
               {"1*10*3", SNeedMiji::eType_MijiRank, 10, 3},
               {"2*1201*3", SNeedMiji::eType_None, -1, 0},
               {"1*10", SNeedMiji::eType_None, -1, 0},
               {"3*1", SNeedMiji::eType_None, -1, 0},
               {"2*x", SNeedMiji::eType_MijiID, 0, 0},
               {"", SNeedMiji::eType_None, -1, 0}};
  std::string rows;
  for (int32_t id = 1; const auto& test : cases)
    rows += TableRow<CHeroJingMai_wzPair>({{"ID", std::to_string(id++)}, {"NeedSkill", test.cell}});
  rows += TableRow<CHeroJingMai_wzPair>({{"ID", "20"}, {"NeddAttribute", "3*50*9"}, {"NeedItem", "5701"}}) +
          TableRow<CHeroJingMai_wzPair>({{"ID", "21"}, {"NeddAttribute", "3"}, {"NeedItem", "5701*4"}});
  LoadTable("HeroJingMai_wz", rows);
  const auto row = CHeroJingMai_wzTable::GetHeroJingMai_wzPair;
  for (int32_t id = 1; const auto& test : cases) {
    const SNeedMiji& need = row(id++)->sNeedSkill;
    EXPECT_EQ(std::tuple(need.eNeedMijiType, need.stIDorCat, need.stRank),
              std::tuple(test.type, test.number, test.rank))
        << test.cell;
  }
  EXPECT_EQ(row(20)->sNeddAttribute.stVar, 50);
  // 5701 without a count leaves the id at 65535, while the surplus 9 in 3*50*9 does the attribute
  // no harm.
  EXPECT_EQ(row(20)->sNeedItem.stItemID, 65535);
  EXPECT_EQ(row(21)->sNeddAttribute.stIndex, -1);
  EXPECT_EQ(row(21)->sNeedItem.stItemCount, 4);
}

TEST_F(HeroTablesTest, MeridiansAndAcupoints) {
  const auto meridian = [](const char* id, const char* rank, const char* effect5) {
    return TableRow<CHeroJingMai_wzPair>({{"ID", id}, {"Rank", rank}, {"Effect1", "0*1*1|6*1"}, {"Effect5", effect5}});
  };
  LoadTable("HeroJingMai_wz", meridian("3", "1", "6*1*10|9*1*1|6*2*5") + meridian("1", "2", "") +
                                  meridian("2", "1", "") + meridian("4", "4", ""));
  const auto row = CHeroJingMai_wzTable::GetHeroJingMai_wzPair;
  // Effect1 holds no usable entry, one of kind 0 and a 6 with a field too few, and so gets no key
  // at all. Effect5 is found under 5 and loses 9*1*1.
  EXPECT_EQ(row(3)->m_dictExtraEffect.size(), 1u);
  EXPECT_EQ(row(3)->m_dictExtraEffect.Find(5)->size(), 2u);
  EXPECT_THAT(CHeroJingMai_wzTable::GetHeroJingMaiPairByRank(1), ElementsAre(row(3), row(2)));
  // Ranks 1, 2 and 4 are counted; the result is not the highest rank.
  EXPECT_EQ(CHeroJingMai_wzTable::GetHeroJinMaiRankCount(), 3);

  LoadTable("HeroXueWei_wz", "1,,,1,1,1,5701*3,6*1*5,6*1*5|0*0*0\n2,,,1,1,2,5701,,\n3,,,1,1,1,,,\n4,,,2,1,1,,,\n");
  const auto point = CHeroXueWei_wzTable::GetHeroXueWei_wzPair;
  // Points 1 and 3 share the place 1, 1, 1. Three numbers give the earlier of them, two numbers
  // give the whole group in file order.
  EXPECT_EQ(CHeroXueWei_wzTable::GetXueWei(1, 1, 1), point(1));
  EXPECT_EQ(CHeroXueWei_wzTable::GetXueWei(1, 2, 1), nullptr);
  EXPECT_THAT(CHeroXueWei_wzTable::GetXueWei(1, 1), ElementsAre(point(1), point(2), point(3)));
  EXPECT_EQ(std::pair(point(1)->m_nItemID, point(1)->m_nItemCount), std::pair(uint16_t{5701}, 3));
  EXPECT_EQ(point(1)->m_stEffect->m_nAttriValue, 5);
  EXPECT_EQ(point(1)->m_lstTotalEffect.size(), 1u);
  EXPECT_EQ(point(2)->m_nItemID, 0);
  EXPECT_FALSE(point(2)->m_stEffect);
}

TEST_F(HeroTablesTest, ATalentAddsUpItsBonuses) {
  LoadTable("String_client", "851,a,innate,\n852,b,grown,\n");
  LoadTable("TianFu_wz", "9,1,,3,,105*20|105*30|106*1,,\n4,1,,1,,105|106*1,,\n5,1,,3,,105*2|106*3,,\n6,1,,0,,,,\n");
  const auto row = CTianFu_wzTable::GetTianFu_wzPair;
  // 105 becomes attribute 5, and 105*20 and 105*30 add up to 50. The 106*1 behind them adds
  // nothing, whereas 106*3 in row 5 comes second and is kept. Row 4 has a 105 without a value,
  // which costs it its bonuses and logs its id.
  const struct {
    int32_t id;
    const char *bonuses, *kind;
  } cases[] = {{9, "5*50 ", "grown"}, {4, "", "innate"}, {5, "5*2 6*3 ", "grown"}, {6, "", "grown"}};
  for (const auto& test : cases) {
    EXPECT_EQ(Join(row(test.id)->arrFightAttribute), test.bonuses) << test.id;
    EXPECT_EQ(row(test.id)->GetTianFuTypeStr(), test.kind) << test.id;
  }
  EXPECT_TRUE(m_log.Has("TianFu_wz is ERROR!!! ID=4"));
  // The number in the column decides: row 6 with its 0 is described as grown but is not listed.
  // The second list is empty although row 4, the one with the broken cell, reads as innate.
  EXPECT_THAT(CTianFu_wzTable::GetTianFuListByTianFuType(emTF_ChengZhang), ElementsAre(9, 5));
  EXPECT_THAT(CTianFu_wzTable::GetTianFuListByTianFuType(emTF_XianTian), IsEmpty());

  std::string name, text;
  EXPECT_EQ(CTianFu_wzTable::GetRandType("10"), 10);
  EXPECT_TRUE(CTianFu_wzTable::GetRandTypeString(29, name, text));
  EXPECT_EQ(name + text, "2929");
  EXPECT_FALSE(CTianFu_wzTable::GetTianFuTypeString(4, name, text));
}

TEST_F(HeroTablesTest, InbornTalentsLeaveOutWhatIsNoNumber) {
  LoadTable("HeroTianFu_wz", "1,,0,0,0|12|word|7,x,5|0\n2,,0,0,,,\n");
  const CHeroTianFu_wzPair* hero = CHeroTianFu_wzTable::GetHeroTianFu_wzPair(1);
  // 0 and word drop out and the rest keeps its order, which makes 12 the first talent. For main
  // talents, too, the 0 in 5|0 does not count.
  EXPECT_THAT(hero->m_lstXianTian, ElementsAre(12, 7));
  EXPECT_EQ(hero->GetFirstTianFuId(), 12);
  EXPECT_TRUE(hero->IsMainTFByID(5));
  EXPECT_FALSE(hero->IsMainTFByID(0));
  EXPECT_EQ(CHeroTianFu_wzTable::GetHeroTianFu_wzPair(2)->GetFirstTianFuId(), 0);
}

TEST_F(HeroTablesTest, AFateStoneGivesItsLevelsValueAndTheBestComeFirst) {
  EXPECT_THAT(CMingGe_wzTable::GetMingGeSorted(), IsEmpty());
  LoadTable("MingGe_wz", "7,,,,3,0,0,1*10|2*20|3*30,1\n9,,,,5,0,0,1*10|2|3*30,1\n4,,,,5,0,0,1*10|x*1|1*11|2*20,1\n");
  // Level 0 is treated as level 1. Reading stops at an entry without a value, so stone 9 knows
  // level 1 alone. A level that comes twice keeps its first value, 10 and not 11, and reading goes
  // on to 2*20.
  const struct {
    int32_t stone, level, value;
  } cases[] = {{7, 0, 10}, {7, 1, 10}, {7, 3, 30}, {7, 4, 0}, {9, 1, 10}, {9, 3, 0}, {4, 1, 10}, {4, 2, 20}};
  for (const auto& test : cases)
    EXPECT_EQ(CMingGe_wzTable::GetMingGe_wzPair(test.stone)->GetProByLevel(test.level), test.value)
        << test.stone << " " << test.level;
  EXPECT_TRUE(m_log.Has("CMingGe_wz.csv的LevelPro配置错误：1*10|2|3*30"));
  EXPECT_TRUE(m_log.Has("CMingGe_wzTable 4 LevelPro has a level twice"));
  // Stones with 5 in the fifth column come before the one with 3, and among equals the lower id
  // leads, so 4 precedes 9 though it was read later. The second pass shows that asking again does
  // not double the list.
  for (int32_t time = 1; time <= 2; time++)
    EXPECT_THAT(CMingGe_wzTable::GetMingGeSorted(), ElementsAre(4, 9, 7)) << time;
}

TEST_F(HeroTablesTest, LevelsOfTheHeavenlyBook) {
  LoadTable("TianShu_Lv", "1,0,5*3|6*4,5*2,,,,,,\n3,0,5*3,5*x,,,,,,\n2,0,,,,,,,,\n");
  EXPECT_EQ(CTianShu_LvTable::GetLevelMax(), 3);
  const auto cost = [](int32_t level) {
    const CTianShu_LvPair* row = CTianShu_LvTable::GetTianShu_LvPair(level);
    return std::array{row->m_nConsumeItemID, row->m_nConsumeItemCount, row->m_nThroughItemID, row->m_nThroughItemCount};
  };
  // A cost is a single pair. A cell with two items, or with a count that is no number, yields 0
  // and 0, and the other cost of the row is read all the same.
  EXPECT_THAT(cost(1), ElementsAre(0, 0, 5, 2));
  EXPECT_THAT(cost(3), ElementsAre(5, 3, 0, 0));
}

TEST_F(HeroTablesTest, MovesGrowWithTheHeavenlyBook) {
  const auto move = [](const char* id, const char* type, const char* rate, const char* base, const char* fight) {
    return TableRow<CTianShu_ZSPair>(
        {{"ID", id}, {"Desc", "a\\n{0}"}, {"Type", type}, {"Rate", rate}, {"BasePro", base}, {"FightPro", fight}});
  };
  const char* rates = "1*1*50|2*5*80|3*10*120";
  LoadTable("TianShu_ZS", move("1", "6", rates, "", "") + move("2", "1", "2*5*80|1*1*50", "", "") +
                              move("3", "8", "", "", "1*3*word*250") + move("4", "7", "", "1*1*0*30|2*4*0*40", "") +
                              move("5", "9", rates, "", "") + move("6", "7", "1*1", "1*1*0*30", ""));
  const auto row = CTianShu_ZSTable::GetTianShu_ZSPair;
  // A rate reads level, book level, value. Levels are gone through in the order of the cell up to
  // the first that the book has not reached, so in move 2 book level 3 stops at 2*5*80 and does
  // not get to 1*1*50. Scales differ by type: 50 prints as 5 for type 6, 250 as 2.5 for type 8 and
  // 40 as it is for type 7.
  const struct {
    int32_t move, bookLevel, level;
    bool rises;
    const char* text;
  } cases[] = {{1, 0, 0, false, "a\n0"},  {1, 1, 1, true, "a\n5"},    {1, 4, 1, false, "a\n5"},
               {1, 5, 2, true, "a\n8"},   {1, 99, 3, false, "a\n12"}, {2, 3, 0, false, "a\n0"},
               {3, 3, 1, true, "a\n2.5"}, {4, 4, 2, true, "a\n40"},   {5, 5, 0, false, "a\n0"},
               {6, 1, 0, false, "a\n0"}};
  for (const auto& test : cases) {
    EXPECT_EQ(row(test.move)->GetZhaoShiLevel(test.bookLevel), test.level) << test.move << " " << test.bookLevel;
    // A rise is reported on the very book level that unlocks something and not on those after it:
    // for move 1 that is 5, not 4.
    EXPECT_EQ(row(test.move)->IsUpLevel(test.bookLevel), test.rises) << test.move << " " << test.bookLevel;
    EXPECT_EQ(row(test.move)->GetDesc(test.bookLevel), test.text) << test.move << " " << test.bookLevel;
  }
  EXPECT_EQ(row(1)->GetZhaoShiUnLockLevel(3), 10);
  EXPECT_EQ(row(1)->GetZhaoShiUnLockLevel(4), 0);
  EXPECT_EQ(row(5)->GetZhaoShiUnLockLevel(3), 0);
  // Two fields are too few for a rate; the BasePro of move 6 then has no effect either, and the
  // move stays at level 0.
  EXPECT_TRUE(m_log.Has("TianShu_ZS is ERROR!!! m_strRate=6"));
}
