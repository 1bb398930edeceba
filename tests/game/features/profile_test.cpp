// The heroes' tab and the formation as the player uses them, answered by the sample server.
#include "game/data/equip_values.h"
#include "game/data/system_common.h"
#include "game/features/heroes/line_up.h"
#include "game/features/items/equip_choice.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_use_net.h"
#include "game/features/profile/formation_window.h"
#include "game/features/profile/profile_window.h"
#include "game/slots/hero_slots.h"
#include "game/ui/ui_message_manager.h"
#include "game/ui/window_ids/tabs.h"
#include "game/world/main_role_player.h"
#include "net/messages/hero_replies.h"
#include "platform/ui/label.h"
#include "tests/support/client_test.h"
#include "tests/support/places.h"

using namespace orvane;

namespace {

struct ProfileTest : PlayTest {
  static constexpr uint16_t kSword = 7713, kBetterSword = 7712, kGreatSword = 7703, kPill = 5701, kTea = 5709,
                            kMedicine = 5711;

  ProfileTest() {
    LoadContentTable("Hero");
    SystemCommon::Instance().m_nFightPer_Attack = 100;
    LoadItems(Sword(kSword, 10, 1), Sword(kBetterSword, 20, 1), Sword(kGreatSword, 50, 90),
              CItemCommon{.ustItemID = kPill, .ucItemType = ITEMTYPE_RESTORE, .bExclusive2 = 1, .nAddResult_Type = 1},
              Drink(kTea, emDanYaoShowType::eType_Energy), Drink(kMedicine, emDanYaoShowType::eType_Health));
    Frame();
  }
  static CItemCommon Drink(uint16_t id, emDanYaoShowType type) {
    return {.ustItemID = id,
            .ucItemType = ITEMTYPE_RESTORE,
            .bExclusive2 = 1,
            .nAddResult_Type = static_cast<int32_t>(type),
            .nAddResult_Var = 20};
  }
  static CItemEquip Sword(uint16_t id, int16_t attack, uint16_t level) {
    CItemEquip sword;
    sword.ustItemID = id;
    sword.ucItemType = ITEMTYPE_ARMOUR;
    sword.ustCanEquipPart = eWeaponPart;
    sword.ustNeedWearLevel = level;
    sword.ucAddAttriCalcType = 1;
    sword.sAddAttrValue[0].stAttrIndex = eFightingLV2_sAttack;
    sword.sAddAttrValue[0].stBaseValue = attack;
    for (uint8_t& sect : sword.abEquipProfessionReq) sect = 1;
    return sword;
  }
  static CHero& Main() { return *GameHeroMgr::GetInstance().GetMainHero(); }
  static uint16_t Weapon() { return Main().GetEquipIDByPart(eWeaponPart); }
};

} // namespace

TEST_F(ProfileTest, TheBestThatHeCanWearIsPutOn) {
  ASSERT_EQ(Weapon(), kSword);
  EXPECT_EQ(EquipsForHero(Main(), eWeaponPart).size(), 1u);
  EXPECT_EQ(EquipsForLater(Main(), eWeaponPart).size(), 1u);
  FindLogic(eUI_WZ_GameMain)->Open(2);
  Click(eUI_WZ_GameMain_Profile, "Button_AutoEquip");
  Frame();
  EXPECT_EQ(Weapon(), kBetterSword);
  EXPECT_EQ(CItemBag2::GetInstance().GetItemCount(kSword), 1);
  EXPECT_EQ(BetterEquip(Main(), eWeaponPart), nullptr);
}

TEST_F(ProfileTest, AnotherHeroIsChosenInTheRoster) {
  auto* window = WZ_GameMain_ProfileLogic::GetInstance();
  FindLogic(eUI_WZ_GameMain)->Open(2);
  Frame();
  EXPECT_EQ(window->CurOnlyHeroID(), Main().OnlyID());
  const auto rows = window->GetRootObj()->FindBelow("Grid_HeroList")->GetComponentsBelow<ProfileHeroRow>();
  ASSERT_EQ(rows.size(), GameHeroMgr::GetInstance().GetHeroList().size());
  WindowTest::Click(&rows[1]->Object());
  EXPECT_EQ(window->CurOnlyHeroID(), rows[1]->OnlyHeroID);
  EXPECT_NE(window->CurOnlyHeroID(), Main().OnlyID());
}

TEST_F(ProfileTest, WhoChoseNoFaceHasThatOfTheFirstHero) {
  Main().m_HeroInfo.ustHeroCsvID = 5;
  FindLogic(eUI_WZ_GameMain)->Open(0);
  const SceneObject* face = FindLogic(eUI_WZ_GameMain_Home)->GetRootObj()->FindBelow("HeroHeadIcon");
  EXPECT_EQ(face->Child("base_icon")->GetComponent<Sprite>()->SpriteName(), "hero_1");
}

