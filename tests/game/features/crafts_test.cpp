// Alchemy and smithing as the player uses them, answered by the sample server.
#include "game/features/home/craft_window.h"
#include "game/features/items/item_bag.h"
#include "game/features/reply_row.h"
#include "game/slots/world_slots.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/home.h"
#include "game/ui/countdown_text.h"
#include "game/ui/ui_message_manager.h"
#include "game/ui/window_ids/home.h"
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "platform/random.h"
#include "tests/support/client_test.h"
#include "tests/support/places.h"
#include "tests/support/server_clock.h"
#include "tools/sample_server/sample_bag.h"

using namespace orvane;

namespace {

constexpr eAllUIs kAlchemy = eUI_WZ_Home_Alchemy, kSmithy = eUI_WZ_Home_Smith;

struct CraftsTest : PlayTest {
  CraftsTest() {
    LoadContentTables();
    CItemDetail::GetTheItemDetail().Load(*Folder(InBuild("loose_content/config/ini")).Read("item.pak"));
    Features().sAlchemyPro.Clear();
    Server().sAlchemyPro.Clear();
    SetServerClock(0);
    Frame();
  }
  ~CraftsTest() override { Random::SetSource({}); }

  static HeroFeatures& Features() { return *FeaturesOfHero(); }
  HeroFeatures& Server() { return m_socket.Player().character.otherdataclient_9; }
  static int64_t Held(uint16_t id) { return CItemBag2::GetInstance().GetItemCount(id); }
  static SceneObject* Object(eAllUIs window, std::string_view name) {
    return FindLogic(window)->GetRootObj()->FindBelow(name);
  }
  static std::string Text(eAllUIs window, std::string_view name) {
    return Object(window, name)->GetComponent<Label>()->Text();
  }
  static bool IsShown(eAllUIs window, std::string_view name) { return Object(window, name)->ActiveInHierarchy(); }
  int CountSent(int type) const { return static_cast<int>(std::ranges::count(SentTypes(), type)); }

  // The client's clock runs ahead, and for the server the jobs began earlier.
  void Pass(int seconds) {
    Server().sSmithPro.nStartTime -= seconds;
    Server().sAlchemyPro.nStartTime -= seconds;
    SetServerClock(seconds);
    Frames(0.4);
  }

  // The first recipe, which he has learned, with so many makes.
  void Start(eAllUIs window, int32_t makes) {
    const std::string word = window == kAlchemy ? "Alchemy" : "Smith";
    FindLogic(window)->Open(0);
    Click(window, "Button_ShowSelector");
    Click(window, "Button_Select" + word);
    Click(window, "Button_Start" + word);
    Object(window, "Input_SelNum")->GetComponent<TextInput>()->SetValue(std::to_string(makes));
    Click(window, "Button_SelMakeNum");
    Frames(0.1);
  }
};

} // namespace

TEST_F(CraftsTest, ElixirsAreBrewedWhileTheWindowIsClosedAndTakenOnce) {
  Random::SetSource([] { return 0x80000000u; }); // a roll of 50 %: the second quality with this material
  const int64_t pills = Held(5701), herbs = Held(5812);
  Start(kAlchemy, 2);
  ASSERT_TRUE(Features().sAlchemyPro.IsProducing());
  EXPECT_EQ(Held(5812), herbs - 6);
  EXPECT_EQ(Text(kAlchemy, "Label_Making"), "0/2");
  EXPECT_TRUE(IsShown(kAlchemy, "Slider_LeftTime"));
  Click(kAlchemy, "Button_Close");
  EXPECT_FALSE(FindLogic(kAlchemy)->HasAlert(0));

  Pass(5);
  EXPECT_TRUE(FindLogic(kAlchemy)->HasAlert(0)); // it was asked for although nobody looked
  EXPECT_EQ(CountSent(Msg_C_S_Req_Tesk_Result_Alchemy::Type), 1);
  FindLogic(kAlchemy)->Open(0);
  EXPECT_TRUE(IsShown(kAlchemy, "Panel_Result"));
  EXPECT_EQ(Text(kAlchemy, "Label_ResultNum"), "2/2");
  EXPECT_EQ(Text(kAlchemy, "Label_ResultExp"), "10");
  m_socket.m_peer = {}; // the answer takes its time
  Click(kAlchemy, "Button_ResultOk");
  FindLogic(kAlchemy)->OnDataChanged();
  EXPECT_FALSE(IsShown(kAlchemy, "Panel_Result"));
  EXPECT_EQ(CountSent(Msg_C_S_Req_Tesk_Take_Alchemy::Type), 1);
  EXPECT_EQ(Held(5701), pills);
}

