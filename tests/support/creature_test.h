// Tests of creatures that live in a scene: ground with a navigation mesh, a figure that can walk, and a wolf, row 1001
// of the monsters.
#pragma once
#include "game/slots/creature_slots.h"
#include "game/tables/creature_tables.h"
#include "game/world/registry/biologies.h"
#include "game/world/registry/creature_registry.h"
#include "platform/animation/motion.h"
#include "platform/navigation/navigation.h"
#include "tests/support/standing_hero.h"
#include "tests/support/table_rows.h"
#include "tests/support/world_test.h"

namespace orvane {

// Puts the pieces of a living creature together on top of the world test; Live then moves world
// and creatures on in small steps.
class CreatureTest : public WorldTest {
protected:
  // The order matters: the figure's resource id must be known before the monster row is written,
  // since the row names it as ResID. The navigation mesh is built last, from what lies on layer 30
  // of the ground.
  CreatureTest() {
    ObjectState::RegisterAllStateFunc();
    m_figure = std::to_string(
        Model(eRT_Model, "skn_wolf",
              "<object name='wolf'> <SkinnedRenderer/> <NavAgent speed='4'/> <MotionPlayer motions='wolf'/>"
              " <CharacterController radius='0.4' height='1' center='0 0.5 0'/> <object name='Root_node'/> </object>",
              {{"wolf.motions", WriteMotions({{"stand", 1, true, {}, {}}, {"die", 0.5f, false, {}, {}}})}}));
    LoadTable("Monster", TableRow<CMonsterColumns>({{"MonsterID", "1001"},
                                                    {"MonsterName", "Wolf"},
                                                    {"ResID", m_figure},
                                                    {"Level", "3"},
                                                    {"SkillID", "1001*1*100"},
                                                    {"Hp", "140"},
                                                    {"BodyModify", "1"}}));
    StandOn(0);
    Navigation::GetInstance().Add(BuildNavMesh(CollectNavGround(*m_ground, 1u << 30)));
  }
  // Runs before the destructors of the base classes, so the creatures go while the world's fixture
  // still stands.
  ~CreatureTest() override { CleanBiologyManager(false); }

  // Runs whole steps of 0.05 seconds, so Live(0.12) makes three and Live(0) none. Creatures are
  // updated after the frame, with the time that it set.
  static void Live(float seconds) {
    for (float passed = 0; passed < seconds; passed += 0.05f) {
      Frame(0.05);
      const Clock& clock = Clock::GetInstance();
      CreatureRegistry::UpdateAll(clock.Time(), clock.Delta());
    }
  }

  std::string m_figure; // its resource
};

} // namespace orvane
