// The skills that the local hero and his pets know, and when they can be used again.
#pragma once
#include "engine/core/ordered_map.h"
#include "engine/core/singleton.h"
#include "game/world/creature/skill_cast.h"

#include <span>

namespace orvane {

class HeroBody;

struct SkillElement {
  uint16_t ustSkillID = 0xFFFF;
  bool bAvailable = false; // at the moment
  int16_t stSkillLevel = 1;
  int64_t dwCurSkillExp = 0;
  bool bLocked = true;
  float fCDTotalTime = 0, fCDLeftTime = 0; // seconds
};

class GameSkillMgr : public Singleton {
public:
  using Skills = OrderedMap<uint32_t, SkillElement>; // by their ids
  static constexpr uint16_t kNoPhaseSkill = 0xFFFF;

  GameSkillMgr() : Singleton(true) {}
  static GameSkillMgr& GetInstance();
  void SingletonAfterUpdate(const FrameTime& time) override;
  void CleanUp(); // another hero comes

  // --- The hero's ---
  void UpdateSkills(std::span<const SkillElement> skills); // a known one is replaced
  bool AddSkill(const SkillElement& skill);                // false for a known one
  void DeleteSkill(uint32_t id) { m_mapSkill.Remove(id); }
  const SkillElement* GetSkill(uint32_t id) const { return m_mapSkill.Find(id); } // null for one that he does not know
  int32_t GetSkillLevel(uint32_t id) const;                                       // 1 for such a one
  const Skills& GetAllSkill() const { return m_mapSkill; }
  void SetSkill(uint32_t id, int16_t level);
  void LockSkill(uint32_t id, bool lock);

  // The stage of the art of many stages that he practises; looked up anew.
  uint16_t GetCurPhaseState();
  uint16_t PhaseSkillID() const { return m_nPhaseSkillID; }

  // --- His pets' ---
  bool AddSkillByPet(uint64_t pet, const SkillElement& skill); // false for a known one

  // --- Cool-downs: nothing gives one a length yet ---
  float PublicCD() const { return m_fPublicCD; } // of all skills of the hero
  void SetPublicCD(float seconds) { m_fPublicCD = seconds; }
  void ClearCD(); // the hero's
  float GetSkillLeftCDTime(uint32_t id) const;
  float GetSkillLeftCDTimeByPet(uint64_t pet, uint32_t id) const;
  void SkillBeginCoolDown(uint32_t id, uint32_t level);
  void SkillBeginCoolDownByPet(uint64_t pet, uint32_t id, uint32_t level);

  // --- Casting: false when the hero may not ---
  bool CastSkill(uint32_t id, HeroBody& caster); // at his target, or where he stands
  bool CastSkill(const SkillCastInfo& cast, HeroBody& caster);

private:
  const SkillElement* FindOfPet(uint64_t pet, uint32_t id) const;

  Skills m_mapSkill;
  OrderedMap<uint64_t, Skills> m_mapPetSkill;
  float m_fPublicCD = 0;
  uint16_t m_nPhaseSkillID = kNoPhaseSkill;
};

} // namespace orvane
