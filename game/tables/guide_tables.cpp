// Reading the tutorial.
#include "game/tables/guide_tables.h"

#include "engine/core/debug_custom.h"
#include "game/tables/cell_reader.h"

#include <algorithm>

namespace orvane {

using Parts = std::vector<std::string_view>;

static constexpr std::string_view s_operators[] = {"lt", "le", "gt", "ge", "eq", "ue"};
static constexpr size_t s_stepOperators = 4; // steps know only the first ones

static EGuideCondOperate ReadOperator(std::string_view text, size_t known = std::size(s_operators)) {
  const std::string word = ToLower(text);
  for (size_t i = 0; i < known; i++)
    if (s_operators[i] == word) return static_cast<EGuideCondOperate>(i);
  return EGuideCondOperate::eType_Max;
}

// What stands behind the operator and the numbers, if anything.
template <class Condition> static void ReadNextSteps(const Parts& parts, Condition& condition) {
  if (parts.size() > 2) ReadValue(parts[2], condition.NNextStepTypeSucc);
  if (parts.size() > 3) ReadValue(parts[3], condition.NNextStepTypeFail);
}

// --- Steps ---

void CGuideStepCfgTable::LoadEnumType() {
  static constexpr EnumTexts::Entry types[] = {{"SkillAdvancedLv", 2}};
  m_dicFinishType.Load(types);
}

void CGuideStepCfgPair::Init() {
  ReadVector(m_strSize, '|', m_vecSize);
  ReadVector(m_strPos, '|', m_vecPos);
  ReadVector(m_strPosEx, '|', m_vecPosEx);
  ReadVector(m_strScrollPos, '|', m_vecScrollPos);
  m_lstQuestID = ReadNumbers<int32_t>(m_strQuestID);
  m_enFinishType = CGuideStepCfgTable::GetFinishType(m_strFinishType);
  ParseCondition();
  if (m_strPanelRenderQ.empty()) return;
  const Parts render = Split(m_strPanelRenderQ, '|');
  ReadValue(render[0], NPanelRenderQ);
  if (render.size() > 1) ReadValue(render[1], NPanelRenderStartAt);
}

// "ge|5|next if so|next if not"
void CGuideStepCfgPair::ParseCondition() {
  if (m_strFinishCount.empty() || m_enFinishType == eGuideStepCfg_FinishType::eFinishType_None) return;
  CGuideStepCondition& condition = _cGuideStepCondition.emplace();
  const Parts parts = Split(m_strFinishCount, '|');
  if (parts.size() < 2) return;
  condition.EGuideStepOperate = ReadOperator(parts[0], s_stepOperators);
  ReadValue(parts[1], condition.NLevel);
  ReadNextSteps(parts, condition);
}

int32_t CGuideStepCfgPair::GetNextStepIndex(bool bSucc) const {
  if (!_cGuideStepCondition) return CGuideStepCondition::eType_Next;
  return bSucc ? _cGuideStepCondition->NNextStepTypeSucc : _cGuideStepCondition->NNextStepTypeFail;
}

CGuideStepCondition::EGuideStepNextType CGuideStepCfgPair::GetNextStepType(bool bSucc) const {
  const int32_t next = GetNextStepIndex(bSucc);
  if (next == CGuideStepCondition::eType_Next) return CGuideStepCondition::eType_Next;
  return next == 0 ? CGuideStepCondition::eType_Loop : CGuideStepCondition::eType_Specify;
}

// --- Guides ---

void CGuideTable::LoadEnumType() {
  static constexpr EnumTexts::Entry types[] = {
      {"Task_State", 1},   {"Skill_Count", 2},   {"Equip_Count", 3}, {"Hero_Count", 4},
      {"Battle_Count", 5}, {"Skill_Learned", 6}, {"Skill_Used", 7},
  };
  m_dicFinishType.Load(types);
}

void CGuidePair::Init() {
  m_enFinishType = CGuideTable::GetFinishType(m_strFinishType);
  m_lstSteps = ReadNumbers<int32_t>(m_strSteps);
  if (m_lstSteps.size() > c_mostSteps) {
    DebugCustom::LogError(DescribeCell(m_strSteps) + " has more than " + std::to_string(c_mostSteps) + " steps");
    m_lstSteps.clear(); // it never begins
  }
  for (std::string_view condition : Split(m_strCheckCondition, '#')) ParseCheckCondition(condition);
  // A condition with columns of its own may write "|" between the values of its one entry.
  if (!m_strCheckType.empty() && !m_strCheckParam.empty())
    ParseCheckCondition(m_strCheckType + "|" + ReplaceAll(m_strCheckParam, "|", "*"));
  ParseFinishCondition();
}

// "key*value*value" for each part behind the first.
static std::vector<CGuideCondition::CCondKeyValues> ReadKeyValues(const Parts& parts) {
  std::vector<CGuideCondition::CCondKeyValues> entries;
  for (size_t part = 1; part < parts.size(); part++) {
    const Parts values = Split(parts[part], '*');
    if (values.size() < 2) continue;
    CGuideCondition::CCondKeyValues& entry = entries.emplace_back();
    entry.SKeyId = values[0];
    entry.NKeyId = ParseNumber<int32_t>(values[0]).value_or(0);
    for (size_t i = 1; i < values.size(); i++)
      if (int32_t value; ReadValue(values[i], value)) entry.ListValues.push_back(value);
  }
  return entries;
}

// "Task|1001*1*2|1002*0"; a condition of an unknown kind is none.
void CGuidePair::ParseCheckCondition(std::string_view text) {
  const Parts parts = Split(text, '|');
  CGuideCondition condition;
  if (parts[0] == "Task") {
    condition.m_enCondType = CGuideCondition::eCondType_Task;
    condition.ListQuestState = ReadKeyValues(parts);
  } else if (parts[0] == "TaskFight") {
    condition.m_enCondType = CGuideCondition::eCondType_TaskFight;
    CellReader fights(text, WrongCount::SkipShort); // the first part is too short for a fight
    CGuideCondition::CCondPart_TaskFight fight;
    for (int32_t won; fights.Next(fight.NQuestId, fight.NState, fight.NMonsterId, won);) {
      fight.BResult = won > 0;
      condition.ListTaskFights.push_back(fight);
    }
  } else if (parts[0] == "Variable") {
    condition.m_enCondType = CGuideCondition::eCondType_Variable;
    condition.ListVariables = ReadKeyValues(parts);
    for (CGuideCondition::CCondKeyValues& variable : condition.ListVariables)
      variable.NKeyId = variable.SKeyId == "skillver" ? CGuideCondition::eType_SkillVer : CGuideCondition::eType_None;
  } else {
    return;
  }
  _lstGuideCheckCondition.push_back(std::move(condition));
}

// "ge|1*3", where the guide's type says what the numbers mean. Too few of them leave a condition that never holds.
void CGuidePair::ParseFinishCondition() {
  using C = CGuideFinishCondition;
  static constexpr int32_t C::*numbers[][4] = {
      {},
      {&C::NState},                                             // Task_State
      {&C::NHeroId, &C::NSkillType, &C::NValue},                // Skill_Count
      {&C::NHeroId, &C::NValue},                                // Equip_Count
      {&C::NValue},                                             // Hero_Count
      {&C::NValue},                                             // Battle_Count
      {&C::NHeroId, &C::NCheckType, &C::NIdOrType, &C::NValue}, // Skill_Learned
      {&C::NHeroId, &C::NCheckType, &C::NSkillType},            // Skill_Used, and then those of LstValue
  };
  if (m_strFinishCount.empty() || m_enFinishType == eGuide_FinishType::eFinishType_None) return;
  C& condition = _cGuideFinishCondition.emplace();
  const auto& fields = numbers[static_cast<size_t>(m_enFinishType)];
  const bool hasList = m_enFinishType == eGuide_FinishType::eFinishType_Skill_Used;
  const size_t count = std::find(std::begin(fields), std::end(fields), nullptr) - std::begin(fields);

  const Parts parts = Split(m_strFinishCount, '|');
  if (parts.size() < 2) return;
  const Parts values = Split(parts[1], '*');
  if (values.size() < count + hasList) return;
  if (m_enFinishType == eGuide_FinishType::eFinishType_Task_State)
    ReadValue(parts[0], condition.NQuestId);
  else
    condition.enGuideCondOperate = ReadOperator(parts[0]);
  for (size_t i = 0; i < count; i++) ReadValue(values[i], condition.*fields[i]);
  for (size_t i = count; hasList && i < values.size(); i++)
    if (int32_t value; ReadValue(values[i], value)) condition.LstValue.push_back(value);
  ReadNextSteps(parts, condition);
}

int32_t CGuidePair::GetGuideStep(int32_t nIndex) const {
  return nIndex >= 0 && nIndex < GetTotalSteps() ? m_lstSteps[nIndex] : 0;
}

int32_t CGuidePair::GetGuideIndex(int32_t nStepId) const {
  const auto step = std::find(m_lstSteps.begin(), m_lstSteps.end(), nStepId);
  return step == m_lstSteps.end() ? -1 : static_cast<int32_t>(step - m_lstSteps.begin());
}

int32_t CGuidePair::GetNextIndex(int32_t nIndex, const CGuideStepCfgPair& step, bool bSucc) const {
  const auto next = step.GetNextStepType(bSucc);
  if (next == CGuideStepCondition::eType_Loop) return nIndex;
  return next == CGuideStepCondition::eType_Specify ? GetGuideIndex(step.GetNextStepIndex(bSucc)) : nIndex + 1;
}

void CGuideTable::LoadPair(const CGuidePair& row) {
  if (row.m_nNeedPreID == 0) return;
  // A guide that comes after all those that wait for others is not found here, and so never counts as waited for.
  m_waitedFor.push_back(row.m_nNeedPreID);
  std::erase_if(m_waitedFor, [this](int32_t id) {
    const CGuidePair* guide = FindRow<CGuidePair>(this, id);
    if (guide) m_lstNeedCheckTaskState.insert(guide->m_nQuestId);
    return guide;
  });
}

bool CGuideTable::IsNeedCheckTaskState(int32_t nQuestId) {
  return Instance()->m_lstNeedCheckTaskState.contains(nQuestId);
}

} // namespace orvane
