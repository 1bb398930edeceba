// What the server changes in a creature one by one; of the hero in his record, too.
#include "engine/core/debug_custom.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/world.h"
#include "game/ui/message_box.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_update.h"
#include "game/world/fight/creature_fight.h"
#include "game/world/main_role_player.h"
#include "game/world/registry/biologies.h"
#include "net/messages/character_info.h"
#include "net/messages/character_updates.h"
#include "net/messages/session_requests.h"
#include "net/on_message.h"

namespace orvane {

// The hero's record and the creature in the world are changed separately, and either may be there
// without the other. If neither is, the message is dropped and the waiting sign is not touched.
static void OnAttributesChanged(const MsgCharAttrChanged& msg) {
  constexpr int32_t kMostChanges = 49;
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  // From here on hero is set only if the message is about him.
  if (hero && hero->ID() != msg.m_sMsgHead.ID()) hero = nullptr;
  CBiology* creature = FindBiology(static_cast<uint64_t>(msg.m_sMsgHead.ID()));
  if (!hero && !creature) return;
  // The count is only checked, from 1 to 49; the changes themselves are passed on as a whole.
  if (msg.iChangeCount < 1 || msg.iChangeCount > kMostChanges) {
    DebugCustom::LogError("MsgCharAttrChanged ProcessMsg out of index ");
  } else {
    if (creature) ApplyAttrs(*creature, msg.pAttrChanged);
    if (hero) hero->ApplyAttrs(msg.pAttrChanged);
  }
  // The waiting ends after a refused count too, or the player would be held up by it.
  UIUpdate::Instance().ShowWait(false);
}

// The server ends the game of somebody: of the player himself, or of one whom he sees.
static void OnExit(const MsgExit& msg) {
  CBiology* creature = CMainRolePlayer::Get() ? FindBiology(static_cast<uint64_t>(msg.m_sMsgHead.ID())) : nullptr;
  if (!creature || !creature->IsPlayer()) return;
  // Another player simply disappears, while for the player himself only a message box opens.
  if (!creature->IsMainRole()) return DeleteBiology(creature->GetUid());
  if (auto* box = MessageBoxLogic::GetInstance())
    box->Show(UICommon::GetString(eEnumType_WarmAlarm), UICommon::GetString(eEnumType_ExitGame_WarmInfo));
}

// Each kind of message gets its handler here, so this has to run before the first of them is to be
// answered.
void InstallHeroReplies() {
  OnMessage<MsgCharAttrChanged>(OnAttributesChanged);
  OnMessage<MsgTellExploit>([](const MsgTellExploit& msg) {
    // Without a hero the value is dropped, not kept for later.
    if (CMainRolePlayer* hero = CMainRolePlayer::Get()) hero->m_values.UpdateData(TYPE_EXPLOIT, msg.dwExploit);
  });
  OnMessage<MsgExit>(OnExit);
}

} // namespace orvane
