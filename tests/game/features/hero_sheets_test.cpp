// A hero's attributes, elixirs, meridians and companions as the player uses them, answered by the sample server.
#include "game/data/cfg_data.h"
#include "game/data/equip_values.h"
#include "game/data/system_common.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/costs.h"
#include "game/features/items/item_bag.h"
#include "game/features/pets/pet_store.h"
#include "game/features/profile/attribute_tips.h"
#include "game/features/profile/elixir_window.h"
#include "game/features/profile/formation_window.h"
#include "game/features/profile/profile_window.h"
#include "game/world/main_role_player.h"
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "tests/support/client_test.h"
#include "tests/support/places.h"

using namespace orvane;

namespace {

struct HeroSheetsTest : PlayTest {
  static constexpr uint16_t kNeedle = 5754, kMoxa = 5755, kTonic = 5708, kCharm = 60053, kSwordSkill = 1240,
                            kSword = 3001;

  HeroSheetsTest() {
    for (const char* table : {"Hero", "HeroJingMai_wz", "HeroXueWei_wz", "MartialCheats", "Weapon", "AttributePet_wz"})
      LoadContentTable(table);
    SystemCommon::Instance().LoadXML(*Folder(InBuild("loose_content/config/config")).Read("SystemCommon.xml"));
    const auto thing = [](uint16_t id, uint8_t type, int32_t use = 0) {
      return CItemCommon{.ustItemID = id,
                         .strItemName = "物",
                         .ustLevel = 1,
                         .ucItemType = type,
                         .bExclusive2 = 1,
                         .nAddResult_Type = use,
                         .nAddResult_VarType = 1,
                         .nAddResult_Var = 8,
                         .nLimitUseCount = 10};
    };
    CItemSkill skill;
    skill.ustItemID = kSwordSkill;
    skill.ucItemType = ITEMTYPE_SKILL;
    skill.nMijiId = 1;
    LoadItems(thing(kNeedle, ITEMTYPE_OTHER), thing(kMoxa, ITEMTYPE_OTHER), thing(kCharm, ITEMTYPE_OTHER),
              thing(kTonic, ITEMTYPE_RESTORE, 6), skill);
    FindLogic(eUI_WZ_GameMain)->Open(2);
    Frame();
  }
  static CHero& Main() { return *GameHeroMgr::GetInstance().GetMainHero(); }
  static int64_t Held(uint16_t id) { return CItemBag2::GetInstance().GetItemCount(id); }
  static std::string Text(eAllUIs window, std::string_view label) {
    const SceneObject* object = FindLogic(window)->GetRootObj()->FindBelow(label);
    const Label* found = object ? object->GetComponent<Label>() : nullptr;
    return found ? found->Text() : "no label";
  }
  static bool IsSeen(eAllUIs window, std::string_view widget) {
    return FindLogic(window)->GetRootObj()->FindBelow(widget)->ActiveInHierarchy();
  }
};

} // namespace

TEST_F(HeroSheetsTest, PointsAreSpentOnceTheyAreConfirmed) {
  constexpr eAllUIs kWindow = eUI_WZ_Profile_Attribute;
  const int32_t before = Main().GetBaseAttribute(enumBase_BiLi), free = Main().m_HeroInfo.ustAssignPoint;
  Click(eUI_WZ_GameMain_Profile, "Button_Attribute");
  EXPECT_FALSE(IsSeen(kWindow, "Button_SubBaseAttri1"));
  for (int i = 0; i < 3; i++) Click(kWindow, "Button_AddBaseAttri1");
  Click(kWindow, "Button_SubBaseAttri1");
  for (int32_t place = 1; place >= 0; place--) { // both have learned something in a battle
    Msg_S_C_Ack_Tesk_HeroData_Single learned;
    learned.info =
        GameHeroMgr::GetInstance().FindHero(GameHeroMgr::GetInstance().GetBattleHeroIDByIndex(place))->m_HeroInfo;
    learned.info.nExp++;
    Receive(learned);
    Frame();
  }
  EXPECT_EQ(Text(kWindow, "Label_LeftAttPointNum"), std::to_string(free - 2));
  EXPECT_THAT(Text(kWindow, "Label_BaseAttri1"), testing::HasSubstr("+2"));
  EXPECT_THAT(Text(kWindow, "Label_FightAttr1"), testing::HasSubstr(" +"));
  EXPECT_EQ(Main().m_HeroInfo.ustAssignPoint, free);
  Click(kWindow, "Button_Confirm");
  Frame();
  EXPECT_EQ(Main().m_HeroInfo.ustAssignPoint, free - 2);
  EXPECT_GT(Main().GetBaseAttribute(enumBase_BiLi), before);
  EXPECT_FALSE(IsSeen(kWindow, "Button_SubBaseAttri1")); // nothing is left to be taken back

  const int64_t charms = Held(kCharm);
  Click(kWindow, "Button_Reset");
  ReadBox("Button_Yes");
  Frame();
  EXPECT_EQ(Main().m_HeroInfo.ustAssignPoint, free);
  EXPECT_EQ(Held(kCharm), charms - 1); // above level 30 it has its price

  Cfg_Data::Instance().m_dictHeroHealthStatus[0] = 1;
  Cfg_Data::Instance().m_dictHeroHealthCoefficient[0] = 100; // he is well
  int attack = 0, gain = 0;                                  // as the window foretells it
  for (int i = 0; i < 9; i++) Click(kWindow, "Button_AddBaseAttri1");
  ASSERT_EQ(std::sscanf(Text(kWindow, "Label_FightAttr1").c_str(), "%d +%d", &attack, &gain), 2);
  Click(kWindow, "Button_Confirm");
  Frame();
  EXPECT_NEAR(Main().GetFightAttribute(eFightingLV2_sAttack), attack + gain, 3); // both round
}

