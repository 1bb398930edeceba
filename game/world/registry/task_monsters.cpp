#include "game/world/registry/task_monsters.h"

#include "game/tables/creature_tables.h"
#include "game/tables/spawn_point_table.h"
#include "game/world/encounter.h"
#include "game/world/main_role_player.h"
#include "game/world/map_net.h"
#include "game/world/map_state.h"
#include "game/world/registry/biologies.h"
#include "game/world/registry/monster_mgr.h"
#include "game/world/registry/scene_points.h"

#include <algorithm>

namespace orvane {

static auto& AllMaps(CMainRolePlayer& hero) { return hero.m_values.Features().masterInfo.mapMonsterData; }

static S_MapMonsterInfo* Find(CMainRolePlayer& hero, int32_t map) {
  const auto found = std::ranges::find(AllMaps(hero), map, &S_MapMonsterInfo::m_nMapID);
  return found == AllMaps(hero).end() ? nullptr : &*found;
}

static bool IsHomeless(const S_TaskMonster& monster) { return monster.m_fPosX == 0 && monster.m_fPosY == 0; }

// Null when the record has no room for another map.
static S_MapMonsterInfo* Store(CMainRolePlayer& hero, const S_MapMonsterInfo& monsters) {
  S_MapMonsterInfo* map = Find(hero, monsters.m_nMapID);
  if (!map) {
    const auto free =
        std::ranges::find_if(AllMaps(hero), [](const S_MapMonsterInfo& info) { return info.m_nMapID < 1; });
    if (free == AllMaps(hero).end()) return nullptr;
    map = &*free;
  }
  *map = monsters;
  return map;
}

// Its map was made anew since.
static bool IsInRock(const S_TaskMonster& monster) {
  const MapBuilder* builder = GeneratedMaps::GetInstance().Builder();
  return builder && !builder->IsWalkable({monster.m_fPosX, 0, monster.m_fPosY});
}

// Only the map on which the hero is has ground to stand on. The others wait until he comes.
static void FindPlaces(const CMainRolePlayer& hero, S_MapMonsterInfo& map, bool forAll) {
  if (map.m_nMapID != hero.GetMapID() || !MapState::IsAutoGenMap(map.m_nMapID)) return;
  bool isNew = false;
  for (S_TaskMonster& monster : map.smapMonster) {
    if (monster.lOnlyID <= 0 || !(forAll || IsHomeless(monster) || IsInRock(monster))) continue;
    const std::optional<Vector3> place = ScenePoints::GetInstance().TakePlace();
    if (!place) continue;
    monster.m_fPosX = place->x;
    monster.m_fPosY = place->z;
    isNew = true;
  }
  if (isNew) MapNet::SendTaskMonsterPos(map.m_nMapID);
}

static void Create(const S_TaskMonster& task) {
  const auto uid = static_cast<uint64_t>(task.lOnlyID);
  const CSceneMapPointPair* group = CSceneMapPointTable::GetSceneMapPointPair(task.nStationID);
  const int32_t id = !group ? 0 : group->IsHaveBoss() ? group->GetBossID(0) : group->GetMonsterID(0);
  if (CMonster* known = GameMonsterMgr::GetInstance().Get(uid)) return known->SetPos(task.m_fPosX, task.m_fPosY, 0);
  if (id <= 0) return;
  CMonster* monster = GameMonsterMgr::GetInstance().Create(tEntity_Class_Monster, tEntity_Class_Monster, uid);
  monster->m_PropertyPublic.nNpcID = id;
  monster->m_nPointIndex = static_cast<int32_t>(task.lOnlyID);
  const CMonsterPair* row = CMonsterTable::GetMonsterPair(id);
  EnterScene(*monster, task.m_fPosX, task.m_fPosY, row ? static_cast<float>(row->m_nFaceDir) : 0);
  monster->ShowQuestMark("vfx_wenhao01"); // as over people for whom a quest is ready
}

static void CreateAll(const CMainRolePlayer& hero, const S_MapMonsterInfo& map) {
  if (map.m_nMapID != hero.GetMapID()) return;
  for (const S_TaskMonster& monster : map.smapMonster)
    if (monster.lOnlyID > 0 && monster.nStationID > 0 && !IsHomeless(monster)) Create(monster);
}

void SetTaskMonsters(CMainRolePlayer& hero, const S_MapMonsterInfo& monsters) {
  if (monsters.m_nMapID < 1) return;
  std::vector<int64_t> gone;
  if (const S_MapMonsterInfo* before = Find(hero, monsters.m_nMapID))
    for (const S_TaskMonster& monster : before->smapMonster) gone.push_back(monster.lOnlyID);
  for (const S_TaskMonster& monster : monsters.smapMonster) std::erase(gone, monster.lOnlyID);
  S_MapMonsterInfo* map = Store(hero, monsters);
  if (!map) return;
  FindPlaces(hero, *map, false);
  for (int64_t id : gone) {
    CMonster* monster = GameMonsterMgr::GetInstance().Get(static_cast<uint64_t>(id));
    if (!monster) continue;
    monster->SetKilled(true);
    if (Encounter::Get().creature == monster->GetUid()) Encounter::Get().creature = 0; // he may meet others
  }
  CreateAll(hero, *map);
}

void ShowTaskMonsters(CMainRolePlayer& hero) {
  S_MapMonsterInfo* map = hero.GetMapID() > 0 ? Find(hero, hero.GetMapID()) : nullptr;
  if (!map) return;
  FindPlaces(hero, *map, false);
  CreateAll(hero, *map);
}

void MoveTaskMonsters(CMainRolePlayer& hero, const S_MapMonsterInfo& monsters) {
  if (monsters.m_nMapID < 1 || monsters.m_nMapID != hero.GetMapID() || !MapState::IsAutoGenMap(monsters.m_nMapID))
    return;
  S_MapMonsterInfo* map = Store(hero, monsters);
  if (!map) return;
  FindPlaces(hero, *map, true);
  CreateAll(hero, *map);
}

void ClearTaskMonsterByID(CMainRolePlayer& hero, int32_t map, int64_t monster) {
  S_MapMonsterInfo* info = monster > 0 ? Find(hero, map) : nullptr;
  if (!info) return;
  const auto found = std::ranges::find(info->smapMonster, monster, &S_TaskMonster::lOnlyID);
  if (found != info->smapMonster.end()) *found = {};
}

} // namespace orvane
