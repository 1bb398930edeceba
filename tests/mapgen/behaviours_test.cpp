// Small behaviours that scenes put on their effects and their fog, the weather that can plug in, and the soil around
// buildings.
#include "mapgen/behaviours/fog_of_war.h"
#include "mapgen/behaviours/small_effects.h"
#include "mapgen/behaviours/terrain_detail.h"
#include "mapgen/behaviours/weather_instance.h"
#include "platform/drawing/camera.h"
#include "platform/drawing/mesh.h"
#include "platform/drawing/renderer.h"
#include "tests/support/world_test.h"

using namespace orvane;

class EffectBehaviours : public WorldTest {
protected:
  EffectBehaviours() {
    m_camera->SetTag("MainCamera");
    m_camera->AddComponent<Camera>();
  }
  SceneObject* m_camera = SceneObject::Create("camera");
};

TEST_F(EffectBehaviours, ADelayedOneAppearsLater) {
  SceneObject* object = SceneObject::Create("smoke");
  object->SetActive(false);
  object->AddComponent<Delay>()->delayTime = 0.5f;
  for (int i = 0; i < 3; i++) Frame(0.5);
  EXPECT_FALSE(object->ActiveSelf()) << "nobody has shown it yet";
  object->SetActive(true);
  EXPECT_FALSE(object->ActiveSelf());
  Frame(0.4);
  EXPECT_FALSE(object->ActiveSelf());
  Frame(0.2);
  Frame(0.1);
  EXPECT_TRUE(object->ActiveSelf());
  EXPECT_FALSE(SceneObject::Instantiate(*object)->ActiveSelf()) << "a copy waits for itself";
  object->SetActive(false);
  object->SetActive(true);
  EXPECT_TRUE(object->ActiveSelf()) << "only the first time";
}

TEST_F(EffectBehaviours, ABillboardFacesAwayFromTheCamera) {
  m_camera->SetPosition({0, 30, -10});
  SceneObject* object = SceneObject::Create("sign");
  auto* board = object->AddComponent<MyBillBoard>();
  Frame();
  EXPECT_NEAR(object->Forward().z, 1, 1e-4) << "upright";
  board->isLookAtCamera = true;
  Frame();
  EXPECT_NEAR(object->Forward().y, -30 / std::hypot(30.f, 10.f), 1e-4);
}

TEST_F(EffectBehaviours, ASheetGoesPictureByPicture) {
  SceneObject* object = SceneObject::Create("fire");
  object->AddComponent<MeshRenderer>()->SetSharedMaterial(std::make_shared<Material>());
  auto* sheet = object->AddComponent<UVAnimCtrl>();
  const auto after = [&](double seconds) {
    Frame(seconds);
    return sheet->Offset();
  };
  EXPECT_EQ(after(0.3), (Vector2{0.25f, 0}));
  EXPECT_EQ(after(0.3), (Vector2{0.75f, 0}));
  EXPECT_EQ(after(0.3), (Vector2{1, 0.25f})) << "the last shows the first again";
  EXPECT_EQ(after(0.1), (Vector2{0, 0.25f}));
  const Color place = object->GetComponent<Renderer>()->SharedMaterial()->colors[UVAnimCtrl::kPlace];
  EXPECT_EQ(place, (Color{0.25f, 0.25f, 0, 0.25f}));
  sheet->SetIsEnable(false);
  EXPECT_EQ(after(0.9), (Vector2{0, 0.25f}));
}

TEST_F(EffectBehaviours, ATextureScrollsRoundAndRound) {
  for (const bool loop : {true, false}) {
    auto* scroll = SceneObject::Create("water")->AddComponent<UVAnimCtrl>();
    scroll->isOffset = true;
    scroll->loop = loop;
    scroll->ox = 0.4f;
    for (int i = 0; i < 4; i++) scroll->UpdateFrame();
    EXPECT_NEAR(scroll->Offset().x, loop ? 0.6f : 1.2f, 1e-5);
  }
}

// --- Fog ---

class FogOfWar : public WorldTest {
protected:
  SceneObject* Box(const char* name, Vector3 place, Vector3 scale) {
    auto mesh = std::make_shared<Mesh>();
    for (const Vector3 corner : {Vector3{-0.5f, 0, -0.5f}, {0.5f, 0, 0.5f}})
      mesh->vertices.emplace_back().position = corner;
    mesh->UpdateBounds();
    SceneObject* object = SceneObject::Create(name);
    object->AddComponent<MeshRenderer>()->SetMesh(mesh);
    object->GetComponent<Renderer>()->SetSharedMaterial(std::make_shared<Material>());
    object->SetPosition(place);
    object->SetLocalScale(scale);
    return object;
  }
  AdjusFogOfWar* Layer(std::vector<Ref<SceneObject>> models) {
    m_view = m_camera->AddComponent<FogOfWarCamera>();
    auto* layer = SceneObject::Create("fog")->AddComponent<AdjusFogOfWar>();
    layer->m_SceneModel = std::move(models);
    layer->m_Camera = m_camera;
    layer->m_MaskPlane = m_plane;
    return layer;
  }
  SceneObject* m_camera = SceneObject::Create("FogOfWarCamera");
  SceneObject* m_plane = Box("FogOfWarPlane", {0, 3, 0}, {10, 1, 10});
  FogOfWarCamera* m_view = nullptr;
};

