// Surplus manuals become others or martial points, with the people and the answers of the sample server.
#include "game/features/items/item_bag.h"
#include "game/features/manuals/convert_window.h"
#include "game/features/manuals/offer_window.h"
#include "game/features/manuals/recycle_window.h"
#include "game/tables/text_ids/manuals.h"
#include "game/ui/game_ui_manager.h"
#include "game/world/main_role_player.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/hero_requests.h"
#include "net/messages/item_requests.h"
#include "net/messages/world.h"
#include "net/send_request.h"
#include "tests/support/content_play_test.h"
#include "tools/sample_server/sample_bag.h"

using namespace orvane;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

constexpr eAllUIs kConvert = eUI_WZ_MijiConvert, kOffer = eUI_WZ_MijiOfferReward, kRecycle = eUI_WZ_MijiRecycle;

struct ManualsTest : ContentPlayTest {
  static constexpr uint16_t kSword = 5002, kStaff = 5003, kFists = 5004, kArmour = 5007;

  // The player's manuals are these, one stack each.
  void Have(std::initializer_list<std::pair<uint16_t, int>> manuals) {
    SampleBag& bag = m_socket.Player().Part<SampleBag>();
    std::vector<SCharItem> slots(bag.slots.size());
    size_t next = 0;
    for (const auto& [id, count] : manuals) slots[next++] = SampleBag::Make(id, count);
    bag.slots = slots;
    CItemBag2::GetInstance().CreateFromData(slots, static_cast<int32_t>(slots.size()));
  }
  void Order(Tesk_OpenClientUI window, int32_t argument) {
    MsgOpenUI order;
    order.uiFlag = window;
    order.uiEx = argument;
    Receive(order);
  }
  static int64_t Held(uint16_t id) { return CItemBag2::GetInstance().GetItemCount(id); }
  static int64_t Points() { return CMainRolePlayer::Get()->m_values.Features().m_sWuShiShopLog.nWuShiPoint; }

  std::vector<uint16_t> Offered(eAllUIs window) const { // in the selector
    std::vector<uint16_t> ids;
    for (const ManualRow* row : Find(window, "Grid_EntryList")->GetComponentsBelow<ManualRow>())
      ids.push_back(row->tips.itemId);
    return ids;
  }
  void Choose(eAllUIs window, const std::string& place, size_t row = 0) {
    Click(window, place);
    const auto rows = Find(window, "Grid_EntryList")->GetComponentsBelow<ManualRow>();
    ASSERT_GT(rows.size(), row) << place;
    SendEvent(rows[row]->Object(), [](WidgetEvents& events) { events.OnClick(); });
    Frame();
  }
};

} // namespace

TEST_F(ManualsTest, TwoManualsBecomeAnother) {
  Have({{kSword, 1}, {kStaff, 1}, {kArmour, 1}});
  Order(emWZOpenUI_MijiConvert, 77);
  EXPECT_FALSE(FindLogic(kConvert)->IsShow());
  Order(emWZOpenUI_MijiConvert, 1); // two external ones of the third rank
  EXPECT_TRUE(IsSeen(kConvert, "Button_MaterialItem2"));
  EXPECT_FALSE(IsSeen(kConvert, "Button_MaterialItem3"));
  Choose(kConvert, "Button_MaterialItem1");
  Click(kConvert, "Button_Convert");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_MarrialConvert_Err8));
  Click(kConvert, "Button_MaterialItem2");
  EXPECT_THAT(Offered(kConvert), testing::IsEmpty()); // the only one is taken already
  EXPECT_TRUE(IsSeen(kConvert, "Label_NoMartialTips"));
  Click(kConvert, "Button_CloseSelector");
  Click(kConvert, "Button_MaterialItem1");
  EXPECT_THAT(Offered(kConvert), ElementsAre(kStaff)); // where it lies it can still be chosen
  Have({{kSword, 1}, {kArmour, 1}});
  FindLogic(kConvert)->OnDataChanged();
  EXPECT_THAT(Offered(kConvert), testing::IsEmpty()); // somebody has just taken it

  Have({{kSword, 1}, {kStaff, 2}, {kArmour, 1}});
  Order(emWZOpenUI_MijiConvert, 1);
  EXPECT_FALSE(IsSeen(kConvert, "Panel_Selector"));
  Choose(kConvert, "Button_MaterialItem1");
  Choose(kConvert, "Button_MaterialItem2");
  Click(kConvert, "Button_Convert");
  Frame();
  EXPECT_FALSE(FindLogic(kConvert)->IsShow());
  EXPECT_EQ(Held(kStaff), 0);
  EXPECT_EQ(Held(kSword), 2);
}

