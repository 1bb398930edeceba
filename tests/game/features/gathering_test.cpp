// Gathering: the hero stops at a plant, works at it, and gets what grows there.
#include "game/features/gathering/gather_window.h"
#include "game/features/items/item_bag.h"
#include "game/features/reply_row.h"
#include "game/slots/meeting_slots.h"
#include "game/slots/screen_slots.h"
#include "game/tables/map_point_tables.h"
#include "game/tables/text_ids/shared.h"
#include "game/world/feature_records.h"
#include "net/messages/mode_replies.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "tests/support/client_test.h"

using namespace orvane;
using testing::ElementsAre;

namespace {

struct GatheringTest : PlayTest {
  static constexpr int32_t kPoint = 10004, kHerb = 2;

  GatheringTest() {
    LoadTable("CollectRes_wz", "2,herb,grows here,CaoYao,,5811|5812,0,0,3,5,2,1,4,0\n"
                               "3,jar,of clay,PingGuan,,,0,0,1,0,0,1,1,0\n");
    LoadTable("MapPoint", TableRow<CMapPointPair>({{"ID", "10004"}, {"NpcID", "2"}, {"X", "1"}, {"Y", "2"}}));
    const auto thing = [](uint16_t id) { return CItemCommon{.ustItemID = id, .strItemName = "root"}; };
    LoadItems(thing(5811), thing(5812));
    m_socket.m_sent.clear();
  }

  static void Stop() { MeetingSlots::Get().gather(kPoint, kHerb, 77); }
  int Requests() const {
    return static_cast<int>(std::ranges::count(SentTypes(), int{Msg_C_S_Req_Tesk_Collect::Type}));
  }
  static std::vector<int32_t> Items(const ItemCells& list) {
    std::vector<int32_t> items;
    for (const SceneObject* cell : list.GetObject()->Children())
      if (cell->ActiveInHierarchy()) items.push_back(cell->GetComponent<ItemCell>()->tips.itemId);
    return items;
  }

  WZ_NpcCollectLogic* m_window = WZ_NpcCollectLogic::GetInstance();
  WZ_NpcCollectUI& m_ui = *m_window->GetUI();
};

} // namespace

TEST_F(GatheringTest, TakesItsTimeAndShowsWhatItGave) {
  Stop();
  EXPECT_EQ(m_ui.Label_ItemName->Text(), "herb");
  EXPECT_THAT(Items(m_ui.Grid_CollectItemList), ElementsAre(5811, 5812));
  EXPECT_FALSE(m_window->IsCollecting());
  Click(eUI_WZ_NpcCollect, "Button_Start");
  Frames(1);
  EXPECT_TRUE(m_window->IsCollecting());
  Click(eUI_WZ_NpcCollect, "Button_Close");
  EXPECT_TRUE(m_window->IsShow()) << "not while he works";
  EXPECT_EQ(Requests(), 0);
  Frames(1.5);
  EXPECT_EQ(Requests(), 1);
  EXPECT_EQ(Sent<Msg_C_S_Req_Tesk_Collect>().dwOnlyID, 77);
  EXPECT_FALSE(m_window->IsCollecting());
  EXPECT_THAT(Items(m_ui.Grid_ResultItems), ElementsAre(5811, 5812));
  Click(eUI_WZ_NpcCollect, "Button_ResultOk");
  EXPECT_FALSE(m_window->IsShow());
}

TEST_F(GatheringTest, ShowsEachItemOnceInTheOrderOfTheReply) {
  Msg_S_C_Ack_Tesk_Collect reply; // of a jar, which needs no work
  reply.nCollectCsvID = 3;
  reply.sGetItem[0].SetItem(5812, 1);
  reply.sGetItem[2].SetItem(5811, 2);
  reply.sGetItem[3].SetItem(5812, 4);
  Receive(reply);
  EXPECT_THAT(Items(m_ui.Grid_ResultItems), ElementsAre(5812, 5811));
  EXPECT_EQ(m_ui.Label_Title_PingGuan->Text(), "jar");
  EXPECT_FALSE(m_ui.Label_Title_Result_CaoYao.GetObject()->ActiveInHierarchy());
}

