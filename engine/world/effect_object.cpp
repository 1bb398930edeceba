/*
 * Runs one effect from its table row: it asks EntityManager for an entity, places it, plays its
 * sounds and counts its time. Init must come first; the callback of the arrived model then applies
 * the stored place and starts the sounds. Until then the setters only store their values. Update
 * adds up the time that IsAlive compares with the lifetime, and Dead stops the sounds but leaves
 * the entity alone.
 */
#include "engine/world/effect_object.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/resources/res_infos_resource.h"
#include "engine/world/entity_manager.h"
#include "engine/world/sound_manager.h"
#include "platform/random.h"

namespace orvane {

static const int32_t kPortraitLayer = 20, kOtherPortraitLayer = 21;

// With a row of 5 seconds, a duration of 2 gives 2 and a duration of 0 gives 5. Without a row the
// duration is kept as it is, so that null is not read.
EffectObject::EffectObject(uint32_t effectId, const EffectData* config, float duration)
    : m_config(config), m_fLifeTime(duration > 0 || !config ? duration : config->fLiveTime),
      m_soundhandle(SoundManager::kMuted), m_umoodsoundhandle(SoundManager::kMuted) {
  if (!config) DebugCustom::LogError("Effect not found! ID:" + std::to_string(effectId));
}

EffectObject::~EffectObject() = default;

uint32_t EffectObject::Init(bool withSound) {
  if (!m_config) {
    DebugCustom::LogError("effect config is null");
    return 0;
  }
  if (!GlobleConfig::m_bCanCreateEffect) return 0;
  m_bSound = withSound;
  const std::shared_ptr<EntityBaseInfo> info = DescribeEffect(m_config->nResID);
  info->m_vPos = m_vPosition;
  info->m_vRotate = m_vRot;
  info->m_vScale = m_vScale;
  EntityManager& entities = EntityManager::GetInstance();
  // The callback holds a Ref and tests it, since the effect may be gone before its model comes. It
  // works on the entity passed in, because m_ent is set only after CreateEntity has returned.
  const auto ready = [self = Ref(this)](Entity& entity, const std::any&) {
    if (self) self->OnEntityInitNofity(entity);
  };
  const uint32_t handle = entities.CreateEntity(eEffectEntity, ready, info);
  m_ent = dynamic_cast<EffectEntity*>(entities.GetEntity(handle, false));
  return m_ent ? handle : 0;
}

void EffectObject::OnEntityInitNofity(Entity& entity) {
  // Place, turn and size are applied again, as they may have changed since Init copied them into
  // the description.
  entity.SetPos(m_vPosition);
  entity.SetRot(m_vRot);
  entity.SetScale(m_vScale.x, m_vScale.y, m_vScale.z);
  Sound();
}

void EffectObject::Update(float /*time*/, float dt) {
  if (IsAlive()) m_fShowedTime += dt;
}

bool EffectObject::IsAlive() const {
  // Only rows of the type eELT_Time run out. With a lifetime of 2 and steps of 0.5, the fourth
  // Update reaches 2 and the effect is over. Without a row it is never alive.
  return m_config && (m_config->eLiveType != eELT_Time || m_fShowedTime < m_fLifeTime);
}

std::string EffectObject::GetName() const {
  if (!m_config) return {};
  const ResInfo::Ptr info = ResInfosResource::GetResInfo(m_config->nResID);
  return info ? info->strName : m_config->strDesc;
}

// --- Place and look ---

EffectEntity* EffectObject::Shown() const { return m_ent && m_ent->IsInited() ? m_ent.Get() : nullptr; }

void EffectObject::SetPosition(Vector3 position) {
  m_vPosition = position;
  if (EffectEntity* entity = Shown()) entity->SetPos(position);
}

void EffectObject::SetRotation(Quaternion rotation) {
  m_vRot = rotation;
  if (EffectEntity* entity = Shown()) entity->SetRot(rotation);
}

void EffectObject::SetScale(Vector3 scale) {
  m_vScale = scale;
  if (EffectEntity* entity = Shown()) entity->SetScale(scale.x, scale.y, scale.z);
}

void EffectObject::SetAlpha(float alpha) {
  m_fAlpha = alpha;
  if (EffectEntity* entity = Shown()) entity->SetAlpha(alpha);
}

// --- Sounds ---

void EffectObject::Sound() {
  if (!m_bSound || !m_config) return;
  SoundManager& sounds = SoundManager::GetInstance();
  if (m_config->uSoundID) m_soundhandle = sounds.PlaySound(m_config->uSoundID, eSG_Effect);
  const auto& moods = m_config->listMoodSound;
  if (moods.empty()) return;
  const auto& mood = moods[static_cast<size_t>(Random::Range(0, static_cast<int32_t>(moods.size())))];
  // A rate of 30 plays the chosen sound when the roll is below 30.
  if (Random::Range(0, 100) < mood.nMoodSoundRate) m_umoodsoundhandle = sounds.PlaySound(mood.uMoodSoundID, eSG_Speak);
}

void EffectObject::Dead() {
  // Both handles are muted afterwards, so a second call stops nothing.
  for (uint32_t* handle : {&m_soundhandle, &m_umoodsoundhandle}) {
    if (*handle != SoundManager::kMuted) SoundManager::GetInstance().StopSound(*handle);
    *handle = SoundManager::kMuted;
  }
}

// --- On a bone ---

void BindEffectObject::Bind(SceneObject* bone, Entity* parent) {
  if (!bone) return;
  m_tansBone = bone;
  if (!m_parentEntity) m_parentEntity = parent;
  // An entity that still waits for its model is told as well; OnEntityInitNofity binds it again
  // once the model is there.
  if (EffectEntity* entity = GetEntity()) entity->Bind(bone, m_parentEntity.Get());
}

void BindEffectObject::OnEntityInitNofity(Entity& entity) {
  SceneObject* bone = m_tansBone.Get();
  // A bone that has gone by now leaves the effect unbound and silent.
  if (!bone) return;
  auto& effect = static_cast<EffectEntity&>(entity);
  effect.Bind(bone, m_parentEntity.Get());
  effect.SetPhotoEffectScale(GetPhotoScale());
  Sound();
  const SceneObject* body = m_parentEntity ? m_parentEntity->GetObject() : nullptr;
  // A body on layer 20 or 21 puts the effect on 20 in both cases.
  if (body && (body->Layer() == kPortraitLayer || body->Layer() == kOtherPortraitLayer))
    effect.SetLayer(kPortraitLayer);
}

} // namespace orvane
