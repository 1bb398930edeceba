// What the player gets beside fights: the bag of the hero's finds, gifts for a code, tiers that are sold for a time.
#include "game/core/logic_common.h"
#include "game/data/server_time.h"
#include "game/features/items/item_bag.h"
#include "game/features/main_screens/exploration_bag.h"
#include "game/features/main_screens/gift_code.h"
#include "game/features/welfare/vip_data.h"
#include "game/tables/text_ids/main_screens.h"
#include "game/world/main_role_player.h"
#include "net/messages/item_requests.h"
#include "net/messages/old_arena.h"
#include "tests/support/client_test.h"
#include "tests/support/server_clock.h"

using namespace orvane;

namespace {

struct IdleRewardTest : PlayTest {
  IdleRewardTest() {
    LoadContentTable("ActivityCount");
    LoadItems(
        CItemCommon{
            .ustItemID = 5701, .strItemName = "pill", .ustLevel = 3, .ucItemType = ITEMTYPE_TASK, .bExclusive2 = 1},
        CItemCommon{
            .ustItemID = 5811, .strItemName = "root", .ustLevel = 1, .ucItemType = ITEMTYPE_TASK, .bExclusive2 = 1},
        CItemCommon{
            .ustItemID = 5841, .strItemName = "stone", .ustLevel = 3, .ucItemType = ITEMTYPE_TASK, .bExclusive2 = 1});
  }
  static std::vector<uint16_t> Shown() {
    std::vector<uint16_t> items;
    for (const SceneObject* row : WZ_HangRewarLogic::GetInstance()->GetUI()->Grid_HangRewar.GetObject()->Children())
      if (row->ActiveSelf()) items.push_back(row->GetComponent<HangRewarItemCtrl>()->m_ustItemID);
    return items;
  }
};

} // namespace

TEST_F(IdleRewardTest, ClosingTheBagTakesAllOutOfIt) {
  auto* bag = WZ_HangRewarLogic::GetInstance();
  const int64_t pills = CItemBag2::GetInstance().GetItemCount(5701);
  EXPECT_TRUE(bag->HasAlert(0));
  bag->Open(0);
  EXPECT_THAT(Shown(), testing::ElementsAre(5701, 5841, 5811)); // the best first
  Click(eUI_WZ_HangRewar, "Button_Close");
  Frames(0.3);
  EXPECT_FALSE(bag->IsShow() || bag->HasAlert(0));
  EXPECT_EQ(CItemBag2::GetInstance().GetItemCount(5701), pills + 6);
  m_socket.m_sent.clear();
  bag->Open(0);
  EXPECT_THAT(Shown(), testing::IsEmpty());
  Click(eUI_WZ_HangRewar, "Button_Close");
  EXPECT_THAT(SentTypes(), testing::Not(testing::Contains(Msg_C_S_TBowl_ReqFetchItem::Type)));
}

TEST_F(IdleRewardTest, WhatIsTakenLeavesAllItsSlotsButNoMoreThanThereIs) {
  auto& slots = CMainRolePlayer::Get()->m_values.Live().stTbowlItem;
  slots = {};
  slots[0] = {5811, 3}, slots[1] = {5701, 2}, slots[2] = {5811, 4};
  const auto take = [&](uint16_t roots) {
    Msg_S_C_TBowl_AckFetchItem reply;
    reply.ustResult = reply.E_SUCCESS;
    reply.ustItemID[0] = 5811, reply.ustItemCnt[0] = roots;
    reply.ustItemID[1] = 9999, reply.ustItemCnt[1] = 1; // never found
    Receive(reply);
    return std::vector<int>{slots[0].m_ustItemCount, slots[1].m_ustItemCount, slots[2].m_ustItemCount};
  };
  EXPECT_THAT(take(5), testing::ElementsAre(0, 2, 2));
  EXPECT_THAT(take(900), testing::ElementsAre(0, 2, 0));
}

