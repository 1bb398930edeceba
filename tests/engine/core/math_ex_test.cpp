// Area tests on the ground plane and the general geometry helpers.
#include "engine/core/math_ex.h"
#include "engine/core/math_ex_draw.h"
#include "engine/core/math_ex_numbers.h"
#include "engine/core/math_ex_shapes.h"
#include "platform/scene_object.h"

#include <gtest/gtest.h>

using namespace orvane;

// Holds the geometry helpers to worked examples, mostly on the ground plane of x and z, where
// height is ignored or carried along. ExpectNear compares by the length of the difference, because
// rotations and divisions leave small rounding errors; results that come out exact are compared
// directly. Ahead builds targets from a yaw angle for the fan tests. The drawing test installs a
// DrawLine hook, which is shared by the program and has to be cleared again.
static void ExpectNear(Vector3 value, Vector3 expected, float tolerance = 1e-4f) {
  EXPECT_LE((value - expected).Length(), tolerance) << value.x << " " << value.y << " " << value.z << " instead of "
                                                    << expected.x << " " << expected.y << " " << expected.z;
}

// The default distance of 7 is more than the 5 that the fan test passes, so the answers expected
// there depend on the angle alone.
static Vector3 Ahead(float degrees, float distance = 7) {
  return Quaternion::FromYaw(degrees) * Vector3{0, 0, distance};
}

TEST(MathEx, AFanReachesHalfItsAngleToEachSide) {
  // Yaw is measured from where the source looks. An angle of 90 reaches 45 to each side, so 44 is
  // inside and 46 is not; 270 reaches 135. With back set the fan is no longer symmetrical: for 90,
  // a yaw of 60 is inside and -60 is not.
  const struct {
    float angle, targetYaw;
    bool back, inside;
  } cases[] = {
      {90, 0, false, true},    {90, 44, false, true},   {90, -44, false, true},   {90, 46, false, false},
      {90, 180, false, false}, {180, 89, false, true},  {180, 91, false, false},  {270, 180, false, false},
      {270, 90, false, true},  {270, 134, false, true}, {270, 136, false, false}, {270, 0, false, true},
      {360, 180, false, true}, {0, 10, false, false},   {90, 60, true, true},     {90, -60, true, false},
      {90, 89, true, true},    {90, 91, true, false},   {270, 134, true, true},   {270, -46, true, false},
  };
  // Source and target are turned together, so the second pass must give the same answers as the
  // first.
  for (float turned : {0.0f, 130.0f})
    for (const auto& c : cases) {
      const Vector3 source{100, 3, -50}, target = source + Ahead(turned + c.targetYaw);
      EXPECT_EQ(MathEx::InFanSector(source, Quaternion::FromYaw(turned), 5, c.angle, target, c.back), c.inside)
          << c.angle << " " << c.targetYaw << " " << c.back;
    }
  // A target on the very spot of the source has no direction. It counts as inside only for fans
  // wider than 180.
  for (float angle : {120.0f, 200.0f}) EXPECT_EQ(MathEx::InFanSector({}, {}, 5, angle, {}, false), angle > 180);
}

TEST(MathEx, AFanTurnsWithItsObject) {
  SceneObject* source = SceneObject::Create("source");
  SceneObject* target = SceneObject::Create("target");
  target->SetPosition({0, 0, 4});
  EXPECT_TRUE(MathEx::InFanSector(*source, 5, 90, target, false));
  // The target stays where it is and now lies 90 degrees to the side, beyond the 45 that the fan
  // reaches.
  source->SetRotation(Quaternion::FromYaw(90));
  EXPECT_FALSE(MathEx::InFanSector(*source, 5, 90, target, false));
  EXPECT_FALSE(MathEx::InFanSector(*source, 5, 300, nullptr, false));
  source->DestroyNow();
  target->DestroyNow();
}

