// What the hero knows, how his casts wait for each other, and what the server hears of them.
#include "game/data/fight_config.h"
#include "game/slots/creature_slots.h"
#include "game/tables/creature_tables.h"
#include "game/tables/skill_tables.h"
#include "game/world/hero/finger_mgr.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "game/world/monster/summons.h"
#include "game/world/player/player_mgr.h"
#include "game/world/registry/monster_mgr.h"
#include "net/messages/character_updates.h"
#include "net/messages/combat_requests.h"
#include "platform/clock.h"
#include "tests/support/client_test.h"
#include "tests/support/own_creatures.h"

using namespace orvane;

namespace {

// Runs the hero's skills from the tables through a cast to the messages and hits that come of it.
// The fixture loads the skill tables first, then creates the hero and hands him a skill record, so
// each test begins with four skills known. Casts enter through the skill manager, show up in the
// hero's cast info and end with RestoreBattling, which also brings on the one that waits. The last
// tests need no such hero and check the skill bag and the places of summoned monsters directly.
struct HeroSkillsTest : PlayTest {
  // Kick is 1302, Rain 1401 and Hail 1402. Hail is in the tables but not in the hero's record, so
  // it serves as the skill he does not know.
  enum Skill : uint16_t { Punch = 1301, Kick, Storm = 1400, Rain, Hail };

  HeroSkillsTest() {
    LoadTable("PlayerConfig", TableRow<CPlayerConfigPair>({{"NormalAttackSkill", "1301|1302"}}));
    std::string rows;
    // The second digit of the id decides the gesture: 1400 to 1402 get the circle, 1301 and 1302
    // none. Only 1301 has hit times, which leaves the others to show what happens without them.
    for (const auto& [id, hits] :
         {std::pair("1301", "800|1200"), {"1302", ""}, {"1400", ""}, {"1401", ""}, {"1402", ""}})
      rows += TableRow<CClientSkillPair>({{"id", id},
                                          {"hitTime", hits},
                                          {"castActionDuration", "2"},
                                          {"AttackActionLoopCount", "1"},
                                          {"FingerName", id[1] == '4' ? "circle" : ""}});
    LoadTable("ClientSkill", rows);
    LoadSkills({Punch, Kick, Storm, Rain, Hail});
    m_hero = GamePlayerMgr::GetInstance().CreateMaster<HeroBody>(1);
    m_hero->m_PropertyPublic.nHPCur = m_hero->m_PropertyPublic.nHPMaxCur = 100;
    m_hero->InitConfigureAndChangeModel();
    Learn({Punch, Kick, Storm, Rain});
  }
  // The creatures are cleared through a static call and are not held by the fixture, so they have
  // to be removed here before the next test creates its own hero.
  ~HeroSkillsTest() override { CreatureRegistry::CleanUpAll(false); }

  // Hands over a whole new record, each skill at level 3. What is not in the list is forgotten, so
  // Learn({Rain}) takes Storm away.
  void Learn(std::initializer_list<Skill> skills) {
    SCharSkills record;
    size_t slot = 0;
    for (Skill skill : skills) record.skill[slot++] = {.bAvailable = 1, .stSkillLevel = 3, .ustSkillID = skill};
    m_hero->m_skills.TakeRecord(record);
  }
  bool Cast(uint32_t skill) { return m_known.CastSkill(skill, *m_hero); }
  // 0 stands for no cast, which works because no skill here has that id.
  uint32_t Present() const { return m_hero->m_SkillCastInfo ? m_hero->m_SkillCastInfo->uSkillID : 0; }
  CMonster& Wolf(uint64_t id) {
    CMonster& wolf = *GameMonsterMgr::GetInstance().Create(tEntity_Class_Monster, tEntity_Class_Monster, id);
    wolf.m_PropertyPublic.nHPCur = 9;
    return wolf;
  }

  HeroBody* m_hero;
  GameSkillMgr& m_known = GameSkillMgr::GetInstance();
};

} // namespace