TEST_F(IdleRewardTest, QuickBattlesGetDearerAndEnd) {
  LoadContentTable("RefreshConsume");
  Logic* window = FindLogic(eUI_WZ_QuickBattle);
  const uint32_t silver = CMainRolePlayer::Get()->m_values.GetAllSliver();
  uint32_t paid = 0;
  for (const uint32_t price : {0, 10, 20}) {
    window->SetVisible(true);
    EXPECT_EQ(WZ_QuickBattleLogic::GetInstance()->GetUI()->Label_needrmb->Text(), std::to_string(price));
    Click(eUI_WZ_QuickBattle, "Button_Speed");
    Frame();
    EXPECT_EQ(CMainRolePlayer::Get()->m_values.GetAllSliver(), silver - (paid += price));
    Click(eUI_WZ_OutLineReward, "Button_Close");
  }
  window->SetVisible(true);
  Click(eUI_WZ_QuickBattle, "Button_Speed");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_KuaiSuZhandouNoCount));

  MovedServerClock clock; // a new day begins while he still looks at it
  clock.Move(kDay);
  m_socket.Beat();
  Frames(0.2);
  EXPECT_EQ(WZ_QuickBattleLogic::GetInstance()->GetUI()->Label_needrmb->Text(), "0");
}

TEST_F(IdleRewardTest, BoundSilverBuysNoQuickBattle) {
  LoadContentTable("RefreshConsume");
  const auto fight = [&] {
    FindLogic(eUI_WZ_QuickBattle)->SetVisible(true);
    Click(eUI_WZ_QuickBattle, "Button_Speed");
    Frame();
  };
  fight(); // the first is free
  Click(eUI_WZ_OutLineReward, "Button_Close");
  auto& purse = CMainRolePlayer::Get()->m_values.m_charinfo.baseinfo.liveinfo;
  purse.dwBindSilver = std::exchange(purse.dwSilver, 0);
  fight();
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_NotSilverZhandou));
}

TEST_F(IdleRewardTest, ACodeIsGoodForOneTime) {
  auto* window = WZ_CDKeyGiftLogic::GetInstance();
  window->SetVisible(true);
  const std::pair<const char*, int32_t> cases[] = {{"", eEnumType_EPCARDTYPE_PCardError},
                                                   {"yunshan", eEnumType_EPCARDTYPE_PCardIDError},
                                                   {"YUNSHAN", eEnumType_EPCARDTYPE_Success},
                                                   {"YUNSHAN", eEnumType_EPCARDTYPE_PCardHaveUsed}};
  for (const auto& [code, text] : cases) {
    window->GetUI()->input_CDKey->SetValue(code);
    Frames(0.4); // typing takes longer than a double click
    Click(eUI_WZ_CDKeyGift, "Button_Exchange");
    Frame();
    EXPECT_EQ(ReadBox(), UICommon::GetString(text)) << code;
    EXPECT_EQ(window->GetUI()->input_CDKey->Value(), "");
  }
}

TEST_F(IdleRewardTest, TiersAreSoldWhileTheServerSaysSo) {
  CServerTime::Instance().SetServerTime("Mon Jan 05 12:00:00 2015");
  WZ_VipData& tiers = WZ_VipData::GetInstance();
  tiers = {};
  CMainRolePlayer::Get()->m_welfare.SetTime(eType_LastSaveTime_ByVipTime, 0);
  EXPECT_FALSE(tiers.IsShowGameMainButtonVip());
  const std::pair<const char*, bool> cases[] = {
      {"2015/1/5 11:59:00|1|1", true}, {"2015/1/5 11:59:00|1", true}, {"soon|1|1", true},
      {"2015-01-01|4|1", false},       {"2015-01-01|5|0", true},      {"2015-01-06 00:00:00|5|1", false}};
  for (const auto& [text, isOpen] : cases) {
    tiers.ParseVipConfig(text);
    EXPECT_EQ(tiers.IsCanByVip(), isOpen) << text;
  }
  CMainRolePlayer::Get()->m_welfare.SetTime(eType_LastSaveTime_ByVipTime, CServerTime::Instance().GetNowTime() + 60);
  EXPECT_TRUE(tiers.IsShowGameMainButtonVip()); // for this player alone
  LogicCommon::Instance().IsOpenRc = false;
  EXPECT_FALSE(tiers.IsShowGameMainButtonVip());
}
