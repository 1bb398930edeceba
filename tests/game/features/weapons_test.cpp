// The divine weapons as the player uses them, answered by the sample server.
#include "game/data/equip_values.h"
#include "game/data/system_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/weapons/weapon_data.h"
#include "game/features/weapons/weapon_window.h"
#include "game/world/main_role_player.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "tests/support/client_test.h"
#include "tests/support/places.h"

using namespace orvane;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Pair;

namespace {

using Weapons = WZ_GameMain_WeaponLogic;

struct WeaponsTest : PlayTest {
  static constexpr eAllUIs kWindow = eUI_WZ_GameMain_Weapon;

  WeaponsTest() {
    for (const char* table : {"Weapon", "WeaponLevel", "WeaponStar", "WeaponForge", "SystemLimit_wz", "Hero"})
      LoadContentTable(table);
    SystemCommon::Instance().LoadXML(*Folder(InBuild("loose_content/config/config")).Read("SystemCommon.xml"));
    Weapons::GetInstance()->Open(Weapons::eType_Base);
    Frame();
  }
  static SWeaponData& Owned() { return CMainRolePlayer::Get()->m_values.Features().sWeaponData; }
  static SWeaponTemplate& Weapon(int id) { return Owned().sTemplate[id - 1]; }
  static void Hold(int32_t type, int64_t count) { CMainRolePlayer::Get()->m_values.UpdateData(type, count); }
  static const SceneObject* Find(std::string_view name) { return FindLogic(kWindow)->GetRootObj()->FindBelow(name); }
  static bool IsSeen(std::string_view name) { return Find(name)->ActiveInHierarchy(); }
  static std::string Text(std::string_view name) { return Find(name)->GetComponent<Label>()->Text(); }

  void Choose(int weapon) {
    for (Entry_WeaponIemCtrl* row : FindLogic(kWindow)->GetRootObj()->GetComponentsBelow<Entry_WeaponIemCtrl>())
      if (row->WeaponID == weapon) SendEvent(row->Object(), [](WidgetEvents& cell) { cell.OnClick(); });
  }
  void Press(std::string_view button) {
    Click(kWindow, button);
    Frames(0.4); // for the answer, and longer than a double click takes
  }
  int Count(int type) const { return static_cast<int>(std::ranges::count(SentTypes(), type)); }
};

} // namespace

TEST(WeaponSumsTest, TogetherTheyStrengthenTheHeroes) {
  DestroySingleInstances(); // with the tables that other tests have loaded
  LoadTable("Weapon", "1,a,,3,,0,,0,\n2,b,,4,,0,,0,\n");
  LoadTable("WeaponLevel", "1,,1*1|2*2|10*4|20*0,\n");
  LoadTable("WeaponStar", "1,1,5,,,0,,6*3*-5|6*9*50|6*0*50|6*1*3\n");
  SWeaponData weapons;
  const auto sums = [&](bool inBattle) {
    std::vector<std::pair<int32_t, int32_t>> all;
    for (const auto& [type, value] : GetWeaponFightPro(weapons, inBattle)) all.emplace_back(type, value);
    return all;
  };
  weapons.sTemplate[0] = {.byID = 1, .byStar = 5}; // not his yet
  weapons.sTemplate[0].sWeaponPro[0] = {10, 1, 7, 0, 0};
  EXPECT_THAT(sums(true), IsEmpty());
  weapons.sTemplate[0].ustLevel = weapons.sTemplate[1].ustLevel = 1;
  EXPECT_THAT(sums(true), ElementsAre(Pair(1, 33), Pair(2, 4), Pair(3, -5)));
  weapons.bySelectID = 1;
  weapons.sTemplate[0].sWeaponPro[3] = {-4, 12, 9, 2, -1};
  EXPECT_THAT(sums(false), ElementsAre(Pair(1, 33), Pair(2, 4), Pair(3, -5)));
  EXPECT_THAT(sums(true), ElementsAre(Pair(1, 40), Pair(2, 4), Pair(3, 1), Pair(12, 9)));
  DestroySingleInstances();
}

TEST_F(WeaponsTest, OneIsComposedOnceItsFragmentsSuffice) {
  constexpr int kReady = 4, kOneShort = 6;
  Choose(kOneShort);
  EXPECT_FALSE(IsSeen("Button_WeaponInfo"));
  EXPECT_EQ(Text("Label_CompositeNeedDebris"), "59/60");
  Press("Button_UnLock");
  EXPECT_EQ(Toast(), "碎片不足！");
  EXPECT_EQ(Count(Msg_C_S_Req_WeaponTemplate::Type), 0);

  std::vector<std::pair<std::string, int>> order; // that of the grid
  for (const auto* row : FindLogic(kWindow)->GetRootObj()->GetComponentsBelow<Entry_WeaponIemCtrl>())
    order.emplace_back(row->Object().Name(), row->WeaponID);
  std::ranges::sort(order);
  std::vector<int> ids;
  for (const auto& [name, id] : order) ids.push_back(id);
  EXPECT_THAT(ids, ElementsAre(kReady, 1, 5, 3, 2, 10, 9, 8, 7, 6));

  Choose(kReady);
  Press("Button_UnLock");
  EXPECT_EQ(Weapon(kReady).ustLevel, 1);
  EXPECT_EQ(Weapon(kReady).nDebris, 0);
  EXPECT_FALSE(IsSeen("Button_UnLock"));
  Press("Button_UpBattle");
  EXPECT_EQ(Owned().bySelectID, kReady);
  Press("Button_DownBattle");
  EXPECT_EQ(Owned().bySelectID, 0);
}

