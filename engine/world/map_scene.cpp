/*
 * Loads a scene over many frames, keeps its view and music going, and takes it all down again.
 * LoadScene asks for the configuration first; its arrival starts the other parts and the necessary
 * models, whose callbacks set flags in m_arrived or ids in m_necessaryArrived. IsLoaded is worked
 * out from these and not stored. Update has to run each frame: it streams what is in view, reports
 * progress, writes off failed parts, and after loading hands over to UpdateWaiting, which ends the
 * loading screen and then plays tracks. A null m_sceneData means that there is no scene, and late
 * callbacks test it first.
 */
#include "engine/world/map_scene.h"

#include "engine/config/game_set.h"
#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/resources/content_resources.h"
#include "engine/resources/resource_manager_factory.h"
#include "engine/world/a_star.h"
#include "engine/world/entity_manager.h"
#include "engine/world/quadtree.h"
#include "engine/world/scene_manager.h"
#include "engine/world/sound_manager.h"
#include "engine/world/terrain_entity.h"
#include "platform/drawing/camera.h"
#include "platform/drawing/light.h"
#include "platform/drawing/scene_look.h"
#include "platform/navigation/navigation.h"
#include "platform/random.h"

#include <algorithm>

namespace orvane {

// One row of the loading plan. The table is indexed by Part, so its rows and the enum must keep
// the same order; a row out of place would load one resource and hand it to the handler of
// another.
struct MapScene::Step {
  int32_t SceneData::*resource;
  float weight; // of the whole load
  const char* text;
  const char* log;
  void (MapScene::*arrived)(Resource* resource);
};

// What a scene consists of besides what it needs and what stands in view. In the order in which they start.
const MapScene::Step MapScene::kSteps[PartCount] = {
    {&SceneData::iSceneCfgResID, 0.15f, "加载地图配置", "开始加载地图配置!!!", &MapScene::OnSceneCfgLoaded},
    {&SceneData::iLightMapResID, 0.25f, "加载光照图", "开始加载光照图!!!", &MapScene::OnLightmapLoaded},
    {&SceneData::iNavMeshDataResID, 0.1f, "加载光照图", "开始加载光照图!!!", &MapScene::OnNavMeshDataLoaded},
    {&SceneData::iSkyBoxMaterialResID, 0.15f, "加载天空盒", "开始加载天空盒!!!", &MapScene::OnSkyBoxLoaded},
    {&SceneData::iTerrainResID, 0.15f, "加载地形", "开始加载地形!!!", &MapScene::OnTerrainLoaded},
    {&SceneData::iBigMiniMapResID, 0, "开始加载大地图", "Load BigMiniMap!!!", &MapScene::onBigMiniMapLoaded},
};
// Together with the 0.8 of the table these make 1.1, which is why UpdateProgress cuts the sum off
// at 1.
static const float kBaseWeight = 0.05f, kNecessaryWeight = 0.15f, kFirstViewWeight = 0.1f;

static void LogStep(const char* text) {
  if (GlobleConfig::m_bLogOtherInfo) DebugCustom::LogWarning(text);
}

MapScene::~MapScene() {
  m_loadProcess = nullptr; // whoever asked for the scene may have ended before it
  if (m_sceneData) UnloadScene();
}

// --- Loading ---

bool MapScene::LoadScene(const SceneData& row, LoadProcessInfo& progress) {
  // A scene that is already loaded ignores both arguments. Otherwise their addresses are kept: the
  // row is read until UnloadScene, and progress is written in every Update, also long after
  // loading is over, so both must live as long.
  if (IsLoaded()) return true;
  m_sceneData = &row;
  m_loadProcess = &progress;
  progress = {};
  m_fLoadTime = 0;
  if (SceneManager::GetInstance().LoadGeneratedMap(*this)) return true;
  Start(Config);
  // True means that the configuration was asked for, not that it has come. The other parts are
  // started by OnSceneCfgLoaded.
  return bool(m_resources[Config]);
}

void MapScene::Start(Part part) {
  const Step& step = kSteps[part];
  const int32_t id = m_sceneData->*step.resource;
  // A negative id stands for a part that the scene does not have. No callback will come for it, so
  // it counts as arrived here and the check is made at once.
  if (id < 0) {
    m_arrived[part] = true;
    CheckCallBackWhenSceneLoaded();
    return;
  }
  m_loadProcess->strCurInfo = step.text;
  LogStep(step.log);
  if (part == TerrainPart) return CreateTerrain();
  // The answer may come after UnloadScene, when there is no row left to read; the test of
  // m_sceneData drops it then.
  m_resources[part] =
      ResourceManagerFactory::LoadResource(static_cast<uint32_t>(id), [self = Ref(this), part](Resource* resource) {
        if (self && self->m_sceneData) self->Arrive(part, resource);
      });
  // A refused part is marked as arrived, or IsLoaded would wait for it for good. The configuration
  // is left unmarked because nothing else starts without it; LoadScene reports that case to its
  // caller.
  if (m_resources[part] || part == Config) return;
  DebugCustom::LogError("res == null "); // a scene without this part is better than none
  m_arrived[part] = true;
}

void MapScene::Arrive(Part part, Resource* resource) {
  (this->*kSteps[part].arrived)(resource);
  // Comes after the handler, since the handler sets the flag that this check reads.
  CheckCallBackWhenSceneLoaded();
}

void MapScene::OnSceneCfgLoaded(Resource* resource) {
  const auto* loaded = dynamic_cast<SceneCfgResource*>(resource);
  // Without a configuration the flag stays unset, so no further part is started and the scene does
  // not become loaded.
  if (!loaded || !loaded->GetSceneCfg()) return;
  m_config = loaded->GetSceneCfg();
  // The main light is shared by all scenes: the first one creates it, later ones just apply their
  // own data to it.
  if (!GlobleConfig::s_MainLight)
    GlobleConfig::s_MainLight = SceneObject::Create("GameMainLight")->AddComponent<Light>();
  m_config->ApplyData(Camera::Main(), GlobleConfig::s_MainLight.Get());
  m_config->GetRenderSettingBoxData().Apply();
  BuildStreaming();
  m_arrived[Config] = true;
  // Must be cleared before the parts start. A part with a negative id checks for completion at
  // once, and with the flag still true a scene without needed models could be announced before its
  // first view is there.
  m_bCurRegionLoaded = false;
  for (Part part : {LightMap, NavMesh, SkyBox, TerrainPart}) Start(part);
  CreateNecessary();
  // Comes last because IsLoaded does not ask for the map picture.
  Start(MiniMap);
  LogStep("succeeded to load scene config!!!");
}

bool MapScene::BuildStreaming() const {
  const int32_t width = m_sceneData->iSize_W, depth = m_sceneData->iSize_D, height = m_sceneData->iSize_H;
  // Anything but a square ends here, before the tree is set up or filled.
  if (width != depth) {
    DebugCustom::Log("无法划分场景，目前支持正方地图");
    return false;
  }
  constexpr int32_t kSmallestSide = 16, kMostLevels = 5;
  int32_t levels = 0;
  // Halves the side until it is 16 or five levels are reached. A side of 128 goes 64, 32, 16 and
  // gives 3 levels; 1024 stops at 5.
  for (int32_t side = width; side > kSmallestSide && levels < kMostLevels; side /= 2) levels++;
  const auto number = [](int32_t value) { return static_cast<float>(value); };
  const float scale = m_sceneData->fVisiableR;
  Quadtree::Init({number(width / 2), number(height / 2), number(depth / 2)},
                 {scale * number(width), scale * number(height), scale * number(depth)}, levels);
  Quadtree::Build(m_config->GetEntityInfoListModel().m_ListAllEntityBaseInfo);
  return true;
}

// The textures are colours first, then, when there are directions, those of the same number.
void MapScene::OnLightmapLoaded(Resource* resource) {
  // Set before the checks, so that a resource of the wrong type costs the scene its light maps but
  // does not hold it up. The other handlers below do the same.
  m_arrived[LightMap] = true;
  const auto* maps = dynamic_cast<LightMapResource*>(resource);
  if (!maps) return;
  std::vector<std::string> names;
  const std::string& bundle = maps->GetResInfo()->strName;
  // A missing texture leaves an empty name in its place, since colours and directions are paired
  // by their position.
  for (const AssetPtr& texture : maps->GetTex())
    names.push_back(texture ? bundle + "/" + texture->name : std::string());
  SceneLook& look = SceneLook::GetInstance();
  look.directionalLightMaps = names.size() == 4;
  // Four names make two light maps, 0 with 2 and 1 with 3. Two names make two maps with an empty
  // second entry, and with other counts each name fills both entries of its map.
  const size_t count = look.directionalLightMaps ? 2 : names.size();
  look.lightMaps.clear();
  for (size_t i = 0; i < count; i++)
    look.lightMaps.push_back({names[i], look.directionalLightMaps ? names[i + 2] : count == 2 ? "" : names[i]});
  // Ground and light maps come in either order, so both handlers call this and the later one finds
  // everything in place.
  ShowGroundLight();
  if (names.size() == 2 || names.size() == 4)
    LogStep("完成加载光照图!!!");
  else
    LogStep(("light map num" + std::to_string(names.size())).c_str());
}

void MapScene::ShowGroundLight() const {
  const auto* terrain = dynamic_cast<TerrainEntity*>(EntityManager::GetInstance().GetEntity(m_entTerrain, true));
  SceneLook& look = SceneLook::GetInstance();
  // Without a terrain the -1 turns into a huge unsigned number, which the range check below
  // rejects; no separate test for a negative index is needed.
  const auto index = static_cast<size_t>(terrain ? terrain->GetLightMapIndex() : -1);
  look.groundLight = index < look.lightMaps.size() ? look.lightMaps[index].color : std::string();
  if (terrain && terrain->GetObject()) look.groundArea = TerrainEntity::AreaOf(*terrain->GetObject());
}

void MapScene::OnNavMeshDataLoaded(Resource* resource) {
  m_arrived[NavMesh] = true;
  const auto* ways = dynamic_cast<NavMeshResource*>(resource);
  const AssetPtr data = ways ? ways->GetNavMeshData() : nullptr;
  if (!data) return;
  // Zero means that the data gave no ways. Another value is the handle by which UnloadScene takes
  // them out again.
  m_navigation = Navigation::GetInstance().Add(data->data);
  if (!m_navigation) DebugCustom::LogError("Nav Data Invalid");
}

void MapScene::OnSkyBoxLoaded(Resource* resource) {
  m_arrived[SkyBox] = true;
  const auto* holder = dynamic_cast<MaterialResource*>(resource);
  if (!holder || holder->GetHeldNames().empty()) return;
  const std::string& name = holder->GetHeldNames().front();
  auto sky = std::make_shared<Material>(Material{.name = name});
  sky->textures["_MainTex"] = holder->GetResInfo()->strName + "/" + std::string(AssetName(name));
  SceneLook::GetInstance().sky = std::move(sky);
  LogStep("完成加载天空盒!!!");
}

void MapScene::CreateTerrain() {
  auto info = std::make_shared<EntityBaseInfo>();
  info->m_nResID = static_cast<uint32_t>(m_sceneData->iTerrainResID);
  info->m_eResType = eRT_Terrain;
  info->m_bReceShadow = true;
  // The terrain is an entity and leaves its place in m_resources empty, so it reports through this
  // callback, and PartProgress has to ask the entity itself how far it is.
  const auto ready = [self = Ref(this)](Entity&, const std::any&) {
    if (self && self->m_sceneData) self->Arrive(TerrainPart, nullptr);
  };
  m_entTerrain = EntityManager::GetInstance().CreateEntity(eTerrainEntity, ready, std::move(info));
}

void MapScene::OnTerrainLoaded(Resource*) {
  m_arrived[TerrainPart] = true;
  auto* terrain = dynamic_cast<TerrainEntity*>(EntityManager::GetInstance().GetEntity(m_entTerrain, true));
  // The index has to be set before ShowGroundLight, which reads it to pick the light map. The
  // configuration is there already, as its handler starts the terrain.
  if (terrain && m_config) terrain->SetLightMapIndex(m_config->GetRenderSettingBoxData().m_nTerrainLightIndex);
  ShowGroundLight();
  LogStep("完成加载地形!!!");
}

void MapScene::onBigMiniMapLoaded(Resource* resource) {
  m_arrived[MiniMap] = true;
  const auto* pictures = dynamic_cast<LightMapResource*>(resource);
  if (pictures && !pictures->GetTex().empty() && pictures->GetTex().front() && !m_sceneData->m_bAutoGenerateMap)
    m_bigMiniMap = pictures->GetResInfo()->strName + "/" + pictures->GetTex().front()->name;
}

void MapScene::CreateNecessary() {
  m_necessaryArrived.clear();
  for (uint32_t id : m_sceneData->listRess) {
    Resource* needed = ResourceManagerFactory::LoadResource(id, [self = Ref(this), id](Resource*) {
      if (!self || !self->m_sceneData) return;
      LogStep("完成加载必要模型!!!");
      // Kept as a set of ids, so a model that is listed twice or reports twice counts once.
      self->m_necessaryArrived.insert(id);
      self->CheckCallBackWhenSceneLoaded();
    });
    if (needed)
      m_necessary.push_back(needed);
    else
      m_necessaryArrived.insert(id); // there is none to wait for
  }
}

void MapScene::SkipAuthoredParts() {
  // The needed models are not covered by this: IsLoaded still waits for those in listRess.
  m_arrived.fill(true);
  m_bCurRegionLoaded = true;
}

bool MapScene::IsLoaded() const {
  if (!m_sceneData || !m_bCurRegionLoaded) return false;
  for (Part part : {Config, LightMap, SkyBox, TerrainPart})
    if (!m_arrived[part]) return false;
  // Compares distinct ids, because the arrivals are a set as well. A list of 5, 5, 7 is complete
  // after two arrivals.
  const std::set<uint32_t> needed(m_sceneData->listRess.begin(), m_sceneData->listRess.end());
  return m_necessaryArrived.size() >= needed.size();
}

void MapScene::SetCallBackWhenSceneLoaded(CallbackWhenSceneLoaded callback) {
  if (m_CallbackWhenSceneLoaded)
    DebugCustom::LogWarning("当前场景已经注册了回调函数");
  else
    m_CallbackWhenSceneLoaded = std::move(callback);
}

void MapScene::CheckCallBackWhenSceneLoaded() {
  if (!m_CallbackWhenSceneLoaded || !IsLoaded()) return;
  // Taken out before it is called, so that a check from inside the callback does not call it a
  // second time and a new one can be registered there.
  const CallbackWhenSceneLoaded callback = std::exchange(m_CallbackWhenSceneLoaded, nullptr);
  callback();
  SceneManager::GetInstance().UnSetCallBackWhenSceneLoaded();
}

// --- Each frame ---

float MapScene::PartProgress(Part part) const {
  if (m_arrived[part]) return 1;
  if (m_resources[part]) return m_resources[part]->GetDownLoadProcess();
  const Entity* terrain = part == TerrainPart ? EntityManager::GetInstance().GetEntity(m_entTerrain, true) : nullptr;
  return terrain ? terrain->GetDownLoadProcess() : 0;
}

void MapScene::UpdateProgress() {
  float percent = kBaseWeight;
  for (int part = 0; part < PartCount; part++) {
    Resource* resource = m_resources[static_cast<size_t>(part)].Get();
    // A failed download would never call its handler, so it is written off here. A failed
    // configuration is not, since the scene cannot do without it.
    if (resource && resource->m_eCurState == eRS_Failed && part != Config) m_arrived[static_cast<size_t>(part)] = true;
    percent += kSteps[part].weight * PartProgress(static_cast<Part>(part));
  }
  const Entity* terrain = EntityManager::GetInstance().GetEntity(m_entTerrain, true);
  // The entity's own state counts as well, whether or not its ready callback has come.
  if (terrain && !terrain->IsLoading()) m_arrived[TerrainPart] = true;
  for (const Ref<Resource>& resource : m_necessary)
    if (resource && resource->m_eCurState == eRS_Failed) m_necessaryArrived.insert(resource->GetResInfo()->nResID);
  const auto needed = static_cast<float>(m_sceneData->listRess.size());
  percent += kNecessaryWeight * (needed > 0 ? static_cast<float>(m_necessaryArrived.size()) / needed : 1);
  if (m_arrived[Config] && m_bCurRegionLoaded) percent += kFirstViewWeight;
  m_loadProcess->fPercent = std::min(percent, 1.f);
}

// The loading screen stays until what the scene needs is in use, and at least for its shortest time.
void MapScene::UpdateWaiting(float dt) {
  // As long as a needed model has fewer than two references, this adds to the time and returns,
  // but no longer than fMaxLoadTime. Models in listRessDyn are not waited for. The time spent here
  // also counts towards fMinLoadTime: with a minimum of 2 seconds and 1.5 spent on models, half a
  // second remains.
  const auto& dynamic = m_sceneData->listRessDyn;
  for (const Ref<Resource>& resource : m_necessary) {
    if (m_loadProcess->m_bDone || !resource || resource->GetRef() >= 2) continue;
    if (std::ranges::find(dynamic, resource->GetResInfo()->nResID) != dynamic.end()) continue;
    m_fLoadTime += dt;
    if (m_fLoadTime < m_sceneData->fMaxLoadTime) return;
  }
  if (m_fLoadTime < m_sceneData->fMinLoadTime) {
    m_fLoadTime += dt;
    return;
  }
  m_loadProcess->m_bDone = true;
  UpdateMapSound(dt);
}

void MapScene::Update(float dt) {
  if (!m_sceneData) return;
  // Runs during loading too, because the first view that IsLoaded asks for has to be brought in by
  // it. A generated map can count as configured without having an m_config, hence the second test.
  if (m_arrived[Config] && m_config) Quadtree::ProcessVisible(dt);
  if (IsLoaded()) {
    m_loadProcess->fPercent = 1;
    return UpdateWaiting(dt);
  }
  UpdateProgress();
  if (m_arrived[Config] && !m_bCurRegionLoaded) m_bCurRegionLoaded = Quadtree::IsFirstLoaded();
  CheckCallBackWhenSceneLoaded();
}

// One track after the other in random order, with some silence between them.
void MapScene::UpdateMapSound(float dt) {
  const std::vector<uint32_t>& tracks = m_sceneData->listSounds;
  SoundManager& sounds = SoundManager::GetInstance();
  // While a track plays the silence does not run down, so the pause drawn at its start begins when
  // it ends.
  if (tracks.empty() || stopMapSound || sounds.IsPlaying(m_curSoundHandler)) return;
  m_fTimeIntelVal -= dt;
  if (m_fTimeIntelVal > 0) return;
  GameSet::Reseed();
  const uint32_t track = tracks[static_cast<size_t>(GameSet::random.Next(static_cast<int32_t>(tracks.size())))];
  // A round is over when every distinct track was played. The list 3, 3, 8 has rounds of two,
  // though 3 is drawn more often.
  if (m_setPlayedSoundID.size() >= std::set(tracks.begin(), tracks.end()).size()) m_setPlayedSoundID.clear();
  if (!m_setPlayedSoundID.insert(track).second) return; // draws again in the next frame
  m_curSoundHandler = sounds.PlaySound(track, eSG_BG);
  m_fTimeIntelVal = Random::Range(GlobleConfig::s_fIntervalRandomMin, GlobleConfig::s_fIntervalRandomMax);
}

void MapScene::StopMapSound(bool stop, bool playNow) {
  // Takes away the rest of the silence, so that the next Update may start a track, unless stop is
  // set as well.
  if (playNow) m_fTimeIntelVal = 0;
  stopMapSound = stop;
}

// --- The end ---

void MapScene::UnloadScene() {
  AStar::Release();
  SoundManager::GetInstance().StopSound(std::exchange(m_curSoundHandler, SoundManager::kMuted));
  m_setPlayedSoundID.clear();
  EntityManager::GetInstance().DeleteEntity(std::exchange(m_entTerrain, 0u), true);
  SceneLook& look = SceneLook::GetInstance();
  look.lightMaps.clear();
  look.groundLight.clear();
  look.sky = nullptr;
  look.fog = false;
  look.fogColor = {0, 0, 0, 0};
  // The tree was filled from the entity list of the configuration, so it is shut down before that
  // is let go.
  Quadtree::Shutdown();
  m_config = nullptr;
  // Works on copies of both lists, and before they are emptied, since the pointers to unload come
  // from them.
  for (auto& held : {std::vector(m_resources.begin(), m_resources.end()), m_necessary})
    for (const Ref<Resource>& resource : held)
      if (resource) ResourceManagerFactory::UnLoadResource(resource.Get());
  m_resources = {};
  m_necessary.clear();
  m_necessaryArrived.clear();
  m_arrived.fill(false);
  // The destructor has set this to null, as the caller's object may be gone by then.
  if (m_loadProcess) *m_loadProcess = {};
  m_fLoadTime = 0;
  m_bigMiniMap.clear();
  // From here on callbacks that are still under way return without doing anything.
  m_sceneData = nullptr;
  Navigation::GetInstance().Remove(std::exchange(m_navigation, 0));
}

const CamBlendSkyBoxData* MapScene::GetCamBlendSkyBoxData() const {
  return m_config ? &m_config->GetCamBlendSkyBoxData() : nullptr;
}

const std::vector<MapPoint>& MapScene::GetMapPoints() const {
  // Gives callers without a configuration something lasting to refer to. Otherwise the reference
  // points into m_config and must not be kept beyond UnloadScene.
  static const std::vector<MapPoint> none;
  return m_config ? m_config->GetMapPointDataBlock().ListPoints : none;
}

} // namespace orvane
