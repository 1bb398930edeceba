// Reading groups of monsters, and drawing them by lot.
#include "game/tables/spawn_point_table.h"

#include "engine/core/c_random.h"
#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "game/tables/cell_reader.h"
#include "platform/random.h"

#include <algorithm>
#include <cmath>

namespace orvane {

// "monster*count|monster"
static CSceneMapPointPair::Monsters ReadMonsters(std::string_view cell) {
  CSceneMapPointPair::Monsters monsters;
  CellReader entries(cell, WrongCount::Skip);
  for (std::string_view entry; entries.Next(entry);) {
    const std::vector<std::string_view> values = Split(entry, '*');
    CSceneMapPointPair::MonsterCreatePair monster;
    if (ReadValue(values[0], monster.ID) && (values.size() != 2 || ReadValue(values[1], monster.Count)))
      monsters.push_back(monster);
  }
  return monsters;
}

void CSceneMapPointPair::Init() {
  m_lstMonsterID = ReadMonsters(m_strMonsterIDs);
  m_lstDropInfo = ReadNumbers<int32_t>(m_strDropInfo);
  PaTaMonster();
  constexpr int32_t kMost = 1000; // monsters of one group; the server sends no more than some dozens
  if (m_nMonsterCountMax <= kMost) return;
  DebugCustom::LogError(DescribeCell({}) + " has too many monsters: " + std::to_string(m_nMonsterCountMax));
  m_nMonsterCountMax = kMost;
  m_nMonsterCountMin = std::min(m_nMonsterCountMin, kMost);
}

void CSceneMapPointPair::PaTaMonster() {
  int32_t place = 0;
  for (const MonsterCreatePair& monster : m_lstMonsterID)
    if (place < 4) m_lstPaTaMonsters.Add(place++, monster.ID);
  if (!m_lstBossID.empty()) m_lstPaTaMonsters.Add(place, GetBossID(0));
}

static int32_t IdAt(const CSceneMapPointPair::Monsters& monsters, int32_t index) {
  return index >= 0 && static_cast<size_t>(index) < monsters.size() ? monsters[static_cast<size_t>(index)].ID : 0;
}

int32_t CSceneMapPointPair::GetMonsterID(int32_t nIndex) const { return IdAt(m_lstMonsterID, nIndex); }

int32_t CSceneMapPointPair::GetBossID(int32_t nIndex) const { return IdAt(m_lstBossID, nIndex); }

bool CSceneMapPointPair::IsBoss(int32_t nMonsterID) const {
  return std::ranges::count(m_lstBossID, nMonsterID, &MonsterCreatePair::ID) > 0;
}

int32_t CSceneMapPointPair::RandomCount() const {
  return Random::Range(std::max(m_nMonsterCountMin, 0) - 1, m_nMonsterCountMax) + 1; // the greatest is a count too
}

void CSceneMapPointPair::InsertConfigTeam(Team& team, int32_t nID, int32_t nCount) {
  int32_t& count = team[nID];
  count = Saturate<int32_t>(int64_t{count} + nCount);
}

CSceneMapPointPair::Team CSceneMapPointPair::GetCurMonsterTeam(int32_t nMonsterID, bool bIsBoss,
                                                               bool bIsTowerBoss) const {
  Team team;
  const bool isGiven = nMonsterID >= 1;
  const bool isGivenBoss = isGiven && (bIsBoss || bIsTowerBoss || IsBoss(nMonsterID));
  if (m_nMonsterCountMin >= 1 && m_nMonsterCountMax >= m_nMonsterCountMin && !m_lstMonsterID.empty()) {
    int32_t others = RandomCount();
    if (isGivenBoss) {
      others--;
    } else if (isGiven) {
      // In single precision, which makes 16 of 25.
      const auto ofTheGiven = static_cast<int32_t>(std::ceil(static_cast<float>(others) * 0.6f));
      InsertConfigTeam(team, nMonsterID, ofTheGiven);
      others -= ofTheGiven;
    }
    for (; others > 0; others--) {
      const auto pick = static_cast<size_t>(Random::Range(0, static_cast<int32_t>(m_lstMonsterID.size())));
      InsertConfigTeam(team, m_lstMonsterID[pick].ID, m_lstMonsterID[pick].Count);
    }
  }
  if (isGivenBoss) InsertConfigTeam(team, nMonsterID, 1);
  return team;
}

bool CSceneMapPointPair::CreateMonsterIDAndNum(int32_t& nMonsterID, int32_t& nNum) const {
  if (m_lstMonsterID.empty()) return false;
  nMonsterID = GetMonsterID(CRandom(static_cast<int32_t>(m_lstMonsterID.size())).GetRandom());
  nNum = RandomCount();
  return true;
}

void CSceneMapPointPair::GetConfigTeam(Team& team, std::vector<int32_t> lstID, int32_t nKinds, bool bOnce) {
  for (; nKinds > 0 && !lstID.empty(); nKinds--) {
    const int32_t pick = Random::Range(0, static_cast<int32_t>(lstID.size()));
    InsertConfigTeam(team, lstID[static_cast<size_t>(pick)], 1);
    if (bOnce) lstID.erase(lstID.begin() + pick);
  }
}

void CSceneMapPointPair::GetConfigTeam(Team& team, const Monsters& monsters) {
  for (const MonsterCreatePair& monster : monsters) team.Add(monster.ID, monster.Count);
}

} // namespace orvane
