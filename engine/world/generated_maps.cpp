/*
 * Makes a map when a scene that asks for one is entered, and fills its border around the hero. The
 * scene manager calls Load through the hook set by Install; Load picks settings and builder, then
 * either keeps the standing map or goes on to Build, at once or when the ground pictures are
 * there. Build makes the map, writes its record and starts MeasureBorder, whose probes end in
 * OnAllMeasured, where the border is laid out. From then on SingletonUpdate plants what comes
 * within reach. m_current ties these steps together, so late callbacks are checked against it.
 */
#include "engine/world/generated_maps.h"

#include "engine/core/debug_custom.h"
#include "engine/resources/content_resources.h"
#include "engine/resources/res_infos_resource.h"
#include "engine/resources/resource_manager_factory.h"
#include "engine/world/entity_manager.h"
#include "engine/world/scene_manager.h"
#include "platform/single_instance.h"
#include "platform/texture.h"

#include <algorithm>

namespace orvane {

GeneratedMaps& GeneratedMaps::GetInstance() { return SingleInstance<GeneratedMaps>(); }

void GeneratedMaps::Install() {
  SceneManager::GetInstance().m_generate = [](MapScene& scene) { return GetInstance().Load(scene); };
}

void GeneratedMaps::SingletonUpdate(const FrameTime&) {
  if (!Builder()) return;
  const std::optional<Vector3> place = m_heroPlace();
  if (!place) return;
  UpdateAutoMapBorderGameObjects(*place, false);
  // Build clears m_explored, so the first update with a hero place after it redraws a picture that
  // may have been drawn before anything was uncovered. The call above must come first, since it
  // moves the hero in the builder and thereby uncovers his surroundings.
  if (!std::exchange(m_explored, true) && m_drawn) DrawMap(); // it was blank
}

static MapBuilder* BuilderOn(const char* name) {
  const SceneObject* object = SceneObject::Find(name);
  return object ? object->GetComponent<MapBuilder>() : nullptr;
}
static MapBuilder* BuilderFor(const AutoGenMapInfo* info) {
  // Without settings the choice falls on "ProducalMapGenerator", so Load still has a builder to
  // call with null settings.
  return BuilderOn(info && info->m_autoSceneCfgInfo.Is2DDungeon ? "MapGenerator2D" : "ProducalMapGenerator");
}

MapBuilder* GeneratedMaps::Builder() const {
  return SceneManager::GetInstance().IsAutoGenMap() ? BuilderFor(m_current) : nullptr;
}

// The pointer leads into a deque, so it outlives settings added at either end but not a clear.
// That is why ForgetSettings also resets m_current.
AutoGenMapInfo* GeneratedMaps::GetAutoGenMapInfo(std::string_view name) {
  const auto found = std::ranges::find(m_AutoGenMapInfo, name, &AutoGenMapInfo::name);
  return found == m_AutoGenMapInfo.end() ? nullptr : &*found;
}

// --- Building ---

static int32_t ResourceOf(const std::string& name) {
  // A name without a resource gives -1; Load takes a negative picture number to mean that there is
  // nothing to load.
  const ResInfo::Ptr info = ResInfosResource::GetResInfo(name);
  return info ? static_cast<int32_t>(info->nResID) : -1;
}

// Both name the kind of map. Where they differ the settings hold, since they build it.
static void CheckKind(const SceneData& row, const AutoGenMapInfo* info) {
  if (info && SceneInfo::Is2DMap(row) != info->m_autoSceneCfgInfo.Is2DDungeon)
    DebugCustom::LogWarning("scene " + std::to_string(row.nMapID) + " is of another kind than " + info->name);
}

// False leaves the scene to the caller: it is an ordinary one, or no builder was found. True may
// come before the map exists, because the build can still wait for its pictures.
bool GeneratedMaps::Load(MapScene& scene) {
  // Both are hidden before the kind of the new scene is known, so that no generated map stays
  // visible in an ordinary scene or beside one of the other kind.
  for (const char* name : {"ProducalMapGenerator", "MapGenerator2D"})
    if (MapBuilder* builder = BuilderOn(name)) builder->Show(false);
  if (!scene.GetSceneData()->m_bAutoGenerateMap) return false;
  m_current = GetAutoGenMapInfo(scene.GetSceneData()->m_strAutoSceneCfgName);
  CheckKind(*scene.GetSceneData(), m_current);
  MapBuilder* builder = BuilderFor(m_current);
  if (!builder) {
    DebugCustom::LogError("m_AutoMapGenerator Null");
    return false;
  }
  builder->Show(true);
  const auto finish = [&] {
    scene.SkipAuthoredParts();
    scene.CreateNecessary();
    scene.CheckCallBackWhenSceneLoaded();
  };
  // In this branch the border, its plants and the record stay as they are; just light, rendering
  // and the scene's own parts are set up again.
  if (!SceneManager::GetInstance().m_bReCreateMap) { // the one that stands is kept
    if (m_current) m_current->ApplyLight(), m_current->ApplyRenderring();
    finish();
  } else if (!m_current) {
    builder->Create(nullptr, {}, nullptr);
    finish();
    DebugCustom::LogError("Not Found MapInfo");
  } else {
    // With m_border emptied here, Build does not copy the border of the former map into the new
    // record.
    DestroyBorderGameObjects();
    m_current->FindResources(ResourceOf);
    // The pictures can arrive after another map was entered. The scene and the settings are
    // therefore captured and compared with m_current at the end, and an outdated build is dropped.
    const auto ready = [this, map = Ref(&scene), info = m_current](Resource* resource) {
      std::vector<std::string> layers;
      // Anything but a LightMapResource, null included, gives no layers. A single missing picture
      // leaves an empty name instead, so that the ones after it keep their index.
      if (const auto* pictures = dynamic_cast<LightMapResource*>(resource))
        for (const AssetPtr& picture : pictures->GetTex())
          layers.push_back(picture ? pictures->GetResInfo()->strName + "/" + picture->name : std::string());
      if (map && map->GetSceneData() && info == m_current) Build(*map, *info, layers);
    };
    if (m_layers) ResourceManagerFactory::UnLoadResource(m_layers.Get());
    const int32_t layers = m_current->m_iLayerTextureResID;
    m_layers = layers < 0 ? nullptr : ResourceManagerFactory::LoadResource(static_cast<uint32_t>(layers), ready);
    // Without pictures, or when loading returned nothing, the build runs at once with an empty
    // list, so the map is made all the same.
    if (!m_layers) ready(nullptr);
  }
  return true;
}

void GeneratedMaps::Build(MapScene& scene, const AutoGenMapInfo& info, const std::vector<std::string>& layers) {
  info.ApplyLight();
  info.ApplyRenderring();
  MapBuilder* builder = BuilderFor(&info);
  if (!builder) return;
  const SavedMapInfo* saved = SceneManager::GetInstance().m_bReCoverMap ? SavedMapInfo::Current().get() : nullptr;
  m_explored = false;
  // Create must read the saved record before SaveAutoMapInfo clears that same record; in the other
  // order nothing would be left to recover.
  if (!builder->Create(&info, layers, saved)) DebugCustom::LogError("no map can be made of " + info.name);
  SaveAutoMapInfo(info.name);
  // This needs the record to carry its new name already: when nothing has to be measured,
  // OnAllMeasured runs within this call and writes the border only into a record of that name.
  MeasureBorder();
  scene.SkipAuthoredParts();
  scene.CreateNecessary();
  scene.CheckCallBackWhenSceneLoaded();
}

// What belongs to the other kind of map is left empty.
void GeneratedMaps::SaveAutoMapInfo(const std::string& name) {
  SavedMapInfo& saved = *SavedMapInfo::Current();
  saved.Clear();
  saved.m_strAutoSceneCfgName = name;
  const auto& maps = GetInstance();
  if (const MapBuilder* builder = BuilderFor(maps.m_current)) builder->Save(saved);
  // Just the MapGameObjeInfo part of each object is kept; parent and m_bPlanted belong to the
  // running scene. Right after a build the list is still empty, and OnAllMeasured adds it later.
  if (!maps.m_border.empty()) saved.m_lstBorderGameObjects.assign(maps.m_border.begin(), maps.m_border.end());
}

// --- The border ---

void GeneratedMaps::DrawMap() {
  constexpr int kSide = 512;
  const MapBuilder* builder = Builder();
  if (!builder) return;
  if (std::exchange(m_drawn, true)) ForgetTexture(kMapPicture);
  SetTexture(kMapPicture, WritePicture(builder->DrawMap(kSide)));
}

// What can stand there is loaded once out of sight, so that the generator knows how large it is.
void GeneratedMaps::MeasureBorder() {
  const AutoSceneCfgInfo& settings = m_current->m_autoSceneCfgInfo;
  std::vector<int32_t> wanted;
  const auto want = [&](const std::vector<int32_t>& resources) {
    for (const int32_t id : resources) { // one that does not exist would never arrive
      const bool exists = id > 0 && ResInfosResource::GetResInfo(static_cast<uint32_t>(id));
      BoundInfo known;
      // Each resource is probed once, and not at all when its bounds are known. Lists that hold 5,
      // 5 and 7, with 7 measured earlier, leave only 5 and a count of 1.
      if (exists && std::ranges::find(wanted, id) == wanted.end() && !ResBounds::GetResBounds(id, known))
        wanted.push_back(id);
    }
  };
  want(settings.m_lstResIDs);
  for (const BorderRes& group : settings.BorderGroupResIDs) want(group.ResIDs);
  want(settings.GroundResIDs);
  // The count must stand before the first probe is made, because OnProbeLoaded ignores calls while
  // it is 0.
  m_toMeasure = wanted.size();
  if (wanted.empty()) return OnAllMeasured();
  for (const int32_t id : wanted) {
    auto info = std::make_shared<EntityBaseInfo>();
    info->m_nResID = static_cast<uint32_t>(id);
    info->m_eResType = eRT_Model;
    m_probes.push_back(EntityManager::GetInstance().CreateEntity(
        eStaticEntity, [this, id](Entity& probe, const std::any&) { OnProbeLoaded(probe, id); }, std::move(info)));
  }
}

void GeneratedMaps::OnProbeLoaded(Entity& probe, int32_t resource) {
  // Stops a probe that reports after the border was destroyed or the settings were forgotten.
  if (!m_current || m_toMeasure == 0) return;
  if (probe.GetObject()) ResBounds::SetResBounds(*probe.GetObject(), resource);
  probe.SetPos({-10000, -10000, 0});
  // A probe without an object counts down too; otherwise one failed model would hold up the layout
  // forever.
  if (--m_toMeasure == 0) OnAllMeasured();
}

void GeneratedMaps::OnAllMeasured() {
  EntityManager& entities = EntityManager::GetInstance();
  for (const uint32_t probe : std::exchange(m_probes, {})) {
    if (Entity* entity = entities.GetEntity(probe, true)) entity->SetCacheTime(0);
    entities.DeleteEntity(probe, true);
  }
  MapBuilder* builder = BuilderFor(m_current);
  if (!builder) return;
  m_current->m_autoSceneCfgInfo.SortBorderRes();
  m_border = builder->LayOutBorder(m_current->m_autoSceneCfgInfo);
  // Set even when the border came out empty, so that IsPlantedAround can become true on a map with
  // nothing to plant.
  m_laidOut = true;
  SavedMapInfo& saved = *SavedMapInfo::Current();
  std::vector<MapGameObjeInfo> border(m_border.begin(), m_border.end());
  // A record of another map is left alone, and an equal border does not trigger m_recordChanged.
  if (saved.m_strAutoSceneCfgName != m_current->name || saved.m_lstBorderGameObjects == border) return;
  saved.m_lstBorderGameObjects = std::move(border);
  m_recordChanged();
}

// From -1 to 1, the same for a thing whenever it is planted.
static float WhimOf(const MapGameObjeInfo& thing, uint32_t which) {
  // Twice the index plus `which` gives each pair its own number, and the top 16 bits of the
  // product become the result. Index 0 gives 40503 / 32768 - 1, about 0.24, for the size and 15470
  // / 32768 - 1, about -0.53, for the turn.
  const uint32_t mixed = (static_cast<uint32_t>(thing.m_iIndex) * 2 + which + 1) * 2654435761u;
  return static_cast<float>(mixed >> 16) / 32768 - 1;
}

// Things of one kind differ a little in their size and turn.
void GeneratedMaps::Place(SceneObject& model, const BorderObject& border, float squareSize) {
  constexpr float kTurn = 35, kSize = 0.12f;
  if (border.parent) model.SetParent(border.parent.Get());
  // The factor runs from 0.76 to just under 1 of m_fScale; a whim of 0.24 gives about 0.91. It
  // multiplies the present scale, so a second call on the same model would shrink it again.
  model.SetLocalScale(model.LocalScale() * (border.m_fScale * (1 - kSize + kSize * WhimOf(border, 0))));
  // Four zeros are no rotation but the mark of a thing that stands away from walls.
  if (border.m_Rot == Quaternion{0, 0, 0, 0}) { // in the open: its front to the camera
    model.SetRotation(Quaternion::FromYaw(kTurn * WhimOf(border, 1)));
    return model.SetPosition(border.m_vPos);
  }
  model.SetRotation(border.m_Rot * Quaternion::FromYaw(90));
  // Moves it half a square towards the rock: with squares of 2 and an unturned m_Rot that is 1
  // along x.
  model.SetPosition(border.m_vPos + ToRock(border) * (squareSize / 2));
}

Vector3 GeneratedMaps::ToRock(const MapGameObjeInfo& border) { return border.m_Rot * Vector3{1, 0, 0}; }

void GeneratedMaps::Plant(BorderObject& border) {
  // Marked before the model has loaded, or the next update would plant it a second time.
  border.m_bPlanted = true;
  auto info = std::make_shared<EntityBaseInfo>();
  info->m_nResID = static_cast<uint32_t>(border.m_iResID);
  info->m_eResType = eRT_Bone;
  // The lambda holds copies, because m_border can be cleared or replaced before the model arrives.
  // Callers must have checked that there is a builder.
  const auto ready = [border, size = BuilderFor(m_current)->SquareSize()](Entity& entity, const std::any&) {
    if (!entity.GetObject()) return;
    Place(*entity.GetObject(), border, size);
    entity.SetLayer(14);
  };
  m_planted.push_back(EntityManager::GetInstance().CreateEntity(eStaticEntity, ready, std::move(info)));
}

static const float kSeen = 30; // what the camera shows must stand there already

bool GeneratedMaps::IsPlantedAround(Vector3 pos) const {
  const auto waits = [pos](const BorderObject& border) {
    // m_bPlanted means that the entity was requested, so its model may still be loading when this
    // no longer waits.
    return !border.m_bPlanted && (border.m_vPos - pos).SqrLength() <= kSeen * kSeen;
  };
  return !Builder() || (IsAllBorderResLoaded() && std::ranges::none_of(m_border, waits));
}

void GeneratedMaps::UpdateAutoMapBorderGameObjects(Vector3 pos, bool all) {
  MapBuilder* builder = Builder();
  if (!builder) return;
  builder->MoveHeroTo(pos);
  // Never less than kSeen, so that one call is enough for IsPlantedAround at the same place.
  // Squares of 4 give 20, raised to 30; squares of 8 give 40.
  const float reach = all ? 100 * builder->SquareSize() : std::max(5 * builder->SquareSize(), kSeen);
  std::vector<BorderObject*> near;
  for (BorderObject& border : m_border)
    if (!border.m_bPlanted && (border.m_vPos - pos).SqrLength() <= reach * reach) near.push_back(&border);
  // The nearest are requested first. The pointers stay valid because Plant does not change the
  // size of m_border.
  std::ranges::sort(near, {}, [&](const BorderObject* border) { return (border->m_vPos - pos).SqrLength(); });
  for (BorderObject* border : near) Plant(*border);
}

void GeneratedMaps::DestroyBorderGameObjects() {
  for (std::vector<uint32_t>* entities : {&m_planted, &m_probes})
    for (const uint32_t entity : std::exchange(*entities, {})) EntityManager::GetInstance().DeleteEntity(entity, true);
  m_border.clear();
  // With the count at 0 and m_laidOut false, late probes are ignored and IsPlantedAround says no
  // on a generated map until the next layout.
  m_toMeasure = 0;
  m_laidOut = false;
}

std::optional<WalkableTile> GeneratedMaps::RandomGetWalkableTile(const std::vector<Vector3>& avoid) {
  constexpr int kTries = 20;
  constexpr float kApart = 0.5f;
  MapBuilder* builder = Builder(); // none on a map that is not made by it
  std::optional<WalkableTile> last;
  for (int i = 0; builder && i < kTries; i++) {
    const std::optional<WalkableTile> tile = builder->RandomGetWalkableTile();
    if (!tile) continue;
    last = tile;
    const auto near = [&](Vector3 other) { return SceneManager::IsInValidRadius(other, tile->reference, kApart); };
    if (std::ranges::none_of(avoid, near)) break;
  }
  // When each try lands too near to others, the last tile found is still returned. Nothing comes
  // back only without a builder or when no try gave a tile.
  return last;
}

} // namespace orvane
