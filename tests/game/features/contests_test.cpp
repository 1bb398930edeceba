// The arena, its track, the climbing tower and the world boss as the player meets them, answered by the sample server.
#include "game/battle/battle.h"
#include "game/data/cfg_data.h"
#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/features/arena/arena_data.h"
#include "game/features/arena/arena_net.h"
#include "game/features/arena/arena_track.h"
#include "game/features/arena/arena_window.h"
#include "game/features/arena/boss_window.h"
#include "game/features/arena/climbing_window.h"
#include "game/features/items/item_bag.h"
#include "game/features/reply_row.h"
#include "game/slots/battle_mode.h"
#include "game/tables/creature_tables.h"
#include "game/tables/text_ids/arena.h"
#include "game/tables/text_ids/shared.h"
#include "game/world/main_role_player.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "tests/game/features/contests_fixture.h"

using namespace orvane;

namespace {

int32_t Variable(int32_t id) { return CMainRolePlayer::Get()->GetCharVar(id); }

} // namespace

TEST_F(ContestsTest, AFightInTheArenaLeadsBackThere) {
  constexpr eAllUIs kArena = eUI_WZ_Fight_BiWuDaHui;
  Enter(kArena);
  EXPECT_EQ(Text(kArena, "Label_MyRank"), "12");
  EXPECT_EQ(Text(kArena, "Label_NeedSilver"), "免费");
  EXPECT_GT(Find(kArena, "Grid_ItemList")->GetComponentsBelow<Entry_RankInfoCtrl>().size(), 3u);
  Press(kArena, "Button_Fight");
  Press(kArena, "Button_Replace");
  EXPECT_NE(BiWuDaHuiData::GetEnemyCfg(0).n64CharacterID, 7010) << "three others";
  EXPECT_EQ(Text(kArena, "Label_RefreshCount"), "次数:4/5");
  const auto points = FeaturesOfHero()->sBiWuZhiLu.ustIntegral;
  WZ_Net::Send_Msg_C_S_Req_BiWuDaHui_Fight(BiWuDaHuiData::GetEnemyCfg(0).n64CharacterID);
  ASSERT_TRUE(Watch("Button_ResultRewardBw"));
  EXPECT_TRUE(IsShown(kArena));
  EXPECT_EQ(Text(kArena, "Label_RefreshCount"), "") << "the opponents are put away";
  EXPECT_EQ(Text(kArena, "Label_FightCount"), "剩余挑战：4/5");
  EXPECT_GT(FeaturesOfHero()->sBiWuZhiLu.ustIntegral, points);
}

// The line is slow, and he presses another opponent before the first one comes.
TEST_F(ContestsTest, WhoIsFoughtIsWhoIsNamed) {
  constexpr eAllUIs kArena = eUI_WZ_Fight_BiWuDaHui;
  Enter(kArena);
  Press(kArena, "Button_Fight");
  const std::string first =
      BiWuDaHuiData::Instance().GetBwdhClientData(BiWuDaHuiData::GetEnemyCfg(0).n64CharacterID).charName;
  m_socket.m_loseFrames = true;
  const auto buttons = Find(kArena, "ChallengeEnemyInfo")->GetComponentsBelow<Entry_EnemyInfoCtrl>();
  ASSERT_EQ(buttons.size(), 3u);
  for (const Entry_EnemyInfoCtrl* enemy : buttons) {
    WindowTest::Click(enemy->Button_ReqFight.GetObject());
    Frames(1.5);
  }
  EXPECT_EQ(std::ranges::count(SentTypes(), int{Msg_C_S_Req_BiWuDaHui_Fight::Type}), 1);
  EXPECT_EQ(BiWuDaHuiData::Instance().Challenged, BiWuDaHuiData::GetCharName(first));
  EXPECT_FALSE(AskForBattle<Msg_C_S_Req_ChallengeBoss>(BattleMode::WorldBoss, Msg_C_S_Req_ChallengeBoss::Fighting))
      << "it would cut off the one in the arena";
}

TEST_F(ContestsTest, TheRankingStaysWhereThePlayerHasScrolled) {
  constexpr eAllUIs kArena = eUI_WZ_Fight_BiWuDaHui;
  Enter(kArena);
  const SceneObject* ranking = Find(kArena, "Grid_ItemList")->Parent();
  const float start = ranking->LocalPosition().y;
  UICommon::SetScrollViewPos(Find(kArena, "Grid_ItemList"), 0, -start - 80);
  RedrawAll(); // something else has changed
  Frames(0.2);
  EXPECT_EQ(ranking->LocalPosition().y, start + 80);
  Enter(kArena);
  EXPECT_EQ(ranking->LocalPosition().y, start);
}

