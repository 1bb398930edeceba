// The groups of monsters that the player meets, with what they drop.
#pragma once
#include "engine/core/flat_map.h"
#include "game/tables/csv_table.h"

namespace orvane {

CSV_COLUMNS(CSceneMapPointColumns, INT(m_nID), INT(m_nHardLevel), TEXT(m_strMonsterIDs), INT(m_nMonsterCountMin),
            INT(m_nMonsterCountMax), TEXT(m_strdesc), TEXT(m_strDropInfo), INT(m_nLevel))

struct CSceneMapPointPair : CSceneMapPointColumns {
  struct MonsterCreatePair {
    int32_t ID = 0;
    int32_t Count = 1; // that come with one pick
  };
  using Monsters = std::vector<MonsterCreatePair>;
  using Team = FlatMap<int32_t, int32_t>; // monster to count

  Monsters m_lstMonsterID;
  Monsters m_lstBossID; // the file has no column for it yet, so the first monster stands in
  std::vector<int32_t> m_lstDropInfo;
  FlatMap<int32_t, int32_t> m_lstPaTaMonsters; // the formation on a tower floor: place, from 0, to monster

  int32_t GetMonsterID(int32_t nIndex) const; // 0 for a wrong index
  int32_t GetBossID(int32_t nIndex) const;
  bool IsHaveBoss() const { return GetBossID(0) > 0; }
  bool IsBoss(int32_t nMonsterID) const;

  // A random group in which a given monster, if any, is the one boss or makes up the greater part.
  Team GetCurMonsterTeam(int32_t nMonsterID, bool bIsBoss, bool bIsTowerBoss) const;
  // One random monster and how many of it. False when the point has none.
  bool CreateMonsterIDAndNum(int32_t& nMonsterID, int32_t& nNum) const;
  static void InsertConfigTeam(Team& team, int32_t nID, int32_t nCount); // adds to those that are there
  // Adds random ones of the list, each at most once if asked for.
  static void GetConfigTeam(Team& team, std::vector<int32_t> lstID, int32_t nKinds, bool bOnce);
  static void GetConfigTeam(Team& team, const Monsters& monsters); // adds those that are missing
  void Init();

private:
  int32_t RandomCount() const;
  void PaTaMonster();
};
CSV_TABLE(SceneMapPoint)

} // namespace orvane
