// Recipes, life skills, equipment, divine weapons and the lottery.
#include "game/tables/bag_tables.h"
#include "game/tables/crafting_tables.h"
#include "game/tables/equipment_tables.h"
#include "game/tables/live_skill_tables.h"
#include "game/tables/weapon_tables.h"
#include "tests/game/tables/table_test.h"

#include <gmock/gmock.h>

using namespace orvane;
using testing::ElementsAre;

using CraftTablesTest = TableTest;

TEST_F(CraftTablesTest, RecipesNameMaterialsAndProducts) {
  // Of the materials, the second 11, the x, -1 and 70000 are dropped. The cells after them are one
  // product for each quality, and quality is the index in the arrays, so slot 0 stays 0. An item
  // without a readable count keeps its id with count 0, as 502 and 504 do, and a third number as
  // in 505*1*9 is ignored.
  LoadTable("Book_Elixir_wz", "1,0,0,0,0,11|12|11|x|-1|70000,0,0,0,0,501*2,502,,504*x,505*1*9,,\n");
  const CBook_Elixir_wzPair* elixir = CBook_Elixir_wzTable::GetBook_Elixir_wzPair(1);
  EXPECT_THAT(elixir->m_lstMaterialItemIDs, ElementsAre(11, 12));
  EXPECT_THAT(elixir->m_aryQualityItemID, ElementsAre(0, 501, 502, 0, 504, 505));
  EXPECT_THAT(elixir->m_aryQualityItemCount, ElementsAre(0, 2, 0, 0, 0, 1));

  // The range of affixes needs at least two entries: a lone 3 gives 0 to 0. In x|4|5 the
  // unreadable first entry becomes 0, the second is taken as 4 and the third is ignored.
  LoadTable("Book_Equip_wz", "1,0,0,0,0,,0,0,0,0,0,1|3,\n2,0,0,0,0,,0,0,0,0,0,3,\n3,0,0,0,0,,0,0,0,0,0,x|4|5,\n");
  for (const auto& [id, least, most] : {std::tuple(1, 1, 3), {2, 0, 0}, {3, 0, 4}}) {
    const CBook_Equip_wzPair* equip = CBook_Equip_wzTable::GetBook_Equip_wzPair(id);
    EXPECT_EQ(equip->ustMinAffixNum, least) << id;
    EXPECT_EQ(equip->ustMaxAffixNum, most) << id;
  }
}

TEST_F(CraftTablesTest, LevelsRaiseTheChancesOfGrades) {
  // One cell for each quality, counted from 1. In the first cell 2*5 wins over the later 2*9,
  // 3*7*1 is read as 3*7 and the lone 4 is dropped. An empty cell makes no entry, so quality 2
  // gives null, but the unusable 4 in the fourth cell still makes an entry with nothing in it.
  // That is why the size is 3.
  LoadTable("MaterialLevelRate_Equip_wz", "2,2*5|2*9|3*7*1|4,,x*1|5*-3,4,,\n");
  const auto& rates = CMaterialLevelRate_Equip_wzTable::GetMaterialLevelRate_Equip_wzPair(2)->m_dcitQualityRates;
  EXPECT_EQ(rates.size(), 3u);
  EXPECT_EQ(Join(*rates.Find(1)), "2*5 3*7 ");
  EXPECT_EQ(rates.Find(2), nullptr);
  EXPECT_EQ(Join(*rates.Find(3)), "5*-3 ");
  EXPECT_EQ(Join(*rates.Find(4)), "");
}

