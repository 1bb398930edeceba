// Listing equipment and wearing it.
#include "game/features/profile/equip_selector.h"

#include "game/core/logic_common.h"
#include "game/data/table_common.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/equip_choice.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_tips.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/profile.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"

namespace orvane {

static const CItemEquip* RecordOf(const CCharItem* item) {
  const CItemCommon* record =
      item ? CItemDetail::GetTheItemDetail().GetItemByID(item->itembaseinfo.ustItemID) : nullptr;
  return record ? record->Equip() : nullptr;
}

void EquipSelector::InitData() {
  m_ui.Button_CloseSelector.OnClick([this] { Close(); });
  m_ui.Button_Equip.OnClick([this] { Wear(); });
  m_ui.Grid_EquipList.OnCreate([this](ProfileEquipRow& row) {
    row.OnClick([this, &row] {
      m_selected = row.ItemOnlyId;
      Refresh();
    });
    row.ItemBaseIcon.OnClick([&row] {
      const CCharItem* item = CItemBag2::GetInstance().GetItemByOnlyeID(row.ItemOnlyId);
      if (item) ShowItemInfo(*item);
    });
  });
}

void EquipSelector::Show(int64_t heroOnlyId, int32_t part) {
  m_hero = heroOnlyId;
  m_part = part;
  m_selected = 0;
  m_ui.Panel_Selector.SetActive(true);
  m_ui.Label_SelectorTitle->SetText(TableCommon::GetEquipTitle(part));
  Refresh();
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_EquipList.GetObject());
}

void EquipSelector::ShowHero(int64_t heroOnlyId) {
  const SceneObject* panel = m_ui.Panel_Selector;
  if (panel && panel->ActiveSelf()) Show(heroOnlyId, m_part);
}

void EquipSelector::Close() {
  m_selected = 0;
  m_ui.Panel_Selector.SetActive(false);
}

void EquipSelector::Refresh() {
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  if (!hero) return Close();
  Equips equips = EquipsForHero(*hero, m_part);
  const Equips later = EquipsForLater(*hero, m_part);
  equips.insert(equips.end(), later.begin(), later.end());
  if (!equips.empty() && m_selected == 0) m_selected = equips.front()->itembaseinfo.nOnlyInt;
  m_ui.Grid_EquipList.Fill(equips.size(), [&](ProfileEquipRow& row, size_t i) {
    const CCharItem& item = *equips[i];
    const CItemEquip& record = *RecordOf(&item);
    row.ItemOnlyId = item.itembaseinfo.nOnlyInt;
    row.Label_Name->SetText(LogicCommon::GetItemColorName(record.ustItemID, item.CountAffixNum()));
    row.Label_Need->SetText(UICommon::GetString(eEnumType_WZ_LevelName) + " " +
                            std::to_string(record.ustNeedWearLevel));
    UICommon::SetTextColor(row.Label_Need, eType_MeetSet1, hero->GetLevel() >= record.ustNeedWearLevel);
    row.Chosen.SetActive(row.ItemOnlyId == m_selected);
    UICommon::SetItemBaseIcon(row.ItemBaseIcon, &item, {.eMeetColor = eType_MeetSet1});
  });
  m_ui.Label_NoEquipsTips.SetActive(equips.empty());
  m_ui.Label_NoEquipsTips->SetText(UICommon::GetString(eEnumType_WZ_UseItem_NoEquips));
}

void EquipSelector::Wear() {
  const auto refuse = [](int32_t text) { MessageTipsLogic::Toast(UICommon::GetString(text)); };
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(m_hero);
  if (!hero) return refuse(eEnumType_WZ_WearEquip_Condition_Err1);
  const CCharItem* item = CItemBag2::GetInstance().GetItemByOnlyeID(m_selected);
  if (!item) return refuse(eEnumType_WZ_WearEquip_Condition_Err2);
  const CItemEquip* equip = RecordOf(item);
  if (!equip) return refuse(eEnumType_WZ_WearEquip_Condition_Err3);
  if (const int32_t reason = ReasonNotToWear(*hero, *equip)) return refuse(reason);
  EquipIds worn = WornBy(*hero);
  worn.Set(equip->ustCanEquipPart, m_selected);
  WZ_HeroDataNet::Send_C_S_Hero_WearEquip(m_hero, worn);
  Close();
}

} // namespace orvane