TEST_F(ProfileTest, WhoFightsCannotBeSentAway) {
  const int64_t fighter = WZ_HeroBattleData::GetInstance().GetBattleHeroIDsList()[1];
  EXPECT_FALSE(CanDissolveHero(fighter));
  EXPECT_FALSE(CanDissolveHero(Main().OnlyID()));
  EXPECT_FALSE(CanDissolveHero(4711));

  const auto heroes = GameHeroMgr::GetInstance().GetHeroList();
  const auto idle = std::ranges::find_if(heroes, [](const CHero* hero) { return hero->IsState(eHS_Normal); });
  CHero& hero = **idle;
  hero.m_HeroInfo.vEquip = {};
  EXPECT_TRUE(CanDissolveHero(hero.OnlyID()));
  hero.m_HeroInfo.vEquip[2].itembaseinfo.nOnlyInt = 5; // something that the tables do not know
  EXPECT_FALSE(CanDissolveHero(hero.OnlyID()));
}

TEST_F(ProfileTest, AnElixirTellsWhatItDoes) {
  const struct {
    emDanYaoShowType type;
    int32_t kind, amount;
    const char* end;
  } cases[] = {{emDanYaoShowType::eType_Exp, 0, 500, " +500"},
               {emDanYaoShowType::eType_Health, 1, 20, " +20%"},
               {emDanYaoShowType::eType_Justice, 0, -5, " -5"},
               {emDanYaoShowType::eType_Justice, 1, 5, " +500%"},
               {emDanYaoShowType::eTypeDanYao_ZiZhi, 3, 8, " +3~8"}};
  for (const auto& [type, kind, amount, end] : cases) {
    const CItemCommon item{.nAddResult_VarType = kind, .nAddResult_Var = amount};
    EXPECT_THAT(ElixirEffect(item, type), testing::EndsWith(end));
  }
}

TEST_F(ProfileTest, WhatIsDrunkHelps) {
  const auto drink = [](uint16_t id) {
    WZ_Net::Send_C_S_Tesk_UseItem(id, 1, Main().OnlyID());
    Frame();
  };
  const auto& energy = CMainRolePlayer::Get()->m_values.Temporary().sEnergy.stValue;
  const int before = energy;
  drink(kTea);
  EXPECT_EQ(energy, before + 20);

  const auto medicines = CItemBag2::GetInstance().GetItemCount(kMedicine);
  ASSERT_EQ(Main().GetHealth(), 97);
  for (int i = 0; i < 3; i++) drink(kMedicine); // he is well after the first
  EXPECT_EQ(Main().GetHealth(), 100);
  EXPECT_EQ(CItemBag2::GetInstance().GetItemCount(kMedicine), medicines - 1);
}

TEST_F(ProfileTest, TheLineUpIsSavedAsItWasPutTogether) {
  SystemCommon::Instance().LoadXML(*Folder(InBuild("loose_content/config/config")).Read("SystemCommon.xml"));
  WZ_HeroBattleData& lineUp = WZ_HeroBattleData::GetInstance();
  auto* window = WZ_HeroBattleLogic::GetInstance();
  CMainRolePlayer::Get()->m_values.m_charinfo.baseinfo.aptotic.szCharacterName = "1.秦逸尘";
  FindLogic(eUI_WZ_GameMain)->Open(4);
  Frame();
  EXPECT_TRUE(window->HasAlert(0));
  const SceneObject* firstName = window->GetRootObj()->FindBelow("HeroBattlePos1")->Child("base_name");
  EXPECT_EQ(firstName->GetComponent<Label>()->Text(), "秦逸尘"); // the player's own, not that of the table
  const auto rows = window->GetRootObj()->FindBelow("Grid_HeroList")->GetComponentsBelow<WZ_HeroBattleItemCtrl>();
  for (size_t i : {1u, 3u, 4u, 0u}) { // one leaves, two join, the main hero stays
    const bool fought = lineUp.IsBattleHero(rows[i]->OnlyHeroID);
    const int64_t hero = rows[i]->OnlyHeroID;
    UIMessageManager::GetInstance().OnClick(&rows[i]->Object()); // it may be further down than the screen
    EXPECT_EQ(lineUp.IsBattleHero(hero), i == 0 || !fought) << i;
  }
  const auto wanted = lineUp.GetBattleHeroIDsList();
  HeroSlots::Get().saveFormation();
  Frame();
  Frame();
  EXPECT_EQ(GameHeroMgr::GetInstance().GetBattleHeroList(), wanted);

  Msg_S_C_Ack_Tesk_HeroData_Battle alone; // the server may decide otherwise
  alone.nOnlyHeroID[0] = Main().OnlyID();
  Receive(alone);
  Frame();
  EXPECT_EQ(window->GetUI()->Label_HeroNum->Text(), "1/5");
}
