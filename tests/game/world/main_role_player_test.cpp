// The local hero's record: what the server changes in it and what is asked of it.
#include "game/world/main_role_player.h"

#include "game/data/cfg_data.h"
#include "game/data/server_time.h"
#include "game/tables/recharge_tables.h"
#include "game/tables/title_table.h"
#include "game/ui/message_tips.h"
#include "net/messages/character_info.h"
#include "tests/game/ui/window_fixture.h"

using namespace orvane;

namespace {

// Enters the world with a prepared record and checks how the parts of the hero's record take
// changes and answer questions. A test fills m_msg, calls Enter and then works on the part it
// needs, such as values, welfare, titles, quests or features. The server's clock is set to a fixed
// noon, which the tests of cards, bans and practice reckon from. The hero is shared by the whole
// program, so he leaves the world after each test.
struct HeroTest : WindowTest {
  HeroTest() { CServerTime::Instance().SetServerTime("Mon Jan 05 12:00:00 2015"); }
  ~HeroTest() override { CMainRolePlayer::LeaveWorld(); }

  static CMainRolePlayer& Enter(MsgAckEnterWorld2& msg) { return CMainRolePlayer::EnterWorld(msg); }
  MsgAckEnterWorld2 m_msg;
};

// Adds what a toast needs: the windows, the three texts with places for their values, and the item
// whose name stands for the currency in them.
struct HeroToastTest : HeroTest {
  HeroToastTest() {
    MakeWindows();
    LoadTable("String_client", "171,,got {0} {1},\n1241,,lost {0} {1},\n1046,,wait {0}:{1},\n");
    LoadItems(CItemCommon{.ustItemID = 111, .strItemName = "powder", .ucItemType = ITEMTYPE_TASK});
  }

  static Label* LastToast() {
    const SceneObject* window = MessageTipsLogic::GetInstance()->GetRootObj();
    const auto toasts = window ? window->GetComponentsBelow<Label>() : std::vector<Label*>();
    return toasts.empty() ? nullptr : toasts.back();
  }
  // The toast that comes of it, or nothing.
  template <class Act> static std::string ToastOf(Act act) {
    // Labels are compared, not texts, so a second toast with the same words still counts as a new
    // one.
    const Label* before = LastToast();
    act();
    Frame(2);
    Frame(2);
    const Label* toast = LastToast();
    return toast == before ? "" : toast->Text();
  }
};

} // namespace

TEST_F(HeroTest, FineArmourCountsForItsSuit) {
  CItemEquip armour, weapon, plain;
  armour.ustItemID = 1, armour.ucItemType = ITEMTYPE_ARMOUR, armour.sSuitID = 7;
  // Copies the armour with its suit and changes only id and type, so the weapon is left out for
  // its type alone.
  weapon = armour, weapon.ustItemID = 2, weapon.ucItemType = ITEMTYPE_WEAPON;
  plain = armour, plain.ustItemID = 3;
  LoadItems(armour, weapon, plain);
  const auto wear = [&](int32_t place, uint16_t id, uint8_t quality) {
    SCharItem item;
    item.itembaseinfo.ustItemID = id;
    item.equipdata.m_szQualityES = quality;
    m_msg.charinfo.visual.equipitem.Set(place, item);
  };
  wear(2, 1, 4);
  wear(3, 2, 4);
  wear(5, 3, 3);
  CMainRolePlayer& hero = Enter(m_msg);
  // The weapon is no armour and the plain piece has quality 3, so of the three pieces only the
  // first counts.
  EXPECT_EQ(hero.GetSuits().GetEquipCount(7), 1);
  EXPECT_TRUE(hero.GetSuits().IsEquipPart(1));
  EXPECT_FALSE(hero.GetSuits().IsEquipPart(3));
  hero.m_values.m_charinfo.visual.equipitem.Set(5, m_msg.charinfo.visual.equipitem.Get(2));
  // The record was changed directly, so the suits have to be counted again. The same item in two
  // places counts twice.
  hero.UpdateSuits();
  EXPECT_EQ(hero.GetSuits().GetEquipCount(7), 2);
}

