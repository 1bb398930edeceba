/*
 * Keeps the table of known scenes and the one present scene, and answers questions about its
 * ground. A change of scene is only noted by GoScene; the next SingletonUpdate unloads the old
 * scene, loads the new one and then updates it in the same frame. InitModule has to run first: it
 * registers the blocks of the scene description and connects entities and shading to this manager.
 */
#include "engine/world/scene_manager.h"

#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "engine/core/singleton_manager.h"
#include "engine/resources/shader_manager.h"
#include "engine/world/entity_manager.h"
#include "engine/world/scene_ground.h"
#include "engine/world/terrain_entity.h"
#include "platform/collision/collisions.h"
#include "platform/random.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

SceneManager& SceneManager::GetInstance() { return SingleInstance<SceneManager>(); }

// --- Start and end ---

static bool CurrentShading(const SceneShading*& shading) {
  const MapScene* scene = SceneManager::GetInstance().GetCurScene();
  const CamBlendSkyBoxData* data = scene ? scene->GetCamBlendSkyBoxData() : nullptr;
  // Static because the caller gets a pointer to it that must outlive the call. The next call
  // overwrites it. A scene without shading data still returns true but leaves the caller's pointer
  // as it was.
  static SceneShading current;
  if (data) {
    current = {data->MainColor, data->RimColor, data->ShadowColor, data->HighLightColor, data->fPower, data->fCutOff};
    shading = &current;
  }
  return scene != nullptr;
}

void SceneManager::InitModule() {
  SceneCfg::RegisterBlocks();
  EntityManager::GetInstance().Init();
  SceneGround::Get().isLoaded = [] { return GetInstance().IsLoaded(); };
  SceneGround::Get().height = GetTerrainHeight;
  ShaderManager::m_currentScene = CurrentShading;
  SingletonManager::Phases& entities = SingletonManager::GetInstance().m_entityManagers;
  entities.SingletonUpdate = [](const FrameTime& time) { EntityManager::GetInstance().SingletonUpdate(time); };
  entities.SingletonAfterUpdate = [](const FrameTime& time) {
    EntityManager::GetInstance().SingletonAfterUpdate(time);
  };
}

void SceneManager::UnInitModule() {
  // Scenes go first, while the entity manager and the registered blocks are still there for them.
  UnloadAllScene();
  EntityManager::GetInstance().Shutdown();
  SceneCfg::UnregisterBlocks();
  m_iCurSceneID = m_iLastSceneID = -1;
}

// --- All scenes ---

void SceneManager::FillSceneData(const SceneData& data) { m_mapSceneData.emplace(data.nMapID, data); }

const SceneData* SceneManager::GetMapData(uint32_t id) const {
  const auto found = m_mapSceneData.find(id);
  return found == m_mapSceneData.end() ? nullptr : &found->second;
}

bool SceneManager::GetCurMapSize(int32_t& width, int32_t& height) const {
  // An unknown scene gives 0 by 0 and false.
  const SceneData* row = GetMapData(GetCurSceneID());
  width = row ? row->iSize_W : 0;
  height = row ? row->iSize_H : 0;
  return row != nullptr;
}

void SceneManager::FillMapNode(uint32_t id, std::unique_ptr<GraphNode> node) {
  if (GraphNode* known = GetMapNode(id)) {
    if (id != node->index) node->inNeighbors.push_back(known);
    return;
  }
  node->index = id;
  m_mapGraph.emplace(id, std::move(node));
}

GraphNode* SceneManager::GetMapNode(uint32_t id) const {
  const auto found = m_mapGraph.find(id);
  return found == m_mapGraph.end() ? nullptr : found->second.get();
}

// --- The present one ---

void SceneManager::GoScene(uint32_t id, LoadProcessInfo& progress) {
  // A second call before the next update replaces the first. The progress object is kept by
  // address, so it must live until the load has finished with it.
  m_requested = id;
  m_vTempLoadProcess = &progress;
}

void SceneManager::SingletonUpdate(const FrameTime& time) {
  if (m_requested) GoOtherScene();
  if (m_curScene) m_curScene->Update(time.fDTime);
}

void SceneManager::GoOtherScene() {
  // The ids change before the old scene is unloaded, so whatever asks during the unloading already
  // gets the new id. The request is cleared last, which keeps IsLoaded false throughout the
  // change.
  m_iLastSceneID = m_iCurSceneID;
  m_iCurSceneID = static_cast<int32_t>(*m_requested);
  UnloadScene();
  if (!LoadScene()) DebugCustom::LogError("LoadScene--" + std::to_string(m_iCurSceneID) + "  fail!");
  m_requested.reset();
}

