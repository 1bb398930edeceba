// Finding quests and where they lead.
#include "game/tables/task_tables.h"

#include "engine/core/lookups.h"
#include "game/tables/cell_reader.h"

namespace orvane {

void CTaskHelpPair::Init() {
  CellReader places(m_strGuide, WrongCount::Skip);
  for (GuidePos to; places.Next(to.nMapID, to.nStatus, to.nPosX, to.nPosY);) m_mapGuidePos.Add(to.nStatus, to);
  CellReader people(m_strGuideNpc, WrongCount::Skip);
  for (GuideNpc to; people.Next(to.nMapID, to.nStatus, to.nType, to.nNpcID);) m_mapGuideNpc.Add(to.nStatus, to);
}

Vector3 CTaskHelpPair::GetGuildPos(int32_t nMapID, int32_t nStatus) const {
  const GuidePos* to = m_mapGuidePos.Find(nStatus);
  if (!to || to->nMapID != nMapID) return {};
  return {static_cast<float>(to->nPosX), 0, static_cast<float>(to->nPosY)};
}

CTaskHelpPair::GuideNpc CTaskHelpPair::GetGuildNpc(int32_t /*nMapID*/, int32_t nStatus) const {
  return ValueOr(m_mapGuideNpc, nStatus);
}

int16_t CTaskHelpTable::GetTaskTypeByID(int32_t nId) {
  const CTaskHelpPair* task = GetTaskHelpById(static_cast<int16_t>(nId));
  return task ? static_cast<int16_t>(task->m_nTaskType) : int16_t{-1};
}

} // namespace orvane
