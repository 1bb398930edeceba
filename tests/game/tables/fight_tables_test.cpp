// Skills, effects, creatures and the speed of battles.
#include "game/tables/creature_tables.h"
#include "game/tables/effect_tables.h"
#include "game/tables/fight_speed_table.h"
#include "game/tables/skill_tables.h"
#include "platform/random.h"
#include "tests/game/tables/table_test.h"

#include <gmock/gmock.h>

using namespace orvane;
using testing::ElementsAre;

using FightTablesTest = TableTest;

TEST_F(FightTablesTest, ASkillReadsItsSteps) {
  // Columns not named here stay empty. A step is split at colons and needs four parts or more:
  // HitPointFeedback1 has three and is dropped, so HitPointFeedback2 becomes the second step. With
  // its fifth and sixth parts absent it gets speed 0.2 and time 1. Hit times are milliseconds in
  // the file and seconds here; the x between them is logged and left out.
  LoadTable("ClientSkill",
            TableRow<CClientSkillPair>({{"id", "5"},
                                        {"costType", "2"},
                                        {"attackType", "3"},
                                        {"hitTime", "500|x|1200"},
                                        {"HitPointFeedback0", "a:7:go:hit/3/fall/1*2*3/0.5/4||far/9/fly/1*2:0.4:2"},
                                        {"HitPointFeedback1", "too:few:parts"},
                                        {"HitPointFeedback2", "b:8:end:"},
                                        {"FingerName", "line"}}) +
                TableRow<CClientSkillPair>({{"id", "6"}, {"FingerName", "line"}}));
  const CClientSkillPair* skill = CClientSkillTable::GetSkillInfo(5);
  ASSERT_NE(skill, nullptr);
  EXPECT_EQ(skill->eCastCostType, eCT_MP);
  EXPECT_EQ(skill->eAttackType, eST_BulletAttack);
  EXPECT_THAT(skill->lstHitTime, ElementsAre(0.5f, 1.2f));
  EXPECT_TRUE(m_log.Has("csv: CClientSkillTable 5 hitTime has no number where it says \"x\""));

  ASSERT_EQ(skill->m_listHitPointReAction.size(), 2u);
  const HitPointFeedback &first = skill->m_listHitPointReAction[0], &second = skill->m_listHitPointReAction[1];
  EXPECT_EQ(first.m_fMoveSpeed, 0.4f);
  EXPECT_EQ(first.m_fTimeEffectCastToMove, 2);
  EXPECT_EQ(second.m_fMoveSpeed, 0.2f);
  EXPECT_EQ(second.m_fTimeEffectCastToMove, 1);
  EXPECT_TRUE(second.m_ListFeedbackParam.empty());

  // Inside a step, bars separate the hits and slashes their parts; the empty hit between the two
  // bars does no harm. The force needs three numbers, and the parts after it may be absent.
  const HitPointFeedbackParam* hit = skill->HasHitPointFeedbackRecord("hit", 0);
  ASSERT_NE(hit, nullptr);
  EXPECT_EQ(hit->m_iFeedbackHitEffectID, 3);
  EXPECT_EQ(hit->m_strFeedbackActionName, "fall");
  EXPECT_EQ(hit->m_fCriticalForce, 3);
  EXPECT_EQ(hit->m_fTranslate, 0.5f);
  EXPECT_EQ(hit->m_iCastType, 4);
  const HitPointFeedbackParam* far = skill->HasHitPointFeedbackRecord("far", 0);
  ASSERT_NE(far, nullptr);
  EXPECT_EQ(far->m_fForcePush, 0); // two forces are none
  EXPECT_EQ(far->m_iCastType, -1);

  EXPECT_THAT(CClientSkillTable::GetFingerSkill("line"), ElementsAre(5u, 6u));
  EXPECT_TRUE(CClientSkillTable::GetFingerSkill("").empty());
}

