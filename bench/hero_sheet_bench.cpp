// Redrawing the sheet of a hero while the bag holds 540 pieces of equipment, all of which he could wear.
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_bag.h"
#include "game/features/profile/equip_choice.h"
#include "game/features/profile/profile_window.h"
#include "game/tables/item_detail.h"
#include "platform/files.h"
#include "tests/support/client_test.h"
#include "tests/support/places.h"
#include "tools/sample_server/sample_bag.h"

#include <benchmark/benchmark.h>

using namespace orvane;

namespace {

struct Player : PlayTest {
  void TestBody() override {}
  Player() {
    CItemDetail::GetTheItemDetail().Load(*Folder(InBuild("loose_content/config/ini")).Read("item.pak"));
    FindLogic(eUI_WZ_GameMain)->Open(2);
    Frame();
  }
};

} // namespace

static void HeroSheetWithFullBag(benchmark::State& state) {
  const Player player;
  constexpr uint16_t kPieces[] = {7711, 7712, 10702, 10703, 10708, 10712};
  CItemBag2& bag = CItemBag2::GetInstance();
  bag.SetPackSize(CItemBag2::c_capacity);
  for (int32_t place = 0; place < CItemBag2::c_capacity; place++)
    bag.SetItem(SampleBag::Make(kPieces[static_cast<size_t>(place) % std::size(kPieces)]), place);
  const CHero& hero = *GameHeroMgr::GetInstance().GetMainHero();
  state.counters["weapons"] = static_cast<double>(EquipsForHero(hero, eWeaponPart).size());
  for (auto _ : state) WZ_GameMain_ProfileLogic::GetInstance()->OnDataChanged();
}
BENCHMARK(HeroSheetWithFullBag)->Unit(benchmark::kMicrosecond);