TEST_F(HeroSkillsTest, AnotherCharacterHasSkillsOfHisOwn) {
  EXPECT_EQ(m_known.GetSkillLevel(Storm), 3);
  // Set beforehand so that the 0 below shows that the new record has ended the shared wait.
  m_known.SetPublicCD(2);
  Learn({Rain});
  EXPECT_FALSE(m_known.GetSkill(Storm));
  // An unknown skill still reports level 1, so the level does not tell whether he knows it;
  // GetSkill does.
  EXPECT_EQ(m_known.GetSkillLevel(Storm), 1);
  EXPECT_EQ(m_known.PublicCD(), 0);
  EXPECT_THAT(m_hero->m_skills.m_lstMainRoleActiveSkills, testing::ElementsAre(Rain));
}

TEST_F(HeroSkillsTest, OneCastRunsAndOneWaits) {
  EXPECT_FALSE(Cast(Hail)) << "he does not know it";
  EXPECT_TRUE(Cast(Punch));
  EXPECT_FALSE(Cast(Punch)) << "a double tap";
  // True does not mean that the skill runs: Punch is still the present one further down, and Kick
  // is not kept for later either.
  EXPECT_TRUE(Cast(Kick));
  EXPECT_FALSE(m_hero->m_skills.HasNext()) << "a normal attack does not wait";
  EXPECT_TRUE(Cast(Storm));
  EXPECT_FALSE(Cast(Storm));
  // There is one waiting place. Storm holds it and is refused a second time, but Rain takes it
  // over, so Storm is never cast.
  EXPECT_TRUE(Cast(Rain));
  EXPECT_EQ(Present(), Punch);
  m_hero->RestoreBattling(0, 0);
  EXPECT_EQ(Present(), Rain) << "the last one asked for";
  // Nothing waits any more, so this call ends Rain and releases the lock instead of starting
  // another cast.
  m_hero->RestoreBattling(0, 0);
  EXPECT_FALSE(m_hero->m_skills.IsLockedAttack());
}

TEST_F(HeroSkillsTest, TheServerHearsOfEachBlowAndItsTarget) {
  CMonster& wolf = Wolf(50);
  m_hero->m_bProcessState = false; // nothing but these blows
  m_hero->SetTarget(&wolf);
  ASSERT_TRUE(Cast(Kick));
  ASSERT_TRUE(m_hero->IsValidAttack(&wolf));
  m_hero->DoBattle(wolf);
  Frames(0.15);
  const auto blow = Sent<MsgQueryAttack2>();
  EXPECT_EQ(blow.stSkill, Kick);
  EXPECT_EQ(blow.stSkillLevel, 3);
  EXPECT_EQ(blow.stWho, 50);
  EXPECT_EQ(blow.shWhoCount, 1);
  EXPECT_EQ(blow.stWhoLst[0], 50);
  // The normal attacks are listed as 1301|1302. Step 1 after Kick therefore wraps around to Punch,
  // while after step 3 the skill read back is 0, which is none of his.
  for (const int step : {1, 3}) {
    m_socket.m_sent.clear();
    // Kick is still the present cast and would be refused as a double tap, so it is forced out
    // before it is cast again.
    m_hero->m_skills.ClearMasterCastSkill(true);
    ASSERT_TRUE(Cast(Kick));
    m_hero->RestoreComboeBattle(7, 0, step);
    Frames(0.15);
    EXPECT_EQ(Sent<MsgQueryAttack2>().stSkill, step == 1 ? Punch : 0) << "behind the last one comes the first";
  }
}

