// The rows and buttons of an item's tips.
#include "game/features/items/item_tips.h"

#include "game/core/tesk_module_cfg_mgr.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/batch_delete.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_rows.h"
#include "game/features/items/refine_window.h"
#include "game/features/items/storage.h"
#include "game/features/items/storage_window.h"
#include "game/features/items/use_item.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/items.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/answer_wait.h"
#include "game/ui/captions.h"
#include "game/ui/door.h"
#include "game/ui/game_ui_manager.h"
#include "game/ui/message_box.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/ui/window_ids/home.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

// Which box, and which item

static constexpr eAllUIs kBoxes[] = {eUI_WZ_GeneralItemTipsBox, eUI_WZ_OtherItemTips};

static ItemTipsBox* Box(eAllUIs id) { return dynamic_cast<ItemTipsBox*>(FindLogic(id)); }

static void Show(const ItemTips& tips, const SCharItem* held) {
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(tips.itemId);
  if (!item) return;
  const bool other = item->IsRestore() || item->IsOther() || item->IsMaterial() || item->IsTask();
  if (ItemTipsBox* box = Box(kBoxes[other])) box->Show(tips, held);
}

void ShowItemInfo(const ItemTips& tips) {
  const SCharItem* held = nullptr;
  if (tips.place == ItemTips::Worn) {
    const CHero* hero = GameHeroMgr::GetInstance().FindHero(tips.heroOnlyId);
    held = hero ? hero->GetHeroEquipByOnlyID(tips.itemOnlyId) : nullptr;
  } else if (tips.place == ItemTips::InStorage) {
    held = CStorageData::GetInstance().GetItemByOnlyID(tips.itemOnlyId);
  } else {
    held = CItemBag2::GetInstance().GetItemByOnlyeID(tips.itemOnlyId);
  }
  Show(tips, held);
}

void ShowItemInfo(const SCharItem& item) { Show({.itemId = item.itembaseinfo.ustItemID}, &item); }

void CloseItemInfo(uint16_t itemId) {
  for (eAllUIs id : kBoxes)
    if (ItemTipsBox* box = Box(id); box && box->IsShow() && box->Shown().itemId == itemId) box->SetVisible(false);
}

void CloseWornItemInfo() {
  for (eAllUIs id : kBoxes)
    if (ItemTipsBox* box = Box(id); box && box->IsShow() && box->Shown().place == ItemTips::Worn)
      box->SetVisible(false);
}

void MarkItemOfInfo(SceneObject* slot) {
  static Ref<SceneObject> marked;
  UICommon::SetItemSelect(marked.Get(), false);
  marked = slot;
  UICommon::SetItemSelect(slot, true);
}

bool IsItemInfoShown(int64_t itemOnlyId) {
  return itemOnlyId != 0 && std::ranges::any_of(kBoxes, [&](eAllUIs id) {
           const ItemTipsBox* box = Box(id);
           return box && box->IsShow() && box->Shown().itemOnlyId == itemOnlyId;
         });
}

void ItemTipsBox::SetVisible(bool bShow) {
  Logic::SetVisible(bShow);
  if (!bShow) MarkItemOfInfo(nullptr);
}

void ItemTipsBox::UpdateUI(const FrameTime&) {
  const Logic* asker = FindLogic(m_asker);
  if (IsShow() && asker && !asker->IsShow()) SetVisible(false);
}

static eAllUIs PressedWindow() {
  for (const SceneObject* at = AnswerWait::GetInstance().Pressed(); at; at = at->Parent())
    for (const Logic* window : GameUIManager::GetInstance().ActiveUIs())
      if (window->GetRootObj() == at) return window->GetLogicType();
  return eUI_None;
}

void ItemTipsBox::Open(int32_t itemId) {
  const auto id = static_cast<uint16_t>(itemId);
  const CCharItem* item = CItemBag2::GetInstance().GetItemByItemID(id);
  ShowItemInfo({.itemId = id, .itemOnlyId = item ? item->itembaseinfo.nOnlyInt : 0, .place = ItemTips::InBag});
}

// What is said of it

void ItemTipsBox::Show(const ItemTips& tips, const SCharItem* held) {
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(tips.itemId);
  if (!item) return;
  m_tips = tips;
  m_asker = PressedWindow();
  if (ItemTipsBox* other = Box(kBoxes[GetLogicType() == kBoxes[0]])) other->SetVisible(false);
  SetVisible(true);
  const ItemRows text = DescribeItem(*item, held, GameHeroMgr::GetInstance().FindHero(tips.heroOnlyId));
  m_ui.Label_ItemSubtitle->SetText(text.subtitle);
  m_ui.Label_EquipItem_TypePos->SetText(text.part);
  m_ui.Table.Fill(text.rows.size(), [&](ItemTipsRow& row, size_t i) { row.Label_Text->SetText(text.rows[i]); });
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Table.GetObject());
  ShowButtons(*item, held);
  const ItemIcon look = {.eMeetColor = eType_MeetSet1, .bShowItemName = true};
  if (!held) return UICommon::SetItemBaseIcon(m_ui.ItemBaseInfo, tips.itemId, look);
  const CCharItem whole(*held);
  UICommon::SetItemBaseIcon(m_ui.ItemBaseInfo, &whole, look);
}

// What can be done with it

