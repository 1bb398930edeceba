// Texts of items and equipment.
#include "game/features/items/item_details.h"

#include "engine/core/text.h"
#include "game/data/table_common.h"
#include "game/features/items/item_rows.h"
#include "game/features/items/item_tips.h"
#include "game/features/items/refine_window.h"
#include "game/tables/equipment_tables.h"
#include "game/tables/item_detail.h"
#include "game/ui/ui_common.h"

namespace orvane {

void WZ_ItemDetailLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
}

void WZ_ItemDetailLogic::ShowItemDetail(int32_t nItemID, int32_t nItemCount) {
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(nItemID);
  SetVisible(item);
  if (!item) return;
  UICommon::SetItemBaseIcon(m_ui.ItemInfo, item->ustItemID, {.nCount = nItemCount, .bIsShowCount = nItemCount >= 1});
  m_ui.Label_Name->SetText(item->strItemName);
  m_ui.Label_Desc->SetText(GetItemDetailInfoByID(item->ustItemID, false));
}

// Equipment

static const CItemEquip* RecordOf(const SCharItem* item) {
  const CItemCommon* record =
      item ? CItemDetail::GetTheItemDetail().GetItemByID(item->itembaseinfo.ustItemID) : nullptr;
  return record ? record->Equip() : nullptr;
}

void WZ_Common_EquipInfoLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_Exchange.OnClick([this] {
    const CItemEquip* equip = RecordOf(m_equip.Find());
    SetVisible(false);
    if (equip) ItemTipsBox::s_chooseEquipment(equip->ustCanEquipPart);
  });
  m_ui.Button_TakeOff.SetActive(false); // that is done in the tips of the item
  m_ui.Button_Upgrade.OnClick([this] {
    SetVisible(false);
    if (auto* refine = WZ_Common_EquipUpgradeLogic::GetInstance()) refine->ShowEquipUpgrade(m_equip);
  });
}

void WZ_Common_EquipInfoLogic::Open(int32_t part) {
  const ShownEquip worn = ShownEquip::OfMainHero(part);
  if (worn.itemOnlyId) ShowEquipInfo(worn);
}

void WZ_Common_EquipInfoLogic::ShowEquipInfo(const ShownEquip& equip) {
  m_equip = equip;
  SetVisible(true);
  Refresh();
}

static std::string ConditionText(const CItemEquip& equip) {
  std::string text = FormatText("{0} {1} ", {"等级", equip.ustNeedWearLevel});
  for (const SAttributeData& need : equip.sNeedWearPro)
    if (need.fVar >= 1) text += FormatText("{0} {1} ", {TableCommon::GetBaseAttriTitle(need.stIndex), need.fVar});
  return text;
}

static std::string AttributeText(const CItemEquip& equip) {
  std::string text;
  for (const SAddAttributeStep& step : equip.sAddAttrValue)
    if (step.stBaseValue >= 1)
      text += FormatText("{0} {1} \n", {TableCommon::GetFightAttriTitle(step.stAttrIndex), step.stBaseValue});
  return text;
}

static std::string AffixesText(const SCharItem& item) {
  std::string text;
  for (const SAffixAttribute& slot : item.equipdata.sEquipAffixAttribute) {
    const auto* affix = slot.IsNull() ? nullptr : CEquipAffix_wzTable::GetEquipAffix_wzPair(slot.ustAttriID);
    if (affix) text += DescribeAffix(*affix, slot.ustAttriValue) + "\n";
  }
  return text;
}

void WZ_Common_EquipInfoLogic::Refresh() {
  const SCharItem* item = m_equip.Find();
  const CItemEquip* equip = RecordOf(item);
  if (!equip) return;
  const CCharItem whole(*item);
  UICommon::SetItemBaseIcon(m_ui.ItemBaseIcon, &whole, {.eMeetColor = eType_MeetSet1, .bShowItemName = true});
  m_ui.Label_EquipRank->SetText(TableCommon::GetJingLianTitle(whole));
  m_ui.Label_EquipType->SetText(TableCommon::GetEquipTitle(equip->ustCanEquipPart));
  m_ui.Label_Condition->SetText(ConditionText(*equip));
  m_ui.Label_BaseAttribute->SetText(AttributeText(*equip));
  m_ui.Label_AffixAttribute->SetText(AffixesText(*item));
}

} // namespace orvane
