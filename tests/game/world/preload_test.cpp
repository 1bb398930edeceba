// What is made ready before a fight.
#include "game/world/preload.h"

#include "game/tables/skill_tables.h"
#include "tests/game/tables/table_test.h"

using namespace orvane;

using PreloadingTest = TableTest;

// Skill 1001 gives 2001, with -1 where the other effect would stand. Skill 5 has no row and adds
// nothing. Skill 1000 names 2100 and again 2001, which is not listed twice.
TEST_F(PreloadingTest, AnEffectOfTwoSkillsIsLoadedOnce) {
  LoadTable(
      "ClientSkill",
      TableRow<CClientSkillColumns>(
          {{"id", "1000"}, {"HitPointFeedback0", "attack01:2100:Swing:HitPoint/2001/attacked/1*0*0.5/0/11:0"}}) +
          TableRow<CClientSkillColumns>(
              {{"id", "1001"}, {"HitPointFeedback0", "attack02:-1:HitPoint:HitPoint/2001/attacked/1*0*0.5/0/11"}}));
  EXPECT_EQ(EffectsOf(std::vector<uint32_t>{1001, 5, 1000}), (std::vector<uint32_t>{2001, 2100}));
}
