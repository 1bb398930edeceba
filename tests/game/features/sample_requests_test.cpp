// What the windows of the heroes and of the game modes ask for is answered by the sample server, over the wire.
#include "game/data/cfg_data.h"
#include "game/data/system_common.h"
#include "net/messages/hero_requests.h"
#include "net/messages/mail_and_activities.h"
#include "net/messages/mode_requests.h"
#include "net/messages/session_requests.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"
#include "platform/files.h"
#include "platform/single_instance.h"
#include "tests/support/table_rows.h"
#include "tests/support/temp_folders.h"
#include "tools/sample_server/frames.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_clock.h"
#include "tools/sample_server/sample_game.h"
#include "tools/sample_server/tell.h"

#include <gmock/gmock.h>

using namespace orvane;
using testing::Contains;
using testing::IsEmpty;
using testing::IsSupersetOf;

namespace {

struct SampleRequestsTest : testing::Test {
  SampleRequestsTest() { LoadContentTables(); }
  ~SampleRequestsTest() override { DestroySingleInstances(); } // the next test has tables of its own
  void AskForEverything();
  std::vector<std::string> EnterWorld(SampleGame& other); // answers what the client is told then

  std::vector<int> heard;
  std::vector<std::string> frames;
  const SampleGame::Line line = [this](int, const std::string& frame) {
    heard.push_back(FrameType(frame));
    frames.push_back(frame);
  };
  SampleGame game{line};
};

template <class T, class... Values> std::string Frame(const Values&... values) {
  T request;
  detail::MemberFiller<Values...> fill{{values...}};
  if constexpr (sizeof...(Values) > 0) request.Wire(fill);
  request.m_sMsgHead.m_stMsgType = static_cast<int16_t>(T::Type);
  return WriteFrame(request);
}

} // namespace

