// The older roster: short records of heroes that come with the character, up to thirty and a squad of five. The server
// still keeps them beside the heroes of hero_roster.h.
#pragma once
#include "net/records/enter_world.h"

#include <span>
#include <vector>

namespace orvane {

struct HeroData {
  static std::vector<CHeroData> GetHeroAllList(); // the squad, then the others by quality, from 10 down to 1
  static std::vector<CHeroData> GetHeroList(int32_t quality); // of those outside the squad
  static CHeroData GetHeroInfobyOnly(uint32_t onlyId);        // an empty one when there is none
  static int32_t GetHeroPackNum();
  static int32_t GetHeroFight(const CHeroData& hero, int32_t quality); // what he is worth at his level
};

struct HeroBattleData {
  static void UpdateHeroSquadData(std::span<const CHeroData> squad);
  static void UpdateHeroSquadData(const CHeroData& hero);    // in the place where he stands
  static int32_t GetHeroBattleByOnlyHeroID(uint32_t onlyId); // his place, -1 for none
  static uint32_t GetHeroPower();
};

struct HeroBattleNet {
  // Who is chosen joins, leaves, gives his place to the target, or moves from one place to another.
  static bool SendMsg_C_S_Req_HeroBattle(int32_t type, const CHeroData& chosen, const CHeroData& target,
                                         int32_t oldPlace, int32_t newPlace);
};

} // namespace orvane