void ItemTipsBox::ShowButtons(const CItemCommon& item, const SCharItem* held) {
  const TeskModuleCfgMgr& modules = TeskModuleCfgMgr::GetInstance();
  const bool isOwn = m_tips.place == ItemTips::InBag && held, isWorn = m_tips.place == ItemTips::Worn && held;
  const bool quick = isOwn && modules.PackFastOP_Open();
  const bool takesOut = m_tips.place == ItemTips::InStorage, putsIn = m_tips.place == ItemTips::ForStorage;
  const CCreateMaterial* material = item.Material();

  m_ui.Button_Del.SetActive(isOwn && !item.IsTask());
  const bool isChest = item.IsOther() && item.nPackType > 0;
  m_ui.Button_Use.SetActive(isOwn && (isChest || (item.IsReel() && modules.MijiUnlockShare())));
  m_ui.Button_Equip_RongLian.SetActive(quick && item.IsEquip());
  m_ui.Button_Restore_Use.SetActive(quick && item.IsRestore());
  m_ui.Button_Reel_Reclaim.SetActive(quick && item.IsReel());
  m_ui.Button_Material_BatchDel.SetActive(quick && material && BatchDeletes(material->stMaterialType));
  for (const Bound<Button>* button :
       {&m_ui.Button_Equip_Change, &m_ui.Button_Equip_Takeoff, &m_ui.Button_Equip_Uplevel})
    button->SetActive(isWorn);
  m_ui.Button_StorePack_Change.SetActive(held && (takesOut || putsIn));
  const SceneObject* move = m_ui.Button_StorePack_Change;
  SetButtonText(move, UICommon::GetString(takesOut ? eEnumType_WZ_TakeOutStorage : eEnumType_WZ_TakeInStorage));
  if (SceneObject* row = move ? move->Parent() : nullptr) RepositionRows(row);
}

const CCharItem* ItemTipsBox::InBag() const { return CItemBag2::GetInstance().GetItemByOnlyeID(m_tips.itemOnlyId); }

void ItemTipsBox::ThrowAway() {
  const CCharItem* item = InBag();
  const CItemCommon* record = CItemDetail::GetTheItemDetail().GetItemByID(m_tips.itemId);
  auto* box = MessageBoxLogic::GetInstance();
  if (!item || !record || !box) return;
  const auto answer = [onlyId = m_tips.itemOnlyId](bool yes) { // the tips may show another item by then
    const CCharItem* stack = CItemBag2::GetInstance().GetItemByOnlyeID(onlyId);
    if (yes && stack) SendValues<Msg_C_S_Req_Tesk_ThrowAwayItems>(onlyId, stack->itembaseinfo.ustItemCount);
  };
  box->Show(
      UICommon::GetString(eEnumType_WarmAlarm),
      UICommon::GetString(eEnumType_WZ_ConfirmDiscardedItemsTips, record->strItemName, item->itembaseinfo.ustItemCount),
      answer, eTypeYesNo);
}

void ItemTipsBox::TakeOff() {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_tips.heroOnlyId);
  if (!hero) return;
  if (CItemBag2::GetInstance().GetNullItemCount() < 1)
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_AckFetchItem4));
  Array<int64_t, 6> worn; // all that he keeps on
  for (int32_t part = 0; part < static_cast<int32_t>(worn.size()); part++) {
    const SCharItem* item = hero->GetHeroEquipByPart(part);
    const int64_t onlyId = item && !item->IsNull() ? item->itembaseinfo.nOnlyInt : 0;
    worn.Set(part, onlyId == m_tips.itemOnlyId ? 0 : onlyId);
  }
  WZ_HeroDataNet::Send_C_S_Hero_WearEquip(m_tips.heroOnlyId, worn);
  SetVisible(false);
}

void ItemTipsBox::GoTo(eAllUIs window, int32_t argument) {
  SetVisible(false);
  Door{window, argument}.Enter();
}

void ItemTipsBox::InitData() {
  constexpr int32_t kProfileTab = 2;
  m_ui.Button_CloseMake.OnClick([this] { SetVisible(false); });
  m_ui.Button_Del.OnClick([this] { ThrowAway(); });
  m_ui.Button_Use.OnClick([this] {
    const CCharItem* item = InBag();
    const CItemCommon* record = CItemDetail::GetTheItemDetail().GetItemByID(m_tips.itemId);
    if (!item || !record) return;
    if (record->IsReel()) return WZ_HeroDataNet::Send_C_S_Hero_Miji_Unlock(m_tips.itemOnlyId);
    SetVisible(false); // a second press would open another chest
    UseItemCom::UseItem(item);
  });
  m_ui.Button_Equip_Uplevel.OnClick([this] {
    SetVisible(false);
    if (auto* refine = WZ_Common_EquipUpgradeLogic::GetInstance())
      refine->ShowEquipUpgrade({m_tips.itemOnlyId, m_tips.heroOnlyId});
  });
  m_ui.Button_Equip_Change.OnClick([this] {
    const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(m_tips.itemId);
    const CItemEquip* equip = item ? item->Equip() : nullptr;
    SetVisible(false);
    if (equip) s_chooseEquipment(equip->ustCanEquipPart);
  });
  m_ui.Button_Equip_Takeoff.OnClick([this] { TakeOff(); });
  m_ui.Button_StorePack_Change.OnClick([this] {
    SetVisible(false);
    MoveStored(m_tips.itemOnlyId, m_tips.place == ItemTips::InStorage);
  });
  m_ui.Button_Equip_RongLian.OnClick([this] { GoTo(eUI_WZ_Home_Smelt); });
  m_ui.Button_Restore_Use.OnClick([this] { GoTo(eUI_WZ_GameMain, kProfileTab); });
  m_ui.Button_Reel_Reclaim.OnClick([this] { GoTo(eUI_WZ_BatchDelItem, emAtchDelSkill); });
  m_ui.Button_Material_BatchDel.OnClick([this] {
    const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(m_tips.itemId);
    const CCreateMaterial* material = item ? item->Material() : nullptr;
    if (material) GoTo(eUI_WZ_BatchDelItem, material->stMaterialType);
  });
}

} // namespace orvane
