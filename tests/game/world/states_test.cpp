// Creatures and their states, without a server and without a model.
#include "engine/world/game_object_helper.h"
#include "game/tables/skill_tables.h"
#include "game/world/creature/biology.h"
#include "game/world/state/all_states.h"
#include "platform/animation/animator.h"
#include "platform/clock.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"
#include "tests/support/table_rows.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

// Its actions last a second; it stands where it is put.
class StandIn : public CBiology {
public:
  explicit StandIn(uint64_t id, tEntity_Class kind = tEntity_Class_Monster) : CBiology(id) {
    m_classId = m_childId = kind;
  }
  bool IsInited() const override { return true; }
  bool IsDied() const override { return m_hp == 0; }
  uint32_t GetHp() const override { return m_hp; }
  bool IsNative() const override { return m_native; }
  Vector3 GetPos() const override { return m_pos; }
  void SetPos(float x, float z, float) override { m_pos = {x, 0, z}; }
  void SetPosWithFloorHeight(float x, float z) override { m_pos = {x, 0, z}; }
  Quaternion GetRotate() const override { return m_turn; }
  void SetRot(Quaternion rotation) override { m_turn = rotation; }
  GameObjectHelper* GetObjectHelper() const override { return m_receiver; }
  float CalcTimePerTile() const override { return m_tileTime; }
  bool SyncAction(const Action& action) override {
    m_playing = action->strFull;
    m_playedUntil = Clock::GetInstance().Time() + 1;
    m_actions.push_back(m_playing);
    return true;
  }
  bool IsPlaying(std::string_view name) const override {
    return m_playing == name && Clock::GetInstance().Time() < m_playedUntil;
  }
  float GetAnimationClipLength(std::string_view) const override { return 1; }
  void AutoExecuteAI(StateID, float, float) override { m_thoughts++; }
  void SendMove() override { m_sentMoves++; }
  void OnLive() override { m_lived++; }

  uint32_t m_hp = 100;
  bool m_native = true;
  Vector3 m_pos;
  Quaternion m_turn;
  GameObjectHelper* m_receiver = nullptr;
  float m_tileTime = 0.1f, m_playedUntil = 0;
  std::string m_playing;
  std::vector<std::string> m_actions;
  int m_thoughts = 0, m_sentMoves = 0, m_lived = 0;
};

class StatesTest : public testing::Test {
protected:
  StatesTest() {
    ObjectState::RegisterAllStateFunc();
    Clock::GetInstance().SetManual();
  }
  ~StatesTest() override { DestroySingleInstances(); }

  void Pass(CBiology& creature, float seconds, int frames = 1) {
    for (int i = 0; i < frames; i++) {
      Clock& clock = Clock::GetInstance();
      clock.StartFrame(seconds / static_cast<float>(frames));
      creature.Update(clock.Time(), clock.Delta());
      clock.EndFrame();
    }
  }

  LogCapture m_log;
  StandIn m_fighter{7};
};

} // namespace

TEST_F(StatesTest, ACreatureBeginsIdleAndThenDecidesItself) {
  Pass(m_fighter, 0.1f);
  EXPECT_TRUE(m_fighter.IsInState(StateID_Idle));
  EXPECT_EQ(m_fighter.m_playing, "standby");
  Pass(m_fighter, 1.5f, 5);
  EXPECT_TRUE(m_fighter.IsInState(StateID_Auto));
  EXPECT_GT(m_fighter.m_thoughts, 0);
  m_fighter.PushCommand(StateID_Sit); // nobody can do that
  EXPECT_TRUE(m_log.Has("StateID_Sit Get stateFunc failed"));
  Pass(m_fighter, 0.1f);
  EXPECT_TRUE(m_fighter.IsInState(StateID_Auto));
}

