// The actors of cut-scenes.
#include "game/world/registry/cut_scene.h"

#include "engine/world/game_scene_animation_mgr.h"
#include "game/tables/task_tables.h"
#include "game/world/npc/scene_actor.h"
#include "game/world/registry/monster_mgr.h"
#include "tests/support/creature_test.h"

using namespace orvane;

namespace {

// Checks the actors that cut-scenes put into the world. The stage makes, moves and removes them by
// number, and they are found again in the SceneItems registry. The fixture installs the scene
// interface and a story row 7 that gives name and figure. The later tests cover the shield that
// hides the world during a scene and the repeating of a motion, the latter on a Dancer that needs
// no model.
class CutSceneTest : public CreatureTest {
protected:
  CutSceneTest() {
    SceneAnimationLogicInterface::Install();
    LoadTable(eTable_story, TableRow<CstoryPair>({{"id", "7"}, {"Name", "Old Wu"}, {"ResID", m_figure}}));
  }
  static CVisibleBiology* Actor(uint64_t id) {
    return dynamic_cast<CVisibleBiology*>(CreatureRegistry::FindBiology(CreatureRegistry::SceneItems, id));
  }
  SceneAnimCmdLogic& Stage() { return SceneAnimCmdLogic::Get(); }
};

// Accepts no motion but bow and counts how often it is started. A bow never ends by itself: the
// test clears playing to end it.
struct Dancer : CSceneItem {
  Dancer() : CSceneItem(5) { m_PropertyPublic.nHPCur = 1; }
  bool IsInited() const override { return true; }
  bool IsPlaying(std::string_view name) const override { return playing && name == "bow"; }
  bool SyncAction(const Action& action) override {
    if (action->strFull != "bow") return false;
    playing = true;
    bows++;
    return true;
  }
  void Live() { Update(Clock::GetInstance().Time(), 0.05f); }
  bool playing = false;
  int bows = 0;
};

} // namespace

TEST_F(CutSceneTest, AnActorComesWalksAndGoes) {
  Stage().CreateCreature(5, 8, 0, {}, {}, 600, false);
  EXPECT_FALSE(Actor(5)) << "nobody of that story";
  // The height of 9 is not kept, for the actor is put on the ground. The last argument makes it
  // arrive hidden, and the first MoveTo shows it.
  Stage().CreateCreature(5, 7, 0, {2, 9, 3}, Quaternion::FromYaw(90), 600, true);
  const Ref<CVisibleBiology> actor = Actor(5);
  ASSERT_TRUE(actor);
  ASSERT_TRUE(FramesUntil([&] { return actor->IsBiologyNotified(); }));
  Live(0.2f);
  EXPECT_EQ(actor->GetName(), "Old Wu");
  EXPECT_TRUE(actor->IsHide());
  EXPECT_NEAR((actor->GetPos() - Vector3{2, 0, 3}).Length(), 0, 0.1f) << "on the ground";
  EXPECT_NEAR(actor->GetEularAngle(), 90, 1);

  Stage().MoveTo(5, {8, 3});
  EXPECT_FALSE(actor->IsHide());
  Live(3);
  EXPECT_NEAR(actor->GetPos().x, 8, 0.5f);
  Stage().DestoryCreature(5);
  // DestoryCreature leaves the actor in place, so a pointer to it holds until the next pass and no
  // longer.
  EXPECT_TRUE(actor) << "until the next pass";
  Live(0.05f);
  EXPECT_FALSE(actor);
}

TEST_F(CutSceneTest, WhoComesWhileTheWorldIsShieldedStaysOutOfSight) {
  GameSceneAnimationMgr::Instance().m_slots.shieldWorld(true);
  const Ref<CMonster> wolf = GameMonsterMgr::GetInstance().Create(tEntity_Class_Monster, tEntity_Class_Monster, 9);
  ASSERT_TRUE(wolf);
  wolf->m_PropertyPublic.nHPCur = 1;
  Live(0.1f);
  EXPECT_TRUE(wolf->IsHide());
  // Coming into sight would otherwise be a reason to show the wolf; the shield has to outweigh it.
  wolf->OnMsgEnterMySight();
  Live(0.1f);
  EXPECT_TRUE(wolf->IsHide());
  GameSceneAnimationMgr::Instance().m_slots.shieldWorld(false);
  // No pass is run in between: lifting the shield shows the wolf at once.
  EXPECT_FALSE(wolf->IsHide());
}

TEST_F(CutSceneTest, AMotionIsPlayedAsOftenAsAsked) {
  Dancer dancer;
  auto bow = std::make_shared<AnimationAction>();
  bow->strFull = "bow";
  dancer.Play(bow, 2, -1);
  for (int i = 0; i < 3; i++) dancer.Live();
  EXPECT_EQ(dancer.bows, 1) << "it is still at it";
  // The first round ends the first bow, and the update starts the second. The other three rounds
  // end a bow too, but the two that were asked for are used up.
  for (int i = 0; i < 4; i++) {
    dancer.playing = false;
    dancer.Live();
  }
  EXPECT_EQ(dancer.bows, 2);
}
