// What the sample server lets begin anew, and that the client hears of it.
#include "game/data/cfg_data.h"
#include "game/data/task_count.h"
#include "game/features/home/mail/mail_store.h"
#include "game/features/reply_row.h"
#include "game/features/tower/auto_hangup.h"
#include "game/tables/boss_and_mine_tables.h"
#include "game/world/main_role_player.h"
#include "net/messages/hang_up_requests.h"
#include "net/messages/item_requests.h"
#include "net/messages/mode_requests.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"
#include "tests/support/content_play_test.h"
#include "tests/support/server_clock.h"
#include "tools/sample_server/map_elements.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_mail.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"

using namespace orvane;

namespace {

// A number of the hero's record, set before it is read if the test wants it so.
template <auto Record, auto Number> int64_t Place(HeroFeatures& features, std::optional<int64_t> value) {
  auto& number = features.*Record.*Number;
  if (value) number = static_cast<std::remove_reference_t<decltype(number)>>(*value);
  return static_cast<int64_t>(number);
}

constexpr int kAnyDay = -1, kSunday = 0, kMonday = 1, kWednesday = 3;

struct Beginning {
  const char* what;
  int day, hour; // when it begins anew
  int64_t (*place)(HeroFeatures& features, std::optional<int64_t> value) = nullptr;
  int32_t counter = 0; // in place of that, a variable or a count of the day
  int inTwoWeeks = day == kAnyDay ? 14 : 2;
};

constexpr Beginning kBeginnings[] = {
    {"digs", kAnyDay, 0, Place<&HeroFeatures::m_sTeskXunBao, &STesk_XunBao::ustTodayXBCount>},
    {"contests for mines", kAnyDay, 0, Place<&HeroFeatures::sMyContendMines, &SMyContendMines::byContendCount>},
    {"minutes in mines", kAnyDay, 0, Place<&HeroFeatures::sMyContendMines, &SMyContendMines::ustSurplusTime>},
    {"automatic play", kAnyDay, 0, Place<&HeroFeatures::stAutoHangup, &SAutoHangup::nAutoHangupTime>},
    {"sign-in", kAnyDay, 0, {}, 2000},
    {"sweeps", kAnyDay, 0, {}, 2021},
    {"arena", kAnyDay, 0, {}, 2131},
    {"its opponents", kAnyDay, 0, {}, 2132},
    {"chest of the cards", kAnyDay, 0, {}, 2134},
    {"altar", kAnyDay, 0, {}, 2136},
    {"escorts", kAnyDay, 0, {}, 6050},
    {"quick battles", kAnyDay, 0, {}, 6060},
    {"limited goods", kAnyDay, 0, {}, 6070},
    {"free pack", kAnyDay, 0, {}, 6101},
    {"free weekly pack", kMonday, 0, {}, 2473},
    {"random shop", kAnyDay, 5, Place<&HeroFeatures::m_sRandomShopLog, &RandomShop_Log::ustResetCountDaily>},
    {"recruits", kAnyDay, 5, Place<&HeroFeatures::m_sRecruitHeroShopLog, &RecruitHeroShop_Log::ustResetCountDaily>},
    {"tower", kAnyDay, 5, Place<&HeroFeatures::m_sBabelTowerLog, &SBabelTowerLog::m_ustEntryCountDaily>},
    {"revival", kAnyDay, 5, Place<&HeroFeatures::sAncientSecretAreaData, &SAncientSecretAreaData::byHasRevivedToday>},
    {"boss", kAnyDay, 22, Place<&HeroFeatures::sChallengeBossData, &ChallengeBossData::n64TotalHarm>},
    {"its chests", kAnyDay, 22, Place<&HeroFeatures::sChallengeBossData, &ChallengeBossData::byRewardIndex>},
    {"its challenges", kAnyDay, 22, {}, 2144},
    {"reward of the ranking", kAnyDay, 22, {}, 2133},
    {"martial shop", kSunday, 22, Place<&HeroFeatures::m_sWuShiShopLog, &SWuShiShopLog::ustResetCountCycle>},
    {"reputation shop", kWednesday, 22,
     Place<&HeroFeatures::m_sShengWangShopLog, &SShengWangShopLog::ustResetCountCycle>},
    {"pass", kMonday, 22, Place<&HeroFeatures::sSecretAreaPassData, &SecretAreaPassData::ustIntegral>, 0, 1},
    {"merge board", kMonday, 22, Place<&HeroFeatures::sChessboardData, &SChessboard::ustTotalVar>, 0, 1},
    {"realm's shop", kMonday, 22, {}, 2420, 1},
};
constexpr int kUsed = 3;

struct DaysTest : ContentPlayTest {
  DaysTest() {
    Cfg_Data::Instance().LoadXML(*Folder(InBuild("loose_content/config")).Read("config/common.xml"));
    Pass(2 * kDay - (ServerNow() - LastTimeOf(12 * kHour + 1800))); // half past noon on another day
  }

