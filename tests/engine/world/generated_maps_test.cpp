// What the scene layer does around the generators of maps.
#include "engine/world/generated_maps.h"
#include "tests/support/world_test.h"

using namespace orvane;

namespace {

// A field with one stone at its border.
class FieldGenerator : public MapBuilder {
public:
  // Records how the scene layer asked: "any" without settings, "again" with a saved map, "new"
  // with settings alone.
  bool Create(const AutoGenMapInfo* info, const std::vector<std::string>&, const SavedMapInfo* saved) override {
    m_calls += !info ? "any " : saved ? "again " : "new ";
    return true;
  }
  bool IsRecovered() const override { return false; }
  bool IsWalkable(Vector3) const override { return true; }
  void Save(SavedMapInfo& into) const override { into.m_iBaseBrushBlock = {4}; }
  void Show(bool shown) override { m_shown = shown; }
  float SquareSize() const override { return 4; }
  std::optional<WalkableTile> RandomGetWalkableTile() override { return WalkableTile{{1, 0, 1}, {2, 0, 2}, 3}; }
  // Places the stone at x = 31, just out of reach of a player at the origin. It takes the first
  // resource id, so the list must not be empty.
  std::vector<BorderObject> LayOutBorder(AutoSceneCfgInfo& settings) override {
    BorderObject stone;
    stone.m_iResID = settings.m_lstResIDs.front();
    stone.m_vPos = {31, 0, 0};
    m_laidOut = true;
    return {stone};
  }
  std::string m_calls;
  bool m_laidOut = false, m_shown = false;
};

class GeneratedMapsTest : public WorldTest {
protected:
  // The generator sits on an object of its own in the scene, and the settings "field" are what
  // Enter refers to by name.
  GeneratedMapsTest() {
    m_maps.Install();
    m_field = SceneObject::Create("ProducalMapGenerator")->AddComponent<FieldGenerator>();
    AutoGenMapInfo& info = m_maps.m_AutoGenMapInfo.emplace_back();
    info.name = "field";
    info.m_autoSceneCfgInfo.m_lstResIDs = {
        static_cast<int32_t>(Model(eRT_Model, "mdl_stone", "<object name='stone'/>")), 987654}; // and one that is none
  }
  // Registers a scene that names its map settings, goes there and waits until loading is done. An
  // unknown settings name is allowed.
  void Enter(uint32_t id, const std::string& settings) {
    SceneData row;
    row.nMapID = id;
    row.m_bAutoGenerateMap = true;
    row.m_strAutoSceneCfgName = settings;
    SceneManager::GetInstance().FillSceneData(row);
    SceneManager::GetInstance().m_bReCreateMap = true;
    SceneManager::GetInstance().GoScene(id, m_progress);
    Frame();
    EXPECT_TRUE(FramesUntil([&] { return m_progress.m_bDone; }));
  }

  GeneratedMaps& m_maps = GeneratedMaps::GetInstance();
  FieldGenerator* m_field;
  LoadProcessInfo m_progress;
};

} // namespace

TEST_F(GeneratedMapsTest, BordersArePlantedWhereThePlayerComesNear) {
  int changes = 0;
  m_maps.m_recordChanged = [&] { changes++; };
  Enter(1, "field");
  EXPECT_EQ(m_field->m_calls, "new ");
  EXPECT_TRUE(m_field->m_shown);
  EXPECT_EQ(SavedMapInfo::Current()->m_strAutoSceneCfgName, "field");
  EXPECT_EQ(SavedMapInfo::Current()->m_iBaseBrushBlock, std::vector<int32_t>({4}));
  // The border is laid out some time after the scene is done, so it needs a wait of its own.
  ASSERT_TRUE(FramesUntil([&] { return m_field->m_laidOut; }));
  EXPECT_EQ(SavedMapInfo::Current()->m_lstBorderGameObjects.size(), 1u) << "so that it stands there again";
  EXPECT_EQ(changes, 1) << "and is kept";
  // The maps object outlives this test body, so the callback that refers to the local changes has
  // to be replaced.
  m_maps.m_recordChanged = [] {};
  m_maps.UpdateAutoMapBorderGameObjects({}, false);
  EXPECT_EQ(m_entities.GetEntitysNum(), 0u);
  // Nothing lies near the origin, so having planted nothing is complete. From x = 2 the stone is
  // 29 away instead of 31 and is now missing.
  EXPECT_TRUE(m_maps.IsPlantedAround({}));
  EXPECT_FALSE(m_maps.IsPlantedAround({2, 0, 0}));
  m_maps.UpdateAutoMapBorderGameObjects({2, 0, 0}, false);
  EXPECT_EQ(m_entities.GetEntitysNum(), 1u);
  EXPECT_TRUE(m_maps.IsPlantedAround({2, 0, 0}));
  // The generator's only tile lies at the very point passed in, apart from the height, and is
  // still returned.
  EXPECT_EQ(m_maps.RandomGetWalkableTile({{1, 5, 1}})->index, 3) << "better there than nowhere";

  SceneManager::GetInstance().m_bReCoverMap = true;
  Enter(2, "field");
  SceneManager::GetInstance().m_bReCoverMap = false;
  Enter(3, "unknown");
  // The second scene was entered with m_bReCoverMap set and got the saved map; the third found no
  // settings by its name.
  EXPECT_EQ(m_field->m_calls, "new again any ");
}