TEST_F(FightTablesTest, AnIndexOfACombosStepsWrapsOnce) {
  LoadTable("ClientSkill",
            TableRow<CClientSkillPair>(
                {{"id", "5"}, {"HitPointFeedback0", "a:7:go:hit"}, {"HitPointFeedback1", "b:8:end:hit"}}) +
                TableRow<CClientSkillPair>({{"id", "6"}}));
  const CClientSkillPair* skill = CClientSkillTable::GetSkillInfo(5);
  // With two steps, the index 2, equal to their count, starts again at step 0 and is handed back
  // as 0. 3 and -1 find nothing. When nothing is found, effect and index keep the values they came
  // in with.
  const struct {
    int32_t index;
    const char* event;
    int32_t effect; // 0 for none
    int32_t after;
  } cases[] = {{0, "go", 7, 0}, {0, "end", 0, 0}, {1, "end", 8, 1},
               {2, "go", 7, 0}, {3, "go", 0, 3},  {-1, "go", 0, -1}};
  for (const auto& test : cases) {
    int32_t index = test.index;
    uint32_t effect = 0;
    EXPECT_EQ(skill->HasActionNameRecord(test.event, effect, index), test.effect != 0) << test.index;
    EXPECT_EQ(effect, static_cast<uint32_t>(test.effect)) << test.index;
    EXPECT_EQ(index, test.after) << test.index;
  }
  EXPECT_NE(skill->HasHitPointFeedbackRecord("hit", 2), nullptr);
  // Step 1 has a hit of this name, so this would be found if 3 wrapped to 1. Only the count itself
  // wraps.
  EXPECT_EQ(skill->HasHitPointFeedbackRecord("hit", 3), nullptr);
  // Without steps the index 0 equals the count, and wrapping must not lead to a step that is not
  // there.
  int32_t index = 0;
  EXPECT_EQ(CClientSkillTable::GetSkillInfo(6)->FXStartFeedBackRecord("", index), nullptr);
}

TEST_F(FightTablesTest, ABodyChangesItsSize) {
  // The points read before a wrong entry stay in each case, but whether the curve is applied
  // differs: an empty entry after the last bar prevents it, a lone 5 after a good point does not.
  // With no point at all it is not applied.
  const struct {
    const char* cell;
    size_t points;
    bool applied;
  } cases[] = {{"", 0, false}, {"0/1|0.5/2", 2, true}, {"0/1|0.5/2|", 2, false}, {"0/1|5", 1, true}, {"5", 0, false}};
  for (const auto& test : cases) {
    CClientSkillPair skill;
    // Init needs only the text, so the row is completed here without a table.
    skill.m_strBodyScaleChange = test.cell;
    skill.Init();
    EXPECT_EQ(skill.m_BodyScaleEffect.m_CurvePoints.size(), test.points) << test.cell;
    EXPECT_EQ(skill.m_bApplyCurve, test.applied) << test.cell;
  }
}

TEST_F(FightTablesTest, StatusesNeverLeaveTheirArrays) {
  // Three lists are one too long: six statuses for the five places of one entry, six to clear for
  // five, and eleven entries for ten. Each fills its array, drops the rest and logs one error,
  // which makes the 3 below. The first number of an entry is its level, the others are statuses.
  LoadTable("skill", "1000,,,,,3*101*102,1*1*2*3*4*5*6,7|8|9|10|11|12,2,3\n"
                     "1001,,,,,1|2|3|4|5|6|7|8|9|10|11,,,,\n64000,,,,,,,,,\n64001,,,,,,,,,\n");
  const CskillPair* skill = CskillTable::GetskillPair(1000);
  EXPECT_EQ(skill->ustMeAddStatusID[0].ustSkillLevel, 3);
  EXPECT_THAT(skill->ustMeAddStatusID[0].ustStatusID, ElementsAre(101, 102, 0, 0, 0));
  EXPECT_EQ(skill->ustMeAddStatusID[1].ustSkillLevel, 0);
  EXPECT_THAT(skill->ustDstAddStatusID[0].ustStatusID, ElementsAre(1, 2, 3, 4, 5));
  EXPECT_THAT(skill->ustClearStatus, ElementsAre(7, 8, 9, 10, 11));
  EXPECT_EQ(CskillTable::GetskillPair(1001)->ustMeAddStatusID[9].ustSkillLevel, 10);
  EXPECT_EQ(m_log.Count(LogLevel::Error), 3);

  EXPECT_EQ(CskillTable::GetItemSkillInfo(1000, 1), skill);
  // 64000 is answered but 64001 is not, although it has a row. For 1000 the levels 0, 2 and 11
  // give null, and 2000 has no row.
  EXPECT_NE(CskillTable::GetItemSkillInfo(64000, 1), nullptr);
  for (const auto& [id, level] : {std::pair(64001, 1u), {1000, 0u}, {1000, 2u}, {1000, 11u}, {2000, 1u}})
    EXPECT_EQ(CskillTable::GetItemSkillInfo(id, level), nullptr) << id << " " << level;
}

