// Scene objects, their components and what the scene calls on them.
#include "platform/scene.h"

#include "platform/clock.h"
#include "platform/object_template.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>
#include <stdexcept>

using namespace orvane;

namespace {

std::vector<std::string> s_steps;

// Writes down each call with its object's name.
class Recorder : public Component {
public:
  std::function<void()> m_onDisabled;

  void OnCreated() override {
    SetSteps(FrameStep | LateStep);
    Note("created");
  }
  void OnEnabled() override { Note("enabled"); }
  void OnStarted() override { Note("started"); }
  void OnFrame() override { Note("frame"); }
  void OnLateFrame() override { Note("late"); }
  void OnDisabled() override {
    Note("disabled");
    if (m_onDisabled) m_onDisabled();
  }
  void OnDestroyed() override { Note("destroyed"); }
  void Note(const char* what) { s_steps.push_back(Object().Name() + " " + what); }
};

class Link : public Component {
public:
  Ref<SceneObject> m_target;
  Ref<Link> m_other;
  int32_t m_number = 0;
  void ReadFields(const TemplateFields& fields) override {
    fields.Get("target", m_target);
    fields.Get("other", m_other);
    fields.Get("number", m_number);
  }
};

class SceneTest : public testing::Test {
protected:
  SceneTest() {
    s_steps.clear();
    Clock::GetInstance().SetManual();
  }
  ~SceneTest() override { DestroySingleInstances(); }

  static void Frame(double seconds = 0.1) {
    Clock::GetInstance().StartFrame(seconds);
    Scene::GetInstance().StepFrame();
    Scene::GetInstance().EndFrame();
    Clock::GetInstance().EndFrame();
  }
  static std::vector<std::string> TakeCalls() { return std::exchange(s_steps, {}); }
};

using Calls = std::vector<std::string>;

} // namespace

TEST_F(SceneTest, ComponentLivesThroughItsCallbacksInOrder) {
  SceneObject* parent = SceneObject::Create("p");
  SceneObject* object = SceneObject::Create("o", parent);
  object->AddComponent<Recorder>();
  EXPECT_EQ(TakeCalls(), Calls({"o created", "o enabled"}));
  Frame();
  EXPECT_EQ(TakeCalls(), Calls({"o started", "o frame", "o late"}));
  parent->SetActive(false);
  Frame();
  EXPECT_EQ(TakeCalls(), Calls({"o disabled"}));
  parent->SetActive(true);
  Frame();
  EXPECT_EQ(TakeCalls(), Calls({"o enabled", "o frame", "o late"}));
  parent->Destroy();
  EXPECT_EQ(TakeCalls(), Calls());
  Frame();
  EXPECT_EQ(TakeCalls(), Calls({"o frame", "o late", "o disabled", "o destroyed"}));
}

TEST_F(SceneTest, WhatWakesInMidFrameStartsBeforeItIsStepped) {
  SceneObject* object = SceneObject::Create("o");
  object->SetActive(false);
  object->AddComponent<Recorder>();
  Link* host = SceneObject::Create("host")->AddComponent<Link>();
  host->CallAfter(0, [=] { object->SetActive(true); });
  TakeCalls();
  Frame();
  EXPECT_EQ(TakeCalls(), Calls({"o enabled", "o started", "o late"}));
  Frame();
  EXPECT_EQ(TakeCalls(), Calls({"o frame", "o late"}));
}

TEST_F(SceneTest, SwitchingBackInsideDisabledIsSeen) {
  SceneObject* object = SceneObject::Create("o");
  Recorder* recorder = object->AddComponent<Recorder>();
  recorder->m_onDisabled = [=] { recorder->SetEnabled(true); };
  TakeCalls();
  recorder->SetEnabled(false);
  EXPECT_EQ(TakeCalls(), Calls({"o disabled", "o enabled"}));
  EXPECT_TRUE(recorder->Live());
}

TEST_F(SceneTest, ReferencesReadNullOnceTheObjectIsGone) {
  SceneObject* parent = SceneObject::Create("p");
  SceneObject* child = SceneObject::Create("c", parent);
  Ref<SceneObject> ref = child;
  Ref<Recorder> component = child->AddComponent<Recorder>();
  child->Destroy();
  EXPECT_TRUE(parent->Children().empty());
  EXPECT_EQ(SceneObject::Find("c"), nullptr);
  EXPECT_TRUE(ref);
  Frame();
  EXPECT_FALSE(ref);
  EXPECT_FALSE(component);
  Ref<SceneObject> next = SceneObject::Create("n"); // may take the same slot
  EXPECT_FALSE(ref);
  EXPECT_TRUE(next);

  next->DestroyNow();
  EXPECT_FALSE(next);
}

TEST_F(SceneTest, WhatTheEndOfAComponentDestroysEndsWithIt) {
  Recorder* recorder = SceneObject::Create("a")->AddComponent<Recorder>();
  SceneObject* other = SceneObject::Create("b");
  other->AddComponent<Recorder>();
  recorder->m_onDisabled = [=] { other->Destroy(); };
  recorder->Destroy();
  TakeCalls();
  Scene::GetInstance().EndFrame();
  EXPECT_EQ(TakeCalls(), Calls({"a disabled", "a destroyed", "b disabled", "b destroyed"}));
  Frame();
  EXPECT_EQ(TakeCalls(), Calls());
}

