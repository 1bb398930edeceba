#include "game/world/registry/npc_mgr.h"

#include "game/core/game_main.h"

namespace orvane {

CNpc* GameNpcMgr::GetByNpcID(int32_t nNpcID) const {
  return First<CNpc>([&](const CNpc& npc) { return npc.m_nNpcID == nNpcID; });
}

// --- Points of the map ---

bool GameNpcMgr::AddMapPointNpc(CNpc& npc, int32_t nPointIndex) {
  return m_dicMapPointInfo.emplace(nPointIndex, &npc).second;
}

CNpc* GameNpcMgr::FindMapPointNpc(int32_t nPointIndex) const {
  const auto found = m_dicMapPointInfo.find(nPointIndex);
  return found == m_dicMapPointInfo.end() ? nullptr : found->second.Get();
}

void GameNpcMgr::OnRemoved(CBiology& creature) { m_dicMapPointInfo.erase(static_cast<CNpc&>(creature).m_nPointIndex); }

void GameNpcMgr::CleanUp(bool bNative) {
  CreatureRegistry::CleanUp(bNative);
  m_dicMapPointInfo.clear();
}

// --- All of them ---

void GameNpcMgr::OnChangeTaskState() {
  ForEach([](CBiology& creature) { static_cast<CNpc&>(creature).UpdateTaskState(); });
}

// --- What the server says ---

void GameNpcMgr::UpdateMapPointNpcShow(const Shown& shown) {
  const eGameState state = GameMain::GetInstance().GetGameState();
  if (state != eGameState::eGame && state != eGameState::eProbe) return;
  for (const auto& [id, isShown] : shown)
    if (CNpc* npc = isShown ? nullptr : GetByNpcID(id)) npc->SetKilled(true);
}

bool GameNpcMgr::IsCanShowNpc(int32_t nNpcID) const {
  const auto found = m_dicMapNpcShowInfo.find(nNpcID);
  return found != m_dicMapNpcShowInfo.end() && found->second;
}

void GameNpcMgr::UpdateMapNpcIDInfo(const std::map<int32_t, int32_t>& ids) {
  for (const auto& [npc, id] : ids) m_dicMapNpcIDInfo[npc] = id;
}

int32_t GameNpcMgr::GetNpcServerID(int32_t nNpcID) const {
  const auto found = m_dicMapNpcIDInfo.find(nNpcID);
  return found == m_dicMapNpcIDInfo.end() ? 0 : found->second;
}

} // namespace orvane
