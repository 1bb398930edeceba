#include "mapgen/behaviours/fog_of_war.h"

#include "platform/collision/collider.h"
#include "platform/collision/collisions.h"
#include "platform/drawing/camera.h"
#include "platform/drawing/renderer.h"
#include "platform/object_template.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

CAdjustSceneInfo& CAdjustSceneInfo::Current() { return SingleInstance<CAdjustSceneInfo>(); }

// --- Fitting ---

void AdjusFogOfWar::ReadFields(const TemplateFields& fields) {
  fields.Get("m_Camera", m_Camera);
  fields.Get("m_MaskPlane", m_MaskPlane);
  fields.Get("m_vecOffset", m_vecOffset);
  fields.Get("TerrainObj", TerrainObj);
  Ref<SceneObject> ground;
  if (!fields.Get("m_SceneModel", ground)) return;
  if (ground->GetComponent<Renderer>())
    m_SceneModel = {ground};
  else
    for (SceneObject* model : ground->Children()) m_SceneModel.emplace_back(model);
}

void AdjusFogOfWar::Adjust() {
  if (TerrainObj) return FitToTerrain();
  if (m_SceneModel.empty() || !m_Camera || !m_MaskPlane) return;
  if (m_SceneModel.size() > 1) return FitToModels();
  if (m_SceneModel.front()) FitToModel(*m_SceneModel.front());
}

static void SetSize(const SceneObject& camera, float size) {
  if (auto* view = camera.GetComponent<FogOfWarCamera>()) view->orthographicSize = size;
}

void AdjusFogOfWar::FitToTerrain() {
  constexpr float kAbove = 50;
  const Collider* collider = TerrainObj->GetComponent<Collider>();
  if (!collider || !m_Camera) return;
  const Bounds ground = collider->WorldBounds();
  SetSize(*m_Camera, ground.size.z / 2);
  m_Camera->SetLocalPosition(ground.center + Vector3{0, kAbove, 0});
}

static Vector3 AtHeightOf(const SceneObject& object, float x, float z) { return {x, object.LocalPosition().y, z}; }

// So that it covers so much of the world. A flat plane has no size to begin with.
static void Stretch(SceneObject& plane, float width, float depth) {
  const Renderer* renderer = plane.GetComponent<Renderer>();
  const Vector3 now = renderer ? renderer->WorldBounds().size : Vector3(), scale = plane.LocalScale();
  if (now.x > 0 && now.z > 0) plane.SetLocalScale({width / now.x * scale.x, scale.y, depth / now.z * scale.z});
}

void AdjusFogOfWar::FitToModel(const SceneObject& model) {
  const Renderer* renderer = model.GetComponent<Renderer>();
  if (!renderer) return;
  const Bounds ground = renderer->WorldBounds();
  CAdjustSceneInfo::Current() = {{ground.size.x, 0, ground.size.z}, ground.Min()};
  SetSize(*m_Camera, ground.size.z / 2);
  const Vector3 place = model.LocalPosition();
  m_Camera->SetLocalPosition(AtHeightOf(*m_Camera, place.x, place.z));
  m_MaskPlane->SetLocalPosition(AtHeightOf(*m_MaskPlane, place.x - m_vecOffset.x, place.z - m_vecOffset.z));
  Stretch(*m_MaskPlane, ground.size.x, ground.size.z);
}

// The far end is never left of or behind the middle of the world.
void AdjusFogOfWar::FitToModels() {
  constexpr float kFar = 9999;
  Vector3 sum, low{kFar, 0, kFar}, high;
  for (const Ref<SceneObject>& model : m_SceneModel) {
    const Renderer* renderer = model ? model->GetComponent<Renderer>() : nullptr;
    if (!renderer) return;
    const Vector3 from = renderer->WorldBounds().Min(), to = renderer->WorldBounds().Max();
    sum += model->LocalPosition();
    low = {std::min(low.x, from.x), 0, std::min(low.z, from.z)};
    high = {std::max(high.x, to.x), 0, std::max(high.z, to.z)};
  }
  const Vector3 middle = sum * (1 / static_cast<float>(m_SceneModel.size()));
  m_Camera->SetLocalPosition(AtHeightOf(*m_Camera, middle.x, middle.z));
  m_MaskPlane->SetLocalPosition({middle.x, 0, middle.z});
  Stretch(*m_MaskPlane, high.x - low.x, high.z - low.z);
}

// --- Players ---

void FogOfWarPlayer::ReadFields(const TemplateFields& fields) {
  fields.Get("FogOfWarPlane", FogOfWarPlane);
  fields.Get("Number", Number);
}

// The layer is opened where he is seen on the ground. Without any ground there it stays as it is.
void FogOfWarPlayer::OnFrame() {
  constexpr float kFarthest = 1000;
  constexpr uint32_t kGround = 1u << 8;
  const Camera* camera = Camera::Main();
  Renderer* plane = FogOfWarPlane ? FogOfWarPlane->GetComponent<Renderer>() : nullptr;
  if (!camera || !plane) return;
  const Vector3 eye = camera->Object().Position(), way = (Object().Position() - eye).Normalized();
  const auto ground = Collisions::GetInstance().FirstHit(eye, way, kFarthest, kGround);
  if (!ground) return;
  const Vector3 place = ground->point;
  if (const auto material = plane->OwnMaterial())
    material->colors["_Player" + std::to_string(Number) + "_Pos"] = {place.x, place.y, place.z, 0};
}

// --- The camera ---

void AutoClearRT::ReadFields(const TemplateFields& fields) { fields.Get("NoClearAfterStart", NoClearAfterStart); }

void AutoClearRT::OnStarted() {
  if (auto* camera = Object().GetComponent<FogOfWarCamera>()) camera->clearsColor = true;
  SetSteps(LateStep);
}

void AutoClearRT::OnLateFrame() {
  if (auto* camera = Object().GetComponent<FogOfWarCamera>(); camera && !NoClearAfterStart) camera->clearsColor = false;
}

void UIMiniMapHolder::ReadFields(const TemplateFields& fields) {
  fields.Get("mapId", mapId);
  fields.Get("minimap", minimap);
  fields.Get("uOffset", uOffset);
  fields.Get("vOffset", vOffset);
  fields.Get("fAngle", fAngle);
}

} // namespace orvane
