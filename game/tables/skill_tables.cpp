// Reading skills.
#include "game/tables/skill_tables.h"

#include "engine/core/debug_custom.h"
#include "game/tables/cell_reader.h"

namespace orvane {

void CClientSkillPair::Init() {
  eCastCostType = static_cast<CastCostType>(m_ucostType);
  eAttackType = static_cast<SkillAttackType>(m_uattackType);
  eMiagcType = static_cast<eClientSkill_miagcType>(m_umiagcType);
  for (uint32_t milliseconds : ReadNumbers<uint32_t>(m_strhitTime))
    lstHitTime.push_back(static_cast<float>(milliseconds) / 1000);
  for (const std::string* cell : {&m_strHitPointFeedback0, &m_strHitPointFeedback1, &m_strHitPointFeedback2,
                                  &m_strHitPointFeedback3, &m_strHitPointFeedback4})
    ParseHitPointFeedBack(*cell);
  ParseBodyScale();
}

// "event/hit effect/action/push*up*critical/slide/cast type"; what is left out at the end keeps its default.
static HitPointFeedbackParam ReadReaction(std::string_view text) {
  HitPointFeedbackParam reaction;
  auto fields = Split(text, '/');
  const size_t count = fields.size();
  reaction.m_strEventName = fields[0];
  if (count > 1) ReadValue(fields[1], reaction.m_iFeedbackHitEffectID);
  if (count > 2) reaction.m_strFeedbackActionName = fields[2];
  if (count > 3)
    CellReader(fields[3], WrongCount::SkipShort)
        .Next(reaction.m_fForcePush, reaction.m_fForceUp, reaction.m_fCriticalForce);
  if (count > 4) ReadValue(fields[4], reaction.m_fTranslate);
  if (count > 5) ReadValue(fields[5], reaction.m_iCastType);
  return reaction;
}

// "clip:cast effect:event:reaction|reaction:move speed:seconds", of which the last two may be missing.
void CClientSkillPair::ParseHitPointFeedBack(std::string_view cell) {
  const auto parts = Split(cell, ':');
  if (parts.size() < 4) return;
  HitPointFeedback& step = m_listHitPointReAction.emplace_back();
  step.m_strClipName = parts[0];
  ReadValue(parts[1], step.m_iCastEffectID);
  step.m_strPlayEffectEventName = parts[2];
  for (std::string_view reaction : Split(parts[3], '|'))
    if (!reaction.empty()) step.m_ListFeedbackParam.push_back(ReadReaction(reaction));
  if (parts.size() > 4) ReadValue(parts[4], step.m_fMoveSpeed);
  if (parts.size() > 5) ReadValue(parts[5], step.m_fTimeEffectCastToMove);
}

// "time/size|time/size". An empty entry, which a "|" at the end leaves too, keeps the body as it is.
void CClientSkillPair::ParseBodyScale() {
  for (std::string_view text : Split(m_strBodyScaleChange, '|')) {
    if (text.empty()) return;
    CurvePoint point;
    if (ReadValues(text, '/', point.m_fTime, point.m_fValue)) m_BodyScaleEffect.m_CurvePoints.push_back(point);
  }
  m_bApplyCurve = !m_BodyScaleEffect.m_CurvePoints.empty();
}

const HitPointFeedback* CClientSkillPair::StepAt(int32_t& index) const {
  const int32_t count = static_cast<int32_t>(m_listHitPointReAction.size());
  if (count == 0 || index < 0 || index > count) return nullptr;
  index %= count;
  return &m_listHitPointReAction[index];
}

const HitPointFeedback* CClientSkillPair::FXStartFeedBackRecord(std::string_view eventName, int32_t& comboIndex) const {
  const HitPointFeedback* step = StepAt(comboIndex);
  return step && step->m_strPlayEffectEventName == eventName ? step : nullptr;
}

bool CClientSkillPair::HasActionNameRecord(std::string_view eventName, uint32_t& castEffect,
                                           int32_t& comboIndex) const {
  const HitPointFeedback* step = FXStartFeedBackRecord(eventName, comboIndex);
  if (step) castEffect = static_cast<uint32_t>(step->m_iCastEffectID);
  return step;
}

const HitPointFeedbackParam* CClientSkillPair::HasHitPointFeedbackRecord(std::string_view eventName,
                                                                         int32_t index) const {
  if (const HitPointFeedback* step = StepAt(index))
    for (const HitPointFeedbackParam& reaction : step->m_ListFeedbackParam)
      if (reaction.m_strEventName == eventName) return &reaction;
  return nullptr;
}

const CClientSkillPair* CClientSkillTable::GetSkillInfo(uint32_t uSkillID) {
  return GetClientSkillPair(static_cast<int32_t>(uSkillID));
}

const std::vector<uint32_t>& CClientSkillTable::GetFingerSkill(const std::string& strFingerName) {
  return ListOf(Instance()->m_fingerSkills, strFingerName);
}

void CClientSkillTable::LoadPair(const CClientSkillPair& row) {
  if (!row.m_strFingerName.empty()) m_fingerSkills[row.m_strFingerName].push_back(row.m_uid);
}

// --- What skills do ---

static void ReadSlots(std::string_view text, char separator, std::span<uint16_t> slots) {
  size_t filled = 0;
  for (std::string_view number : Split(text, separator)) {
    if (filled == slots.size()) return DebugCustom::LogError(DescribeCell(text) + " has more numbers than fit");
    ReadValue(number, slots[filled++]);
  }
}

// "skill level*status*status|…"
static void ReadStatuses(std::string_view cell, std::span<SSkillAddStatus> statuses) {
  CellReader entries(cell, WrongCount::Skip);
  for (std::string_view entry; entries.Next(entry);) {
    if (entries.Index() == statuses.size())
      return DebugCustom::LogError(DescribeCell(cell) + " has more statuses than fit");
    SSkillAddStatus& status = statuses[entries.Index()];
    const size_t link = entry.find('*');
    ReadValue(entry.substr(0, link), status.ustSkillLevel);
    if (link != std::string_view::npos) ReadSlots(entry.substr(link + 1), '*', status.ustStatusID);
  }
}

void CskillPair::Init() {
  ReadStatuses(m_strAddStatus_me, ustMeAddStatusID);
  ReadStatuses(m_strAddStatus_Target, ustDstAddStatusID);
  if (!m_strStatusDispel.empty()) ReadSlots(m_strStatusDispel, '|', ustClearStatus);
}

const CskillPair* CskillTable::GetItemSkillInfo(int32_t nSkillID, uint32_t uLevel) {
  const bool served = (nSkillID >= 1000 && nSkillID <= 2399) || (nSkillID >= 61001 && nSkillID <= 64000);
  return served && uLevel == 1 ? GetskillPair(nSkillID) : nullptr; // a skill has one row, that of its first level
}

} // namespace orvane