TEST_F(HeroSkillsTest, WhatIsStillSeenStaysWhenCastsAreCleared) {
  HeroSkills& skills = m_hero->m_skills;
  // Puts the cast in place by hand instead of calling Cast, so that its begin can be chosen
  // freely.
  const auto stays = [&](float begin, bool must) {
    m_hero->m_SkillCastInfo = std::make_shared<SkillCastInfo>(SkillCastInfo{.uSkillID = Punch, .m_fBeginTime = begin});
    skills.ClearMasterCastSkill(must);
    return Present() != 0;
  };
  // Lets the clock run on far enough that now - 2.1 stays above 0, since a begin of 0 means
  // something else below.
  Frames(3);
  const float now = Clock::GetInstance().RealTime();
  // The table gives the action 2 seconds and one loop. A cast begun 1 second ago is still seen and
  // stays unless it must go; one begun 2.1 seconds ago is over.
  EXPECT_TRUE(stays(now - 1, false));
  EXPECT_FALSE(stays(now - 1, true));
  EXPECT_FALSE(stays(now - 2.1f, false));
  EXPECT_FALSE(stays(0, false)) << "it never began";
}

TEST_F(HeroSkillsTest, SkillsComeBackWhenTheirTimeIsOver) {
  // Leaves only Storm in a slot. Rain stays known and available, Hail is added as unavailable, and
  // neither may change, while Kick follows the shared wait without being listed here.
  m_hero->m_skills.m_lstMainRoleActiveSkills = {Storm};
  m_known.AddSkill({.ustSkillID = Hail});
  m_known.SetPublicCD(0.3f);
  // Each call also moves the time on by 0.2 seconds, so the number and order of the calls matter:
  // 0.3 falls to 0.1 and then runs out.
  const auto available = [&] {
    m_known.SingletonAfterUpdate({0, 0.2f});
    return std::vector{m_known.GetSkill(Storm)->bAvailable, m_known.GetSkill(Kick)->bAvailable,
                       m_known.GetSkill(Rain)->bAvailable, m_known.GetSkill(Hail)->bAvailable};
  };
  using testing::ElementsAre;
  EXPECT_THAT(available(), ElementsAre(false, false, true, false)) << "what has no slot stays as it is";
  EXPECT_NEAR(m_known.PublicCD(), 0.1f, 1e-5f);
  EXPECT_THAT(available(), ElementsAre(true, true, true, false));
  Cast(Storm);
  EXPECT_THAT(available(), ElementsAre(false, false, true, false)) << "it is in the way of the others";
}

TEST_F(HeroSkillsTest, TheArtOfStagesIsPractisedInTurn) {
  // The highest level comes from the item of the same id, so both stages need an item with level 5
  // as their top.
  CItemSkill first, second;
  first.ustItemID = 2348, second.ustItemID = 2349;
  first.ucItemType = second.ucItemType = ITEMTYPE_SKILL;
  first.ustSkillMaxLvl = second.ustSkillMaxLvl = 5;
  LoadItems(first, second);
  EXPECT_EQ(m_known.GetCurPhaseState(), GameSkillMgr::kNoPhaseSkill);
  m_known.AddSkill({.ustSkillID = 2348, .stSkillLevel = 4});
  EXPECT_EQ(m_known.GetCurPhaseState(), 2348);
  // Level 5 is the top of the first stage, but the current stage moves on only when 2349 is known
  // as well.
  m_known.SetSkill(2348, 5);
  EXPECT_EQ(m_known.GetCurPhaseState(), 2348) << "the next one is not learned";
  m_known.AddSkill({.ustSkillID = 2349});
  EXPECT_EQ(m_known.GetCurPhaseState(), 2349);
}

TEST_F(HeroSkillsTest, PetsHaveTheirOwn) {
  EXPECT_FALSE(m_known.AddSkillByPet(0, {.ustSkillID = Hail}));
  EXPECT_TRUE(m_known.AddSkillByPet(7, {.ustSkillID = Hail, .fCDLeftTime = 0.5f}));
  EXPECT_FALSE(m_known.AddSkillByPet(7, {.ustSkillID = Hail}));
  // Clears the hero's waits and leaves the pet's alone: its 0.5 seconds are still there and the
  // update takes 0.2 off.
  m_known.ClearCD();
  m_known.SingletonAfterUpdate({0, 0.2f});
  EXPECT_NEAR(m_known.GetSkillLeftCDTimeByPet(7, Hail), 0.3f, 1e-5f);
  EXPECT_EQ(m_known.GetSkillLeftCDTimeByPet(8, Hail), 0);
  // A skill added for a pet does not become one of the hero's.
  EXPECT_FALSE(m_known.GetSkill(Hail));
}