TEST_F(StatesTest, AFrameTakesOnlySoManyCommands) {
  const StateID many[] = {StateID_Idle,   StateID_Stand,     StateID_Dialog, StateID_Auto,
                          StateID_Riding, StateID_BattleIng, StateID_Attack, StateID_Dodge,
                          StateID_Weapon, StateID_Follow,    StateID_Pick,   StateID_Born};
  std::string taken;
  for (StateID state : many) taken += m_fighter.CheckCommand(state) ? '1' : '0';
  EXPECT_EQ(taken, "111111111101");

  Clock::GetInstance().EndFrame();
  Pass(m_fighter, 0.1f);
  m_fighter.PushCommand(StateID_Attack);
  m_fighter.PushCommand(StateID_Move);
  m_fighter.PushCommand(StateID_Dodge); // behind a walk nothing more comes through
  EXPECT_EQ(m_fighter.m_curState->m_command->m_StateID(), StateID_Move);
}

TEST_F(StatesTest, AWalkGoesStraightAtItsSpeedTurnsAndArrives) {
  Pass(m_fighter, 0.1f);
  float stoppedAt = 0;
  m_fighter.MoveToPos(4, 0, eCM_mouse, -1, [&](float x, float, uint32_t) { stoppedAt = x; });
  Pass(m_fighter, 0.01f);
  EXPECT_TRUE(m_fighter.IsInState(StateID_Move));
  Pass(m_fighter, 0.5f, 10); // a tile of half a unit in a tenth of a second
  EXPECT_NEAR(m_fighter.m_pos.x, 2.5f, 0.15f);
  EXPECT_NEAR(m_fighter.m_turn.Euler().y, 90, 1);
  Pass(m_fighter, 0.5f, 10);
  EXPECT_NEAR(m_fighter.m_pos.x, 4, 0.01f);
  EXPECT_EQ(m_fighter.m_playing, "warn");
  Pass(m_fighter, 0.1f, 2);
  EXPECT_TRUE(m_fighter.IsInState(StateID_Auto));
  EXPECT_EQ(stoppedAt, 0) << "only the hero's sender hears of it";
}

TEST_F(StatesTest, AWayAroundAWallIsWalkedTileByTile) {
  AStar::Init(60, 200, [](int32_t x, int32_t z) { return z == 10 && x > 2; });
  m_fighter.m_pos = {10, 0, 2};
  Pass(m_fighter, 0.1f);
  m_fighter.MoveToPos(10, 90, eCM_mouse);
  EXPECT_EQ(m_fighter.findStyle, eFR_Curve);
  int blocked = 0;
  for (int i = 0; i < 900 && (i < 5 || !m_fighter.IsInState(StateID_Auto)); i++) {
    Pass(m_fighter, 0.05f);
    blocked += AStar::IsBlock(int32_t(2 * m_fighter.m_pos.x), int32_t(2 * m_fighter.m_pos.z));
  }
  EXPECT_NEAR(m_fighter.m_pos.z, 90, 1);
  EXPECT_LE(blocked, 3) << "it may touch a corner";
  EXPECT_GE(m_fighter.m_sentMoves, 2) << "one in 64 tiles";
  AStar::Release();
}

TEST_F(StatesTest, TheDeadLieUntilTheyLiveAgain) {
  m_fighter.SetHitToDie();
  Pass(m_fighter, 0.1f);
  m_fighter.m_hp = 0;
  Pass(m_fighter, 0.1f, 2);
  EXPECT_TRUE(m_fighter.IsInState(StateID_Die));
  EXPECT_EQ(m_fighter.m_playing, "die");
  m_fighter.PushCommand(StateID_Attack);
  Pass(m_fighter, 0.1f);
  EXPECT_TRUE(m_fighter.IsInState(StateID_Die));
  m_fighter.m_hp = 50;
  Pass(m_fighter, 0.1f);
  EXPECT_EQ(m_fighter.m_playing, "up");
  Pass(m_fighter, 0.1f);
  EXPECT_TRUE(m_fighter.IsInState(StateID_Stand));
  EXPECT_EQ(m_fighter.m_lived, 1);
}

