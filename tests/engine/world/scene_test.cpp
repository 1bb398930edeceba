// Scenes: their configuration, the load, what comes into view, and the change to another.
#include "engine/world/terrain_data.h"
#include "engine/world/terrain_entity.h"
#include "platform/drawing/camera.h"
#include "platform/drawing/scene_look.h"
#include "tests/support/world_test.h"

using namespace orvane;

namespace {

class SceneLoadTest : public WorldTest {
protected:
  SceneLoadTest() {
    m_row.nMapID = 1;
    m_row.strSize = "128x128x32";
    m_row.fMaxLoadTime = 5;
    m_row.MakeSize();
    SceneObject* camera = SceneObject::Create("camera");
    camera->SetTag("MainCamera");
    camera->SetPosition({64, 20, 44});
    camera->SetRotation(Quaternion::FromEuler({45, 0, 0}));
    m_camera = camera->AddComponent<Camera>();
  }

  static std::string Bytes(SceneCfg& config) {
    std::string bytes;
    StreamWrapper stream(bytes);
    EXPECT_TRUE(config.WriteFile(stream));
    return bytes;
  }
  // A scene with one kind of prop at these places.
  void PutScene(const std::vector<Vector3>& places) {
    const uint32_t tree = Model(eRT_Model, "mdl_tree", "<object name='tree'> <MeshRenderer/> </object>");
    SceneCfg config("valley");
    for (const Vector3& place : places) {
      auto info = Info(tree, place, true);
      info->m_vCenter = place;
      info->m_vSize = {1, 2, 1};
      info->m_strName = "tree" + std::to_string(config.GetEntityInfoListModel().m_ListAllEntityBaseInfo.size());
      config.GetEntityInfoListModel().m_ListAllEntityBaseInfo.push_back(info);
    }
    m_row.iSceneCfgResID = static_cast<int32_t>(Put(eRT_SceneCfg, "cfg_valley", {{"cfg_valley.bytes", Bytes(config)}}));
  }
  void Go(uint32_t id) {
    m_scenes.FillSceneData(m_row);
    m_scenes.SetCallBackWhenSceneLoaded([this] { m_loaded++; });
    m_scenes.GoScene(id, m_progress);
  }
  bool Loaded() {
    return FramesUntil([&] { return m_progress.m_bDone; });
  }
  static const SceneObject* Shown(const std::string& name) {
    const SceneObject* object = SceneObject::Find(name);
    return object && object->ActiveInHierarchy() ? object : nullptr;
  }

  SceneData m_row;
  LoadProcessInfo m_progress;
  Camera* m_camera;
  int m_loaded = 0;
  SceneManager& m_scenes = SceneManager::GetInstance();
};

} // namespace

TEST_F(SceneLoadTest, AConfigurationComesBackAsItWasWritten) {
  SceneCfg config("valley");
  config.GetCamBlendSkyBoxData().m_fFar = 75;
  config.GetCamBlendSkyBoxData().fCutOff = 0.25f;
  config.GetDirLightData().m_quat = Quaternion::FromYaw(90);
  config.GetRenderSettingBoxData().m_bFog = true;
  config.GetRenderSettingBoxData().m_fHaloStrength = 3;
  config.GetMapPointDataBlock().ListPoints = {{{4, 5}, 10, 77}};
  auto figure = Info(5);
  figure->m_eResType = eRT_Bone;
  config.GetEntityInfoListModel().m_ListAllEntityBaseInfo = {Info(3), figure};
  const std::string bytes = Bytes(config);
  const auto read = [](std::string_view from) {
    auto whole = std::make_unique<SceneCfg>();
    StreamWrapper stream(from);
    whole->Initialize(stream);
    return whole;
  };
  const auto same = read(bytes);
  EXPECT_TRUE(same->IsComplete());
  EXPECT_EQ(same->GetCamBlendSkyBoxData().m_fFar, 75);
  EXPECT_EQ(same->GetCamBlendSkyBoxData().fCutOff, 0.25f);
  EXPECT_EQ(same->GetRenderSettingBoxData().m_fHaloStrength, 3);
  EXPECT_EQ(same->GetMapPointDataBlock().ListPoints.at(0).index, 77);
  EXPECT_EQ(same->GetEntityInfoListModel().m_ListAllEntityBaseInfo.size(), 1u);
  EXPECT_EQ(same->GetEntityInfoListModel().m_ListAllBoneEntityBaseInfo.size(), 1u) << "figures stand apart";
  for (size_t length = 0; length < bytes.size(); length += 7) read(std::string_view(bytes).substr(0, length));
  std::string huge = bytes;
  const size_t count = huge.find("entityList") + 14;
  huge.replace(count, 4, "\xff\xff\xff\x7f");
  EXPECT_TRUE(read(huge)->GetEntityInfoListModel().m_ListAllEntityBaseInfo.empty());
  EXPECT_EQ(read(bytes.substr(4))->GetRenderSettingBoxData().m_bFog, false) << "no scene at all";
}