TEST_F(FightTablesTest, AurasReadWhatTheyChange) {
  LoadTable("Auras",
            "5,,,,,0,0,0,0,0,0,0,casttarget_friendlive|友方,1#20|2|3#-4,1#5000000000|16#0.5|30#x\n"
            "6,,,,,0,0,0,0,0,0,0,casttarget_me,,\n7,,,,,0,0,0,0,0,0,0,a|b|c,,\n8,,,,,0,0,0,0,0,0,0,谁|友方,,\n");
  // The id is cut to 16 bits: 65541 finds row 5.
  const CAurasPair* aura = CAurasTable::GetAuras(65536 + 5, 9);
  ASSERT_NE(aura, nullptr);
  EXPECT_EQ(aura->m_strCastTargetType, "casttarget_friendlive");
  EXPECT_EQ(aura->m_eCastTargetType, casttarget_friendlive);
  EXPECT_EQ(Join(aura->m_FightLV1), "1*20 3*-4 ");
  EXPECT_EQ(aura->m_FightLV2.Find(efightAttr_Def)->i64Value, 5000000000);
  EXPECT_EQ(aura->m_FightLV2.Find(efightAttr_MoveRate)->fValue, 0.5f);
  EXPECT_EQ(aura->m_FightLV2.size(), 2u);
  // The target needs exactly two parts of which the first is a known name. One part or three leave
  // casttarget_max without a message, while the unknown 谁 is logged.
  for (uint32_t id : {6u, 7u, 8u}) EXPECT_EQ(CAurasTable::GetAuras(id, 1)->m_eCastTargetType, casttarget_max) << id;
  EXPECT_EQ(CAurasTable::GetAuras(6, 1)->m_strCastTargetType, "");
  EXPECT_EQ(m_log.Count(LogLevel::Error), 2); // the change "x" and the target "谁"
}

TEST_F(FightTablesTest, EffectsComeReadyForTheirEntities) {
  // Reading the sounds stops at the lone 503, so 504*10 is lost although it is well formed.
  LoadTable("Effect", "7,31000,光,1,2.5,,hand,4,501*30|502*20|503|504*10\n");
  const EffectData* effect = CEffectTable::GetEffect(7);
  ASSERT_NE(effect, nullptr);
  EXPECT_EQ(effect->nResID, 31000u);
  EXPECT_EQ(effect->eLiveType, eELT_Time);
  EXPECT_EQ(effect->strBindBone1, "");
  EXPECT_EQ(effect->strBindBone2, "hand");
  ASSERT_EQ(effect->listMoodSound.size(), 2u);
  EXPECT_EQ(effect->listMoodSound[1].nMoodSoundRate, 20);
  EXPECT_EQ(CEffectTable::GetEffect(8), nullptr);
}

