// Effects that fly: from a creature's bone to another creature, to a point, or from a point to a creature. Each lives
// until it has arrived; GameEffectMgr moves it and lets it go.
#pragma once
#include "engine/world/effect_object.h"

#include <functional>

namespace orvane {

class CBiology;

// Where a bone of a creature is, or the creature itself while it has no body.
Vector3 BonePlace(const CBiology& creature, const std::string& bone);

// What those that fly straight share: a step towards a point.
class Bullet : public EffectObject {
public:
  using EffectObject::EffectObject;

protected:
  void FlyTo(Vector3 aim, float step); // notes what is left of the way

  float m_fDistance = 100000; // 0 once it has arrived
};

// Who is struck, told once when it arrives. A bullet whose target or caster disappears, or that flies five times as
// long as it should, strikes nobody.
class CPlayer2PlayerBullet : public Bullet {
public:
  using BulletHitNotify = std::function<void(CBiology& caster, CBiology& target)>;

  // Without a speed it flies 30 units a second.
  CPlayer2PlayerBullet(uint32_t uEffectID, const EffectData* data, const CBiology& cCaster, const CBiology& cTarget,
                       float fSpeed, BulletHitNotify notify);
  void Update(float fTime, float fDTime) override;
  bool IsAlive() const override;

private:
  uint64_t m_uCasterID, m_uTargetID;
  float m_fMoveSpeed, m_fMaxLifeTime, m_fStartTime;
  BulletHitNotify m_notify;
};

class CPlayer2SceneBullet : public Bullet {
public:
  CPlayer2SceneBullet(uint32_t uEffectID, const EffectData* data, const CBiology& cCaster, Vector3 vTargetPos,
                      float fSpeed);
  void Update(float fTime, float fDTime) override;
  bool IsAlive() const override { return GetConfig() && m_fDistance > 0; }

private:
  Vector3 m_vTargetPos;
  float m_fMoveSpeed;
};

// Told with the number that the shooter gave it.
using SceneBulletHitNotify = std::function<void(uint32_t uBeID, CBiology& target)>;

class CScene2PlayerBullet : public Bullet {
public:
  CScene2PlayerBullet(uint32_t uEffectID, const EffectData* data, uint32_t uBeID, Vector3 vStartPos,
                      const CBiology& cTarget, float fSpeed, SceneBulletHitNotify notify);
  void Update(float fTime, float fDTime) override;
  bool IsAlive() const override;

private:
  uint64_t m_uTargetID;
  uint32_t m_uBeID;
  float m_fMoveSpeed;
  SceneBulletHitNotify m_notify;
};

// Rises for a second, unseen, and then goes to its target in an arc that leaves the straight way a little to one side.
class CScene2PlayerParabola : public EffectObject {
public:
  CScene2PlayerParabola(uint32_t uEffectID, const EffectData* data, uint32_t uBeID, Vector3 vStartPos,
                        const CBiology& cTarget, int32_t nFlyTime, SceneBulletHitNotify notify);
  void Update(float fTime, float fDTime) override;
  bool IsAlive() const override;

private:
  void Rise(float share, float fDTime);
  void Fly(float share, Vector3 aim);

  uint64_t m_uTargetID;
  uint32_t m_uBeID;
  int64_t m_dwBornTime; // milliseconds; when it leaves the place above its start
  Vector3 m_vBornPos, m_offset;
  int32_t m_nFlyTime;
  float m_fTempAlpha = 0;
  SceneBulletHitNotify m_notify;
};

} // namespace orvane