TEST(MathEx, TheEdgeOfAnAreaIsInside) {
  // The distance from (0, 0) to (3, 4) is exactly 5, the radius.
  EXPECT_TRUE(MathEx::InSide::InCircle(0, 0, 5, 3, 4));
  EXPECT_FALSE(MathEx::InSide::InCircle(0, 0, 5, 3, 4.01f));

  // The answers are the same wherever the shape lies.
  for (Vector3 at : {Vector3{}, Vector3{900, 7, -700}}) {
    // The corners go round a rectangle of 4 by 2. One of them is 9 higher and the tested points
    // are at 5, which must make no difference.
    const Vector3 a = at, b = at + Vector3{4, 0, 0}, c = at + Vector3{4, 9, 2}, d = at + Vector3{0, 0, 2};
    const auto inRect = [&](float x, float z) { return MathEx::InSide::InRect(at + Vector3{x, 5, z}, a, b, c, d); };
    EXPECT_TRUE(inRect(2, 1)); // on the diagonal
    EXPECT_TRUE(inRect(3.5f, 0.25f));
    EXPECT_TRUE(inRect(0.5f, 1.75f));
    EXPECT_TRUE(inRect(4, 1));
    // The test has a small tolerance: 0.002 beyond the edge still counts as inside, 0.1 does not.
    EXPECT_TRUE(inRect(4.002f, 1)); // outside by a sliver
    EXPECT_FALSE(inRect(4.1f, 1));
    EXPECT_FALSE(inRect(2, -0.1f));
  }
}

TEST(MathEx, FacesFromOnePlaceToAnother) {
  // The place to look at comes first and the one to look from second, both as x and z.
  ExpectNear(MathEx::CalDirection(1, 0, 0, 0) * Vector3{0, 0, 1}, {1, 0, 0});
  ExpectNear(MathEx::CalDirection(0, 1, 0, 0) * Vector3{0, 0, 1}, {0, 0, 1});
  EXPECT_EQ(MathEx::vDir, (Vector3{0, 0, 1}));
  // Two equal places give no direction, and the result is the default rotation.
  EXPECT_EQ(MathEx::CalDirection(3, 4, 3, 4), Quaternion());

  Quaternion turn;
  MathEx::InitAllQuat();
  EXPECT_TRUE(MathEx::GetQuaternion(-361, turn));
  EXPECT_TRUE(MathEx::GetQuaternion(90, turn));
  ExpectNear(turn * Vector3{0, 0, 1}, {1, 0, 0});
  EXPECT_FALSE(MathEx::GetQuaternion(361, turn));
}

TEST(MathEx, TheGroundBetweenFourCornersIsTwoTriangles) {
  // Only the fractions of x and y count, so (7, 3) gives the first corner. The cell is split from
  // (0, 0) to (1, 1), which makes the middle (10 + 100) / 2 = 55. At (0.25, 0.5) the triangle with
  // corner (0, 1) applies: 10 + 0.5 * 10 + 0.25 * 80 = 35.
  const float corners[] = {10, 20, 30, 100}; // at (0, 0), (0, 1), (1, 0), (1, 1)
  const struct {
    float x, y, height;
  } cases[] = {{7, 3, 10},       {0, 0.999f, 19.99f},  {0.999f, 0, 29.98f},
               {0.5f, 0.5f, 55}, {0.5f, 0.25f, 37.5f}, {12.25f, 8.5f, 35}};
  for (const auto& c : cases) EXPECT_NEAR(MathEx::GetGroundHeight(c.x, c.y, corners), c.height, 0.01f) << c.x;
}

TEST(MathEx, NumbersKeepTheirEdgeCases) {
  EXPECT_EQ(MathEx::Repeat(7, 3), 1);
  // The remainder keeps the sign of the value, so a negative number is not moved into the range. A
  // length of 0 returns the value as it is.
  EXPECT_EQ(MathEx::Repeat(-1, 3), -1);
  EXPECT_EQ(MathEx::Repeat(5, 0), 5);
  // Half is added and the rest cut toward zero: -1.6 becomes -1.1 and then -1.
  EXPECT_EQ(MathEx::RoundToInt(-1.6f), -1);
  EXPECT_EQ(MathEx::RoundToInt(2.5), 3);
  EXPECT_EQ(MathEx::Bit(-1, 35), 1);
  EXPECT_EQ(MathEx::Sign(0), 1);
  EXPECT_EQ(MathEx::MapTo(10, 20, 100, 200, 15), 150);
  // Values outside the source range stop at the end of the target range.
  EXPECT_EQ(MathEx::MapTo(10, 20, 100, 200, 25), 200);
  EXPECT_EQ(MathEx::Hermite(0, 10, 0.5f), 5);
  EXPECT_EQ(MathEx::CubicBezier(0.0f, 0.0f, 0.0f, 8.0f, 0.5f), 1);
  EXPECT_EQ(MathEx::Random::Seed(0.505f, 0.01f, 2, 4), 3);
  // Bits 1 and 3 both belong to red and bring it to 1, while a channel without bits still has
  // 0.25.
  EXPECT_EQ(MathEx::IntToColor(0b001010, 0.5f), (Color{1, 0.25f, 0.25f, 0.5f}));
}

