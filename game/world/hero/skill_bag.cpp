/*
 * Keeps a list of skills inside an array that its owner provides, and tracks which of them are
 * cooling down. Init has to come first, as it ties the bag to that array and counts what is held.
 * From then on the held records fill the front without gaps, and adding, removing and searching
 * all rely on this. Changes go straight into the owner's records. Cool-downs are found by the same
 * index as the records, and Update ends those whose time is over.
 */
#include "game/world/hero/skill_bag.h"

#include "engine/core/debug_custom.h"
#include "net/unmanaged_helper.h"

#include <algorithm>

namespace orvane {

static constexpr uint16_t kEmptySlot = 0xFFFF;

// It counts the held records wherever they stand but does not move them. A gap would break the
// rest: of 5, empty, 9 the count is 2, and Held() would then miss the 9.
void CSkillBag::Init(std::span<SCharSkill> skills) {
  m_pSkills = skills;
  const auto held = [](const SCharSkill& skill) { return skill.ustSkillID != kEmptySlot; };
  m_iSkillNum = static_cast<uint32_t>(std::ranges::count_if(skills, held));
}

void CSkillBag::ClearAllSkills() {
  for (SCharSkill& skill : Held()) skill.Clear();
  m_iSkillNum = 0;
}

bool CSkillBag::AddSkill(uint16_t id, int16_t level) {
  if (m_iSkillNum >= m_pSkills.size() || GetSkillIndexById(id) >= 0) return false;
  m_pSkills[m_iSkillNum++] = {.bAvailable = 1, .stSkillLevel = level, .ustSkillID = id};
  return true;
}

bool CSkillBag::RemoveSkill(uint16_t id) {
  const int32_t index = GetSkillIndexById(id);
  if (index < 0) return false;
  // The removed record moves to the end and the later ones keep their order: 4, 7, 9 without 7
  // becomes 4, 9, 7, and then the last is cleared.
  std::ranges::rotate(Held().subspan(static_cast<size_t>(index)), Held().begin() + index + 1);
  m_pSkills[--m_iSkillNum].Clear();
  return true;
}

std::optional<SCharSkill> CSkillBag::GetSkillByID(uint16_t id) const {
  const int32_t index = GetSkillIndexById(id);
  return index < 0 ? std::nullopt : GetSkillByIndex(static_cast<uint16_t>(index));
}

std::optional<SCharSkill> CSkillBag::GetSkillByIndex(uint16_t index) const {
  return index < m_pSkills.size() ? std::optional(m_pSkills[index]) : std::nullopt;
}

int32_t CSkillBag::GetSkillIndexById(int32_t id) const {
  const auto found = std::ranges::find(Held(), id, &SCharSkill::ustSkillID);
  return found == Held().end() ? -1 : static_cast<int32_t>(found - Held().begin());
}

// --- Cool-downs ---

const CSkillBag::SColdTime* CSkillBag::GetColdTimeByIndex(uint32_t index) const {
  const bool exists = index < m_iSkillNum && index < m_stSkillColdTime.size() && m_stSkillColdTime[index];
  return exists ? &*m_stSkillColdTime[index] : nullptr;
}

// A skill without an entry counts as cooling down. That covers unknown ids too: their index of -1
// becomes the largest uint32_t and fails the range check.
bool CSkillBag::IsSkillColdDownByIndex(uint32_t index) const {
  const SColdTime* time = GetColdTimeByIndex(index);
  return !time || time->bColddowning;
}

void CSkillBag::Update() {
  const auto now = static_cast<uint32_t>(UnManagedHelper::Fq_TimeGetTime());
  for (size_t i = 0; i < std::min<size_t>(m_iSkillNum, m_stSkillColdTime.size()); i++) {
    auto& time = m_stSkillColdTime[i];
    if (!time || !time->bColddowning) continue;
    const bool isAhead = now < time->dwColdStartTime; // the clock was set back
    if (isAhead)
      DebugCustom::LogError("skill bag colddown failed SkillID = " + std::to_string(m_pSkills[i].ustSkillID));
    // A start that lies ahead ends the cool-down at once, because the unsigned difference would
    // wrap round. Otherwise a start at 1000 with a length of 500 ends at 1500.
    if (isAhead || now - time->dwColdStartTime >= time->dwColdTime) time->bColddowning = false;
  }
}

} // namespace orvane
