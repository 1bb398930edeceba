// What the server changes in the hero's record one by one.
#include "game/world/main_role_player.h"
#include "net/messages/character_info.h"
#include "net/on_message.h"

namespace orvane {

void InstallHeroReplies() {
  OnMessage<MsgCharAttrChanged>([](const MsgCharAttrChanged& msg) {
    CMainRolePlayer* hero = CMainRolePlayer::Get();
    if (hero && hero->ID() == msg.m_sMsgHead.ID()) hero->ApplyAttrs(msg.pAttrChanged);
  });
}

} // namespace orvane