TEST_F(CraftTablesTest, LifeSkillsByType) {
  // The type is the word before the bar, so the first row reads as LianDan. 铸造 is no name of a
  // type: it gives eType_None and an error in the log.
  LoadTable("LiveSkill_wz", "3,,,LianDan|炼丹,5,,\n4,,,铸造,5,,\n");
  LoadTable("LiveSkillExp_wz", "1,矿工,1,药农,2,丹师,3000000000,铁匠,4\n");
  const auto type = CLiveSkill_wzTable::GetType(CLiveSkill_wzTable::GetLiveSkill_wzPair(3)->m_strType);
  EXPECT_EQ(type, eLiveSkill_wz_Type::eType_LianDan);
  EXPECT_EQ(CLiveSkill_wzTable::GetType("铸造"), eLiveSkill_wz_Type::eType_None);
  EXPECT_TRUE(m_log.Has("错误的枚举类型！str=铸造"));

  const CLiveSkillExp_wzPair* level = CLiveSkillExp_wzTable::GetLiveSkillExp_wzPair(1);
  const struct {
    const char* title;
    int64_t experience;
  } crafts[] = {{"", 0}, {"矿工", 1}, {"药农", 2}, {"丹师", 3000000000}, {"铁匠", 4}, {"", 0}};
  // 0 and 5 lie on either side of the four crafts and must give an empty title and no experience.
  // The 3000000000 would not fit into 32 signed bits.
  for (int32_t craft = 0; craft < 6; craft++) {
    EXPECT_EQ(level->GetLiveSkillTitle(static_cast<eLiveSkill_wz_Type>(craft)), crafts[craft].title);
    EXPECT_EQ(level->GetLiveSkillExp(static_cast<eLiveSkill_wz_Type>(craft)), crafts[craft].experience);
  }
}

TEST_F(CraftTablesTest, AffixesReadTheirAttribute) {
  // An affix needs four numbers; a fifth is ignored. 105 comes out as attribute 5 counted in
  // percent, and the fourth number, 20, is the maximum. The second row has three numbers only, so
  // its type stays 0.
  LoadTable("EquipAffix_wz", "1,0,,6*105*10*20*9,0,\n2,0,,6*105*10,0,\n");
  const CEquipAffix_wzPair* affix = CEquipAffix_wzTable::GetEquipAffix_wzPair(1);
  EXPECT_EQ(affix->m_nAddAttr_Type, 6);
  EXPECT_TRUE(affix->IsPercent());
  EXPECT_EQ(affix->AttriIndex(), 5);
  EXPECT_EQ(affix->m_nAddAttr_Max, 20);
  EXPECT_EQ(CEquipAffix_wzTable::GetEquipAffix_wzPair(2)->m_nAddAttr_Type, 0);
}

TEST_F(CraftTablesTest, SuitsKnowTheirPartsAndItemsTheirSuits) {
  // Parts of -1 are left out while the 0 stays. The number before # says how many parts an effect
  // needs, and cells with the same number are joined: 2 gets 50 from the first cell, the effect of
  // type 9, and 6*2*30 from the third. The short 6*1 is dropped. In suit 3 neither cell has a
  // number before #, so it has no effects.
  LoadTable("EquipSuit_wz", "7,,,101,102,0,-1,-1,-1,2#6*1*50|6*1|9*1*1,4#3*0*5,2#6*2*30\n"
                            "3,,,101,101,-1,-1,-1,-1,6*1*50,x#6*1*50,\n");
  const CEquipSuit_wzPair* suit = CEquipSuit_wzTable::GetEquipSuit_wzPair(7);
  EXPECT_THAT(suit->_lstSuitPartItemId, ElementsAre(101, 102, 0));
  EXPECT_EQ(suit->_dictSuitEffects.size(), 2u);
  const std::vector<AttributeEffect>& two = *suit->_dictSuitEffects.Find(2);
  ASSERT_EQ(two.size(), 3u); // also the one of an unknown type
  EXPECT_EQ(two[0].m_nAttriValue, 50);
  EXPECT_FALSE(two[1].IsValid());
  EXPECT_EQ(two[2].AttriIndex(), 2);

  EXPECT_EQ(CEquipSuit_wzTable::GetEquipSuit_wzPair(3)->SuitPartCount(), 2u);
  EXPECT_TRUE(CEquipSuit_wzTable::GetEquipSuit_wzPair(3)->_dictSuitEffects.empty());
  // Suit 3 has part 101 twice but is listed once, and suits come in the order of their rows, not
  // of their ids. Asking for 0 finds nothing although suit 7 has a part 0.
  EXPECT_THAT(CEquipSuit_wzTable::GetSuitIdsByItemId(101), ElementsAre(7, 3));
  for (int32_t item : {0, -1, 103}) EXPECT_TRUE(CEquipSuit_wzTable::GetSuitIdsByItemId(item).empty()) << item;
}

