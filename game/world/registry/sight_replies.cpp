// Who and what comes into the hero's sight and leaves it, but for other players.
#include "engine/core/number.h"
#include "game/world/creature/slow_work.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "game/world/registry/biologies.h"
#include "game/world/registry/item_mgr.h"
#include "game/world/registry/monster_mgr.h"
#include "game/world/registry/npc_mgr.h"
#include "net/messages/character_info.h"
#include "net/messages/combat_requests.h"
#include "net/messages/sight.h"
#include "net/on_message.h"
#include "net/send_request.h"

namespace orvane {

static const int16_t kPlainMonster = 1000; // the row of one whose kind was not told

// The hero sees himself without the server's help.
static bool IsHero(const MsgBase& msg) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero && hero->ID() == msg.m_sMsgHead.ID();
}
static uint64_t IdOf(const MsgBase& msg) { return static_cast<uint64_t>(msg.m_sMsgHead.ID()); }

static void CreateNpc(uint64_t uid, const CNpcCEnterMySight& sight) {
  CNpc& npc = *GameNpcMgr::GetInstance().Create(uid);
  npc.m_nNpcID = sight.stModelID;
  EnterScene(npc, sight.fX, sight.fY, sight.vDir.y);
}

static void CreateMonster(uint64_t uid, const CNpcCEnterMySight& sight, const CNpcCEnterMySight1& more) {
  CMonster* monster = GameMonsterMgr::GetInstance().Create(tEntity_Class_Monster, tEntity_Class_Monster, uid);
  if (!monster) return;
  monster->m_bFristEnterScene = more.bBornStatus;
  monster->m_PropertyPublic = {.nNpcID = sight.stModelID ? sight.stModelID : kPlainMonster,
                               .nLevel = static_cast<uint16_t>(sight.stLevel),
                               .x = Saturate<uint16_t>(sight.fX),
                               .y = Saturate<uint16_t>(sight.fY),
                               .byType = static_cast<uint8_t>(sight.stCharType),
                               .nHPCur = more.nHp,
                               .nHPMaxCur = more.nHpMax,
                               .nMoveSpeedLevel = static_cast<uint16_t>(GetChangeClientMove(sight.fMoveRate) / 2)};
  EnterScene(*monster, sight.fX, sight.fY, sight.vDir.y);
}

static void OnNpcEnters(const MsgNPCEnterMySight& msg) {
  enum { Npc = 2, Monster = 4, Boss = 7, Guard = 8, Pet = 9, Robot = 12 };
  if (IsHero(msg)) return;
  const uint64_t uid = IdOf(msg);
  if (CBiology* known = FindBiology(uid)) {
    const SlowWork watch("MsgNPCEnterMySight");
    return known->OnMsgEnterMySight();
  }
  const SlowWork watch("NewCharEnterMySight");
  switch (msg.m_npcSight.stCharType) {
  case Npc: CreateNpc(uid, msg.m_npcSight); break;
  case Monster:
  case Boss:
  case Guard: CreateMonster(uid, msg.m_npcSight, msg.m_npcSight1); break;
  case Pet:
  case Robot: break; // are shown when more is known
  default: return;
  }
  SendValues<MsgQueryCharInfo>(msg.m_sMsgHead.m_stID);
}

static void OnItemEnters(const MsgItemEnterMySight& msg) {
  constexpr int32_t kHero = -1, kUsualProtection = 3;
  if (IsHero(msg)) return;
  if (CBiology* known = FindBiology(IdOf(msg))) return known->OnMsgEnterMySight();
  const HeroBody* hero = HeroBody::Get();
  const int32_t owner = msg.nMasterID == kHero && hero ? hero->GetDBid() : msg.nMasterID;
  const Drop drop{.itemID = msg.ustItemId,
                  .count = msg.ustItemCount,
                  .owner = static_cast<uint32_t>(owner),
                  .isHisAlone = true,
                  .protectedTime = msg.byClientDisplayDelaySecond ? msg.byClientDisplayDelaySecond : kUsualProtection,
                  .quality = msg.m_szQualityES,
                  .intensifyLevel = msg.m_nIntensifyLevelES};
  GameItemMgr::GetInstance().Create(IdOf(msg), drop,
                                    {static_cast<float>(msg.fX) / 1000, static_cast<float>(msg.fY) / 1000});
}

void InstallSightReplies() {
  OnMessage<MsgNPCEnterMySight>(OnNpcEnters);
  OnMessage<MsgItemEnterMySight>(OnItemEnters);
  OnMessage<MsgExitMySight>([](const MsgExitMySight& msg) {
    CBiology* creature = IsHero(msg) ? nullptr : FindBiology(IdOf(msg));
    if (creature) creature->OnMsgExitMySight(msg.bDie);
  });
  OnMessage<MsgAckCharInfo>([](const MsgAckCharInfo& msg) {
    if (CBiology* creature = FindBiology(static_cast<uint64_t>(msg.stChar))) creature->SetCharInfo(msg);
  });
}

} // namespace orvane
