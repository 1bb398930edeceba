// What the server tells of the bag, the warehouse and worn equipment.
#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "game/core/logic_common.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_sort.h"
#include "game/features/items/item_tips.h"
#include "game/features/items/storage.h"
#include "game/slots/quest_slots.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/items.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_update.h"
#include "game/world/main_role_player.h"
#include "net/messages/character_updates.h"
#include "net/messages/item_requests.h"
#include "net/messages/server_control.h"
#include "net/messages/shop_replies.h"
#include "net/on_message.h"

#include <algorithm>

namespace orvane {

static void Refresh() { UIUpdate::Instance().NeedUpdateUI(); }

// The bag

static void TakeBag(const Msg_S_C_Ack_Tesk_PackData& msg) {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  CItemBag2::GetInstance().CreateFromData(msg.stPackItems, hero->m_values.Temporary().ustNowBagSize);
  hero->m_quests.AddMissingQuests();
  Refresh();
}

static void TakeBagSize(const MsgChangeBagSize& msg) {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero) return;
  hero->m_values.Temporary().ustNowBagSize = msg.ustCurSize;
  CItemBag2::GetInstance().SetPackSize(msg.ustCurSize);
  Refresh();
}

static void GetItem(const MsgGetItem2& msg) {
  constexpr uint16_t kMoney = 1; // does not lie in the bag
  const uint16_t id = msg.item.itembaseinfo.ustItemID;
  const CItemCommon* record = CItemDetail::GetTheItemDetail().GetItemByID(id);
  if (msg.enResult != MsgGetItem2::RESULT_SUCCESS || !record) return;
  const uint16_t count = msg.item.itembaseinfo.ustItemCount;
  if (id != kMoney) CItemBag2::GetInstance().PushItem(msg.item, count, std::max(msg.stPacketIdx, -1));
  QuestSlots::Get().itemCame(id);
  if (record->IsArmour()) UIUpdate::Instance().NowUpdateAlert(); // it may be better than what is worn
  Refresh();
  if (!msg.bInfo) return;
  const int32_t quality = record->IsArmour() ? msg.item.CountAffixNum() : record->ustLevel;
  MessageTipsLogic::Toast(
      UICommon::GetString(eEnumType_GetItemInfo, LogicCommon::GetItemColorName(id, quality), count));
}

static void RemoveItem(const MsgRemoveItem& msg) {
  constexpr uint16_t kAnywhere = 0xFFFF;
  CItemBag2& bag = CItemBag2::GetInstance();
  if (msg.ustPackIndex == kAnywhere)
    bag.PopItemByID(msg.ustItemID, msg.ustCount);
  else
    bag.PopItem(msg.ustPackIndex, msg.ustCount);
  CloseItemInfo(msg.ustItemID);
  Refresh();
}

static void UseItem(const MsgUseGoods& msg) {
  CItemBag2& bag = CItemBag2::GetInstance();
  const CCharItem* item = bag.GetItemByIndex(msg.ustItemIndex);
  if (!item || !CItemDetail::GetTheItemDetail().GetItemByID(item->itembaseinfo.ustItemID)) return;
  GameLogicManager::AutoSound(eRC_SoundUseItem);
  if (msg.nRemainValue < 1) bag.PopItem(msg.ustItemIndex, msg.stItemCount);
  Refresh();
}

static void SetSlot(const Msg_S_C_Update_PackIndex& msg) {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (msg.eContainerType == Msg_S_C_Update_PackIndex::ePack)
    CItemBag2::GetInstance().SetItem(msg.item, msg.ustPackIndex);
  if (msg.eContainerType == Msg_S_C_Update_PackIndex::eEquipment && hero) {
    hero->m_values.m_charinfo.visual.equipitem.Set(msg.ustPackIndex, msg.item);
    hero->UpdateSuits();
  }
  Refresh();
}

static void WearItem(const MsgEquipChanged2& msg) {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero || hero->ID() != msg.m_sMsgHead.ID() || msg.cWhere >= hero->m_values.m_charinfo.visual.equipitem.size())
    return;
  GameLogicManager::AutoSound(eRC_Sound_EquipSuc);
  hero->UpdateSuits();
  Refresh();
  UIUpdate::Instance().NowUpdateAlert();
}

// Sorting

