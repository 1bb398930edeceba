// Companion pets as the player uses them, answered by the sample server.
#include "game/data/equip_values.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/pets/pet_store.h"
#include "game/features/pets/pet_window.h"
#include "game/tables/text_ids/heroes.h"
#include "game/world/main_role_player.h"
#include "net/messages/pets.h"
#include "tests/support/content_play_test.h"

using namespace orvane;
using testing::HasSubstr;
using testing::Not;

namespace {

constexpr eAllUIs kPet = eUI_WZ_APet, kSheet = eUI_WZ_GameMain_Profile;
constexpr int64_t kFox = 501; // of level 12 and grade 2

struct PetsTest : ContentPlayTest {
  PetsTest() {
    FindLogic(eUI_WZ_GameMain)->Open(2);
    WZ_APetDataNet::Req_WZ_APet_Wear(kFox, Main().OnlyID());
    Frames(0.1);
  }
  static CHero& Main() { return *GameHeroMgr::GetInstance().GetMainHero(); }
  static const STesk_AttributePetData& Fox() { return *WZ_APetMgr::Instance().GetAPetData(kFox); }
  static SCharOtherDataClient_9& Record() { return CMainRolePlayer::Get()->m_values.Features(); }
  // As if the server had told it.
  static void Make(STesk_AttributePetData pet) { WZ_APetMgr::Instance().SyncData_AttributePetData(1, pet); }
  void Press(std::string_view button) {
    Click(kPet, button);
    Frames(0.1); // for the answers
  }
  int Count(int type) const { return static_cast<int>(std::ranges::count(SentTypes(), type)); }
};

} // namespace

TEST_F(PetsTest, ItsFoodRaisesItAndItsHero) {
  Click(kSheet, "Button_APet");
  ASSERT_TRUE(FindLogic(kPet)->IsShow());
  EXPECT_THAT(Text(kPet, "Label_APetName"), HasSubstr("小白狐+2[-]"));
  Press("Button_Upgrade_Level");
  EXPECT_THAT(Text(kPet, "Label_NeedItemCount"), HasSubstr("600[-]/13"));
  const uint32_t power = Main().GetFight();
  Press("Button_UpgradeLevel_Submit");
  EXPECT_EQ(Fox().stLevel, 13);
  EXPECT_EQ(Record().nPetLevelupItemNum, 587);
  EXPECT_GT(Main().GetFight(), power);
  EXPECT_THAT(Text(kPet, "Label_NeedItemCount"), HasSubstr("587[-]/14")); // it stays, for the next one
  Press("Button_CloseMask_Upgrade");

  Press("Button_Upgrade_GradeLevel");
  EXPECT_THAT(Text(kPet, "Label_UpgradeGradeLevel_TianFu2_Att"), HasSubstr("[676363]")); // not learned yet
  Press("Button_UpgradeGradeLevel_Submit");
  EXPECT_EQ(Fox().stGradeLevel, 3);
  EXPECT_EQ(Record().nPetGradelvItemNum, 57);
  EXPECT_THAT(Text(kPet, "Label_UpgradeGradeLevel_TianFu1_Att"), HasSubstr("[478C18]护主"));
  Record().nPetGradelvItemNum = 3;
  Press("Button_UpgradeGradeLevel_Submit");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_MarrialConvert_Err12));
  EXPECT_EQ(Count(Msg_C_S_Req_TESK_APet_Upgrade_GradeLevel::Type), 1);
}

TEST_F(PetsTest, AtTheTopNothingIsAsked) {
  Click(kSheet, "Button_APet");
  auto pet = Fox();
  pet.stLevel = 30, pet.stGradeLevel = 10;
  Make(pet);
  for (const auto& [open, submit, full] :
       {std::array{"Button_Upgrade_Level", "Button_UpgradeLevel_Submit", "Label_UpgradeLevel_MaxLevel"},
        {"Button_Upgrade_GradeLevel", "Button_UpgradeGradeLevel_Submit", "Label_UpgradeGradeLevel_MaxLevel"}}) {
    Press(open);
    EXPECT_TRUE(IsSeen(kPet, full));
    EXPECT_FALSE(IsSeen(kPet, submit));
    EXPECT_FALSE(IsSeen(kPet, "UpgradeNeedItem"));
    Press("Button_CloseMask_Upgrade");
  }
  const std::string lastTalent = Text(kPet, "Label_UpgradeGradeLevel_TianFu1_Att");
  EXPECT_THAT(lastTalent, HasSubstr("[478C18]"));
  EXPECT_EQ(Text(kPet, "Label_UpgradeGradeLevel_TianFu2_Att"), lastTalent);
  pet.byAttPetCsvID = 2, pet.stGradeLevel = 1; // a kind with one attribute
  Make(pet);
  Press("Button_Upgrade_GradeLevel");
  EXPECT_THAT(Text(kPet, "Label_UpgradeGradeLevel_BastAtt1_Now"), HasSubstr("速度"));
  EXPECT_EQ(Text(kPet, "Label_UpgradeGradeLevel_BastAtt2_Now"), "");
  pet.byAttPetCsvID = 99; // of which there is nothing to tell
  Make(pet);
  Frame();
}

TEST_F(PetsTest, ItIsTakenOff) {
  WZ_APetDataNet::Req_WZ_APet_Show(kFox);
  Frames(0.1);
  const int32_t attack = Main().GetFightAttribute(eFightingLV2_sAttack);
  Click(kSheet, "Button_APet");
  Press("Button_UnWear");
  EXPECT_EQ(WZ_APetMgr::Instance().NowShowAPetOnlyID(), 0);
  EXPECT_EQ(Fox().n64MasterHeroOnlyID, 0);
  EXPECT_FALSE(IsSeen(kPet, "Button_UnWear"));
  EXPECT_LT(Main().GetFightAttribute(eFightingLV2_sAttack), attack);
  Press("Button_Change");
  EXPECT_FALSE(FindLogic(kPet)->IsShow());
  EXPECT_TRUE(IsSeen(kSheet, "Panel_SelectorAPet"));
  Click(kSheet, "Button_Summon");
  Frames(0.5);
  EXPECT_TRUE(WZ_APetMgr::Instance().GetAPetDataByMasterHeroOnlyID(Main().OnlyID()));
  EXPECT_FALSE(IsSeen(kSheet, "Button_Summon")) << "it is with him already";
}

TEST_F(PetsTest, OneThatIsForSaleCanOnlyBeLookedAt) {
  auto* window = WZ_APetLogic::GetInstance();
  window->ShowBaseInfo(2, true);
  Frame();
  EXPECT_THAT(Text(kPet, "Label_APetName"), Not(HasSubstr("+")));
  for (const char* button : {"Button_UnWear", "Button_Change", "Button_Upgrade_Level", "Button_Upgrade_GradeLevel"})
    EXPECT_FALSE(IsSeen(kPet, button)) << button;
  EXPECT_EQ(Find(kPet, "Table_BaseAtt")->GetComponentsBelow<PetLine>().size(), 1u);
  window->ShowBaseInfo(99, true); // there is none
  window->ShowOrHide(99, true, false);
  EXPECT_FALSE(window->IsShow());
}
