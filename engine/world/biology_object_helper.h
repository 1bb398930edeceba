// What the code of a creature and its authored behaviour tell each other, on the creature's object.
#pragma once
#include "engine/formats/effect_data.h"
#include "platform/component.h"
#include "platform/math.h"

#include <string>

namespace orvane {

class Animator;
class CharacterController;

// Base of the states of a creature.
class BiologyStateBase : public Referable {};

struct ActionRecord {
  float m_fActionProcessTime = 0;
  std::string m_strActionFuncName; // with its arguments
  bool m_bCombPointStart = false;  // a combination may be gone on with

  bool IsSame(const ActionRecord& other) const {
    return m_fActionProcessTime == other.m_fActionProcessTime && m_strActionFuncName == other.m_strActionFuncName;
  }
};

enum eHitType : int32_t { eHitType_Normal = 0, eHitType_Critical = 1, eHitType_Translate = 2, eHitType_Fly = 3 };

struct HitPointFeedbackParamRecord {
  HitPointFeedbackParam m_hitPointParam;
  Vector3 m_vHitForce, m_vTranslate;
  float m_fTransLength = 0, m_fFallDownForce = 0;
  eHitType m_eHitType = eHitType_Normal;
  float m_fPushForce = 0;
  bool m_bApplied = true; // the authored side sets it
};

class BiologyObjectHelper : public Component {
public:
  // The object's own one; added when it has none and `add` is set.
  static BiologyObjectHelper* AddBilogyHelperObject(SceneObject* object, bool add);
  void PrepareGameNeedData(SceneObject* object, int32_t cameraShakeHash, int32_t timeScaleHash);

  void SetBiologyStateHelper(BiologyStateBase* state) { m_pBiologyStateBase = state; }
  BiologyStateBase* GetBiologyStateHelper() const { return m_pBiologyStateBase.Get(); }
  void UpdateTime(float curTime, float deltaTime) { m_fCurTime = curTime, m_fDeltaTime = deltaTime; }

  void SetShakerCamera(bool close) { m_bCloseShake = close; }
  bool IsShakerCamera() const { return m_bCloseShake; }
  void UpdateTranslateData(Vector3 direction, float speed, float distance);
  void ResetTranslateData() { m_fTranslateSpeed = m_fNeedTransDistance = 0; }
  void UpdateMoveToPos(Vector3 point) { m_vMoveTo = point, m_bNeedUpdatePos = true; }
  void SetMoveSpeed(float speed) { m_fMoveSpeed = speed; }
  void UpdateHitPointFeedbackData(const HitPointFeedbackParam& param, Vector3 forward, eHitType hitType);
  void ResetPushForceData() { m_hitPointParam.m_fPushForce = 0; }

  void SetActionRecord(float time, std::string name) { m_ActionRecord = {time, std::move(name)}; }
  void SetLastProcessedActionRecord(float time, std::string name) {
    m_LastProcesedActionRecord = {time, std::move(name)};
  }
  const ActionRecord& GetActionRecord() const { return m_ActionRecord; }
  bool NeedProcessNewRecord() const { return !m_ActionRecord.IsSame(m_LastProcesedActionRecord); }

  float m_fCurTime = 0, m_fDeltaTime = 0;
  HitPointFeedbackParamRecord m_hitPointParam;
  Ref<Animator> m_pAnimator;
  Ref<CharacterController> m_CharacterController;
  int32_t m_iCameraShakeParamHashID = -1, m_iTimeScaleParamHashID = -1;
  Vector3 m_vTranslateDir;
  float m_fTranslateSpeed = 0, m_fNeedTransDistance = 0;
  Vector3 m_vMoveTo;
  float m_fMoveSpeed = 0.2f;
  bool m_bNeedUpdatePos = false;

private:
  Ref<BiologyStateBase> m_pBiologyStateBase;
  ActionRecord m_ActionRecord, m_LastProcesedActionRecord;
  bool m_bCloseShake = false;
};

} // namespace orvane
