// What equipment gives, as the client foretells it and as the sample server counts it.
#include "game/data/game_xml_mgr.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/equip_choice.h"
#include "tests/support/content_play_test.h"
#include "tools/sample_server/sample_bag.h"

using namespace orvane;

namespace {

struct EquipmentTest : ContentPlayTest {
  EquipmentTest() {
    const Folder config(InBuild("loose_content/config"));
    GameXMLMgr::Read("common.xml", *config.Read("config/common.xml"));
  }
};

// Talents weigh attributes in a way of their own, which comparing two pieces does not know.
uint32_t PowerWithoutTalents(int64_t id) {
  CHero hero = *GameHeroMgr::GetInstance().FindHero(id);
  hero.m_HeroInfo.ubyTianFu = {};
  return hero.GetFighting();
}

} // namespace

TEST_F(EquipmentTest, WhatSeemsBetterMakesAHeroStronger) {
  SamplePlayer& player = m_socket.Player();
  SampleBag& bag = player.Part<SampleBag>();
  int changes = 0;
  for (int round = 0; round < 20; round++) {
    for (uint16_t piece : {7712, 7713, 7714, 10703, 10702, 10708, 10712, 10718, 10723, 10709, 10714})
      bag.Give(player, SampleBag::Make(piece), false);
    Frame();
    for (const int64_t id : {101, 105, 104, 103, 108}) {
      const CHero* hero = GameHeroMgr::GetInstance().FindHero(id);
      const EquipIds best = BestFor(*hero);
      const uint32_t before = PowerWithoutTalents(id);
      if (best == WornBy(*hero)) continue;
      changes++;
      WZ_HeroDataNet::Send_C_S_Hero_WearEquip(id, best);
      Frames(0.2);
      EXPECT_GE(PowerWithoutTalents(id) + 1, before) << id; // less than a point is no loss
    }
    for (SCharItem& slot : bag.slots)
      if (!slot.IsNull() && !SampleBag::Stacks(slot.itembaseinfo.ustItemID)) bag.TakeOut(player, slot, 1);
    Frame();
  }
  EXPECT_GT(changes, 40);
}