static void ExchangeSlots(const MsgAckSortItem& msg) {
  uint16_t& longest = SExchangeLink::MAX_EXCHANGELINK; // came with the message; at 0 nothing could be sorted any more
  if (longest < 1 || longest > msg.sExLink.ustExchangeLink.size()) longest = 108;
  if (msg.sExLink.eExType != SExchangeLink::ES_PACK) return;
  const auto& chain = msg.sExLink.ustExchangeLink;
  const size_t count = static_cast<size_t>(std::clamp<int32_t>(msg.sExLink.nCount, 0, chain.size()));
  if (CItemBag2::GetInstance().ExchangeItem(std::span(chain.data(), count))) Refresh();
}

static void CheckSorted(const MsgConfirmSortedPack& msg) {
  for (size_t i = 0; i < msg.items.size() && static_cast<int32_t>(i) < msg.nCount; i++) {
    const SConfirmInfo& there = msg.items[i];
    const CCharItem* item = CItemBag2::GetInstance().GetItemByIndex(there.nIndex);
    const SItemBaseInfo here = item ? item->itembaseinfo : SItemBaseInfo();
    if (!item ||
        (here.ustItemID == there.ustItemID && here.ustItemCount == there.ustCount && here.nOnlyInt == there.n64OnlyID))
      continue;
    DebugCustom::LogError(
        FormatText("排序后背包[数据]与服务器数据不对应\n背包索引:{0}\n客户端 ID:{1} Num:{2} OnlyID:{3}"
                   "\n服务器 ID:{4} Num:{5} OnlyID:{6}",
                   {there.nIndex, here.ustItemID, here.ustItemCount, here.nOnlyInt, there.ustItemID, there.ustCount,
                    there.n64OnlyID}));
  }
}

static void SortAfterMerging(const MsgSyncOverlapItemEnd& msg) {
  const int32_t container = msg.enumOverlapType;
  if (msg.bCallSortItem && container >= 0) SortItems(static_cast<SExchangeLink::ESORTTYPE>(container));
}

// The warehouse

static constexpr uint8_t kStoragePage = 1; // there is no other

static void TakeStorage(const Msg_S_C_Tell_Tesk_Storage_Info& msg) {
  CStorageData& storage = CStorageData::GetInstance();
  storage.SetGridCount(msg.byGridCount);
  if (msg.byPageIndex == kStoragePage) storage.CoverAllStorageData(msg.stStorage);
  Refresh();
}

static void MoveStored(const Msg_S_C_Ack_Tesk_Storage_Take& msg) {
  constexpr uint8_t kOut = 1, kIn = 2;
  if (msg.byPageIndex != kStoragePage) return;
  CStorageData& storage = CStorageData::GetInstance();
  const CCharItem* item = CItemBag2::GetInstance().GetItemByOnlyeID(msg.n64ItemOnlyID);
  if (msg.byTakeType == kOut) storage.TakeOut(msg.n64ItemOnlyID, msg.ustUnsuccessfulCount);
  if (msg.byTakeType == kIn && item) storage.PutIn(*item, msg.stItemStorageGrid, msg.ustUnsuccessfulCount);
  Refresh();
}

static void UnlockStorage(const Msg_S_C_Ack_Tesk_Storage_Unlock& msg) {
  enum { Failed, Bought, LacksItem };
  CStorageData& storage = CStorageData::GetInstance();
  if (msg.byResults == Failed) MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_StorageGrid_ExpandFail));
  if (msg.byResults == LacksItem)
    MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_StorageGrid_ExpandFail_BecauseItem));
  if (msg.byResults == Bought) storage.SetGridCount(storage.MaxGridCount() + msg.byGridCount);
  Refresh();
}

void InstallBagReplies() {
  OnMessage<Msg_S_C_Ack_Tesk_PackData>(TakeBag);
  OnMessage<MsgChangeBagSize>(TakeBagSize);
  OnMessage<MsgGetItem2>(GetItem);
  OnMessage<MsgRemoveItem>(RemoveItem);
  OnMessage<MSG_S_C_ACK_GetItem>([](const auto&) {}); // the item has come with MsgGetItem2
  OnMessage<MsgUseGoods>(UseItem);
  OnMessage<Msg_S_C_Update_PackIndex>(SetSlot);
  OnMessage<MsgEquipChanged2>(WearItem);
  OnMessage<MsgAckSortItem>(ExchangeSlots);
  OnMessage<MsgConfirmSortedPack>(CheckSorted);
  OnMessage<MsgSyncOverlapItemEnd>(SortAfterMerging);
  OnMessage<Msg_S_C_Tell_Tesk_Storage_Info>(TakeStorage);
  OnMessage<Msg_S_C_Ack_Tesk_Storage_Take>(MoveStored);
  OnMessage<Msg_S_C_Ack_Tesk_Storage_Unlock>(UnlockStorage);
}

} // namespace orvane
