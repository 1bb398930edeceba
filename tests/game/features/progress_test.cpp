// What becomes of a player at the sample server: he rises by fighting, and earns while he does something else.
#include "game/data/system_common.h"
#include "game/tables/daily_tables.h"
#include "game/tables/offer_tables.h"
#include "game/tables/recharge_tables.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/character_info.h"
#include "net/messages/combat.h"
#include "net/messages/combat_requests.h"
#include "net/messages/hang_up_replies.h"
#include "net/messages/hang_up_requests.h"
#include "net/messages/item_requests.h"
#include "net/messages/login.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "net/messages/session_requests.h"
#include "net/messages/shop_replies.h"
#include "net/messages/sight.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "platform/single_instance.h"
#include "tests/support/places.h"
#include "tests/support/server_clock.h"
#include "tests/support/table_rows.h"
#include "tests/support/temp_folders.h"
#include "tools/sample_server/frames.h"
#include "tools/sample_server/quest_monsters.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_game.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/sample_variables.h"
#include "tools/sample_server/tell.h"
#include "tools/sample_server/tower_climb.h"

#include <gmock/gmock.h>
#include <set>

using namespace orvane;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

namespace {

constexpr int64_t kMainHero = 101;

struct ProgressTest : testing::Test {
  ProgressTest() { LoadContentTables(); }
  ~ProgressTest() override { DestroySingleInstances(); }
  void Pass(std::time_t seconds) { m_clock.Move(seconds); }

  template <class T> void Say(T&& request, int connection = 0) {
    m_heard.clear();
    request.m_sMsgHead.m_stMsgType = static_cast<int16_t>(request.Type);
    m_game.Answer(connection, WriteFrame(request));
  }
  // The last one of this kind that a connection has got.
  template <class T> T Heard(int connection = 0) {
    T msg;
    for (const auto& [to, frame] : m_heard)
      if (to == connection && FrameType(frame) == T::Type) ReadFrame(frame, msg);
    return msg;
  }
  std::vector<int> Types(int connection) const {
    std::vector<int> types;
    for (const auto& [to, frame] : m_heard)
      if (to == connection) types.push_back(FrameType(frame));
    return types;
  }
  // Answers the key of the fight that he has won.
  int64_t Win() {
    Msg_C_S_Req_CheckpointChallenge fight;
    fight.nMapID = 2;
    fight.nElementID = 10007;
    Say(fight);
    const auto verdict = Heard<MSG_S_C_ACK_CheckpointChallenge>();
    EXPECT_TRUE(verdict.bWin);
    return verdict.n64Key;
  }
  uint32_t Money() { return m_game.Player().character.baseinfo.liveinfo.dwMoney; }
  TESKHeroInfo& MainHero() { return *HeroOf(m_game.Player(), kMainHero); }

  MovedServerClock m_clock;
  std::vector<std::pair<int, std::string>> m_heard;
  SampleGame m_game{[this](int connection, std::string frame) { m_heard.emplace_back(connection, std::move(frame)); }};
};

} // namespace

TEST_F(ProgressTest, HeroesRiseByFighting) {
  m_game.EnterWorld(0);
  MainHero().nExp = 96099; // one is missing
  const int32_t level = MainHero().nLevel;
  Msg_C_S_Req_Tesk_FightResult result;
  result.n64Key = Win();
  EXPECT_EQ(MainHero().nLevel, level);
  Say(result);
  EXPECT_EQ(MainHero().nLevel, level + 1);
  EXPECT_EQ(m_game.Player().character.baseinfo.liveinfo.ustLevel, level + 1);
}

TEST_F(ProgressTest, WhatWasWonComesWithTheNextEntryIfNobodyAskedForIt) {
  m_game.EnterWorld(0);
  Msg_C_S_Req_Tesk_FightResult result;
  result.n64Key = Win();
  const int64_t experience = MainHero().nExp;
  const uint32_t money = Money();
  m_game.EnterWorld(1);
  EXPECT_GT(MainHero().nExp, experience);
  const uint32_t richer = Money();
  EXPECT_GT(richer, money);
  Say(result, 1); // the client has not forgotten it
  m_game.EnterWorld(2);
  EXPECT_EQ(Money(), richer);
  EXPECT_THAT(m_game.Faults(), IsEmpty());
}

TEST_F(ProgressTest, TheCityPaysWhatItsMapPromises) {
  m_game.EnterWorld(0);
  const uint32_t money = Money();
  Pass(3 * kMinute);
  m_heard.clear();
  m_game.Beat();
  EXPECT_EQ(Money(), money + 3 * 20);
  EXPECT_EQ(Heard<MSG_S_C_ACK_AddHangUpOnline>().dwMoney, Money());

  Pass(2 * kHour);
  m_heard.clear();
  m_game.EnterWorld(1);
  const auto welcome = Heard<Msg_S_C_TBowl_AckOutTimeReward>(1);
  EXPECT_GE(welcome.n64OutTime, 2 * kHour);
  EXPECT_EQ(welcome.n64AddMoney, 120 * 20);
  EXPECT_EQ(Money(), money + 123 * 20);
}