TEST_F(FightTablesTest, MonstersByIdPlaceAndChance) {
  EXPECT_EQ(CMonsterTable::RandomGetMonsterPair(), nullptr);
  // A skill is id, level and rate, and a monster has three places for them; unused ones stay 0.
  LoadTable("Monster", "30,大\\n虫,0,1,1000*2*60|1001*1*40,,,,,1,0,Boss|首领,,\n20,,0,1,,,,,,1,0,Boss,,\n"
                       "10,,0,1,1000,,,,,1,0,,,\n");
  const CMonsterPair* boss = CMonsterTable::GetMonsterByIndex(30);
  ASSERT_NE(boss, nullptr);
  EXPECT_EQ(boss->GetName(), "大\n虫");
  EXPECT_THAT(boss->iSkillID, ElementsAre(1000, 1001, 0));
  EXPECT_THAT(boss->stSkillLevel, ElementsAre(2, 1, 0));
  EXPECT_THAT(boss->stSkillRate, ElementsAre(60, 40, 0));
  // GetMonster counts rows in the order of the file, from 0 to 2 here, while GetMonsterByIndex
  // above takes the monster's id. Place 2 is therefore monster 10.
  for (int32_t place : {-1, 3}) EXPECT_EQ(CMonsterTable::GetMonster(place), nullptr) << place;
  EXPECT_EQ(CMonsterTable::GetMonster(2)->m_nMonsterID, 10);

  EXPECT_EQ(CMonsterTable::GetMonsterType(boss->m_strMonsterType), eMonster_MonsterType::eMonsterType_Boss);
  EXPECT_EQ(CMonsterTable::GetMonsterType(""), eMonster_MonsterType::eMonsterType_None);
  EXPECT_EQ(m_log.Count(LogLevel::Error), 0);
  // Case matters for the type. An empty type is also none but goes unlogged, so the count of
  // errors is checked before this call.
  EXPECT_EQ(CMonsterTable::GetMonsterType("boss"), eMonster_MonsterType::eMonsterType_None);
  EXPECT_TRUE(m_log.Has("错误的枚举类型！str=boss"));

  std::set<int32_t> seen;
  for (uint32_t draw = 0; draw < 64; draw++) {
    // Shifting by 26 spreads the 64 draws evenly over all 32 bits, from 0 to 63 * 67108864, so
    // that each of the three rows comes up.
    Random::SetSource([&] { return draw << 26; });
    seen.insert(CMonsterTable::RandomGetMonsterPair()->m_nMonsterID);
  }
  // The source refers to the loop's draw, which is gone by now, so it must be taken away before
  // anyone asks for a random number again.
  Random::SetSource(nullptr);
  EXPECT_EQ(seen.size(), 3u);
}

TEST_F(FightTablesTest, ABodyReadsItsSkillsAndActions) {
  // -1 is no skill and is dropped. A position is separated by x; written with bars, as in row 1,
  // it stays at the origin. An action needs all six parts: the attack has five, so it keeps its
  // empty name and is logged, while the empty cells of row 1 are no error.
  LoadTable("PlayerConfig", TableRow<CPlayerConfigPair>({{"PlayID", "0"},
                                                         {"NormalAttackSkill", "1000|-1|1002"},
                                                         {"GodPos", "0x1.5x2"},
                                                         {"CreateRole_Born", "born|0.5|2|-7|1|3"},
                                                         {"CreateRole_Attack", "hit|0|1|2|3"}}) +
                                TableRow<CPlayerConfigPair>({{"PlayID", "1"}, {"GodPos", "0|1.5|2"}}));
  const CPlayerConfigPair* body = CPlayerConfigTable::GetPlayerCSV(0);
  ASSERT_NE(body, nullptr);
  EXPECT_THAT(body->lstNormalAttackSkills, ElementsAre(1000u, 1002u));
  EXPECT_EQ(body->vGodPos, (Vector3{0, 1.5f, 2}));
  EXPECT_EQ(CPlayerConfigTable::GetPlayerCSV(1)->vGodPos, Vector3());
  EXPECT_EQ(body->bornElement.strActionName, "born");
  EXPECT_EQ(body->bornElement.nEffectResID, -7);
  EXPECT_EQ(body->bornElement.fHoldTime2, 3);
  EXPECT_EQ(body->attackElement.strActionName, "");
  EXPECT_TRUE(m_log.Has("PlayerConfig.csv 字段 创建角色Step2-攻击 出错！"));
  EXPECT_FALSE(m_log.Has("Step1"));
}

TEST_F(FightTablesTest, ScoresReachSpeeds) {
  EXPECT_EQ(CSpeedUpFight_wzTable::GetMaxIndex(), 0);
  EXPECT_EQ(CSpeedUpFight_wzTable::GetFightSpeedByScore(500), 1);
  LoadTable("SpeedUpFight_wz", "1,,0,1,\n2,,100,1.5,\n3,,300,2,\n");
  EXPECT_EQ(CSpeedUpFight_wzTable::GetMaxIndex(), 3);
  // The answer is the key of the last row whose score is reached, not its speed: 250 passes 100
  // but not 300 and gives 2, where the row itself says 1.5. Reaching the score exactly is enough,
  // and below the first row the answer is still 1, as it is without a table.
  for (const auto& [score, speed] : {std::pair(250, 2), {300, 3}, {-5, 1}})
    EXPECT_EQ(CSpeedUpFight_wzTable::GetFightSpeedByScore(score), speed) << score;
}
