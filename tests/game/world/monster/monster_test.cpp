// What monsters bring along: a voice, a shadow, a copy for windows.
#include "game/world/monster/monster.h"

#include "game/world/registry/monster_mgr.h"
#include "tests/support/creature_test.h"
#include "tests/support/heard_sounds.h"

using namespace orvane;

namespace {

class MonsterTest : public CreatureTest {
protected:
  MonsterTest() {
    m_wolf = GameMonsterMgr::GetInstance().Get(CreateMonster(1001, {2, 3}, 0, 7));
    EXPECT_TRUE(m_wolf && FramesUntil([&] { return m_wolf->IsBiologyNotified(); }));
  }
  Ref<CMonster> m_wolf;
};

} // namespace

TEST_F(MonsterTest, ItsVoiceBelongsToItsModel) {
  const uint32_t cry = Put(eRT_Sound, "mus_wolf_dead", {{"mus_wolf_dead.wav", "-"}});
  StandingHero hero;
  m_wolf->DoStrike(hero);
  EXPECT_TRUE(HeardSounds().empty()) << "there is no such sound";
  m_wolf->SetHp(0);
  Live(0.1f);
  EXPECT_EQ(HeardSounds(), std::vector{cry});
}

TEST_F(MonsterTest, WindowsShareOneCopyOfIt) {
  const size_t before = m_entities.GetEntitysNum();
  DynamicEntity* copy = m_wolf->GetPhotoObject();
  ASSERT_TRUE(copy);
  EXPECT_EQ(m_wolf->GetPhotoObject(), copy);
  ASSERT_TRUE(FramesUntil([&] { return copy->IsNotified(); }));
  m_wolf->SetPos(8, 8, 0);
  EXPECT_NE(copy->GetPos().x, 8) << "it stays in its window";
  m_wolf->DestoryPhotoObject();
  EXPECT_EQ(m_entities.GetEntitysNum(), before);
}
