// The places of the world map that are made by hand: what stands there can be reached from where one comes in.
#include "engine/config/globle_config_ip.h"
#include "engine/formats/csv_manager.h"
#include "engine/formats/scene_info.h"
#include "engine/resources/res_infos_resource.h"
#include "game/tables/all_tables.h"
#include "game/tables/map_point_tables.h"
#include "game/tables/world_map_tables.h"
#include "platform/navigation/nav_mesh.h"
#include "tests/content/packed_content.h"
#include "tests/support/places.h"
#include "tools/make/scenery/water.h"

#include <algorithm>
#include <fstream>

using namespace orvane;

namespace {
struct PlacesTest : PackedContentTest {
  PlacesTest() {
    EXPECT_TRUE(LoadConfig(eRT_MainVersionInfo, GlobleConfig_IP::m_strMainVerInfo));
    EXPECT_TRUE(LoadConfig(eRT_ResInfos, GlobleConfig_IP::s_ResInfoFile));
    EXPECT_TRUE(LoadConfig(eRT_CsvList, GlobleConfig_IP::s_CsvPackFile));
  }
};
} // namespace

static std::shared_ptr<NavMesh> WaysOf(const SceneData& scene) {
  const ResInfo::Ptr info = ResInfosResource::GetResInfo(static_cast<uint32_t>(scene.iNavMeshDataResID));
  std::ifstream file(InBuild("loose_content/scenes/" + (info ? info->strName : std::string()) + "_data.ways"),
                     std::ios::binary);
  return NavMesh::Read(std::string(std::istreambuf_iterator<char>(file), {}));
}

TEST_F(PlacesTest, EverythingCanBeReachedFromTheEntrance) {
  const auto* scenes = CsvManager::GetInstance().GetCsv<SceneInfo>(eTable_Scene);
  ASSERT_TRUE(scenes);
  for (const CWorldMapCfgPair& map : CWorldMapCfgTable::Rows()) {
    const SceneData* scene = scenes->GetSceneData(map.m_nSceneID);
    ASSERT_TRUE(scene) << map.m_nMapId;
    if (scene->m_bAutoGenerateMap) continue;
    const std::shared_ptr<NavMesh> ways = WaysOf(*scene);
    ASSERT_TRUE(ways) << scene->strName;
    const CMapPointTable::Points& points = CMapPointTable::GetMapPointCSV(map.m_nMapId);
    const auto entrance = std::ranges::find(points, "BornPoint", &CMapPointPair::m_strMatchType);
    ASSERT_NE(entrance, points.end()) << scene->strName;
    const Vector3 from{(*entrance)->m_fX, 0, (*entrance)->m_fY};
    for (const CMapPointPair* point : points) {
      const Vector3 to{point->m_fX, 0, point->m_fY};
      const NavPath path = ways->FindPath(from, to);
      const Vector3 end = path.corners.empty() ? Vector3{} : path.corners.back();
      constexpr float kBeside = 1.5f;
      EXPECT_TRUE(path.complete && Vector2(end.x - to.x, end.z - to.z).Length() < kBeside)
          << scene->strName << ", " << point->m_nID << " " << point->m_strName << ": " << end.x << " " << end.z;
    }
  }
}

TEST_F(PlacesTest, WhomAPageNamesCanBeMetThere) {
  for (const CWorldMapCfgPair& map : CWorldMapCfgTable::Rows())
    for (const int32_t npc : map.m_lstShowNpc)
      EXPECT_TRUE(std::ranges::any_of(
          CMapPointTable::GetMapPointCSV(map.m_nMapId),
          [&](const CMapPointPair* point) { return point->m_strMatchType == "NPC" && point->m_nNpcID == npc; }))
          << map.m_strMapName << ", " << npc;
}

TEST_F(PlacesTest, NobodyStandsInTheWater) {
  constexpr float kSide = 128, kSlack = 0.05f; // of the ways, which are coarser than the ground
  const auto* scenes = CsvManager::GetInstance().GetCsv<SceneInfo>(eTable_Scene);
  ASSERT_TRUE(scenes);
  for (const CWorldMapCfgPair& map : CWorldMapCfgTable::Rows()) {
    const SceneData* scene = scenes->GetSceneData(map.m_nSceneID);
    if (!scene || scene->m_bAutoGenerateMap) continue;
    const std::shared_ptr<NavMesh> ways = WaysOf(*scene);
    ASSERT_TRUE(ways) << scene->strName;
    for (float x = 0; x < kSide; x++)
      for (float z = 0; z < kSide; z++)
        if (const auto place = ways->Nearest({x, 0, z}, 0.3f)) {
          EXPECT_GT(place->y, kWaterHeight - kSlack) << scene->strName << ": " << place->x << " " << place->z;
        }
  }
}
