#include "engine/world/biology_object_helper.h"

#include "platform/animation/animator.h"
#include "platform/collision/character_controller.h"
#include "platform/scene_object.h"

namespace orvane {

BiologyObjectHelper* BiologyObjectHelper::AddBilogyHelperObject(SceneObject* object, bool add) {
  if (!object) return nullptr;
  BiologyObjectHelper* known = object->GetComponent<BiologyObjectHelper>();
  return known || !add ? known : object->AddComponent<BiologyObjectHelper>();
}

void BiologyObjectHelper::PrepareGameNeedData(SceneObject* object, int32_t cameraShakeHash, int32_t timeScaleHash) {
  if (!object) return;
  m_pAnimator = object->GetComponent<Animator>();
  m_CharacterController = object->GetComponent<CharacterController>();
  m_iCameraShakeParamHashID = cameraShakeHash;
  m_iTimeScaleParamHashID = timeScaleHash;
}

void BiologyObjectHelper::UpdateTranslateData(Vector3 direction, float speed, float distance) {
  m_vTranslateDir = direction;
  m_fTranslateSpeed = speed;
  m_fNeedTransDistance = distance;
}

void BiologyObjectHelper::UpdateHitPointFeedbackData(const HitPointFeedbackParam& param, Vector3 forward,
                                                     eHitType hitType) {
  HitPointFeedbackParamRecord& record = m_hitPointParam;
  record.m_hitPointParam = param;
  record.m_vHitForce = Vector3{forward.x, 0, forward.z} * param.m_fCriticalForce;
  record.m_vTranslate = {forward.x, 0, forward.z};
  record.m_fTransLength = param.m_fTranslate;
  record.m_eHitType = hitType;
  record.m_bApplied = false;
  if (param.m_bCaster) record.m_fPushForce = param.m_fForcePush;
}

} // namespace orvane
