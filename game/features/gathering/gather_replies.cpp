// What the hero has gathered, or why not.
#include "game/features/gathering/gather_window.h"
#include "game/features/reply_row.h"
#include "game/tables/text_ids/world.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"
#include "game/world/registry/item_mgr.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/world_replies.h"

namespace orvane {

static void TakeGathered(const Msg_S_C_Ack_Tesk_Collect& msg) {
  static constexpr int32_t kWhyNot[] = {eEnumType_WZ_Collect_Faid, eEnumType_WZ_Collect_Faid_Pos,
                                        eEnumType_WZ_Collect_NoIndex};
  if (msg.ustResult != 0) {
    GameCollectMgr::GetInstance().ForEach([](CBiology& thing) { static_cast<CCollect&>(thing).OnRefused(); });
    Say(UICommon::GetString(kWhyNot[msg.ustResult <= std::size(kWhyNot) ? msg.ustResult - 1 : 0]));
    return TellWindow(&WZ_NpcCollectLogic::CloseShowCollect);
  }
  OrderedMap<int32_t, int64_t> counts;
  for (const CCharItemOverview& item : msg.sGetItem)
    if (item.GetItemID() != 0 && item.GetItemCount() != 0) counts[item.GetItemID()] += item.GetItemCount();
  TellWindow(&WZ_NpcCollectLogic::ShowResult, msg.nCollectCsvID, counts);
}

void InstallGatherReplies() { OnMessage<Msg_S_C_Ack_Tesk_Collect>(TakeGathered); }

} // namespace orvane
