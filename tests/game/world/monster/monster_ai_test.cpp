// Monsters that think for themselves, where the client runs a map alone.
#include "game/world/monster/monster_ai.h"

#include "game/tables/skill_tables.h"
#include "game/world/registry/monster_mgr.h"
#include "tests/support/creature_test.h"
#include "tests/support/own_creatures.h"

using namespace orvane;

namespace {

class MonsterAITest : public CreatureTest {
protected:
  MonsterAITest() {
    CreatureSlots::Get().inSingleRoleFB = [] { return true; };
    LoadContentTable("skill");
    LoadTable("ClientSkill", TableRow<CClientSkillColumns>({{"id", "1001"}}));
  }

  CMonster& Wolf(Vector2 home) {
    const size_t before = GameMonsterMgr::GetInstance().Count();
    CreateMonster(1001, home, 0);
    EXPECT_EQ(GameMonsterMgr::GetInstance().Count(), before + 1);
    CMonster* wolf = nullptr;
    GameMonsterMgr::GetInstance().ForEach([&](CBiology& newest) { wolf = static_cast<CMonster*>(&newest); });
    EXPECT_TRUE(FramesUntil([&] { return wolf->IsBiologyNotified(); }));
    wolf->SetMoveSpeed(600);
    return *wolf;
  }
  static void Anger(CMonster& wolf, uint64_t attacker) {
    for (int i = 0; i < 2; i++) wolf.m_Enmity.FastFillEnmity(attacker, 500); // a first blow is only noted
  }
  float Distance(const CMonster& wolf) const { return (wolf.GetPos() - m_hero.place).Length(); }

  OwnCreatures m_heroes;
  StandingHero& m_hero = m_heroes.Put<StandingHero>();
};

} // namespace

TEST_F(MonsterAITest, ItGoesForWhoHitItAndThenHome) {
  m_hero.place = {12, 0, 0};
  CMonster& wolf = Wolf({2, 0});
  Live(6);
  EXPECT_NEAR(wolf.GetPos().x, 2, 0.2f) << "nobody has hurt it";

  Anger(wolf, 1);
  ASSERT_TRUE(FramesUntil([&] {
    Live(0.05f);
    return wolf.m_SkillCastInfo != nullptr;
  }));
  EXPECT_LE(Distance(wolf), wolf.GetCasterRange());
  EXPECT_EQ(wolf.m_SkillCastInfo->uSkillID, 1001u);
  EXPECT_EQ(wolf.m_SkillCastInfo->uTargetID, 1u);

  m_hero.isDead = true;
  wolf.RestoreBattling(0, 0);
  Live(8);
  EXPECT_NEAR(wolf.GetPos().x, 2, 1);
}

TEST_F(MonsterAITest, AllGoForTheCampAndThenForTheHero) {
  m_hero.place = {-15, 0, 0};
  GameMonsterMgr& monsters = GameMonsterMgr::GetInstance();
  monsters.m_nFBMonsterID = 1001;
  CMonster& camp = Wolf({20, 0});
  monsters.m_nFBMonsterID = 0;
  CMonster& wolf = Wolf({0, 0});
  const auto goesFor = [&](const CBiology& target) {
    return FramesUntil([&] {
      Live(0.05f);
      return wolf.Target() == &target;
    });
  };
  Live(6);
  EXPECT_TRUE(goesFor(camp));
  EXPECT_EQ(camp.Target(), nullptr);
  EXPECT_GT(wolf.GetPos().x, 5);

  camp.SetHp(0);
  wolf.ResetTarget();
  EXPECT_TRUE(goesFor(m_hero));
  EXPECT_FALSE(monsters.m_FBcbiology);
}
