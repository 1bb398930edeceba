// Cut-scenes: the order of their commands, pauses, and what is left when they end.
#include "engine/world/game_scene_animation_mgr.h"
#include "platform/clock.h"
#include "platform/scene.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

class Stage : public SceneAnimCmdLogic {
public:
  std::string m_calls;
  void CreateCreature(uint64_t id, uint32_t baseId, int32_t, Vector3, Quaternion, uint32_t speed, bool) override {
    m_calls += "create " + std::to_string(id) + "/" + std::to_string(baseId) + "/" + std::to_string(speed) + "; ";
  }
  void DestoryCreature(uint64_t id) override { m_calls += "destroy " + std::to_string(id) + "; "; }
  void MoveTo(uint64_t id, Vector2) override { m_calls += "move " + std::to_string(id) + "; "; }
  void StartTalk(int32_t talk) override { m_calls += "talk " + std::to_string(talk) + "; "; }
  void EndTalk() override { m_calls += "end talk; "; }
  void HideNamePlate() override { m_plates++; }
  int m_plates = 0;
};

class SceneAnimationTest : public testing::Test {
protected:
  SceneAnimationTest() {
    RegisterSceneAnimCmds();
    Clock::GetInstance().SetManual();
    SceneAnimCmdLogic::m_singleton = &m_stage;
    m_manager.m_slots.sendEnd = [&](const std::string& name) { m_stage.m_calls += "sent " + name + "; "; };
    m_manager.m_slots.shieldWorld = [&](bool shield) { m_shielded = shield; };
  }
  ~SceneAnimationTest() override {
    SceneAnimCmdLogic::m_singleton = nullptr;
    DestroySingleInstances();
  }
  void Add(const std::string& name, const std::string& commands) {
    m_manager.m_dicClips[name] = *ParseTemplate("<object name='" + name + "'>" + commands + "</object>");
  }
  std::string After(float seconds) {
    m_manager.SingletonUpdate({0, seconds});
    return std::exchange(m_stage.m_calls, {});
  }

  Stage m_stage;
  bool m_shielded = false;
  GameSceneAnimationMgr& m_manager = GameSceneAnimationMgr::Instance();
};

} // namespace

TEST_F(SceneAnimationTest, LinkedCommandsFollowEachOtherAndTheEndCleansUp) {
  Add("meeting", R"(
    <SceneAnimCmd_CreatureMove index="1" link="true" interval="0.5" creature="7"/>
    <SceneAnimCmd_CreateCreature index="0" link="true" interval="0.5" creature="7" base="12"/>
    <SceneAnimCmd_CreatureTalk index="2" link="true" talk="3"/>)");
  m_manager.Play("Meeting");
  EXPECT_TRUE(m_shielded);
  EXPECT_EQ(After(0.3f), "create 7/12/600; ");
  EXPECT_TRUE(m_manager.IsPlaying());
  m_manager.Play("meeting"); // one at a time
  EXPECT_EQ(After(0.3f), "move 7; ");
  EXPECT_EQ(After(0.5f), "talk 3; ");
  EXPECT_EQ(After(0.01f), "destroy 7; end talk; sent meeting; ");
  EXPECT_FALSE(m_shielded);
  EXPECT_EQ(m_stage.m_plates, 3);
  EXPECT_EQ(After(1), "");
  Scene::GetInstance().EndFrame();
  EXPECT_EQ(SceneObject::Find("meeting"), nullptr);
}

TEST_F(SceneAnimationTest, ASceneWaitsForThePlayerBehindAnUnlinkedCommandAndAtAGap) {
  Add("gap", R"(<SceneAnimCmd_CreatureTalk index="0" talk="1"/><SceneAnimCmd_CreatureTalk index="2" talk="2"/>)");
  m_manager.Play("gap");
  EXPECT_EQ(After(5), "talk 1; ");
  EXPECT_FALSE(m_manager.IsPlaying());
  EXPECT_FALSE(m_manager.GetState());
  m_manager.DialogClick(true); // there is nothing under 1
  EXPECT_EQ(After(5), "");
  m_manager.Play("gap"); // the old one ends first
  EXPECT_EQ(After(0), "end talk; end talk; sent gap; talk 1; ");
  m_manager.SkipAll();
  EXPECT_EQ(After(0), "end talk; end talk; sent gap; ");
  m_manager.SkipAll();
  EXPECT_EQ(After(0), "");
}

TEST_F(SceneAnimationTest, NothingPlaysBeforeTheHeroIsThere) {
  Add("one", R"(<SceneAnimCmd_CreatureTalk index="0" talk="1"/>)");
  m_manager.m_slots.heroMapLoaded = [] { return false; };
  m_manager.Play("one");
  m_manager.Play("unknown");
  m_manager.Play("");
  EXPECT_EQ(After(1), "");
  EXPECT_FALSE(m_shielded);
}
