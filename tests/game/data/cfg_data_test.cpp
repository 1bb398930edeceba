// The global parameters: what their sections do in their own way, and the look-ups.
#include "game/data/cfg_data.h"
#include "tests/support/fake_hero.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

struct CfgDataTest : testing::Test {
  Cfg_Data Read(const std::string& sections) const {
    Cfg_Data settings;
    settings.LoadXML("<r>" + sections + "</r>");
    return settings;
  }
  LogCapture m_log;
};

} // namespace

TEST_F(CfgDataTest, WhatEndsTheReading) {
  const struct {
    const char *sections, *error;
  } cases[] = {
      {"", "r has no entries"},
      {"<Forge/>", "Forge has no entries"},
      {"<MoveSpeed speed='1' use_server_value='1'/>", "use_server_value"},
      {"<Tesk_Chrono Offset='256' Step='1'/>", "Offset"},
      {"<Forge><a ID='1' var='1'/><b ID='1' var='2'/></Forge>", "b 1 comes twice"},
      {"<Tesk_Profile_UseItemList><a value='3'/></Tesk_Profile_UseItemList>", "a has no id"},
      {"<TianXiaBang ChallengeTime='0' ChallengeCount='0' ClearCD='0' win='1*2|1*3'/>", "win"},
      {"<Tesk_BatchDelItem><DanYao Title_String_csv_id='1' Child_Title_String_csv_id='2'>"
       "<element ID='3' String_csv_id='1' DanYaoType='1' DefSel='2'/>"
       "<element ID='3' String_csv_id='1' DanYaoType='1' DefSel='1'/></DanYao></Tesk_BatchDelItem>",
       "common.xml Tesk_BatchDelItem->DanYao Error."},
      {"<Tesk_Wuxue><forgetFee itemid='5'/></Tesk_Wuxue>",
       "readin common.xml error! Tesk_Wuxue->forgetFee->itemid|value"},
      {"<Tesk_Wuxue><unlockSlots><a min_xiuwei_value='1' slots='x'/></unlockSlots></Tesk_Wuxue>",
       "readin common.xml error! Tesk_Wuxue->unlockSlots->item->slots"},
      {"<Tesk_Wuxue><mijiUnlockShare value=''/></Tesk_Wuxue>",
       "readin common.xml error! Tesk_Wuxue->mijiUnlockShare->value"},
      {"<Tesk_XunBao><reset yuanBao='-1'/></Tesk_XunBao>", "readin common.xml error! Tesk_XunBao->reset->yuanBao"},
      {"<Tesk_XunBao><digCfg><a digCount='256' yuanBao='1' yinLiang='1'/></digCfg></Tesk_XunBao>",
       "readin common.xml error! Tesk_XunBao->digCfg->item->digCount"},
  };
  for (const auto& test : cases) {
    m_log.m_lines.clear();
    const std::string behind = *test.sections ? "<WineHouse BuyMoneyid='7' BuySilverid='8'/>" : "";
    EXPECT_EQ(Read(test.sections + behind).m_nWineHouseBuyMoneyTaskID, 0) << test.sections;
    EXPECT_EQ(m_log.Count(LogLevel::Error), 1);
    EXPECT_TRUE(m_log.Has(test.error)) << test.error << " / " << m_log.m_lines[0].text;
  }
  m_log.m_lines.clear();
  EXPECT_EQ(Read("<other/><WineHouse BuyMoneyid='7' BuySilverid='8'/>").m_nWineHouseBuyMoneyTaskID, 7);
  EXPECT_TRUE(m_log.m_lines.empty());
}

TEST_F(CfgDataTest, HealthScalesTheAttributes) {
  const Cfg_Data settings =
      Read("<Tesk_HeroStatus_Health><a index='1' value='60' Coefficient='100'/><a index='2' value='30' "
           "Coefficient='50'/><a index='3' value='0' Coefficient='10'/><a index='4' value='5' Coefficient='10'/>"
           "</Tesk_HeroStatus_Health>");
  const std::pair<uint16_t, float> cases[] = {{80, 1.0f}, {60, 1.0f}, {45, 0.5f}, {10, 0.25f}, {0, 0.25f}};
  for (const auto& [health, scale] : cases) EXPECT_EQ(settings.GetHeroHealthCoefficient(health), scale) << health;
  EXPECT_EQ(settings.GetHealthStatus(0), 4);
  EXPECT_EQ(Cfg_Data().GetHeroHealthCoefficient(100), 0.25f);
}

