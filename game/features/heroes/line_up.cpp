// Changing the line-up.
#include "game/features/heroes/line_up.h"

#include "game/features/heroes/hero_net.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <tuple>

namespace orvane {

WZ_HeroBattleData& WZ_HeroBattleData::GetInstance() { return SingleInstance<WZ_HeroBattleData>(); }

// Exactly its members are marked as fighters, whatever the player had tried out before.
void WZ_HeroBattleData::UpdateBattleHeroPos() {
  if (m_isSaving) return;
  GameHeroMgr& roster = GameHeroMgr::GetInstance();
  m_vBattleHero = roster.GetBattleHeroList();
  for (CHero* hero : roster.GetHeroList()) {
    if (IsBattleHero(hero->OnlyID()))
      hero->SetState(eHS_Fight);
    else if (hero->IsState(eHS_Fight))
      hero->SetState(eHS_Normal);
  }
}

void WZ_HeroBattleData::LineUpConfirmed() {
  m_isConfirmed = true;
  m_isSaving = false;
  UpdateBattleHeroPos();
}

bool WZ_HeroBattleData::Save() {
  if (!m_isConfirmed) return false;
  Array<int64_t, eCI_Battle_Max> ids;
  std::ranges::copy(m_vBattleHero, ids.begin());
  return m_isSaving = WZ_HeroDataNet::Send_C_S_Hero_Battle(ids);
}

static int32_t PlaceOf(const GameHeroMgr::LineUp& lineUp, auto test) {
  const auto found = std::ranges::find_if(lineUp, test);
  return found == lineUp.end() ? -1 : static_cast<int32_t>(found - lineUp.begin());
}

int32_t WZ_HeroBattleData::GetEmptyIndex() const {
  return PlaceOf(m_vBattleHero, [](int64_t id) { return id < 1; });
}

int32_t WZ_HeroBattleData::GetBattleHeroIndex(int64_t nOnlyID) const {
  return PlaceOf(m_vBattleHero, [&](int64_t id) { return id == nOnlyID; });
}

int32_t WZ_HeroBattleData::GetFightHeroCount() const {
  return static_cast<int32_t>(std::ranges::count_if(m_vBattleHero, [](int64_t id) { return id > 0; }));
}

void WZ_HeroBattleData::SetBattleHeroInfo(int32_t nIndex, int64_t nOnlyID) {
  if (nIndex >= 0 && nIndex < eCI_Battle_Max) m_vBattleHero[static_cast<size_t>(nIndex)] = nOnlyID;
}

void WZ_HeroBattleData::DelBattleHeroInfo(int64_t nOnlyID) { SetBattleHeroInfo(GetBattleHeroIndex(nOnlyID), 0); }

std::vector<CHero*> WZ_HeroBattleData::UpdateHeroSortList() {
  std::vector<CHero*> heroes = GameHeroMgr::GetInstance().GetHeroList();
  const auto rank = [](const CHero* hero) {
    return std::tuple(hero->IsMainHero(), hero->IsState(eHS_Fight), hero->GetQuality(), hero->GetFight(),
                      hero->GetLevel(), hero->HeroID());
  };
  std::ranges::stable_sort(heroes, std::greater(), rank);
  return heroes;
}

} // namespace orvane