TEST_F(SceneTest, FindPrefersTheFirstActiveInTheTreesOrder) {
  SceneObject* a = SceneObject::Create("a");
  SceneObject* late = SceneObject::Create("x", SceneObject::Create("b"));
  SceneObject* early = SceneObject::Create("x", a);
  late->SetTag("t");
  early->SetTag("t");
  EXPECT_EQ(SceneObject::Find("x"), early);
  EXPECT_EQ(SceneObject::FindAllByTag("t"), std::vector({early, late}));
  a->SetActive(false);
  EXPECT_EQ(SceneObject::Find("x"), late);
  EXPECT_EQ(SceneObject::FindAllByTag("t"), std::vector({early, late}));
  a->SetSiblingIndex(5);
  EXPECT_EQ(SceneObject::FindAllByTag("t"), std::vector({late, early}));
  EXPECT_EQ(SceneObject::Find("nobody"), nullptr);
}

TEST_F(SceneTest, ANewParentKeepsThePlaceInTheWorld) {
  SceneObject* parent = SceneObject::Create("p");
  parent->SetLocalPosition({10, 0, 0});
  parent->SetLocalRotation(Quaternion::FromYaw(90));
  parent->SetLocalScale({2, 2, 2});
  SceneObject* child = SceneObject::Create("c");
  child->SetLocalPosition({10, 0, 4});
  child->SetParent(parent);
  EXPECT_NEAR((child->Position() - Vector3{10, 0, 4}).Length(), 0, 1e-4);
  EXPECT_NEAR(child->LocalPosition().x, -2, 1e-4); // +x of the parent points to -z
  EXPECT_NEAR(child->WorldScale().x, 1, 1e-4);
  EXPECT_NEAR((child->Forward() - Vector3{0, 0, 1}).Length(), 0, 1e-4);
  parent->SetParent(child); // below itself: nothing happens
  EXPECT_EQ(parent->Parent(), nullptr);
}

TEST_F(SceneTest, CopiesPointIntoThemselves) {
  SceneObject* outside = SceneObject::Create("outside");
  SceneObject* original = SceneObject::Create("row");
  SceneObject* label = SceneObject::Create("label", original);
  Link* inner = label->AddComponent<Link>();
  Link* link = original->AddComponent<Link>();
  link->m_target = label;
  link->m_other = inner;
  link->m_number = 7;
  inner->m_target = outside;
  SceneObject* copy = SceneObject::Instantiate(*original);
  EXPECT_EQ(copy->Name(), "row(Clone)");
  Link* copied = copy->GetComponent<Link>();
  ASSERT_TRUE(copied);
  EXPECT_EQ(copied->m_number, 7);
  EXPECT_EQ(copied->m_target.Get(), copy->Child("label"));
  EXPECT_EQ(copied->m_other.Get(), copy->Child("label")->GetComponent<Link>());
  EXPECT_EQ(copied->m_other->m_target.Get(), outside);

  SceneObject* nested = SceneObject::Instantiate(*original, label); // inside what it copies
  ASSERT_EQ(nested->Children().size(), 1u);
  EXPECT_TRUE(nested->Child("label")->Children().empty());
}

TEST_F(SceneTest, RoutinesWaitRestAndEndWithTheirObject) {
  SceneObject* object = SceneObject::Create("o");
  Link* host = object->AddComponent<Link>();
  int steps = 0;
  const auto count = [](int* steps) -> Routine {
    ++*steps;
    co_await NextFrame();
    ++*steps;
    co_await Seconds(0.25f);
    for (;;) {
      ++*steps;
      co_await NextFrame();
    }
  };
  RoutineHandle handle = host->StartRoutine(count(&steps));
  EXPECT_EQ(steps, 1);
  Frame();
  EXPECT_EQ(steps, 2);
  Frame();
  Frame();
  EXPECT_EQ(steps, 2);
  object->SetActive(false);
  Frame();
  EXPECT_EQ(steps, 2);
  object->SetActive(true);
  Frame();
  EXPECT_EQ(steps, 3);
  object->DestroyNow();
  Frame();
  EXPECT_EQ(steps, 3);
  EXPECT_FALSE(handle.Running());
}

TEST_F(SceneTest, RepeatingCallsKeepTheirBeat) {
  Link* host = SceneObject::Create("o")->AddComponent<Link>();
  int beats = 0;
  RoutineHandle handle = host->CallEvery(0.15f, 0.15f, [&] { beats++; });
  for (int i = 0; i < 30; i++) Frame(0.1);
  EXPECT_NEAR(beats, 20, 1); // waits that started over each time would give 15
  handle.Stop();
  Frame(1);
  EXPECT_NEAR(beats, 20, 1);
}