TEST_F(CraftTablesTest, RefiningAddsUpItsMaterials) {
  // Counts of the same affix are added, 2 + 3 = 5 for affix 5; the surplus 7 is ignored and the
  // lone 8 dropped. Key 0 is an ordinary key.
  LoadTable("JingLian_wz", "0,,5*2|6*1|5*3*7|8,100\n1,,,200\n");
  EXPECT_EQ(Join(CJingLian_wzTable::GetJingLian_wzPair(0)->m_dictAffixCount), "5*5 6*1 ");
  EXPECT_TRUE(CJingLian_wzTable::GetJingLian_wzPair(1)->m_dictAffixCount.empty());
}

TEST_F(CraftTablesTest, WeaponsReadTheirTexts) {
  // Star 0 shows the text of star 1. The first text of a star stays, so 2 keeps 二, and the entry
  // for 3 has one part too many and is not taken.
  LoadTable("Weapon", "1,,,3,,0,,0,1*一|2*二|2*三|3*四*五\n");
  const CWeaponPair* weapon = CWeaponTable::GetWeaponPair(1);
  for (const auto& [star, text] : {std::pair(0, "一"), {1, "一"}, {2, "二"}, {3, ""}})
    EXPECT_EQ(weapon->GetSkillDesc(star), text) << star;

  // Each entry of three parts adds one line to each of the three texts, which keeps them level
  // with each other. 铜 has two parts and is left out of all three. The backslash and n inside 银's
  // cell become a line break.
  LoadTable("WeaponForge", "1,100,铁*三成*一块|铜*七成|银*一\\n成*两块\n");
  const CWeaponForgePair* forge = CWeaponForgeTable::GetWeaponForgePair(1);
  EXPECT_EQ(forge->_strDesc1, "铁\n银\n");
  EXPECT_EQ(forge->_strDesc2, "三成\n一\n成\n");
  EXPECT_EQ(forge->_strDesc3, "一块\n两块\n");
}

TEST_F(CraftTablesTest, WeaponLevelsCountByQuality) {
  // Needed counts are found by the quality written in the entry, and the first one wins: 3 gives
  // 10, not 11. The base values go by position instead. There 1*2*3 is skipped and takes no place,
  // so 8*4 belongs to quality 2, while 9*x takes quality 3 with zeros. Quality 5 lies past the end
  // and gives zeros too.
  LoadTable("WeaponLevel", "1,3*10|3*11|4*x|5*30,5*2|1*2*3|8*4|9*x|12*6,\n");
  const CWeaponLevelPair* level = CWeaponLevelTable::GetWeaponLevelPair(1);
  EXPECT_EQ(level->GetLevelUpNeedCountByQuality(3), 10);
  EXPECT_EQ(level->GetLevelUpNeedCountByQuality(4), 0);
  EXPECT_EQ(level->GetLevelUpNeedCountByQuality(5), 30);
  const std::pair<int32_t, int32_t> values[] = {{5, 2}, {8, 4}, {0, 0}, {12, 6}, {0, 0}}; // from quality 1 on
  for (int32_t quality = 1; const auto& [attack, defence] : values) {
    EXPECT_EQ(level->GetBaseProAttByQuality(quality), attack) << quality;
    EXPECT_EQ(level->GetBaseProDefByQuality(quality), defence) << quality;
    quality++;
  }
}

