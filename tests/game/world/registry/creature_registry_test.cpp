// How creatures come, are found and go, whatever happens in the middle of a pass.
#include "game/world/registry/creature_registry.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

// Checks what a registry promises while creatures come and go, above all in the middle of an
// update pass. A Figure counts its updates and runs act in each, which lets a test make or remove
// creatures from inside the pass. Crowd makes Figures and lets only number 1 stay in a native
// clean-up. The monsters and players are separate registries, but the static functions of
// CreatureRegistry reach both.
struct Figure : CBiology {
  Figure(uint64_t id, std::string name) : CBiology(id) { m_Name = std::move(name); }
  void Update(float, float) override {
    updates++;
    if (act) act();
  }
  bool IsDied() const override { return false; }
  int updates = 0;
  std::function<void()> act;
};

struct Crowd : CreatureRegistry {
  using CreatureRegistry::CreatureRegistry;
  Figure* Create(uint64_t uid, std::string name = "") { return Make<Figure>(uid, uid, std::move(name)); }
  bool Stays(const CBiology& creature, bool bNative) const override { return bNative && creature.GetUid() == 1; }
  // The order is that of ForEach, which shows the places the creatures hold.
  std::vector<uint64_t> Ids() const {
    std::vector<uint64_t> ids;
    ForEach([&](CBiology& creature) { ids.push_back(creature.GetUid()); });
    return ids;
  }
};

struct CreatureRegistryTest : testing::Test {
  ~CreatureRegistryTest() override {
    players.CleanUp(false);
    monsters.CleanUp(false);
  }
  Crowd monsters{CreatureRegistry::Monsters}, players{CreatureRegistry::Players};
};

} // namespace

TEST_F(CreatureRegistryTest, PlayersAnswerToANumberThatAMonsterHasToo) {
  Figure* monster = monsters.Create(501, "Wolf");
  EXPECT_EQ(monsters.Create(501), monster);
  EXPECT_EQ(CreatureRegistry::FindBiology(501), monster);
  Figure* player = players.Create(501, "Li");
  // The common lookup prefers the player, while each registry's own Find stays with its kind.
  EXPECT_EQ(CreatureRegistry::FindBiology(501), player);
  EXPECT_EQ(monsters.Find(501), monster);
  EXPECT_EQ(CreatureRegistry::FindBiologyByName("wOLF"), monster);
  EXPECT_EQ(CreatureRegistry::FindBiologyByName(""), nullptr);

  // Only marks the player. The pass removes him, and the number then leads to the monster again.
  player->SetKilled(true);
  CreatureRegistry::UpdateAll(0, 0);
  EXPECT_EQ(CreatureRegistry::FindBiology(501), monster);
}

TEST_F(CreatureRegistryTest, AMarkedOneIsUpdatedOnceMoreAndItsPlaceIsTakenFirst) {
  for (uint64_t id : {1, 2, 3, 4}) monsters.Create(id);
  int updates = 0;
  // A Ref becomes empty when its creature goes, so it can be asked after the removal, when a plain
  // pointer could not.
  const Ref<CBiology> second = monsters.Find(2);
  monsters.Find<Figure>(2)->act = [&] { updates++; };
  for (uint64_t id : {2, 3}) monsters.Find(id)->SetKilled(true);
  CreatureRegistry::UpdateAll(0, 0);
  EXPECT_EQ(updates, 1);
  EXPECT_FALSE(second);
  EXPECT_EQ(monsters.Count(), 2u);
  for (uint64_t id : {5, 6, 7}) monsters.Create(id);
  // Numbers 2 and 3 left the second and third place free. The place freed last is filled first: 5
  // takes the third, 6 the second, and 7 finds none free and goes to the end.
  EXPECT_EQ(monsters.Ids(), (std::vector<uint64_t>{1, 6, 5, 4, 7}));
}

TEST_F(CreatureRegistryTest, AnUpdateMayMakeCreaturesAndSendAllAway) {
  for (uint64_t id : {1, 2, 3}) monsters.Create(id);
  const Ref<CBiology> third = monsters.Find(3);
  auto* second = monsters.Find<Figure>(2);
  second->act = [&] {
    monsters.Create(8);
    // Called while number 2 is being updated. Numbers 2, 3 and the new 8 are sent away and 1
    // stays, as Stays decides. Number 9 comes after the clean-up and is therefore kept.
    CreatureRegistry::CleanUpAll(true);
    monsters.Create(9);
    EXPECT_FALSE(third);
    EXPECT_EQ(second->updates, 1) << "it still stands while it runs";
  };
  CreatureRegistry::UpdateAll(0, 0);
  EXPECT_EQ(monsters.Ids(), (std::vector<uint64_t>{1, 9}));
  EXPECT_EQ(monsters.Find<Figure>(9)->updates, 0) << "it came during the pass";
}
