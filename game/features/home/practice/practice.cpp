// The rules of practice. The server has the same ones.
#include "game/features/home/practice/practice.h"

#include "game/data/cfg_data.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/sources_window.h"
#include "game/features/profile/elixir_selector.h"
#include "game/features/reply_row.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/home.h"
#include "game/ui/ui_common.h"
#include "game/ui/window_ids/home.h"
#include "game/world/main_role_player.h"

#include <algorithm>
#include <tuple>

namespace orvane {

static const CItemCommon* FindPracticeElixir(uint16_t itemId) {
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(itemId);
  return item && item->nAddResult_Type == static_cast<int32_t>(emDanYaoShowType::eType_Exp) ? item : nullptr;
}

bool IsPracticeElixir(uint16_t itemId) { return FindPracticeElixir(itemId) != nullptr; }

std::optional<PracticeGain> PracticeGainOf(int32_t level, int32_t cultivation, uint16_t elixir) {
  const CItemCommon* item = FindPracticeElixir(elixir);
  const auto* row = CHeroPractice_wzTable::GetHeroPractice_wzPair(level);
  if (!item || !row) return std::nullopt;
  const auto factor = static_cast<float>(Cfg_Data::Instance().m_nPractice_ExpFactor);
  PracticeGain gain;
  gain.base = static_cast<float>(cultivation) * factor / 10000 + static_cast<float>(row->m_lBaseExp);
  gain.percent = item->nAddResult_Var;
  gain.bonus = double{gain.base} * (static_cast<float>(gain.percent) / 100);
  return gain;
}

std::vector<uint16_t> PracticeElixirs() {
  std::vector<uint16_t> held = Cfg_Data::Instance().m_lstPractice_UseItem;
  std::erase_if(held, [](uint16_t id) { return CItemBag2::GetInstance().GetItemCount(id) < 1; });
  return held;
}

uint16_t BestPracticeElixir() {
  const std::vector<uint16_t> held = PracticeElixirs();
  const auto best = std::ranges::max_element(held, {}, [](uint16_t id) {
    const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(id);
    return item ? int32_t{item->ustLevel} : -1;
  });
  return best == held.end() ? uint16_t{0} : *best;
}

// --- Who may ---

std::vector<const CHero*> PracticeHeroes() {
  GameHeroMgr& roster = GameHeroMgr::GetInstance();
  const Cfg_Data& rules = Cfg_Data::Instance();
  const CHero* mainHero = roster.GetMainHero();
  const int32_t mainLevel = mainHero ? mainHero->GetLevel() : 0;
  std::vector<const CHero*> heroes;
  for (const CHero* hero : roster.GetHeroList()) {
    const bool isFarAbove = hero->GetLevel() - mainLevel >= rules.HeroLevel_Difference_Value;
    if (rules.HeroLevel_MainHeroUseElixirExp || (!hero->IsMainHero() && !isFarAbove)) heroes.push_back(hero);
  }
  std::ranges::stable_sort(heroes, std::greater(), [](const CHero* hero) {
    return std::tuple(hero->IsMainHero(), hero->IsState(eHS_Fight), hero->GetFight(), hero->GetLevel(), hero->HeroID());
  });
  return heroes;
}

int32_t PracticesLeft(int64_t heroOnlyId) {
  CMainRolePlayer* player = CMainRolePlayer::Get();
  if (!player) return 0;
  player->m_features.CheckPracticeLogCount();
  const int32_t today = player->m_values.Features().sPracticeHeroLog.GetCount(heroOnlyId);
  return std::max(Cfg_Data::Instance().m_nPractice_MaxNum - today, 0);
}

static bool RefuseWhy(int32_t text) {
  Say(UICommon::GetString(text));
  return false;
}

bool CanPractise(int64_t heroOnlyId, uint16_t elixir) {
  constexpr int32_t kLevels = 200;
  if (heroOnlyId == 0) return RefuseWhy(eEnumType_WZ_Hero_Practice_Condition_Err1);
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(heroOnlyId);
  if (!hero) return RefuseWhy(eEnumType_WZ_Hero_Practice_Condition_Err2);
  if (hero->GetLevel() >= kLevels) return RefuseWhy(eEnumType_WZ_Hero_Practice_Condition_Err17);
  if (hero->IsMainHero() && !Cfg_Data::Instance().HeroLevel_MainHeroUseElixirExp)
    return RefuseWhy(eEnumType_WZ_Hero_Practice_Condition_Err16);
  if (!CanAddExperience(*hero)) return false;
  if (!CHeroTable::GetHeroPair(hero->HeroID())) return RefuseWhy(eEnumType_WZ_Hero_Practice_Condition_Err3);
  if (PracticesLeft(heroOnlyId) < 1) return RefuseWhy(eEnumType_WZ_Hero_Practice_Condition_Err4);
  if (!CItemDetail::GetTheItemDetail().GetItemByID(elixir)) return RefuseWhy(eEnumType_WZ_Hero_Practice_Condition_Err5);
  if (CItemBag2::GetInstance().GetItemCount(elixir) > 0) return true;
  ShowShortage(elixir, 1, {eUI_WZ_Home_Practice});
  return RefuseWhy(eEnumType_WZ_Hero_Practice_Condition_Err6);
}

} // namespace orvane
