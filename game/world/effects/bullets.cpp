#include "game/world/effects/bullets.h"

#include "game/world/creature/visible_biology.h"
#include "game/world/registry/biologies.h"
#include "platform/clock.h"
#include "platform/random.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static const float kUsualSpeed = 30; // units a second

Vector3 BonePlace(const CBiology& creature, const std::string& bone) {
  const auto* visible = dynamic_cast<const CVisibleBiology*>(&creature);
  return visible && visible->IsInited() ? visible->GetBindPos(bone) : creature.GetPos();
}

static Vector3 AimOf(const EffectObject& bullet, const CBiology& target) {
  return BonePlace(target, bullet.GetConfig()->strBindBone2);
}

void Bullet::FlyTo(Vector3 aim, float step) {
  const Vector3 way = aim - GetPos();
  const float distance = way.Length();
  const bool arrives = distance <= step;
  m_fDistance = arrives ? 0 : distance;
  SetPosition(arrives ? aim : GetPos() + way.Normalized() * step);
}

// --- From a creature ---

static void Leave(EffectObject& bullet, const CBiology& caster) {
  if (!bullet.GetConfig()) return;
  bullet.SetPosition(BonePlace(caster, bullet.GetConfig()->strBindBone1));
  bullet.SetRotation(caster.GetRotate());
}

CPlayer2PlayerBullet::CPlayer2PlayerBullet(uint32_t uEffectID, const EffectData* data, const CBiology& cCaster,
                                           const CBiology& cTarget, float fSpeed, BulletHitNotify notify)
    : Bullet(uEffectID, data), m_uCasterID(cCaster.GetUid()), m_uTargetID(cTarget.GetUid()),
      m_fMoveSpeed(fSpeed > 0 ? fSpeed : kUsualSpeed),
      m_fMaxLifeTime(std::max(0.2f, (cTarget.GetPos() - cCaster.GetPos()).Length() * 5 / m_fMoveSpeed)),
      m_fStartTime(Clock::GetInstance().RealTime()), m_notify(std::move(notify)) {
  Leave(*this, cCaster);
}

bool CPlayer2PlayerBullet::IsAlive() const {
  return GetConfig() && FindBiology(m_uTargetID) && FindBiology(m_uCasterID) && m_fDistance > 0 &&
         Clock::GetInstance().RealTime() - m_fStartTime < m_fMaxLifeTime;
}

void CPlayer2PlayerBullet::Update(float fTime, float fDTime) {
  EffectObject::Update(fTime, fDTime);
  CBiology *caster = FindBiology(m_uCasterID), *target = FindBiology(m_uTargetID);
  if (!caster || !target || !IsAlive()) return;
  FlyTo(AimOf(*this, *target), m_fMoveSpeed * fDTime);
  if (m_fDistance <= 0 && m_notify) m_notify(*caster, *target);
}

CPlayer2SceneBullet::CPlayer2SceneBullet(uint32_t uEffectID, const EffectData* data, const CBiology& cCaster,
                                         Vector3 vTargetPos, float fSpeed)
    : Bullet(uEffectID, data), m_vTargetPos(vTargetPos), m_fMoveSpeed(fSpeed > 0 ? fSpeed : kUsualSpeed) {
  Leave(*this, cCaster);
}

void CPlayer2SceneBullet::Update(float fTime, float fDTime) {
  EffectObject::Update(fTime, fDTime);
  if (IsAlive()) FlyTo(m_vTargetPos, m_fMoveSpeed * fDTime);
}

// --- From a point ---

CScene2PlayerBullet::CScene2PlayerBullet(uint32_t uEffectID, const EffectData* data, uint32_t uBeID, Vector3 vStartPos,
                                         const CBiology& cTarget, float fSpeed, SceneBulletHitNotify notify)
    : Bullet(uEffectID, data), m_uTargetID(cTarget.GetUid()), m_uBeID(uBeID), m_fMoveSpeed(fSpeed),
      m_notify(std::move(notify)) {
  SetPosition(vStartPos);
}

bool CScene2PlayerBullet::IsAlive() const { return GetConfig() && FindBiology(m_uTargetID) && m_fDistance > 0; }

void CScene2PlayerBullet::Update(float fTime, float fDTime) {
  EffectObject::Update(fTime, fDTime);
  CBiology* target = FindBiology(m_uTargetID);
  if (!target || !IsAlive()) return;
  FlyTo(AimOf(*this, *target), m_fMoveSpeed * fDTime);
  if (m_fDistance <= 0 && m_notify) m_notify(m_uBeID, *target);
}

CScene2PlayerParabola::CScene2PlayerParabola(uint32_t uEffectID, const EffectData* data, uint32_t uBeID,
                                             Vector3 vStartPos, const CBiology& cTarget, int32_t nFlyTime,
                                             SceneBulletHitNotify notify)
    : EffectObject(uEffectID, data), m_uTargetID(cTarget.GetUid()), m_uBeID(uBeID),
      m_dwBornTime(Clock::GetInstance().Milliseconds() + 1000),
      m_vBornPos(vStartPos + Vector3{0, 0.5f, 0}), m_offset{Random::Range(-2.f, 2.f), Random::Value(),
                                                            Random::Range(-2.f, 2.f)},
      m_nFlyTime(std::max(1, nFlyTime)), m_notify(std::move(notify)) {
  SetPosition(vStartPos);
}

bool CScene2PlayerParabola::IsAlive() const {
  constexpr float kThere = 0.2f;
  const CBiology* target = GetConfig() ? FindBiology(m_uTargetID) : nullptr;
  return target && (AimOf(*this, *target) - GetPos()).SqrLength() > kThere;
}

void CScene2PlayerParabola::Rise(float share, float fDTime) {
  constexpr float kNearlyUp = 0.1f, kSpeed = 2;
  const Vector3 way = m_vBornPos - GetPos();
  if (way.SqrLength() <= kNearlyUp) return;
  SetPosition(GetPos() + way.Normalized() * (kSpeed * fDTime));
  m_fTempAlpha = share;
}

// The last three tenths of its time are the flight itself.
void CScene2PlayerParabola::Fly(float share, Vector3 aim) {
  constexpr float kFlight = 0.3f, kPi = 3.14159265f;
  const float way = std::min(1.f, share / kFlight);
  if (share <= kFlight)
    m_fTempAlpha = 1;
  else if (m_fTempAlpha > 0.3f)
    m_fTempAlpha -= 0.1f;
  SetPosition(Lerp(m_vBornPos, aim, way) + m_offset * std::sin(way * kPi));
}

void CScene2PlayerParabola::Update(float fTime, float fDTime) {
  EffectObject::Update(fTime, fDTime);
  CBiology* target = FindBiology(m_uTargetID);
  if (!target || !IsAlive()) return;
  const int64_t time = Clock::GetInstance().Milliseconds() - m_dwBornTime;
  const float share = static_cast<float>(time) / static_cast<float>(m_nFlyTime);
  if (time <= 0)
    Rise(share, fDTime);
  else
    Fly(share, AimOf(*this, *target));
  SetAlpha(m_fTempAlpha);
  if (!IsAlive() && m_notify) m_notify(m_uBeID, *target);
}

} // namespace orvane
