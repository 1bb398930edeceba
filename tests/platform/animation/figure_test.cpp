// Figures that play recorded motions: states, layers, fades and events.
#include "platform/animation/animator.h"
#include "platform/animation/motion_player.h"
#include "platform/clock.h"
#include "platform/object_template.h"
#include "platform/scene.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"
#include "platform/world_components.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

class EventListener : public Component {
public:
  std::vector<std::string> m_heard;
  void OnMessage(const Message& message) override {
    m_heard.push_back(std::string(message.operation) + " " + std::string(message.text));
  }
};

// Turns the hip from one yaw to another; the hand stays at half of it.
Motion Turn(const std::string& name, float length, bool loops, float from, float to) {
  Motion motion{.name = name, .length = length, .loops = loops};
  motion.tracks.push_back({"hip", {Quaternion::FromYaw(from), Quaternion::FromYaw(to)}, {}});
  motion.tracks.push_back({"hand", {Quaternion::FromYaw(from / 2), Quaternion::FromYaw(to / 2)}, {}});
  return motion;
}

class FigureTest : public testing::Test {
protected:
  FigureTest() {
    RegisterWorldComponents();
    Clock::GetInstance().SetManual();
    Animator::SetStates({{"Base Layer.stand", 1, AnimatorState::Rest},
                         {"Base Layer.move", 4},
                         {"Base Layer.die", 7, AnimatorState::Stays},
                         {"ComboAttack1.attack01", 17}});
    MotionSet motions{Turn("stand", 1, true, 0, 0), Turn("move", 1, true, 40, 40), Turn("die", 1, false, 0, 90),
                      Turn("attack01", 1, false, 20, 60)};
    motions[3].events = {{0, "FXStart", "FXStart"}, {0.5f, "HitPoint", "HitPoint|2"}, {1, "ComboPoint", "ComboPoint"}};
    motions[1].events = {{0.25f, "LeftFootOnGround", ""}, {0.75f, "RightFootOnGround", ""}};
    SetMotions("man", WriteMotions(motions));
  }
  ~FigureTest() override { DestroySingleInstances(); }

  template <class T> T* Build(const std::string& component) {
    const auto data =
        ParseTemplate("<object name='man'>" + component +
                      "<object name='hip'><object name='chest'><object name='hand'/></object></object></object>");
    m_man = BuildTemplate(*data);
    m_listener = m_man->AddComponent<EventListener>();
    return m_man->GetComponent<T>();
  }
  float Yaw(const char* bone = "hip") const { return m_man->FindBelow(bone)->LocalRotation().Euler().y; }
  static void Pass(float seconds, int frames = 1) {
    for (int i = 0; i < frames; i++) {
      Clock::GetInstance().StartFrame(seconds / static_cast<float>(frames));
      Scene::GetInstance().StepFrame();
      Scene::GetInstance().EndFrame();
    }
  }
  std::vector<std::string> TakeHeard() { return std::exchange(m_listener->m_heard, {}); }

  SceneObject* m_man = nullptr;
  EventListener* m_listener = nullptr;
  using Heard = std::vector<std::string>;
  const int32_t m_state = NameHash("iState"), m_once = NameHash("OnceTrigger");
};

} // namespace

TEST_F(FigureTest, AnAttackRaisesItsEventsAndGoesBackToRest) {
  Animator* animator = Build<Animator>("<Animator motions='man'/>");
  EXPECT_EQ(animator->ControllerName(), "man");
  EXPECT_TRUE(animator->CurrentState().Is("stand"));
  animator->SetInteger(m_state, 17);
  Pass(0.1f);
  EXPECT_TRUE(animator->InTransition());
  EXPECT_TRUE(animator->CurrentState().Is("Base Layer.stand"));
  EXPECT_TRUE(animator->NextState().Is("ComboAttack1.attack01"));
  EXPECT_EQ(TakeHeard(), Heard({"FXStart FXStart"}));
  Pass(0.45f, 5);
  EXPECT_FALSE(animator->InTransition());
  EXPECT_TRUE(animator->CurrentState().Is("attack01"));
  EXPECT_NEAR(animator->CurrentState().normalizedTime, 0.55f, 0.01f);
  EXPECT_NEAR(Yaw(), 42, 0.5f);
  EXPECT_EQ(TakeHeard(), Heard({"HitPoint HitPoint|2"}));
  Pass(0.5f);
  EXPECT_TRUE(animator->InTransition());
  EXPECT_TRUE(animator->NextState().Is("stand"));
  EXPECT_EQ(TakeHeard(), Heard({"ComboPoint ComboPoint"}));
  Pass(0.5f, 5);
  EXPECT_TRUE(animator->CurrentState().Is("stand"));
  EXPECT_NEAR(Yaw(), 0, 0.01f);

  animator->SetInteger(m_state, 17); // nothing new
  Pass(0.1f);
  EXPECT_TRUE(animator->CurrentState().Is("stand"));
  EXPECT_FALSE(animator->InTransition());
  animator->SetTrigger(m_once);
  Pass(0.1f);
  EXPECT_TRUE(animator->NextState().Is("attack01"));
}