TEST_F(StatesTest, ADeadMonsterLeavesTheScene) {
  Pass(m_fighter, 0.1f);
  m_fighter.m_hp = 0;
  Pass(m_fighter, 0.5f, 5);
  EXPECT_FALSE(m_fighter.IsDisAppear());
  Pass(m_fighter, 1, 5);
  Pass(m_fighter, 0.2f, 3);
  EXPECT_TRUE(m_fighter.Killed());
  EXPECT_FALSE(m_fighter.GetActive());
  m_fighter.EnterScene();
  EXPECT_FALSE(m_fighter.Killed());
}

TEST_F(StatesTest, WhatTheServerDrivesObeysAtOnceExceptInAFewStates) {
  m_fighter.m_native = false;
  Pass(m_fighter, 0.1f);
  m_fighter.PushCommand(StateID_BattleIng);
  Pass(m_fighter, 0.1f);
  m_fighter.PushCommand(StateID_Stand); // a native one would refuse
  Pass(m_fighter, 0.1f);
  EXPECT_TRUE(m_fighter.IsInState(StateID_Stand));
  m_fighter.m_hp = 0;
  Pass(m_fighter, 0.1f, 2);
  m_fighter.PushCommand(StateID_Stand);
  Pass(m_fighter, 0.1f);
  EXPECT_TRUE(m_fighter.IsInState(StateID_Die));
}

TEST_F(StatesTest, AStruckMonsterFreezesAndFallsBackWhenItsMotionEnds) {
  StandIn attacker(8);
  Pass(m_fighter, 0.1f);
  m_fighter.m_strBeAttackedAction = "hitfly";
  m_fighter.DoStrike(attacker);
  Pass(m_fighter, 0.1f);
  EXPECT_TRUE(m_fighter.IsInState(StateID_Strike));
  EXPECT_EQ(m_fighter.m_playing, "hitfly");
  m_fighter.bHasLockBuffTime = 0;
  m_fighter.PushCommand(StateID_Die);
  Pass(m_fighter, 0.1f);
  EXPECT_TRUE(m_fighter.IsInState(StateID_Die));
}

TEST_F(StatesTest, WhoIsSentElsewhereDuringASkillWalksThereAfterIt) {
  LoadTable("ClientSkill",
            TableRow<CClientSkillPair>({{"id", "1400"}, {"castActionDuration", "2"}, {"AttackActionLoopCount", "1"}}));
  LoadSkills({1400});
  m_fighter.m_receiver = SceneObject::Create("body")->AddComponent<GameObjectHelper>();
  m_fighter.m_SkillCastInfo = std::make_shared<SkillCastInfo>(SkillCastInfo{.uSkillID = 1400});
  Pass(m_fighter, 0.1f);
  m_fighter.PushCommand(StateID_Attack);
  Pass(m_fighter, 0.5f, 5);
  m_fighter.MoveToPos(40, 0, eCM_mouse);
  Pass(m_fighter, 0.5f, 5);
  EXPECT_TRUE(m_fighter.IsInState(StateID_Attack));
  Pass(m_fighter, 1.5f, 15);
  EXPECT_TRUE(m_fighter.IsInState(StateID_Move));
  EXPECT_GT(m_fighter.m_pos.x, 0);
}

TEST_F(StatesTest, HitPointsAreNumberedByTheirNames) {
  const std::pair<const char*, int32_t> names[] = {{"HitPoint3", 3}, {"HitPoint", 0}, {"FXStart", -1}, {"", -1}};
  for (const auto& [name, index] : names) EXPECT_EQ(AttackState::GetHitPointIndex(name), index) << name;
}

TEST_F(StatesTest, OneSurelyReachesItsTargetAndStopsBeforeIt) {
  StandIn other(8);
  other.m_pos = {5, 0, 0};
  Vector2 spot;
  EXPECT_FALSE(m_fighter.TryBattle(other, 6, spot));
  EXPECT_TRUE(m_fighter.TryBattle(other, 2, spot));
  EXPECT_EQ(spot, Vector2(3, 0));
}
