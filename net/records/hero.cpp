// What can be asked of a hero's record.
#include "net/records/hero.h"

#include <algorithm>

namespace orvane {

// Answers questions about a hero's cultivation, attributes and talents, and counts the elixirs
// taken. Every cultivation total is built on GetKungFunRepairAll, which adds lasting and temporary
// points, caps the sum and gives 0 for an unknown school, so the other methods inherit these
// rules. The elixir methods turn an item id into an array position first.
uint16_t TESKHeroInfo::GetKungFunRepairAll(int school) const {
  if (school < 0 || school >= eProficient_Max) return 0;
  const uint16_t sum = static_cast<uint16_t>(ustKungFuRepair[school] + ustTmpKungFuRepair[school]);
  return std::min<uint16_t>(sum, eWZ_KungFuRepair_Max);
}

uint16_t TESKHeroInfo::SumXiuWeiValue() const {
  // Seven schools of at most 1500 give 10500, which fits the 16-bit result.
  int sum = 0;
  for (int school = 0; school < eProficient_Max; school++) sum += GetKungFunRepairAll(school);
  return static_cast<uint16_t>(sum);
}

uint16_t TESKHeroInfo::GetXiuWeiVar(int type) const {
  // Groups start at 10, above the schools 0 to 6, so one number can mean either. Type 10 gives the
  // best external school, type 2 that school itself, and 8 falls through to 0.
  switch (type) {
  case eProficientGrp_WaiGong: return GetSkillClassMaxXiuwei(eWzSKillClass_WaiGong);
  case eProficientGrp_NeiGong: return GetSkillClassMaxXiuwei(eWzSkillClass_NeiGong);
  case eProficientGrp_QingGong: return GetSkillClassMaxXiuwei(eWzSkillClass_QingGong);
  default: return GetKungFunRepairAll(type);
  }
}

uint16_t TESKHeroInfo::GetSkillClassMaxXiuwei(int skillClass) const {
  // Both ends are included, and the ranges rely on the enum order: external schools are 0 to 3,
  // internal ones 4 and 5. A school inserted between them would be counted in the wrong class.
  const auto best = [this](int first, int last) {
    uint16_t value = 0;
    for (int school = first; school <= last; school++) value = std::max(value, GetKungFunRepairAll(school));
    return value;
  };
  switch (skillClass) {
  case eWzSKillClass_WaiGong: return best(eProficient_DaoFa, eProficient_QuanJiao);
  case eWzSkillClass_NeiGong: return best(eProficient_ChunYin, eProficient_ChunYang);
  case eWzSkillClass_QingGong: return GetKungFunRepairAll(eProficient_QingGong);
  default: return 0;
  }
}

uint16_t TESKHeroInfo::GetSkillClassMaxXiuwei() const {
  // Adds the best school of each class, not all schools, so the result is at most 3 * 1500 = 4500.
  return static_cast<uint16_t>(GetSkillClassMaxXiuwei(eWzSKillClass_WaiGong) +
                               GetSkillClassMaxXiuwei(eWzSkillClass_NeiGong) +
                               GetSkillClassMaxXiuwei(eWzSkillClass_QingGong));
}

uint16_t TESKHeroInfo::GetBaseAtt(int type) const {
  return type >= 0 && type < enumBase_Max ? ustBaseAttrAddPoint[type] : 0;
}

int TESKHeroInfo::GetTianFuCount() const {
  return static_cast<int>(
      std::count_if(ubyTianFu.begin(), ubyTianFu.end(), [](uint8_t talent) { return talent != 0; }));
}

int TESKHeroItemUseInfo::GetDaoYaoItemIDByIdx(int index) {
  // Position 0 is item 5700 and position 299 is item 5999; 300 gives -1.
  return index >= 0 && index < eWZ_ItemUseInfo_Max ? eWZ_DanYaoItemID_StartID + index : -1;
}

int TESKHeroItemUseInfo::GetDanYaoUseCount(int id) const {
  const int index = GetDanYaoIdx(id);
  // A 0 means an elixir not taken yet, -1 an id that is no elixir. Item 5703 reads position 3.
  return index < 0 ? -1 : lustUseCount[index];
}

void TESKHeroItemUseInfo::IncrementDanYaoUseCount(int id) {
  // The check has to come first, because GetDanYaoIdx gives -1 for other ids and that must not
  // become an array position.
  if (IsValidDanYaoItemID(id)) lustUseCount[GetDanYaoIdx(id)]++;
}

void TESKHeroItemUseInfo::FlushDanYaoUseCount(int id) {
  if (IsValidDanYaoItemID(id)) lustUseCount[GetDanYaoIdx(id)] = 0;
}

} // namespace orvane
