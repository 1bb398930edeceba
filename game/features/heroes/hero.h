// One hero that the player owns, as the server last sent him, and what the client reads out of that. The roster holds
// him; windows keep only his OnlyID and look him up when they need him.
#pragma once
#include "net/records/hero.h"

#include <map>
#include <string>
#include <vector>

namespace orvane {

class CHero {
public:
  explicit CHero(const TESKHeroInfo& info) : m_HeroInfo(info) {}

  TESKHeroInfo m_HeroInfo;               // replies change it in place
  TESKHeroItemUseInfo m_HeroItemUseInfo; // how often he has taken each elixir

  int64_t OnlyID() const { return m_HeroInfo.nOnlyHeroID; }
  uint16_t HeroID() const { return m_HeroInfo.ustHeroCsvID; }
  std::string GetHeroName() const; // the main hero bears the player's own
  int32_t ModelResId() const;      // and looks like one of his sect; 0 when the tables have no model
  bool IsMainHero() const { return m_HeroInfo.bMain; }
  int32_t GetLevel() const { return m_HeroInfo.nLevel; }
  int32_t GetQuality() const { return m_HeroInfo.nQuality; }
  uint16_t GetHealth() const { return m_HeroInfo.ustHealthState; }
  bool IsState(int32_t state) const { return m_HeroInfo.bBattle == static_cast<uint8_t>(state); } // eHeroState
  void SetState(int32_t state) { m_HeroInfo.bBattle = static_cast<uint8_t>(state); }

  // Skills. The last three of the 36 places count only while fate stones open them.
  static constexpr size_t c_firstFateSlot = 33;
  std::vector<TESKHeroSkillData> GetSkillList() const; // without empty places
  TESKHeroSkillData GetSkill(int32_t skillId) const;   // an empty one when he has not learned it
  bool HasBreakSkill() const;                          // one of them was broken through
  // How many skills of a class take a place, 0 for all; and whether one sits in a place that fate stones opened.
  struct SkillCount {
    int32_t count = 0;
    bool usesFateSlot = false;
  };
  SkillCount GetNowSkillCount(int32_t skillClass) const;
  bool IsUnLockSkill_MingGe(int32_t skillClass) const;

  // Manuals.
  bool SkillOnJifaByMijiID(int32_t mijiId) const; // he has activated it
  bool SkillOnJifa(int32_t skillId) const;
  Array<uint16_t, 3> ConverJifaMijisToSkillIDs() const; // what he has learned from each activated one, 0 for nothing

  // Meridians, which are counted from 1.
  int32_t GetJingMaiCeng(int32_t id) const { return m_HeroInfo.vJingMai.Get(id - 1).nCeng; }
  int32_t GetJingMaiLevel(int32_t id) const { return m_HeroInfo.vJingMai.Get(id - 1).nXueWei; }
  bool IsJingMaiUnlocked(int32_t id) const { return GetJingMaiCeng(id) != 0; }
  bool IsJingMaiTopLevel(int32_t id) const {
    return GetJingMaiCeng(id) >= eCI_JingMai_Ceng && GetJingMaiLevel(id) >= eCI_JingMai_XueWei;
  }

  // Equipment, by its part of enumTesk_Equip; null for a wrong one.
  const SCharItem* GetHeroEquipByPart(int32_t part) const;
  const SCharItem* GetHeroEquipByOnlyID(int64_t itemOnlyId) const;
  uint16_t GetEquipIDByPart(int32_t part) const;
  std::map<int32_t, std::vector<uint16_t>> GetHeroEquipSuit() const; // worn parts by suit

  // Attributes as they are shown: with his aptitude, health and talents.
  float GetBaseAttributeByZizhi() const;
  int32_t GetBaseAttribute(int32_t type) const;
  int32_t GetAddPointMax() const; // how many points a base attribute can take at his level
  float GetTianFuFightAttribute(int32_t type) const;
  int32_t GetFightAttribute(int32_t type) const;
  DataWeight::SStoreIntData GetFightAttrData(int32_t type) const; // by where it comes from

  // Fighting power. The client works it out by itself; what the server sends is not used.
  uint32_t GetFighting() const;
  uint32_t GetFight() const { return m_HeroInfo.nFight; } // as it was worked out last
  void ReCalculateFighting() { m_HeroInfo.nFight = GetFighting(); }
  uint32_t GetFightingBySkillID(int32_t skillId) const; // what a skill of his adds
};

} // namespace orvane
