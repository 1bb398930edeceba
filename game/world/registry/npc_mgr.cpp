/*
 * Finds the NPCs of the map by their row or by the map point they stand on, and keeps what the
 * server has said of them. The points follow the life of the NPCs and are emptied with the map.
 * Which NPCs may be seen is not held here but in the hero's own list, so without a hero there are
 * none.
 */
#include "game/world/registry/npc_mgr.h"

#include "game/core/game_main.h"
#include "game/world/main_role_player.h"

#include <algorithm>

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
  // The server's ids in m_dicMapNpcIDInfo stay, since they hold for all maps.
  m_dicMapPointInfo.clear();
}

// --- All of them ---

void GameNpcMgr::OnChangeTaskState() {
  ForEach([](CBiology& creature) { static_cast<CNpc&>(creature).UpdateTaskState(); });
}

// --- What the server says ---

bool GameNpcMgr::IsCanShowNpc(int32_t nNpcID) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return false;
  const auto& shown = hero->m_values.Features().masterInfo.mapTaskNpc;
  const auto found = std::ranges::find(shown, nNpcID, &SCommonData::m_nID);
  // An NPC that the list does not name is as hidden as one that it names with false.
  return found != shown.end() && found->m_bValue;
}

void GameNpcMgr::HideNow(int32_t nNpcID) const {
  const eGameState state = GameMain::GetInstance().GetGameState();
  CNpc* npc = GetByNpcID(nNpcID);
  // In other game states the NPC is left as it is.
  if (npc && (state == eGameState::eGame || state == eGameState::eProbe)) npc->SetKilled(true);
}

int32_t GameNpcMgr::GetNpcServerID(int32_t nNpcID) const {
  const auto found = m_dicMapNpcIDInfo.find(nNpcID);
  return found == m_dicMapNpcIDInfo.end() ? 0 : found->second;
}

} // namespace orvane
