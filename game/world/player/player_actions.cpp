// What a player does when nobody sends it, how it plays the motions of its states, and where its weapons hang
// meanwhile.
#include "engine/config/globle_config.h"
#include "game/world/player/player.h"
#include "platform/random.h"

namespace orvane {

// --- Left alone ---

void CPlayer::SyncHoldFlag(bool bHold) {
  CVisibleBiology::SyncHoldFlag(bHold);
  if (bHold) fWarnTime = Random::Range(3.f, 5.f);
}

void CPlayer::AutoExecuteAI(StateID fromId, float /*fTime*/, float fDTime) {
  if (Arn_NowInMap() && !Arn_NowTheBattle()) return;
  if (fromId == StateID_BattleIng || m_bHoldWeapon) {
    fWarnTime -= fDTime;
    if (fWarnTime < 0) return PushCommand(StateID_Stand);
    m_SkillCastInfo = nullptr;
    return PushCommand(StateID_BattleIng);
  }
  if (fromId != StateID_Dance) PushCommand(StateID_Stand);
}

// --- Motions ---

bool CPlayer::SyncStandAction(const Action& stand) {
  stand->crosstime = std::exchange(fSyncTime, 0.2f);
  return SyncAction(stand);
}

void CPlayer::SyncPickAction(const Action& pick) {
  if (IsRiding()) pick->strFull = GlobleConfig::s_strStand;
  IsRiding() ? SyncStandAction(pick) : SyncAction(pick);
}

// Neither a mount nor another shape has a model of its own; the states wait a while for one and go on.
bool CPlayer::SyncRideAction() const { return !IsRiding(); }

bool CPlayer::SyncRevoAction() {
  if (!IsTransformed()) return true;
  if (ModelOf(Body)) ModelOf(Body)->SetActive(false);
  return false;
}

void CPlayer::DownRide() {
  if (IsRiding()) SendRide(m_PropertyPublic.dwRidePetID);
}

// --- Weapons ---

// Professions whose left hand has a weapon that is worn differently.
static const int32_t kWearsLeftOnBack = 3, kKeepsLeftInHand = 4;

BoneEntity* CPlayer::Figure() const { return IsInited() ? m_models[Body].Get<BoneEntity>() : nullptr; }

// One that is still to come is hung up when it does, see HangNewWeapons.
void CPlayer::HoldWeapons(bool held) {
  BoneEntity* figure = Figure();
  if (!figure) return;
  const bool leftInHand = held ? GetProfession() != kWearsLeftOnBack : GetProfession() == kKeepsLeftInHand;
  const auto hang = [&](eComponent part, eBone bone) {
    if (figure->HasComponent(part)) figure->AttachComponentToBone(part, bone);
  };
  hang(eComponent_Attatch_Hand_l, leftInHand ? EB_hand_l : EB_back);
  hang(eComponent_Attatch_Hand_r, held ? EB_hand_r : EB_back);
}

// They come into the hands, wherever they belong at the moment.
void CPlayer::HangNewWeapons() {
  const BoneEntity* figure = Figure();
  if (!figure) return;
  const int32_t here =
      figure->HasComponent(eComponent_Attatch_Hand_l) + figure->HasComponent(eComponent_Attatch_Hand_r);
  if (here != std::exchange(m_weapons, here)) HoldWeapons(m_bHoldWeapon);
}

void CPlayer::PhotoSync() {
  auto* copy = m_models[Copy].Get<BoneEntity>();
  if (!copy || !copy->IsInited()) return;
  copy->AttachComponentToBone(eComponent_Attatch_Hand_l, GetProfession() == kKeepsLeftInHand ? EB_hand_l : EB_back);
  copy->AttachComponentToBone(eComponent_Attatch_Hand_r, EB_back);
}

void CPlayer::GoOn(const AnimationAction& action) {
  if (BoneEntity* figure = Figure()) figure->SyncCallbackAction(std::make_shared<AnimationAction>(action));
}

void CPlayer::BattleSync(AnimationAction& /*action*/) { HoldWeapons(m_bHoldWeapon); }

void CPlayer::SwarnCallback(AnimationAction& action) {
  HoldWeapons(m_bHoldWeapon);
  GoOn(action);
}

void CPlayer::Strike(AnimationAction& action) {
  HoldWeapons(true);
  GoOn(action);
}

void CPlayer::Dodge(AnimationAction& action) {
  HoldWeapons(true);
  if (Figure()) movePaths = {};
  GoOn(action);
}

} // namespace orvane