TEST_F(ProgressTest, WhatIsRefusedCostsNothing) {
  m_game.EnterWorld(0);
  const uint32_t& silver = m_game.Player().character.baseinfo.liveinfo.dwSilver;
  const auto buy = [&](const CDiscount_wzPair& pack) { // the client orders what belongs to it in any case
    Msg_C_S_Req_Tesk_Discount request;
    request.ustIndex = static_cast<uint16_t>(pack.m_nID);
    Say(request);
    MsgReqAliOrder order;
    order.m_szOrderInfo = "ItemName=" + CDiamondTable::GetDiamondPair(pack.m_nDiamondID)->m_strSendString;
    Say(order);
    return std::ranges::count(Types(0), MsgAckAliOrder::Type);
  };
  int packs = 0;
  for (const CDiscount_wzPair& pack : CDiscount_wzTable::Rows()) {
    if (pack.m_nDiamondID < 1) continue;
    packs++;
    for (int i = 0; i < pack.m_nCount; i++) EXPECT_EQ(buy(pack), 1) << pack.m_nID;
    EXPECT_EQ(buy(pack), 0) << pack.m_nID;
  }
  EXPECT_GT(packs, 0);

  const CActivityCountPair* rule = CActivityCountTable::GetActivityCountPair(eActivityCount_QuickBattle);
  for (int i = 0; i < rule->m_nInitCount; i++) Say(MSG_C_S_REQ_QuickBattle());
  const uint32_t before = silver;
  Say(MSG_C_S_REQ_QuickBattle());
  EXPECT_EQ(silver, before);
}

TEST_F(ProgressTest, ASecondDeviceEndsThePlayOnTheFirst) {
  m_game.EnterWorld(0, "somebody");
  m_heard.clear();
  m_game.EnterWorld(1, "somebody else");
  EXPECT_THAT(Types(0), IsEmpty());
  m_game.EnterWorld(2, "somebody");
  EXPECT_EQ(Heard<MsgAckLogin>(0).stErrorCode, MsgAckLogin::ret_alreadyaloginthisaccount);
  EXPECT_THAT(Types(1), Not(Contains(MsgAckLogin::Type)));
  Say(MsgPing(), 0); // he plays on before he has read it
  Say(Msg_C_S_Req_Tesk_BabelPackData(), 0);
  EXPECT_THAT(m_heard, IsEmpty());
  m_game.Beat();
  EXPECT_THAT(Types(0), IsEmpty());
  EXPECT_THAT(m_game.Faults(), IsEmpty());

  // His client lost the connection, and wants its old place back.
  Msg_G2GW_AllocClient gate;
  gate.m_sMsgHead.m_nServerID = 5;
  Say(gate, 3);
  MsgReLogin back;
  back.nAccountID = m_game.Accounts().Named("somebody").id;
  back.m_strMD5 = "the way back 1";
  Say(back, 3);
  EXPECT_EQ(Types(3), std::vector<int>{MsgAckLogin::Type});
}

TEST_F(ProgressTest, TheHuntedWolfAsksForBattleAsWhatItIsAndOnlyOnce) {
  constexpr int32_t kTown = 12, kNoPoint = -1, kWolf = 1002;
  m_game.EnterWorld(0);
  Msg_C_S_Req_Tesk_MapLoaded map;
  map.nMapID = kTown;
  Say(map);
  Msg_C_S_Req_Tesk_FightFront meeting;
  meeting.nMapID = kTown;
  meeting.nElementID = kNoPoint;
  Say(meeting);
  const auto met = Heard<Msg_S_C_Ack_Tesk_FightFront>();
  EXPECT_EQ(met.nMonster[0], kWolf);
  EXPECT_EQ(met.nMonster[1], 0);
  m_heard.clear();
  for (int beat = 0; beat < 12; beat++) m_game.Beat();
  EXPECT_THAT(Types(0), Not(Contains(MsgSeeAttack3::Type))) << "it waits for his answer";
  meeting.bEscape = true;
  Say(meeting);
  EXPECT_THAT(Types(0), Contains(MsgExitMySight::Type));
  m_heard.clear();
  for (int beat = 0; beat < 30; beat++) m_game.Beat();
  EXPECT_THAT(Types(0), Not(Contains(MsgNPCEnterMySight::Type)));
}

TEST_F(ProgressTest, MainQuestsLeadToTheNextTownItsCaveAndTheTower) {
  constexpr int32_t kCave = 5, kMiners = 5003;
  m_game.EnterWorld(0);
  auto& states = m_game.Player().Part<SampleVariables>().values;
  const auto agree = [&](int16_t quest, int16_t npc) { // to whatever he says of it
    MsgReqScript talk;
    talk.stNpcId = static_cast<int16_t>(npc + 100);
    Say(talk);
    MsgScriptAckShowQuestDlg choice;
    choice.stQuestId = quest;
    Say(choice);
    talk.chSelItem = 0;
    Say(talk);
    return states[quest];
  };
  constexpr int16_t kMusician = 7, kFerryman = 74;
  EXPECT_EQ(agree(3014, kMusician), 0) << "her song comes first";
  states[3010] = -1;
  EXPECT_EQ(agree(3014, kMusician), 1);
  EXPECT_EQ(agree(3015, kFerryman), 0);
  EXPECT_EQ(agree(3014, kFerryman), -1);
  EXPECT_EQ(agree(3015, kFerryman), 1);
  EndQuestFight(m_game.Player(), kCave, kMiners, true);
  EXPECT_EQ(agree(3015, kFerryman), -1);
  EXPECT_EQ(agree(3016, kFerryman), 1);
  EndGatekeeperFight(m_game.Player());
  EXPECT_EQ(agree(3016, kMusician), -1);
}

