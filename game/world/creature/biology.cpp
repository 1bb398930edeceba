// The life of a creature: its update, how it goes out of sight, what it leaves behind.
#include "game/world/creature/biology.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "game/world/creature/visible_biology.h"
#include "game/world/fight/creature_fight.h"
#include "platform/clock.h"

namespace orvane {

static const float kDisAppearTime = 0, kCacheTime = 0; // seconds between going, being hidden and being dropped

void CBiology::EnterScene() {
  beKilled = m_bCache = m_isDisAppear = false;
  m_fCachePassTime = m_disAppearPassTime = 0;
}

void CBiology::Destroy() {
  ClearState();
  m_discreteDir = -1;
  findStyle = eFR_Curve;
  controlMode = eCM_mouse;
  movePaths = {};
  if (m_Target && !m_Target->IsSoul()) m_Target = nullptr;
  m_bHoldWeapon = false;
  CThing::Destroy();
}

void CBiology::SetActive(bool bActive) { m_bActive = bActive; }

void CBiology::Update(float fTime, float fElsp) {
  ProcessRotate(fTime, fElsp);
  if (!LstSeeDam.empty()) OnSeeDamage(Clock::GetInstance().RealTime(), false); // no blow landed in time
  UpdateBuff(fTime);
  const bool dies = IsInited() && IsDied() && !m_isDisAppear && !m_bCache;
  if (dies && !IsInState(StateID_Die)) {
    if (GlobleConfig::m_bLogKeyAction)
      DebugCustom::LogWarning("Die FrameCount " + std::to_string(Clock::GetInstance().Frame()) + "ID " +
                              std::to_string(GetUid()));
    PushCommand(StateID_Die);
  }
  if (!UpdatePresence(fElsp)) return;

  if (CVisibleBiology* figure = Figure()) figure->UpdatePlayerUIInfo();
  if (m_bProcessState) ObjectState::ProcessState(*this, fTime, fElsp);
  RefreshSight();
  if (IsBaseMonster() && m_FreezeTimeRecord.NeedSyncPosToPos(fTime))
    SendPosToServer(m_FreezeTimeRecord.GetFreezeTime());
  m_StatusContorl.Process();
}

bool CBiology::UpdatePresence(float fElsp) {
  const bool leaving = m_isDisAppear;
  if (leaving && m_disAppearPassTime > kDisAppearTime) m_bCache = true;
  if (leaving) m_disAppearPassTime += fElsp;
  if (!m_bCache) return true;
  if (leaving) {
    SetActive(false);
    m_isDisAppear = false;
  }
  if (m_fCachePassTime > kCacheTime) beKilled = true;
  m_fCachePassTime += fElsp;
  if (CVisibleBiology* figure = Figure()) figure->HideLabel();
  return false;
}

void CBiology::UpdateBuff(float fTime) {
  if (!IsPet() && !IsBaseMonster() && !IsPlayer()) return;
  bHasLockBuffTime = 0;
  if (fTime - m_fStatusUpdateTime < GlobleConfig::Delay_Check_Status_Time) return;
  m_fStatusUpdateTime = fTime;
  if (CreatureFight* fight = Fight()) fight->CheckStatuses(fTime);
}

// --- Actions ---

bool CBiology::SyncMoveAction(const Action& aniHold, const Action& /*aniFree*/) {
  aniHold->playSpeed = fSpeedRate;
  return SyncAction(aniHold);
}

bool CBiology::SyncDanceAction(const Action& dance) {
  SyncHoldFlag(false);
  return SyncAction(dance);
}

bool CBiology::SyncDieAction(const Action& ani, bool bRestore) {
  if (CVisibleBiology* figure = Figure()) figure->SetDeathFade(!bRestore);
  const bool played = SyncAction(ani);
  SyncHoldFlag(true);
  return played;
}

bool CBiology::ShowDance(bool /*bStart*/) {
  SetTarget(nullptr);
  return true;
}

} // namespace orvane
