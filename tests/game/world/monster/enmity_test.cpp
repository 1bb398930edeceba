// Whom a creature minds, and when it forgets.
#include "game/world/monster/enmity.h"

#include <gtest/gtest.h>

using namespace orvane;

TEST(EnmityTest, TheFirstAttackIsNotedAndTheGreatestCounts) {
  CEnmity enmity;
  EXPECT_EQ(enmity.GetMaxEnmityChar(), 0u);
  for (int32_t value : {50, 50, 30}) enmity.FastFillEnmity(7, value);
  EXPECT_EQ(enmity.GetEnmity(7)->nEnmity, 50);
  for (uint64_t other : {8, 9})
    for (int i = 0; i < 2; i++) enmity.FastFillEnmity(other, 60);
  EXPECT_EQ(enmity.GetMaxEnmityChar(), 9u) << "of two alike the later one";
}

TEST(EnmityTest, ItForgetsAPointASecond) {
  CEnmity enmity;
  enmity.FastFillEnmity(7, 1);
  EXPECT_FALSE(enmity.UpdateEnmity(0.4f));
  EXPECT_FALSE(enmity.UpdateEnmity(0.4f));
  EXPECT_TRUE(enmity.UpdateEnmity(0.4f));
  EXPECT_FALSE(enmity.UpdateEnmity(0.9f)) << "it counts from anew";
  for (int i = 1; i < 10; i++) enmity.UpdateEnmity(1);
  EXPECT_TRUE(enmity.HasEnmity(7));
  enmity.UpdateEnmity(1);
  EXPECT_FALSE(enmity.HasEnmity(7));
}
