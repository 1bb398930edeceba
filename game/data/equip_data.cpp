// What a piece of equipment gives.
#include "game/data/equip_data.h"

#include "game/tables/item_detail.h"
#include "net/records/item.h"

namespace orvane {

enum { ZvATTR_Att = 22, ZvATTR_Def, ZvATTR_HPMAX };

void CEquipData::Init(const CCharItem& item, int32_t profession) {
  Init(item.itembaseinfo.ustItemID, profession);
  if (!CItemDetail::GetTheItemDetail().GetEquip(item.itembaseinfo.ustItemID)) return;
  m_nQuality = item.equipdata.m_szQualityES;
  AddFightingPower();
}

void CEquipData::Init(uint16_t itemId, int32_t profession) {
  Clear();
  const CItemCommon* row = CItemDetail::GetTheItemDetail().GetItemByID(itemId);
  if (!row || !(row->IsEquip() || row->ucItemType == ITEMTYPE_DROME)) return;
  m_eProfession = profession;
  if (const CItemEquip* equip = row->Equip()) AddEquipBase(*equip);
}

void CEquipData::AddEquipBase(const CItemEquip& row) {
  const SAddAttributeStep& first = row.sAddAttrValue[0];
  if (first.stAttrIndex == ZvATTR_Att) m_sAtt.nBase = first.stBaseValue;
  if (first.stAttrIndex == ZvATTR_Def) m_sDef.nBase = first.stBaseValue;
  if (first.stAttrIndex == ZvATTR_HPMAX) m_sHPMax.nBase = first.stBaseValue;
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
