// Without a server: the hero comes into the world by himself, and fights there.
#include "engine/config/globle_config.h"
#include "game/core/game_main.h"
#include "game/slots/world_slots.h"
#include "game/ui/logic.h"
#include "game/ui/window_ids/everywhere.h"
#include "game/world/fight/creature_fight.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "game/world/registry/monster_mgr.h"
#include "tests/support/log_capture.h"
#include "tests/support/places.h"
#include "tests/support/temp_folders.h"
#include "tests/support/whole_client.h"

#include <gtest/gtest.h>

using namespace orvane;

namespace {

struct LocalVersionTest : testing::Test {
  LocalVersionTest() {
    GlobleConfig::LocalVersion = true;
    m_client.emplace(1, InBuild("content")); // where nobody listens
    EXPECT_TRUE(FramesUntil(60, [] { return Monster() && Monster()->IsInited(); }));
  }

  bool FramesUntil(float seconds, const std::function<bool()>& condition) {
    const float end = Clock::GetInstance().RealTime() + seconds;
    while (!condition() && Clock::GetInstance().RealTime() < end) m_client->Frame();
    return condition();
  }
  static CMonster* Monster() {
    return GameMonsterMgr::GetInstance().First<CMonster>([](const CMonster&) { return true; });
  }

  const TempFolders m_folders;
  const LogCapture m_log;
  std::optional<Client> m_client;
};

} // namespace

TEST_F(LocalVersionTest, HeStandsBesideAMonster) {
  ASSERT_TRUE(HeroBody::Get() && Monster());
  EXPECT_LT((HeroBody::Get()->GetPos() - Monster()->GetPos()).Length(), 8);
  for (const eAllUIs window : {eUI_Login, eUI_WZ_GameMain})
    EXPECT_FALSE(FindLogic(window)->IsShow()) << "nobody would answer there";
}

TEST_F(LocalVersionTest, TheyFightUntilOneIsDeadAndThenAgain) {
  ASSERT_TRUE(HeroBody::Get() && Monster());
  HeroBody& hero = *HeroBody::Get();
  const Ref<CMonster> first = Monster();
  hero.m_autoBattle.SetAutoBattle(true);
  EXPECT_TRUE(FramesUntil(20, [&] { return first->GetHp() < first->GetMaxHp(); }));
  EXPECT_TRUE(FramesUntil(20, [&] { return hero.GetHp() < hero.GetMaxHp(); })) << "it strikes back";
  first->SetHp(first->GetMaxHp() / 8);
  EXPECT_TRUE(FramesUntil(20, [&] { return !first; }));
  EXPECT_FALSE(hero.IsDied());

  hero.SetHp(0);
  EXPECT_TRUE(FramesUntil(2, [&] { return hero.IsInState(StateID_Die); }));
  EXPECT_TRUE(FramesUntil(15, [&] { return !hero.IsDied() && !hero.IsInState(StateID_Die); }));
  EXPECT_TRUE(Monster()) << "another one has come";
}

TEST_F(LocalVersionTest, WhoseMeridianIsSealedCannotStrikeForAWhile) {
  HeroBody& hero = *HeroBody::Get();
  ASSERT_TRUE(hero.Fight()->AddStatus(hero, 2610, 1, *Monster()));
  EXPECT_FALSE(hero.m_skills.TryUseSkill(1013));
  EXPECT_TRUE(FramesUntil(5, [&] { return hero.Fight()->m_cFightStatus.IsCanUseSkill(); }));
  EXPECT_TRUE(hero.m_skills.TryUseSkill(1013));
}

TEST_F(LocalVersionTest, ABlowThatMakesHimGrowDoesSoAlsoBehindAFastBattle) {
  Clock::GetInstance().SetTimeScale(5);
  FramesUntil(2, [] { return false; });
  Clock::GetInstance().SetTimeScale(1);
  HeroBody& hero = *HeroBody::Get();
  const auto size = [&] { return hero.GetEntity()->GetObject()->LocalScale().x; };
  const float own = size();
  bool strikes = false; // a blow of the monster may have sealed his meridian
  ASSERT_TRUE(FramesUntil(20, [&] { return strikes = strikes || hero.m_skills.TryUseSkill(1013); }));
  EXPECT_TRUE(FramesUntil(2, [&] { return size() > own * 1.025f; }));
  EXPECT_TRUE(FramesUntil(3, [&] { return size() == own; }));
}

TEST_F(LocalVersionTest, ADodgeEndsBesideTheEnemy) {
  constexpr uint32_t kDodge = 1010;
  HeroBody& hero = *HeroBody::Get();
  const Vector3 enemy{64, 0, 60}; // on the path, where nothing else stands
  Monster()->SetPos(enemy.x, enemy.z, 0);
  hero.SetPos(enemy.x, enemy.z - 2, 0); // the dodge would end where he stands
  hero.FaceTo(enemy);
  ASSERT_TRUE(FramesUntil(10, [&] { // a blow may come in between
    hero.m_skills.TryUseSkill(kDodge);
    return hero.IsInState(StateID_Dodge);
  }));
  ASSERT_TRUE(FramesUntil(3, [&] { return !hero.IsInState(StateID_Dodge); }));
  EXPECT_TRUE(hero.GetActive());
  EXPECT_GT((hero.GetPos() - Monster()->GetPos()).Length(), 0.7f);
}

TEST_F(LocalVersionTest, FromTheLoginATapLeadsBack) {
  GameMain::GetInstance().ExitGameCallBack();
  EXPECT_TRUE(FramesUntil(1, [] { return FindLogic(eUI_Login)->IsShow(); }));
  EXPECT_FALSE(CMainRolePlayer::Get());
  const stChangeLandInfo start = GameMain::GetInstance().ChangeLandInfo();
  for (const int32_t map : {1, 5}) { // the main city, and a cave
    stChangeLandInfo other = start;
    other.m_uSceneID = map;
    GameMain::GetInstance().SetChangeLandInfo(other);
    WorldSlots::Get().enterAlone();
    EXPECT_TRUE(m_log.Has("map " + std::to_string(map) + " cannot be played"));
    EXPECT_FALSE(CMainRolePlayer::Get());
  }
  GameMain::GetInstance().SetChangeLandInfo(start);
  Input::GetInstance().FeedKey(Key::MouseLeft, true);
  EXPECT_TRUE(FramesUntil(60, [] { return CMainRolePlayer::Get() && Monster(); }));
  EXPECT_FALSE(FindLogic(eUI_Login)->IsShow());
}