TEST_F(CraftsTest, WhatTheSmithShowsIsWhatThePlayerGets) {
  Start(kSmithy, 6);
  Pass(21);
  const auto rows = Object(kSmithy, "Grid_ResultItems")->GetComponentsBelow<CraftResultRow>();
  ASSERT_TRUE(IsShown(kSmithy, "Panel_Result"));
  ASSERT_EQ(static_cast<int>(rows.size()), Features().sSmithPro.SumProduct());
  int affixes = 5;
  for (const CraftResultRow* row : rows) {
    EXPECT_LE(row->product.piece.CountAffixNum(), affixes);
    affixes = row->product.piece.CountAffixNum();
  }
  const SCharItem best = rows.front()->product.piece;
  FindLogic(kSmithy)->Open(0); // asks again, and gets the same
  Frames(0.2);
  Click(kSmithy, "Button_ResultOk");
  Frames(0.2);
  const CCharItem* got = CItemBag2::GetInstance().GetItemByOnlyeID(best.itembaseinfo.nOnlyInt);
  ASSERT_TRUE(got);
  EXPECT_EQ(got->CountAffixNum(), best.CountAffixNum());
  EXPECT_TRUE(Features().sSmithPro.IsIdle());
  EXPECT_FALSE(IsShown(kSmithy, "Panel_RankEffectInfo")); // the choice begins anew
}

TEST_F(CraftsTest, WhatDoesNotFitIntoTheBagWaits) {
  Start(kSmithy, 6);
  Pass(21);
  std::vector<SCharItem>& slots = m_socket.Player().Part<SampleBag>().slots;
  const std::vector<SCharItem> before = slots;
  for (SCharItem& slot : slots)
    if (slot.IsNull()) slot = SampleBag::Make(7701);
  Click(kSmithy, "Button_ResultOk");
  Frames(0.2);
  EXPECT_FALSE(IsShown(kSmithy, "Panel_Result")) << "nobody could go and make room";
  FindLogic(kSmithy)->OnDataChanged();
  EXPECT_FALSE(IsShown(kSmithy, "Panel_Result")) << "it does not come back by itself";
  slots = before;
  Click(kSmithy, "Button_StartSmith");
  Click(kSmithy, "Button_ResultOk");
  Frames(0.2);
  EXPECT_TRUE(Features().sSmithPro.IsIdle());
  EXPECT_FALSE(IsShown(kSmithy, "Panel_Result"));
}

TEST_F(CraftsTest, AJobWithoutAProductIsTakenByItself) {
  Random::SetSource([] { return 0u; });
  Start(kAlchemy, 1);
  Pass(2);
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_LianDanShiBai, 5));
  EXPECT_FALSE(IsShown(kAlchemy, "Panel_Result"));
  EXPECT_TRUE(Features().sAlchemyPro.IsIdle());
  EXPECT_EQ(CountSent(Msg_C_S_Req_Tesk_Take_Alchemy::Type), 1);
}

