// Rays, overlaps, triggers, walking capsules and falling bodies.
#include "platform/clock.h"
#include "platform/collision/character_controller.h"
#include "platform/collision/collisions.h"
#include "platform/collision/rigid_body.h"
#include "platform/object_template.h"
#include "platform/scene.h"
#include "platform/scene_object.h"
#include "platform/single_instance.h"
#include "platform/world_components.h"

#include <gtest/gtest.h>
#include <random>

using namespace orvane;

namespace {

class CollisionTest : public testing::Test {
protected:
  ~CollisionTest() override { DestroySingleInstances(); }

  float Pick(float low, float high) { return std::uniform_real_distribution<float>(low, high)(m_random); }
  Vector3 PickPoint(float low, float high) { return {Pick(low, high), Pick(low, high), Pick(low, high)}; }

  static SceneObject* At(Vector3 place, int layer = 0, const char* name = "thing") {
    SceneObject* object = SceneObject::Create(name);
    object->SetPosition(place);
    object->SetLayer(layer);
    return object;
  }
  static WorldBoxCollider* AddBox(Vector3 center, Vector3 size, int layer = 0) {
    auto* box = At(center, layer)->AddComponent<WorldBoxCollider>();
    box->SetSize(size);
    return box;
  }
  static CharacterController* AddWalker(Vector3 feet) {
    auto* walker = At(feet)->AddComponent<CharacterController>();
    walker->SetRadius(0.4f);
    walker->SetHeight(1.8f);
    walker->SetCenter({0, 0.9f, 0});
    return walker;
  }
  static void Step(int steps) {
    Clock::GetInstance().SetManual();
    for (int i = 0; i < steps; i++) {
      Clock::GetInstance().StartFrame(0.0200001);
      Scene::GetInstance().StepFrame();
      Scene::GetInstance().EndFrame();
    }
  }

  // Boxes, capsules and bent ground, some of them turned and beyond the grid's repeat.
  void Fill(int count) {
    std::vector<float> heights(64 * 64);
    for (float& height : heights) height = Pick(0, 2);
    At({-32, -3, -32}, 30)->AddComponent<MeshCollider>()->SetMesh(CollisionMesh::FromHeights(heights, 64, 64));
    for (int i = 0; i < count; i++) {
      const Vector3 center{Pick(-40, 40) + (i % 10 ? 0.f : 512.f), Pick(-2, 10), Pick(-40, 40)};
      SceneObject* object = At(center, i % 8);
      if (i % 3) {
        object->SetRotation(Quaternion::FromEuler(PickPoint(0, 360)));
        object->AddComponent<WorldBoxCollider>()->SetSize(PickPoint(0.2f, 6));
      } else {
        auto* capsule = object->AddComponent<CapsuleCollider>();
        capsule->SetRadius(Pick(0.2f, 1));
        capsule->SetHeight(Pick(0.5f, 5));
      }
    }
  }

  std::mt19937 m_random{7};
};

// Goes along the ray by the distance to the shape, as far as nothing can be in between.
float MarchTo(const Shape& shape, Vector3 from, Vector3 along, float length) {
  float at = 0;
  for (int i = 0; i < 2000 && at < length; i++) {
    const Vector3 point = from + along * at;
    const float gap = (shape.Closest(point) - point).Length();
    if (gap < 1e-4f) return at;
    at += gap;
  }
  return -1;
}

class TouchListener : public Component {
public:
  std::vector<std::string> m_heard;
  void OnMessage(const Message& message) override {
    m_heard.push_back(std::string(message.operation) + " " + message.collider->Object().Name());
  }
};

} // namespace

TEST_F(CollisionTest, EveryShapeIsHitWhereItsSurfaceIs) {
  int hits = 0;
  for (int i = 0; i < 3000; i++) {
    Shape shape = Shape::MakeCapsule(PickPoint(-2, 2), Pick(0.2f, 2), Pick(0.1f, 6));
    if (i % 2) {
      const Quaternion turn = Quaternion::FromEuler(PickPoint(0, 360));
      shape = {.kind = Shape::Box,
               .center = PickPoint(-2, 2),
               .half = PickPoint(0.1f, 3),
               .axes = {turn * Vector3{1, 0, 0}, turn * Vector3{0, 1, 0}, turn * Vector3{0, 0, 1}}};
    }
    const Vector3 from = PickPoint(-8, 8), along = (PickPoint(-3, 3) - from).Normalized();
    if (shape.Closest(from) == from) continue;
    const float expected = MarchTo(shape, from, along, 20);
    SurfaceHit hit;
    const bool met = shape.Hit({from, along}, 20, hit);
    if (!met && expected >= 0) { // only a graze may differ
      const Vector3 middle = from + along * (expected + 0.02f);
      EXPECT_GT((shape.Closest(middle) - middle).Length(), 0) << i;
      continue;
    }
    if (!met) continue;
    hits++;
    ASSERT_NEAR(hit.distance, expected, 0.02f) << i;
    ASSERT_LT(Dot(hit.normal, along), 0.001f) << i;
    ASSERT_NEAR(hit.normal.Length(), 1, 1e-3f) << i;
  }
  EXPECT_GT(hits, 700);
}

