// What a piece of equipment gives.
#include "game/data/equip_data.h"

#include "game/slots/item_facts.h"
#include "net/records/item.h"

namespace orvane {

static constexpr uint8_t ITEMTYPE_DROME = 21;
enum { ZvATTR_Att = 22, ZvATTR_Def, ZvATTR_HPMAX };

void CEquipData::Init(const CCharItem& item, int32_t profession) {
  Init(item.itembaseinfo.ustItemID, profession);
  const std::optional<ItemFacts> row = ItemFacts::Find(item.itembaseinfo.ustItemID);
  if (!row || !row->isEquip) return;
  m_nQuality = item.equipdata.m_szQualityES;
  AddFightingPower();
}

void CEquipData::Init(uint16_t itemId, int32_t profession) {
  Clear();
  const std::optional<ItemFacts> row = ItemFacts::Find(itemId);
  if (!row || !(row->isEquip || row->ucItemType == ITEMTYPE_DROME)) return;
  m_eProfession = profession;
  if (row->isEquip) AddEquipBase(*row);
}

void CEquipData::AddEquipBase(const ItemFacts& row) {
  if (row.stAttrIndex == ZvATTR_Att) m_sAtt.nBase = row.stBaseValue;
  if (row.stAttrIndex == ZvATTR_Def) m_sDef.nBase = row.stBaseValue;
  if (row.stAttrIndex == ZvATTR_HPMAX) m_sHPMax.nBase = row.stBaseValue;
}

void CEquipData::AddFightingPower() {
  m_sLV2 = FightingDataLV2();
  m_sLV2.sAtt.nbase = m_sAtt.GetFinalVal();
  m_sLV2.sDef.nbase = m_sDef.GetFinalVal();
  m_sLV2.sHPMax.nbase = m_sHPMax.GetFinalVal();
  m_sLV2.sCritValue.nbase = m_sCritValue.GetFinalVal();
  m_sLV2.sHitValue.nbase = m_sHitValue.GetFinalVal();
  m_sLV2.sDodgeValue.nbase = m_sDodgeValue.GetFinalVal();
  m_sLV2.sCritDefValue.nbase = m_sCritDefValue.GetFinalVal();
  m_sLV2.sCounterValue.nbase = m_sCounterValue.GetFinalVal();
}

} // namespace orvane
