// What heroes may learn and what skills give.
#include "game/features/heroes/skill_rules.h"

#include "engine/core/number.h"
#include "game/core/logic_common.h"
#include "game/core/tesk_module_cfg_mgr.h"
#include "game/data/cfg_data.h"
#include "game/data/equip_values.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_table.h"
#include "game/world/main_role_player.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static const CItemSkill* RowOf(int32_t skillId) { return CItemDetail::GetTheItemDetail().GetSkillByID(skillId); }

// Manuals

const CMartialCheatsPair* WZ_SkillTool::GetMijiCfgBySkill(int32_t skillId) {
  const CItemSkill* row = RowOf(skillId);
  return row ? CMartialCheatsTable::GetMartialCheatsPair(row->nMijiId) : nullptr;
}

TESKHeroSkillData WZ_SkillTool::GetHeroMijiSkill_byMijiID(const CHero& hero, int32_t mijiId) {
  const CMartialCheatsPair* manual = CMartialCheatsTable::GetMartialCheatsPair(mijiId);
  if (!manual) return {};
  for (const auto& taught : manual->m_pArrBreachSkills) {
    const TESKHeroSkillData skill = taught.ustSkillID ? hero.GetSkill(taught.ustSkillID) : TESKHeroSkillData();
    if (!skill.IsNull()) return skill;
  }
  for (const auto& [breach, refined] : manual->m_dcUpgradeSkillCfg)
    for (uint16_t id : refined.ulstUpgradeSkill) {
      const TESKHeroSkillData skill = id ? hero.GetSkill(id) : TESKHeroSkillData();
      if (!skill.IsNull()) return skill;
    }
  return {};
}

bool WZ_SkillTool::Miji_IsActivated(int32_t mijiId) {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  return player && std::ranges::count(player->m_values.Features().cMartialCheats, static_cast<uint8_t>(mijiId)) != 0;
}

static bool HasItemOf(const CMartialCheatsPair& manual) {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  return player && player->GetItemCount(static_cast<uint32_t>(manual.m_nItemId)) >= 1;
}

bool WZ_SkillTool::CanActivatedMiji(const CMartialCheatsPair& manual) {
  return !Miji_IsActivated(manual.m_nMijiId) && HasItemOf(manual);
}

bool WZ_SkillTool::HasManual(const CMartialCheatsPair& manual, bool isShared) {
  return (isShared && Miji_IsActivated(manual.m_nMijiId)) || HasItemOf(manual);
}

bool WZ_SkillTool::IsOpenTo(const CMartialCheatsPair& manual, const CHero& hero) {
  return (!manual.IsItAExclusiveSkill() || manual.OnlyICanLearn(hero.HeroID())) &&
         !manual.OnlyICanNotLearn(hero.HeroID());
}

bool WZ_SkillTool::HasRoomFor(const CHero& hero, int32_t skillClass) {
  const CHero::SkillCount now = hero.GetNowSkillCount(skillClass);
  return now.count < GetTeskWuxueUnlockSlots(hero, skillClass) ||
         (hero.IsUnLockSkill_MingGe(skillClass) && !now.usesFateSlot);
}

static bool HasAttributesFor(const CHero& hero, const CItemSkill& skill) {
  const SSkillGrowValue& cultivation = skill.sNeedRepair[0];
  if (hero.m_HeroInfo.GetXiuWeiVar(cultivation.stProIndex) < cultivation.stAddValue) return false;
  return std::ranges::none_of(skill.sNeedPro, [&](const SSkillGrowValue& need) {
    return need.stAddValue >= 1 && hero.GetBaseAttribute(need.stProIndex) < need.stAddValue;
  });
}

bool WZ_SkillTool::IsReadyFor(const CMartialCheatsPair& manual, const CHero& hero) {
  const CItemSkill* skill = RowOf(manual.GetMijiBaseSkill().ustSkillID);
  return skill && HasAttributesFor(hero, *skill) && GetHeroMijiSkill_byMijiID(hero, manual.m_nMijiId).IsNull();
}

