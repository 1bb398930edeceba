// A hero's skills, manuals and equipment.
#include "game/features/heroes/hero.h"

#include "game/data/cfg_data.h"
#include "game/data/system_common.h"
#include "game/features/heroes/skill_rules.h"
#include "game/tables/equipment_tables.h"
#include "game/tables/fate_stone_tables.h"
#include "game/tables/hero_tables.h"
#include "game/tables/item_detail.h"
#include "game/tables/manual_table.h"
#include "game/world/main_role_player.h"

#include <algorithm>

namespace orvane {

std::string CHero::GetHeroName() const {
  const CMainRolePlayer* player = IsMainHero() ? CMainRolePlayer::Get() : nullptr;
  if (player) { // behind the name of his server
    const std::string& name = player->m_values.m_charinfo.baseinfo.aptotic.szCharacterName;
    return name.substr(name.find('.') + 1);
  }
  const CHeroPair* row = CHeroTable::GetHeroPair(HeroID());
  return row ? row->m_strName : std::string();
}

int32_t CHero::ModelResId() const {
  const int32_t bySect = IsMainHero() ? Cfg_Data::Instance().GetHeroResIdByProfession(m_HeroInfo.ustCamp) : 0;
  const CHeroPair* row = CHeroTable::GetHeroPair(HeroID());
  return bySect || !row ? bySect : row->m_nResID;
}

std::vector<TESKHeroSkillData> CHero::GetSkillList() const {
  std::vector<TESKHeroSkillData> skills;
  std::ranges::copy_if(m_HeroInfo.vCharSkill, std::back_inserter(skills),
                       [](const TESKHeroSkillData& skill) { return !skill.IsNull(); });
  return skills;
}

TESKHeroSkillData CHero::GetSkill(int32_t skillId) const {
  const auto found = std::ranges::find(m_HeroInfo.vCharSkill, skillId, &TESKHeroSkillData::ustSkillID);
  return found == m_HeroInfo.vCharSkill.end() ? TESKHeroSkillData() : *found;
}

bool CHero::HasBreakSkill() const {
  return std::ranges::any_of(m_HeroInfo.vCharSkill,
                             [](const TESKHeroSkillData& skill) { return !skill.IsNull() && skill.ustBreach >= 2; });
}

CHero::SkillCount CHero::GetNowSkillCount(int32_t skillClass) const {
  const bool isOpenedByFate = IsUnLockSkill_MingGe(skillClass);
  SkillCount result;
  for (size_t slot = 0; slot < m_HeroInfo.vCharSkill.size(); slot++) {
    const TESKHeroSkillData& skill = m_HeroInfo.vCharSkill[slot];
    if (skill.IsNull()) continue;
    if (skillClass != eWzSkillClass_None) {
      const CItemSkill* row = CItemDetail::GetTheItemDetail().GetSkillByID(skill.ustSkillID);
      if (!row || row->stSkillClass != skillClass || (slot >= c_firstFateSlot && !isOpenedByFate)) continue;
      result.usesFateSlot |= slot >= c_firstFateSlot;
    }
    result.count++;
  }
  return result;
}

int32_t CountOpeningStones(const CHero& hero, int32_t skillClass) {
  const SMingGeUnlockSkillCfg needed = SystemCommon::Instance().GetMingGeUnlockSkillCfgByType(skillClass);
  return static_cast<int32_t>(std::ranges::count_if(hero.m_HeroInfo.sMingGe, [&](const SHeroMingGe& stone) {
    if (stone.IsNull() || stone.ustLevel < needed.nLevel) return false;
    const CMingGe_wzPair* row = CMingGe_wzTable::GetMingGe_wzPair(stone.ustMingGeID);
    return row && row->m_nQuality >= needed.nQuality;
  }));
}

// It takes exactly as many good stones as the settings say.
bool CHero::IsUnLockSkill_MingGe(int32_t skillClass) const {
  const int32_t needed = SystemCommon::Instance().GetMingGeUnlockSkillCfgByType(skillClass).nCount;
  return needed != 0 && CountOpeningStones(*this, skillClass) == needed;
}

bool CHero::SkillOnJifaByMijiID(int32_t mijiId) const {
  return mijiId != 0 && std::ranges::count(m_HeroInfo.ustJifaMijiID, mijiId) != 0;
}

bool CHero::SkillOnJifa(int32_t skillId) const {
  const CMartialCheatsPair* manual = WZ_SkillTool::GetMijiCfgBySkill(skillId);
  return manual && SkillOnJifaByMijiID(manual->m_nMijiId);
}

Array<uint16_t, 3> CHero::ConverJifaMijisToSkillIDs() const {
  Array<uint16_t, 3> skills;
  for (size_t i = 0; i < skills.size(); i++)
    skills[i] = WZ_SkillTool::GetHeroMijiSkill_byMijiID(*this, m_HeroInfo.ustJifaMijiID[i]).ustSkillID;
  return skills;
}

const SCharItem* CHero::GetHeroEquipByPart(int32_t part) const {
  return part >= 0 && part < eEquipMax ? &m_HeroInfo.vEquip[static_cast<size_t>(part)] : nullptr;
}

const SCharItem* CHero::GetHeroEquipByOnlyID(int64_t itemOnlyId) const {
  for (const SCharItem& item : m_HeroInfo.vEquip)
    if (!item.IsNull() && item.itembaseinfo.nOnlyInt == itemOnlyId) return &item;
  return nullptr;
}

uint16_t CHero::GetEquipIDByPart(int32_t part) const {
  const SCharItem* item = GetHeroEquipByPart(part);
  return item ? item->itembaseinfo.ustItemID : 0;
}

std::map<int32_t, std::vector<uint16_t>> CHero::GetHeroEquipSuit() const {
  std::map<int32_t, std::vector<uint16_t>> worn;
  for (const SCharItem& item : m_HeroInfo.vEquip) {
    const uint16_t id = item.itembaseinfo.ustItemID;
    if (item.IsNull()) continue;
    for (int32_t suit : CEquipSuit_wzTable::GetSuitIdsByItemId(id)) worn[suit].push_back(id);
  }
  return worn;
}

} // namespace orvane
