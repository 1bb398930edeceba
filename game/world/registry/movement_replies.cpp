// The server moves creatures. The hero moves himself. Positions come as x and y on the ground, and the height.
#include "engine/core/debug_custom.h"
#include "game/world/creature/visible_biology.h"
#include "game/world/main_role_player.h"
#include "game/world/monster/monster.h"
#include "game/world/registry/biologies.h"
#include "net/messages/movement.h"
#include "net/on_message.h"

namespace orvane {

// Movement messages are followed only for these classes. For anything else, such as an item, Mover
// gives null and the message has no effect.
static bool IsWalker(const CBiology& creature) { // by itself or led by the server
  return creature.IsPlayer() || creature.GetClassId() == tEntity_Class_Monster || creature.IsPet() ||
         creature.IsNpc() || creature.GetClassId() == tEntity_Class_PlayerRobot;
}

// The creature that the message is about, if it is another one than the hero.
static CBiology* Mover(const MsgBase& msg) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  // The hero's own movements are decided here, so a message about him must not pull him back.
  // Without a hero the creature is simply looked up.
  if (hero && hero->ID() == msg.m_sMsgHead.ID()) return nullptr;
  CBiology* creature = FindBiology(static_cast<uint64_t>(msg.m_sMsgHead.ID()));
  return creature && IsWalker(*creature) ? creature : nullptr;
}
static CBiology* MoverNoPlayer(const MsgBase& msg) {
  CBiology* creature = Mover(msg);
  return creature && !creature->IsPlayer() && creature->GetActive() ? creature : nullptr;
}
static CBiology* ActivePlayer(const MsgBase& msg) {
  CBiology* creature = Mover(msg);
  return creature && creature->IsPlayer() && creature->GetActive() ? creature : nullptr;
}

// Null is allowed, so the result of a lookup can be passed straight in. A creature that is already
// moving or has paths left is not disturbed: positions that arrive meanwhile are dropped, not
// queued.
static void Walk(CBiology* creature, float x, float z) {
  if (creature && !creature->IsInState(StateID_Move) && !creature->movePaths) creature->MoveToPos(x, z, eCM_auto);
}
static void Turn(CBiology* creature, Vector3 angles) {
  if (auto* visible = dynamic_cast<CVisibleBiology*>(creature)) visible->SetDirection(angles);
}
// The whole numbers in these messages are thousandths: 1500 is 1.5 units.
static float Units(int32_t thousandths) { return static_cast<float>(thousandths) / 1000; }

static void OnMovingTo(const MsgUnPlayerMovingToPos& msg) {
  CBiology* creature = MoverNoPlayer(msg);
  // Start and end are compared as the raw whole numbers, so the test is exact. If they are equal
  // there is nowhere to go.
  if (!creature || (msg.fX == msg.fX_End && msg.fY == msg.fY_End)) return;
  creature->MoveToPos(Units(msg.fX_End), Units(msg.fY_End), eCM_auto);
}

static void OnClosingIn(const MsgUnPlayerClosingToLockTarget& msg) {
  CBiology* creature = MoverNoPlayer(msg);
  if (!creature) return;
  CBiology* target = FindBiology(static_cast<uint64_t>(msg.LockTargetID));
  if (!target)
    return DebugCustom::LogError("MsgUnPlayerClosingToLockTarget Error! TargetID=" + std::to_string(msg.LockTargetID));
  // The target is set before the walk begins, and stays set afterwards.
  creature->SetTarget(target);
  // The goal starts as the target's own place. A creature that is not a CMonster walks right up to
  // it; a monster first passes it to TryBattle, with one unit less than its range.
  Vector2 goal{target->GetPos().x, target->GetPos().z};
  if (const auto* monster = dynamic_cast<const CMonster*>(creature))
    monster->TryBattle(*target, monster->GetCasterRange() - 1, goal);
  creature->MoveToPos(goal.x, goal.y, eCM_auto);
}

static void OnVerify(const MsgUnPlayerVerifyPos& msg) {
  CBiology* creature = MoverNoPlayer(msg);
  // The message has the height last, while the world has it in the middle: fX 2000, fY 3000 and fZ
  // 500 become {2, 0.5, 3}.
  const Vector3 place{Units(msg.fX), Units(msg.fZ), Units(msg.fY)};
  // A creature that has strayed is walked to the right place and does not jump there.
  if (creature && creature->IsInited() && creature->NeedVerifyPos(place, 1))
    creature->MoveToPos(place.x, place.z, eCM_auto);
}

void InstallMovementReplies() {
  // These two accept a walker of any kind, active or not; those below that use ActivePlayer ignore
  // all but active players.
  OnMessage<MsgPlayerMovingPos>([](const MsgPlayerMovingPos& msg) { Walk(Mover(msg), msg.vPos.x, msg.vPos.y); });
  OnMessage<MsgPlayerMovingPosAndDir>(
      [](const MsgPlayerMovingPosAndDir& msg) { Walk(Mover(msg), msg.vPos.x, msg.vPos.y); });
  OnMessage<MsgPlayerDir>([](const MsgPlayerDir& msg) { Turn(Mover(msg), msg.vDir); });
  OnMessage<MsgPlayerPosAndDir>([](const MsgPlayerPosAndDir& msg) {
    // One lookup serves both steps, and both accept null.
    CBiology* player = ActivePlayer(msg);
    Turn(player, msg.vDir);
    Walk(player, msg.vPos.x, msg.vPos.y);
  });
  OnMessage<MsgUnPlayerMovingToPos>(OnMovingTo);
  OnMessage<MsgUnPlayerClosingToLockTarget>(OnClosingIn);
  OnMessage<MsgUnPlayerVerifyPos>(OnVerify);
  OnMessage<MsgVerifyPlayerMovingPos>([](const MsgVerifyPlayerMovingPos& msg) {
    // Unlike the other messages, this one puts the player on the spot at once, even in the middle
    // of a walk.
    if (CBiology* player = ActivePlayer(msg)) player->SetPos(msg.vPos.x, msg.vPos.y, msg.vPos.z);
  });
  OnMessage<MsgHitchMoveTargetPos>(
      [](const MsgHitchMoveTargetPos& msg) { Walk(ActivePlayer(msg), msg.vTargetPos.x, msg.vTargetPos.y); });
}

} // namespace orvane
