// A player in the scene: what it wears, how it is sent, hidden and shown, and who is found by which number.
#include "engine/resources/all_resource_kinds.h"
#include "game/tables/creature_tables.h"
#include "game/world/player/player_mgr.h"
#include "game/world/player/player_robot.h"
#include "platform/navigation/navigation.h"
#include "tests/support/standing_hero.h"
#include "tests/support/table_rows.h"
#include "tests/support/world_test.h"

using namespace orvane;

namespace {

// Drives players through the real manager, resource loading and states, in steps of 0.05 seconds.
// The fixture builds a hero model with the nodes and components the tests rely on, a weapon, and a
// PlayerConfig row that ties the two together. Come makes a player from that row, Live runs frames
// and updates the players, and Stand puts ground down first and waits until the player is inited.
// The manager is a singleton that all these tests share, so the destructor empties it for the next
// one.
class PlayerTest : public WorldTest {
protected:
  PlayerTest() {
    ObjectState::RegisterAllStateFunc();
    SceneObject::Create("first scene object")->AddComponent<ResourceAsync>();
    const uint32_t body =
        Model(eRT_Bone, "skn_hero",
              "<object name='hero'> <SkinnedRenderer/> <NavAgent speed='4'/>"
              " <CharacterController radius='0.4' height='1.8' center='0 0.9 0'/> <object name='Root_node'/>"
              " <object name='R_hand_node'/> <object name='B_md_node'/> </object>");
    const uint32_t sword = Model(eRT_AttachCompenont, "am_blade", "<object name='blade'> <MeshRenderer/> </object>");
    // The row names body and weapon by the numbers that Model returned, so both models have to be
    // described before it.
    LoadTable("PlayerConfig",
              TableRow<CPlayerConfigPair>(
                  {{"Bone", std::to_string(body)}, {"handr", std::to_string(sword)}, {"dodgeSkill", "1010"}}));
    LoadItems();
  }
  ~PlayerTest() override { m_players.CleanUp(false); }

  // A dbId of 0 makes the client's own player, whom SetHide and CleanUp(true) spare. Hit points
  // are filled and kNoId stands for no mount, so the player arrives alive and on foot. The model
  // may still be loading on return; who needs it has to wait for IsInited.
  CPlayer& Come(uint64_t uid, uint32_t dbId) {
    CPlayer& player = *m_players.Create(tEntity_Class_Player, uid, dbId);
    player.m_PropertyPublic.nHPMaxCur = player.m_PropertyPublic.nHPCur = 100;
    player.m_PropertyPublic.dwRidePetID = CPlayer::kNoId;
    EXPECT_TRUE(player.InitConfigureAndChangeModel());
    player.EnterScene();
    return player;
  }
  // The players are updated after the frame, with the clock's time and step as they then are.
  // Live(60) is 60 times 0.05, three seconds.
  void Live(int frames) {
    for (int i = 0; i < frames; i++) {
      Frame(0.05);
      m_players.Update(Clock::GetInstance().Time(), Clock::GetInstance().Delta());
    }
  }
  CPlayer& Stand(uint64_t uid = 11, uint32_t dbId = 1011) {
    StandOn(0);
    CPlayer& player = Come(uid, dbId);
    EXPECT_TRUE(FramesUntil([&] { return player.IsInited(); }));
    return player;
  }

  GamePlayerMgr& m_players = GamePlayerMgr::GetInstance();
};

} // namespace

TEST_F(PlayerTest, WearsWhatTheTableSaysAndCarriesTheWeaponWhereItsMotionWantsIt) {
  CPlayer& player = Stand();
  player.m_bProcessState = false; // no motion but these
  // The body has nothing below these nodes, so any child there is the weapon. The players are not
  // updated by Live here; each try updates this one by hand with no time passing.
  const auto weaponAt = [&](const char* bone) {
    return FramesUntil([&] {
      player.Update(0, 0);
      return !player.GetEntity()->GetBind(bone)->Children().empty();
    });
  };
  EXPECT_TRUE(weaponAt("B_md_node")) << "nobody fights";
  AnimationAction motion;
  // The flag has to be set before BattleSync. The motion is the same empty one both times, so only
  // the flag can move the weapon from one node to the other.
  player.SyncHoldFlag(true);
  player.BattleSync(motion);
  EXPECT_TRUE(weaponAt("R_hand_node"));
  player.SyncHoldFlag(false);
  player.BattleSync(motion);
  EXPECT_TRUE(weaponAt("B_md_node"));
}

