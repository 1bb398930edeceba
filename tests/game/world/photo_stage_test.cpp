// Stages for the pictures of creatures.
#include "game/core/game_data.h"
#include "game/world/creature/visible_biology.h"
#include "game/world/photo_stage.h"
#include "tests/support/creature_test.h"

using namespace orvane;

using PhotoStageTest = CreatureTest;

TEST_F(PhotoStageTest, WhoLeavesAStageLosesHisPicture) {
  const uint64_t wolf = CreateMonster(1001, {10, 10}, 0, -1);
  auto& creature = dynamic_cast<CVisibleBiology&>(*FindBiology(wolf));
  PhotoStageManager& stages = PhotoStageManager::GetInstance();
  EXPECT_EQ(stages.GetGamePhotoStage(eRTBG_Pet), nullptr);
  PhotoStage& stage = stages.CreatePhotoStage(eRTBG_Pet);
  EXPECT_EQ(stages.GetGamePhotoStage(eRTBG_Pet), &stage);

  stage.AddObjectToStage(999, 1, nullptr); // nobody
  EXPECT_EQ(stage.Find(999), nullptr);
  for (const int32_t place : {2, 3}) stage.AddObjectToStage(wolf, place, m_ground.Get());
  ASSERT_TRUE(stage.Find(wolf));
  EXPECT_EQ(stage.Find(wolf)->m_nPos, 2) << "he has a place";
  stages.CreatePhotoStage(eRTBG_Pet);
  EXPECT_TRUE(stage.Find(wolf)) << "the first stage stays";

  EXPECT_TRUE(creature.GetPhotoObject());
  stage.RemoveObjectFromStage(wolf);
  EXPECT_EQ(creature.ModelOf(CVisibleBiology::Copy), nullptr);
  EXPECT_EQ(stage.Find(wolf), nullptr);

  creature.GetPhotoObject();
  stage.AddObjectToStage(wolf, 0, nullptr);
  stage.RemoveAllObjectFromStage();
  EXPECT_EQ(creature.ModelOf(CVisibleBiology::Copy), nullptr);
}

TEST_F(PhotoStageTest, TheLampOfPicturesStaysDark) {
  GameData& scene = GameData::GetInstance();
  scene.m_GamePlayerPointLight = SceneObject::Create("light");
  PhotoStageManager::GetInstance().SingletonBeforeUpdate({});
  EXPECT_TRUE(scene.m_GamePlayerPointLight->ActiveSelf()) << "there is no camera";
  scene.m_GamePlayerCamera = SceneObject::Create("camera");
  PhotoStageManager::GetInstance().SingletonBeforeUpdate({});
  EXPECT_FALSE(scene.m_GamePlayerPointLight->ActiveSelf() || scene.m_GamePlayerCamera->ActiveSelf());
}
