// The heroes that the player owns: their numbers, what they may learn, and the roster that holds them.
#include "game/core/tesk_module_cfg_mgr.h"
#include "game/data/cfg_data.h"
#include "game/data/equip_values.h"
#include "game/data/system_common.h"
#include "game/features/heroes/line_up.h"
#include "game/features/heroes/skill_rules.h"
#include "game/slots/bag_slots.h"
#include "game/tables/fate_stone_tables.h"
#include "game/tables/manual_table.h"
#include "game/tables/talent_tables.h"
#include "game/world/main_role_player.h"
#include "net/messages/character_info.h"
#include "net/messages/hero_replies.h"
#include "tests/game/account/account_test.h"

using namespace orvane;

namespace {

struct HeroesTest : AccountTest {
  HeroesTest() {
    MakeWindows();
    CMainRolePlayer::EnterWorld(MsgAckEnterWorld2());
    SetHealthPercent(100);
  }
  ~HeroesTest() override { CMainRolePlayer::LeaveWorld(); }

  static TESKHeroInfo Info(int64_t onlyId, int quality = 1) {
    TESKHeroInfo info;
    info.nOnlyHeroID = onlyId;
    info.ustHeroCsvID = static_cast<uint16_t>(onlyId);
    info.nQuality = static_cast<uint16_t>(quality);
    info.ustHealthState = 100;
    return info;
  }
  // What every hero has left of his attributes.
  static void SetHealthPercent(uint16_t percent) {
    Cfg_Data::Instance().m_dictHeroHealthStatus[0] = 1;
    Cfg_Data::Instance().m_dictHeroHealthCoefficient[0] = percent;
  }
  CHero& Add(const TESKHeroInfo& info) { return m_roster.UpdataHero(info); }

  // A skill of the external class whose first attribute is attack.
  static CItemSkill Skill(uint16_t id, int manual) {
    CItemSkill skill;
    skill.ustItemID = id;
    skill.ucItemType = ITEMTYPE_SKILL;
    skill.stSkillClass = eWzSKillClass_WaiGong;
    skill.nMijiId = manual;
    skill.ustAddAttrIndex[0] = eFightingLV2_sAttack;
    skill.nAddAttrValue[0] = 50;
    return skill;
  }

  GameHeroMgr& m_roster = GameHeroMgr::GetInstance();
};

} // namespace

TEST_F(HeroesTest, AptitudeRaisesBaseAttributes) {
  const struct {
    uint16_t aptitude;
    int32_t shown;
  } cases[] = {{0, 99}, {10, 100}, {100, 107}, {200, 122}, {400, 168}, {500, 200}, {1000, 200}};
  for (const auto& [aptitude, shown] : cases) {
    TESKHeroInfo info = Info(1);
    info.ustZiZhi = aptitude;
    info.m_FightLV2.sShenFa = {.nbase = 60, .item_extra = 40};
    EXPECT_EQ(CHero(info).GetBaseAttribute(enumBase_ShenFa), shown) << aptitude;
  }
}

TEST_F(HeroesTest, HealthAndTalentsChangeWhatIsShown) {
  LoadTable("TianFu_wz", TableRow<CTianFu_wzPair>({{"ID", "3"}, {"FightAttribute", "101*20|109*20"}}));
  SetHealthPercent(25);
  TESKHeroInfo info = Info(1);
  info.m_FightLV2.sAttack = info.m_FightLV2.sRestoreHPPer = {.nbase = 1000};
  info.m_FightLV2.ustDaoMian = 1000;
  EXPECT_EQ(CHero(info).GetFightAttribute(eFightingLV2_sAttack), 250);
  info.ubyTianFu[4] = 3;
  const CHero hero(info);
  EXPECT_EQ(hero.GetFightAttribute(eFightingLV2_sAttack), 300);
  EXPECT_EQ(hero.GetFightAttribute(eFightingLV2_sRestoreHPPer), 250);
  EXPECT_EQ(hero.GetFightAttribute(eFightingLV2_Ts_DaoMian), 1000);
  EXPECT_EQ(hero.GetFightAttribute(eFightingLV2_Max), 0);
}

