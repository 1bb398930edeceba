// What begins anew with a day, a week or a season. When it does stands in days.cpp, what it means in the features'
// files.
#pragma once
#include <ctime>

namespace orvane {

class SamplePlayer;

// All that has begun since the last call, once, also when he was away. Before anything else that happens in the world.
void BeginWhatIsDue(SamplePlayer& player);

std::time_t EndOfArenaTrack();
std::time_t EndOfRealmSeason();

void BeginDayOfAutomaticPlay(SamplePlayer& player);
void BeginDayOfBoss(SamplePlayer& player);
void BeginWeekOfBoss(SamplePlayer& player);
void BeginDayOfGifts(SamplePlayer& player);
void BeginDayOfHunt(SamplePlayer& player);
void BeginDayOfMaps(SamplePlayer& player);
void BeginDayOfMines(SamplePlayer& player);
void BeginDayOfRandomShop(SamplePlayer& player);
void BeginDayOfRealm(SamplePlayer& player);
void BeginDayOfRecruits(SamplePlayer& player);
void BeginDayOfTasks(SamplePlayer& player);
void BeginDayOfTower(SamplePlayer& player);
void BeginMonthOfSignIn(SamplePlayer& player);
void BeginSeasonOfArena(SamplePlayer& player);
void BeginSeasonOfMergeBoard(SamplePlayer& player);
void BeginSeasonOfRealm(SamplePlayer& player);
void BeginWeekOfMartialShop(SamplePlayer& player);
void BeginWeekOfReputationShop(SamplePlayer& player);
void BeginArenaTrack(SamplePlayer& player);
void SettleArena(SamplePlayer& player);

} // namespace orvane
