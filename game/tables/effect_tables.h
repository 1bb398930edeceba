// What surrounds a fight: auras, visual effects, and the buffs of altars.
#pragma once
#include "engine/formats/effect_data.h"
#include "game/tables/csv_table.h"
#include "game/tables/fight_attributes.h"
#include "game/tables/shared_records.h"
#include "net/records/battle.h"

namespace orvane {

CSV_COLUMNS(CAurasColumns, INT(m_nID), TEXT(m_strName), TEXT(m_strNameES), TEXT(m_strDesc), TEXT(m_strDescES),
            FLOAT(m_fCircleRadius), FLOAT(m_fAngle), FLOAT(m_fRectWidth), FLOAT(m_fRectHeight), FLOAT(m_fCastDistance),
            INT(m_nEffectID), INT(m_nTargetEffectID), TEXT(m_strCastTargetType), TEXT(m_strAddFightLV1),
            TEXT(m_strAddFightLV2))

// An area around a creature that works on those inside it.
struct CAurasPair : CAurasColumns {
  enumCastTarget m_eCastTargetType = casttarget_max;
  FlatMap<enumBaseAttr, int16_t> m_FightLV1;
  FlatMap<enumFightLV2Attr, SCharAttrChangeUnionData> m_FightLV2;
  void Init();
};

class CAurasTable : public CsvTable {
  CSV_TABLE_BODY(Auras)
public:
  // Only the low 16 bits of the id count, and all levels share one row.
  static const CAurasPair* GetAuras(uint32_t shId, uint32_t shLevel);
};

CSV_COLUMNS(CEffectColumns, UINT(m_uEffectID), UINT(m_uResID), TEXT(m_strEffectDesc), INT(m_nLiveType),
            FLOAT(m_fLiveTime), TEXT(m_strBindBone1), TEXT(m_strBindBone2), INT(m_nsoundID), TEXT(m_strmoodsoundid))

struct CEffectPair : CEffectColumns {
  EffectData m_data;
  void Init();
};

class CEffectTable : public CsvTable {
  CSV_TABLE_BODY(Effect)
public:
  static const EffectData* GetEffect(uint32_t uID);
};

CSV_PLAIN_TABLE(AltarBuff, INT(m_nID), TEXT(m_strName), TEXT(m_strDesc), INT(m_nEffectID), TEXT(m_strIconName),
                INT(m_nQuality))

} // namespace orvane