TEST_F(ManualsTest, AConversionCanBeUsedUp) {
  for (int i = 0; i < 2; i++) {
    Have({{kSword, 1}, {kStaff, 2}});
    Order(emWZOpenUI_MijiConvert, 2);
    for (const char* place : {"Button_MaterialItem1", "Button_MaterialItem2", "Button_MaterialItem3"})
      Choose(kConvert, place);
    Click(kConvert, "Button_Convert");
    Frame();
    EXPECT_EQ(Held(5001), 1);
    Frames(0.4); // the next press is no double click
  }
  Order(emWZOpenUI_MijiConvert, 2);
  EXPECT_TRUE(IsSeen(kConvert, "Panel_ConvertMaxTips"));
  EXPECT_FALSE(IsSeen(kConvert, "Panel_ConvertMaterial"));
  Click(kConvert, "Button_Convert");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_WZ_MarrialConvert_Err7));
}

TEST_F(ManualsTest, AnOfferIsFulfilled) {
  Have({{kFists, 3}, {kStaff, 1}});
  for (int32_t index : {6, -1, 5}) { // outside the log, and a place without an offer
    Order(emWZOpenUI_MijiOfferReward, index);
    EXPECT_FALSE(FindLogic(kOffer)->IsShow()) << index;
  }
  Order(emWZOpenUI_MijiOfferReward, 1); // a certain manual, once
  const auto canOffer = [] { return Find(kOffer, "Button_Offer")->GetComponent<Button>()->Enabled(); };
  EXPECT_FALSE(canOffer());
  Choose(kOffer, "Button_MaterialItem1");
  EXPECT_TRUE(canOffer());
  const int64_t points = Points();
  Click(kOffer, "Button_Offer");
  Frame();
  EXPECT_FALSE(FindLogic(kOffer)->IsShow());
  EXPECT_EQ(Points(), points + 60);
  EXPECT_EQ(Held(kStaff), 0);
  Order(emWZOpenUI_MijiOfferReward, 1);
  EXPECT_TRUE(IsSeen(kOffer, "Panel_OfferRewardMaxTips"));
  EXPECT_FALSE(canOffer());

  // The server takes it back while the player looks at it.
  Receive(Msg_S_C_Ack_Tesk_Miji_OfferReward_Log());
  Frame();
  EXPECT_EQ(Text(kOffer, "Label_RewardWuShiPoint"), "0");
}

TEST_F(ManualsTest, WholeStacksAreWeighed) {
  Have({{kFists, 4}, {kStaff, 2}, {kFists, 1}});
  Order(emWZOpenUI_MijiRecycle, 0);
  const auto worth = [] { return Text(kRecycle, "Label_RewardWuShiPoint"); };
  Click(kRecycle, "Button_AutoFill"); // of the lower qualities
  EXPECT_EQ(worth(), "50");
  EXPECT_FALSE(IsSeen(kRecycle, "Button_AutoFill"));
  Click(kRecycle, "Button_RecycleItem2");
  Click(kRecycle, "Button_RecycleItem2");
  EXPECT_THAT(Offered(kRecycle), ElementsAre(kStaff, kFists, kFists)); // the best first
  Click(kRecycle, "Button_CloseSelector");
  Choose(kRecycle, "Button_RecycleItem3", 0);
  Choose(kRecycle, "Button_RecycleItem4", 0); // it moves
  EXPECT_EQ(worth(), "90");
  const int64_t points = Points();
  Click(kRecycle, "Button_StartRecycle");
  Frame();
  EXPECT_EQ(Points(), points + 90);
  EXPECT_EQ(Held(kStaff), 0);
  EXPECT_EQ(Held(kFists), 1);
  EXPECT_TRUE(IsSeen(kRecycle, "Button_AutoFill"));
  EXPECT_TRUE(FindLogic(kRecycle)->IsShow());

  Click(kRecycle, "Button_RecycleItem1");
  Have({{kFists, 1}, {kStaff, 1}});
  FindLogic(kRecycle)->OnDataChanged();
  EXPECT_THAT(Offered(kRecycle), ElementsAre(kStaff, kFists)); // one comes while he chooses
}

TEST_F(ManualsTest, PeopleOfTheTownOpenTheWindows) {
  constexpr int16_t kScholar = 117, kMonk = 118, kDealer = 142;
  const struct {
    int16_t person;
    int8_t answer;
    eAllUIs window;
  } cases[] = {{kScholar, 1, kOffer}, {kMonk, 2, kConvert}, {kDealer, 0, kRecycle}};
  for (const auto& [person, answer, window] : cases) {
    for (const int8_t said : {int8_t{-1}, answer}) {
      MsgReqScript talk;
      talk.stNpcId = person;
      talk.chSelItem = said;
      SendValues<MsgReqScript>(person, said, int16_t{0});
      Frames(0.2);
    }
    EXPECT_TRUE(FindLogic(window)->IsShow()) << person;
  }
}
