// What the warehouse's window shows, and what it asks of the server.
#include "game/features/items/storage_window.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_list.h"
#include "game/features/items/pack_window.h"
#include "game/features/items/slot_purchase.h"
#include "game/features/items/storage.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/items.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

namespace orvane {

static constexpr int32_t kOnlyPage = 1;

void MoveStored(int64_t itemOnlyId, bool takeOut) {
  using Move = Msg_C_S_Req_Tesk_Storage_Take;
  const CCharItem* item = takeOut ? CStorageData::GetInstance().GetItemByOnlyID(itemOnlyId)
                                  : CItemBag2::GetInstance().GetItemByOnlyeID(itemOnlyId);
  const CItemCommon* record =
      item ? CItemDetail::GetTheItemDetail().GetItemByID(item->itembaseinfo.ustItemID) : nullptr;
  if (!record)
    return DebugCustom::LogError(FormatText("{0} is not where it is to be taken from, or not known", {itemOnlyId}));
  if (record->IsTask()) return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_ItemCantTakeInStorage));
  SendValues<Move>(int32_t{takeOut ? Move::emTakeOut : Move::emTakeIn}, kOnlyPage, itemOnlyId);
}

void WZ_GameMain_StoragePackLogic::InitData() {
  ShowTipsOnClick(m_ui.Grid_ItemList_Store);
  ShowTipsOnClick(m_ui.Grid_ItemList_Pack);
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_AddStoreGrid.OnClick(OfferStoragePlace);
  m_ui.Button_AddPackGrid.OnClick([] {
    if (auto* pack = WZ_GameMain_PackLogic::GetInstance()) pack->AddPackCell();
  });
}

void WZ_GameMain_StoragePackLogic::SetVisible(bool bShow) {
  Logic::SetVisible(bShow);
  if (bShow) Refresh();
}

static std::string Places(int32_t used, int32_t all) {
  return "[0DBE22]" + std::to_string(used) + "[-]/" + std::to_string(all);
}

// Whoever comes back after a lost connection finds the window open and the warehouse unknown.
void WZ_GameMain_StoragePackLogic::Refresh() {
  if (CStorageData::GetInstance().AskAnew()) SendValues<Msg_C_S_Req_Tesk_Storage_Info>(kOnlyPage);
  const CItemBag2& bag = CItemBag2::GetInstance();
  const CStorageData& storage = CStorageData::GetInstance();
  FillCells(m_ui.Grid_ItemList_Store, FilterShowItems(eType_All, StorageItems()), ItemTips::InStorage);
  FillCells(m_ui.Grid_ItemList_Pack, FilterShowItems(eType_All, BagItems()), ItemTips::ForStorage);
  const int32_t places = storage.MaxGridCount(), size = bag.GetNowBagSize();
  m_ui.Label_Store_Count->SetText(Places(places - storage.UnusedGridCount(), places));
  m_ui.Label_Pack_Count->SetText(Places(size - bag.GetNullItemCount(), size));
}

} // namespace orvane
