// The player's hit points and mana, its death and its return.
#include "engine/core/number.h"
#include "game/ui/game_logic_manager.h"
#include "game/world/player/player.h"

#include <algorithm>

namespace orvane {

// A time on the same clock as the fTime handed to Update, which is compared with
// DieCacheStartTime.
static const float kLongestDying = 3; // seconds that a dead one may still have hit points

void CPlayer::Update(float fTime, float fElsp) {
  SetUpdateTime(fTime, fElsp);
  // Runs before the base update, so that it already sees the zero. With DieCacheStartTime at 10,
  // hit points that are left at 13 are taken away; a start time of 0 means that no wait is
  // running.
  if (Die && DieCacheStartTime > 0 && !IsDied() && fTime - DieCacheStartTime >= kLongestDying) SetHp(0);
  CVisibleBiology::Update(fTime, fElsp);
  HangNewWeapons();
  // Repeated in every update, because a body model that arrives during the transformation must be
  // hidden as well.
  if (IsTransformed() && ModelOf(Body)) ModelOf(Body)->SetActive(false);
}

// A negative value would turn into a huge number in the cast, so it counts as 0.
uint32_t CPlayer::GetHp() const { return static_cast<uint32_t>(std::max(m_PropertyPublic.nHPCur, 0)); }

uint32_t CPlayer::GetMaxHp() const {
  return m_PropertyPublic.nHPMaxCur > 0 ? static_cast<uint32_t>(m_PropertyPublic.nHPMaxCur) : 3;
}

void CPlayer::SetHp(int64_t hp) {
  // The maximum has to be set first: with 100 as the maximum, 150 becomes 100, and a later
  // SetMaxHp does not bring the rest back.
  m_PropertyPublic.nHPCur = std::min(static_cast<int32_t>(hp), m_PropertyPublic.nHPMaxCur);
  UpdateHp();
}

void CPlayer::SetMaxHp(int64_t hp) {
  m_PropertyPublic.nHPMaxCur = static_cast<int32_t>(hp);
  UpdateHp();
}

void CPlayer::SetMp(int64_t mp) {
  m_PropertyPublic.nMPCur = static_cast<int32_t>(mp);
  // Mana above the maximum raises the maximum: 120 of 100 becomes 120 of 120, while 30 of 100
  // leaves the 100 alone.
  SetMaxMp(mp);
}

void CPlayer::SetMaxMp(int64_t mp) {
  m_PropertyPublic.nMaxMP = std::max(m_PropertyPublic.nMaxMP, static_cast<int32_t>(mp));
}

void CPlayer::SoundDead() const {
  static const uint32_t kWoman = 4, kMan = 3;
  GameLogicManager::AutoSound(static_cast<eSound_Type>(GetSex() ? kWoman : kMan));
}

void CPlayer::OnDead() {
  Die = true;
  SoundDead();
  CVisibleBiology::OnDead();
}

void CPlayer::OnLive() {
  Die = false;
  ClearDamageResult();
  PushCommand(StateID_Stand);
}

} // namespace orvane