TEST_F(HeroTest, ValuesThatHaveARuleOfTheirOwn) {
  // The maximum is the sum of its parts, 900 + 100, and that is where the 1000 below comes from.
  m_msg.charinfo.baseinfo.fight.sHPMax = {.nbase = 900, .item_extra = 100};
  m_msg.charinfo.baseinfo.fight.sMPMax = {.nbase = 50};
  m_msg.charinfo.baseinfo.TemporaryInfo.nHp = 300;
  CharacterValues& values = Enter(m_msg).m_values;
  // The rows build on each other: HP falls from 300 to 200, so 250 is a rise and fills up to 1000.
  // MP of 51 is cut to its maximum of 50. Bound money turns -1 into the largest 32-bit value, and
  // 3000000000 shows that money goes beyond the signed range.
  const struct {
    int32_t type;
    int64_t stored, read;
  } cases[] = {
      {TYPE_HP, 200, 200},
      {TYPE_HP, 250, 1000}, // any rise heals fully
      {TYPE_MP, 40, 40},
      {TYPE_MP, 51, 50},
      {TYPE_HPMAX, 5, 1000}, // only battles and equipment change it
      {TYPE_MONEY, 3000000000, 3000000000},
      {TYPE_BINDMONEY, -1, 0xFFFFFFFF},
      {TYPE_EXPLOIT, 7, CharacterValues::c_noValue},
      {TYPE_STRENGTH_LEVEL, 12, 12},
      {TYPE_CharAttr_ShenBingLianJing, 4, 4},
      {TYPE_Pkvalue, 5, 0},
      {120, 5, CharacterValues::c_noValue},
  };
  for (const auto& [type, stored, read] : cases) {
    // True does not mean that anything was stored: the maximum HP and the unknown type 120 are
    // accepted as well.
    EXPECT_TRUE(values.UpdateData(type, stored));
    EXPECT_EQ(values.GetData(type), read) << "type " << type;
  }
  // Exploit is stored although GetData has no answer for it, so it is read from the record itself.
  EXPECT_EQ(values.Live().dwExploit, 7u);
  // The mark for no value can't be stored as a value, and the money stays as it was.
  EXPECT_FALSE(values.UpdateData(TYPE_MONEY, CharacterValues::c_noValue));
  EXPECT_EQ(values.GetData(TYPE_MONEY), 3000000000);
}

TEST_F(HeroTest, CardsRaiseTheVipLevelAndGainsAreCounted) {
  CharacterValues& values = Enter(m_msg).m_values;
  values.m_charinfo.otherdataclient_5.sVipCard = {.bUseVipCard = true, .shType = 3};
  // A card of type 3 counts as level 4. The higher of card and own level holds, so 6 wins below.
  EXPECT_EQ(values.GetData(TYPE_VIPLEVEL), 4);
  values.UpdateData(TYPE_VIPLEVEL, 6);
  EXPECT_EQ(values.GetData(TYPE_VIPLEVEL), 6);

  values.UpdateData(TYPE_SHENGWANGPOINT, 100);
  values.UpdateData(TYPE_SHENGWANGPOINT, 130);
  // The first step from 0 to 100 is not counted as a gain, only the 30 after it; the later fall to
  // 90 takes nothing off.
  EXPECT_EQ(values.m_nGainedShengWang, 30);
  values.UpdateData(TYPE_SHENGWANGPOINT, 90);
  EXPECT_EQ(values.m_nGainedShengWang, 30);
}

TEST_F(HeroTest, TheServerChangesAttributesByItsOwnNumbers) {
  m_msg.charinfo.baseinfo.fight.sAtt = {.nbase = 10, .auras_extra = 20};
  CMainRolePlayer& hero = Enter(m_msg);
  const auto change = [](uint16_t attribute, int64_t value) {
    return SCharAttrChange{attribute, ENOTIFICATION_MODEL::eNoticeModel_None, {0, value}};
  };
  const SCharAttrChange changes[] = {
      change(CharAttr_Exp, 5000000000), // has 64 bits, money 32
      change(CharAttr_Money, 5000000000), change(CharAttr_PhysicAtt, 150),
      change(CharAttr_LingGuangSan, 3),   change(CharAttr_Max, 9), // means nothing
  };
  hero.ApplyAttrs(changes);
  EXPECT_EQ(hero.m_values.GetData(TYPE_EXP), 5000000000);
  // Money keeps the low 32 bits: 5000000000 - 4294967296 = 705032704.
  EXPECT_EQ(hero.m_values.GetData(TYPE_MONEY), 705032704);
  // The server sends the finished total; the 10 and 20 of the parts are not added to it.
  EXPECT_EQ(hero.m_values.GetData(TYPE_PHYSICATT), 150);
  EXPECT_EQ(hero.m_values.GetCurrencyByType(eCurrency_LingGuangSan), 3);
  EXPECT_EQ(hero.m_values.GetCurrencyByType(20), 0);
}

