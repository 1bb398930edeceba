// The front of all registries: makes creatures of every kind, puts them into the scene, finds them and sends them away.
//
// Places are x and z in the world, directions degrees.
#pragma once
#include "game/tables/creature_tables.h"
#include "game/tables/map_point_tables.h"
#include "game/world/creature/visible_biology.h"

namespace orvane {

struct Drop;

// --- That the server has brought into sight ---

// Null, and a line in the log, for a class that has no creatures.
CBiology* CreateBiology(tEntity_Class type, uint64_t uID, bool bMainRole = false, uint32_t uDBID = 0);

// Reads what it is, asks for its model and shows it there. False when the tables do not know it; it stays out of the
// scene then.
bool EnterScene(CVisibleBiology& creature, float fx, float fy, float dir);

uint16_t GetChangeClientMove(float fServerMoveSpeed); // a speed level, from the rate that the server names

// --- That stand on points of the map: the new one's id, 0 for none ---

uint64_t CreateMonster(int32_t nMonsterID, Vector2 place, float dir, int32_t nPointIndex);
uint64_t CreateCollect(int32_t nCollectID, Vector2 place, int32_t nPointIndex); // herbs, ore or a chest
uint64_t CreateItem(const Drop& drop, Vector2 place, int32_t nPointIndex);

struct NpcPlace {
  Vector2 place;
  float dir = 0;
  int32_t pointIndex = -1;
  eMapPoint_MatchType type = eMatchType_NPC;
  int32_t leadsTo = -1; // the map, of a gate
};
uint64_t CreateNpc(int32_t nNpcID, const NpcPlace& where); // not one that may not be seen yet

// A monster that the client leads, where no server does: its id, 0 for none.
uint64_t CreateMonster(int32_t nMonsterID, Vector2 place, float dir);

// --- Those that are there ---

CBiology* FindBiology(uint64_t uID);
CBiology* FindBiologyByName(std::string_view wszName);
void DeleteBiology(uint64_t uID);       // players, monsters and portraits; others stay
void CleanBiologyManager(bool bNative); // the map is left; bNative: the hero and what belongs to him may stay

// --- How they are looked at ---

int32_t GetBiologySelectPrority(const CBiology* pick);                        // the lowest one takes the click
bool IsTargetCanBeAttacked(const CBiology& target);                           // by the hero
int32_t GetMonsterNameColor(int32_t monsterLevel, eMonster_MonsterType type); // by what a fight with it would be

} // namespace orvane