TEST_F(HeroesTest, TheClientCountsFightingPowerItself) {
  SystemCommon::Instance().m_nFightPer_Attack = 150;
  SystemCommon::Instance().m_nFightPer_Def = 100;
  TESKHeroInfo info = Info(1);
  info.nFight = 5000;
  info.m_FightLV2.sAttack = {.nbase = 100};
  info.m_FightLV2.sDef = {.nbase = -10}; // takes nothing away
  EXPECT_EQ(Add(info).GetFight(), 150u);
}

TEST_F(HeroesTest, AHeroWhoComesAgainKeepsHisPlaceAndHisElixirs) {
  Add(Info(1));
  Add(Info(2));
  m_roster.FindHero(1)->m_HeroItemUseInfo.IncrementDanYaoUseCount(5701);
  TESKHeroInfo grown = Info(1);
  grown.nLevel = 9;
  Add(grown);
  ASSERT_EQ(m_roster.GetHeroList().size(), 2u);
  const CHero& first = *m_roster.GetHeroList().front();
  EXPECT_EQ(first.GetLevel(), 9);
  EXPECT_EQ(first.m_HeroItemUseInfo.GetDanYaoUseCount(5701), 1);
}

TEST_F(HeroesTest, TheLineUpMarksExactlyItsMembers) {
  for (int64_t id : {1, 2, 3}) Add(Info(id, static_cast<int>(id)));
  m_roster.UpDataHeroBattle({0, 1, 0, 2, 0});
  auto& lineUp = WZ_HeroBattleData::GetInstance();
  EXPECT_EQ(lineUp.GetEmptyIndex(), 0);
  EXPECT_EQ(lineUp.GetBattleHeroIndex(2), 3);

  lineUp.DelBattleHeroInfo(1); // tried out and never saved
  lineUp.SetBattleHeroInfo(0, 3);
  lineUp.SetBattleHeroInfo(5, 3);
  m_roster.FindHero(3)->SetState(eHS_Fight);
  EXPECT_EQ(lineUp.GetFightHeroCount(), 2);
  lineUp.UpdateBattleHeroPos();
  EXPECT_TRUE(lineUp.IsBattleHero(1));
  EXPECT_EQ(m_roster.GetHeroListCount(eHS_Fight), 2);
  EXPECT_TRUE(m_roster.FindHero(3)->IsState(eHS_Normal));

  std::vector<int64_t> order;
  for (const CHero* hero : WZ_HeroBattleData::UpdateHeroSortList()) order.push_back(hero->OnlyID());
  EXPECT_EQ(order, std::vector<int64_t>({2, 1, 3}));
  m_roster.DelHero(2);
  EXPECT_EQ(m_roster.GetBattleHeroIDByIndex(3), 0);
}

TEST_F(HeroesTest, FateStonesOpenTheLastSkillPlaces) {
  LoadTable("MingGe_wz", TableRow<CMingGe_wzPair>({{"ID", "7"}, {"Quality", "3"}}));
  SystemCommon::Instance().m_mapMingGe_UnlockSkill.Add(1, {.nType = 1, .nCount = 2, .nLevel = 5, .nQuality = 3});
  LoadItems(Skill(1000, 0), Skill(1001, 0));
  TESKHeroInfo info = Info(1);
  info.vCharSkill[0].ustSkillID = 1000;
  info.vCharSkill[34].ustSkillID = 1001;
  for (int stones : {1, 2, 3}) {
    info.sMingGe[static_cast<size_t>(stones) - 1] = {.ustMingGeID = 7, .ustLevel = 5};
    const CHero hero(info);
    EXPECT_EQ(hero.IsUnLockSkill_MingGe(1), stones == 2); // exactly as many as the settings say
    EXPECT_EQ(hero.GetNowSkillCount(1).count, stones == 2 ? 2 : 1);
    EXPECT_EQ(hero.GetNowSkillCount(0).count, 2);
  }
}