bool SceneManager::LoadScene() {
  const SceneData* row = GetMapData(GetCurSceneID());
  if (!row) return false;
  m_curScene = std::make_unique<MapScene>();
  // Handed over before the load starts, so that it is in place however soon the scene is ready.
  if (m_CallbackWhenSceneLoaded) m_curScene->SetCallBackWhenSceneLoaded(m_CallbackWhenSceneLoaded);
  return m_curScene->LoadScene(*row, *m_vTempLoadProcess);
}

void SceneManager::UnloadScene() {
  // The scene object itself stays until LoadScene replaces it or ClearSceneInfo drops it.
  if (m_curScene && m_curScene->GetSceneData()) m_curScene->UnloadScene();
}

void SceneManager::ClearSceneInfo() {
  m_iCurSceneID = m_iLastSceneID = -1;
  m_curScene = nullptr;
}

void SceneManager::SetCallBackWhenSceneLoaded(CallbackWhenSceneLoaded callback) {
  // The first callback stays; it has to be unset before another can take its place.
  if (m_CallbackWhenSceneLoaded)
    DebugCustom::LogError("m_CallbackWhenSceneLoaded != null ");
  else
    m_CallbackWhenSceneLoaded = std::move(callback);
}

void SceneManager::UnSetCallBackWhenSceneLoaded() {
  if (!m_CallbackWhenSceneLoaded) DebugCustom::LogWarning("m_CallbackWhenSceneLoaded == null ");
  m_CallbackWhenSceneLoaded = nullptr;
}

bool SceneManager::IsLoaded() const { return !m_requested && m_curScene && m_curScene->IsLoaded(); }

bool SceneManager::IsAutoGenMap() const {
  const SceneData* row = m_curScene ? m_curScene->GetSceneData() : nullptr;
  return row && row->m_bAutoGenerateMap;
}

// --- Its ground ---

Vector2 SceneManager::BlockToWorldSpace(int32_t x, int32_t y) {
  // The half leads to the middle of the block: block 3 gives 3.5 times kNodeSize.
  return {(static_cast<float>(x) + 0.5f) * kNodeSize, (static_cast<float>(y) + 0.5f) * kNodeSize};
}

void SceneManager::WorldSpaceToBlock(float worldX, float worldZ, int32_t& x, int32_t& y) {
  x = Saturate<int32_t>(worldX / kNodeSize);
  y = Saturate<int32_t>(worldZ / kNodeSize);
}

bool SceneManager::IsBlockInBlockSpace(int32_t x, int32_t y) const {
  return m_curScene && m_curScene->IsConfigured() && AStar::IsBlock(x, y);
}

float SceneManager::GetTerrainHeight(float x, float z) {
  // Looks straight down from height 400 over a length of 1500, so ground between 400 and -1100 is
  // found. Only the terrain layer counts. The -1 for no ground can't be told from ground at that
  // height.
  const auto ground = Collisions::GetInstance().FirstHit({x, 400, z}, {0, -1, 0}, 1500, 1u << TerrainEntity::kLayer);
  return ground ? ground->point.y : -1;
}

bool SceneManager::IsInValidRadius(Vector3 a, Vector3 b, float radius) {
  // Height is ignored, and squares are compared to save the root: offsets of 3 and 4 give 25,
  // which is just within a radius of 5.
  const Vector2 way{a.x - b.x, a.z - b.z};
  return way.SqrLength() <= radius * radius;
}

Vector3 SceneManager::RandomPosInRange(Vector3 pos, float radius, float minRadius) {
  constexpr int kTries = 60;
  constexpr float kReach = 100;
  constexpr uint32_t kDefaultLayer = 1;
  for (int i = 0; i < kTries; i++) {
    const auto x = static_cast<float>(Random::Range(-180, 180)), z = static_cast<float>(Random::Range(-180, 180));
    const Vector3 direction = Vector3{x, 0, z}.Normalized();
    if (direction == Vector3()) continue;
    // A direction counts only if something is hit within kReach and farther off than minRadius;
    // the point then lies before the hit. With minRadius 2, radius 10 and a hit at 6, the distance
    // is drawn between 2 and 6. After 60 failed tries the starting position is returned.
    const auto wall = Collisions::GetInstance().FirstHit(pos, direction, kReach, kDefaultLayer);
    if (wall && wall->distance > minRadius)
      return pos + direction * Random::Range(minRadius, std::min(wall->distance, radius));
  }
  return pos;
}

} // namespace orvane
