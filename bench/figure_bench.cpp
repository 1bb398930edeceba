// What figures cost in a frame: 500 of them with 30 bones each, alone and while they walk over the navigation mesh.
#include "platform/animation/animator.h"
#include "platform/clock.h"
#include "platform/collision/character_controller.h"
#include "platform/navigation/nav_agent.h"
#include "platform/navigation/navigation.h"
#include "platform/object_template.h"
#include "platform/scene.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"
#include "platform/world_components.h"

#include <benchmark/benchmark.h>
#include <random>

namespace orvane {

namespace {
class Crowd {
public:
  explicit Crowd(bool walks) {
    RegisterWorldComponents();
    Clock::GetInstance().SetManual();
    Motion move{.name = "move", .length = 1, .loops = true};
    std::string bones;
    for (int i = 0; i < 30; i++) {
      const std::string name = "bone" + std::to_string(i);
      Motion::Track& track = move.tracks.emplace_back(Motion::Track{name, {}, {}});
      for (int frame = 0; frame < 31; frame++) track.rotations.push_back(Quaternion::FromYaw(float(frame + i)));
      bones += "<object name='" + name + "'>" + (i % 5 == 4 ? "</object></object></object></object></object>" : "");
    }
    SetMotions("man", WriteMotions({move}));
    const std::string agent = walks ? "<NavAgent speed='3'/><CharacterController/>" : "";
    m_man = *ParseTemplate("<object name='man'><Animator motions='man'/>" + agent + bones + "</object>");
    if (walks) BuildGround();
    for (int i = 0; i < 500; i++) {
      SceneObject* man = BuildTemplate(m_man);
      man->SetPosition({Pick(), 0, Pick()});
      m_men.push_back(man);
    }
  }
  ~Crowd() { DestroySingleInstances(); }

  void BuildGround() {
    SceneObject* ground = SceneObject::Create("ground");
    ground->SetLayer(30);
    ground->AddComponent<MeshCollider>()->SetMesh(CollisionMesh::FromHeights(std::vector<float>(129 * 129), 129, 129));
    for (int i = 0; i < 5000; i++) {
      SceneObject* prop = SceneObject::Create("prop");
      prop->SetPosition({Pick(), 0, Pick()});
      if (i % 20 == 0) prop->AddComponent<WorldBoxCollider>();
    }
    Navigation::GetInstance().Add(BuildNavMesh(CollectNavGround(*ground, 1u << 30)));
  }
  float Pick() { return std::uniform_real_distribution<float>(1, 127)(m_random); }
  void Frame() {
    Clock::GetInstance().StartFrame(1 / 60.);
    Scene::GetInstance().StepFrame();
    Scene::GetInstance().EndFrame();
    Clock::GetInstance().EndFrame();
  }

  ObjectTemplate m_man;
  std::vector<SceneObject*> m_men;
  std::mt19937 m_random{2};
};
} // namespace

static void FiguresMove(benchmark::State& state) {
  Crowd crowd(false);
  for (auto _ : state) crowd.Frame();
}
BENCHMARK(FiguresMove)->Unit(benchmark::kMicrosecond);

static void FiguresWalk(benchmark::State& state) {
  Crowd crowd(true);
  for (auto _ : state) {
    for (SceneObject* man : crowd.m_men)
      if (NavAgent* agent = man->GetComponent<NavAgent>(); !agent->HasPath() && !agent->PathPending())
        agent->SetDestination({crowd.Pick(), 0, crowd.Pick()});
    crowd.Frame();
  }
}
BENCHMARK(FiguresWalk)->Unit(benchmark::kMicrosecond);

} // namespace orvane