bool WZ_SkillTool::CanLearnMijiSkill(const CMartialCheatsPair& manual, const CHero& hero, bool isShared) {
  const CItemSkill* skill = RowOf(manual.GetMijiBaseSkill().ustSkillID);
  return skill && HasRoomFor(hero, skill->stSkillClass) && IsReadyFor(manual, hero) && HasManual(manual, isShared);
}

int32_t WZ_SkillTool::GetTeskWuxueUnlockSlots(const CHero& hero, int32_t skillClass, bool withFateStones) {
  const uint16_t cultivation = hero.m_HeroInfo.GetSkillClassMaxXiuwei(skillClass);
  const int32_t slots = Cfg_Data::Instance().GetTeskWuxueUnlockSlots(cultivation);
  return slots + (withFateStones && hero.IsUnLockSkill_MingGe(skillClass) ? 1 : 0);
}

uint16_t WZ_SkillTool::GetTeskWuxueUnlockSlotsNeedXiuWei(uint16_t slots) {
  return Cfg_Data::Instance().GetTeskWuxueUnlockSlotsNeedXiuWei(slots);
}

// What a skill gives

static constexpr int32_t kEntriesWithValue = 3;

static int32_t ValueAtLevel(const CItemSkill& row, int32_t entry, int32_t level, int32_t steps) {
  const SSkill_Coefficient c = row.sAttr_xs.Get(entry);
  const float x = static_cast<float>(level);
  const float share = (c.nCoefficient1 * x) * x + c.nCoefficient2 * x - c.nCoefficient3 + 1;
  const float value = share * static_cast<float>(row.nAddAttrValue.Get(entry));
  return Saturate<int32_t>(std::ceil(c.nCoefficient4 * static_cast<float>(steps) + value));
}

int32_t WZ_SkillTool::GetMijiArrValue(const TESKHeroSkillData& skill, const CItemSkill& row, int32_t entry) {
  if (entry < 0 || entry >= kEntriesWithValue) return 0;
  if (TeskModuleCfgMgr::GetInstance().SingleSkillVersion())
    return ValueAtLevel(row, entry, skill.NowBaseLevel(), skill.NowBaseLevel() - 1);
  const CMartialCheatsPair* manual = CMartialCheatsTable::GetMartialCheatsPair(row.nMijiId);
  const int32_t beyond = manual && !manual->GetMijiBreachInfo(skill.ustBreach) ? eCI_SkillAdvancedMax : 0;
  const int64_t growth = row.nAddAttrValue_Grow.Get(entry);
  return Saturate<int32_t>(row.nAddAttrValue.Get(entry) + growth * (skill.ustAdvanced + beyond - 1));
}

int32_t WZ_SkillTool::GetMijiArrValue_NextPinjie(const TESKHeroSkillData& skill, const CItemSkill& row, int32_t entry) {
  if (entry < 0 || entry >= kEntriesWithValue) return 0;
  if (TeskModuleCfgMgr::GetInstance().SingleSkillVersion())
    return ValueAtLevel(row, entry, skill.NowBaseLevel() + 1, skill.NowBaseLevel());
  return Saturate<int32_t>(int64_t{GetMijiArrValue(skill, row, entry)} + row.nAddAttrValue_Grow.Get(entry));
}

// Lists

static WZ_SkillTool::Skills SkillsWhere(const CHero& hero, int32_t use, auto test) {
  WZ_SkillTool::Skills skills;
  for (const TESKHeroSkillData& skill : hero.GetSkillList()) {
    const CItemSkill* row = RowOf(skill.ustSkillID);
    if (row && (use == WZ_SkillTool::c_anyUse || row->stSkillType == use) && test(*row)) skills.push_back(skill);
  }
  return skills;
}

WZ_SkillTool::Skills WZ_SkillTool::FilterShowSkills(int32_t skillClass, const CHero& hero, int32_t use) {
  const bool isOne = skillClass >= eWzSKillClass_WaiGong && skillClass <= eWzSkillClass_QingGong;
  return SkillsWhere(hero, use, [&](const CItemSkill& row) { return !isOne || row.stSkillClass == skillClass; });
}

