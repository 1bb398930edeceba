// A row of skill records that belongs to somebody else, and what of it cools down.
#pragma once
#include "net/records/skill.h"

#include <array>
#include <optional>
#include <span>

namespace orvane {

class CSkillBag {
public:
  struct SColdTime {
    bool bColddowning = false;
    uint32_t dwColdStartTime = 0, dwColdTime = 0; // milliseconds
  };

  void Init(std::span<SCharSkill> skills); // those that are held stand first
  void ClearAllSkills();
  bool AddSkill(uint16_t id, int16_t level); // false when it is full or holds the skill
  bool RemoveSkill(uint16_t id);             // later ones move up
  void Update();                             // each frame

  uint32_t GetSkillNum() const { return m_iSkillNum; }
  std::optional<SCharSkill> GetSkillByID(uint16_t id) const;
  std::optional<SCharSkill> GetSkillByIndex(uint16_t index) const; // an empty one behind the last
  int32_t GetSkillIndexById(int32_t id) const;                     // -1 for none

  const SColdTime* GetColdTimeByIndex(uint32_t index) const; // null for none
  bool IsSkillColdDownByIndex(uint32_t index) const;         // also of one without an entry
  bool IsSkillColdDownById(uint16_t id) const {
    return IsSkillColdDownByIndex(static_cast<uint32_t>(GetSkillIndexById(id)));
  }

  std::array<std::optional<SColdTime>, 10> m_stSkillColdTime; // by the places of their skills

private:
  std::span<SCharSkill> Held() const { return m_pSkills.first(m_iSkillNum); }

  std::span<SCharSkill> m_pSkills;
  uint32_t m_iSkillNum = 0;
};

} // namespace orvane
