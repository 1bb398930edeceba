// Loading and letting go of the effects in windows.
#include "game/ui/common/ui_effect_ctrl.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/resources/res_infos_resource.h"
#include "engine/resources/resource_manager_factory.h"
#include "engine/world/particle_system.h"
#include "platform/clock.h"
#include "platform/object_template.h"

namespace orvane {

// Switches an effect by name, with loading tied to the component being enabled. OnEnabled loads
// strResName, or leaves that to OnLateFrame while the tables are not ready; the answer reaches
// Take, which puts the effect into the host. OnDisabled releases the resource and makes answers
// still on their way stale. AddCenterRes turns the old effect off before it sets the new name,
// because OnDisabled clears strResName here.
void UIEffectCtrl::AddCenterRes(std::string_view strRes, float fShowTime) {
  m_bClearResName = true;
  if (strRes.empty() || strRes == strResName) return;
  TurnOff();
  strResName = strRes;
  SetLifeTime(fShowTime);
  SetEnabled(true);
}

bool UIEffectCtrl::IsInDelayTime() const {
  // With a life time of 2 this turns true 0.2 seconds after OnEnabled.
  return Clock::GetInstance().ExactRealTime() > m_startTime + LifeTime() / 10;
}

void UIEffectCtrl::OnEnabled() {
  EffectHost::OnEnabled();
  m_startTime = Clock::GetInstance().ExactRealTime();
  m_waitsForTables = !GlobleConfig::m_bInitCsvOk;
  if (!m_waitsForTables) Load();
}

void UIEffectCtrl::OnLateFrame() {
  if (m_waitsForTables && GlobleConfig::m_bInitCsvOk) {
    m_waitsForTables = false;
    Load();
  }
  EffectHost::OnLateFrame();
}

void UIEffectCtrl::Load() {
  if (strResName.empty()) return;
  const auto info = ResInfosResource::GetResInfo(strResName);
  if (!info) return DebugCustom::LogError("UIEffect资源不存在，名字：" + strResName);
  // Each request holds the resource until somebody releases it, also when the host is gone by then.
  ResourceManagerFactory::LoadResource(info, [self = Ref(this), request = ++m_request, info](Resource* resource) {
    // An answer counts only if the host lives and has neither asked again nor been disabled since;
    // otherwise the resource is released at once.
    if (self && self->Live() && self->m_request == request)
      self->Take(resource);
    else
      ResourceManagerFactory::UnLoadResource(info);
  });
}

void UIEffectCtrl::Take(Resource* resource) {
  // Kept before the effect is made, so OnDisabled releases the resource even when Instantiate
  // gives nothing.
  m_held = resource->GetResInfo();
  SceneObject* effect = resource->Instantiate();
  SetEffect(effect);
  if (!effect) return;
  for (ParticleSystem* particles : effect->GetComponentsBelow<ParticleSystem>(true))
    particles->m_startSize = effect->LocalScale().x;
}

void UIEffectCtrl::OnDisabled() {
  m_request++;
  if (m_held) ResourceManagerFactory::UnLoadResource(m_held);
  m_held.reset();
  // With the name gone, AddCenterRes can play the same effect again; a name left here would make
  // it return early.
  if (m_bClearResName) strResName.clear();
  EffectHost::OnDisabled();
}

void UIEffectCtrl::ReadFields(const TemplateFields& fields) {
  EffectHost::ReadFields(fields);
  fields.Get("strResName", strResName);
}

} // namespace orvane
