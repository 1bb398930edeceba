// The heroes of the sample player, for the features beside their own.
#pragma once
#include "net/records/hero.h"

#include <vector>

namespace orvane {

class SamplePlayer;

std::vector<TESKHeroInfo> HeroesInLineUp(SamplePlayer& player); // by their places
TESKHeroInfo* HeroOf(SamplePlayer& player, int64_t onlyId);     // null when he has none such: the request is refused
void GiveTalents(TESKHeroInfo& hero); // that he is born with, and one for each place that has opened
void SendHero(SamplePlayer& player, const TESKHeroInfo& hero);
void CountAnew(SamplePlayer& player, TESKHeroInfo& hero); // something that adds to his attributes has changed
void TeachHero(SamplePlayer& player, TESKHeroInfo& hero, int64_t exp);
void AddHero(SamplePlayer& player, int32_t id); // by his row of the table

// A battle against other players' heroes, who were told before; true when it is won. What it gave is asked for when it
// is over.
bool FightHeroes(SamplePlayer& player, const std::vector<TESKHeroInfo>& rivals);
std::vector<TESKHeroInfo> MakeRivals(int level);                      // a team like his own
bool FightContest(SamplePlayer& player, uint8_t type, int32_t level); // against one; 0: the arena, 1: a mine

} // namespace orvane
