// Buying recipes and melting equipment down, answered by the sample server.
#include "game/features/home/book_store_window.h"
#include "game/features/home/smelt_window.h"
#include "game/features/items/item_bag.h"
#include "game/features/reply_row.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/home.h"
#include "game/ui/ui_message_manager.h"
#include "game/world/main_role_player.h"
#include "net/messages/hero_requests.h"
#include "tests/support/client_test.h"
#include "tests/support/places.h"
#include "tools/sample_server/sample_bag.h"

using namespace orvane;

namespace {

constexpr eAllUIs kStore = eUI_WZ_Home_BookStore, kFurnace = eUI_WZ_Home_Smelt;

struct HomeShopsTest : PlayTest {
  HomeShopsTest() {
    LoadContentTables();
    CItemDetail::GetTheItemDetail().Load(*Folder(InBuild("loose_content/config/ini")).Read("item.pak"));
    Frame();
  }
  static SceneObject* Object(eAllUIs window, std::string_view name) {
    return FindLogic(window)->GetRootObj()->FindBelow(name);
  }
  static std::vector<Entry_BookItemCtrl*> Books() {
    return Object(kStore, "Grid_BookList")->GetComponentsBelow<Entry_BookItemCtrl>();
  }
  static std::vector<int32_t> BookIds() {
    std::vector<int32_t> ids;
    for (const Entry_BookItemCtrl* book : Books()) ids.push_back(book->BookID);
    return ids;
  }
  void Press(SceneObject* object) { // wherever it scrolled to
    UIMessageManager::GetInstance().OnClick(object);
    Frames(0.5); // for toasts to follow each other
  }
};

struct SmeltingTest : HomeShopsTest {
  SmeltingTest() {
    CItemBag2& bag = CItemBag2::GetInstance();
    SampleBag& server = m_socket.Player().Part<SampleBag>();
    server.slots.assign(server.slots.size(), SCharItem());
    int32_t place = 0;
    for (int affixes : {5, 0, 3, 1, 2, 1, 4, 3, 2, 1, 3, 3}) server.slots[place++] = SampleBag::MakeWorn(7707, affixes);
    server.slots[3].equipdata.m_nIntensifyLevelES = 11; // ten levels for one stone each, the eleventh for more
    server.slots[3].equipdata.m_nIntensifyHedgeLevel = 9;
    bag.CreateFromData(server.slots, bag.GetNowBagSize());
    FindLogic(kFurnace)->Open(0);
  }
  static std::map<uint16_t, int64_t> Preview() {
    std::map<uint16_t, int64_t> materials;
    if (!Object(kFurnace, "Panel_ResultInfo")->ActiveInHierarchy()) return materials;
    for (const auto* row : Object(kFurnace, "Grid_SmeltPreviewItems")->GetComponentsBelow<Entry_SmeltPreviewItemCtrl>())
      materials[row->ItemID] =
          ParseNumber<int64_t>(row->Object().FindBelow("base_cnt")->GetComponent<Label>()->Text()).value_or(-1);
    return materials;
  }
  Array<int64_t, 8> Smelted() const { return Sent<Msg_C_S_Req_Tesk_Smelt>().lstItemOnlyID; }
};

} // namespace

TEST_F(HomeShopsTest, ABookIsBoughtAfterAQuestionAndGoesToTheEnd) {
  FindLogic(kStore)->Open(0);
  ASSERT_EQ(BookIds(), std::vector({3, 1, 2, 4})); // the one that he lacks, then by level
  Click(kStore, "Button_Buy");
  ReadBox("Button_No");
  EXPECT_FALSE(CMainRolePlayer::Get()->m_features.IsLearnEquipBook(3));
  Click(kStore, "Button_Buy");
  Press(Object(kStore, "RadioButton_Alchemy")); // the question is about the blueprint all the same
  ReadBox("Button_Yes");
  Frames(0.2);
  EXPECT_TRUE(CMainRolePlayer::Get()->m_features.IsLearnEquipBook(3));
  EXPECT_FALSE(CMainRolePlayer::Get()->m_features.IsLearnElixirBook(3));
  Press(Object(kStore, "RadioButton_Smith"));
  EXPECT_EQ(BookIds(), std::vector({1, 2, 3, 4}));
  for (const Entry_BookItemCtrl* book : Books()) EXPECT_FALSE(book->Button_Buy.GetObject()->ActiveSelf());
}