TEST_F(ContestsTest, TheRankingIsAskedForAgainAfterALostConnection) {
  constexpr eAllUIs kArena = eUI_WZ_Fight_BiWuDaHui;
  CServerTime::Instance().m_slots.requestServerTime(); // no leap of the clock gives it leave to ask
  Frames(0.1);
  const auto server = std::exchange(m_socket.m_peer, nullptr);
  Enter(kArena);
  m_socket.m_peer = server;
  m_socket.EnterWorld();
  Frames(0.5);
  EXPECT_GT(Find(kArena, "Grid_ItemList")->GetComponentsBelow<Entry_RankInfoCtrl>().size(), 3u);
}

TEST_F(ContestsTest, TheArenaHasItsHours) {
  constexpr eAllUIs kArena = eUI_WZ_Fight_BiWuDaHui;
  SystemCommon::Instance().nBffseasonStartHour = 20;
  SystemCommon::Instance().nBffseasonEndHour = 23;
  const struct {
    const char *time, *left;
    int32_t refusal;
  } cases[] = {
      {"Sun Jan 04 19:59:59 2026", "02时00分01秒", 0},
      {"Sun Jan 04 22:05:00 2026", "", eEnumType_BiWuDaHui_Tips5}, // before the daily pause
      {"Mon Jan 05 22:00:00 2026", "6天00时00分00秒", eEnumType_BiWuDaHui_Tips4},
      {"Mon Jan 05 22:09:59 2026", "5天23时50分01秒", eEnumType_BiWuDaHui_Tips4},
      {"Sat Jan 10 21:59:59 2026", "1天00时00分01秒", 0},
  };
  FeaturesOfHero()->sBiWuZhiLu.n64LastTime = 1;
  for (const auto& test : cases) {
    SetTime(test.time);
    Enter(kArena);
    SetTime(test.time);
    EXPECT_EQ(Text(kArena, "Label_RefreshTime"), test.left) << test.time;
    Click(kArena, "Button_Fight");
    if (test.refusal != 0) {
      EXPECT_EQ(Toast(), UICommon::GetString(test.refusal)) << test.time;
    }
    EXPECT_EQ(Find(kArena, "ChallengeEnemyInfo")->ActiveSelf(), test.refusal == 0) << test.time;
    FindLogic(kArena)->SetVisible(false);
    Frames(0.4);
  }
}

TEST_F(ContestsTest, YesterdaysRewardIsClaimedOnce) {
  constexpr eAllUIs kArena = eUI_WZ_Fight_BiWuDaHui;
  Enter(kArena);
  Press(kArena, "Button_YesterDay");
  Press(kArena, "Button_YesterDay");
  EXPECT_EQ(Variable(SystemCommon::Instance().nBiWuDaHui_ClaimRewardTaskIDTaskID), 1);
  EXPECT_EQ(BiWuDaHuiData::Instance().YesterDayRank, -1) << "the second answer says so";
}

