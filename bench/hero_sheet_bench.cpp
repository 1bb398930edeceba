// Redrawing the sheet of a hero while the bag holds 540 pieces of equipment, all of which he could wear. And asking
// whether any of 30 heroes can learn from any of 250 manuals, which all lie in the bag.
#include "game/data/cfg_data.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/heroes/learnable.h"
#include "game/features/items/equip_choice.h"
#include "game/features/items/item_bag.h"
#include "game/features/profile/profile_window.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_table.h"
#include "platform/files.h"
#include "tests/support/client_test.h"
#include "tests/support/places.h"
#include "tests/support/table_rows.h"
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

// Nobody can learn anything, so that everybody has to be asked about every manual.
struct Library : Player {
  static constexpr uint16_t kManuals = 250, kFirstItem = 5001, kFirstSkill = 1220;
  Library() {
    ItemFileWriter items;
    std::string rows;
    for (uint16_t i = 0; i < kManuals; i++) {
      CItemReel manual;
      manual.ustItemID = static_cast<uint16_t>(kFirstItem + i);
      manual.ucItemType = ITEMTYPE_REEL;
      manual.bExclusive2 = 1;
      items.Add(manual);
      CItemSkill skill;
      skill.ustItemID = static_cast<uint16_t>(kFirstSkill + i);
      skill.ucItemType = ITEMTYPE_SKILL;
      skill.stSkillClass = static_cast<int16_t>(1 + i % 3);
      skill.nMijiId = i + 1;
      skill.sNeedPro[3] = {0, 30000};
      items.Add(skill);
      rows += TableRow<CMartialCheatsPair>({{"MijiId", std::to_string(i + 1)},
                                            {"ItemId", std::to_string(manual.ustItemID)},
                                            {"MartialTyp", std::to_string(skill.stSkillClass)},
                                            {"UnlockSkills", std::to_string(skill.ustItemID) + "*1"}});
    }
    CItemDetail::GetTheItemDetail().Load(items.Bytes());
    LoadTable("MartialCheats", rows);
    Cfg_Data::Instance().m_mapTesk_Wuxue_UnlockSlots[0] = 9;
    CItemBag2& bag = CItemBag2::GetInstance();
    bag.SetPackSize(CItemBag2::c_capacity);
    for (int32_t place = 0; place < CItemBag2::c_capacity; place++)
      bag.SetItem(SampleBag::Make(static_cast<uint16_t>(kFirstItem + place % kManuals)), place);
    TESKHeroInfo hero = GameHeroMgr::GetInstance().GetMainHero()->m_HeroInfo;
    hero.bMain = false;
    while (!GameHeroMgr::GetInstance().IsMax()) {
      hero.nOnlyHeroID += 1000;
      GameHeroMgr::GetInstance().UpdataHero(hero);
    }
  }
};

static void RedPointsOfSkills(benchmark::State& state) {
  const Library library;
  const bool changes = state.range(0) != 0;
  int32_t place = 0;
  for (auto _ : state) {
    if (changes) CItemBag2::GetInstance().SetItem(SampleBag::Make(5001 + ++place % 2), 0);
    if (CanLearnAnySkill()) state.SkipWithError("somebody can");
  }
}
BENCHMARK(RedPointsOfSkills)->ArgName("change")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);
