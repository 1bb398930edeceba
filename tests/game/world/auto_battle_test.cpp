// On a map of his own the hero fights by himself.
#include "engine/config/globle_config.h"
#include "game/core/game_data.h"
#include "game/tables/creature_tables.h"
#include "game/ui/common/joy_stick.h"
#include "game/ui/game_logic_manager.h"
#include "game/world/hero/auto_find_path.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "game/world/player/player_mgr.h"
#include "game/world/registry/area.h"
#include "game/world/registry/biologies.h"
#include "game/world/registry/monster_mgr.h"
#include "net/messages/character_info.h"
#include "platform/navigation/navigation.h"
#include "platform/ui/widgets.h"
#include "tests/support/table_rows.h"
#include "tests/support/world_test.h"

using namespace orvane;

namespace {

class AutoBattleTest : public WorldTest {
protected:
  AutoBattleTest() {
    ObjectState::RegisterAllStateFunc();
    const char* kBody = "<object name='figure'> <SkinnedRenderer/> <NavAgent speed='4'/>"
                        " <CharacterController radius='0.4' height='1.8' center='0 0.9 0'/> </object>";
    const std::string hero = std::to_string(Model(eRT_Bone, "skn_hero", kBody));
    const std::string monster = std::to_string(Model(eRT_Model, "mdl_wolf", "<object name='wolf'/>"));
    LoadTable("PlayerConfig", TableRow<CPlayerConfigPair>({{"Bone", hero}, {"NormalAttackSkill", "1301|1302|1303"}}));
    LoadTable("Monster",
              TableRow<CMonsterColumns>({{"MonsterID", "1001"}, {"ResID", monster}, {"Hp", "9"}, {"BodyModify", "1"}}));
    StandOn(0);
    Navigation::GetInstance().Add(BuildNavMesh(CollectNavGround(*m_ground, 1u << 30)));
    m_hero = GamePlayerMgr::GetInstance().CreateMaster<HeroBody>(1);
    m_hero->m_PropertyPublic.nHPCur = m_hero->m_PropertyPublic.nHPMaxCur = 100;
    EnterScene(*m_hero, 10, 10, 0);
    Live(0.5f);
    for (uint16_t skill : {1301, 1302, 1303}) GameSkillMgr::GetInstance().AddSkill({.ustSkillID = skill});
    m_fight = &m_hero->m_autoBattle;
    m_fight->m_bIsExtypeMap = true;
    m_fight->m_WantToPartDamge = CPartDamge{.fRadius = 4, .fAngle = 90};
  }
  ~AutoBattleTest() override { CleanBiologyManager(false); }

  static void Live(float seconds) {
    for (float passed = 0; passed < seconds; passed += 0.05f) {
      Frame(0.05);
      CreatureRegistry::UpdateAll(Clock::GetInstance().Time(), Clock::GetInstance().Delta());
    }
  }
  CBiology* Enemy(float x, float z) {
    CBiology* monster = FindBiology(CreateMonster(1001, {x, z}, 0, -1));
    Live(0.2f);
    return monster;
  }
  // As the settings say from now on; his finger is on it.
  static void UseStick() {
    RegisterWidgets();
    GameData::GetInstance().SetGameMainUI(SceneObject::Create("main"));
    GameLogicManager::GetInstance().InitAllLogicsData();
    JoyStickLogic::GetInstance()->UseJoyStick = true;
    JoyStickLogic::GetInstance()->OnPress(true);
  }

  HeroBody* m_hero;
  AutoBattle* m_fight;
};

} // namespace

TEST_F(AutoBattleTest, HeStrikesWhomHeReaches) {
  m_fight->m_bDoneClientAIFB = true;
  Enemy(10, 16);
  CBiology* near = Enemy(10, 12);
  EXPECT_EQ(m_fight->GetWantToLockTarget(4, AutoBattle::InFront), near);
  EXPECT_EQ(m_fight->GetWantToLockTarget(9, AutoBattle::AllAround), near);
  EXPECT_EQ(m_fight->WantToLockTargets().size(), 2u);
  Live(0.5f);
  EXPECT_EQ(m_hero->Target(), nullptr) << "all is won there";

  m_fight->m_bDoneClientAIFB = false;
  m_fight->SetAutoBattle(true);
  EXPECT_TRUE(FramesUntil([&] {
    Live(0.05f);
    return m_hero->Target() == near && m_hero->IsNormalAttack();
  }));
}

