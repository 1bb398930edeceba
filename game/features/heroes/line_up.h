// The line-up that the player is putting together: a copy of the confirmed one until he saves it.
#pragma once
#include "game/features/heroes/hero_roster.h"

namespace orvane {

class WZ_HeroBattleData {
public:
  static WZ_HeroBattleData& GetInstance();

  void UpdateBattleHeroPos(); // takes the confirmed one again, unless a saved one still waits for its answer
  void LineUpConfirmed();     // by the server
  bool Save();                // false when there is nothing that could be saved yet

  const GameHeroMgr::LineUp& GetBattleHeroIDsList() const { return m_vBattleHero; }
  int32_t GetEmptyIndex() const; // -1 for none
  int32_t GetBattleHeroIndex(int64_t nOnlyID) const;
  bool IsBattleHero(int64_t nOnlyID) const { return GetBattleHeroIndex(nOnlyID) >= 0; }
  int32_t GetFightHeroCount() const;
  void SetBattleHeroInfo(int32_t nIndex, int64_t nOnlyID);
  void DelBattleHeroInfo(int64_t nOnlyID);

  // The roster as it is listed: the main hero, those in the line-up, then the best.
  static std::vector<CHero*> UpdateHeroSortList();

private:
  GameHeroMgr::LineUp m_vBattleHero{};
  bool m_isConfirmed = false, m_isSaving = false;
};

} // namespace orvane
