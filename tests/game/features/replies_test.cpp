// What the server's replies to the features do: the record that they bring, the text for their code, the window.
#include "game/core/logic_common.h"
#include "game/data/server_time.h"
#include "game/features/arena/arena_data.h"
#include "game/features/escort/escort_data.h"
#include "game/features/escort/escort_net.h"
#include "game/features/main_screens/main_menu.h"
#include "game/features/main_screens/rewarded_ads.h"
#include "game/features/manuals/manual_net.h"
#include "game/features/player/char_var.h"
#include "game/features/reply_row.h"
#include "game/features/shops/random_shop.h"
#include "game/features/tower/auto_hangup.h"
#include "game/tables/text_ids/account.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/tower.h"
#include "game/ui/message_tips.h"
#include "game/world/main_role_player.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/character_updates.h"
#include "net/messages/hang_up_requests.h"
#include "net/messages/hero_requests.h"
#include "net/messages/login.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"
#include "tests/support/client_test.h"
#include "tests/support/log_capture.h"

using namespace orvane;

namespace {

struct RepliesTest : ClientTest {
  RepliesTest() {
    GameMain::GetInstance().SwitchGameState(eGameState::eGame);
    m_socket.EnterWorld();
    Frame();
  }
  // What the player is told by it; empty for nothing.
  template <class T> std::string Tell(T&& reply) {
    MessageTipsLogic::GetInstance()->SetVisible(false); // earlier toasts are gone
    Frame();
    Receive(reply);
    Frame();
    return Toast();
  }
  template <class T, class Code> std::string Tell(Code T::*member, int code) {
    T reply;
    reply.*member = static_cast<Code>(code);
    return Tell(reply);
  }
  static std::string Text(int32_t id) { return UICommon::GetString(id, ""); }
  static HeroFeatures& Features() { return *FeaturesOfHero(); }
};

} // namespace

TEST_F(RepliesTest, ARefusalSaysWhy) {
  using Mall = Msg_S_C_Ack_Tesk_Shops_Buy;
  using Npc = Msg_S_C_Ack_Tesk_BuyNpcShopItem;
  using Tower = Msg_S_C_Ack_Tesk_Quit_BabelTower;
  using Retain = Msg_S_C_Ack_Tesk_Retain_Reward_BabelTower;
  using Reputation = Msg_S_C_Ack_Tesk_ShengWangShop_By;
  using Points = Msg_S_C_Ack_Tesk_WuShiShop_Buy;
  using Escort = Msg_S_C_ACK_TESK_YunBiao;
  using Mosaic = Msg_S_C_Ack_Tesk_MingGeMosaic;
  const std::pair<std::string, int32_t> cases[] = {
      {Tell(&Mall::byResult, 1), 0},           {Tell(&Npc::ustResult, 1), 758},
      {Tell(&Npc::ustResult, 3), 760},         {Tell(&Npc::ustResult, 4), 1262}, // silver, of which more could be had
      {Tell(&Npc::ustResult, 13), 770},        {Tell(&Npc::ustResult, 14), 758},
      {Tell(&Tower::ustResult, 4), 1017},      {Tell(&Tower::ustResult, 5), 1031},
      {Tell(&Tower::ustResult, 6), 489},       {Tell(&Retain::ustResult, 1), 0},
      {Tell(&Retain::ustResult, 2), 489},      {Tell(&Retain::ustResult, 7), 1030},
      {Tell(&Reputation::ustResult, 6), 1160}, // not the text of the other currency
      {Tell(&Points::ustResult, 6), 1105},     {Tell(&Escort::emResualt, 5), 1174},
      {Tell(&Escort::emResualt, 6), 0},        {Tell(&Mosaic::emResualt, 8), 1320},
  };
  for (const auto& [said, text] : cases) EXPECT_EQ(said, text ? Text(text) : "") << text;
}

TEST_F(RepliesTest, TheArenaSaysWhatItRefuses) {
  using Yesterday = Msg_S_C_Ack_BiWuDaHui_YesterDayRank;
  EXPECT_EQ(Tell(&Msg_S_C_Ack_BiWuDaHui_Refresh::byResult, 2), "没有刷新次数！");
  EXPECT_EQ(Tell(&Msg_S_C_Ack_BiWuDaHui_TopData::byResult, 1), "提示报错!!!");
  EXPECT_EQ(Tell(&Yesterday::byResult, Yesterday::emRE_NotCount), Text(1247));
  EXPECT_EQ(BiWuDaHuiData::Instance().YesterDayRank, 0);
  EXPECT_EQ(Tell(&Yesterday::byResult, Yesterday::emRE_Fail), Text(1248));
  EXPECT_EQ(BiWuDaHuiData::Instance().YesterDayRank, -1) << "there is nothing to claim";
}