TEST(MathEx, SizesArePrintedInTheirUnits) {
  EXPECT_EQ(MathEx::FormatBytes(-999), "-999 bytes");
  // Units go up in steps of 1000 here, so 1250 bytes are 1.25 and print as 1.3. The binary form
  // below uses 1024.
  EXPECT_EQ(MathEx::FormatBytes(1250), "1.3 kb");
  EXPECT_EQ(MathEx::FormatBytes(-2500000), "-2.5 mb");
  EXPECT_EQ(MathEx::FormatBytesBinary(1024), "0.0 mb");
  EXPECT_EQ(MathEx::FormatBytesBinary(1 << 30), "1.0 gb");
}

TEST(MathEx, LinesCrossWithinTheirEndsOnly) {
  const Vector3 origin, right{4, 8, 0}, low{1, 0, -1}, high{1, 0, 3};
  bool crossing = false;
  // The crossing is found in x and z, and its height comes from the first segment: a quarter of
  // the way to (4, 8, 0) is y = 2.
  ExpectNear(MathEx::SegmentIntersectionPoint(origin, right, low, high, crossing), {1, 2, 0});
  EXPECT_TRUE(crossing);
  // The factor is measured along the first line: z runs from -1 to 3 and meets 0 after a quarter.
  EXPECT_EQ(MathEx::IntersectionFactor(low, high, origin, right), 0.25f);
  // Beyond the end of the second segment, but on its line.
  EXPECT_FALSE(MathEx::Intersects(origin, right, high, high + Vector3{0, 0, 1}));
  // This one takes a start and a direction for each line and treats both as endless, so it finds
  // the point that the segments above do not reach.
  ExpectNear(MathEx::IntersectionPointOptimized(origin, right, high, {0, 0, 1}), {1, 2, 0});
  // Parallel.
  EXPECT_EQ(MathEx::IntersectionPoint(low, high, origin, high - low, &crossing), low);
  EXPECT_FALSE(crossing);
  // Parallel lines have no factor, and -1 stands for that.
  EXPECT_EQ(MathEx::IntersectionFactor(low, high, origin, high - low), -1);

  EXPECT_EQ(MathEx::IntersectionByLineSegment({0, 0}, {4, 4}, {0, 4}, {4, 0}, crossing), (Vector2{2, 2}));
  EXPECT_TRUE(crossing);
  EXPECT_FALSE(MathEx::IntersectionByLineSegment({0, 0}, {1, 1}, {0, 4}, {4, 0}));
  EXPECT_FALSE(MathEx::IntersectionByLineSegment({0, 0}, {2, 2}, {0, 4}, {4, 0})); // only touches

  // Made of centre and size, so the box reaches from -1 to 1 on each axis.
  const Bounds box{{0, 0, 0}, {2, 2, 2}};
  EXPECT_TRUE(MathEx::LineIntersectsBounds(box, {-5, 0, 0}, {5, 0.5f, 0}));
  EXPECT_FALSE(MathEx::LineIntersectsBounds(box, {-5, 0, 0}, {-1.5f, 0, 0}));
  // On each single axis the ranges of segment and box overlap. Only x + y tells them apart: 2.5 on
  // the segment, at most 2 in the box.
  EXPECT_FALSE(MathEx::LineIntersectsBounds(box, {0, 2.5f, 0}, {2.5f, 0, 0})); // passes an edge
}

