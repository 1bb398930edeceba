/*
 * Adds two things to the registry of creatures: an index from character numbers to uids, and a
 * list of the players who are drawn with their equipment. Create fills the index and
 * AddRenderPlayer the list. Both must be cleared when a creature goes, which OnRemoved and CleanUp
 * do, since the list holds bare pointers.
 */
#include "game/world/player/player_mgr.h"

#include "game/world/player/player_robot.h"

#include <algorithm>

namespace orvane {

static const size_t m_iPlayerRenderMax = 30; // behind one more than these, equipment stays away

CPlayer* GamePlayerMgr::Create(tEntity_Class type, uint64_t uid, uint32_t dbId) {
  auto* player = Make<CPlayer>(uid, type, uid, dbId);
  if (player && dbId) m_dicDBIDPlayer.emplace(dbId, uid);
  return player;
}

CPlayerRobotMonster* GamePlayerMgr::CreatePlayerRobot(uint64_t uid) { return Make<CPlayerRobotMonster>(uid, uid); }

CPlayer* GamePlayerMgr::GetByDBID(uint32_t dbId) const {
  const auto found = m_dicDBIDPlayer.find(dbId);
  return found == m_dicDBIDPlayer.end() ? nullptr : Get(found->second);
}

void GamePlayerMgr::SetHide(bool bHide, bool bNative) {
  m_bShield = bHide;
  ForEach([&](CBiology& player) { player.SetHide(bHide, bNative); });
}

void GamePlayerMgr::ShieldNonNativePlayer() {
  // SetHide stores the new value in m_bShield, so the next line already reads the state after the
  // switch.
  SetHide(!m_bShield, false);
  if (!m_bShield) CreatureRegistry::SetHide(Monsters, false);
}

void GamePlayerMgr::AddRenderPlayer(CPlayer& player) {
  if (std::ranges::find(m_listRender, &player) != m_listRender.end()) return;
  // Tested before the player is added: with 30 in the list the next one still gets in, and from 31
  // on newcomers lose their equipment.
  if (m_listRender.size() > m_iPlayerRenderMax)
    player.HideEquipment();
  else
    m_listRender.push_back(&player);
}

void GamePlayerMgr::OnRemoved(CBiology& creature) {
  std::erase(m_listRender, &creature);
  m_dicDBIDPlayer.erase(static_cast<uint32_t>(creature.GetDBid()));
}

void GamePlayerMgr::CleanUp(bool bNative) {
  CreatureRegistry::CleanUp(bNative);
  m_dicDBIDPlayer.clear();
  m_listRender.clear();
}

} // namespace orvane