WZ_SkillTool::Skills WZ_SkillTool::FilterShowSkillsByChildType(int32_t childType, const CHero& hero, int32_t use) {
  const bool isOne = childType >= 0 && childType <= 6;
  return SkillsWhere(hero, use, [&](const CItemSkill& row) {
    const CMartialCheatsPair* manual = CMartialCheatsTable::GetMartialCheatsPair(row.nMijiId);
    return !isOne || (manual && manual->m_nChildTyp == childType);
  });
}

WZ_SkillTool::Manuals WZ_SkillTool::FilterAllMijisExcludeExclusive(int32_t skillClass, const CHero& hero) {
  Manuals manuals = CMartialCheatsTable::GetMijiByType(skillClass);
  std::erase_if(manuals, [&](const CMartialCheatsPair* manual) { return !IsOpenTo(*manual, hero); });
  return manuals;
}

WZ_SkillTool::Manuals WZ_SkillTool::FilterCanLearnMijis(int32_t skillClass, const CHero& hero) {
  Manuals manuals = FilterAllMijisExcludeExclusive(skillClass, hero);
  const Skills known = FilterShowSkills(skillClass, hero);
  std::erase_if(manuals, [&](const CMartialCheatsPair* manual) {
    return !Miji_IsActivated(manual->m_nMijiId) || std::ranges::any_of(known, [&](const TESKHeroSkillData& skill) {
      return manual->GetMijiBreachInfoBySkillID(skill.ustSkillID) != nullptr;
    });
  });
  return manuals;
}

// Cultivation

int32_t WZ_SkillTool::GetFightLV2Arrt_XiuweiSkillClass(int32_t fightType) {
  switch (fightType) {
  case eFightingLV2_sAttack:
  case eFightingLV2_sHit:
  case eFightingLV2_sWard: return eWzSKillClass_WaiGong;
  case eFightingLV2_sHPMax:
  case eFightingLV2_sDamCut: return eWzSkillClass_NeiGong;
  case eFightingLV2_sDef:
  case eFightingLV2_sDodge:
  case eFightingLV2_sSpeed: return eWzSkillClass_QingGong;
  default: return eWzSkillClass_QingGong + 1;
  }
}

float WZ_SkillTool::GetWuxue_XiuweiAdd(const CHero& hero, int32_t skillClass, uint16_t index) {
  return Cfg_Data::Instance().GetWuxue_XiuweiAddArrtValue(index) *
         static_cast<float>(hero.m_HeroInfo.GetSkillClassMaxXiuwei(skillClass));
}

int32_t WZ_SkillTool::GetXiuWeiAddOfSkillArrt(const CHero& hero, int32_t fightType, int32_t value, uint16_t index) {
  if (fightType < eFightingLV2_sAttack || fightType > eFightingLV2_sWard) return 1;
  const float factor = GetWuxue_XiuweiAdd(hero, GetFightLV2Arrt_XiuweiSkillClass(fightType), index);
  return std::max(Saturate<int32_t>(std::ceil(factor * static_cast<float>(value))), 1);
}

// Costs

int64_t WZ_SkillTool::GetCmeCurrencyBalance(int32_t id) {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  if (!player) return 0;
  if (id == emConsumBindItemID_Sliver) return player->m_values.GetAllSliver();
  if (id == emConsumeBindItemID_Qianneng) return player->m_values.GetData(TYPE_AUTOMATICPOTENTIAL);
  return id == emCussumeBindItemID_Shiquandabuwan ? player->GetItemCount(emCussumeBindItemID_Shiquandabuwan) : 0;
}

std::string WZ_SkillTool::GetCmeCurrencyBalanceToString(int32_t id) {
  return LogicCommon::FormatCommonNumString(GetCmeCurrencyBalance(id));
}

} // namespace orvane