TEST_F(WeaponsTest, IronRaisesTheLevel) {
  Hold(TYPE_CharAttr_ShenBingJingTie, 600);
  Choose(5); // one level is missing before it can be refined
  Press("Button_WeaponInfo");
  EXPECT_FALSE(IsSeen("Button_Refined"));
  EXPECT_EQ(Text("Label_UpLevel_CurHuiNeng"), "16");
  EXPECT_THAT(Text("Label_UpLevel_JingTie"), HasSubstr("]600/")); // both numbers in one colour
  EXPECT_EQ(Text("Label_UpLevel_NextHuiNeng"), "18");
  Press("Button_UpLevel");
  EXPECT_EQ(Weapon(5).ustLevel, 50);
  EXPECT_EQ(Text("Label_UpLevel_WeaponLevel"), "50级");
  EXPECT_TRUE(IsSeen("Button_Refined"));

  Press("Button_Reset");
  EXPECT_THAT(ReadBox("Button_Yes"), HasSubstr("重生"));
  Frames(0.2);
  EXPECT_EQ(Weapon(5).ustLevel, 1);
  Press("Button_Reset");
  EXPECT_EQ(Toast(), "神兵尚未升级，无需重生");

  Press("Button_Back");
  Choose(3); // at the top
  Press("Button_WeaponInfo");
  for (const char* widget : {"Button_UpLevel", "Label_UpLevel_JingTie", "Label_UpLevel_NextHuiNeng"})
    EXPECT_FALSE(IsSeen(widget)) << widget;
  EXPECT_EQ(Text("Label_UpLevel_CurHuiNeng"), "34");
}

TEST_F(WeaponsTest, FragmentsAddSteps) {
  const auto lit = [] {
    std::string all; // the last two digits of their names tell size and colour
    for (int i = 1; i <= 10; i++) {
      const SceneObject* step = Find("Sprite_Starbg" + std::to_string(i));
      if (step->ActiveInHierarchy()) all += step->GetComponent<Sprite>()->SpriteName().substr(12) + " ";
    }
    return all;
  };
  Press("Button_WeaponInfo"); // of the one in battle
  Press("Button_Star");
  const struct {
    int steps;
    const char* lit;
  } cases[] = {{0, ""}, {37, "11 11 21 11 11 21 11 "}, {50, ""}, {99, "12 12 22 12 12 22 12 22 12 "}, {100, ""}};
  for (const auto& [steps, expected] : cases) {
    Weapon(1).byStar = static_cast<uint8_t>(steps);
    Weapons::GetInstance()->OnDataChanged();
    EXPECT_EQ(lit(), expected) << steps;
    EXPECT_EQ(IsSeen("Button_UpStarLevel"), steps < 100);
    EXPECT_EQ(IsSeen("Panel_StarIcon"), steps < 100);
  }
  EXPECT_THAT(Text("Label_ShowUpStarTotalProInfo"), HasSubstr("攻击"));
  Weapon(1).byStar = 39;
  Weapons::GetInstance()->OnDataChanged();
  const int32_t before = Weapon(1).nDebris;
  Press("Button_UpStarLevel");
  EXPECT_EQ(Weapon(1).byStar, 40);
  EXPECT_LT(Weapon(1).nDebris, before);
}

TEST_F(WeaponsTest, LockedEntriesStay) {
  Hold(TYPE_CharAttr_ShenBingXiLianShi, 600);
  Hold(TYPE_CharAttr_ShenBingLianJing, 2);
  Press("Button_WeaponInfo");
  Press("Button_Refined");
  const auto rows = FindLogic(kWindow)->GetRootObj()->GetComponentsBelow<Entry_ProItemCtrl>();
  ASSERT_EQ(rows.size(), 4u); // two of which may be locked
  const auto lock = [&](size_t row) { WindowTest::Click(rows[row]->Button_Lock); };
  lock(1);
  lock(2);
  lock(3);
  EXPECT_EQ(Toast(), "最多可锁定2个词条");
  EXPECT_EQ(Text("Label_EntryLockCount"), "2/4");

  const SWeaponTemplate before = Weapon(1);
  Press("Button_WeaponEntry");
  EXPECT_THAT(ReadBox("Button_No"), HasSubstr("珍稀")); // the first one would be lost
  EXPECT_EQ(Count(Msg_C_S_Req_Weapon_Refined::Type), 0);
  Press("Button_WeaponEntry");
  ReadBox("Button_Yes");
  Frames(0.4); // the next press is no double click
  EXPECT_EQ(Weapon(1).nRefinedCount, 1);
  for (size_t i : {1u, 2u}) EXPECT_EQ(Weapon(1).sWeaponPro[i].nAddPro1, before.sWeaponPro[i].nAddPro1);

  Hold(TYPE_CharAttr_ShenBingLianJing, 1);
  Press("Button_WeaponEntry");
  EXPECT_EQ(Toast(), "消耗道具不足！");
  Press("Button_Details");
  Press("Button_Refined"); // begins anew
  EXPECT_EQ(Text("Label_EntryLockCount"), "0/4");
}