TEST_F(HomeShopsTest, WhatIsTooDearOrTooHighIsNotSold) {
  FindLogic(kStore)->Open(0);
  Press(Object(kStore, "RadioButton_Page4")); // locked, but its books can be looked at
  ASSERT_EQ(BookIds(), std::vector({11, 12}));
  Press(Books()[0]->Button_Buy);
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_BookStore_Buy_Tip3));
  EXPECT_FALSE(Books()[1]->Button_Buy.GetObject()->ActiveSelf());
  Press(Books()[1]->Button_Buy);
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_BookStore_Buy_Tip1));
  EXPECT_EQ(ReadBox(), "");

  Press(Books()[0]->Button_Info);
  const auto held = [] { return Object(kStore, "Label_SmithMaterial1Num")->GetComponent<Label>()->Text(); };
  const std::string before = held();
  const SCharItem ore = SampleBag::Make(FindRecipe(CraftKind::Smith, 11)->MaterialFor(0), 77);
  CItemBag2::GetInstance().CreateFromData({&ore, 1}, 1);
  FindLogic(kStore)->OnDataChanged();
  EXPECT_NE(held(), before);
}

TEST_F(PlayTest, ARecipeThatIsMissingLeadsToItsShelf) {
  std::string rows;
  for (int id = 20; id < 80; id++) rows += std::to_string(id) + ",0,2,1,5,,1,1,1,1,,,,,,,\n";
  LoadTable("Book_Elixir_wz", rows);
  auto* store = WZ_Home_BookStoreLogic::GetInstance();
  const ScrollView* view = store->GetRootObj()->FindBelow("Grid_BookList")->GetComponentAbove<ScrollView>();
  const auto scrolledTo = [&](int32_t id) {
    store->ShowBook(*FindRecipe(CraftKind::Alchemy, id));
    Frame();
    return view->BarValue(true);
  };
  EXPECT_EQ(scrolledTo(20), 0);
  EXPECT_GT(scrolledTo(40), 0.2f);
  EXPECT_LT(scrolledTo(40), 0.5f);
  EXPECT_EQ(scrolledTo(79), 1); // not past the end
}

TEST_F(SmeltingTest, TheFurnaceGivesWhatItPromises) {
  EXPECT_TRUE(Preview().empty());
  Click(kFurnace, "Button_AutoFill");
  const auto promised = Preview();
  // three pieces with one affix, two with two, three with three; and two levels of refining
  EXPECT_EQ(promised, (std::map<uint16_t, int64_t>{{5841, 3 * 2 + 2 * 4 + 1 + 2}, {5842, 3 + 1}}));
  for (const auto& [id, count] : promised) EXPECT_EQ(CItemBag2::GetInstance().GetItemCount(id), 0);
  Frames(0.4); // a double click would only fill it
  Click(kFurnace, "Button_StartSmelt");
  Frames(0.2);
  for (const auto& [id, count] : promised) EXPECT_EQ(CItemBag2::GetInstance().GetItemCount(id), count) << id;
  EXPECT_TRUE(Object(kFurnace, "Button_AutoFill")->ActiveInHierarchy());
  EXPECT_TRUE(Preview().empty());
}

TEST_F(SmeltingTest, APieceLiesInOnePlaceAndOneThatIsGoneIsSentAllTheSame) {
  const auto pieces = [] { return Object(kFurnace, "Grid_EntryList")->GetComponentsBelow<Entry_SmeltMaterialCtrl>(); };
  Click(kFurnace, "Button_SmithItem1");
  ASSERT_EQ(pieces().size(), 12u); // those without affixes, too
  const int64_t weakest = pieces().front()->ItemOnlyId;
  Press(&pieces().front()->Object());
  Click(kFurnace, "Button_SmithItem8");
  std::vector<SCharItem> left = m_socket.Player().Part<SampleBag>().slots;
  left[0] = {};
  CItemBag2::GetInstance().CreateFromData(left, CItemBag2::GetInstance().GetNowBagSize());
  FindLogic(kFurnace)->OnDataChanged();
  EXPECT_EQ(pieces().size(), 11u); // one has just gone
  Press(&pieces().front()->Object());
  Click(kFurnace, "Button_StartSmelt");
  EXPECT_EQ(Smelted(), (Array<int64_t, 8>{0, 0, 0, 0, 0, 0, 0, weakest}));
}