TEST_F(CraftsTest, LookingAtARecipeChoosesNothing) {
  FindLogic(kAlchemy)->Open(0);
  Click(kAlchemy, "Button_ShowSelector");
  Click(kAlchemy, "Button_SelectAlchemy");
  Click(kAlchemy, "Icon_MaterialItem1");
  auto materials = Object(kAlchemy, "Grid_EntryListMaterial")->GetComponentsBelow<MaterialRow>();
  ASSERT_EQ(materials.size(), 2u);
  ASSERT_EQ(materials[0]->MaterialID, 5811);
  WindowTest::Click(&materials[0]->Object());
  Click(kAlchemy, "Button_SelectMaterial");

  Click(kAlchemy, "Button_ShowSelector");
  const auto recipes = Object(kAlchemy, "Grid_EntryListAlchemy")->GetComponentsBelow<RecipeRow>();
  const auto sameMaterials = std::ranges::find(recipes, 5, &RecipeRow::RecipeID); // not learned; wants another herb
  ASSERT_NE(sameMaterials, recipes.end());
  UIMessageManager::GetInstance().OnClick(&(*sameMaterials)->Object());
  EXPECT_TRUE(IsShown(kAlchemy, "Button_SourceAlchemy"));
  EXPECT_FALSE(IsShown(kAlchemy, "Button_SelectAlchemy"));
  Click(kAlchemy, "Button_CloseSelectorAlchemy");
  Click(kAlchemy, "Button_StartAlchemy");
  Click(kAlchemy, "Button_SelMakeNum");
  EXPECT_EQ(Sent<Msg_C_S_Req_Tesk_Start_Alchemy>().ustAlchemyID, 1);
  EXPECT_EQ(Sent<Msg_C_S_Req_Tesk_Start_Alchemy>().ustItemID, 5811);
}

TEST_F(CraftsTest, AnOpenChoiceCountsWhatIsLeft) {
  const auto takeAll = [] {
    CItemBag2::GetInstance().CreateFromData({}, CItemBag2::GetInstance().GetNowBagSize());
    FindLogic(kAlchemy)->OnDataChanged();
  };
  FindLogic(kAlchemy)->Open(0);
  Click(kAlchemy, "Button_ShowSelector");
  EXPECT_FALSE(Text(kAlchemy, "Label_Material1Num").starts_with("0"));
  const SCharItem herb = SampleBag::Make(5812, 9);
  takeAll();
  EXPECT_TRUE(Text(kAlchemy, "Label_Material1Num").starts_with("0"));
  Click(kAlchemy, "Button_SelectAlchemy");
  CItemBag2::GetInstance().CreateFromData({&herb, 1}, 1);
  Click(kAlchemy, "Icon_MaterialItem1");
  EXPECT_FALSE(IsShown(kAlchemy, "Label_NoMaterialTips"));
  takeAll();
  EXPECT_TRUE(IsShown(kAlchemy, "Label_NoMaterialTips"));
}

TEST_F(CraftsTest, TheNextCharacterFindsAnEmptyFurnace) {
  Start(kAlchemy, 3);
  WorldSlots::Get().leave();
  Frames(10); // the job would be over
  EXPECT_EQ(CountSent(Msg_C_S_Req_Tesk_Result_Alchemy::Type), 0);
  m_socket.EnterWorld();
  Frame();
  Features().sAlchemyPro.Clear();
  FindLogic(kAlchemy)->Open(0);
  EXPECT_FALSE(IsShown(kAlchemy, "Panel_RankEffectInfo"));
}

TEST(CountdownTextTest, LeavesOutWhatIsOver) {
  const struct {
    int64_t seconds;
    const char *text, *inDays;
  } cases[] = {{9, "09秒", "09秒"},
               {125, "02分05秒", "02分05秒"},
               {3725, "01时02分05秒", "01时02分05秒"},
               {86405, "24时00分05秒", "1天00时00分05秒"}};
  for (const auto& [seconds, text, inDays] : cases) {
    EXPECT_EQ(CountdownText(seconds), text);
    EXPECT_EQ(CountdownText(seconds, true), inDays);
  }
}