TEST_F(CfgDataTest, BeginnersPractiseForSeconds) {
  const Cfg_Data settings;
  EXPECT_EQ(settings.GetHeroPracticeTime(), 3600);
  FakeHero hero;
  EXPECT_EQ(settings.GetHeroPracticeTime(), 3600);
  hero.quests[3124] = {3, false};
  EXPECT_EQ(settings.GetHeroPracticeTime(), 10);
  hero.quests[3124] = {-1, true};
  EXPECT_EQ(settings.GetHeroPracticeTime(), 3600);
}

TEST_F(CfgDataTest, HeroesOfASect) {
  const std::string weapons = "<Tesk_HeroWeaponTypeByProfession><a value='1' weapon_type='2'/><a value='2' "
                              "weapon_type='5'/></Tesk_HeroWeaponTypeByProfession>";
  const Cfg_Data settings = Read(
      "<Tesk_HeroResIdByProfession><a value='17' res_id='4'/><a value='16' res_id='5'/>"
      "</Tesk_HeroResIdByProfession>" +
      weapons + "<Tesk_HeroWeaponTypeByProfession><a value='3' weapon_type='1'/></Tesk_HeroWeaponTypeByProfession>");
  EXPECT_EQ(settings.GetHeroResIdByProfession(16), 5);
  EXPECT_EQ(settings.GetHeroResIdByProfession(17), 0);
  EXPECT_EQ(settings.GetHeroWeaponTypeByProfession(1), eZvWeapon_Dao);
  EXPECT_EQ(settings.GetHeroWeaponTypeByProfession(2), eZvWeapon_None);
  EXPECT_EQ(settings.GetHeroWeaponTypeByProfession(3), eZvWeapon_QuanTao);
  EXPECT_EQ(settings.GeTesk_Equip_AdddAttri_JingLiangCfgByIndex(9), 1);
  EXPECT_TRUE(m_log.m_lines.empty());
}

TEST_F(CfgDataTest, SkillSlotsOpenWithCultivation) {
  const auto read = [&](const char* slots) {
    return Read(std::string("<Tesk_Wuxue><unlockSlots>") + slots +
                "</unlockSlots><mijiUnlockShare value='true'/>"
                "<forgetFee itemid='5' value='x'/></Tesk_Wuxue>");
  };
  const Cfg_Data rising = read("<a min_xiuwei_value='0' slots='3'/><a min_xiuwei_value='100' slots='4'/>"
                               "<a min_xiuwei_value='300' slots='12'/>");
  const std::pair<uint16_t, uint16_t> cases[] = {{0, 3}, {99, 3}, {100, 4}, {1000, 12}};
  for (const auto& [cultivation, slots] : cases) EXPECT_EQ(rising.GetTeskWuxueUnlockSlots(cultivation), slots);
  EXPECT_EQ(rising.GetTeskWuxueUnlockSlotsNeedXiuWei(12), 300);
  EXPECT_EQ(rising.GetTeskWuxueUnlockSlotsNeedXiuWei(7), 1500);
  EXPECT_EQ(rising.MaxCanUnlockSlots, 12);
  EXPECT_FALSE(rising.Tesk_Wuxue_MijiUnlockShare);
  EXPECT_EQ(rising.m_ustTesk_Wuxue_ForgetFee_Itemid, 5);
  EXPECT_EQ(rising.m_unTesk_Wuxue_ForgetFee_Value, 0u);
  const Cfg_Data mixed = read("<a min_xiuwei_value='300' slots='5'/><a min_xiuwei_value='0' slots='3'/>");
  EXPECT_EQ(mixed.GetTeskWuxueUnlockSlots(100), 0);
  EXPECT_EQ(mixed.MaxCanUnlockSlots, 9);
}

TEST_F(CfgDataTest, PricesRiseWithEachTime) {
  const std::string prices = "<price num='1' price='10'/><price num='3' price='30'/><price num='2' price='20'/>";
  const Cfg_Data settings = Read("<Tesk_RecruitHeroCfg><reset_prices>" + prices +
                                 "</reset_prices></Tesk_RecruitHeroCfg><Tesk_BabelTowerCfg><Entry_Prices>" + prices +
                                 "<price num='3' price='99'/></Entry_Prices></Tesk_BabelTowerCfg>");
  EXPECT_EQ(settings.m_uiRecruitHeroResetPriceMax, 30u);
  EXPECT_EQ(settings.m_uiBabelTowerEntryPriceMax, 30u); // here, a repeated time ends the reading
  EXPECT_TRUE(m_log.Has("price 3 comes twice"));

  const Cfg_Data hunt =
      Read("<Tesk_XunBao><digCfg><a digCount='1' yuanBao='0' yinLiang='1'/><a digCount='2' "
           "yuanBao='2' yinLiang='0'/><a digCount='5' yuanBao='5' yinLiang='0'/></digCfg></Tesk_XunBao>");
  const std::pair<uint16_t, uint16_t> cases[] = {{0, 5}, {1, 0}, {2, 2}, {4, 2}, {5, 5}, {700, 5}};
  for (const auto& [dig, silver] : cases) EXPECT_EQ(hunt.GetTeskXunBaoDigCfg(dig)->ustYuanBao, silver) << dig;
  EXPECT_EQ(settings.GetTeskXunBaoDigCfg(1), nullptr);
}