TEST_F(CraftTablesTest, WeaponStarsByWeapon) {
  // The single effect is kept even when its type 0 makes it invalid, but the list of total effects
  // takes valid ones only: of its three entries 6*1*50 remains. Rows 2 and 3 are both star 2 of
  // weapon 4, so the first keeps the place with its 20 debris and the other is logged and left out
  // of the weapon's stars.
  LoadTable("WeaponStar", "1,4,1,,,10,0*1*5,6*1*50|0*1*5|6*2\n2,4,2,,,20,,\n3,4,2,,,30,,\n");
  const CWeaponStarPair* star = CWeaponStarTable::GetWeaponStarByIDAndStar(4, 1);
  ASSERT_NE(star, nullptr);
  EXPECT_TRUE(star->m_stEffect && !star->m_stEffect->IsValid());
  EXPECT_EQ(star->m_stEffect->m_nAttriValue, 5);
  ASSERT_EQ(star->m_lstTotalEffect.size(), 1u);
  EXPECT_EQ(star->m_lstTotalEffect[0].m_nAttriValue, 50);
  EXPECT_EQ(CWeaponStarTable::GetWeaponStarByIDAndStar(4, 2)->m_nStarNeedDebris, 20);
  EXPECT_FALSE(CWeaponStarTable::GetWeaponStarByIDAndStar(4, 2)->m_stEffect);
  EXPECT_TRUE(m_log.Has("csv: CWeaponStarTable 3 repeats an earlier row"));
  EXPECT_EQ(CWeaponStarTable::GetWeaponStarByToType(4).size(), 2u);
  EXPECT_TRUE(CWeaponStarTable::GetWeaponStarByToType(5).empty());
  EXPECT_EQ(CWeaponStarTable::GetWeaponStarByIDAndStar(5, 1), nullptr);
}

TEST_F(CraftTablesTest, TheBestManualsOfTheLotteryComeFirst) {
  using Rank = CLotteryItem_wzTable::ManualRank;
  std::string rows;
  for (int32_t item = 1; item <= 9; item++) rows += std::to_string(item) + "," + std::to_string(item) + ",1\n";
  LoadTable("LotteryItem_wz", rows);
  CLotteryItem_wzTable::s_rankManual = nullptr;                      // of a client that ran before
  EXPECT_TRUE(CLotteryItem_wzTable::GetLotteryMijiSorted().empty()); // nothing is known of items yet

  int32_t asked = 0;
  // Ranks are compared number by number, the greater first: 4 leads with its 5, then 7 beats 6 and
  // 5 by its third number. Equal ranks do not all fall the same way, as 6 comes before 5 but 1
  // before 2. Item 9 has no rank and is left out.
  CLotteryItem_wzTable::s_rankManual = [&](uint16_t item) -> std::optional<Rank> {
    static const std::map<uint16_t, Rank> manuals = {
        {1, {3, 0, 0, 0}}, {2, {3, 0, 0, 0}}, {3, {3, 2, 5, 1}}, {4, {5, 2, 1, 1}},
        {5, {3, 2, 5, 2}}, {6, {3, 2, 5, 2}}, {7, {3, 2, 6, 0}}, {8, {3, 1, 0, 0}},
    };
    asked++;
    const auto manual = manuals.find(item);
    return manual == manuals.end() ? std::nullopt : std::optional(manual->second);
  };
  for (int32_t time = 0; time < 2; time++)
    EXPECT_THAT(CLotteryItem_wzTable::GetLotteryMijiSorted(), ElementsAre(4, 7, 6, 5, 3, 8, 1, 2));
  // Nine questions for nine rows and two calls: the second call uses the order already found. The
  // empty answer given while there was no ranking was not kept.
  EXPECT_EQ(asked, 9);
  // The function holds a reference to asked, a local of this test, so it must not outlive it.
  CLotteryItem_wzTable::s_rankManual = nullptr;
}