  void Pass(std::time_t seconds) {
    m_clock.Move(seconds);
    m_socket.Beat();
    Frame();
  }
  SamplePlayer& Player() { return m_socket.Player(); }

  void Use(const Beginning& thing) {
    if (thing.counter == 0) {
      thing.place(RecordOf(Player()), kUsed);
      thing.place(*FeaturesOfHero(), kUsed);
    } else if (thing.counter < 6000) {
      Player().Part<SampleVariables>().Set(Player(), thing.counter, kUsed);
    } else {
      Player().Part<SampleCounts>().Add(Player(), thing.counter, kUsed);
    }
  }
  // As the client knows it.
  static bool IsUsed(const Beginning& thing) {
    const int64_t value = thing.counter == 0     ? thing.place(*FeaturesOfHero(), {})
                          : thing.counter < 6000 ? CMainRolePlayer::Get()->GetCharVar(thing.counter)
                                                 : CTaskCount::Instance().GetTaskCount(thing.counter);
    return value == kUsed;
  }

  MovedServerClock m_clock;
};

} // namespace

TEST_F(DaysTest, EverythingBeginsAnewOnceAtItsTime) {
  std::map<std::string, int> times;
  for (const Beginning& thing : kBeginnings) Use(thing);
  for (int hour = 0; hour < 14 * 24; hour++) {
    Pass(kHour);
    const std::tm now = ServerDate();
    for (const Beginning& thing : kBeginnings) {
      if (IsUsed(thing)) continue;
      times[thing.what]++;
      EXPECT_EQ(now.tm_hour, thing.hour) << thing.what;
      EXPECT_TRUE(thing.day == kAnyDay || thing.day == now.tm_wday) << thing.what << " on day " << now.tm_wday;
      Use(thing);
    }
    Frame();
  }
  for (const Beginning& thing : kBeginnings) EXPECT_EQ(times[thing.what], thing.inTwoWeeks) << thing.what;
}

TEST_F(DaysTest, WhoeverWasAwayFindsItBegun) {
  const auto energy = [] { return CMainRolePlayer::Get()->m_values.GetData(TYPE_ENERGY); };
  const int64_t ofADay = energy();
  PayEnergy(Player(), 150);
  for (const Beginning& thing : kBeginnings) Use(thing);
  const int64_t track = FeaturesOfHero()->sBiWuZhiLu.n64LastTime;
  m_socket.Cut(0);
  m_clock.Move(31 * kDay);
  m_socket.EnterWorld();
  Frame();
  for (const Beginning& thing : kBeginnings) EXPECT_FALSE(IsUsed(thing)) << thing.what;
  EXPECT_EQ(energy(), ofADay);
  EXPECT_EQ(FeaturesOfHero()->sBiWuZhiLu.ustIntegral, 0);
  EXPECT_GT(FeaturesOfHero()->sBiWuZhiLu.n64LastTime, track);
  for (const Beginning& thing : kBeginnings) Use(thing);
  m_socket.EnterWorld();
  Pass(60);
  for (const Beginning& thing : kBeginnings) EXPECT_TRUE(IsUsed(thing)) << thing.what << " began twice";
}

TEST_F(DaysTest, HarmOfTheWeekBringsAPrize) {
  const auto& boss = FeaturesOfHero()->sChallengeBossData;
  enum { MopUp = 2, WeekReward = 4 };
  SendValues<Msg_C_S_Req_ChallengeBoss>(int{WeekReward}); // of the week before he came
  RecordOf(Player()).sChallengeBossData.nSingleHarm = 850000;
  SendValues<Msg_C_S_Req_ChallengeBoss>(int{MopUp});
  Frames(0.2);
  EXPECT_EQ(boss.n64TotalHarm, 850000);
  EXPECT_EQ(boss.byClaimWeeklyRanking, 0);
  const int pills = Player().Part<SampleBag>().Count(5703);
  Pass(7 * kDay);
  EXPECT_EQ(Player().Part<SampleBag>().Count(5703), pills + 1) << "from a chest that he has not opened";
  EXPECT_EQ(boss.n64TotalHarm, 0);
  EXPECT_EQ(boss.byClaimWeeklyRanking, 1);
  EXPECT_EQ(boss.nWeeklyRanking, 3);
  Pass(7 * kDay);
  EXPECT_EQ(boss.byClaimWeeklyRanking, 0) << "he did no harm in that week";
}

