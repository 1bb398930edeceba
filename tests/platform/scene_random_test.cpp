// Random operations on the scene, most of them inside its callbacks. Run it with the memory checks, too.
#include "platform/clock.h"
#include "platform/scene.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"

#include <gtest/gtest.h>
#include <random>

using namespace orvane;

namespace {

struct Session {
  std::mt19937 random;
  std::vector<Ref<SceneObject>> objects;
  int operations = 0; // that may still come
  int depth = 0;      // of callbacks inside each other
  int born = 0, dead = 0;

  int Next(int below) { return static_cast<int>(random() % static_cast<unsigned>(below)); }
};
Session* s_run = nullptr;

void Meddle(SceneObject* here);

// Checks the order of its own callbacks, and uses each of them to change the scene.
class Meddler : public Component {
public:
  Meddler() = default;
  Meddler(const Meddler& other) : Component(other), m_friend(other.m_friend) {}
  Ref<Meddler> m_friend;

protected:
  void OnCreated() override {
    Expect(m_state == New);
    m_state = Off;
    s_run->born++;
    SetSteps(FrameStep | LateStep);
    Change();
  }
  void OnEnabled() override {
    Expect(m_state == Off);
    m_state = On;
    Change();
  }
  void OnStarted() override { Step(); }
  void OnFrame() override { Step(); }
  void OnLateFrame() override { Step(); }
  void OnDisabled() override {
    Expect(m_state == On);
    m_state = Off;
    Change();
  }
  void OnDestroyed() override {
    Expect(m_state == Off);
    m_state = Gone;
    s_run->dead++;
    Change();
    SetSteps(FrameStep);
    SetEnabled(true);
  }

private:
  enum State { New, Off, On, Gone };
  static void Expect(bool right) { ASSERT_TRUE(right); }
  void Step() {
    Expect(m_state == On);
    Change();
  }
  void Change() {
    if (s_run->depth > 5 || s_run->Next(3)) return;
    s_run->depth++;
    const int choice = s_run->Next(12);
    if (choice == 0) Destroy();
    if (choice == 1) SetEnabled(!Enabled());
    if (choice == 2) CallAfter(0.05f, [at = Ref(&Object())] { Meddle(at.Get()); });
    if (choice == 3 && m_friend) m_friend->DestroyNow();
    if (choice > 3) Meddle(&Object());
    s_run->depth--;
  }

  State m_state = New;
};

SceneObject* Known(SceneObject* here) {
  if (here && s_run->Next(2)) return s_run->Next(3) || !here->Parent() ? here : here->Parent();
  return s_run->objects.empty() ? nullptr
                                : s_run->objects[static_cast<size_t>(s_run->Next(200)) % s_run->objects.size()].Get();
}

void Meddle(SceneObject* here) {
  if (s_run->operations-- <= 0) return;
  SceneObject* one = Known(here);
  SceneObject* other = Known(here);
  if (!one) one = SceneObject::Create("o");
  switch (s_run->Next(9)) {
  case 0:
  case 1: s_run->objects.push_back(SceneObject::Create("o", one)); break;
  case 2: one->AddComponent<Meddler>()->m_friend = one->GetComponent<Meddler>(); break;
  case 3: one->SetActive(!one->ActiveSelf()); break;
  case 4: one->SetParent(other, s_run->Next(2)); break;
  case 5: one->Destroy(); break;
  case 6: one->DestroyNow(); break;
  case 7:
    if (Scene::GetInstance().ObjectCount() < 300) s_run->objects.push_back(SceneObject::Instantiate(*one, other));
    break;
  case 8: one->SetSiblingIndex(s_run->Next(4)); break;
  }
}

} // namespace

TEST(SceneUnderRandomOperations, EveryComponentLivesItsLifeOnce) {
  int born = 0;
  for (unsigned seed = 0; seed < 150 && !testing::Test::HasFailure(); seed++) {
    SCOPED_TRACE(seed);
    Session run{std::mt19937(seed)};
    s_run = &run;
    Clock::GetInstance().SetManual();
    for (int frame = 0; frame < 15; frame++) {
      run.operations = 150;
      for (int i = 0; i < 12; i++) Meddle(nullptr);
      Clock::GetInstance().StartFrame(0.03);
      Scene::GetInstance().StepFrame();
      Scene::GetInstance().EndFrame();
    }
    run.operations = 50;
    DestroySingleInstances();
    EXPECT_EQ(run.born, run.dead);
    born += run.born;
  }
  EXPECT_GT(born, 1000);
  s_run = nullptr;
}
