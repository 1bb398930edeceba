// The tool's side of generated maps: what it can choose from, and how settings are stored and tried out.
#include "mapgen/authoring/map_generate_cfg.h"

#include "engine/world/generated_maps.h"
#include "mapgen/cave_builder.h"
#include "platform/drawing/light.h"
#include "tests/support/world_test.h"

using namespace orvane;
using testing::ElementsAre;
using testing::IsEmpty;

class MapGenerateCfgTest : public WorldTest {
protected:
  MapGenerateCfgTest() {
    m_files.WriteDurable("Config/ResInfo.csv",
                         "a,b,c,d,e,f,g,h,i\na,b,c,d,e,f,g,h,i\n" +
                             std::string("uint,string,int,int,string,string,uint,uint,string\n") +
                             "15,mdl_rock,1,1,rock,模型,0,0,\n5,mdl_root,1,1,root,模型,0,0,\n"
                             "7,ltm_layer_ice,1,1,ice,光照图,0,0,\n8,ltm_city,1,1,city,光照图,0,0,");
    SceneObject* object = SceneObject::Create("ProducalMapGenerator");
    m_builder = object->AddComponent<CaveBuilder>();
    m_tool = object->AddComponent<MapGenerateCfg>();
    m_tool->m_data = m_files;
  }

  // As files that hold nothing but a name.
  void StoreByName() {
    m_tool->SetCreateAutoGenMapInfo([this](const std::string& path, const AutoGenMapInfo& info) {
      m_stored[path] = info;
      m_files.WriteDurable(path.substr(std::string("Assets/").size()), info.name);
      m_files.WriteDurable(path.substr(std::string("Assets/").size()) + ".meta", "");
    });
    m_tool->SetAutoGenMapInfoCallBack([this](const std::string& path) { return std::optional(m_stored.at(path)); });
  }

  Folder m_files = PersistentFolder().Below("authors");
  std::map<std::string, AutoGenMapInfo> m_stored;
  CaveBuilder* m_builder;
  MapGenerateCfg* m_tool;
};

TEST_F(MapGenerateCfgTest, ListsWhatThereIs) {
  m_tool->Init();
  EXPECT_THAT(m_tool->GetResInfos(), ElementsAre("15|mdl_rock", "5|mdl_root"));
  EXPECT_EQ(m_tool->GetResIndex(5), 1) << "15 has the digit, too";
  EXPECT_EQ(m_tool->GetResIndex(1), -1);
  EXPECT_THAT(m_tool->GetAllLayerTextureName(), ElementsAre("ltm_layer_ice"));
  EXPECT_EQ(m_tool->GetResInfo(7u), m_tool->GetResInfo("ltm_layer_ice"));
  EXPECT_FALSE(m_tool->GetResInfo("ltm_city"));
}

TEST_F(MapGenerateCfgTest, WhatIsChangedInASceneIsStored) {
  std::string columns = "0";
  for (int i = 1; i < 30; i++) columns += "," + std::to_string(i);
  m_files.WriteDurable("Config/csv/Scene.csv",
                       columns + "\n" + columns + "\n" + columns + "\n7,cave,true,8x8x8,0,0,0,0|0|0|0");
  m_tool->Init();
  EXPECT_THAT(m_tool->GetScenesID(), ElementsAre("7"));
  m_tool->GetSceneInfo(7)->m_strAutoSceneCfgName = "frost";
  m_tool->Init(); // as often as the tool is drawn
  m_tool->SaveSceneInfo();
  SceneInfo scenes;
  ASSERT_TRUE(scenes.LoadFile(m_files.Path("Config/csv/Scene.csv")));
  EXPECT_EQ(scenes.GetSceneData(7)->m_strAutoSceneCfgName, "frost");
}

TEST_F(MapGenerateCfgTest, TakesTheSceneAsItStands) {
  StoreByName();
  m_tool->Init();
  SceneObject::Create("lamp")->AddComponent<Light>()->directional = false;
  m_tool->m_lstResID = {15};
  m_tool->m_selectTexture.m_resInfo = m_tool->GetResInfo(7u);
  m_tool->SaveRenderSetting("frost");
  EXPECT_THAT(m_tool->GetAutoSceneCfgs(), ElementsAre("frost"));
  const AutoGenMapInfo* info = GeneratedMaps::GetInstance().GetAutoGenMapInfo("frost");
  ASSERT_TRUE(info);
  EXPECT_THAT(info->m_lightData, IsEmpty());
  EXPECT_EQ(info->m_iLayerTextureResID, 7);
  EXPECT_THAT(info->m_autoSceneCfgInfo.m_lstResIDs, ElementsAre(15));

  SceneObject::Create("sun")->AddComponent<Light>()->intensity = 0.7f;
  m_tool->SaveRenderSetting("noon");
  EXPECT_EQ(GeneratedMaps::GetInstance().GetAutoGenMapInfo("noon")->m_lightData.at(0).lightData.m_fIntensity, 0.7f);
}

TEST_F(MapGenerateCfgTest, TriesSettingsOutWhileNobodyPlays) {
  StoreByName();
  AutoGenMapInfo info;
  info.name = "small";
  info.m_autoSceneCfgInfo.m_iWidth = 30;
  info.m_autoSceneCfgInfo.m_lstResIDs = {5};
  m_tool->SaveAutoSceneCfg("Assets/maps/small.asset", info, "maps");
  m_tool->m_worldRuns = true;
  m_tool->UpdateScene("small");
  EXPECT_THAT(m_tool->m_lstResID, ElementsAre(5));
  EXPECT_FALSE(m_builder->RandomGetWalkableTile());
  m_tool->m_worldRuns = false;
  m_tool->UpdateScene("small");
  EXPECT_TRUE(m_builder->RandomGetWalkableTile());
  EXPECT_EQ(m_builder->Settings().m_iWidth, 30);
}