TEST_F(SceneTest, AnErrorEndsOneCallNotTheFrame) {
  LogCapture log;
  Recorder* first = SceneObject::Create("a")->AddComponent<Recorder>();
  SceneObject::Create("b")->AddComponent<Recorder>();
  first->m_onDisabled = [] { throw std::runtime_error("broken window"); };
  first->Object().Destroy();
  Frame();
  EXPECT_TRUE(log.Has("broken window"));
  TakeCalls();
  Frame();
  EXPECT_EQ(TakeCalls(), Calls({"b frame", "b late"}));
}

TEST_F(SceneTest, TemplatesBuildTheirTreeWithReferences) {
  RegisterComponent<Link>("Link");
  const char* text = R"(<object name="root" tag="ui" position="1 2 3">
      <Link target="a/b" other="a" number="12"/>
      <object name="a" active="false"> <Link target="/b"/> <object name="b" scale="2,2,2"/> </object>
    </object>)";
  auto data = ParseTemplate(text);
  ASSERT_TRUE(data);
  auto again = ParseTemplate(WriteTemplate(*data));
  ASSERT_TRUE(again);
  SceneObject* root = BuildTemplate(*again);
  SceneObject* a = root->Child("a");
  Link* link = root->GetComponent<Link>();
  ASSERT_TRUE(a && link);
  EXPECT_EQ(link->m_number, 12);
  EXPECT_EQ(link->m_target.Get(), a->Child("b"));
  EXPECT_EQ(link->m_other.Get(), a->GetComponent<Link>());
  EXPECT_EQ(a->GetComponent<Link>()->m_target.Get(), a->Child("b"));
  EXPECT_FALSE(a->ActiveSelf());
  EXPECT_EQ(root->Position(), (Vector3{1, 2, 3}));
  EXPECT_EQ(SceneObject::FindAllByTag("ui").size(), 1u);

  LogCapture log;
  EXPECT_FALSE(ParseTemplate("<object><object></object>"));
  EXPECT_FALSE(ParseTemplate("<window/>"));
  BuildTemplate(*ParseTemplate("<object name='x'><Nonsense/></object>"));
  EXPECT_TRUE(log.Has("Nonsense"));
}

TEST(Quaternion, TurnsTheWayTheWorldDoes) {
  const Vector3 forward{0, 0, 1};
  EXPECT_NEAR((Quaternion::FromYaw(90) * forward - Vector3{1, 0, 0}).Length(), 0, 1e-5);
  EXPECT_EQ(Quaternion::LookRotation({}), Quaternion());
  EXPECT_EQ((Quaternion{0, 0, 0, 0}) * forward, forward);
  for (Vector3 to : {Vector3{1, 0, 0}, {0, 0, -1}, {0, 1, 0}, {0.3f, -0.5f, -0.7f}}) {
    Quaternion look = Quaternion::LookRotation(to);
    EXPECT_NEAR((look * forward - to.Normalized()).Length(), 0, 1e-5) << to.x << to.y << to.z;
    EXPECT_NEAR((Quaternion::FromEuler(look.Euler()) * forward - to.Normalized()).Length(), 0, 1e-3);
  }
  EXPECT_EQ((Vector3{1e-6f, 0, 0}.Normalized()), Vector3());
  EXPECT_EQ(Quaternion::FromYaw(-1e-6f).Euler().y, 0); // not 360
}

TEST_F(SceneTest, PlacesFollowWhatStandsAbove) {
  SceneObject* top = SceneObject::Create("top");
  SceneObject* arm = SceneObject::Create("arm", top);
  SceneObject* hand = SceneObject::Create("hand", arm);
  arm->SetLocalPosition({0, 1, 0});
  hand->SetLocalPosition({0, 0, 2});
  EXPECT_NEAR((hand->Position() - Vector3{0, 1, 2}).Length(), 0, 1e-5);
  top->SetLocalRotation(Quaternion::FromYaw(90));
  EXPECT_NEAR((hand->Position() - Vector3{2, 1, 0}).Length(), 0, 1e-5);
  arm->SetLocalScale({1, 1, 3});
  EXPECT_NEAR((hand->ToWorld({0, 0, 1}) - Vector3{9, 1, 0}).Length(), 0, 1e-5);
  hand->SetParent(nullptr, false);
  EXPECT_NEAR((hand->Position() - Vector3{0, 0, 2}).Length(), 0, 1e-5);
  for (int i = 0; i < 10000; i++) arm->SetLocalRotation(arm->LocalRotation() * Quaternion::FromYaw(0.037f));
  EXPECT_NEAR((arm->LocalRotation() * Vector3{0, 0, 1}).Length(), 1, 1e-4);
}

TEST(Clock, MillisecondsCountFromYearOne) {
  Clock clock;
  clock.SetManual(63900000000000);
  LocalDate date = clock.Date();
  EXPECT_EQ(date.year, 2025);
  clock.StartFrame(0.0165);
  clock.StartFrame(0.0165);
  EXPECT_EQ(clock.Milliseconds(), 63900000000033);
  clock.SetTimeScale(0);
  clock.StartFrame(1);
  EXPECT_NEAR(clock.Time(), 0.033f, 1e-4);
  EXPECT_NEAR(clock.RealTime(), 1.033f, 1e-4);
}