TEST_F(RepliesTest, ASuccessBringsItsRecordAndTellsTheWindow) {
  m_socket.m_peer = nullptr; // what it asks for is answered here
  using Request = Msg_C_S_Req_Tesk_RandomShop_Reset;
  const auto requests = [this] { return std::ranges::count(SentTypes(), Request::Type); };
  WZ_Home_RandomShopLogic::GetInstance()->Open(0); // offers are due, so it asks for them until they come
  Frames(6);
  EXPECT_EQ(requests(), 1);
  Msg_S_C_Ack_Tesk_RandomShop_Reset reset;
  reset.stLog.ustResetCountDaily = 3;
  Tell(reset); // refused: the log that came with it is none
  EXPECT_EQ(Features().m_sRandomShopLog.ustResetCountDaily, 0);
  Frames(6);
  EXPECT_EQ(requests(), 2) << "the wait is over either way";
  reset.ustResult = 0;
  EXPECT_EQ(Tell(reset), "");
  EXPECT_EQ(Features().m_sRandomShopLog.ustResetCountDaily, 3);
  Frames(11);
  EXPECT_EQ(requests(), 3);

  Msg_S_C_Ack_ChallengeBoss_Top top;
  top.stData[0].n64CharacterID = 5;
  top.stData[2].n64CharacterID = 7;
  Receive(top);
  ASSERT_EQ(WZ_ChallengeBossData::Instance().m_today.places.size(), 2u);
  EXPECT_EQ(WZ_ChallengeBossData::Instance().m_today.places[1].n64CharacterID, 7);
}

TEST_F(RepliesTest, TheServersTextsReachThePlayer) {
  MsgShowText text;
  text.szText = "{#FF00cc00=Hot#}";
  EXPECT_EQ(Tell(text), "[00cc00]Hot[-]");
  text.bTile = true;
  Receive(text);
  EXPECT_EQ(ReadBox(), "{#FF00cc00=Hot#}");
  MsgMoneyChange money;
  money.nChangeNum = std::numeric_limits<int32_t>::min();
  EXPECT_EQ(Tell(money), Text(eEnumType_Money) + " -2147483648");
  Msg_S_C_Ack_Tesk_Justice justice;
  justice.nJustice = -5;
  Receive(justice);
  EXPECT_EQ(CMainRolePlayer::Get()->m_values.Live().ustTransfer, 0) << "it ends at the type's";
}

TEST_F(RepliesTest, SilverThatIsWonIsTold) {
  MsgRMBGoldChange purse;
  purse.dwNumber = 120;
  purse.dwNumberBind = purse.dwRMBGold = 0xFFFFFFFF; // unchanged
  CMainRolePlayer::Get()->m_values.Live().dwSilver = 100;
  EXPECT_EQ(Tell(purse), Text(eEnumType_Silver) + " +20");
  purse.dwNumber = 80;
  EXPECT_EQ(Tell(purse), "");
  EXPECT_EQ(CMainRolePlayer::Get()->m_values.Live().dwSilver, 80u);
}

TEST_F(RepliesTest, AnEscortThatArrivesTellsWhatItHasWonOnce) {
  CharacterValues& hero = CMainRolePlayer::Get()->m_values;
  hero.UpdateData(TYPE_PET_LEVELUP_ITEMNUM, hero.GetData(TYPE_PET_LEVELUP_ITEMNUM) + 2);
  using End = Msg_S_C_ACK_TESK_WanChengYaBiao;
  EXPECT_EQ(Tell(&End::emResualt, End::emRE_Success), "[2f78ff]奇异果[-] + 2");
  EXPECT_EQ(Tell(&End::emResualt, End::emRE_Success), "");
}