// Levels of 100 points each; he has 340.
TEST_F(ContestsTest, TheTrackShowsHowFarHeIsAndWhatMembersGet) {
  constexpr eAllUIs kTrack = eUI_WZ_Fight_BiWuZhiLu;
  Msg_S_C_Ack_BiWuZhiLuData record;
  record.sData = {.byLevel = 4, .byDrawLevel = 2, .ustIntegral = 340, .n64LastTime = 1};
  Receive(record);
  for (const char* slot : {"Item1", "Item2"}) // plain layouts have no such marks
    for (const char* part : {"base_active", "base_lock"})
      SceneObject::Create(part, Find(kTrack, "Entry_BwRewardItem")->Child(slot));
  Enter(kTrack);
  const SceneObject* rows = Find(kTrack, "Grid_ItemList");
  EXPECT_EQ(Text(kTrack, "Label_Exp"), "40/100");
  EXPECT_EQ(Text(kTrack, "Label_RefreshTime"), "00:00:00");
  EXPECT_EQ(rows->GetComponentsBelow<TrackRow>().size(), 14u);
  const auto mark = [&](int row, const char* slot, const char* name) {
    return rows->GetComponentsBelow<TrackRow>()[static_cast<size_t>(row - 1)]->Object().Child(slot)->Child(name);
  };
  EXPECT_TRUE(mark(2, "Item1", "base_active")->ActiveSelf()) << "claimed";
  EXPECT_FALSE(mark(3, "Item1", "base_lock")->ActiveSelf());
  EXPECT_TRUE(mark(3, "Item2", "base_lock")->ActiveSelf()) << "for members";
  EXPECT_TRUE(mark(5, "Item1", "base_lock")->ActiveSelf()) << "not yet reached";
  EXPECT_FALSE(mark(7, "Item2", "base_lock")->Parent()->ActiveSelf()) << "this level has nothing for members";

  for (int press = 0; press < 2; press++) Press(kTrack, "Button_Receive");
  EXPECT_EQ(FeaturesOfHero()->sBiWuZhiLu.byDrawLevel, FeaturesOfHero()->sBiWuZhiLu.byLevel);
  Press(kTrack, "Button_BuyVip");
  Press(kTrack, "Button_BuyMember");
  EXPECT_TRUE(FeaturesOfHero()->sBiWuZhiLu.bVip);
  EXPECT_FALSE(Find(kTrack, "Button_BuyVip")->ActiveSelf());
  Press(kTrack, "Button_BgMark");
  EXPECT_TRUE(IsShown(eUI_WZ_Fight_BiWuDaHui));
}

TEST_F(ContestsTest, ATrackHasAnEndAndLevelsWithoutASpan) {
  constexpr eAllUIs kTrack = eUI_WZ_Fight_BiWuZhiLu;
  const struct {
    SBiWuZhiLuData data;
    const char* points;
    float bar;
  } cases[] = {{{.byLevel = 0, .ustIntegral = 0}, "0/0", 1}, // the first level needs nothing
               {{.byLevel = 1, .ustIntegral = 30}, "30/100", 0.3f},
               {{.byLevel = 14, .ustIntegral = 9000}, "Max", 1}};
  for (const auto& test : cases) {
    Msg_S_C_Ack_BiWuZhiLuData record;
    record.sData = test.data;
    Receive(record);
    Enter(kTrack);
    EXPECT_EQ(Text(kTrack, "Label_Exp"), test.points);
    EXPECT_FLOAT_EQ(Find(kTrack, "Progress_Exp")->GetComponent<Slider>()->Value(), test.bar);
  }
  EXPECT_EQ(Text(kTrack, "Label_RewardSilver"), "X420"); // 14 levels
}

TEST_F(ContestsTest, AWonLayerOpensTheNext) {
  constexpr eAllUIs kTower = eUI_WZ_Fight_PaTa;
  Enter(kTower);
  EXPECT_EQ(Text(kTower, "Title_Label"), "6");
  const auto rewards = Find(kTower, "Grid_PaTaRewardList")->GetComponentsBelow<PaTa_FightRewardItemCtrl>();
  ASSERT_FALSE(rewards.empty());
  EXPECT_TRUE(rewards.front()->base_shousheng->ActiveSelf());
  Press(kTower, "Button_OK");
  const bool won = MainBattleData::GetInstance().m_bWin;
  ASSERT_TRUE(Watch(won ? "Button_ResultRewardSucc" : "Button_ResultRewardFail"));
  EXPECT_TRUE(IsShown(kTower));
  EXPECT_EQ(Text(kTower, "Title_Label"), won ? "7" : "6");
}

TEST_F(ContestsTest, ClearedLayersAreSweptForSilver) {
  constexpr eAllUIs kTower = eUI_WZ_Fight_PaTa;
  Enter(kTower);
  Press(kTower, "Button_SaoDang");
  EXPECT_THAT(ReadBox("Button_Yes"), testing::StartsWith("免费扫荡第5关"));
  Frames(0.5); // the next press is no double click
  EXPECT_EQ(Variable(2021), 1);
  Press(kTower, "Button_SaoDang");
  EXPECT_THAT(ReadBox("Button_No"), testing::StartsWith("花费20元宝扫荡第5关"));
  auto& purse = CMainRolePlayer::Get()->m_values.m_charinfo.baseinfo.liveinfo;
  purse.dwBindSilver = std::exchange(purse.dwSilver, 0);
  Press(kTower, "Button_SaoDang");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_NotSilverBuyJiJin)) << "bound silver does not pay for it";
  Cfg_Data::Instance().m_nPaTaSaoDang_Min = 6;
  Press(kTower, "Button_SaoDang");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_Saodang1, 6));
}