TEST_F(CfgDataTest, FirstChargeGiftsEndAtTheFirstErrorInThem) {
  std::string items;
  for (int i = 1; i <= 10; i++) items += "<item itemid='" + std::to_string(i) + "' count='2'/>";
  const auto read = [&](const std::string& gifts) {
    m_log.m_lines.clear();
    return Read("<Tesk_FirstChargeGiftBag>" + gifts + "</Tesk_FirstChargeGiftBag>");
  };
  const std::string manuals = "<miji><a profession='2' itemid='7'/><a profession='2' itemid='8'/></miji>";
  const Cfg_Data settings = read(manuals + items);
  EXPECT_EQ(*settings.m_mapFirstCharge_Miji.Find(2), 7);
  EXPECT_EQ(settings.m_arrnFirstCharge_ItemID[9], 10);
  EXPECT_EQ(settings.m_arrnFirstCharge_Count[9], 2);
  ASSERT_EQ(m_log.m_lines.size(), 1u);
  EXPECT_EQ(m_log.m_lines[0].text, "readin common.xml error! Tesk_FirstChargeGiftBag->miji->profession 2 Repeat!!!");
  EXPECT_TRUE(read(items + manuals).m_mapFirstCharge_Miji.empty());
  EXPECT_TRUE(m_log.Has("readin common.xml error! Tesk_FirstChargeGiftBag->item Count > 10"));
}

TEST_F(CfgDataTest, ShopsSignInAndTowerReadTheirOddForms) {
  const Cfg_Data settings =
      Read("<Tesk_MonthlyCalendarSign ClaimCharVarID='x'/>"
           "<GameAdsReward taskid='1' adstaskid='6|7' rewardCnt='1' maxCount='1' additemid='1' additemcount='1'/>"
           "<Tesk_RandomShopCfg><cool_down reset_daily='25:70:5'/><alert_switch alert_item_quality_reset='1' "
           "show_price_reset='true' alert_item_type_reset='3|3|25|4'/></Tesk_RandomShopCfg>"
           "<TianXiaBang ChallengeTime='0' ChallengeCount='0' ClearCD='0' win='1*100|2*200|3'/>"
           "<Tesk_BabelTowerCfg><TabPage><page page_num='1' begin_id='5' end_id='6'/><page page_num='1' begin_id='7' "
           "end_id='8'/></TabPage></Tesk_BabelTowerCfg><Tesk_BabelTowerCfg><x/></Tesk_BabelTowerCfg>");
  EXPECT_TRUE(m_log.m_lines.empty());
  EXPECT_EQ(settings.m_unTesk_MonthlyCalendarSign, 100u);
  EXPECT_EQ(settings.m_usTesk_MonthlyCalendarSign_IsClaimCharVar, 2000);
  EXPECT_EQ(Cfg_Data().m_unTesk_MonthlyCalendarSign, 0u);
  const std::pair<int32_t, int32_t> ads[] = {{0, 0}, {1, 6}, {2, 7}, {3, 0}, {-1, 0}};
  for (const auto& [type, task] : ads) EXPECT_EQ(settings.GetAdsTaskID(type), task);
  EXPECT_EQ(settings.m_hrRandomShopResetCoolDownDaily, TimeSpan::FromSeconds(3600 + 600 + 5));
  EXPECT_EQ(settings.m_listRanRandomShopAlertItemType_Reset, (std::vector<uint16_t>{3, 4}));
  EXPECT_EQ(settings.m_mapPVPWin.size(), 2u);
  EXPECT_TRUE(settings.m_mapPVPFail.empty());
  EXPECT_EQ(settings.GetBabelTowerCfg(1), nullptr); // the second section begins anew
  EXPECT_EQ(settings.m_uiBabelTowerEntryPriceMax, 200u);
}