void SampleRequestsTest::AskForEverything() {
  SystemCommon& rules = SystemCommon::Instance();
  rules.m_nTaskid_yb = 6050, rules.m_nTaskid_jb = 6051, rules.m_nTaskid_jbsx = 6052;
  rules.m_nCount_yb = rules.m_nCount_jb = rules.m_nCount_jbsx = 3;
  Cfg_Data::Instance().m_mapTesk_XunBao_DigCfg[1] = {}; // free
  game.EnterWorld(0);
  SampleBag& bag = game.Player().Part<SampleBag>();
  SCharOtherDataClient_9& record = RecordOf(game.Player());
  const auto idOf = [&](uint16_t item) {
    return std::ranges::find(bag.slots, item, [](const SCharItem& one) { return one.itembaseinfo.ustItemID; })
        ->itembaseinfo.nOnlyInt;
  };

  constexpr int64_t kHero = 101;
  constexpr uint16_t kPill = 5701, kManual = 5002, kCommonManual = 5003;
  bag.Give(game.Player(), SampleBag::Make(kCommonManual, 4));
  record.m_sTeskXunBao.byCurXBID = 1;
  record.m_sTeskXunBao.lnStartTime = ServerNow();
  record.m_sTeskXunBao.byXBCount = 30; // opens the first chest

  const Array<int64_t, 30> heroes = {kHero};
  const struct {
    std::string request;
    std::vector<int> replies; // among others, in this order
  } cases[] = {
      // Maps
      {Frame<Msg_C_S_Req_Tesk_FlyToMap>(2, false), {2887}},
      {Frame<Msg_C_S_Req_Tesk_MapLoaded>(2), {2888}},
      {Frame<Msg_C_S_Req_Tesk_SaveMapElement>(), {2889}},
      {Frame<Msg_C_S_Req_Tesk_Collect>(10004, 1), {2904, 2890}},
      {Frame<Msg_C_S_Req_Tesk_Collect>(1, 1), {2904}}, // it is gone
      {Frame<Msg_C_S_Req_Tesk_FightFront>(2, 10007, false), {2910}},
      // Things
      {Frame<Msg_C_S_Req_Tesk_UseItem>(kHero, kPill, 1), {2897}},
      {Frame<Msg_C_S_Req_Tesk_Storage_Info>(1), {2927}},
      {Frame<Msg_C_S_Req_Tesk_Storage_Take>(2, 1, idOf(kManual)), {2928, 2076}},
      {Frame<Msg_C_S_Req_Tesk_Storage_Unlock>(1), {2929}},
      {Frame<Msg_C_S_Req_Batch_Del_Items>(), {2991}},
      {Frame<Msg_C_S_Req_Tesk_LotteryQieCuoItem>(1), {2903}},
      // Shops
      {Frame<Msg_C_S_Req_Tesk_ShowNpcShopItem>(1), {2901}},
      {Frame<Msg_C_S_Req_Tesk_BuyNpcShopItem>(0, 1, kPill, 1), {2902}},
      {Frame<Msg_C_S_Req_Tesk_Shops_Buy>(7, 1), {2911}},
      {Frame<Msg_C_S_Req_Tesk_JumpToShop_Buy>(2, 1), {2947}},
      {Frame<Msg_C_S_Req_Tesk_Rebates>(1), {2934}},
      {Frame<Msg_C_S_Req_Tesk_Discount>(1), {2936}},
      {Frame<Msg_C_S_Req_Tesk_Lottery_Reset>(true), {2931}},
      {Frame<Msg_C_S_Req_Tesk_Lottery_Item>(1, false, true), {2932}},
      {Frame<Msg_C_S_Req_Tesk_RandomShop_Reset>(true), {2948}},
      {Frame<Msg_C_S_Req_Tesk_RandomShop_Buy>(0, 1), {2949}},
      {Frame<Msg_C_S_Req_Tesk_ShengWangShop_Reset>(true), {2974}},
      {Frame<Msg_C_S_Req_Tesk_ShengWangShopBy>(0, 1, 1), {2975}},
      {Frame<Msg_C_S_Req_Tesk_WuShiShop_Reset>(true), {2992}},
      {Frame<Msg_C_S_Req_Tesk_WuShiShop_Buy>(0, 1, 1), {2993}},
      // Welfare
      {Frame<Msg_C_S_Req_Tesk_XunBao_Get>(), {2914}},
      {Frame<Msg_C_S_Req_Tesk_XunBao_Push>(5), {2913}},
      {Frame<Msg_C_S_Req_Tesk_XunBao_BaoXiang_Get>(30), {2915}},
      {Frame<Msg_C_S_Req_Tesk_XunBao_Refresh>(), {2914}},
      {Frame<Msg_C_S_Req_Tesk_Monthly_Calendar_Sign>(), {2072, 2919}},
      {Frame<Msg_C_S_Req_Tesk_Monthly_Calendar_ReSign>(), {2920, 2918}},
      {Frame<Msg_C_S_Req_Tesk_Daily_Tasks_Get>(), {2921}},
      {Frame<Msg_C_S_Req_Tesk_Daily_Tasks_Claim>(1), {2922, 2924}},
      {Frame<Msg_C_S_Req_Tesk_Daily_Tasks_Claim>(2), {2922, 2924}},
      {Frame<Msg_C_S_Req_Tesk_Daily_Tasks_ClaimBaoXiang>(60), {2923}},
      {Frame<Msg_C_S_Req_YueKa_Reward>(), {3015}},
      {Frame<Msg_C_S_DyCreateGift>(false), {3102}},
      {Frame<Msg_C_S_DyGetReward>(false), {3103}},
      {Frame<Msg_C_S_Req_Delete_Account>(), {2967}},
      // Heroes
      {Frame<Msg_C_S_Req_Tesk_Miji_Learn>(kHero, 1, false), {2900}},
      {Frame<Msg_C_S_Req_Tesk_MIJI_UpLevel>(kHero, 1, false), {2899}},
      {Frame<Msg_C_S_Req_Tesk_Hero_Miji_Upgrade>(kHero, 1), {2899}},
      {Frame<Msg_C_S_Req_Tesk_Skill_AutoBreachTime>(heroes), {3000}},
      {Frame<Msg_C_S_Req_Tesk_Miji_Delete>(kHero, 1), {2899}},
      {Frame<Msg_C_S_Req_Tesk_Hero_TianFu_Reset>(kHero, Array<uint16_t, 2>()), {2938}},
      {Frame<Msg_C_S_Req_Tesk_Hero_TianFu_Change>(kHero, 3, 1), {2939}},
      {Frame<Msg_C_S_Req_TianShu_UpLevel>(kHero), {2855}},
      {Frame<Msg_C_S_Req_TianShu_Reset>(true, kHero, 4), {2855}},
      {Frame<Msg_C_S_Req_Tesk_MingGeRandom>(), {2854, 2851}},
      {Frame<Msg_C_S_Req_Tesk_MingGeMosaic>(kHero, 0, 7, true, false), {2854, 2853}},
      {Frame<Msg_C_S_Req_Tesk_MingGeUpLevel>(kHero, 0, Array<MingGeBagItem, 64>{{1, 1}}), {2854, 2852}},
      {Frame<Msg_C_S_Req_Tesk_Convert_Miji>(1, kManual, Array<uint16_t, 6>{kCommonManual, kCommonManual}), {2930}},
      {Frame<Msg_C_S_Req_Tesk_Miji_OfferReward_Reset>(true), {2995}},
      {Frame<Msg_C_S_Req_Tesk_Miji_OfferReward_Exchange>(2, Array<uint16_t, 6>{kCommonManual}), {2996}},
      {Frame<Msg_C_S_Req_Tesk_Miji_Recycle>(Array<int64_t, 8>{idOf(kCommonManual)}), {2998}},
      // Contests
      {Frame<Msg_C_S_Req_BiWuZhiLu>(), {2856}},
      {Frame<Msg_C_S_Req_BiWuDaHui_Refresh>(), {2665}},
      {Frame<Msg_C_S_Req_BiWuDaHui_Top>(), {3009}},
      {Frame<Msg_C_S_Req_BiWuDaHui_Fight>(7008), {3010, 2652, 3001}},
      {Frame<Msg_C_S_Req_BiWuDaHui_Log>(), {3013}},
      {Frame<Msg_C_S_Req_BiWuDaHui_Reward>(), {2664}},
      {Frame<Msg_C_S_Req_ChallengeBoss>(0), {3117, 3123, 3144}},
      {Frame<Msg_C_S_Req_ChallengeBoss>(1), {3123}},
      {Frame<Msg_C_S_Req_ContendMines>(0, 0, 0), {3129, 3130}},
      {Frame<Msg_C_S_Req_ContendMines>(1, 2, 0), {3130}},
      {Frame<Msg_C_S_Req_ContendMines>(2, 4, 0), {3140}},
      {Frame<Msg_C_S_Req_ContendMines>(3, 1, 7003), {3010, 2652, 3001}},
      // Escorts
      {Frame<Msg_C_S_Req_Tesk_ChongZhiBiaoChe>(), {2072, 2979}},
      {Frame<Msg_C_S_Req_Tesk_YunBiao>(true), {2977}},
      {Frame<Msg_C_S_Req_Tesk_YunBiao>(false), {2978}},
      {Frame<Msg_C_S_Req_Tesk_ChongZhiQiangJieBiaoChe>(), {2981}},
      {Frame<Msg_C_S_Req_Tesk_QiangJie>(8001), {2980, 2973, 2652, 3001}},
      {Frame<Msg_C_S_Req_Tesk_BiaoChePlayerName>(), {2987}},
      {Frame<Msg_C_S_Req_Tesk_BiaoCheBeiJieLog>(), {2988}},
      // The tower
      {Frame<Msg_C_S_Req_Tesk_Entry_BabelTower>(1), {2954, 2887}},
      {Frame<Msg_C_S_Req_Tesk_NextFloor_BabelTower>(), {2955}},
      {Frame<Msg_C_S_AutoHangup>(true, 1, Array<bool, 3>()), {3101}},
      {Frame<Msg_C_S_Req_Tesk_Escape_BabelTower>(), {2956}},
      {Frame<Msg_C_S_Req_Tesk_Retain_Reward_BabelTower>(1), {2957}},
      {Frame<Msg_C_S_Req_Tesk_Buy_ExitItem_BabelTower>(), {2969}},
      {Frame<Msg_C_S_Req_Tesk_Quit_BabelTower>(), {2959, 2887}},
      // Divine weapons
      {Frame<Msg_C_S_Req_WeaponTemplate>(2, 1, 0), {3126}},
      {Frame<Msg_C_S_Req_WeaponTemplate>(5, 1, 0), {3124}},
      {Frame<Msg_C_S_Req_Weapon_Refined>(1, Array<uint8_t, 8>()), {3126}},
      {Frame<Msg_C_S_Req_Weapon_Forge>(1, 3), {3127, 3128}},
  };
  for (const auto& [request, replies] : cases) {
    heard.clear();
    game.Answer(0, request);
    ASSERT_THAT(game.Faults(), IsEmpty());
    std::erase_if(heard, [&](int type) { return std::ranges::count(replies, type) == 0; });
    heard.erase(std::ranges::unique(heard).begin(), heard.end()); // a long fight comes in several pieces
    EXPECT_EQ(heard, replies) << FrameType(request);
  }
  heard.clear();
  record.m_sYaBiao.n64StartTime = 1; // long ago: the cart has arrived
  game.Answer(0, Frame<Msg_C_S_Req_Tesk_YunBiao>(false));
  EXPECT_THAT(heard, IsSupersetOf({2040, 2978}));
}

