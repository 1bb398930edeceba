// The heroes of the sample player, for the features beside their own.
#pragma once
#include "game/tables/cell_reader.h"
#include "net/records/hero.h"

#include <functional>
#include <span>
#include <vector>

namespace orvane {

class SamplePlayer;

std::vector<TESKHeroInfo> HeroesInLineUp(SamplePlayer& player); // by their places
int64_t PowerOf(const std::vector<TESKHeroInfo>& heroes);
int64_t PowerOfLineUp(SamplePlayer& player);
TESKHeroInfo* HeroOf(SamplePlayer& player, int64_t onlyId); // null when he has none such: the request is refused
void GiveTalents(TESKHeroInfo& hero); // that he is born with, and one for each place that has opened
void SendHero(SamplePlayer& player, const TESKHeroInfo& hero);
void CountAnew(SamplePlayer& player, TESKHeroInfo& hero); // something that adds to his attributes has changed
void CountLineUpAnew(SamplePlayer& player);               // something that strengthens all of it has changed
void TeachHero(SamplePlayer& player, TESKHeroInfo& hero, int64_t exp);
void TrainLineUp(SamplePlayer& player, int64_t exp);    // each of them; the client knows, and asks for whom has risen
void BearMainHero(SamplePlayer& player, int32_t gifts); // a row of HeroBronPro_wz, chosen by a new player
void AddHero(SamplePlayer& player, int32_t id);         // by his row of the table
bool HasHero(SamplePlayer& player, int32_t id);

const STesk_AttributePetData* PetOf(SamplePlayer& player, int64_t hero); // null when he wears none
void FreePet(SamplePlayer& player, int64_t hero);                        // he goes
void ReturnStones(SamplePlayer& player, const TESKHeroInfo& hero);       // the fate stones that he wears
void RefundSkills(SamplePlayer& player, const TESKHeroInfo& hero);       // what was spent on them, in part

// What the mode of a battle gives in place of money and experience. The things are his once he asks how it ended.
struct BattleGains {
  int32_t exp = 0, money = 0; // as the verdict tells them; modes have other names for them
  ItemCounts things = {};
};
// A team that keeps its wounds from battle to battle: each hero and how much life he has left.
using HeroLives = std::vector<std::pair<int64_t, int32_t>>;
using BattleJudge = std::function<BattleGains(bool won, int32_t harm)>;

constexpr int kFoughtOut = 60; // rounds; only who cannot hurt the other side needs so many, and has lost then

// Battles against other players' heroes, who were told before, and against monsters; true when one is won.
bool FightHeroes(SamplePlayer& player, const std::vector<TESKHeroInfo>& rivals, const BattleJudge& judge = {});
bool FightMonsters(SamplePlayer& player, int32_t map, std::span<const int32_t> monsters, const BattleJudge& judge,
                   HeroLives* team = nullptr, // otherwise the line-up, unhurt
                   int rounds = kFoughtOut);
std::vector<TESKHeroInfo> MakeRivals(int level); // a team like his own
// Against one; 0: the arena, 1: a mine.
bool FightContest(SamplePlayer& player, uint8_t type, int32_t level, const BattleJudge& judge = {});

int64_t EndOfBattle(SamplePlayer& player); // when the client will have shown the latest one

void ClimbLayer(SamplePlayer& player, int32_t map, int32_t layer); // of the climbing tower

} // namespace orvane
