// Costs, gains, and asking for the next level.
#include "game/features/items/refine_window.h"

#include "game/core/logic_common.h"
#include "game/data/equip_values.h"
#include "game/data/table_common.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_details.h"
#include "game/features/items/item_tips.h"
#include "game/features/items/sources_window.h"
#include "game/tables/client_text_id.h"
#include "game/tables/color_configure.h"
#include "game/tables/equipment_tables.h"
#include "game/tables/item_detail.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"

#include <algorithm>

namespace orvane {

static const CItemCommon* RowOfItem(uint16_t id) { return CItemDetail::GetTheItemDetail().GetItemByID(id); }

static int64_t Money() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero ? hero->m_values.GetAllMoney() : 0;
}

void WZ_Common_EquipUpgradeLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_EquipUpgrade.OnClick([this] { Refine(); });
  m_ui.ItemIcon1.OnClick([this] { ShowItemInfo({.itemId = m_materials[0]}); });
  m_ui.ItemIcon2.OnClick([this] { ShowItemInfo({.itemId = m_materials[1]}); });
}

void WZ_Common_EquipUpgradeLogic::ShowEquipUpgrade(const ShownEquip& equip) {
  m_equip = equip;
  SetVisible(true);
  Refresh();
}

void WZ_Common_EquipUpgradeLogic::Open(int32_t part) {
  const ShownEquip worn = ShownEquip::OfMainHero(part);
  if (worn.itemOnlyId) ShowEquipUpgrade(worn);
}

void WZ_Common_EquipUpgradeLogic::Refresh() {
  for (const Bound<SceneObject>* slot : {&m_ui.ItemIcon1, &m_ui.ItemIcon2}) slot->SetActive(false);
  const SCharItem* item = m_equip.Find();
  const CItemCommon* record = item ? RowOfItem(item->itembaseinfo.ustItemID) : nullptr;
  if (!record || !record->IsEquip()) return;
  const CCharItem whole(*item);
  UICommon::SetItemBaseIcon(m_ui.ItemBaseIcon, &whole, {.eMeetColor = eType_MeetSet1, .bShowItemName = true});
  ShowMaterials(*item);
  ShowAttributes(*item);
}

void WZ_Common_EquipUpgradeLogic::ShowMaterials(const SCharItem& item) {
  const auto* step = CJingLian_wzTable::GetJingLian_wzPair(item.equipdata.m_nIntensifyLevelES);
  if (!step) return;
  const Bound<SceneObject>* const slots[] = {&m_ui.ItemIcon1, &m_ui.ItemIcon2};
  size_t next = 0;
  for (const auto& [id, count] : step->m_dictAffixCount) {
    if (next == std::size(slots)) break;
    if (!RowOfItem(id)) continue;
    m_materials[next] = id;
    slots[next]->SetActive(true);
    UICommon::SetItemBaseIcon(
        *slots[next++], id,
        {.nCount = count, .bIsShowCount = true, .bShowBagCount = true, .eMeetColor = eType_MeetSet2});
  }
  m_ui.Label_Money->SetText(LogicCommon::FormatMoneyString(step->m_nMoney));
  UICommon::SetTextColor(m_ui.Label_Money, eType_MeetSet2, Money() >= step->m_nMoney);
}

void WZ_Common_EquipUpgradeLogic::ShowAttributes(const SCharItem& item) {
  const uint16_t id = item.itembaseinfo.ustItemID;
  const int32_t level = item.equipdata.m_nIntensifyLevelES, highest = TableCommon::GetJingLianMaxLevel(id);
  const bool canRise = level < highest;
  m_ui.Panel_MaxLevel.SetActive(!canRise);
  m_ui.Panel_Materials.SetActive(canRise);
  m_ui.Panel_Operate.SetActive(canRise);

  std::vector<std::pair<std::string, std::string>> lines;
  lines.emplace_back(TableCommon::GetJingLianTitle(level, !canRise),
                     canRise ? TableCommon::GetJingLianTitle(level + 1, level + 1 >= highest)
                             : UICommon::GetString(eEnumType_WZ_EquipUpgrade_MaxLevel));
  const auto after = GetEquipJingLianAddAttribute(id, level + canRise, item.CountAffixNum());
  for (const auto& [type, now] : GetEquipJingLianAddAttribute(id, level, item.CountAffixNum())) {
    const auto next = after.find(type);
    if (type < 0 || type >= eFightingLV2_Max || next == after.end()) continue;
    const std::string title = TableCommon::GetFightAttriTitle(type) + " +";
    lines.emplace_back(title + std::to_string(now), title + std::to_string(next->second));
  }
  m_ui.Table_BaseAttribute.Fill(lines.size(), [&](Entry_EqupUpAttributeCtrl& row, size_t i) {
    row.Label_CurValue->SetText(lines[i].first);
    row.Label_NextNext->SetText(lines[i].second);
  });
}

void WZ_Common_EquipUpgradeLogic::Refine() {
  const auto refuse = [](int32_t text) { MessageTipsLogic::Toast(UICommon::GetString(text)); };
  const SCharItem* item = m_equip.Find();
  if (!item) return refuse(eEnumType_WZ_EquipUpgrade_Condition_Err1);
  const uint16_t id = item->itembaseinfo.ustItemID;
  const int32_t level = item->equipdata.m_nIntensifyLevelES;
  if (!RowOfItem(id)) return refuse(eEnumType_WZ_EquipUpgrade_Condition_Err2);
  if (level >= TableCommon::GetJingLianMaxLevel(id)) return refuse(eEnumType_WZ_EquipUpgrade_Condition_Err3);
  const auto* step = CJingLian_wzTable::GetJingLian_wzPair(level);
  if (!step) return refuse(eEnumType_WZ_EquipUpgrade_Condition_Err4);
  for (const auto& [material, count] : step->m_dictAffixCount) {
    const CItemCommon* record = RowOfItem(material);
    if (!record) return refuse(eEnumType_WZ_EquipUpgrade_Condition_Err5);
    const int64_t missing = count - CItemBag2::GetInstance().GetItemCount(material);
    if (missing < 1) continue;
    refuse(eEnumType_WZ_EquipUpgrade_Condition_Err6);
    return ShowShortage(material, missing, eUI_WZ_Common_EquipUpgrade);
  }
  if (Money() < step->m_nMoney) {
    refuse(eEnumType_WZ_EquipUpgrade_Condition_Err7);
    return ShowSources({.id = kSourcesOfMoney,
                        .title = UICommon::GetString(eEnumType_Money),
                        .origins = {eUI_WZ_Common_EquipUpgrade}});
  }
  WZ_HeroDataNet::Send_C_S_Hero_Equip_Refine(m_equip.itemOnlyId, m_equip.heroOnlyId);
}

} // namespace orvane
