// What a place costs, and asking for it.
#include "game/features/items/slot_purchase.h"

#include "game/features/heroes/hero_net.h"
#include "game/features/items/buy_goods.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/storage.h"
#include "game/tables/bag_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/items.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/message_box.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

namespace orvane {

static bool Refuse(int32_t text) {
  MessageTipsLogic::Toast(UICommon::GetString(text));
  return false;
}

bool CheckBagPrice(SlotPrice& price) {
  const CItemBag2& bag = CItemBag2::GetInstance();
  const int32_t size = bag.GetNowBagSize();
  const auto* row = size < CItemBag2::c_capacity ? CAddBagSizeTable::GetAddBagSizePair(size + 1) : nullptr;
  if (!row) return Refuse(eEnumType_WZ_BagSizeMaxTips);
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(row->m_nNeedItemID);
  if (!item) return Refuse(eEnumType_WZ_BagSize_Condition_Err4);
  price = {row->m_nNeedSilver, row->m_nNeedItemID, row->m_nNeedItemCount};
  const int64_t held = bag.GetItemCount(item->ustItemID);
  if (held >= price.itemCount) return true;
  MessageTipsLogic::Toast(UICommon::GetString(eEnumType_AddBagCellInfo_NoItem, item->strItemName));
  OfferGoods(item->ustItemID, price.itemCount - held);
  return false;
}

void BuyBagSlot() {
  SlotPrice price;
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero || !CheckBagPrice(price) || hero->m_values.GetAllSliver() < static_cast<uint32_t>(price.silver)) return;
  WZ_HeroDataNet::Send_C_S_Hero_Change_PackSize();
}

// The warehouse

static const CAddStorageGridPair* NextStoragePlace() {
  return CAddStorageGridTable::GetAddStorageGridPair(CStorageData::GetInstance().MaxGridCount() + 1);
}

static void BuyStoragePlace() {
  const auto* row = NextStoragePlace();
  const CItemCommon* item = row ? CItemDetail::GetTheItemDetail().GetItemByID(row->m_nNeedItemID) : nullptr;
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!item || !hero || hero->m_values.GetAllSliver() < static_cast<uint32_t>(row->m_nNeedSilver)) return;
  if (CItemBag2::GetInstance().GetItemCount(item->ustItemID) < row->m_nNeedItemCount)
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_AddBagCellInfo_NoItem, item->strItemName));
  SendValues<Msg_C_S_Req_Tesk_Storage_Unlock>(1);
}

void OfferStoragePlace() {
  if (CStorageData::GetInstance().MaxGridCount() >= CStorageData::c_capacity) {
    Refuse(eEnumType_WZ_StorageGridHasMax);
    return;
  }
  const auto* row = NextStoragePlace();
  const CItemCommon* item = row ? CItemDetail::GetTheItemDetail().GetItemByID(row->m_nNeedItemID) : nullptr;
  if (!item) {
    Refuse(row ? eEnumType_WZ_BagSize_Condition_Err4 : eEnumType_WZ_BagSize_Condition_Err1);
    return;
  }
  if (auto* box = MessageBoxLogic::GetInstance())
    box->Show(
        UICommon::GetString(eEnumType_WarmAlarm),
        UICommon::GetString(eEnumType_WZ_AddStorageGrid, item->strItemName, row->m_nNeedItemCount),
        [](bool yes) {
          if (yes) BuyStoragePlace();
        },
        eTypeYesNo);
}

} // namespace orvane
