// Loading models for windows, and letting go of them.
#include "game/ui/common/model_view.h"

#include "engine/resources/res_infos_resource.h"
#include "engine/resources/resource_manager_factory.h"
#include "platform/animation/animator.h"
#include "platform/collision/character_controller.h"
#include "platform/drawing/model_bounds.h"
#include "platform/navigation/nav_agent.h"
#include "platform/object_template.h"

#include <algorithm>

namespace orvane {

static constexpr int kWindowLayer = 5; // the world's cameras do not see it

void ModelView::Show(int32_t resource, float size) {
  if (m_resource == resource && m_size == size) return;
  LetGo();
  m_resource = resource;
  m_size = size;
  if (Live()) Load();
}

void ModelView::OnEnabled() {
  FigureView::OnEnabled();
  Load();
}

void ModelView::OnDisabled() {
  LetGo();
  FigureView::OnDisabled();
}

void ModelView::Load() {
  const auto info = m_resource > 0 ? ResInfosResource::GetResInfo(static_cast<uint32_t>(m_resource)) : nullptr;
  if (!info) return;
  ResourceManagerFactory::LoadResource(info, [self = Ref(this), request = ++m_request, info](Resource* resource) {
    if (self && self->Live() && self->m_request == request)
      self->Take(resource);
    else
      ResourceManagerFactory::UnLoadResource(info);
  });
}

// "skn_lancer(Clone)" has a way of his own to stand here, "show_lancer"; others stand as always.
static std::string PoseOf(const std::string& model) {
  const size_t from = std::min(model.find('_'), model.size()), to = model.find('(');
  return std::string(Animator::kBaseLayer) + "show" + model.substr(from, to - from);
}

void ModelView::Take(Resource* resource) {
  m_held = resource->GetResInfo();
  SceneObject* model = resource->Instantiate();
  m_model = model;
  if (!model) return;
  // It stands in a window: no ground carries it, and it goes nowhere.
  if (auto* agent = model->GetComponent<NavAgent>()) agent->Destroy();
  if (auto* body = model->GetComponent<CharacterController>()) body->Destroy();
  if (auto* animator = model->GetComponent<Animator>()) animator->Play(NameHash(PoseOf(model->Name())));
  const auto whole = MeshBoundsBelow(*model);
  model->SetParent(&Object(), false);
  model->SetLayerBelow(kWindowLayer);
  Place(*model, whole.center, whole.size.Length());
}

void ModelView::Place(SceneObject& model, Vector3 middle, float length) const {
  const bool fits = m_fit > 0 && length > 0;
  const float scale = (fits ? m_fit / length : m_metre) * m_size;
  const Quaternion towardsPlayer = Quaternion::FromYaw(180 + m_turn);
  model.SetLocalScale({scale, scale, scale});
  model.SetLocalRotation(towardsPlayer);
  const Vector3 onGround{0, m_metre * 0.2f - static_cast<float>(Height()) / 2, 0}; // there is room for his shadow
  model.SetLocalPosition(fits ? towardsPlayer * middle * -scale : onGround);
}

void ModelView::LetGo() {
  m_request++;
  if (m_model) m_model->Destroy();
  m_model = nullptr;
  if (m_held) ResourceManagerFactory::UnLoadResource(m_held);
  m_held.reset();
}

void ModelView::ReadFields(const TemplateFields& fields) {
  FigureView::ReadFields(fields);
  fields.Get("metre", m_metre);
  fields.Get("fit", m_fit);
  fields.Get("turn", m_turn);
}

} // namespace orvane
