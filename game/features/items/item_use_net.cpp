// Using and throwing away items, and what becomes of a hero by that.
#include "game/features/items/item_use_net.h"

#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/data/table_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_bag.h"
#include "game/features/reply_row.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/items.h"
#include "game/ui/message_tips.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

namespace orvane {

// Requests

static const CItemCommon* FindItem(int32_t id) { return CItemDetail::GetTheItemDetail().GetItemByID(id); }

void WZ_Net::Send_C_S_Tesk_UseItem(int32_t ustItemID, int32_t ustCount, int64_t dwOnlyHeroID) {
  const CItemCommon* item = FindItem(ustItemID);
  if (!item) return;
  const int64_t missing = ustCount - CItemBag2::GetInstance().GetItemCount(static_cast<uint32_t>(ustItemID));
  if (missing > 0)
    return Say(UICommon::GetString(eEnumType_Missing) + std::string(item->strItemName) + "*" + std::to_string(missing));
  if (!GameHeroMgr::GetInstance().FindHero(dwOnlyHeroID))
    return DebugCustom::Log("Send_C_S_Tesk_UseItem dwOnlyHeroID not found");
  SendValues<Msg_C_S_Req_Tesk_UseItem>(dwOnlyHeroID, ustItemID, ustCount);
}

// Heroes

static void TakeHealth(const Msg_S_C_Ack_Tesk_HealthState& msg) {
  CHero* hero = GameHeroMgr::GetInstance().FindHero(msg.nOnlyHeroID);
  if (!hero) return DebugCustom::Log("Msg_S_C_Ack_Tesk_HealthState dwOnlyHeroID not found");
  const int64_t before = hero->GetFight();
  hero->m_HeroInfo.ustHealthState = msg.ustHealthState;
  hero->ReCalculateFighting();
  const int64_t gain = hero->GetFight() - before;
  if (hero->IsState(eHS_Fight) && gain != 0)
    MessageTipsLogic::Toast(UICommon::GetString(
        gain > 0 ? eEnumType_WZ_Fight_CalculateFighting_3 : eEnumType_WZ_Fight_CalculateFighting_4, std::abs(gain)));
  RedrawAll();
}

static void TakeFightValues(const Msg_S_C_Ack_Tesk_FightingLv2& msg) {
  CHero* hero = GameHeroMgr::GetInstance().FindHero(msg.lnHeroOnlyID);
  if (!hero) return;
  hero->m_HeroInfo.m_FightLV2 = msg.sFightLV2;
  hero->ReCalculateFighting();
  RedrawAll();
}

// Deleting

static void DeleteItems(const Msg_S_C_Ack_Batch_Del_Items& msg) {
  CItemBag2& bag = CItemBag2::GetInstance();
  for (size_t i = 0; i < msg.n64ItemOnlyIDs_Success.size(); i++)
    if (msg.n64ItemOnlyIDs_Success[i] != 0 && msg.ustItemCounts_Success[i] != 0)
      bag.PopItem(bag.GetItemIndexByOnGUID(msg.n64ItemOnlyIDs_Success[i]), msg.ustItemCounts_Success[i]);
  RedrawAll();
  Say(UICommon::GetString(eEnumType_BatchDelItemsTypeCount, msg.ustDelItemsTypeCount_Success));
}

void InstallItemUseReplies() {
  OnMessage<Msg_S_C_Ack_Tesk_HealthState>(TakeHealth);
  OnMessage<Msg_S_C_Ack_Tesk_FightingLv2>(TakeFightValues);
  OnMessage<Msg_S_C_Ack_Batch_Del_Items>(DeleteItems);
}

} // namespace orvane
