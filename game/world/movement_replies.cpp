// How the server moves everybody but the local hero. Players come with world coordinates, x and y on the ground and the
// height last; others in thousandths.
#include "engine/core/debug_custom.h"
#include "game/world/main_role_player.h"
#include "game/world/registry/biologies.h"
#include "net/messages/movement.h"
#include "net/on_message.h"

namespace orvane {

static CBiology* CreatureOf(const MsgBase& msg) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (hero && hero->ID() == msg.m_sMsgHead.ID()) return nullptr;
  return FindBiology(static_cast<uint64_t>(msg.m_sMsgHead.ID()));
}

static bool IsOther(const CBiology& creature) {
  return creature.IsBaseMonster() || creature.IsPet() || creature.IsNpc();
}
static bool Moves(const CBiology& creature) { return creature.IsPlayer() || IsOther(creature); }

// One that is on its way comes there first.
static void Send(CBiology& creature, float x, float z) {
  if (!creature.IsInState(StateID_Move) && !creature.movePaths) creature.MoveToPos(x, z, eCM_auto);
}

static void Turn(CBiology& creature, Vector3 direction) { creature.SetRot(Quaternion::FromEuler(direction)); }

template <class T> static void OnPlayer(void (*move)(CBiology& player, const T& msg)) {
  OnMessage<T>([move](const T& msg) {
    CBiology* player = CreatureOf(msg);
    if (player && player->IsPlayer() && player->GetActive()) move(*player, msg);
  });
}

template <class T> static void OnOther(void (*move)(CBiology& creature, const T& msg)) {
  OnMessage<T>([move](const T& msg) {
    CBiology* creature = CreatureOf(msg);
    if (creature && IsOther(*creature) && creature->GetActive()) move(*creature, msg);
  });
}

template <class T> static void SendToPos(const T& msg) {
  if (CBiology* creature = CreatureOf(msg); creature && Moves(*creature)) Send(*creature, msg.vPos.x, msg.vPos.y);
}

static float Units(int32_t thousandths) { return static_cast<float>(thousandths) / 1000; }

static void MoveToEnd(CBiology& creature, const MsgUnPlayerMovingToPos& msg) {
  if (msg.fX == msg.fX_End && msg.fY == msg.fY_End) return;
  creature.MoveToPos(Units(msg.fX_End), Units(msg.fY_End), eCM_auto);
}

// As near as it needs to be for a blow.
static void CloseIn(CBiology& creature, const MsgUnPlayerClosingToLockTarget& msg) {
  CBiology* target = FindBiology(static_cast<uint64_t>(msg.LockTargetID));
  if (!target)
    return DebugCustom::LogError("MsgUnPlayerClosingToLockTarget Error! TargetID=" + std::to_string(msg.LockTargetID));
  creature.SetTarget(target);
  Vector2 goal{target->GetPos().x, target->GetPos().z};
  const float reach = creature.fInteractiveRadius + target->fInteractiveRadius - 1;
  if (creature.IsBaseMonster()) creature.TryBattle(*target, reach, goal);
  creature.MoveToPos(goal.x, goal.y, eCM_auto);
}

static void Verify(CBiology& creature, const MsgUnPlayerVerifyPos& msg) {
  const Vector3 place{Units(msg.fX), Units(msg.fZ), Units(msg.fY)};
  if (creature.IsInited() && creature.NeedVerifyPos(place, 1)) creature.MoveToPos(place.x, place.z, eCM_auto);
}

void InstallMovementReplies() {
  OnMessage<MsgPlayerMovingPos>(SendToPos<MsgPlayerMovingPos>);
  OnMessage<MsgPlayerMovingPosAndDir>(SendToPos<MsgPlayerMovingPosAndDir>);
  OnMessage<MsgPlayerDir>([](const MsgPlayerDir& msg) {
    if (CBiology* creature = CreatureOf(msg); creature && Moves(*creature)) Turn(*creature, msg.vDir);
  });
  OnPlayer<MsgPlayerPosAndDir>([](CBiology& player, const auto& msg) {
    Turn(player, msg.vDir);
    Send(player, msg.vPos.x, msg.vPos.y);
  });
  OnPlayer<MsgVerifyPlayerMovingPos>(
      [](CBiology& player, const auto& msg) { player.SetPos(msg.vPos.x, msg.vPos.y, msg.vPos.z); });
  OnPlayer<MsgHitchMoveTargetPos>(
      [](CBiology& player, const auto& msg) { Send(player, msg.vTargetPos.x, msg.vTargetPos.y); });
  OnOther<MsgUnPlayerMovingToPos>(MoveToEnd);
  OnOther<MsgUnPlayerClosingToLockTarget>(CloseIn);
  OnOther<MsgUnPlayerVerifyPos>(Verify);
}

} // namespace orvane