TEST_F(CollisionTest, TheGridFindsWhatASearchThroughAllFinds) {
  Fill(400);
  std::vector<Collider*> all;
  for (SceneObject* root : Scene::GetInstance().Roots())
    for (Collider* collider : root->GetComponentsBelow<Collider>()) all.push_back(collider);
  int hits = 0;
  for (int i = 0; i < 4000; i++) {
    Vector3 from = PickPoint(-60, 60), along = (PickPoint(-20, 20) - from).Normalized();
    if (i % 4 == 0) along = {0, -1, 0}, from.y = 50;
    if (i % 8 == 0) from = {std::round(from.x / 4) * 4, 50, std::round(from.z / 4) * 4}; // along the cells' borders
    const uint32_t layers = i % 3 ? ~0u : 0x40000003;
    size_t expected = 0;
    float nearest = 700;
    for (const Collider* collider : all) {
      SurfaceHit hit;
      if (!(layers >> collider->Object().Layer() & 1) || !collider->WorldShape().Hit({from, along}, 700, hit)) continue;
      expected++;
      nearest = std::min(nearest, hit.distance);
    }
    const auto first = Collisions::GetInstance().FirstHit(from, along, 700, layers);
    ASSERT_EQ(first.has_value(), expected > 0) << i;
    ASSERT_EQ(Collisions::GetInstance().AllHits(from, along, 700, layers).size(), expected) << i;
    if (first) {
      ASSERT_NEAR(first->distance, nearest, 0.02f) << i;
    }
    hits += first.has_value();
  }
  EXPECT_GT(hits, 2000);
}

TEST_F(CollisionTest, RaysFollowWhatMovesAndForgetWhatIsGone) {
  SceneObject* parent = At({0, 0, 0});
  SceneObject* child = SceneObject::Create("child", parent);
  child->SetLocalPosition({10, 0, 0});
  Collider* box = child->AddComponent<WorldBoxCollider>();
  const auto hitAt = [](float x) {
    const auto hit = Collisions::GetInstance().FirstHit({x, 10, 0}, {0, -1, 0}, 20);
    return hit ? hit->collider : nullptr;
  };
  EXPECT_EQ(hitAt(10), box);
  parent->SetPosition({100, 0, 0});
  EXPECT_EQ(hitAt(10), nullptr);
  EXPECT_EQ(hitAt(110), box);
  child->SetParent(nullptr, false);
  EXPECT_EQ(hitAt(10), box);
  box->SetEnabled(false);
  EXPECT_EQ(hitAt(10), nullptr);
  box->SetEnabled(true);
  EXPECT_EQ(hitAt(10), box);
  child->SetPosition({std::nanf(""), 0, 0});
  EXPECT_EQ(hitAt(10), nullptr);
  child->SetPosition({-7, 0, 0});
  EXPECT_EQ(hitAt(-7), box);
  child->Destroy();
  Step(1);
  EXPECT_EQ(hitAt(-7), nullptr);
}

TEST_F(CollisionTest, ATriggerTellsBothWhoEntersAndLeaves) {
  auto* zone = AddBox({0, 1, 0}, {4, 2, 4});
  zone->SetTrigger(true);
  zone->Object().SetName("zone");
  AddBox({1, 1, 1}, {1, 1, 1}); // a prop that stands in it
  TouchListener* zoneHears = zone->Object().AddComponent<TouchListener>();
  CharacterController* walker = AddWalker({5, 0, 0});
  walker->Object().SetName("walker");
  TouchListener* walkerHears = walker->Object().AddComponent<TouchListener>();
  using Heard = std::vector<std::string>;
  Step(1);
  EXPECT_EQ(zoneHears->m_heard, Heard());
  walker->Object().SetPosition({1, 0, 0});
  Step(3);
  EXPECT_EQ(zoneHears->m_heard, Heard({"OnTriggerEnter walker"}));
  EXPECT_EQ(walkerHears->m_heard, Heard({"OnTriggerEnter zone"}));
  walker->Object().SetActive(false);
  Step(1);
  EXPECT_EQ(zoneHears->m_heard.size(), 2u);
  EXPECT_EQ(zoneHears->m_heard.back(), "OnTriggerLeave walker");
}