TEST_F(FogOfWar, LiesOnTheGroundOfItsScene) {
  AdjusFogOfWar* layer = Layer({Box("ground", {10, 0, 20}, {40, 1, 60})});
  layer->m_vecOffset = {1, 0, 2};
  layer->Adjust();
  EXPECT_EQ(m_plane->LocalPosition(), (Vector3{9, 3, 18}));
  EXPECT_EQ(m_plane->LocalScale(), (Vector3{40, 1, 60}));
  EXPECT_EQ(m_view->orthographicSize, 30);
  EXPECT_EQ(CAdjustSceneInfo::Current().Area(), (Rect{-10, -10, 40, 60}));
  layer->Object().DestroyNow();
  EXPECT_EQ(CAdjustSceneInfo::Current().Area(), Rect()) << "gone with its scene";
}

TEST_F(FogOfWar, ReachesFromSeveralModelsToTheMiddleOfTheWorld) {
  Layer({Box("left", {-30, 0, -30}, {20, 1, 20}), Box("right", {-10, 0, -10}, {10, 1, 10})})->Adjust();
  EXPECT_EQ(m_plane->LocalPosition(), (Vector3{-20, 0, -20}));
  EXPECT_EQ(m_plane->LocalScale(), (Vector3{40, 1, 40}));
}

TEST_F(FogOfWar, KnowsWherePlayersStandAndKeepsWhatTheySaw) {
  Layer({});
  SceneObject* player = SceneObject::Create("player");
  player->SetPosition({5, 5, 5});
  auto* feed = player->AddComponent<FogOfWarPlayer>();
  feed->FogOfWarPlane = m_plane;
  feed->Number = 2;
  m_camera->AddComponent<AutoClearRT>();
  SceneObject* camera = SceneObject::Create("camera");
  camera->SetTag("MainCamera");
  camera->AddComponent<Camera>();
  camera->SetPosition({0, 10, 0});
  StandOn(1);
  EXPECT_TRUE(m_view->clearsColor);
  const auto seen = [&] { return m_plane->GetComponent<Renderer>()->SharedMaterial()->colors["_Player2_Pos"]; };
  Frame();
  EXPECT_FALSE(m_view->clearsColor);
  EXPECT_EQ(seen(), Color()) << "no ground for the fog";
  m_ground->SetLayer(8);
  Frame();
  EXPECT_NEAR(seen().r, 9, 1e-3) << "on the ground behind him, as the camera sees it";
  EXPECT_NEAR(seen().g, 1, 1e-3);
  EXPECT_NEAR(seen().b, 9, 1e-3);
}

TEST(WeatherInstance, AsksWhoeverPluggedIn) {
  WeatherInstance weather;
  weather.SetTime(true, 6, false, 0, 0);
  EXPECT_EQ(weather.GetTime(), 12);
  float time = 0;
  weather.SetCallbackTime([&](bool, float set, bool, float, float) { time = set; });
  weather.SetCallbacGetTime([&] { return time; });
  weather.SetTime(true, 6, false, 0, 0);
  EXPECT_EQ(weather.GetTime(), 6);
  weather.SetCallbackTime(nullptr);
  weather.SetCallbacGetTime(nullptr);
  weather.SetTime(true, 8, false, 0, 0);
  EXPECT_EQ(time, 6);
  EXPECT_EQ(weather.GetTime(), 12);
}

// --- Terrain ---

static TerrainLayers Meadow() {
  TerrainLayers terrain;
  terrain.width = terrain.depth = 40;
  terrain.grass = {Grid2D<int32_t>({40, 40})};
  terrain.weights = {Grid2D<float>({40, 40}, 1), Grid2D<float>({40, 40})};
  return terrain;
}
static const Bounds kHouse{{10, 0, 10}, {4, 4, 4}}, kNextHouse{{15, 0, 10}, {4, 4, 4}};

TEST(TerrainDetail, GrassStaysWhileABuildingClaimsIt) {
  TerrainLayers terrain = Meadow();
  TerrainDetail detail(terrain);
  detail.PlantGrass(kHouse, 1, 2, 0);
  EXPECT_EQ(terrain.grass[0][GridPoint(7, 10)], 1);
  EXPECT_EQ(terrain.grass[0][GridPoint(10, 10)], 0) << "below it";
  const Grid2D<int32_t> once = terrain.grass[0];
  detail.PlantGrass(kHouse, 1, 2, 0);
  EXPECT_EQ(terrain.grass[0], once);
  detail.PlantGrass(kNextHouse, 2, 2, 0);
  detail.PlantGrass({{30, 0, 30}, {4, 4, 4}}, 1, 2, 0); // the first one moves away
  EXPECT_EQ(terrain.grass[0][GridPoint(7, 10)], 0);
  EXPECT_EQ(terrain.grass[0][GridPoint(12, 10)], 1) << "the other one still has it";
}

TEST(TerrainDetail, SoilIsPaintedAnewAndTakenBack) {
  TerrainLayers terrain = Meadow();
  const std::vector<Grid2D<float>> before = terrain.weights;
  TerrainDetail detail(terrain);
  detail.PaintTerrain(kHouse, 1, 3, 1, 2);
  EXPECT_EQ(terrain.weights[1][GridPoint(7, 7)], 1);
  EXPECT_EQ(terrain.weights[0][GridPoint(7, 7)], 0);
  detail.PaintTerrain(kHouse, 1, 3, 1, 100); // nothing new
  EXPECT_EQ(terrain.weights, before);
  detail.PaintTerrain({{1, 0, 39}, {4, 4, 4}}, 1, 3, 1, 2); // over the edge
  detail.Recover();
  EXPECT_EQ(terrain.weights, before);
}