TEST_F(HeroToastTest, ChangesOfACurrencyAreToldAsAsked) {
  CharacterValues& values = Enter(m_msg).m_values;
  const struct {
    uint8_t model;
    int64_t from, to;
    std::string toast;
  } cases[] = {
      {ENOTIFICATION_MODEL::Default, 5, 8, "got powder 3"},
      {ENOTIFICATION_MODEL::Default, 8, 5, ""},
      {ENOTIFICATION_MODEL::eNoticeModel_Difference, 8, 5, "lost powder 3"},
      {ENOTIFICATION_MODEL::eNoticeModel_All, 5, 20005, "got powder 2.00万"},
      {ENOTIFICATION_MODEL::eNoticeModel_All, 5, 5, ""},
  };
  for (const auto& [model, from, to, toast] : cases) {
    // Sets the starting amount outside ToastOf, so that only the change under test can bring a
    // toast.
    values.SetCurrencyByType(eCurrency_LingGuangSan, from, 0, 0);
    // Default tells gains only, Difference tells losses too, and no change is told by none. The
    // 20000 gained is written in units of ten thousand, hence 2.00万.
    EXPECT_EQ(ToastOf([&] { values.UpdateData(TYPE_CharAttr_LingGuangSan, to, model); }), toast);
  }
}

TEST_F(HeroToastTest, WhoMayNotFightIsToldForHowLong) {
  WelfareRecords& welfare = Enter(m_msg).m_welfare;
  EXPECT_FALSE(welfare.IsDisgustingPlayer());
  const int64_t now = CServerTime::Instance().GetNowTime();
  // The question itself raises the toast. 125 seconds are 2 minutes and 5 seconds, written without
  // a leading zero; the time is read again here so that the full 125 are left.
  EXPECT_EQ(ToastOf([&] {
              welfare.SetTime(eType_LastSaveTime_Raffle_Hero3, CServerTime::Instance().GetNowTime() + 125);
              EXPECT_TRUE(welfare.IsDisgustingPlayer());
            }),
            "wait 2:5");
  welfare.SetTime(eType_LastSaveTime_Raffle_Hero3, now - 1);
  EXPECT_FALSE(welfare.IsDisgustingPlayer());
}

TEST_F(HeroTest, AMonthlyCardHoldsUntilItsLastSecond) {
  WelfareRecords& welfare = Enter(m_msg).m_welfare;
  const int64_t now = CServerTime::Instance().GetNowTime();
  const struct {
    int32_t card;
    int64_t end;
    bool holds;
    int32_t days;
  } cases[] = {
      {emVq_MonthlyCard_1, now, true, 0},
      {emVq_MonthlyCard_1, now - 1, false, 0},
      {emVq_MonthlyCard_2, now + 36 * 3600, true, 1},
      {3, now + 36 * 3600, false, 0},
  };
  // The end itself still counts as valid. 36 hours are a day and a half, of which only the whole
  // day is told, and the unknown card 3 never holds.
  for (const auto& [card, end, holds, days] : cases) {
    welfare.Vq_SetMonthlyCardActivationTime(card, end);
    EXPECT_EQ(welfare.Vq_IsMonthlyCard(card), holds);
    EXPECT_EQ(welfare.Vq_GetMonthlyCardRemainingDays(card), days);
  }
}

TEST_F(HeroTest, AMonthlyCardGivesOnceInADayOfTheServer) { // which is years behind the device here
  WelfareRecords& welfare = Enter(m_msg).m_welfare;
  const int64_t noon = CServerTime::Instance().GetNowTime();
  // From noon, 12 hours back is midnight and still today, 13 hours back is 23:00 of the day
  // before. The calendar day decides, not a span of 24 hours.
  for (const auto& [hours, isToday] : {std::pair(0, true), {-12, true}, {-13, false}}) {
    welfare.Vq_SetMonthlyCardLastReceiveTime(emVq_MonthlyCard_2, noon + hours * 3600);
    EXPECT_EQ(welfare.Vq_ReceivedGiveBySameDay(emVq_MonthlyCard_2), isToday) << hours;
  }
}

TEST_F(HeroTest, VipTiersAddUp) {
  using Row = CDiamondPair;
  std::string tiers;
  for (const auto& [level, time] : {std::pair("1", "10"), {"2", "5"}, {"3", "-2"}})
    tiers += TableRow<Row>({{"ID", level}, {"VipLevel", level}, {"BuyTaskID", level}, {"DecTime", time}});
  LoadTable("Diamond", tiers);
  CMainRolePlayer& hero = Enter(m_msg);
  hero.m_quests.ChangeQuestState(1, 1);
  hero.m_quests.ChangeQuestState(3, 1);
  // The quest of tier 2 was not touched, so its 5 is missing. Tier 3 has its quest but a negative
  // time, which is left out; added in, it would give 8.
  EXPECT_EQ(hero.m_welfare.GetVipDecTime(), 10);
}

