// A running effect of the game: a row of the effect table, where it is, and how long it lives.
#pragma once
#include "engine/formats/effect_data.h"
#include "engine/world/effect_entity.h"

namespace orvane {

class EffectObject : public Referable {
public:
  // `duration` above 0 takes the place of the row's own. The row stays with its table.
  EffectObject(uint32_t effectId, const EffectData* config, float duration = 0);
  ~EffectObject() override;
  EffectObject(const EffectObject&) = delete;
  EffectObject& operator=(const EffectObject&) = delete;

  uint32_t Init(bool withSound); // makes its entity; 0 when there is none
  virtual void Update(float time, float dt);
  virtual bool IsAlive() const;
  void Dead(); // its sounds end; whoever holds the entity deletes it

  EffectEntity* GetEntity() const { return m_ent.Get(); }
  uint32_t GetUID() const { return m_ent ? m_ent->GetEntityHandle() : 0; }
  const EffectData* GetConfig() const { return m_config; }
  std::string GetName() const;

  void SetPosition(Vector3 position);
  void SetRotation(Quaternion rotation);
  void SetScale(Vector3 scale);
  Vector3 GetPos() const { return m_vPosition; }
  Quaternion GetRotation() const { return m_vRot; }
  Vector3 GetScale() const { return m_vScale; }
  void SetAlpha(float alpha);
  void SetPhotoScale(float scale) { m_fPhotoScale = scale; }
  float GetPhotoScale() const { return m_fPhotoScale; }

protected:
  virtual void OnEntityInitNofity(Entity& entity);
  void Sound();

private:
  EffectEntity* Shown() const; // with its model

  const EffectData* m_config;
  Ref<EffectEntity> m_ent;
  Vector3 m_vPosition, m_vScale{1, 1, 1};
  Quaternion m_vRot;
  float m_fLifeTime, m_fShowedTime = 0, m_fAlpha = 1, m_fPhotoScale = 1;
  uint32_t m_soundhandle, m_umoodsoundhandle;
  bool m_bSound = true;
};

// One that follows a bone of another entity.
class BindEffectObject : public EffectObject {
public:
  using EffectObject::EffectObject;
  void Bind(SceneObject* bone, Entity* parent); // the first parent stays
  std::string GetBindBoneName() const { return GetConfig() ? GetConfig()->strBindBone1 : std::string(); }

protected:
  void OnEntityInitNofity(Entity& entity) override;

private:
  Ref<SceneObject> m_tansBone;
  Ref<Entity> m_parentEntity;
};

} // namespace orvane