TEST_F(HeroSheetsTest, AHeldButtonGoesOnUntilTheLastPoint) {
  Click(eUI_WZ_GameMain_Profile, "Button_Attribute");
  const int32_t free = Main().m_HeroInfo.ustAssignPoint;
  Frame();
  Press(FindLogic(eUI_WZ_Profile_Attribute)->GetRootObj()->FindBelow("Button_AddBaseAttri2"));
  Frames(4);
  Release();
  EXPECT_EQ(Text(eUI_WZ_Profile_Attribute, "Label_LeftAttPointNum"), "0");
  EXPECT_THAT(Text(eUI_WZ_Profile_Attribute, "Label_BaseAttri2"), testing::HasSubstr("+" + std::to_string(free)));
}

TEST_F(HeroSheetsTest, AnElixirIsTakenAsOftenAsHeMay) {
  constexpr eAllUIs kWindow = eUI_WZ_Profile_DanYao;
  Click(eUI_WZ_GameMain_Profile, "Button_Attribute");
  Click(eUI_WZ_Profile_Attribute, "Button_FightAttr_Restore");
  ASSERT_EQ(Held(kTonic), 15);
  EXPECT_EQ(Text(kWindow, "Label_UseCount"), "0/10");
  Click(kWindow, "Button_UseAll"); // one at a time
  Click(kWindow, "Button_Use");
  Frame();
  EXPECT_EQ(Text(kWindow, "Label_UseCount"), "1/10");
  Click(kWindow, "Button_UseAll");
  Frames(0.3);
  Click(kWindow, "Button_Use");
  Frame();
  EXPECT_EQ(Held(kTonic), 5);
  EXPECT_TRUE(IsSeen(kWindow, "Label_CanUseFull"));
  EXPECT_FALSE(IsSeen(kWindow, "Button_Use"));
}

TEST_F(HeroSheetsTest, AMeridianIsOpenedAndGrowsThroughItsLayers) {
  auto& vein = Main().m_HeroInfo.vJingMai;
  Click(eUI_WZ_GameMain_Profile, "Button_HeroVein");
  FindLogic(eUI_WZ_Profile_Vein)->Open(2);
  Click(eUI_WZ_Profile_Vein, "Button_UnlockVein");
  Frames(0.4); // the next press is no double click
  EXPECT_EQ(vein[1].nCeng, 1);

  Click(eUI_WZ_Profile_Vein, "Button_UpgradeVein");
  const int64_t power = Main().GetFight();
  for (int point = 1; point <= eCI_JingMai_XueWei; point++) {
    Click(eUI_WZ_Profile_VeinAcupoint, "Button_Upgrade");
    Frames(0.4); // the next press is no double click
  }
  EXPECT_EQ(vein[1].nCeng, 2);
  EXPECT_EQ(vein[1].nXueWei, 0);
  EXPECT_GT(Main().GetFight(), power);
  Frames(2); // the end of the layer is shown for a while
  Click(eUI_WZ_Profile_VeinAcupoint, "Button_Upgrade");
  Frame();
  EXPECT_EQ(vein[1].nXueWei, 1);
}

TEST_F(HeroSheetsTest, TipsTellWhereAValueComesFrom) {
  DataWeight::SStoreIntData& attack = Main().m_HeroInfo.m_FightLV2.sAttack;
  attack = {.nbase = 120, .item_extra = 30, .auras_extra = 5};
  const std::string tips = GetAttrTips(Main(), eTips_Add_Attack);
  EXPECT_EQ(std::ranges::count(tips, '\n'), 3) << tips;
  for (const char* part : {"120", "30", "5"}) EXPECT_THAT(tips, testing::HasSubstr(part));
  EXPECT_EQ(std::ranges::count(GetDetailAttrTips(Main()), '\n'), 14);
  EXPECT_EQ(GetAttrDesc(eTips_Profile_Add_HP), GetAttrDesc(eTips_Add_HP));
}

