// What sits on a creature's object: the receiver of its motions' events, and the blackboard of its behaviour.
#include "engine/config/animator_has_id.h"
#include "engine/world/game_object_helper.h"
#include "engine/world/go_through_check.h"
#include "platform/animation/animator.h"
#include "platform/clock.h"
#include "platform/collision/collider.h"
#include "platform/scene.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

// Checks the helpers that sit on a creature's object: events sent to the object reach callbacks
// and the animator, a hit is stored for the behaviour, and a fast body is held at a wall. Each
// test adds its components to the fixture's m_object and drives them by Send, by direct calls or
// by Step. The clock is manual, so time moves only when Step starts a frame. Clock and Scene are
// shared instances, which is why the destructor takes them down after each test.
class CreatureObjectTest : public testing::Test {
protected:
  CreatureObjectTest() { Clock::GetInstance().SetManual(); }
  ~CreatureObjectTest() override { DestroySingleInstances(); }
  static void Step() {
    Clock::GetInstance().StartFrame(0.0200001);
    Scene::GetInstance().StepFrame();
    Scene::GetInstance().EndFrame();
  }
  SceneObject* m_object = SceneObject::Create("creature");
};

} // namespace

TEST_F(CreatureObjectTest, EachEventReachesThoseWhoWaitForIt) {
  GameObjectHelper* helper = m_object->AddComponent<GameObjectHelper>();
  std::string calls;
  const auto note = [&](const char* who) {
    // The returned lambda outlives this call, so it copies who and refers only to calls, which
    // lives as long as the test body.
    return [&calls, who](float, float, const std::string& name) { calls += std::string(who) + ":" + name + " "; };
  };
  helper->SetCallBackOnFreezePoint(note("freeze"));
  helper->SetCallBackOnSearchAnimPoint(note("search"));
  helper->SetCallBackOnGeneralAnimPoint(note("any"));
  helper->SetCallBackOnHitPoint([&](float, float, const std::string& name, bool interrupt) {
    calls += "hit:" + name + (interrupt ? "! " : " ");
  });
  // The operation selects the kind of event, while the freeze callback also depends on the text:
  // "FreezeAnim|2" reaches the hit and general callbacks but not that one. The order within each
  // expected string is the order of the calls.
  const struct {
    const char *operation, *text, *expected;
  } events[] = {
      {"FreezeAnim", "FreezeAnim", "hit:FreezeAnim freeze:FreezeAnim any:FreezeAnim "},
      {"FreezeAnim", "FreezeAnim|2", "hit:FreezeAnim|2 any:FreezeAnim|2 "},
      {"SearchPoint", "SearchPoint", "hit:SearchPoint search:SearchPoint any:SearchPoint "},
      {"InterruptState", "Interrupt", "hit:Interrupt! any:Interrupt "},
      {"LeftFootOnGround", "", ""},
      {"Unknown", "x", ""},
  };
  for (const auto& event : events) {
    m_object->Send({.operation = event.operation, .text = event.text});
    // The exchange empties calls, so each row is compared without the rows before it.
    EXPECT_EQ(std::exchange(calls, {}), event.expected);
  }
  EXPECT_TRUE(helper->NeedProcessNewRecord());
  const ActionRecord record = helper->GetActionRecord();
  // A record counts as processed once its own time and name are handed back.
  helper->SetLastProcessedActionRecord(record.m_fActionProcessTime, record.m_strActionFuncName);
  EXPECT_FALSE(helper->NeedProcessNewRecord());
  m_object->Send({.operation = "story_effect", .text = "12", .number = 12});
  EXPECT_EQ(helper->story_effectid(), 12);
}

TEST_F(CreatureObjectTest, AComboPointOpensTheAnimatorsWindow) {
  EntityEvents entity;
  Animator* animator = m_object->AddComponent<Animator>();
  GameObjectHelper* helper = m_object->AddComponent<GameObjectHelper>();
  m_object->Send({.operation = "ComboPoint", .text = "ComboPoint"}); // nobody's object
  EXPECT_FALSE(helper->IsComboPointStarted());
  helper->SetHelpObject(&entity);
  m_object->Send({.operation = "ComboPoint", .text = "ComboPoint"});
  EXPECT_TRUE(helper->IsComboPointStarted());
  EXPECT_TRUE(animator->GetBool(AnimatorHasID::g_strComboxParmHashID));
  helper->SetComboPointStart(false);
  EXPECT_FALSE(animator->GetBool(AnimatorHasID::g_strComboxParmHashID));
}

TEST_F(CreatureObjectTest, AHitIsKeptUntilTheBehaviourAppliedIt) {
  EXPECT_EQ(BiologyObjectHelper::AddBilogyHelperObject(nullptr, true), nullptr);
  // Without leave to add one, an object that has no helper gives null; with leave, a second call
  // returns the helper already there.
  EXPECT_EQ(BiologyObjectHelper::AddBilogyHelperObject(m_object, false), nullptr);
  BiologyObjectHelper* helper = BiologyObjectHelper::AddBilogyHelperObject(m_object, true);
  EXPECT_EQ(BiologyObjectHelper::AddBilogyHelperObject(m_object, true), helper);
  EXPECT_TRUE(helper->m_hitPointParam.m_bApplied);
  HitPointFeedbackParam param;
  param.m_fCriticalForce = 2;
  param.m_fForcePush = 5;
  helper->UpdateHitPointFeedbackData(param, {1, 7, -1}, eHitType_Fly);
  // The height of the direction is dropped and the rest is multiplied by the critical force: {1,
  // 7, -1} with 2 gives (2, 0, -2).
  EXPECT_EQ(helper->m_hitPointParam.m_vHitForce, Vector3(2, 0, -2));
  EXPECT_FALSE(helper->m_hitPointParam.m_bApplied);
  EXPECT_EQ(helper->m_hitPointParam.m_fPushForce, 0) << "only the caster is pushed";
  param.m_bCaster = true;
  helper->UpdateHitPointFeedbackData(param, {0, 1, 0}, eHitType_Normal);
  EXPECT_EQ(helper->m_hitPointParam.m_fPushForce, 5);
  EXPECT_EQ(helper->m_hitPointParam.m_vTranslate, Vector3());
}

TEST_F(CreatureObjectTest, AFastBodyStopsBeforeAThinWall) {
  SceneObject* wall = SceneObject::Create("wall");
  wall->SetLayer(13);
  wall->SetPosition({5, 0, 0});
  wall->AddComponent<WorldBoxCollider>()->SetSize({0.1f, 4, 4});
  m_object->AddComponent<WorldBoxCollider>();
  bool waiting = false;
  // The condition is asked through a reference, so changing waiting later works without another
  // Init.
  m_object->AddComponent<GoThroughCheck>()->Init([&] { return waiting; });
  Step();
  m_object->SetPosition({9, 0, 0}); // through it in one step
  Step();
  // The wall is 0.1 thick around x = 5, so its near face is at 4.95, and the body is put back to
  // about 4 instead of staying at 9.
  EXPECT_NEAR(m_object->Position().x, 4.95f - 0.45f - 0.5f, 0.01f);
  // While the condition holds, the same jump is let through.
  waiting = true;
  m_object->SetPosition({9, 0, 0});
  Step();
  EXPECT_EQ(m_object->Position().x, 9);
}
