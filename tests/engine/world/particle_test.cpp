// Effects: how recipes are stored, what they look like at a moment, and what they do to the figure that they are on.
#include "engine/world/effect_object.h"
#include "engine/world/particle_effect.h"
#include "platform/object_template.h"
#include "tests/support/world_test.h"

using namespace orvane;

namespace {

ParticlePart Part(ParticlePart::Kind kind, float life) {
  ParticlePart part;
  part.kind = kind;
  part.pictures = 1;
  part.picture[0] = {0, 0, 0.5f, 0.5f};
  part.time.life = {life, life};
  part.brush.pull = 0.1f;
  part.curve.radius = {1, 1};
  part.curve.angle = {0, 180};
  return part;
}

std::vector<InkCorner> Paint(const ParticlePart& part, const ParticleMoment& moment) {
  std::vector<InkCorner> corners;
  PaintParticles({1, 1, {part}}, moment, {}, {}, corners);
  EXPECT_EQ(corners.size() % 4, 0u);
  return corners;
}

// The widest reach to the right, which a half circle grows to and leaves again.
float Reach(const std::vector<InkCorner>& corners) {
  float reach = 0;
  for (const InkCorner& corner : corners) reach = std::max(reach, corner.position.x);
  return reach;
}

class ParticleEffectTest : public WorldTest {
protected:
  ParticleEffectTest() { RegisterComponent<ParticleEffect>("ParticleEffect"); }

  // An effect whose one part is this.
  uint32_t Effect(const ParticlePart& part) {
    return Model(eRT_Effect, "vfx_test", "<object name='vfx_test'> <ParticleEffect recipe='fx_test'/> </object>",
                 {{"fx_test.effect", WriteParticleRecipe({1, 1, {part}})}});
  }
};

} // namespace

TEST(Particles, DamagedRecipesAreRefused) {
  const std::string good =
      WriteParticleRecipe({2, 1.5f, {Part(ParticlePart::Cards, 1), Part(ParticlePart::Stroke, 2)}});
  const auto read = ReadParticleRecipe(good);
  ASSERT_TRUE(read);
  EXPECT_EQ(read->size, 2);
  EXPECT_EQ(read->parts.at(1).time.life.to, 2);

  ParticlePart wrong = Part(ParticlePart::Cards, 1);
  wrong.pictures = ParticlePart::kMostPictures + 1;
  for (const std::string& bad : {std::string(), good.substr(0, good.size() - 1), WriteParticleRecipe({1, 1, {wrong}})})
    EXPECT_FALSE(ReadParticleRecipe(bad));
}

TEST(Particles, AStrokeIsDrawnStaysAndDries) {
  const ParticlePart stroke = Part(ParticlePart::Stroke, 1);
  EXPECT_LT(Reach(Paint(stroke, {.age = 0.005f})), Reach(Paint(stroke, {.age = 0.1f})) * 0.8f);
  EXPECT_EQ(Paint(stroke, {.age = 0.1f}).front().dried, 0);
  EXPECT_GT(Paint(stroke, {.age = 0.9f}).front().dried, 100);
  EXPECT_TRUE(Paint(stroke, {.age = 1.2f}).empty());
}

TEST(Particles, WhatStaysDriesOnceItIsStopped) {
  for (const ParticlePart::Kind kind : {ParticlePart::Stroke, ParticlePart::Cards}) {
    const ParticlePart part = Part(kind, 0);
    EXPECT_EQ(Paint(part, {.age = 50}).front().dried, 0);
    EXPECT_GT(Paint(part, {.age = 50.2f, .stopped = 50}).front().dried, 60);
    EXPECT_TRUE(Paint(part, {.age = 51, .stopped = 50}).empty());
    EXPECT_TRUE(Paint(part, {.age = 5, .stopped = -1}).empty());
  }
}

TEST(Particles, AMomentNeedsNoneBeforeIt) {
  ParticlePart cards = Part(ParticlePart::Cards, 1);
  cards.count = 20;
  cards.motion.outward = {1, 3};
  const auto places = [&](int seed) {
    std::vector<Vector3> found;
    for (const InkCorner& corner : Paint(cards, {.age = 0.5f, .seed = seed})) found.push_back(corner.position);
    return found;
  };
  EXPECT_EQ(places(3).size(), 80u);
  EXPECT_EQ(places(3), places(3));
  EXPECT_NE(places(3), places(4));
}

TEST_F(ParticleEffectTest, OnAFigureItStandsAtItsFeetAndColoursIt) {
  const uint32_t body = Model(eRT_Model, "mdl_body",
                              "<object name='body'> <SkinnedRenderer/> <Animator/>"
                              " <object name='Bind_bone' position='0 1.2 0'/> </object>");
  auto* entity = Make<DynamicEntity>(eDynamicEntity, Info(body));
  entity->GetObject()->SetPosition({5, 0, 0});
  ParticlePart tint = Part(ParticlePart::Figure, 1);
  tint.paint.hold = 0.8f;
  tint.core = {255, 0, 0};
  EffectData row;
  row.nResID = Effect(tint);
  BindEffectObject effect(1, &row);
  ASSERT_TRUE(effect.Init(false));
  effect.Bind(entity->GetObject()->Child("Bind_bone"), entity);
  const auto* figure = entity->GetObject()->GetComponent<MeshRenderer>();
  ASSERT_TRUE(FramesUntil([&] { return figure->GetTouch().color.a > 0.9f; }));
  EXPECT_EQ(figure->GetTouch().color.r, 1);

  m_entities.DeleteEntity(effect.GetUID(), false);
  Frame();
  EXPECT_EQ(figure->GetTouch(), Renderer::Touch());
}

TEST_F(ParticleEffectTest, IsAsLargeAsItsEntity) {
  EffectData row;
  row.nResID = Effect(Part(ParticlePart::Stroke, 0));
  EffectObject effect(1, &row);
  effect.SetScale({2, 1, 2});
  ASSERT_TRUE(effect.Init(false));
  ASSERT_TRUE(FramesUntil([&] { return effect.GetEntity()->IsInited(); }));
  for (int i = 0; i < 30; i++) Frame();
  std::vector<InkCorner> corners;
  const auto* drawn = effect.GetEntity()->GetObject()->GetComponent<ParticleEffect>();
  drawn->AddInk({}, corners);
  EXPECT_NEAR(Reach(corners), 2, 0.15f);
}