TEST_F(SampleRequestsTest, EachIsAnsweredAndEndsNoConnection) { AskForEverything(); }

std::vector<std::string> SampleRequestsTest::EnterWorld(SampleGame& other) {
  frames.clear();
  other.EnterWorld(0, "somebody");
  std::erase_if(frames,
                [](const std::string& frame) { return FrameType(frame) == MsgReLogin::Type; }); // never the same
  return frames;
}

TEST_F(SampleRequestsTest, WhatHasBecomeOfThePlayerIsThereAtTheNextStart) {
  const TempFolders folders;
  game.KeepIn(PersistentFolder());
  AskForEverything();
  game.Player().account = "somebody";
  EnterWorld(game); // whatever he has still to get makes new things
  std::vector<std::string> before, after;
  for (std::time_t now = 0; now != ServerNow();) { // what is told of times is the same within a second
    now = ServerNow();
    game.Accounts().Save();
    SampleGame next(line);
    next.KeepIn(PersistentFolder());
    after = EnterWorld(next);
    before = EnterWorld(game);
  }
  ASSERT_EQ(after.size(), before.size());
  for (size_t i = 0; i < before.size(); i++) EXPECT_EQ(after[i], before[i]) << "message " << FrameType(before[i]);
}

TEST_F(SampleRequestsTest, ADamagedPlayerIsSetAsideAndTheNextOneHearsOfIt) {
  const TempFolders folders;
  game.KeepIn(PersistentFolder());
  EnterWorld(game);
  game.Accounts().Save();
  std::string file = PersistentFolder().Read("player_1001.bytes").value();
  file[file.size() / 2]++;
  PersistentFolder().WriteDurable("player_1001.bytes", file);

  SampleGame next(line);
  next.KeepIn(PersistentFolder());
  EXPECT_EQ(PersistentFolder().Read("player_1001.bytes.damaged"), file);
  heard.clear();
  EnterWorld(next);
  EXPECT_THAT(heard, Contains(Msg_S_C_MailAckUpdateMail::Type));
}
