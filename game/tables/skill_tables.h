// Skills: how they look and when they hit, and what they do to whom.
#pragma once
#include "engine/formats/effect_data.h"
#include "game/tables/csv_table.h"
#include "game/tables/shared_records.h"

namespace orvane {

enum CastCostType : int32_t { eCT_NULL, eCT_HP, eCT_MP, eCT_AP, eCT_Material, eCT_Special };

enum SkillAttackType : int32_t {
  eST_Unknown,
  eST_BindAttack,   // the effect sticks to the target
  eST_WorldAttack,  // the effect stays where the target stood
  eST_BulletAttack, // the effect flies, and hits when it arrives
  eST_Bomb,
};

enum SkillCameraType : uint32_t { eSTT_Unknown, eSTT_Shake };

enum eClientSkill_miagcType : int32_t { emiagcType_Max = 6 };

struct CurvePoint {
  float m_fTime = 0, m_fValue = 0;
};

struct SkillCurvePoints {
  std::vector<CurvePoint> m_CurvePoints;
};

// One step of an attack: the event of its clip that fires it, and what it does to the struck creatures.
struct HitPointFeedback {
  std::string m_strClipName;
  int32_t m_iCastEffectID = -1;      // on the caster
  float m_fTimeEffectCastToMove = 1; // seconds until that effect ends
  std::string m_strPlayEffectEventName;
  float m_fMoveSpeed = 0.2f; // of the caster, from the event on: not applied, for nothing gives it its own back
  std::vector<HitPointFeedbackParam> m_ListFeedbackParam;
};

// Times of actions and effects are seconds, the rest as the server counts.
CSV_COLUMNS(CClientSkillColumns, UINT(m_uid), UINT(m_utype), TEXT(m_strname), TEXT(m_strnameES), UINT(m_ulevel),
            UINT(m_ucostType), UINT(m_ucost), UINT(m_utargetTpye), UINT(m_uattackType), UINT(m_umiagcType),
            UINT(m_uattackDistance), UINT(m_uattackRange), UINT(m_utargetCount), UINT(m_uguideTime), UINT(m_ucastTime),
            TEXT(m_strhitTime), BOOL(m_bcanBreakguideTime), BOOL(m_bcanBreakhitTime), UINT(m_ucoolTime),
            TEXT(m_strattackBuff), UINT(m_ustudyLevel), UINT(m_ustudyCost), TEXT(m_strstudyMat), TEXT(m_strpreSkill),
            UINT(m_uflySpeed), UINT(m_uguideEffect), FLOAT(m_fguideEffectBeginTime), FLOAT(m_fguideEffectDuration),
            FLOAT(m_fcastEffect), FLOAT(m_fcastEffectBeginTime), FLOAT(m_fcastEffectDuration), UINT(m_uflyEffect),
            UINT(m_ubeattackEffect), FLOAT(m_fbeattackEffectBeginTime), FLOAT(m_fbeattackEffectDuration),
            TEXT(m_strguideAction), FLOAT(m_fguideActionBeginTime), FLOAT(m_fguideActionDuration),
            TEXT(m_strcastAction), FLOAT(m_fcastActionBeginTime), FLOAT(m_fcastActionDuration),
            TEXT(m_strbeattackAction), FLOAT(m_fbeattackActionBeginTime), FLOAT(m_fbeattackActionDuration),
            UINT(m_ucameraEffect), TEXT(m_strskillIcon), TEXT(m_strskillIntro), TEXT(m_strskillIntroES),
            UINT(m_uoriginalID), UINT(m_uShortcutkeyposition), UINT(m_unextskills), TEXT(m_strmapLimit),
            TEXT(m_strEndAttackAction), FLOAT(m_fEndAttackBeginTime), FLOAT(m_fEndAttackHoldTime),
            UINT(m_uAttackActionLoopCount), INT(m_nComboeSkillID), FLOAT(m_fComboeBeginTime), FLOAT(m_fComboeHoldTime),
            TEXT(m_strHitPointFeedback0), TEXT(m_strHitPointFeedback1), TEXT(m_strHitPointFeedback2),
            TEXT(m_strHitPointFeedback3), TEXT(m_strHitPointFeedback4), UINT(m_uCastRangeEffectID),
            TEXT(m_strBodyScaleChange), TEXT(m_strEffectFlySpeedCurvePoint), TEXT(m_strFingerName))

struct CClientSkillPair : CClientSkillColumns {
  CastCostType eCastCostType = eCT_NULL;
  SkillAttackType eAttackType = eST_Unknown;
  eClientSkill_miagcType eMiagcType = emiagcType_Max;
  int32_t eSkillType = 0, eTargetType = 0, eAttackRangeType = 0; // nothing sets them
  std::vector<float> lstHitTime;                                 // seconds
  std::vector<HitPointFeedback> m_listHitPointReAction;
  SkillCurvePoints m_BodyScaleEffect;
  bool m_bApplyCurve = false; // the body changes its size

  void Init();

  // The step of a combo that the event fires, or null. The index may run on to the number of steps, which is the first
  // one again; the caller gets it back wrapped.
  const HitPointFeedback* FXStartFeedBackRecord(std::string_view eventName, int32_t& comboIndex) const;
  bool HasActionNameRecord(std::string_view eventName, uint32_t& castEffect, int32_t& comboIndex) const;
  // The reaction that the event fires in a step, or null.
  const HitPointFeedbackParam* HasHitPointFeedbackRecord(std::string_view eventName, int32_t index) const;

private:
  const HitPointFeedback* StepAt(int32_t& index) const;
  void ParseHitPointFeedBack(std::string_view cell);
  void ParseBodyScale();
};

class CClientSkillTable : public CsvTable {
  CSV_TABLE_BODY(ClientSkill)
public:
  static const CClientSkillPair* GetSkillInfo(uint32_t uSkillID);
  static const std::vector<uint32_t>& GetFingerSkill(const std::string& strFingerName);
  void LoadPair(const CClientSkillPair& row);

private:
  std::unordered_map<std::string, std::vector<uint32_t>> m_fingerSkills;
};

CSV_COLUMNS(CskillColumns, INT(m_nSkillID), TEXT(m_strSkillName), TEXT(m_strSkillNameES), INT(m_nCastSpeed),
            TEXT(m_strSkillEffect), TEXT(m_strAddStatus_me), TEXT(m_strAddStatus_Target), TEXT(m_strStatusDispel),
            INT(m_naoenum), INT(m_nSkillQuality))

struct CskillPair : CskillColumns {
  SSkillAddStatus ustMeAddStatusID[10]; // on the caster
  SSkillAddStatus ustDstAddStatusID[10];
  uint16_t ustClearStatus[5] = {};
  int16_t stSkillNeed[5] = {}; // nothing sets them
  void Init();
};

class CskillTable : public CsvTable {
  CSV_TABLE_BODY(skill)
public:
  static const CskillPair* GetItemSkillInfo(int32_t nSkillID, uint32_t uLevel); // null outside the skills of items
};

// The area that an attack strikes.
struct CPartDamge {
  uint16_t shCastType = 11; // its shape
  float fRadius = 0;
  float fRadiusSearchDelta = 2; // targets are searched in a radius smaller by this
  float fAngle = 0;
  float fWidth = 0, fHeight = 0;
  float fCastDistance = 0; // from the caster
  uint16_t shStatusID_AddMe = 0, shstatusLevel_AddMe = 0;
  uint16_t shStatusID_AddTarget = 0, shstatusLevel_AddTarget = 0;
  uint16_t shCampFlag = 0; // whom it strikes
  uint16_t shAOEPointCount = 0;
};

} // namespace orvane
