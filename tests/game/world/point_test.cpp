// Whom the player means, and who is hit, is seen in the world.
#include "engine/config/globle_config.h"
#include "engine/resources/shader_manager.h"
#include "game/world/hero/game_point_mgr.h"
#include "game/world/hero/hero_body.h"
#include "game/world/player/player_mgr.h"
#include "game/world/registry/monster_mgr.h"
#include "tests/support/creature_test.h"

using namespace orvane;

namespace {

// Checks what the point manager makes visible on creatures: the mark on the chosen one and the
// outline on one who is hit. The fixture supplies the two ring effects, the outline material and
// the hero's body, which holds the target as well. The tests change a target or report a hit, then
// call Step to run the manager before they look. Live runs the creatures themselves, which is what
// gives them and their marks time to load.
class PointTest : public CreatureTest {
protected:
  PointTest() {
    for (const char* ring : {"vfx_guangquan01", "vfx_guangquan02"}) Model(eRT_Effect, ring, "<object name='ring'/>");
    PutBundle(
        "package.vxpak",
        {{"package.object", "<object name='p'><MaterialHolder arrMaterials='Outline'/></object>"}, {"Outline", ""}});
    ShaderManager::GetInstance().OnMaterialsLoaded(LoadNow(Describe(eRT_Material, "package")));
    GamePlayerMgr::GetInstance().CreateMaster<HeroBody>(1);
    GlobleConfig::m_bInitCsvOk = GlobleConfig::m_bInitResOk = true;
  }
  // Stands on the ground at {x, 10}. The cast is to a reference, so a creature of another type
  // throws instead of giving null.
  static CVisibleBiology& Wolf(float x) {
    const uint64_t id = CreateMonster(1001, {x, 10}, 0, -1);
    Live(0.3f);
    return dynamic_cast<CVisibleBiology&>(*FindBiology(id));
  }
  void Step(float seconds = 0.02f) { m_points.SingletonUpdate({0, seconds}); }
  static bool IsMarked(const CVisibleBiology& creature) { return creature.ModelOf(CVisibleBiology::TargetMark); }
  // Tells an outline by the presence of _RimColor in the renderer's shared material; its value
  // does not matter.
  static bool IsOutlined(const CVisibleBiology& creature) {
    const auto material = creature.GetEntity()->GetObject()->GetComponentBelow<Renderer>()->SharedMaterial();
    return material && material->colors.contains("_RimColor");
  }

  GamePointMgr& m_points = GamePointMgr::GetInstance();
};

} // namespace

TEST_F(PointTest, TheChosenOneBearsAMarkUntilHeIsGone) {
  CVisibleBiology &near = Wolf(10), &far = Wolf(20);
  m_points.SetTarget(&near);
  Step();
  HeroBody::Get()->ResetTarget(); // he sets out
  Step();
  EXPECT_TRUE(IsMarked(near));
  Live(0.3f);
  EXPECT_TRUE(near.ModelOf(CVisibleBiology::TargetMark)->GetObject()->IsBelow(near.GetEntity()->GetObject()));
  // Set on the hero's body and not through the manager, yet the mark has to move in the next step.
  HeroBody::Get()->SetTarget(&far); // whoever chose him
  Step();
  EXPECT_FALSE(IsMarked(near));
  EXPECT_TRUE(IsMarked(far));
  far.SetHide(true, true);
  Step();
  EXPECT_EQ(m_points.Target(), nullptr);
  EXPECT_FALSE(IsMarked(far));
}

TEST_F(PointTest, WhoNeverFightsCanBeChosen) {
  constexpr uint64_t kVillager = 20000000;
  CMonster* villager = GameMonsterMgr::GetInstance().Create(tEntity_Class_Monster, tEntity_Class_Monster, kVillager);
  villager->m_PropertyPublic.nHPCur = 9;
  // States the condition of the test: this one cannot be fought, and is accepted as target
  // nevertheless.
  EXPECT_FALSE(villager->CanBalance());
  m_points.SetTarget(villager);
  Step();
  EXPECT_EQ(m_points.Target(), villager);
}

TEST_F(PointTest, WhoIsHitFlashes) {
  CVisibleBiology& wolf = Wolf(10);
  m_points.ShowHit(wolf);
  Step(0.06f);
  EXPECT_TRUE(IsOutlined(wolf));
  // The second hit comes 0.06 seconds after the first. At 0.12 the outline still shows because its
  // time began again; another 0.06 later, 0.12 after the second hit, it is gone. One flash thus
  // lasts more than 0.06 and at most 0.12 seconds.
  m_points.ShowHit(wolf); // again: anew
  Step(0.06f);
  EXPECT_TRUE(IsOutlined(wolf));
  Step(0.06f);
  EXPECT_FALSE(IsOutlined(wolf));
}