TEST(MathEx, TheNearestPointOfASegmentLiesOnIt) {
  const Vector3 a{0, 0, 0}, b{4, 4, 0};
  // The result is the squared distance: 2 beyond the end and 3 to the side give 4 + 9. A segment
  // of no length is treated as a point.
  EXPECT_EQ(MathEx::DistancePointSegment(6, 3, 0, 0, 4, 0), 4 + 9);
  EXPECT_EQ(MathEx::DistancePointSegment(3, 4, 0, 0, 0, 0), 25);
  // NearestPoint works on the endless line and goes past b, while the strict form stops at the
  // end.
  ExpectNear(MathEx::NearestPoint(a, b, {10, 0, 0}), {5, 5, 0});
  ExpectNear(MathEx::NearestPointStrict(a, b, {10, 0, 0}), b);
  // Nearness is judged by x and z alone, and the height is then that of the segment at x = 1.
  ExpectNear(MathEx::NearestPointStrictXZ(a, b, {1, 0, 5}), {1, 1, 0});
  ExpectNear(MathEx::ClosestPointOnTriangle(a, {4, 0, 0}, {0, 0, 4}, {1, 5, 1}), {1, 0, 1});
  ExpectNear(MathEx::ClosestPointOnTriangle(a, {4, 0, 0}, {0, 0, 4}, {4, 1, 4}), {2, 0, 2});
  // The three corners lie on one line, so the triangle has no area and the answer must come from
  // an edge.
  ExpectNear(MathEx::ClosestPointOnTriangle(a, {4, 0, 0}, {2, 0, 0}, {3, 1, 4}), {3, 0, 0});
}

TEST(MathEx, PolygonsLieOnTheGroundWhateverTheirHeight) {
  // The last corner, at z = 1, cuts a notch into the base. The hull below leaves it out and keeps
  // the heights of the other three.
  const std::vector<Vector3> arrow{{0, 0, 0}, {2, 1, 4}, {4, 0, 0}, {2, 0, 1}};
  EXPECT_TRUE(MathEx::ContainsPoint(arrow, {2, 9, 2}));
  EXPECT_FALSE(MathEx::ContainsPoint(arrow, {2, 0, 0.5f})); // in the notch
  EXPECT_TRUE(MathEx::ContainsPoint(arrow[0], arrow[1], arrow[2], {2, 0, 0}));
  EXPECT_FALSE(MathEx::ContainsPoint(arrow[0], arrow[1], arrow[2], {2, 0, -0.1f}));

  EXPECT_EQ(MathEx::ConvexHull(arrow), std::vector<Vector3>({{0, 0, 0}, {2, 1, 4}, {4, 0, 0}}));
  EXPECT_EQ(MathEx::ConvexHull({{1, 0, 1}, {1, 0, 1}}), std::vector<Vector3>({{1, 0, 1}}));
  EXPECT_TRUE(MathEx::ConvexHull({}).empty());

  // The distance between the outer points is 4000000000, more than an int32 holds, so the products
  // need wider numbers. The 5 in the middle point's height must not count.
  constexpr int32_t kFar = 2000000000;
  EXPECT_TRUE(MathEx::IsClockwise(Int3{0, 0, 0}, Int3{0, 0, 1}, Int3{1, 0, 0}));
  EXPECT_TRUE(MathEx::IsColinear(Int3{-kFar, 0, 0}, Int3{0, 5, 0}, Int3{kFar, 0, 0}));
  EXPECT_EQ(MathEx::Subdivide({{0, 0, 0}, {4, 0, 0}}, 2), std::vector<Vector3>({{0, 0, 0}, {2, 0, 0}, {4, 0, 0}}));
  EXPECT_EQ(MathEx::Subdivide({{0, 0, 0}, {4, 0, 0}}, 0), std::vector<Vector3>({{0, 0, 0}, {4, 0, 0}}));
}

TEST(MathEx, DrawsOnlyForAView) {
  // Static, so that the lambda below can use it without a capture.
  static std::vector<Vector3> ends;
  // Called while no DrawLine is set, when it has to do nothing. The count of 4 after the next call
  // shows that this one added no line.
  MathEx::DrawArea({}, {}, 2, 90);
  MathEx::DrawLine = [](Vector3, Vector3 to, Color) { ends.push_back(to); };
  MathEx::DrawArea({}, {}, 2, 90);
  ASSERT_EQ(ends.size(), 4u);
  ExpectNear(ends[0], {0, 0, 2});
  ExpectNear(ends[1], {-2, 0, 0});
  ExpectNear(ends[2], {2, 0, 0});
  ends.clear();
  MathEx::DrawAreaEx({}, {}, 1, 90, MathEx::kRed);
  EXPECT_EQ(ends.size(), 1u + 2 * 450);
  ends.clear();
  MathEx::DrawRect({}, {}, 1, 0.5f, 3);
  EXPECT_EQ(ends.size(), 4u + 100);
  ExpectNear(ends[0], {1, 0, 3.5f});
  // The hook outlives the test, so without this later drawing would go on filling the list.
  MathEx::DrawLine = nullptr;
}