TEST_F(RepliesTest, AutomaticPlayFightsOnlyWhileItRuns) {
  bool& fights = LogicCommon::Instance().m_bAutoGoIntoBattle;
  using Ack = Msg_S_C_Ack_StartAutoHangupData;
  for (const auto& [own, end, after] : {std::tuple(true, Ack::emRE_Stop, true),
                                        {false, Ack::emRE_Stop_NotBag, false},
                                        {true, Ack::emRE_Stop_FightFail, false}}) {
    fights = own;
    Ack ack;
    ack.n64VrifyKey = 9;
    EXPECT_EQ(Tell(ack), Text(eEnumType_AutoHangup_Start));
    EXPECT_TRUE(fights);
    EXPECT_EQ(AutoHangupData::GetInstance().VrifyKey, 9);
    ack.byResult = static_cast<uint8_t>(end);
    EXPECT_EQ(Tell(ack), Text(eEnumType_AutoHangup_Start + int(end)));
    EXPECT_EQ(fights, after);
    EXPECT_EQ(AutoHangupData::GetInstance().VrifyKey, 0);
  }
}

TEST_F(RepliesTest, TheNextCharacterFindsNothingOfTheFormerOne) {
  Msg_S_C_Ack_StartAutoHangupData run;
  run.n64VrifyKey = 9;
  Receive(run);
  Msg_S_C_Ack_ChallengeBoss_Top top;
  top.stData[0].n64CharacterID = 5;
  Receive(top);
  Msg_S_C_ACK_TESK_YunBiao escort;
  escort.emResualt = Msg_S_C_ACK_TESK_YunBiao::emRE_Success;
  Receive(escort);
  ASSERT_TRUE(Tesk_YaBiaoDataMgr::GetInstance().MyYaYun);
  WZ_GameMainLogic::GetInstance()->ShowGameMain(WZ_GameMainLogic::eType_Team);
  GameMain::GetInstance().ExitGameCallBack();
  EXPECT_EQ(WZ_GameMainLogic::GetInstance()->CurShowType, WZ_GameMainLogic::eType_Fight);
  EXPECT_FALSE(LogicCommon::Instance().m_bAutoGoIntoBattle) << "he would fight by himself";
  EXPECT_EQ(AutoHangupData::GetInstance().VrifyKey, 0);
  EXPECT_TRUE(WZ_ChallengeBossData::Instance().m_today.places.empty());
  EXPECT_FALSE(Tesk_YaBiaoDataMgr::GetInstance().MyYaYun);
}

TEST_F(RepliesTest, WhoeverIsReplacedByAnotherDeviceComesToTheLogin) {
  MsgAckLogin elsewhere;
  elsewhere.stErrorCode = MsgAckLogin::ret_alreadyaloginthisaccount;
  Receive(elsewhere);
  EXPECT_EQ(State(), eGameState::eLogin) << "where nothing asks for his old place";
  EXPECT_EQ(ReadBox(), UICommon::GetString(eEnumType_UseOnline));
}

TEST_F(RepliesTest, AFilmIsAskedForInTheNameOfTheCharacter) {
  RewardedAds::GetInstance().ReqAdsPlay(FAT_AdsBabel_Retain);
  Frames(0.2);
  const auto request = Sent<Msg_C_S_Ads_ReqPlay1>();
  EXPECT_EQ(request.n64ServerID, SamplePlayer::kCharacter);
  EXPECT_EQ(request.szType, "AdsBabel_Retain");
}

TEST_F(RepliesTest, WhatCannotBeAskedForIsNotSent) {
  m_socket.m_peer = nullptr;
  m_socket.m_sent.clear();
  WZ_Net::Send_Msg_C_S_Req_Tesk_QiangJie({});
  WZ_Net::Send_Msg_C_S_Req_Tesk_Miji_OfferReward_Exchange(1, std::array<uint16_t, 7>{});
  SendValues<Msg_C_S_Req_WeaponTemplate>(7, 300, 1); // there is no such weapon, and none that it could be cut to
  Frames(1);
  EXPECT_TRUE(std::ranges::none_of(SentTypes(), [](int type) {
    return type == Msg_C_S_Req_Tesk_QiangJie::Type || type == Msg_C_S_Req_Tesk_Miji_OfferReward_Exchange::Type ||
           type == Msg_C_S_Req_WeaponTemplate::Type;
  }));
  m_socket.m_sent.clear();
  CServerTime::Instance().SetServerTime("Mon Jan 05 12:00:00 2015");
  for (int i = 0; i < 2; i++) BiWuDaHuiData::Instance().OpenUIToRequestData(); // not again so soon
  Frames(1);
  EXPECT_EQ(SentTypes(), (std::vector<int>{Msg_C_S_Req_BiWuDaHui_Top::Type, Msg_C_S_Req_BiWuDaHui_Log::Type}));
}

TEST_F(RepliesTest, EachMessageBelongsToOneFeature) {
  const LogCapture log;
  Restart();
  EXPECT_FALSE(log.Has("Two features want to handle"));
}