TEST_F(HeroSkillsTest, AGestureUsesTheLastOfItsSkillsThatHeKnows) {
  CFingerMgr& fingers = CFingerMgr::Instance();
  EXPECT_FALSE(fingers.CheckFingerCustom("circle")) << "the map is not his alone";
  m_hero->m_autoBattle.m_bIsExtypeMap = true;
  EXPECT_FALSE(fingers.CheckFingerCustom("line"));
  EXPECT_TRUE(fingers.CheckFingerCustom("circle"));
  // Storm, Rain and Hail share the circle. Hail comes last but is unknown to him, which leaves
  // Rain.
  EXPECT_EQ(Present(), Rain);
  EXPECT_EQ(m_hero->GetAttackStage(), eAttackStage_WaitGestureSkillEnd);
  // Ends the cast first, so that the refusal below comes from the finished map and not from a cast
  // still running.
  m_hero->RestoreBattling(0, 0);
  m_hero->m_autoBattle.m_bDoneClientAIFB = true;
  EXPECT_FALSE(fingers.CheckFingerCustom("circle")) << "all is won there";
}

TEST_F(HeroSkillsTest, HitsAreShownWhenTheBlowLands) {
  // Stands in for a monster and keeps the time at which it is told to show the damage.
  struct Struck : CMonster {
    Struck() : CMonster(tEntity_Class_Monster, tEntity_Class_Monster, 60) {}
    bool AddDamageResult(const SAttTargetDamResult& result) override {
      time = result.fTime;
      return true;
    }
    float time = 0;
  };
  OwnCreatures creatures;
  const Struck& struck = creatures.Put<Struck>();
  // Punch begins at 10 and its first hit time is 800 ms, yet the hit is expected 0.85 seconds in,
  // 0.05 later. Hail has no hit times and is expected after 0.55; the second time of Punch, 1200,
  // plays no part.
  for (const auto& [skill, time] : {std::pair(Punch, 10.85f), {Hail, 10.55f}}) {
    SkillCastInfo cast{.uSkillID = skill, .m_fBeginTime = 10};
    cast.AddElement({.stTargetWho = 60, .stAttackerWho = 1});
    EXPECT_NEAR(struck.time, time, 1e-4f) << skill;
    cast.AddElement({.stTargetWho = 61, .stAttackerWho = 1, .nTagHp = 4});
    EXPECT_EQ(cast.GetElement(1, 61).nTagHp, 4) << "kept, though nobody is there";
    // Removing the first result moves the one for 61 to index 0, so index 1 no longer exists.
    EXPECT_TRUE(cast.DelElement(0));
    EXPECT_FALSE(cast.DelElement(1));
    EXPECT_EQ(cast.m_listResult.size(), 1u);
  }
}

TEST_F(HeroSkillsTest, HeForgetsADeadMonster) {
  CMonster& wolf = Wolf(50);
  // The enmity is entered by hand, so that its absence afterwards can only come from the death.
  m_hero->Enmity()->FastFillEnmity(50, 7);
  wolf.OnDead();
  EXPECT_FALSE(m_hero->Enmity()->HasEnmity(50));
}

TEST_F(HeroSkillsTest, PowerStaysWithinItsBounds) {
  CharacterValues& values = CMainRolePlayer::Get()->m_values;
  const auto change = [&](int16_t power, int16_t most) {
    MsgChangePower msg;
    msg.stPower = power;
    msg.stPowerMax = most;
    Receive(msg);
    return values.Temporary().stPower;
  };
  EXPECT_EQ(change(-5, 100), 0);
  EXPECT_EQ(change(150, 100), 100);
  // 100 - 80 leaves 20. Spending 30 is more than he has and -1 is no cost at all; both leave the
  // 20 untouched.
  for (const auto& [spent, left] : {std::pair(80, 20), {30, 20}, {-1, 20}}) {
    values.CrossPower(static_cast<int16_t>(spent));
    EXPECT_EQ(values.Temporary().stPower, left) << spent;
  }
  CSkillConfig::Instance().m_nXPRestore = 60;
  values.CheckAddPower();
  EXPECT_EQ(values.Temporary().stPower, 20) << "the server counts here";
  CreatureSlots::Get().inSingleRoleFB = [] { return true; };
  // In a map for one player the client adds the 60 itself: 20 becomes 80, and 140 is cut to the
  // maximum of 100.
  for (const int left : {80, 100}) {
    values.CheckAddPower();
    EXPECT_EQ(values.Temporary().stPower, left);
  }
}

