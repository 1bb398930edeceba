// The companion that walks beside the hero.
#include "game/world/pet/scene_pet.h"

#include "game/tables/pet_tables.h"
#include "tests/support/creature_test.h"

using namespace orvane;

namespace {

class ScenePetTest : public CreatureTest {
protected:
  ScenePetTest() {
    LoadTable(eTable_AttributePet_wz, TableRow<CAttributePet_wzColumns>(
                                          {{"APetID", "1"}, {"Name", "Fox"}, {"ResID", m_figure}, {"ResScale", "1"}}));
    m_hero.place = {10, 0, 20};
  }

  float Distance(const CAPet& pet) const { return (pet.GetPos() - m_hero.place).Length(); }

  GameAPetMgr& m_pets = GameAPetMgr::GetInstance();
  StandingHero m_hero;
};

} // namespace

TEST_F(ScenePetTest, ItStaysNearTheHero) {
  m_pets.Show(501, 1);
  const Ref<CAPet> pet = m_pets.Get(501);
  ASSERT_TRUE(pet);
  ASSERT_TRUE(FramesUntil([&] { return pet->IsBiologyNotified(); }));
  Live(1);
  EXPECT_NEAR((pet->GetPos() - Vector3{9.4f, 0, 19.4f}).Length(), 0, 0.1f);

  m_hero.place.x += 2; // still within reach
  Live(1);
  EXPECT_FALSE(pet->IsInState(StateID_Move));
  m_hero.place.x += 12;
  Live(0.8f);
  EXPECT_TRUE(pet->IsInState(StateID_Move));
  Live(6);
  EXPECT_FALSE(pet->IsInState(StateID_Move));
  EXPECT_NEAR(Distance(*pet), 1.5f, 0.5f);

  m_pets.Show(502, 1);
  EXPECT_FALSE(pet) << "there is one at most";
  EXPECT_EQ(m_pets.Count(), 1u);
  m_pets.Show(0, 0);
  EXPECT_EQ(m_pets.Count(), 0u);
}
