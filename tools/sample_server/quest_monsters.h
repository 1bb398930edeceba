// Monsters that quests place on maps. They stand there as long as the player has the quest, and are met and fought like
// all others.
#pragma once
#include <cstdint>

namespace orvane {

class SamplePlayer;
struct CSceneMapPointPair;

// Who waits on this map for the player as his quests are now. Says nothing of a map that no quest knows.
void TellQuestMonsters(SamplePlayer& player, int32_t map);

// Whom he meets there, by the number that the client names; null when it is no quest's monster.
const CSceneMapPointPair* FindQuestMonster(SamplePlayer& player, int32_t map, int32_t element);

// He has fought it: the quest goes on, or the monster looks for another place to hide.
void EndQuestFight(SamplePlayer& player, int32_t map, int32_t element, bool won);

void EndGatekeeperFight(SamplePlayer& player); // he has beaten who keeps a floor of the tower

} // namespace orvane
