// The fight attributes of one piece of equipment, as the bag compares it with others.
#pragma once
#include "net/records/fighting.h"

namespace orvane {

class CCharItem;
struct CItemEquip;

// One attribute by where it comes from.
struct SEquipBase {
  int32_t nBase = 0, nIntensify = 0, nStar = 0, nRand = 0, nEmbed = 0, nGod = 0, final = 0;

  void Clear() { *this = SEquipBase(); }
  int32_t GetFinalVal() { return final = nBase + nIntensify + nStar + nRand + nEmbed + nGod; }
};

class CEquipData {
public:
  void Clear() { *this = CEquipData(); }
  // What is no equipment leaves all at 0.
  void Init(const CCharItem& item, int32_t profession);
  void Init(uint16_t itemId, int32_t profession);

  SEquipBase m_sAtt, m_sDef, m_sHPMax, m_sCritValue, m_sHitValue, m_sDodgeValue, m_sCritDefValue, m_sCounterValue;
  int32_t m_nStarLv = 0, m_nIntensifyLv = 0, m_nQuality = 0;
  int32_t m_nFightPower = 0; // how it would follow from the attributes is not known, so all equipment is equal
  int32_t m_eProfession = 1;
  FightingDataLV2 m_sLV2;

private:
  void AddEquipBase(const CItemEquip& row);
  void AddFightingPower();
};

} // namespace orvane