TEST_F(HeroTest, TitlesAreBitsOfTheirWords) {
  std::string titles;
  for (const char* id : {"1", "4", "31", "32", "33"})
    titles += TableRow<CreputelistPair>({{"ReputeID", id}, {"ReputeName", std::string("title ") + id}});
  LoadTable("reputelist", titles);
  // Set before Enter. The result fits words that hold titles 1 to 32, 33 to 64 and so on, with the
  // bit at id % 32: title 32 is bit 0 of the first word and 33 is bit 1 of the second.
  m_msg.charinfo.baseinfo.liveinfo.dwTitleStorage = {1u << 31 | 1, 1u << 1};
  const ReputeListMgr& mgr = Enter(m_msg).m_titles;
  std::vector<int32_t> owned;
  // Goes beyond both ends of the table, so ids below 0 or without a title must be answered with
  // false.
  for (int32_t title = -1; title < 300; title++)
    if (mgr.HasReputeID(title)) owned.push_back(title);
  EXPECT_EQ(owned, std::vector({31, 32, 33}));
  // Title 2 is not in the table, so the bare name comes back; 256 gives an empty text instead.
  EXPECT_EQ(ReputeListMgr::get_player_reputname_byindex("Ann", 2, 0), "Ann");
  EXPECT_EQ(ReputeListMgr::get_player_reputname_byindex("Ann", 4, 0), "title 4");
  EXPECT_EQ(ReputeListMgr::get_player_reputname_byindex("Ann", 256, 0), "");
}

TEST_F(HeroTest, QuestsAreListedByTheirState) {
  QuestStates& quests = Enter(m_msg).m_quests;
  quests.ChangeQuestState(3005, 1);
  quests.ChangeQuestState(3002, 2);
  // Small ids share this call with the quests but are kept out of the quest list; GetCharVar reads
  // the value back below.
  quests.ChangeQuestState(12, 1); // a variable
  EXPECT_EQ(quests.GetActiveQuestList(), std::vector({3005, 3002}));
  // False here although the change is made: the quest leaves the active list and counts as done.
  EXPECT_FALSE(quests.ChangeQuestState(3005, eQuestDoneState));
  EXPECT_EQ(quests.GetActiveQuestList(), std::vector({3002}));
  EXPECT_TRUE(quests.IsDoneQuest(3005));
  quests.AddMissingQuests(); // comes with the bag and loses nothing
  EXPECT_TRUE(quests.QuestIsDone(3005));
  EXPECT_EQ(quests.QuestState(3007), 0);
  EXPECT_EQ(HeroView::Get()->GetCharVar(12), 1);
}

TEST_F(HeroTest, PracticeEndsOneSecondAfterItsTime) {
  CMainRolePlayer& hero = Enter(m_msg);
  Cfg_Data::Instance().m_nPractice_Time = 60;
  const int64_t now = CServerTime::Instance().GetNowTime();
  // With 1 second left he practises and at -1 it has ended. At exactly 0 neither is true, so one
  // answer can't be taken as the opposite of the other.
  for (const auto& [left, practises, ended] : {std::tuple(1, true, false), {0, false, false}, {-1, false, true}}) {
    hero.m_values.Features().sPracticeHero = {.nOnlyHeroID = 9, .nStartTime = now - 60 + left};
    EXPECT_EQ(hero.m_features.IsHeroPractice(), practises);
    EXPECT_EQ(hero.m_features.IsHeroPracticeEnd(), ended);
  }
}

TEST_F(HeroTest, BooksAndLifeSkillsAreReplaced) {
  FeatureRecords& features = Enter(m_msg).m_features;
  features.UpdateEquipBookIDs(std::vector<uint8_t>{7, 7, 7, 7});
  // Replaces the earlier list as a whole and drops the 0 in the middle; the empty list after it
  // changes nothing.
  features.UpdateEquipBookIDs(std::vector<uint8_t>{4, 0, 9});
  features.UpdateEquipBookIDs({});
  EXPECT_EQ(features.EquipBookIDs(), std::vector({4, 9}));
  EXPECT_FALSE(features.IsLearnEquipBook(0));

  for (int16_t skill : {1, 2, 3, 4, 5}) features.UpdateLiveSkillData({skill, 10, skill});
  // Skill 2 is already there, so its entry is updated in place, even though no place is free.
  features.UpdateLiveSkillData({2, 11, 20});
  EXPECT_EQ(features.GetLiveSkillLevel(2), 20);
  EXPECT_EQ(features.GetLiveSkillLevel(5), 0); // there are four places
}

TEST_F(HeroTest, ABattleIsAskedForOnceInTwoSeconds) {
  CMainRolePlayer& hero = Enter(m_msg);
  EXPECT_TRUE(hero.CanReqBattle());
  hero.SetBattleStage(eBattleStage_Req);
  EXPECT_FALSE(hero.CanReqBattle());
  // Past the two seconds an unanswered request no longer blocks a new one.
  Frame(2.5);
  EXPECT_TRUE(hero.CanReqBattle());
  hero.SetBattleStage(eBattleStage_Ing);
  // A battle under way does not lapse like a request; the same wait still leaves him unable to
  // ask.
  Frame(2.5);
  EXPECT_FALSE(hero.CanReqBattle());
}
