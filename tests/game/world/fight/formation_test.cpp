// Places for several at once.
#include "game/world/fight/formation.h"

#include <cmath>
#include <gtest/gtest.h>

using namespace orvane;

// Checks which place of a star a group member takes and how random points share out a disc; member
// 6 of a hexagram and the unknown flag 3 both yield 0.
TEST(FormationTest, PlacesInAStar) {
  const struct {
    int32_t flag;
    uint16_t member;
    int32_t place;
  } cases[] = {{eCamp_Hexagram, 0, 2},        {eCamp_Hexagram, 3, 5},
               {eCamp_Hexagram, 4, 0},        {eCamp_Hexagram, 6, 0},
               {eCamp_FivePointedStar, 2, 4}, {eCamp_FivePointedStar, 4, 1},
               {eCamp_FivePointedStar, 5, 0}, {3, 1, 0}};
  for (const auto& test : cases)
    EXPECT_EQ(GetCampPosIndex(static_cast<CampFlag>(test.flag), test.member), test.place)
        << test.flag << ' ' << test.member;
}

TEST(FormationTest, EachPointHasItsSliceOfTheDisc) {
  const std::vector<Vector2> points = GenRandomPointInCircle(10, 8);
  ASSERT_EQ(points.size(), 8u);
  for (size_t i = 0; i < points.size(); i++) {
    // atan2 gets x first, so 0 degrees lies along y; adding 360 before fmod turns -45 into 315.
    const float degrees = std::fmod(std::atan2(points[i].x, points[i].y) * 57.29578f + 360, 360.f);
    // Point 2 belongs between 90 and 135 degrees; 22.6 is half a slice plus 0.1 for rounding.
    EXPECT_NEAR(degrees, 45 * static_cast<float>(i) + 22.5f, 22.6f) << i;
    EXPECT_GE(points[i].Length(), 0.99f);
    EXPECT_LE(points[i].Length(), 10.01f);
  }
  EXPECT_TRUE(GenRandomPointInCircle(10, 0).empty());
}