TEST_F(GatheringTest, NeverWaitsForEver) {
  m_socket.m_peer = nullptr;
  Msg_S_C_Ack_Tesk_Collect refusal;
  refusal.ustResult = 4;
  const std::function<void()> ends[] = {
      [&] { Receive(refusal); },
      [&] { Frames(10); }, // no answer at all
      [] { ScreenSlots::Get().closeTransientWindows(); },
  };
  int requests = 0;
  for (const auto& end : ends) {
    Stop();
    Click(eUI_WZ_NpcCollect, "Button_Start");
    Frames(2.3);
    EXPECT_EQ(Requests(), ++requests);
    EXPECT_TRUE(m_window->IsCollecting());
    end();
    EXPECT_FALSE(m_window->IsShow() || m_window->IsCollecting());
  }
}

TEST_F(GatheringTest, AutomaticPlayNeedsNobody) {
  FeaturesOfHero()->stAutoHangup.bAutoHangupIng = true;
  Stop();
  Frames(0.7);
  EXPECT_TRUE(m_window->IsCollecting());
  Frames(2.5);
  EXPECT_EQ(Requests(), 1);
  EXPECT_FALSE(m_window->IsShow());
}

TEST_F(GatheringTest, NothingStaysOpenBeforeAutomaticPlay) {
  Stop();
  Msg_S_C_Ack_StartAutoHangupData begins;
  begins.byResult = Msg_S_C_Ack_StartAutoHangupData::emRE_Success;
  begins.sData.bAutoHangupIng = true;
  Receive(begins);
  EXPECT_FALSE(m_window->IsShow()) << "he had opened it himself";
  Msg_S_C_Ack_Tesk_Collect jar;
  jar.nCollectCsvID = 3;
  jar.sGetItem[0].SetItem(5811, 1);
  Receive(jar);
  EXPECT_FALSE(m_window->IsShow()) << "nobody would confirm it";
}

TEST_F(GatheringTest, AChestInPassingDoesNotEndTheWork) {
  Msg_S_C_Ack_Tesk_Collect jar;
  jar.nCollectCsvID = 3;
  jar.sGetItem[0].SetItem(5811, 1);
  for (const bool isAutomatic : {true, false}) {
    FeaturesOfHero()->stAutoHangup.bAutoHangupIng = isAutomatic;
    m_socket.m_sent.clear();
    Stop();
    if (!isAutomatic) Click(eUI_WZ_NpcCollect, "Button_Start");
    Receive(jar);
    EXPECT_TRUE(m_window->IsShow());
    Frames(3.2);
    EXPECT_EQ(Requests(), 1);
  }
  Click(eUI_WZ_NpcCollect, "Button_ResultOk");
  Receive(jar);
  EXPECT_THAT(Items(m_ui.Grid_ResultItems), ElementsAre(5811)) << "by itself it is shown";
}

TEST_F(GatheringTest, AChestIsShownAgainAfterAutomaticPlay) {
  FeaturesOfHero()->stAutoHangup.bAutoHangupIng = true;
  Stop();
  Frames(3.2);
  FeaturesOfHero()->stAutoHangup.bAutoHangupIng = false;
  Msg_S_C_Ack_Tesk_Collect jar;
  jar.nCollectCsvID = 3;
  jar.sGetItem[0].SetItem(5811, 1);
  Receive(jar);
  EXPECT_TRUE(m_window->IsShow());
}

TEST_F(GatheringTest, OnlyWhatHeHasGotGoesToAnotherMap) {
  LoadContentTable("WorldMapCfg");
  const auto travel = [this](int32_t map) {
    Msg_S_C_Ack_Tesk_FlyToMap reply;
    reply.nMapID = map;
    Receive(reply);
    Frame();
  };
  Stop();
  travel(7);
  EXPECT_FALSE(m_window->IsShow());
  Msg_S_C_Ack_Tesk_Collect jar;
  jar.nCollectCsvID = 3;
  jar.sGetItem[0].SetItem(5811, 1);
  Receive(jar);
  travel(9);
  EXPECT_THAT(Items(m_ui.Grid_ResultItems), ElementsAre(5811));
}

TEST_F(GatheringTest, WaitsForRoomInTheBag) {
  CItemBag2::GetInstance().Clear();
  Stop();
  Click(eUI_WZ_NpcCollect, "Button_Start");
  EXPECT_FALSE(m_window->IsCollecting());
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_AckFetchItem4));
}
