// Conditions and texts of meridians.
#include "game/features/profile/vein_rules.h"

#include "game/data/table_common.h"
#include "game/features/heroes/hero.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_table.h"
#include "game/tables/text_ids/profile.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

// The schools of a group count for it: 10 external, 11 internal, 12 lightness.
static bool IsOfSchool(int32_t childType, int32_t wanted) {
  if (wanted == eProficientGrp_WaiGong) return childType >= eProficient_DaoFa && childType <= eProficient_QuanJiao;
  if (wanted == eProficientGrp_NeiGong) return childType == eProficient_ChunYin || childType == eProficient_ChunYang;
  return childType == (wanted == eProficientGrp_QingGong ? int32_t{eProficient_QingGong} : wanted);
}

static bool HasSkillOfRank(const CHero& hero, const SNeedMiji& need) {
  for (size_t place = 0; place < hero.m_HeroInfo.vCharSkill.size(); place++) {
    const TESKHeroSkillData& known = hero.m_HeroInfo.vCharSkill[place];
    const CItemSkill* skill = known.IsNull() ? nullptr : CItemDetail::GetTheItemDetail().GetSkillByID(known.ustSkillID);
    if (!skill || (place >= CHero::c_firstFateSlot && !hero.IsUnLockSkill_MingGe(skill->stSkillClass))) continue;
    const CMartialCheatsPair* manual = CMartialCheatsTable::GetMartialCheatsPair(skill->nMijiId);
    if (manual && manual->m_nSkillQuality >= need.stRank && IsOfSchool(manual->m_nChildTyp, need.stIDorCat))
      return true;
  }
  return false;
}

static bool HasSkill(const CHero& hero, const SNeedMiji& need) {
  if (need.eNeedMijiType == SNeedMiji::eType_MijiRank) return HasSkillOfRank(hero, need);
  return need.eNeedMijiType == SNeedMiji::eType_MijiID &&
         CItemDetail::GetTheItemDetail().GetSkillByID(need.stIDorCat) && !hero.GetSkill(need.stIDorCat).IsNull();
}

static bool HasCultivation(const CHero& hero, const CHeroJingMai_wzPair::SNeedAttribute& need) {
  return need.stIndex < 0 || hero.m_HeroInfo.GetXiuWeiVar(need.stIndex) >= need.stVar;
}

static std::string SkillText(const SNeedMiji& need) {
  if (need.eNeedMijiType == SNeedMiji::eType_MijiRank)
    return UICommon::GetString(eEnumType_VeinUnlock_Condition_SkillRank,
                               TableCommon::GetSkillRankTitle(need.stRank) +
                                   TableCommon::GetPotentialTitle(need.stIDorCat));
  const CItemSkill* skill = need.eNeedMijiType == SNeedMiji::eType_MijiID
                                ? CItemDetail::GetTheItemDetail().GetSkillByID(need.stIDorCat)
                                : nullptr;
  return skill ? UICommon::GetString(eEnumType_VeinUnlock_Condition_Skill, skill->strItemName) : std::string();
}

std::array<VeinCondition, 3> ConditionsOf(const CHero& hero, const CHeroJingMai_wzPair& vein) {
  const auto& cultivation = vein.sNeddAttribute;
  return {{{UICommon::GetString(eEnumType_VeinUnlock_Condition_Level, vein.m_nNeedLevel),
            hero.GetLevel() >= vein.m_nNeedLevel},
           {SkillText(vein.sNeedSkill), HasSkill(hero, vein.sNeedSkill),
            vein.sNeedSkill.eNeedMijiType != SNeedMiji::eType_None},
           {UICommon::GetString(eEnumType_VeinUnlock_Condition_Attribute,
                                TableCommon::GetPotentialTitle(cultivation.stIndex), cultivation.stVar),
            HasCultivation(hero, cultivation), cultivation.stIndex >= 0}}};
}

int32_t ReasonNotToOpen(const CHero* hero, const CHeroJingMai_wzPair* vein) {
  if (!vein) return eEnumType_WZ_Vein_Learn_Condition_Err1;
  if (!hero) return eEnumType_WZ_Vein_Learn_Condition_Err2;
  if (hero->GetLevel() < vein->m_nNeedLevel) return eEnumType_WZ_Vein_Learn_Condition_Err3;
  if (!HasSkill(*hero, vein->sNeedSkill)) return eEnumType_WZ_Vein_Learn_Condition_Err4;
  return HasCultivation(*hero, vein->sNeddAttribute) ? eEnumType_None : eEnumType_WZ_Vein_Learn_Condition_Err5;
}

std::string EffectsText(const std::vector<AttributeEffect>& effects) {
  std::string text;
  for (const AttributeEffect& effect : effects)
    text += (text.empty() ? "" : " ") + TableCommon::GetEffectTextFmt1(effect);
  return text;
}

std::string VeinLevelText(int32_t layer, int32_t acupoints) {
  return UICommon::GetString(eEnumType_VeinInfo_Level, ConvertChineseNumString(layer), acupoints);
}

std::string RankEffectText(int32_t layer, const std::vector<AttributeEffect>& effects) {
  return UICommon::GetString(eEnumType_VeinInfo_Unlock_Rank, ConvertChineseNumString(layer)) + "  " +
         EffectsText(effects);
}

} // namespace orvane