// The bag works on the slots handed to Init rather than on a copy, so the test reads the array
// itself. Before Init there is nowhere to put a skill.
TEST(SkillBagTest, LaterSkillsMoveUp) {
  std::array<SCharSkill, 3> slots;
  CSkillBag bag;
  EXPECT_FALSE(bag.AddSkill(1, 1)) << "it has no room yet";
  bag.Init(slots);
  for (uint16_t id : {1, 2, 3}) EXPECT_TRUE(bag.AddSkill(id, 5));
  EXPECT_FALSE(bag.AddSkill(4, 5));
  EXPECT_TRUE(bag.RemoveSkill(1));
  EXPECT_FALSE(bag.RemoveSkill(1));
  // The removal freed a slot, so this refusal is about the duplicate and not about room.
  EXPECT_FALSE(bag.AddSkill(2, 5));
  EXPECT_EQ(slots[0].ustSkillID, 2);
  EXPECT_EQ(slots[1].ustSkillID, 3);
  // 0xFFFF marks the slot left empty when 2 and 3 moved up.
  EXPECT_EQ(slots[2].ustSkillID, 0xFFFF);

  EXPECT_TRUE(bag.IsSkillColdDownById(3)) << "without an entry";
  // Skill 3 now sits in slot 1, the index used here. A wait of 0 that began at 0 is over when
  // Update looks at it.
  bag.m_stSkillColdTime[1] = CSkillBag::SColdTime{.bColddowning = true, .dwColdStartTime = 0, .dwColdTime = 0};
  bag.Update();
  EXPECT_FALSE(bag.IsSkillColdDownById(3));
}

TEST(SummonTest, MonstersStandAroundTheHero) {
  const Vector3 hero{10, 0, 20};
  const Quaternion look = Quaternion::FromYaw(90); // along x, his left is z
  struct Case {
    int32_t place, index;
    Vector2 point;
    float angle;
  };
  // The distance is 8 and the angles are yaw in degrees. Ahead of him number 1 stands at x 18 and
  // faces back at 270; number 2 stands 2 to the side and turns to 255.96 to look at the hero.
  // Those behind him look where he looks. The unknown place 9 gives the origin and angle 0.
  for (const Case& test : {Case{eSummon_RingInwards, 1, {10, 12}, 0},
                           {eSummon_Ring, 2, {2, 20}, 90},
                           {eSummon_Ahead, 1, {18, 20}, 270},
                           {eSummon_Ahead, 3, {18, 20}, 270},
                           {eSummon_Ahead, 2, {18, 22}, 255.96f},
                           {eSummon_Behind, 4, {2, 24}, 90},
                           {9, 1, {}, 0}}) {
    const SummonPlace where = CalcNewPosAndRotate(hero, look, test.index, 4, 8, test.place);
    EXPECT_NEAR((where.point - test.point).Length(), 0, 1e-3f) << test.place << ' ' << test.index;
    EXPECT_NEAR(where.angle, test.angle, 0.01f) << test.place << ' ' << test.index;
  }
  // The place is drawn at random, so several draws are held against the radius; the extra 0.001 is
  // for rounding.
  for (int i = 0; i < 20; i++)
    EXPECT_LE((CalcNewPosAndRotate(hero, look, 1, 4, 8, eSummon_Anywhere).point - Vector2{10, 20}).Length(), 8.001f);
}
