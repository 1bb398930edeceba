// The attributes of creatures by number, as tables, statuses and the server name them.
#pragma once
#include <cstdint>

namespace orvane {

enum enumBaseAttr : int32_t {
  BATTR_STRENGTH,
  BATTR_CONSTITUTION,
  BATTR_AGILITY,
  BATTR_APP,
  BATTR_MAGIC,
  BATTR_LUCK,
  BATTR_MAX,
};

enum enumFightLV2Attr : int32_t {
  efightAttr_Att,
  efightAttr_Def,
  efightAttr_HPMax,
  efightAttr_MPMax,
  efightAttr_ExactValue,
  efightAttr_Exact,
  efightAttr_DodgeValue,
  efightAttr_Dodge,
  efightAttr_CounterValue,
  efightAttr_Counter,
  efightAttr_CritValue,
  efightAttr_Crit,
  efightAttr_CritMul,
  efightAttr_CritDefValue,
  efightAttr_CritDef,
  efightAttr_NormalAttackRate,
  efightAttr_MoveRate,
  efightAttr_PysicAttPer,
  efightAttr_PysicDefPer,
  efightAttr_HPChanged,
  efightAttr_MPChanged,
  efightAttr_HPMaxPer,
  efightAttr_MPMaxPer,
  efightAttr_IntonateSpeed,
  efightAttr_Intonate,
  efightAttr_AnkylosisTime,
  efightAttr_PerAttSpeed,
  efightAttr_SuckDamPer,
  efightAttr_SuckDamMax,
  efightAttr_DamDeepen,
  efightAttr_DamCut,
  efigthAttr_Max, // also for none
};
static_assert(efightAttr_MoveRate == 16 && efightAttr_DamDeepen == 29);

} // namespace orvane
