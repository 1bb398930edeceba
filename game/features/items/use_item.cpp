// What may be used, and how it is asked for.
#include "game/features/items/use_item.h"

#include "game/features/items/item_bag.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/items.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/message_box.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "game/world/player/player_mgr.h"
#include "net/messages/item_requests.h"
#include "net/send_request.h"

namespace orvane {

static bool Wear(const CItemEquip& equip, int32_t slot, const CMainRolePlayer& hero) {
  const auto refuse = [](int32_t text) {
    MessageTipsLogic::Toast(UICommon::GetString(text));
    return false;
  };
  if (!equip.IsFor(hero.GetProfession())) return refuse(eEnumType_ProfessionLimit);
  if (hero.m_values.GetData(TYPE_EXP) < equip.nNeedExp) return refuse(eEnumType_MissFightExp);
  return SendValues<MsgEquipToWhere>(slot, equip.ustCanEquipPart, 0);
}

static bool Consume(int32_t slot, int32_t count) {
  return SendRequest<MsgUseGoods>([&](MsgUseGoods& request) {
    request.ustItemIndex = static_cast<uint16_t>(slot);
    request.stItemCount = static_cast<uint16_t>(count);
    request.stDstChar = static_cast<int16_t>(GamePlayerMgr::GetInstance().GetMasterID());
  });
}

bool UseItemCom::UseItem(const CCharItem* item) {
  const CItemBag2& bag = CItemBag2::GetInstance();
  for (int32_t slot = 0; item && slot < bag.GetNowBagSize(); slot++)
    if (bag.GetItemByIndex(slot)->itembaseinfo.nOnlyInt == item->itembaseinfo.nOnlyInt) return UseItem(slot);
  return false;
}

bool UseItemCom::UseItem(int32_t slot, int32_t count) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const CPlayer* body = GamePlayerMgr::GetInstance().GetMaster();
  const CCharItem* item = CItemBag2::GetInstance().GetItemByIndex(slot);
  const CItemCommon* record =
      item ? CItemDetail::GetTheItemDetail().GetItemByID(item->itembaseinfo.ustItemID) : nullptr;
  if (!hero || (body && body->IsDied()) || !record || !item->bCanUse) return false;

  if (const CItemEquip* equip = record->Equip()) return Wear(*equip, slot, *hero);
  switch (record->ucItemType) {
  case ITEMTYPE_DROME: return SendValues<MsgEquip>(slot);
  case ITEMTYPE_RESTORE:
  case ITEMTYPE_SUMMONTOOL:
  case ITEMTYPE_PET: return Consume(slot, count);
  }
  auto* box = MessageBoxLogic::GetInstance();
  if (!item->storageinfo.bIsLocked) return Consume(slot, count);
  if (box) box->Show(UICommon::GetString(eEnumType_WarmAlarm), UICommon::GetString(eEnumType_ItemHaveBeenLocked));
  return false;
}

} // namespace orvane