TEST_F(CollisionTest, AWalkerClimbsStepsStopsAtWallsAndFallsToTheGround) {
  AddBox({0, -0.5f, 0}, {40, 1, 40}, 30);
  AddBox({5, 0.1f, 0}, {4, 0.2f, 4}); // a step from x = 3 on
  AddBox({10, 1, 0}, {0.1f, 2, 20});  // a thin wall
  AddWalker({5, 0, 0});               // others do not stand in the way
  CharacterController* walker = AddWalker({0, 0, 0});
  const auto place = [&] { return walker->Object().Position(); };
  walker->Move({5, -9.81f, 0});
  EXPECT_NEAR(place().x, 5, 0.01f);
  EXPECT_NEAR(place().y, 0.2f, 0.01f);
  EXPECT_TRUE(walker->Grounded());
  walker->Move({20, -9.81f, 3}); // in one long move
  EXPECT_NEAR(place().x, 10 - 0.05f - 0.4f, 0.02f);
  EXPECT_NEAR(place().y, 0, 0.01f);
  EXPECT_NEAR(place().z, 3, 0.3f) << "it slides along the wall";
  walker->Object().SetPosition({0, 5, 0});
  walker->Move({0, -2, 0});
  EXPECT_NEAR(place().y, 3, 0.01f);
  EXPECT_FALSE(walker->Grounded());
  walker->Move({0, -9.81f, 0});
  EXPECT_NEAR(place().y, 0, 0.01f);
}

TEST_F(CollisionTest, RandomWalksNeverEndInsideAWall) {
  AddBox({0, -0.5f, 0}, {200, 1, 200}, 30);
  std::vector<Shape> walls;
  for (int i = 0; i < 60; i++) {
    auto* wall = AddBox({Pick(-15, 15), 2, Pick(-15, 15)}, {Pick(0.3f, 4), 4, Pick(0.3f, 4)});
    wall->Object().SetRotation(Quaternion::FromYaw(Pick(0, 360)));
    walls.push_back(wall->WorldShape());
  }
  const auto depth = [&](Vector3 feet) { // into the nearest wall
    float deepest = 0;
    const Vector3 middle = feet + Vector3{0, 0.9f, 0};
    for (const Shape& wall : walls) deepest = std::max(deepest, 0.4f - (wall.Closest(middle) - middle).Length());
    return deepest;
  };
  int inside = 0, moves = 0;
  for (int i = 0; i < 40; i++) {
    CharacterController* walker = AddWalker({Pick(-15, 15), 0, Pick(-15, 15)});
    if (depth(walker->Object().Position()) > 0) continue;
    for (int j = 0; j < 50; j++, moves++) {
      walker->Move({Pick(-1.5f, 1.5f), -0.2f, Pick(-1.5f, 1.5f)});
      ASSERT_NEAR(walker->Object().Position().y, 0, 0.02f);
      inside += depth(walker->Object().Position()) > 0.1f;
    }
  }
  EXPECT_GT(moves, 500);
  EXPECT_LT(inside, moves / 200) << "of " << moves; // only where two walls meet at a sharp angle
}

TEST_F(CollisionTest, ABodyFliesFallsAndComesToRest) {
  AddBox({0, -0.5f, 0}, {100, 1, 100}, 30);
  SceneObject* object = At({0, 3, 0});
  object->AddComponent<WorldBoxCollider>()->SetSize({0.6f, 0.6f, 0.6f});
  RigidBody* body = object->AddComponent<RigidBody>();
  body->m_mass = 2;
  body->AddImpulse({8, 0, 0});
  Step(20);
  EXPECT_NEAR(object->Position().x, 1.6f, 0.05f);
  EXPECT_LT(object->Position().y, 2.5f);
  Step(200);
  EXPECT_TRUE(body->Sleeping());
  EXPECT_NEAR(object->Position().y, 0.3f, 0.02f);
  EXPECT_GT(object->Position().x, 2.5f);
  const Vector3 rest = object->Position();
  body->m_constraints = RigidBody::FreezeAll;
  body->AddImpulse({50, 50, 50});
  Step(5);
  EXPECT_EQ(object->Position(), rest);
}

TEST_F(CollisionTest, ShapesComeFromTemplates) {
  RegisterWorldComponents();
  const auto data = ParseTemplate(R"(<object position="5 0 0" scale="2 2 2">
      <CharacterController center="0 1 0" radius="0.3" height="2" stepOffset="0.5"/>
      <object name="zone"><WorldBoxCollider center="0 1 0" size="1 2 3" trigger="true"/></object></object>)");
  SceneObject* object = BuildTemplate(*data);
  const auto* controller = object->GetComponent<CharacterController>();
  EXPECT_EQ(controller->StepOffset(), 0.5f);
  EXPECT_EQ(controller->WorldBounds().center, Vector3(5, 2, 0));
  EXPECT_NEAR(controller->WorldBounds().size.x, 1.2f, 1e-5f);
  const auto* box = object->GetComponentBelow<WorldBoxCollider>();
  EXPECT_TRUE(box->Trigger());
  EXPECT_EQ(box->WorldBounds(), Bounds({5, 2, 0}, {2, 4, 6}));
}
