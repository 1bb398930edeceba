// The heroes that the player owns, at most 30, and which of them go to battle.
//
//   if (CHero* hero = GameHeroMgr::GetInstance().FindHero(onlyId)) …
//
// A hero stays where he is while the player owns him, and replies change him in place. Windows keep ids all the same:
// he can be dissolved, or the whole roster can come anew.
#pragma once
#include "engine/core/ordered_map.h"
#include "game/features/heroes/hero.h"

#include <array>

namespace orvane {

class GameHeroMgr {
public:
  static GameHeroMgr& GetInstance();
  static constexpr size_t c_maxHeroes = 30;
  using LineUp = std::array<int64_t, eCI_Battle_Max>; // OnlyIDs by place, 0 for none

  // What the server says. A hero who comes again keeps his place in the roster and how often he has taken elixirs.
  void ClearAll();
  CHero& UpdataHero(const TESKHeroInfo& info);
  void DelHero(int64_t nOnlyID);
  void UpDataHeroBattle(const LineUp& lineUp);

  CHero* FindHero(int64_t nOnlyID); // one who is missing is noted in the log
  const CHero* OwnHero(int64_t nOnlyID) const { return m_mapHero.Find(nOnlyID); } // null for a stranger
  CHero* GetMainHero() { return FindHero(m_lOnlyHeroID); }
  CHero* FindHeroByCsvID(uint16_t ustHeroID);
  int64_t MainHeroOnlyHeroID() const { return m_lOnlyHeroID; }
  std::vector<CHero*> GetHeroList();              // in the order in which they came
  int32_t GetHeroListCount(int32_t eState) const; // of a state of eHeroState, -1 for all
  bool IsMax() const { return m_mapHero.size() >= c_maxHeroes; }

  int64_t GetBattleHeroIDByIndex(int32_t nIndex) const;
  const LineUp& GetBattleHeroList() const { return m_battle; }
  bool MainHeroIsFight();
  int64_t GetBattleFightPower(); // of the line-up; without one, of the main hero

  void BattleHeroAddExp(int64_t nExp); // after a battle; who has enough for a level is asked for anew
  void CheckHeroBreachTime();          // once a second: how long the breakthroughs that are under way still take

private:
  OrderedMap<int64_t, CHero> m_mapHero;
  LineUp m_battle{};
  int64_t m_lOnlyHeroID = 0;
};

// The hero that a reply speaks of. One who is no longer his is noted in the log under the reply's name.
CHero* HeroOfReply(int64_t onlyId, const char* reply);

} // namespace orvane
