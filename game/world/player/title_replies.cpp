// Titles that players earn and lose, and whether they want to be seen with them.
#include "game/tables/title_table.h"
#include "game/ui/ui_update.h"
#include "game/world/main_role_player.h"
#include "game/world/player/player_mgr.h"
#include "net/messages/item_requests.h"
#include "net/messages/mail_and_activities.h"
#include "net/on_message.h"

namespace orvane {

static CPlayer* FindPlayer(int16_t id) { return GamePlayerMgr::GetInstance().Get(static_cast<uint64_t>(id)); }

// What the server keeps of him, if this is the local hero.
static CMainRolePlayer* RecordOf(const CPlayer& player) {
  return player.IsMainRole() ? CMainRolePlayer::Get() : nullptr;
}

// The open windows and the alert marks are refreshed separately, so both are asked for.
static void RedrawWithAlerts() {
  UIUpdate::Instance().NeedUpdateUI();
  UIUpdate::Instance().NowUpdateAlert();
}

static void OpenTitle(const Msg_S_C_TitleOpenTitleIndex& msg) {
  CPlayer* player = FindPlayer(msg.shCharID);
  if (!player) return;
  CMainRolePlayer* hero = RecordOf(*player);
  const CreputelistPair* row = CreputelistTable::GetReputeById(msg.chTitleIndex);
  // For the hero, set_repute_ex also enters the title in his record, so it has to run even when
  // the title is not to be worn. For others the table gives the name. A title without a row
  // becomes an empty text, which the next step passes over.
  const std::string title = hero  ? hero->m_titles.set_repute_ex(msg.chTitleIndex, msg.bUpdateCurTitle)
                            : row ? row->m_strReputeName
                                  : "";
  if (!title.empty() && msg.bUpdateCurTitle) player->SetTitle(title, true);
  RedrawWithAlerts();
}

static void DeleteTitle(const Msg_S_C_TitleDelTitleIndex& msg) {
  CPlayer* player = FindPlayer(msg.shCharID);
  if (!player) return;
  if (CMainRolePlayer* hero = RecordOf(*player)) hero->m_titles.del_repute_ex(msg.chDelTitleIndex, msg.chCurTitleIndex);
  // Index 0 means that no title is worn any more: the text goes, but the wish to show titles stays
  // as it was. With another index the text over his head is left alone.
  if (msg.chCurTitleIndex == 0) player->SetTitle("", player->IsTitleShown());
  RedrawWithAlerts();
}

static void ChangeOwnAttribute(const MsgReqChangeOwnAttribute& msg) {
  constexpr int32_t kShowsTitle = 0; // the only one
  CPlayer* player = FindPlayer(msg.m_sMsgHead.m_stID);
  // Other attributes are ignored, since the bit and the switch below stand for the title alone.
  if (!player || msg.type != kShowsTitle) return;
  // Turns the bit over instead of setting it: 5 becomes 4, and the next message makes it 5 again.
  // The record and the visible player are switched together, so they stay in step if they agreed
  // before.
  if (CMainRolePlayer* hero = RecordOf(*player)) hero->m_values.Live().ownAttribute ^= 1u << kShowsTitle;
  player->SetTitleShown(!player->IsTitleShown());
}

void InstallTitleReplies() {
  OnMessage<Msg_S_C_TitleOpenTitleIndex>(OpenTitle);
  OnMessage<Msg_S_C_TitleDelTitleIndex>(DeleteTitle);
  OnMessage<MsgReqChangeOwnAttribute>(ChangeOwnAttribute);
}

} // namespace orvane