TEST_F(PlayerTest, WalksWhereItIsSentAndStandsThere) {
  CPlayer& player = Stand();
  Navigation::GetInstance().Add(BuildNavMesh(CollectNavGround(*m_ground, 1u << 30)));
  player.SetPos(0, 0, 0);
  Live(3);
  // The second leg starts where the first ended, from about 4 back to -3. That is seven units in
  // some three seconds, so a player much slower than 2.2 units a second fails here.
  for (eControlMode mode : {eCM_auto, eCM_mouse}) {
    const float goal = mode == eCM_auto ? 4 : -3;
    player.MoveToPos(goal, 0, mode);
    Live(1);
    EXPECT_TRUE(player.IsInState(StateID_Move));
    Live(60);
    EXPECT_NEAR(player.GetPos().x, goal, 0.3f);
    EXPECT_TRUE(player.IsInState(StateID_Stand));
  }
}

TEST_F(PlayerTest, StandsWhereTheWorldEndsHoweverItIsPushed) {
  CPlayer& player = Stand();
  Navigation::GetInstance().Add(BuildNavMesh(CollectNavGround(*m_ground, 1u << 30)));
  for (eControlMode mode : {eCM_keyboard, eCM_stick}) {
    player.SetPos(0, 97, 0);
    Live(3);
    bool walked = false;
    for (int i = 0; i < 200; i++) {
      // The goal is set anew in every frame, 1.5 ahead of wherever the player is now. It is never
      // reached, so only the end of the ground can bring the player to a stand.
      const Vector3 goal = player.GetPos() + Vector3{0, 0, 1.5f};
      player.FaceTo(goal);
      player.MoveToPos(goal.x, goal.z, mode, 0);
      Live(1);
      // Remembers whether Move was seen at all; without it a player who never set out would pass
      // as one who stopped at the edge.
      walked = walked || player.IsInState(StateID_Move);
    }
    EXPECT_TRUE(walked);
    EXPECT_FALSE(player.IsInState(StateID_Move)) << mode; // it stands, or has begun to rest
    EXPECT_GT(player.GetPos().z, 98);
  }
}

TEST_F(PlayerTest, IsHiddenWithAllOthersAndGoesOnWhereItWas) {
  CPlayer& player = Stand();
  CPlayer& own = Come(12, 0);
  Live(3);
  const StateID before = player.m_curState->m_StateID();
  m_players.SetHide(true, false);
  EXPECT_TRUE(player.IsHide());
  EXPECT_FALSE(player.GetEntity()->IsActive());
  EXPECT_FALSE(own.IsHide()) << "the client's own stay";
  // Made while the others are hidden. Its hiding is waited for, since it need not be in force as
  // soon as Come returns.
  CPlayer& late = Come(13, 1013);
  EXPECT_TRUE(FramesUntil([&] { return late.IsHide(); })) << "who comes now starts hidden";
  m_players.SetHide(false, false);
  EXPECT_TRUE(player.GetEntity()->IsActive());
  // No frame has run since the players were shown again, so the state to go back to is still the
  // command waiting on the current state.
  EXPECT_EQ(player.m_curState->m_command->m_StateID(), before);
}

TEST_F(PlayerTest, ItsHitPointsKeepTheirLimits) {
  CPlayer player(tEntity_Class_Player, 5);
  EXPECT_EQ(player.GetMaxHp(), 3u) << "nothing is known yet";
  player.SetMaxHp(300);
  // The two limits work in opposite ways. Hit points of 500 are cut to the maximum of 300, while
  // MP of 80 lifts its maximum from 50 to 80. A SetMaxMp below the present maximum, 10 against 50,
  // changes nothing.
  player.SetHp(500);
  EXPECT_EQ(player.GetHp(), 300u);
  player.m_PropertyPublic.nMaxMP = 50;
  player.SetMaxMp(10);
  EXPECT_EQ(player.m_PropertyPublic.nMaxMP, 50);
  player.SetMp(80);
  EXPECT_EQ(player.m_PropertyPublic.nMaxMP, 80);
}

