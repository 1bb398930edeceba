// Other players who come into the hero's sight.
#include "engine/core/math_ex.h"
#include "engine/core/number.h"
#include "game/slots/creature_slots.h"
#include "game/world/main_role_player.h"
#include "game/world/player/player_mgr.h"
#include "game/world/registry/biologies.h"
#include "net/messages/combat_requests.h"
#include "net/messages/sight.h"
#include "net/on_message.h"
#include "net/send_request.h"

namespace orvane {

// Places, directions and rates come as whole numbers: 12500 is 12.5.
static float FromThousandths(int32_t thousandths) { return static_cast<float>(thousandths) / 1000; }

// The properties are filled in before EnterScene, so that the player enters with his profession,
// sex and hit points. Null when no player could be created.
static CPlayer* Meet(uint64_t uid, const MsgPlayerEnterMySight& msg, Vector2 place) {
  CPlayer* player = GamePlayerMgr::GetInstance().Create(tEntity_Class_Player, uid, msg.dwPlayerCharacterID);
  if (!player) return nullptr;
  SMsgZS_PropertyPublic& is = player->m_PropertyPublic;
  is.nOccupation = msg.profession;
  is.nSex = msg.sex;
  is.nHPCur = msg.nHp;
  is.nHPMaxCur = msg.nHpMax;
  is.nMPCur = msg.nMp;
  is.nMaxMP = msg.nMpMax;
  // These fields hold 16 bits and lose the fraction; the exact place goes to EnterScene
  // separately.
  is.x = Saturate<uint16_t>(place.x);
  is.y = Saturate<uint16_t>(place.y);
  is.fCurDir = FromThousandths(msg.vDirY);
  is.nMoveSpeedLevel = GetChangeClientMove(FromThousandths(msg.fMoveRate));
  is.byCampeID = msg.ucGodClan;
  is.nVipLevel = msg.stVipLevel;
  EnterScene(*player, place.x, place.y, FromThousandths(msg.vDirY));
  return player;
}

static void OnPlayerEnters(const MsgPlayerEnterMySight& msg) {
  constexpr int16_t kPlayer = 1;
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  // The hero has his own object and must not be moved or created again by a message about himself.
  if (hero && hero->ID() == msg.m_sMsgHead.ID()) return;
  if (CreatureSlots::Get().inSingleRoleFB() || msg.stCharType != kPlayer) return;

  const auto uid = static_cast<uint64_t>(msg.m_sMsgHead.ID());
  const Vector2 place{FromThousandths(msg.fX), FromThousandths(msg.fY)};
  CPlayer* player = GamePlayerMgr::GetInstance().Get(uid);
  // One who is already known keeps his object and is moved to the new place. His properties are
  // not taken from this message, unlike those of a newcomer in Meet.
  if (player) {
    player->SetPos(place.x, place.y, FromThousandths(msg.fHeight));
    player->SetDirection({0, FromThousandths(msg.vDirY), 0});
    player->OnMsgEnterMySight();
  } else {
    player = Meet(uid, msg, place);
  }
  SendValues<MsgQueryCharInfo>(msg.m_sMsgHead.m_stID);

  const Vector2 goal{FromThousandths(msg.fWantToTargetX), FromThousandths(msg.fWantToTargetY)};
  // A goal with 0 on either axis means that he is standing. Otherwise he walks on if it is more
  // than 1 away: from 10000 to 15000 on one axis is 5, so he goes, while a shorter rest of the way
  // is left out.
  if (player && goal.x > 0 && goal.y > 0 && MathEx::FastDistance(place.x, place.y, goal.x, goal.y) > 1)
    player->MoveToPos(goal.x, goal.y, eCM_mouse);
}

// Has to be called once before such messages arrive, or nobody comes into sight.
void InstallOtherPlayerReplies() { OnMessage<MsgPlayerEnterMySight>(OnPlayerEnters); }

} // namespace orvane
