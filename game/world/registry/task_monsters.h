// Monsters that quests place on maps. The hero's record holds those of all maps.
#pragma once
#include "net/records/map_elements.h"

namespace orvane {

class CMainRolePlayer;

// The server's numbers for them. No other monster may have one.
constexpr int32_t kFirstTaskMonster = 5000, kLastTaskMonster = 9999;
constexpr bool IsTaskMonster(int64_t uid) { return uid >= kFirstTaskMonster && uid <= kLastTaskMonster; }

// The server's list for one map: who is no longer in it leaves the scene, and the new ones come.
void SetTaskMonsters(CMainRolePlayer& hero, const S_MapMonsterInfo& monsters);
// Those that the record has for the hero's map, once it has been filled.
void ShowTaskMonsters(CMainRolePlayer& hero);
// All of them get new places on a generated map.
void MoveTaskMonsters(CMainRolePlayer& hero, const S_MapMonsterInfo& monsters);
void ClearTaskMonsterByID(CMainRolePlayer& hero, int32_t map, int64_t monster); // it is beaten

} // namespace orvane