TEST_F(SceneLoadTest, GroundDataIsPackedAndBounded) {
  TerrainBlockData cells(2, 1);
  TerrainHeightData heights(2, 1);
  cells.SetTerrainBlock(3, 0, true);
  cells.SetTerrainBlock(0, 1, true);
  cells.SetTerrainBlock(4, 0, true);
  heights.SetTerrainHeight(1, 0, 12.349f);
  std::string bytes;
  StreamWrapper stream(bytes);
  cells.WriteBlockData(stream);
  heights.WriteBlockData(stream);
  EXPECT_EQ(bytes.substr(8, 2), "\x10\x02");
  stream.Seek(0);
  TerrainBlockData sameCells;
  TerrainHeightData sameHeights;
  EXPECT_TRUE(sameCells.ReadBlockData(stream) && sameHeights.ReadBlockData(stream));
  EXPECT_TRUE(sameCells.GetTerrainBlock(3, 0) && sameCells.GetTerrainBlock(0, 1) && sameCells.GetTerrainBlock(-1, 0));
  EXPECT_FALSE(sameCells.GetTerrainBlock(2, 0));
  EXPECT_NEAR(sameHeights.InterpolTerrainHeight(0.5f, 0), 12.34f / 2, 1e-4);
  EXPECT_EQ(sameHeights.InterpolTerrainHeight(0.5f, 1), 0) << "behind the last row";
  StreamWrapper huge{std::string_view("\xff\x7f\0\0\xff\x7f\0\0abcd", 12)};
  EXPECT_FALSE(sameCells.ReadBlockData(huge));
  EXPECT_TRUE(sameCells.GetTerrainBlock(0, 0));
}

TEST_F(SceneLoadTest, AllPartsArriveAndTheCallerHearsOnce) {
  PutScene({{64, 0, 64}, {64, 0, 68}});
  m_row.iTerrainResID = static_cast<int32_t>(
      Model(eRT_Terrain, "te_valley",
            "<object name='ground'> <MeshRenderer/> <WorldBoxCollider size='300 4 300'/> </object>"));
  m_row.listRess = {Model(eRT_Model, "mdl_well", "<object name='well'/>")};
  m_row.listRess.push_back(m_row.listRess.front()); // twice is once
  Go(1);
  EXPECT_FALSE(m_scenes.IsLoaded());
  ASSERT_TRUE(Loaded());
  EXPECT_EQ(m_loaded, 1);
  EXPECT_TRUE(m_scenes.IsLoaded());
  EXPECT_EQ(m_progress.fPercent, 1);
  EXPECT_TRUE(Shown("tree0") && Shown("tree1"));
  EXPECT_NEAR(SceneManager::GetTerrainHeight(64, 64), 2, 1e-3);
  EXPECT_EQ(SceneManager::GetTerrainHeight(900, 64), -1);

  m_scenes.GoScene(7, m_progress); // which nobody knows
  EXPECT_FALSE(m_scenes.IsLoaded());
  Frame();
  EXPECT_FALSE(m_scenes.IsLoaded());
  EXPECT_TRUE(m_log.Has("LoadScene--7  fail!"));
  EXPECT_EQ(m_entities.GetEntitysNum(), 0u);
  EXPECT_EQ(m_scenes.GetLastSceneID(), 1);
}

TEST_F(SceneLoadTest, ASceneWithoutPropsOrWithMissingPartsLoadsToo) {
  PutScene({});
  m_row.iLightMapResID = 987654; // not in the catalogue
  m_row.strSize = "200x100x32";
  m_row.MakeSize();
  Go(1);
  EXPECT_TRUE(Loaded());
  EXPECT_TRUE(m_log.Has("res == null "));
}

// The catalogue names them, but the server has them no more.
TEST_F(SceneLoadTest, ASceneWhosePartsAreLostLoadsToo) {
  PutScene({{64, 0, 64}});
  const auto lost = [](ResType type, const std::string& name) {
    return static_cast<int32_t>(Describe(type, name)->nResID);
  };
  m_row.iLightMapResID = lost(eRT_LightMap, "lm_valley");
  m_row.iTerrainResID = lost(eRT_Terrain, "te_valley");
  m_row.iSkyBoxMaterialResID = lost(eRT_Material, "mat_sky");
  m_row.listRess = {static_cast<uint32_t>(lost(eRT_Model, "mdl_well"))};
  Go(1);
  EXPECT_TRUE(Loaded());
  EXPECT_TRUE(Shown("tree0"));
}

TEST_F(SceneLoadTest, PropsComeAndGoWithTheView) {
  PutScene({{64, 0, 64}, {64, 0, 4}});
  Go(1);
  ASSERT_TRUE(Loaded());
  EXPECT_TRUE(Shown("tree0"));
  EXPECT_FALSE(SceneObject::Find("tree1")) << "behind the camera";
  const SceneObject* tree = Shown("tree0");
  m_camera->Object().SetRotation(Quaternion::FromEuler({45, 180, 0}));
  Frame();
  EXPECT_FALSE(Shown("tree0"));
  EXPECT_TRUE(FramesUntil([&] { return Shown("tree1"); }));
  for (int i = 0; i < 9; i++) Frame(1);
  m_camera->Object().SetRotation(Quaternion::FromEuler({45, 0, 0}));
  Frame();
  EXPECT_EQ(Shown("tree0"), tree) << "it was only hidden";
  m_camera->Object().SetRotation(Quaternion::FromEuler({45, 180, 0}));
  for (int i = 0; i < 30; i++) Frame(1);
  EXPECT_EQ(m_entities.GetEntitysNum(), 1u);
}

TEST_F(SceneLoadTest, CellsAreHalfAUnitWide) {
  int32_t x, y;
  SceneManager::WorldSpaceToBlock(-0.3f, 0.7f, x, y);
  EXPECT_EQ(std::pair(x, y), std::pair(0, 1));
  EXPECT_EQ(SceneManager::BlockToWorldSpace(0, 1), (Vector2{0.25f, 0.75f}));
  SceneManager::WorldSpaceToBlock(NAN, 1e20f, x, y);
}