TEST_F(FigureTest, AJumpIsThereAtOnceAndTheDeadStayDown) {
  Animator* animator = Build<Animator>("<Animator motions='man'/>");
  EXPECT_FALSE(animator->Play(NameHash("Base Layer.none")));
  EXPECT_TRUE(animator->HasState(NameHash("Base Layer.die")));
  EXPECT_TRUE(animator->Play(NameHash("Base Layer.die")));
  EXPECT_TRUE(animator->CurrentState().Is("die"));
  EXPECT_FALSE(animator->InTransition());
  Pass(3, 10);
  EXPECT_TRUE(animator->CurrentState().Is("die"));
  EXPECT_EQ(animator->CurrentState().normalizedTime, 1);
  EXPECT_NEAR(Yaw(), 90, 0.01f);
}

TEST_F(FigureTest, EachEventComesOnceAPassAlsoInLongFrames) {
  MotionPlayer* player = Build<MotionPlayer>("<MotionPlayer motions='man' automatic='true' clip='move'/>");
  Pass(0);
  EXPECT_TRUE(player->Playing("move"));
  Pass(0.5f, 7);
  EXPECT_EQ(TakeHeard(), Heard({"LeftFootOnGround "}));
  Pass(2);
  EXPECT_EQ(TakeHeard(), Heard({"RightFootOnGround ", "LeftFootOnGround ", "RightFootOnGround ", "LeftFootOnGround "}));
  EXPECT_NEAR(player->FindClip("move")->track.NormalizedTime(), 2.5f, 0.001f);
}

TEST_F(FigureTest, ClipsFadeIntoEachOtherAndEnd) {
  MotionPlayer* player = Build<MotionPlayer>("<MotionPlayer motions='man'/>");
  EXPECT_FALSE(player->Play("none"));
  EXPECT_TRUE(player->Play("stand"));
  EXPECT_TRUE(player->CrossFade("move", 0.4f));
  Pass(0.2f);
  EXPECT_NEAR(Yaw(), 20, 0.5f);
  Pass(0.2f);
  EXPECT_NEAR(Yaw(), 40, 0.01f);
  Pass(0.1f);
  EXPECT_FALSE(player->Playing("stand"));
  player->Play("die");
  EXPECT_FALSE(player->Playing("move"));
  Pass(1.5f);
  EXPECT_NEAR(Yaw(), 90, 0.01f);
  Pass(0.1f);
  EXPECT_FALSE(player->Playing());
  EXPECT_NEAR(Yaw(), 90, 0.01f);
}

TEST_F(FigureTest, AHigherLayerTakesItsBonesAndLeavesTheOthers) {
  MotionPlayer* player = Build<MotionPlayer>("<MotionPlayer motions='man'/>");
  player->FindClip("die")->layer = 1;
  player->FindClip("die")->mixingBone = "chest";
  player->FindClip("die")->track.wrap = WrapMode::ClampForever;
  player->Play("move");
  player->Play("die");
  Pass(2);
  EXPECT_NEAR(Yaw("hip"), 40, 0.01f);
  EXPECT_NEAR(Yaw("hand"), 45, 0.01f);
  Pass(1);
  EXPECT_TRUE(player->Playing("die")) << "it holds its last moment";
}

TEST_F(FigureTest, AMotionOfTheWholeFigureLeavesItWhereItStands) {
  MotionPlayer* player =
      Build<MotionPlayer>("<MotionPlayer/><CLocalAnimationHelperPosition/><CLocalAnimationHelperRotation/>");
  const Quaternion side = Quaternion::FromYaw(90);
  player->Add("leap", std::make_shared<Motion>(
                          Motion{.name = "leap", .length = 1, .tracks = {{"", {side, side}, {{0, 2, 0}, {0, 2, 0}}}}}));
  m_man->SetPosition({5, 0, 0});
  m_man->SetRotation(Quaternion::FromYaw(10));
  Pass(0);
  player->Play("leap");
  Pass(0.5f, 3);
  EXPECT_EQ(m_man->Position(), Vector3(5, 2, 0));
  EXPECT_NEAR(m_man->Rotation().Euler().y, 90, 0.01f);
  m_man->SetPosition(m_man->Position() + Vector3{1, 0, 0}); // it walks meanwhile
  Pass(0.1f);
  EXPECT_EQ(m_man->Position(), Vector3(6, 2, 0));
  player->Stop();
  Pass(0.1f);
  EXPECT_EQ(m_man->Position(), Vector3(6, 0, 0));
  EXPECT_NEAR(m_man->Rotation().Euler().y, 10, 0.01f);
}

TEST_F(FigureTest, AnEventMayEndItsOwnFigure) {
  struct Ender : Component {
    void OnMessage(const Message&) override { Object().DestroyNow(); }
  };
  Animator* animator = Build<Animator>("<Animator motions='man'/>");
  m_man->AddComponent<Ender>();
  animator->SetInteger(m_state, 17);
  Pass(3);
  EXPECT_EQ(SceneObject::Find("man"), nullptr);
}