TEST_F(AutoBattleTest, OtherPlayersAreFoughtAsBothHaveChosen) {
  enum { New = 1, Peace, Free, Team, Family, Camp };
  CPlayer* other = GamePlayerMgr::GetInstance().Create(tEntity_Class_Player, 2, 7);
  other->m_PropertyPublic.nHPCur = other->m_PropertyPublic.nHPMaxCur = 100;
  EnterScene(*other, 10, 12, 0);
  Live(0.2f);
  SMsgZS_PropertyPublic &own = m_hero->m_PropertyPublic, &his = other->m_PropertyPublic;
  own.nShiZu = 5;
  own.byCampeID = 2;
  struct Case {
    int32_t mode, family;
    uint8_t camp;
    int32_t hisMode;
    bool fights;
  };
  for (const Case& test : {Case{0, 6, 3, Free, false},
                           {Peace, 6, 3, Free, false},
                           {Team, 6, 3, Free, false},
                           {Free, 5, 2, Free, true},
                           {Free, 5, 2, New, false},
                           {Free, 5, 9, Free, false},
                           {Family, 5, 3, Free, false},
                           {Family, -1, 2, Free, true},
                           {Camp, 6, 2, Free, false},
                           {Camp, 5, 3, Free, true}}) {
    own.nPKMode = test.mode;
    his.nShiZu = test.family;
    his.byCampeID = test.camp;
    his.nPKMode = test.hisMode;
    EXPECT_EQ(m_fight->GetWantToLockTarget(4, AutoBattle::InFront), test.fights ? other : nullptr)
        << test.mode << ' ' << test.family << ' ' << int{test.camp} << ' ' << test.hisMode;
  }
}

TEST_F(AutoBattleTest, TheSettingsSayWhomHeTurnsToNext) {
  m_fight->m_bDoneClientAIFB = true;
  m_fight->m_WantToPartDamge->fRadius = 5;
  CBiology *ahead = Enemy(10, 14), *beside = Enemy(7, 10), *oneOfTwo = Enemy(20, 4);
  Enemy(21, 4);
  for (int i = 0; i < 2; i++) m_hero->Enmity()->FastFillEnmity(oneOfTwo->GetUid(), 5);
  const auto next = [&](EAUTOBATTLELOCKTAEGET mode) {
    GlobleConfig::AutoBattleLockTarget = mode;
    m_hero->ResetTarget();
    EXPECT_TRUE(m_fight->UpdateWantToLockTarget());
    return m_hero->Target();
  };
  EXPECT_EQ(next(eAutoBattleLockTarget_Nearest), beside);
  EXPECT_EQ(next(eAutoBattleLockTarget_MaxEnmity), oneOfTwo);
  EXPECT_EQ(next(eAutoBattleLockTarget_ForwardRect), ahead);
  EXPECT_TRUE(m_fight->UpdateWantToLockTarget());
  EXPECT_EQ(m_hero->Target(), ahead);
  m_fight->m_WantToPartDamge->fRadius = 2;
  EXPECT_EQ(next(eAutoBattleLockTarget_Priority), oneOfTwo) << "two are struck there";
  CMonster* boss = GameMonsterMgr::GetInstance().Create(tEntity_Class_Monster, tEntity_Class_Boss, 77);
  boss->m_PropertyPublic.nHPCur = 9;
  EXPECT_EQ(next(eAutoBattleLockTarget_Priority), boss) << "wherever it is";
}

TEST_F(AutoBattleTest, ASkillTakesTheNearestAndNoMoreThanItMay) {
  m_fight->m_bDoneClientAIFB = true;
  CItemSkill skill;
  skill.ustItemID = 1301;
  skill.ucItemType = ITEMTYPE_SKILL;
  skill.shMaxTargetNum = 2;
  LoadItems(skill);
  Enemy(10, 16);
  CBiology *near = Enemy(10, 12), *next = Enemy(10, 12.4f);
  const Area around = Area::Circle(m_hero->GetPos(), 10);
  EXPECT_EQ(m_fight->GetSkillTargets(around, 1301), (std::vector{near, next})) << "not himself";
  EXPECT_EQ(m_fight->GetSkillTargets(around, 9).size(), 3u) << "nobody knows that one";
}