TEST_F(HeroesTest, ASkillGrowsByTheRulesOfTheServersVersion) {
  CItemSkill row = Skill(1000, 0);
  row.nAddAttrValue_Grow[0] = 5;
  row.sAttr_xs[0].nCoefficient4 = 2;
  TeskModuleCfgMgr& modules = TeskModuleCfgMgr::GetInstance();
  modules.Analyze("skill_version|0");
  EXPECT_EQ(WZ_SkillTool::GetMijiArrValue({.ustBreach = 1, .ustAdvanced = 3}, row, 0), 60);
  modules.Analyze("skill_version|1");
  EXPECT_EQ(WZ_SkillTool::GetMijiArrValue({.ustBreach = 1, .ustAdvanced = 0}, row, 0), 48);
  EXPECT_EQ(WZ_SkillTool::GetMijiArrValue_NextPinjie({.ustBreach = 1, .ustAdvanced = 0}, row, 0), 50);
  EXPECT_EQ(WZ_SkillTool::GetMijiArrValue({}, row, 3), 0);
}

TEST_F(HeroesTest, AManualIsLearnedOnceAndNeedsRoom) {
  using Row = CMartialCheatsPair;
  LoadTable("MartialCheats",
            TableRow<Row>({{"MijiId", "1"}, {"ItemId", "500"}, {"MartialTyp", "1"}, {"UnlockSkills", "1000*1"}}));
  CItemSkill row = Skill(1000, 1);
  row.sNeedRepair[0] = {eProficient_JianShu, 10};
  LoadItems(row);
  Cfg_Data::Instance().m_mapTesk_Wuxue_UnlockSlots.Add(0, 1);
  BagSlots::Get().itemCount = [](uint32_t id) { return id == 500 ? 1 : 0; };
  const CMartialCheatsPair& manual = *CMartialCheatsTable::GetMartialCheatsPair(1);

  TESKHeroInfo info = Info(1);
  EXPECT_FALSE(WZ_SkillTool::CanLearnMijiSkill(manual, CHero(info), false));
  info.ustKungFuRepair[eProficient_JianShu] = 10;
  EXPECT_TRUE(WZ_SkillTool::CanLearnMijiSkill(manual, CHero(info), false));
  EXPECT_TRUE(WZ_SkillTool::CanLearnMijiSkill(manual, CHero(info), true)); // the one in the bag could be activated
  info.vCharSkill[3].ustSkillID = 1000;
  EXPECT_FALSE(WZ_SkillTool::CanLearnMijiSkill(manual, CHero(info), false));
  EXPECT_EQ(WZ_SkillTool::GetHeroMijiSkill_byMijiID(CHero(info), 1).ustSkillID, 1000);
}

TEST_F(HeroesTest, RefinementRaisesEquipmentByTensOrByLevel) {
  CItemEquip sword;
  sword.ustItemID = 7701;
  sword.ucItemType = ITEMTYPE_ARMOUR;
  sword.ustQuality_Max = 3;
  sword.sAddAttrValue[0] = {1, 100, 1, 10, 100, 1000};
  sword.sAddAttrValue[0].aryAddAttrValue[24] = 1;
  sword.sAddAttrValue[1] = {1, 5}; // the same attribute once more
  Cfg_Data::Instance().m_mapTesk_Equip_AdddAttri_JingLiangCfg[2] = 1.5f;
  const struct {
    uint8_t type;
    int32_t level, attack;
  } cases[] = {{1, 0, 105}, {1, 25, 715}, {1, 41, 105}, {2, 0, 158}, {2, 25, 160}, {3, 0, 0}};
  for (const auto& [type, level, attack] : cases) {
    sword.ucAddAttriCalcType = type;
    LoadItems(sword);
    EXPECT_EQ(GetEquipJingLianAddAttribute(7701, level, 2)[1], attack) << int{type} << " " << level;
  }
}
