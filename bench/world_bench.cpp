// A scene with 5,000 props: how long it takes to load, the longest frame on the way, and a frame with a crowd that
// walks.
#include "engine/world/bone_entity.h"
#include "platform/animation/animator.h"
#include "platform/collision/collision_mesh.h"
#include "platform/drawing/camera.h"
#include "platform/navigation/nav_agent.h"
#include "platform/navigation/navigation.h"
#include "tests/support/world_test.h"

#include <benchmark/benchmark.h>
#include <chrono>
#include <random>

namespace orvane {

namespace {

// Generates a world with props, ground and a walking crowd, and runs it frame by frame for the
// benchmarks. The constructor writes the scene's configuration into a bundle and registers it as
// map 1; Load then goes to that map and runs frames until it is done. AddCrowd comes after Load,
// and Walk after AddCrowd, since it moves the handles collected there.
class World : public WorldTest {
public:
  explicit World(int props) {
    SceneObject* camera = SceneObject::Create("camera");
    camera->SetTag("MainCamera");
    camera->SetPosition({64, 17, 47});
    camera->SetRotation(Quaternion::FromEuler({45, 0, 0}));
    camera->AddComponent<Camera>();
    BuildGround();

    uint32_t kinds[20];
    // The distance of the element from the start of the array is its index, so the models are
    // named mdl_0 to mdl_19.
    for (uint32_t& kind : kinds)
      kind =
          Model(eRT_Model, "mdl_" + std::to_string(&kind - kinds), "<object name='prop'><WorldBoxCollider/></object>");
    SceneCfg config("bench");
    for (int i = 0; i < props; i++) {
      // The props take the 20 models in turn, so 5,000 props use each model 250 times.
      auto info = Info(kinds[i % 20], {Pick(), 0, Pick()}, true);
      info->m_vCenter = info->m_vPos;
      info->m_vSize = {1, 2, 1};
      config.GetEntityInfoListModel().m_ListAllEntityBaseInfo.push_back(info);
    }
    std::string bytes;
    StreamWrapper stream(bytes);
    config.WriteFile(stream);
    SceneData row;
    row.nMapID = 1;
    row.strSize = "128x128x32";
    row.MakeSize();
    row.iSceneCfgResID = static_cast<int32_t>(Put(eRT_SceneCfg, "cfg_bench", {{"cfg_bench.bytes", bytes}}));
    SceneManager::GetInstance().FillSceneData(row);
  }

  void BuildGround() {
    SceneObject* ground = SceneObject::Create("ground");
    ground->SetLayer(30);
    // 129 heights a side, all zero, make a flat ground of 128 squares a side, which matches the
    // 128x128 of the map.
    ground->AddComponent<MeshCollider>()->SetMesh(CollisionMesh::FromHeights(std::vector<float>(129 * 129), 129, 129));
    Scene::GetInstance().TellMoved();
    // The mask has the bit of layer 30, the layer given to the ground above; the two must change
    // together.
    Navigation::GetInstance().Add(BuildNavMesh(CollectNavGround(*ground, 1u << 30)));
  }

  // Answers the longest frame in milliseconds.
  double Load() {
    static LoadProcessInfo progress;
    SceneManager::GetInstance().GoScene(1, progress);
    double longest = 0;
    // The first frame runs before m_bDone is read, so at least one frame is always measured.
    do {
      const auto start = std::chrono::steady_clock::now();
      Frame(1 / 60.);
      longest = std::max(longest,
                         std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    } while (!progress.m_bDone);
    return longest;
  }

  void AddCrowd(int count) {
    Motion move{.name = "move", .length = 1, .loops = true};
    std::string bones;
    for (int i = 0; i < 30; i++) {
      const std::string name = "bone" + std::to_string(i);
      Motion::Track& track = move.tracks.emplace_back(Motion::Track{name, {}, {}});
      for (int frame = 0; frame < 31; frame++) track.rotations.push_back(Quaternion::FromYaw(float(frame + i)));
      // Each bone opens inside the one before, and every fifth closes all five. The 30 bones thus
      // form six chains, each five deep, and the tags balance only while the number of bones is a
      // multiple of five.
      bones += "<object name='" + name + "'>" + (i % 5 == 4 ? "</object></object></object></object></object>" : "");
    }
    const uint32_t man =
        Model(eRT_Model, "mdl_man",
              "<object name='man'><Animator motions='man'/><NavAgent/><CharacterController/>" + bones + "</object>",
              {{"man.motions", WriteMotions({move})}});
    for (int i = 0; i < count; i++)
      m_crowd.push_back(m_entities.CreateEntity(eBoneEntity, {}, Info(man, {Pick(), 0, Pick()})));
    // Waits for the last one created. The count must be at least 1, because back() needs an
    // element.
    FramesUntil([&] { return Crowd(m_crowd.back())->IsNotified(); });
  }
  // The cast is unchecked; it holds because the handles come from CreateEntity with eBoneEntity.
  BoneEntity* Crowd(uint32_t handle) { return static_cast<BoneEntity*>(m_entities.GetEntity(handle, false)); }
  void Walk() {
    for (uint32_t handle : m_crowd) {
      NavAgent* agent = Crowd(handle)->GetNavAgent();
      if (!agent->Enabled()) Crowd(handle)->SetPos(Pick(), Pick(), 0);
      // A new goal is given only when there is neither a path nor one being searched, so that
      // walkers finish their way and then go on.
      if (!agent->HasPath() && !agent->PathPending()) agent->SetDestination({Pick(), 0, Pick()});
    }
    Frame(1 / 60.);
  }

private:
  void TestBody() override {}
  // Stays 1 away from the edges of the ground. The generator has its default seed, so each World
  // gets the same sequence of places.
  float Pick() { return std::uniform_real_distribution<float>(1, 127)(m_random); }
  std::mt19937 m_random;
  std::vector<uint32_t> m_crowd;
};

} // namespace

static void SceneWithProps(benchmark::State& state) {
  double longest = 0;
  for (auto _ : state) {
    state.PauseTiming();
    auto world = std::make_unique<World>(state.range(0));
    state.ResumeTiming();
    longest = std::max(longest, world->Load());
    state.PauseTiming();
    // Destroyed here, with the clock stopped, so that the clean-up is not timed.
    world = nullptr;
    state.ResumeTiming();
  }
  state.counters["longest frame ms"] = longest;
}
BENCHMARK(SceneWithProps)->Arg(5000)->Unit(benchmark::kMillisecond);

static void WorldFrame(benchmark::State& state) {
  World world(5000);
  world.Load();
  world.AddCrowd(static_cast<int>(state.range(0)));
  // 120 frames, two seconds of game time, pass untimed, so that the crowd is on its way when the
  // measuring starts.
  for (int i = 0; i < 120; i++) world.Walk();
  for (auto _ : state) world.Walk();
}
BENCHMARK(WorldFrame)->Arg(50)->Arg(500)->Unit(benchmark::kMicrosecond);

} // namespace orvane
