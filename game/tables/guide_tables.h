// The tutorial: which guides there are, when each may start and counts as finished, and the steps that lead through it.
#pragma once
#include "game/tables/csv_table.h"
#include "game/tables/enum_texts.h"
#include "platform/math.h"

#include <optional>
#include <set>

namespace orvane {

// How a measured number must stand to the one of a condition. Without an operator the condition never holds.
enum class EGuideCondOperate : int32_t { eType_LT, eType_LE, eType_GT, eType_GE, eType_EQ, eType_UE, eType_Max };

enum class eGuide_FinishType : int32_t {
  eFinishType_None,
  eFinishType_Task_State,
  eFinishType_Skill_Count,
  eFinishType_Equip_Count,
  eFinishType_Hero_Count,
  eFinishType_Battle_Count,
  eFinishType_Skill_Learned,
  eFinishType_Skill_Used,
  eFinishType_Max,
};

// --- Steps ---

enum class eGuideStepCfg_FinishType : int32_t {
  eFinishType_None,
  eFinishType_BaseAttriPoint, // unspent attribute points of the hero in the profile
  eFinishType_SkillAdvancedLv,
  eFinishType_SkillBreakLv,
  eFinishType_Max,
};

// On which side of the target the tip stands: the last digit of m_nShowGuild. From 10 on the tip is narrow.
enum eShowGuideType : int32_t { eType_GuideLeft = 1, eType_GuideRight, eType_GuideButtom, eType_GuideTop };

struct CGuideStepCondition {
  enum EGuideStepNextType : int32_t { eType_Next = -1, eType_Loop = 0, eType_Specify = 1 };
  EGuideCondOperate EGuideStepOperate = EGuideCondOperate::eType_Max; // eType_LT to eType_GE
  int32_t NLevel = 0;                                                 // or the number of points
  // Where to go then: an eType_Next or eType_Loop, or the id of a step.
  int32_t NNextStepTypeSucc = 0, NNextStepTypeFail = 0;
};

CSV_COLUMNS(CGuideStepCfgColumns, INT(m_nIndex), TEXT(m_strUIName), TEXT(m_strCtrlName), INT(m_nSelIndex),
            INT(m_nSelListIndex), TEXT(m_strSize), INT(m_nFillCenter), TEXT(m_strPos), TEXT(m_strPosEx),
            INT(m_nShowGuild), TEXT(m_strTips), INT(m_nGuideID), INT(m_nNpcID), TEXT(m_strQuestID), BOOL(m_bIsFinish),
            BOOL(m_bDelegate), WORD(m_strFinishType), TEXT(m_strFinishCount), BOOL(m_bFightWinFinish),
            TEXT(m_strScrollName), TEXT(m_strScrollPos), FLOAT(m_fShowTime), TEXT(m_strGuideEffName),
            FLOAT(m_fEffScale), FLOAT(m_fRadius), BOOL(m_bShowBg), TEXT(m_strPanelRenderQ))

struct CGuideStepCfgPair : CGuideStepCfgColumns {
  Vector3 m_vecSize;  // of the hole in the darkened screen
  Vector3 m_vecPos;   // of the tip
  Vector3 m_vecPosEx; // from the target to the hole
  Vector3 m_vecScrollPos;
  std::vector<int32_t> m_lstQuestID;
  eGuideStepCfg_FinishType m_enFinishType = eGuideStepCfg_FinishType::eFinishType_None;
  std::optional<CGuideStepCondition> _cGuideStepCondition;
  int32_t NPanelRenderQ = -1; // the panel's own
  int32_t NPanelRenderStartAt = 0;

