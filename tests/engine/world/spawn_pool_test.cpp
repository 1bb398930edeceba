// Pools of ready instances.
#include "engine/world/spawn_pool.h"
#include "platform/clock.h"
#include "platform/scene.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

class SpawnPoolTest : public testing::Test {
protected:
  SpawnPoolTest() { Clock::GetInstance().SetManual(); }
  ~SpawnPoolTest() override { DestroySingleInstances(); }

  SceneObject* m_parent = SceneObject::Create("pools");
  ObjectTemplate m_spark = *ParseTemplate("<object name='spark' position='1 2 3'/>");
};

} // namespace

TEST_F(SpawnPoolTest, WhatComesBackGoesOutAgain) {
  SpawnPool pool(m_parent, {.limitAmount = 2});
  SceneObject* first = pool.Spawn(m_spark);
  EXPECT_EQ(first->Name(), "spark(Clone)");
  EXPECT_EQ(first->Position(), Vector3(1, 2, 3));
  EXPECT_EQ(first->Parent(), m_parent);
  const Vector3 place{7, 0, 0};
  SceneObject* second = pool.Spawn(m_spark, &place);
  EXPECT_EQ(second->Position(), place);
  EXPECT_EQ(pool.Spawn(m_spark), nullptr);
  EXPECT_TRUE(pool.Despawn(first));
  EXPECT_FALSE(pool.Despawn(first));
  EXPECT_FALSE(first->ActiveInHierarchy());
  EXPECT_EQ(pool.Spawn(m_spark), first);
  EXPECT_TRUE(first->ActiveInHierarchy());
  second->Destroy(); // by somebody who does not know the pool
  EXPECT_NE(pool.Spawn(m_spark), nullptr);
}

TEST_F(SpawnPoolTest, AtTheLimitTheOldestMayBeTakenBackAndTooManyGo) {
  SpawnPool pool(m_parent,
                 {.limitAmount = 3, .limitFIFO = true, .cullDespawned = true, .cullAbove = 1, .cullDelay = 10});
  std::vector<SceneObject*> out;
  for (int i = 0; i < 3; i++) out.push_back(pool.Spawn(m_spark));
  EXPECT_EQ(pool.Spawn(m_spark), out[0]);
  Clock::GetInstance().StartFrame(11);
  for (SceneObject* object : out) pool.Despawn(object);
  Scene::GetInstance().EndFrame();
  EXPECT_EQ(m_parent->Children().size(), 2u) << "one round took one; the next comes later";
}

TEST_F(SpawnPoolTest, ASharedPoolOutlivesItsResource) {
  UseSpawnPools();
  const auto shared = CachInfo::m_build("a", m_parent, nullptr, nullptr);
  EXPECT_EQ(shared->Instantiate(m_spark)->Parent(), m_parent);
  EXPECT_FALSE(shared->DestroyPool());
  const auto own = CachInfo::m_build("b", nullptr, m_parent, nullptr);
  SceneObject* object = own->Instantiate(m_spark);
  EXPECT_EQ(object->Parent()->Name(), "bFolder");
  EXPECT_TRUE(own->DestroyInstance(object));
  EXPECT_TRUE(own->DestroyPool());
  EXPECT_EQ(SceneObject::Find("bFolder"), nullptr);
  CachInfo::m_build = nullptr;
}