TEST_F(HeroSheetsTest, APetIsWornByOneHero) {
  const WZ_APetMgr& pets = WZ_APetMgr::Instance();
  ASSERT_EQ(pets.GetAPetDatas().size(), 2u);
  WZ_GameMain_ProfileLogic::GetInstance()->ShowAPetSelector();
  Click(eUI_WZ_GameMain_Profile, "Button_Summon");
  Frame();
  ASSERT_TRUE(pets.GetAPetDataByMasterHeroOnlyID(Main().OnlyID()));
  EXPECT_EQ(pets.GetAPetDataByMasterHeroOnlyID(Main().OnlyID())->stLevel, 12); // the best that was free
  WZ_GameMain_ProfileLogic::GetInstance()->ShowAPetSelector();
  Click(eUI_WZ_GameMain_Profile, "Button_CloseSelectorAPet");
  Click(eUI_WZ_GameMain_Profile, "Button_APet_Show");
  EXPECT_EQ(pets.NowShowAPetOnlyID(), 501);
  Frame();
  EXPECT_FALSE(IsSeen(eUI_WZ_GameMain_Profile, "Button_APet_Show"));
}

TEST_F(HeroSheetsTest, AnotherDivineWeaponIsChosen) {
  const auto chosen = [] { return CMainRolePlayer::Get()->m_values.Features().sWeaponData.bySelectID; };
  FindLogic(eUI_WZ_GameMain)->Open(4);
  Click(eUI_WZ_HeroBattle, "Weapon");
  const auto rows = FindLogic(eUI_WZ_HeroBattle)->GetRootObj()->GetComponentsBelow<Item_WeaponInfoCtrl>();
  ASSERT_EQ(rows.size(), 4u);
  EXPECT_EQ(rows[0]->WeaponID, chosen());
  WindowTest::Click(rows[1]->Button_Exchange);
  Frame();
  EXPECT_EQ(chosen(), 5);
}

TEST_F(HeroSheetsTest, TheLineUpTellsOfWeapons) {
  CItemEquip sword;
  sword.ustItemID = kSword;
  sword.ucItemType = ITEMTYPE_WEAPON;
  sword.stEquipClass = 3;
  LoadItems(sword);
  Main().m_HeroInfo.vEquip[0].itembaseinfo.ustItemID = kSword;
  FindLogic(eUI_WZ_GameMain)->Open(4);
  const auto rows = FindLogic(eUI_WZ_HeroBattle)->GetRootObj()->GetComponentsBelow<WZ_HeroBattleItemCtrl>();
  ASSERT_FALSE(rows.empty());
  EXPECT_EQ(rows[0]->Sprite_EquipType->SpriteName(), "Weapon_Jian");
}

TEST_F(HeroSheetsTest, SkillsTakeTheirPlacesInANewOrder) {
  auto& places = Main().m_HeroInfo.vCharSkill;
  places = {};
  const auto put = [&](int place, uint16_t id) { places[static_cast<size_t>(place)].ustSkillID = id; };
  CItemSkill battle, other;
  battle.ustItemID = 1001, other.ustItemID = 1003;
  battle.ucItemType = other.ucItemType = ITEMTYPE_SKILL;
  CItemSkill second = battle;
  second.ustItemID = 1002;
  other.stSkillType = 3;
  LoadItems(battle, second, other);
  put(1, 1001), put(2, 1003), put(4, 1002);
  m_socket.m_peer = nullptr;
  const auto ask = [&](std::initializer_list<uint16_t> order) {
    m_socket.m_sent.clear();
    WZ_HeroDataNet::Send_C_S_Hero_Miji_Queue(Main().OnlyID(), std::vector(order));
    Frame();
    return !m_socket.m_sent.empty();
  };
  EXPECT_FALSE(ask({1001, 1002})); // as it is
  EXPECT_FALSE(ask({1002}));
  EXPECT_FALSE(ask({1002, 1002}));
  EXPECT_TRUE(ask({1002, 1001}));
  const auto sent = Sent<Msg_C_S_Req_Tesk_Miji_Queue>().lstSkillID;
  EXPECT_THAT(std::vector(sent.begin(), sent.begin() + 5), testing::ElementsAre(1002, 1001, 1003, 0, 0));
}

TEST_F(HeroSheetsTest, WhatIsMissingIsSaid) {
  EXPECT_TRUE(HaveThisMoney(100));
  EXPECT_FALSE(HaveThisItem(kNeedle, Held(kNeedle) + 3));
  Frame();
  EXPECT_THAT(Toast(), testing::HasSubstr("*3"));
  std::vector<uint16_t> ids = {kNeedle, kMoxa, kTonic};
  SortItemByNumWithQuality(ids);
  EXPECT_THAT(ids, testing::ElementsAre(kMoxa, kTonic, kNeedle));
}