  const CGuideStepCondition* GetCondition() const { return _cGuideStepCondition ? &*_cGuideStepCondition : nullptr; }
  CGuideStepCondition::EGuideStepNextType GetNextStepType(bool bSucc) const;
  int32_t GetNextStepIndex(bool bSucc) const; // the id of the step to go to, for eType_Specify
  void Init();

private:
  void ParseCondition();
};

class CGuideStepCfgTable : public CsvTable {
  CSV_TABLE_BODY(GuideStepCfg)
public:
  ENUM_TEXTS(FinishType, eGuideStepCfg_FinishType)

private:
  void LoadEnumType() override;
};

// --- Guides ---

// A condition for the start. It holds when one entry of its list does.
struct CGuideCondition {
  enum EConditionType : int32_t { eCondType_None, eCondType_Task, eCondType_TaskFight, eCondType_Variable };
  enum EVariableType : int32_t { eType_None, eType_SkillVer };
  struct CCondKeyValues {
    int32_t NKeyId = 0; // a quest, or an EVariableType
    std::string SKeyId; // the same as it stands in the cell
    std::vector<int32_t> ListValues;
  };
  struct CCondPart_TaskFight {
    int32_t NQuestId = 0, NState = 0, NMonsterId = 0;
    bool BResult = false; // the last fight was won
  };
  EConditionType m_enCondType = eCondType_None;
  std::vector<CCondKeyValues> ListQuestState;      // of eCondType_Task: quests with the states that do
  std::vector<CCondPart_TaskFight> ListTaskFights; // of eCondType_TaskFight
  std::vector<CCondKeyValues> ListVariables;       // of eCondType_Variable
};

// A condition for the end. Which fields count follows from the guide's type.
struct CGuideFinishCondition {
  static constexpr int32_t MAIN_HERO = 0, ALL_HERO = -1; // any other NHeroId is one hero's
  enum ECheckType_Learned : int32_t { eLearned_SkillId = 1, eLearned_SkillType };
  enum ECheckType_Used : int32_t { eUsed_SkillType = 1, eUsed_SkillCount };

  EGuideCondOperate enGuideCondOperate = EGuideCondOperate::eType_Max;
  int32_t NQuestId = 0, NState = 0;
  int32_t NHeroId = 0;
  int32_t NCheckType = 0, NIdOrType = 0, NSkillType = 0;
  int32_t NValue = 0;
  std::vector<int32_t> LstValue;
  int32_t NNextStepTypeSucc = 0, NNextStepTypeFail = 0;
};

CSV_COLUMNS(CGuideColumns, INT(m_nID), TEXT(m_strName), INT(m_nQuestId), INT(m_nNeedPreID), WORD(m_strCheckType),
            TEXT(m_strCheckParam), TEXT(m_strCheckCondition), TEXT(m_strSteps), WORD(m_strFinishType),
            TEXT(m_strFinishCount), WORD(m_strGuideType), TEXT(m_strComment))

struct CGuidePair : CGuideColumns {
  static constexpr size_t c_mostSteps = 128; // the next one is kept in a quest's state, 8 bits with a sign

  std::vector<int32_t> m_lstSteps; // ids of CGuideStepCfgPair
  std::vector<CGuideCondition> _lstGuideCheckCondition;
  eGuide_FinishType m_enFinishType = eGuide_FinishType::eFinishType_None;
  std::optional<CGuideFinishCondition> _cGuideFinishCondition;

  int32_t GetGuideStep(int32_t nIndex) const;   // the step's id, 0 for a wrong index
  int32_t GetGuideIndex(int32_t nStepId) const; // -1 for a step that is not in the guide
  int32_t GetTotalSteps() const { return static_cast<int32_t>(m_lstSteps.size()); }
  // The index to go on with after a step. -1 for a jump to a step that is not in the guide.
  int32_t GetNextIndex(int32_t nIndex, const CGuideStepCfgPair& step, bool bSucc) const;
  const std::vector<CGuideCondition>& GetStepConditions() const { return _lstGuideCheckCondition; }
  const CGuideFinishCondition* GetFinishCondition() const {
    return _cGuideFinishCondition ? &*_cGuideFinishCondition : nullptr;
  }
  void Init();

private:
  void ParseCheckCondition(std::string_view text);
  void ParseFinishCondition();
};

class CGuideTable : public CsvTable {
  CSV_TABLE_BODY(Guide)
public:
  ENUM_TEXTS(FinishType, eGuide_FinishType)
  static bool IsNeedCheckTaskState(int32_t nQuestId); // other guides wait for the one with this quest
  void LoadPair(const CGuidePair& row);

private:
  void LoadEnumType() override;
  std::vector<int32_t> m_waitedFor; // guides that are not loaded yet
  std::set<int32_t> m_lstNeedCheckTaskState;
};

} // namespace orvane