// A fault would end the connection and fail the test.
TEST_F(DaysTest, WhatWasThereYesterdayIsRefusedWithoutHarm) {
  auto& end = Player().character.otherdataclient_6.sLast_SaveTime.nLastTime;
  constexpr int32_t kFirstCard = 1, kGathering = 1;
  const int64_t silver = Player().character.baseinfo.liveinfo.dwSilver;
  end.Set(eType_LastSaveTime_SoulAthletics, ServerNow() + kHour);
  Pass(kDay);
  SendValues<Msg_C_S_Req_Tesk_Daily_Tasks_Claim>(kGathering);
  SendValues<Msg_C_S_Req_Tesk_Daily_Tasks_ClaimBaoXiang>(30);
  SendValues<Msg_C_S_Req_Tesk_XunBao_BaoXiang_Get>(30);
  SendValues<Msg_C_S_Req_Tesk_Shops_MonthlyCard_Day_Receive>(kFirstCard);
  Frames(1);
  EXPECT_EQ(Player().character.baseinfo.liveinfo.dwSilver, silver);
  EXPECT_EQ(CMainRolePlayer::Get()->m_welfare.GetDailyTasks().iCurGameScore, 0);
}

TEST_F(DaysTest, AMineIsHeldAndPaysUntilItsTimeIsOver) {
  const SMyContendMines& own = FeaturesOfHero()->sMyContendMines;
  constexpr int32_t kFree = 4;
  SendValues<Msg_C_S_Req_ContendMines>(kFree, int{ContendMinesType_Occupy}, 0);
  Frames(0.2);
  ASSERT_EQ(own.ustPos, kFree);
  const auto* mine = CContendMinesTable::GetContendMinesPair(kFree);
  const int32_t before = own.nTotalPoints;
  Pass(3 * kDay);
  EXPECT_EQ(own.ustPos, 0);
  EXPECT_EQ(own.nTotalPoints, before + SystemCommon::Instance().m_nContendMines_CollectTime * mine->m_nBaseVar);
}

TEST_F(DaysTest, ExploredMapsAreFullAgain) {
  constexpr int32_t kCave = 5, kTomb = 6, kExploring = 3;
  const auto explored = [] { return CMainRolePlayer::Get()->m_welfare.GetDailyTasks().AchArray.Get(kExploring).ucSuc; };
  for (const int32_t map : {kCave, kTomb})
    SendRequest<Msg_C_S_Req_Tesk_SaveMapElement>([&](auto& request) {
      request.nMapID = map;
      request.nElementMaxCount = 1; // all else was taken
      request.vElement[0].m_iTileIndex = 1;
    });
  Frames(0.2);
  Player().character.otherdataclient_1.sclient0.pos.dwMapID = kTomb;
  Pass(kDay);
  EXPECT_TRUE(FindElement(Player(), kTomb, 1)) << "he stands beside it";
  SendValues<Msg_C_S_Req_Tesk_MapLoaded>(kTomb);
  Frames(0.2);
  EXPECT_EQ(explored(), 0);
  SendValues<Msg_C_S_Req_Tesk_FlyToMap>(1, true);
  Frames(0.2);
  EXPECT_FALSE(FindElement(Player(), kTomb, 1)) << "he has gone home";
  SendValues<Msg_C_S_Req_Tesk_MapLoaded>(kCave);
  Frames(0.2);
  EXPECT_EQ(explored(), 1);
  EXPECT_FALSE(FindElement(Player(), kCave, 1));
}

TEST_F(DaysTest, ARunThatGoesOnHasTheHoursOfTheNewDay) {
  constexpr int32_t kFirstFloor = 101;
  const int64_t ofADay = SystemCommon::Instance().m_nAutoHangupBaseTime;
  RecordOf(Player()).m_sBabelTowerLog.m_stBabelTowerProg = {.m_ustCurFloorNum = 1,
                                                            .m_ucState = SBabelTowerLog::eTowerState_Fighting};
  Player().character.otherdataclient_1.sclient0.pos.dwMapID = kFirstFloor;
  SetServerClock(0);
  const auto play = [](bool starts) { SendValues<Msg_C_S_AutoHangup>(starts, 20, Array<bool, 3>()); };
  play(true);
  Frames(0.2);
  const SAutoHangup& run = FeaturesOfHero()->stAutoHangup;
  const int64_t start = ConvertDataTimeHelper::ConvertDataTimeLong(AutoHangupData::GetInstance().StarTime);
  Pass(LastTimeOf(0) + kDay - ServerNow());
  ASSERT_TRUE(run.bAutoHangupIng);
  EXPECT_NEAR(start + run.nAutoHangupTime, LastTimeOf(0) + ofADay, 2) << "as the player is shown";
  Pass(kHour);
  play(false);
  Frames(0.2);
  EXPECT_NEAR(run.nAutoHangupTime, ofADay - kHour, 2);
}

TEST_F(DaysTest, MailsEndAfterAWeek) {
  SendMail(Player(), "title", "text", {});
  SendValues<Msg_C_S_MailReqMailList>(0, 8);
  Frames(0.2);
  const auto isThere = [] {
    const auto& mails = MailMgr::Instance().GetMailList(eMialType_SystemMail);
    return std::ranges::any_of(mails, [](const SMailData* mail) { return mail->szMailTitle == "title"; });
  };
  Pass(7 * kDay - kMinute);
  EXPECT_TRUE(isThere());
  Pass(kMinute);
  EXPECT_FALSE(isThere());
}
