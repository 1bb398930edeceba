// The table of scenes, read and written.
#include "engine/formats/csv_ex.h"
#include "engine/formats/scene_info.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>

using namespace orvane;

// A header of 30 columns and the given rows.
static std::string MapTable(const std::string& rows) {
  std::string header;
  for (const char* prefix : {"列", "Field", "t"}) {
    for (int i = 0; i < 30; i++) header += (i ? "," : "") + std::string(prefix) + std::to_string(i);
    header += "\n";
  }
  return header + rows;
}

TEST(SceneInfo, CompletesItsRows) {
  LogCapture log;
  SceneInfo table;
  ASSERT_TRUE(
      table.Load(MapTable("8,荒野,false,10x10,0,0,0,1|1\n"
                          "7,主城,TRUE,256x128x32,11,12,-1,1|0.5|0.25|0,0,1,2,5|x|6,12|$40|x|$,32,1.5,0,0,1,2,3,4,"
                          "open,3,name,1,9,true,cfg,77,2D\n"
                          "7,again,,,,,,\n")));
  const SceneData* city = table.GetSceneData(7);
  ASSERT_NE(city, nullptr);
  EXPECT_EQ(city->strName, "主城");
  EXPECT_EQ(city->iSize_W, 256);
  EXPECT_EQ(city->iSize_D, 128);
  EXPECT_EQ(city->iSize_H, 32);
  EXPECT_EQ(city->vGammaCorrection, (Color{0.5f, 0.25f, 0, 1}));
  EXPECT_EQ(city->listSounds, std::vector<uint32_t>({5, 6}));
  EXPECT_EQ(city->listRess, std::vector<uint32_t>({12, 40}));
  EXPECT_EQ(city->listRessDyn, std::vector<uint32_t>({40, 0}));
  EXPECT_EQ(city->iNavMeshDataResID, 77);
  EXPECT_TRUE(SceneInfo::Is2DMap(*city));

  EXPECT_FALSE(SceneInfo::Is2DMap(*table.GetSceneData(8)));
  EXPECT_EQ(table.GetSceneData(8)->iSize_W, 0);
  EXPECT_TRUE(log.Has("map size invalid"));
  EXPECT_TRUE(log.Has("map GammaCorrection invalid"));
  EXPECT_EQ(table.Scenes().size(), 2u);
  EXPECT_EQ(table.GetSceneData(9), nullptr);
  table.LoadRows();
  EXPECT_EQ(table.Scenes().size(), 2u);
}

TEST(SceneInfo, WhatIsWrittenReadsTheSame) {
  LogCapture log;
  SceneInfo table, again;
  ASSERT_TRUE(table.Load(MapTable("7,主城,TRUE,256x128x32,11,12,-1,1|0.5|0.25|0,0,1,2,5,12,32,1.5,0,0,1,2,3,4,"
                                  "open,3,name,1,9,true,cfg,77,2D\n")));
  std::string bytes;
  table.Save(bytes);
  ASSERT_TRUE(again.Load(bytes));
  EXPECT_EQ(again.GetSceneData(7)->fVisiableR, 1.5f);
  EXPECT_TRUE(again.GetSceneData(7)->m_bAutoGenerateMap);
  EXPECT_TRUE(SceneInfo::Is2DMap(*again.GetSceneData(7)));
}