TEST_F(WeaponsTest, NobodyPaysForAnotherRefinementBeforeHeHasSeenTheFirst) {
  Hold(TYPE_CharAttr_ShenBingXiLianShi, 600);
  Press("Button_WeaponInfo");
  Press("Button_Refined");
  m_socket.m_peer = nullptr; // the answer is under way
  for (int press = 0; press < 2; press++) {
    Press("Button_WeaponEntry");
    ReadBox("Button_Yes");
    Weapons::GetInstance()->OnDataChanged(); // by other news
  }
  EXPECT_EQ(Count(Msg_C_S_Req_Weapon_Refined::Type), 1);
}

TEST_F(WeaponsTest, TheForgeIsAskedOnceItsFireHasBurnt) {
  Hold(TYPE_CharAttr_ShenBingKuangshi, 3);
  Hold(TYPE_CharAttr_ShenBingGjKuangshi, 0);
  Press("Button_Forge");
  Press("Button_Advanced");
  Press("Button_SelMakeNum");
  EXPECT_EQ(Toast(), "焱令数量不足！");
  Press("Button_CloseMakeNum");

  Press("Button_Ordinary");
  auto* input = Find("Input_SelNum")->GetComponent<TextInput>();
  const struct {
    const char *typed, *shown;
  } cases[] = {{"0", "1"}, {"2", "2"}, {"255", "3"}, {"256", "3"}, {"x", "3"}, {"-1", "3"}};
  for (const auto& [typed, shown] : cases) {
    input->SetValue(typed);
    input->OnChange().Call();
    EXPECT_EQ(input->Value(), shown) << typed;
  }
  Press("Button_DecMakeNum");
  EXPECT_EQ(input->Value(), "2");
  Press("Button_SelMakeNum");
  EXPECT_FALSE(IsSeen("Button_Ordinary"));
  EXPECT_EQ(Count(Msg_C_S_Req_Weapon_Forge::Type), 0);
  Frames(3);
  EXPECT_EQ(Count(Msg_C_S_Req_Weapon_Forge::Type), 1);
  EXPECT_EQ(Sent<Msg_C_S_Req_Weapon_Forge>().byCount, 2);
  EXPECT_TRUE(IsSeen("Panel_MakeResult"));
  EXPECT_EQ(FindLogic(kWindow)->GetRootObj()->GetComponentsBelow<Entry_MakeResultItemCtrl>().size(), 2u);
}

TEST_F(WeaponsTest, AForgeThatWaitsIsNotTheNextCharacters) {
  Hold(TYPE_CharAttr_ShenBingKuangshi, 3);
  Press("Button_Forge");
  Press("Button_Ordinary");
  Press("Button_SelMakeNum");
  Press("Button_Forge_Help");
  Weapons::GetInstance()->Forget();
  Frames(3);
  EXPECT_EQ(Count(Msg_C_S_Req_Weapon_Forge::Type), 0);
  EXPECT_TRUE(IsSeen("Button_Ordinary"));
  EXPECT_FALSE(IsSeen("Panel_MakeDesc"));
}

TEST_F(WeaponsTest, WhoeverHasTheWeaponsHasTheForge) {
  uint16_t& level = GameHeroMgr::GetInstance().GetMainHero()->m_HeroInfo.nLevel;
  level = 28; // the mines lead there from 30 on
  Press("Button_Forge");
  EXPECT_TRUE(IsSeen("Panel_Forge"));
  level = 27;
  Press("Button_Forge_Weapon");
  EXPECT_EQ(Toast(), "28级开放神兵");
  EXPECT_TRUE(IsSeen("Panel_Forge"));
}

TEST_F(WeaponsTest, TenForgesAreExchanged) {
  Press("Button_Forge");
  EXPECT_EQ(Text("Label_ForgeLevel"), "1级"); // also before the first one
  Press("Button_Exchange");
  EXPECT_EQ(Count(Msg_C_S_Req_Weapon_Forge::Type), 0);
  Press("Button_Forge_Help");
  Press("Button_MakeDesc_Left");
  EXPECT_EQ(Text("Label_TitleNum"), "1级");
  Press("Button_CloseMakeDesc");
  m_socket.m_peer = nullptr;
  Owned().nForgeCount = 10;
  Press("Button_Exchange");
  EXPECT_EQ(Sent<Msg_C_S_Req_Weapon_Forge>().byType, ForgeType_Exchange);
}