TEST_F(ContestsTest, TheBossIsFoughtForHarm) {
  constexpr eAllUIs kBoss = eUI_WZ_ChallengeBoss;
  Enter(kBoss);
  EXPECT_EQ(Text(kBoss, "Label_WeekRank"), "21") << "last week's reward waits";
  Press(kBoss, "Button_WeekRank_Close");
  EXPECT_EQ(FeaturesOfHero()->sChallengeBossData.byClaimWeeklyRanking, 0);
  EXPECT_EQ(Text(kBoss, "Label_BossName"), "山寨寨主");
  Press(kBoss, "Button_MopUp");
  EXPECT_EQ(Toast(), UICommon::GetString(eEnumType_ChallengeBoss_Tips4)) << "there is no harm to repeat";
  Press(kBoss, "Button_StartChallenge");
  ASSERT_TRUE(Watch("Button_ChallengeBoss_Close"));
  EXPECT_TRUE(IsShown(kBoss));
  const ChallengeBossData& record = FeaturesOfHero()->sChallengeBossData;
  const int64_t harm = record.n64TotalHarm;
  EXPECT_GT(harm, 0);
  EXPECT_EQ(Text(kBoss, "Label_ChallengeCount"), "1/3");
  Press(kBoss, "Button_MopUp");
  Press(kBoss, "Button_StartMopUp");
  EXPECT_EQ(record.n64TotalHarm, 2 * harm);
}

TEST_F(ContestsTest, HarmIsRewardedTierByTier) {
  constexpr eAllUIs kBoss = eUI_WZ_ChallengeBoss;
  Enter(kBoss);
  Press(kBoss, "Button_WeekRank_Close");
  Msg_S_C_Ack_ChallengeBossData state;
  state.sData = {.byRewardIndex = 2, .n64TotalHarm = 59999};
  Receive(state);
  m_socket.m_sent.clear();
  Press(kBoss, "Button_DayReward"); // one is missing: the list opens
  EXPECT_THAT(SentTypes(), testing::Not(testing::Contains(int{Msg_C_S_Req_ChallengeBoss::Type})));
  std::vector<std::string> names;
  for (const TierRow* row : Find(kBoss, "Grid_TotalHarmList")->GetComponentsBelow<TierRow>())
    names.push_back(row->Object().Name());
  EXPECT_THAT(names, testing::ElementsAre("b001", "b002", "a003", "a004", "a005", "a006"));
  Press(kBoss, "Button_TotalHarm_Close");
  state.sData.n64TotalHarm++;
  Receive(state);
  Press(kBoss, "Button_DayReward");
  EXPECT_EQ(Sent<Msg_C_S_Req_ChallengeBoss>().byIndex, Msg_C_S_Req_ChallengeBoss::DayReward);
}

TEST_F(ContestsTest, TheBossChangesAtTenAndRests) {
  const struct {
    const char* time;
    int32_t boss;
    bool rests;
    int64_t left;
  } cases[] = {{"Wed Jan 07 21:59:59 2026", 9003, false, 1},
               {"Wed Jan 07 22:00:00 2026", 9004, false, 86400},
               {"Wed Jan 07 22:00:01 2026", 9004, true, 86399},
               {"Wed Jan 07 23:00:00 2026", 9004, false, 82800},
               {"Sat Jan 10 22:00:00 2026", 9007, false, 86400}};
  Enter(eUI_WZ_ChallengeBoss);
  Press(eUI_WZ_ChallengeBoss, "Button_WeekRank_Close");
  for (const auto& test : cases) {
    SetTime(test.time);
    SetTime(test.time);
    EXPECT_EQ(WZ_ChallengeBossData::BossOfToday().nBossId, test.boss) << test.time;
    EXPECT_EQ(Text(eUI_WZ_ChallengeBoss, "Label_BossName"), CMonsterTable::GetMonsterPair(test.boss)->m_strMonsterName);
    EXPECT_EQ(WZ_ChallengeBossData::IsResting(), test.rests) << test.time;
    EXPECT_EQ(WZ_ChallengeBossData::TimeToRest().TotalSeconds(), test.left) << test.time;
  }
}