TEST_F(ProgressTest, AutomaticPlayEndsWhenItsDefeatHasBeenSeen) {
  constexpr int32_t kFirstFloor = 101;
  using Reply = Msg_S_C_Ack_StartAutoHangupData;
  m_game.EnterWorld(0);
  Win(); // a battle that takes its time
  SCharOtherDataClient_9& record = RecordOf(m_game.Player());
  record.m_sBabelTowerLog.m_stBabelTowerProg = {.m_ustCurFloorNum = 1,
                                                .m_ucState = SBabelTowerLog::eTowerState_Fighting};
  record.stAutoHangup.bAutoHangupIng = true;
  m_heard.clear();
  EndTowerFight(m_game.Player(), kFirstFloor, 0, false);
  m_game.Beat();
  EXPECT_THAT(Types(0), Not(Contains(Reply::Type)));
  Pass(kMinute);
  m_game.Beat();
  EXPECT_EQ(Heard<Reply>().byResult, Reply::emRE_Stop_FightFail);
  m_heard.clear();
  m_game.Beat();
  EXPECT_THAT(Types(0), Not(Contains(Reply::Type)));
}

TEST_F(ProgressTest, NobodySharesAPlaceInTheArena) {
  m_game.EnterWorld(0);
  Say(Msg_C_S_Req_BiWuDaHui_Top());
  std::set<int64_t> fighters;
  int32_t place = 0, points = INT32_MAX;
  for (const SBiWuDaHuiClientData& fighter : Heard<Msg_S_C_Ack_BiWuDaHui_TopData>().stData) {
    fighters.insert(fighter.n64CharacterID);
    EXPECT_EQ(fighter.nRank, ++place);
    EXPECT_LE(fighter.nPoints, points);
    points = fighter.nPoints;
  }
  EXPECT_EQ(fighters.size(), static_cast<size_t>(place));
  EXPECT_TRUE(fighters.contains(SamplePlayer::kCharacter));
}

TEST_F(ProgressTest, WhoIsChallengedIsAsStrongAsHeIsShown) {
  SystemCommon::Instance().LoadXML(*Folder(InBuild("loose_content/config")).Read("config/SystemCommon.xml"));
  m_game.EnterWorld(0);
  const auto fought = [this] {
    const auto team = Heard<Msg_S_C_Ack_BiWuDaHui_Pvp>().stData;
    return PowerOf({team.begin(), team.end()});
  };
  Say(Msg_C_S_Req_BiWuDaHui_SignUp());
  int64_t weaker = 0;
  for (const int32_t place : {0, 1, 2}) {
    const SBiWuDaHuiClientData rival = Heard<Msg_S_C_Ack_BiWuDaHui_Refresh>().stData[static_cast<size_t>(place)];
    EXPECT_GT(rival.n64Fight, weaker) << "the strongest comes last";
    weaker = rival.n64Fight;
  }
  Msg_C_S_Req_BiWuDaHui_Fight challenge;
  challenge.n64CharacterID = Heard<Msg_S_C_Ack_BiWuDaHui_Refresh>().stData[2].n64CharacterID;
  Say(challenge);
  EXPECT_EQ(fought(), weaker);

  Msg_C_S_Req_ContendMines mine;
  mine.nID = 3;
  mine.byType = ContendMinesType_LockInfo;
  Say(mine);
  const int64_t shown = Heard<Msg_S_C_Ack_ContendMines_DesignatedPlayer>().stData.nFight;
  Pass(3600);
  mine.byType = ContendMinesType_Plunder;
  Say(mine);
  EXPECT_GT(shown, 0);
  EXPECT_EQ(fought(), shown);
}

TEST_F(ProgressTest, ARebirthSaysOnceWhatItBrings) {
  m_game.EnterWorld(0);
  Msg_C_S_Req_WeaponTemplate rebirth;
  rebirth.byType = WeaponTemplate_Rebirth;
  rebirth.byID = 3; // at the top
  Say(rebirth);
  EXPECT_EQ(std::ranges::count(Types(0), int{MsgCharAttrChanged::Type}), 1);
}

TEST_F(ProgressTest, WhoeverIsThereBeforeThePlayersAreBroughtBackHasToComeAgain) {
  const TempFolders folders;
  m_game.EnterWorld(0, "somebody");
  m_heard.clear();
  m_game.KeepIn(PersistentFolder());
  EXPECT_THAT(m_heard, ElementsAre(std::pair(0, std::string()))); // he is cut off
  m_heard.clear();
  m_game.Beat();
  EXPECT_THAT(m_heard, IsEmpty());
}
