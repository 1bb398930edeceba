// The effects of the world: how long they live, who hears of their end, and bullets.
#include "engine/world/effect_object.h"
#include "game/world/creature/visible_biology.h"
#include "game/world/effects/bullets.h"
#include "game/world/effects/creature_effects.h"
#include "game/world/effects/game_effect_mgr.h"
#include "tests/support/own_creatures.h"
#include "tests/support/table_rows.h"
#include "tests/support/world_test.h"

using namespace orvane;

namespace {

class Rider : public CVisibleBiology {
public:
  Rider(uint64_t id, Vector3 place) : CVisibleBiology(id), m_place(place) {}
  bool InitConfigureAndChangeModel() override { return true; }
  bool IsDied() const override { return false; }
  uint32_t GetHp() const override { return 10; }
  Vector3 GetPos() const override { return m_place; }
  void Ride(uint32_t resource) { CreateBody(eBoneEntity, resource); }

private:
  Vector3 m_place;
};

constexpr uint32_t kEnds = 1, kStays = 2; // rows of the table

class EffectMgrTest : public WorldTest {
protected:
  EffectMgrTest() {
    const std::string flash = std::to_string(Model(eRT_Effect, "vfx_flash", "<object name='flash'/>"));
    const std::string aura = std::to_string(Model(eRT_Effect, "vfx_aura", "<object name='aura'/>"));
    LoadTable("Effect", "1," + flash + ",闪,1,3,,,0,\n2," + aura + ",光,2,0,Bind_bone,Bind_bone,0,\n");
  }
  ~EffectMgrTest() override {
    m_effects.UnInitModule();
    m_caster.Destroy();
  }

  void Pass(float seconds, int steps = 1) {
    for (int i = 0; i < steps; i++) {
      Frame(seconds);
      m_effects.SingletonUpdate({0, seconds});
      m_effects.SingletonAfterUpdate({0, seconds});
    }
  }

  GameEffectMgr& m_effects = GameEffectMgr::GetInstance();
  OwnCreatures m_casters, m_targets;
  Rider &m_caster = m_casters.Put<Rider>(uint64_t{7}, Vector3{}),
        &m_target = m_targets.Put<Rider>(uint64_t{8}, Vector3{15, 0, 0});
};

} // namespace

TEST_F(EffectMgrTest, EffectsLiveAsLongAsTheirRowOrTheirMakerSays) {
  const uint32_t row = m_effects.CreateEffect(kEnds, 0), brief = m_effects.CreateEffect(kEnds, 1.5f),
                 stays = m_effects.CreateEffect(kStays, 0);
  EXPECT_EQ(m_effects.PrintEffects(), "vfx_flash:2,vfx_aura:1");
  std::vector<uint32_t> gone;
  for (const uint32_t handle : {row, brief, stays})
    m_effects.m_EffectDestoryEvent[handle] = [&](uint32_t which) { gone.push_back(which); };
  Pass(1, 2);
  EXPECT_TRUE(gone.empty());
  Pass(0.1f);
  EXPECT_EQ(gone, std::vector{brief});
  Pass(1, 20);
  EXPECT_EQ(gone, (std::vector{brief, row}));

  m_effects.DeleteEffect(stays);
  m_effects.DeleteEffect(stays);
  EXPECT_TRUE(m_effects.GetEffect(stays)) << "until the end of the frame";
  m_effects.AddEffect(stays, nullptr);
  m_effects.SingletonAfterUpdate({});
  EXPECT_FALSE(m_effects.GetEffect(stays));
  EXPECT_EQ(gone.size(), 3u);
  EXPECT_FALSE(m_entities.GetEntity(stays, false));
  EXPECT_EQ(m_effects.PrintEffects(), "");
}

TEST_F(EffectMgrTest, NothingIsMadeForAnUnknownRowOrCreature) {
  EXPECT_EQ(m_effects.CreateEffect(99, 0), 0u);
  EXPECT_TRUE(m_log.Has("Effect not found! ID:99"));
  EXPECT_EQ(m_effects.CreateBindEffect(kEnds, uint64_t{12345}, 0, 1, 1), 0u);
  EXPECT_EQ(m_effects.PrintEffects(), "");
}

TEST_F(EffectMgrTest, AllGoAtOnceOrAtTheEndOfTheFrame) {
  const uint32_t first = m_effects.CreateEffect(kStays, {1, 2, 3}, {}, 0);
  m_effects.DeleteAllEffect(true);
  EXPECT_TRUE(m_effects.GetEffect(first));
  m_effects.SingletonAfterUpdate({});
  EXPECT_FALSE(m_effects.GetEffect(first));
  const uint32_t second = m_effects.CreateEffect(kStays, 0);
  m_effects.DeleteAllEffect(false);
  EXPECT_FALSE(m_effects.GetEffect(second));
}

TEST_F(EffectMgrTest, EffectsOnACreatureEndWithIt) {
  m_caster.Ride(Model(eRT_Model, "mdl_man", "<object name='man'> <object name='Bind_bone'/> </object>"));
  ASSERT_TRUE(FramesUntil([&] { return m_caster.IsInited(); }));
  const uint32_t aura = CreatureEffects::Bind(kStays, m_caster);
  ASSERT_TRUE(m_effects.GetEffect(aura));
  const SceneObject* bone = m_caster.ModelOf(CVisibleBiology::Body)->GetBind("Bind_bone");
  ASSERT_TRUE(bone && FramesUntil([&] { return !bone->Children().empty(); }));
  m_caster.Destroy();
  Pass(0.1f);
  EXPECT_FALSE(m_effects.GetEffect(aura));
}

TEST_F(EffectMgrTest, ABulletHitsOnceWhenItArrives) {
  m_caster.m_SkillCastInfo = std::make_shared<SkillCastInfo>();
  m_caster.m_Targets = {&m_target};
  int hits = 0;
  const auto hit = [&](CBiology& caster, CBiology& target) { hits += &caster == &m_caster && &target == &m_target; };
  CreatureEffects::Shoot(kEnds, m_caster, 0, hit); // at its usual speed
  EXPECT_EQ(m_effects.PrintEffects(), "vfx_flash:1");
  Pass(0.1f, 4);
  EXPECT_EQ(hits, 0);
  Pass(0.1f, 3);
  EXPECT_EQ(hits, 1);
  EXPECT_EQ(m_effects.PrintEffects(), "");

  CreatureEffects::Shoot(kEnds, m_caster, 10, hit);
  Pass(0.1f, 3);
  m_targets.CleanUp(false); // it has died meanwhile
  Pass(0.1f, 30);
  EXPECT_EQ(hits, 1);
  EXPECT_EQ(m_effects.PrintEffects(), "");
}

TEST_F(EffectMgrTest, WithoutATargetABulletFliesAhead) {
  CreatureEffects::Shoot(kStays, m_caster, 10, {});
  Pass(0.1f, 19);
  EXPECT_EQ(m_effects.PrintEffects(), "vfx_aura:1");
  Pass(0.1f, 4);
  EXPECT_EQ(m_effects.PrintEffects(), "");
}