TEST_F(PlayerTest, OneWhoseDeathHasPassedDies) {
  CPlayer& player = Stand();
  Live(2);
  player.Die = true;
  player.DieCacheStartTime = Clock::GetInstance().Time();
  // 59 frames are 2.95 seconds after DieCacheStartTime, and three more make 3.1. Death therefore
  // falls about three seconds after that start, not at once when Die is set.
  Live(59);
  EXPECT_FALSE(player.IsDied());
  Live(3);
  EXPECT_TRUE(player.IsDied());
  EXPECT_TRUE(player.IsInState(StateID_Die));
}

TEST_F(PlayerTest, ARiderDrawsNoWeapon) {
  CPlayer& player = Stand();
  player.m_PropertyPublic.dwRidePetID = 7;
  // Cleared so that a command found afterwards can only come from the PushCommand below.
  player.m_curState->m_command = nullptr;
  player.PushCommand(StateID_Weapon);
  EXPECT_FALSE(player.m_curState->m_command);
  player.m_PropertyPublic.dwRidePetID = CPlayer::kNoId;
  player.PushCommand(StateID_Weapon);
  EXPECT_EQ(player.m_curState->m_command->m_StateID(), StateID_Weapon);
}

TEST_F(PlayerTest, ARobotGoesForTheHeroAndStrikesHimWhenHeIsNear) {
  StandOn(0);
  StandingHero hero;
  LoadTable("ClientSkill", "");
  Navigation::GetInstance().Add(BuildNavMesh(CollectNavGround(*m_ground, 1u << 30)));
  CPlayerRobotMonster& robot = *m_players.CreatePlayerRobot(31);
  robot.m_PropertyPublic.nHPCur = 100;
  robot.m_PropertyPublic.nOccupation = 2;
  robot.m_PropertyPublic.dwRidePetID = CPlayer::kNoId;
  robot.m_PropertyPublic.nMoveSpeedLevel = 600;
  EXPECT_TRUE(robot.InitConfigureAndChangeModel());
  robot.EnterScene();
  EXPECT_TRUE(FramesUntil([&] { return robot.IsInited(); }));
  robot.SetPos(6, 0, 0);
  Live(250);
  EXPECT_EQ(robot.Target(), &hero);
  EXPECT_LT(robot.GetPos().x, 2);
  ASSERT_TRUE(robot.m_SkillCastInfo);
  // The division drops the last two digits, so 1100 to 1199 all pass. It goes with the occupation
  // of 2 set above.
  EXPECT_EQ(robot.m_SkillCastInfo->uSkillID / 100, 11u) << "a skill of his sect";
}

TEST_F(PlayerTest, TheRegistryFindsThemByTheirCharactersAsLongAsTheyAreThere) {
  CPlayer* first = m_players.Create(tEntity_Class_Player, 21, 900);
  // The uid decides: the same uid with another character number gives back the player already
  // there.
  EXPECT_EQ(m_players.Create(tEntity_Class_Player, 21, 901), first);
  // A second player with character 900 is made all the same, but the lookup by character stays
  // with the first.
  m_players.Create(tEntity_Class_Player, 22, 900);
  EXPECT_EQ(m_players.GetByDBID(900), first) << "the first keeps it";
  CPlayer* own = m_players.Create(tEntity_Class_Player, 23, 0);
  // Only the player with character number 0 survives, and the lookup by character forgets the
  // others with them.
  m_players.CleanUp(true);
  EXPECT_EQ(m_players.GetByDBID(900), nullptr);
  EXPECT_EQ(m_players.Count(), 1u);
  EXPECT_EQ(m_players.Get(23), own);
}