TEST_F(AutoBattleTest, HeGoesToThoseFartherAwayAndAlongTheRoute) {
  m_fight->SetAutoBattle(true);
  m_fight->m_qNavPoint = {{10, 10}, {10, 14}, {30, 30}};
  Live(1);
  EXPECT_GT(m_hero->GetPos().z, 11) << "nobody is there: on to the next point";
  CBiology* far = Enemy(24, 12);
  for (int i = 0; i < 60 && m_hero->Target() != far; i++) Live(0.2f);
  EXPECT_EQ(m_hero->Target(), far);
}

TEST_F(AutoBattleTest, StruckHeGoesForTheNearestOfThoseWhoStrikeHim) {
  m_fight->m_bIsExtypeMap = false;
  Enemy(10, 8);
  for (const float z : {22.f, 16.f}) Enemy(10, z)->SetTarget(m_hero);
  m_hero->PushCommand(StateID_Strike);
  Live(2);
  EXPECT_GT(m_hero->GetPos().z, 12);
  EXPECT_LT(m_hero->GetPos().z, 18);
}

TEST_F(AutoBattleTest, SentElsewhereHePassesTheGoalHeWasToReachByHimself) {
  CAutoFindPath& finder = CAutoFindPath::Instance();
  const int32_t map = CMainRolePlayer::EnterWorld(MsgAckEnterWorld2()).GetMapID();
  finder.Start(map, 10, 16);
  for (int i = 0; i < 60 && !finder.IsArriveTarget(); i++) Live(0.1f);
  EXPECT_TRUE(finder.IsArriveTarget());
  EXPECT_NEAR(m_hero->GetPos().z, 14, 0.5f) << "near is enough";

  finder.Start(map, 10, 22);
  Live(0.2f);
  EXPECT_FALSE(finder.IsArriveTarget());
  m_hero->MoveToPos(10, 26, eCM_mouse);
  Live(6);
  EXPECT_NEAR(m_hero->GetPos().z, 26, 0.5f);
}

TEST_F(AutoBattleTest, TheStickSteersWhereItIsPushed) {
  UseStick();
  const auto push = [&](Vector2 way) {
    const Vector3 before = m_hero->GetPos();
    for (int i = 0; i < 20; i++) {
      m_hero->SteerBy(way * 1.5f);
      Live(0.05f);
    }
    const Vector3 walked = m_hero->GetPos() - before;
    return Vector2{walked.x, walked.z};
  };
  for (const Vector2 way : {Vector2{1, 0}, {0, -1}, {-0.8f, 0.6f}}) {
    const Vector2 walked = push(way);
    EXPECT_GT(walked.Length(), 1);
    EXPECT_NEAR(walked.x * way.y, walked.y * way.x, 0.1f);
    EXPECT_GT(walked.x * way.x + walked.y * way.y, 0);
  }
}

TEST_F(AutoBattleTest, WhoUsesTheStickAlsoWalksToWhatHeTaps) {
  UseStick();
  const Vector3 before = m_hero->GetPos();
  m_hero->MoveToPos(before.x, before.z + 6, eCM_mouse);
  Live(6);
  EXPECT_NEAR(m_hero->GetPos().z, before.z + 6, 0.5f);
}

TEST_F(AutoBattleTest, WhoChangesMapsOnHisWayStaysWhereHeArrives) {
  m_hero->MoveToPos(10, 26, eCM_mouse);
  Live(0.5f);
  m_hero->ClearState(); // as each change of maps does
  EnterScene(*m_hero, 20, 20, 0);
  Live(2);
  EXPECT_NEAR((m_hero->GetPos() - Vector3{20, m_hero->GetPos().y, 20}).Length(), 0, 0.1f);
}

TEST_F(AutoBattleTest, NormalAttacksFollowEachOther) {
  for (const auto& [before, next] : {std::pair(0u, 1301u), {1301u, 1302u}, {1303u, 1301u}, {7u, 1301u}})
    EXPECT_EQ(m_hero->m_skills.NextNormalAttack(before), next) << before;
}

TEST_F(AutoBattleTest, WhileItLastsWaysMayBeLong) {
  const int32_t before = AStar::maxRoute;
  m_fight->SetAutoBattle(true);
  m_fight->SetAutoBattle(true);
  EXPECT_GT(AStar::maxRoute, before);
  m_fight->SetAutoBattle(false);
  EXPECT_EQ(AStar::maxRoute, before);
}
