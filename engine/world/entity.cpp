// From the request of the resource to the end of the model.
#include "engine/world/entity.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/resources/resource_manager_factory.h"
#include "engine/world/effect_entity.h"
#include "engine/world/entity_parents.h"
#include "platform/animation/animator.h"
#include "platform/collision/character_controller.h"
#include "platform/drawing/model_bounds.h"
#include "platform/drawing/renderer.h"
#include "platform/name_hash.h"
#include "platform/navigation/nav_agent.h"

namespace orvane {

// The name is read from the member after `info` was moved, which works because m_EntityBaseInfo is
// declared before m_strName. The description must not be null here. The name is a copy, so it
// outlasts the description and stays the same when the entity is used again.
Entity::Entity(uint32_t handle, EntityInitNotify notify, eEntityType type, std::shared_ptr<EntityBaseInfo> info)
    : m_EntityBaseInfo(std::move(info)), m_uHandle(handle), m_EntityType(type), m_strName(m_EntityBaseInfo->m_strName),
      m_firstNotify(std::move(notify)) {}

Entity::~Entity() = default;

Resource* Entity::GetRes() const { return m_res.Get(); }
Animator* Entity::GetAnimator() const { return m_pAnimator.Get(); }
CharacterController* Entity::GetCharacterCtrl() const { return m_CharacterController.Get(); }
NavAgent* Entity::GetNavAgent() const { return m_NavAgent.Get(); }
int32_t Entity::GetMemorySize() const { return m_res ? m_res->GetResInfo()->iSize : 0; }

// --- Loading ---

bool Entity::IsLoading() const {
  // True from the start until the creators were told. It also turns false when the request gave no
  // resource or the resource failed.
  return !m_bNotified && (m_bNeedLoadResource || (m_res && m_res->m_eCurState != eRS_Failed));
}

void Entity::RequestResource() {
  // Cleared before the request, so that a resource that cannot be found is asked for and logged
  // once, not at each Update.
  m_bNeedLoadResource = false;
  const EntityBaseInfo& info = *m_EntityBaseInfo;
  m_res = ResourceManagerFactory::LoadResource(info.m_nResID, [self = Ref(this)](Resource* resource) {
    if (self) self->OnResourceLoaded(resource);
  });
  if (!m_res)
    DebugCustom::LogError(info.m_strName + " cannot find res ,ID：" + std::to_string(info.m_nResID) + ",Type：" +
                          ResTypeName(info.m_eResType));
}

bool Entity::Update(float /*time*/, float /*dt*/) {
  if (m_Object) return m_bActive;
  if (m_bNeedLoadResource && m_EntityBaseInfo) RequestResource();
  if (m_res) m_fEntityInitProcess = m_res->GetDownLoadProcess();
  return m_bActive;
}

void Entity::OnResourceLoaded(Resource* resource) {
  // A resource that arrives after Destroy finds no description and is ignored; one that arrives
  // when the model is already there must not make a second.
  if (m_Object || !m_EntityBaseInfo || !resource) return;
  LoadGameObjectByRes(*resource);
  Prepare();
}

void Entity::Prepare() {
  // The model takes its description first, so that the creators told in OnInited find it placed.
  // This also runs when no model could be made: creators are told all the same and have to check
  // IsInited.
  UpdateEntityInfo();
  const bool animated =
      m_EntityType == eDynamicEntity || m_EntityType == eBoneEntity || m_EntityType == eComponentEntity;
  if (animated) m_pBiologyObjectStateHelper = AddStateObjectHelper(false);
  OnInited();
}

void Entity::LoadGameObjectByRes(Resource& resource) {
  if (m_Object) {
    DebugCustom::LogError(m_strName + ": the model was already created", GetObject());
    return;
  }
  SceneObject* model = resource.Instantiate();
  if (!model) return;
  m_Object = model;
  // What comes from a pool stays in its folder.
  const bool keepsParent =
      m_EntityType == eDynamicEntity || m_EntityType == eBoneEntity || m_EntityType == eEffectEntity;
  // Dynamic, bone and effect entities keep a parent that the model already has. Any other model,
  // and one without a parent, goes below the common parent of its type.
  if (!keepsParent || !model->Parent()) model->SetParent(EntityParentSingleton::GetInstance().Of(m_EntityType), false);
}

void Entity::UpdateEntityInfo() { m_fEntityInitProcess = 1; }

namespace {
// On an entity's model: tells the entity when the model is about to be drawn.
class ModelWatcher : public Component, public SeenWatcher {
  void OnWillBeDrawn() override {
    // The way to the entity leads through the helper, which Destroy empties. A model that lies in
    // a pool therefore reports to nobody.
    const auto* helper = Object().GetComponent<GameObjectHelper>();
    if (EntityEvents* entity = helper ? helper->GetHelpObject() : nullptr) entity->WillDraw();
  }
};
} // namespace

void Entity::OnInited() {
  // After a reuse both are called, the first creator before the latest. The list holds copies, so
  // a callback may destroy the entity although that clears the members; the description is then
  // null and the second call is skipped.
  for (const EntityInitNotify& notify : {m_firstNotify, m_notify})
    if (notify && m_EntityBaseInfo) notify(*this, m_EntityBaseInfo->m_UserObject);
  if (SceneObject* model = GetObject()) {
    m_GameObjectHelper = model->GetOrAddComponent<GameObjectHelper>();
    m_GameObjectHelper->SetHelpObject(this);
    model->GetOrAddComponent<ModelWatcher>();
    m_RootNode = model->Child("Root_node");
  }
  // Looked up after the callbacks, so a creator cannot count on these two when a model first
  // arrives.
  m_CharacterController = Get<CharacterController>();
  m_NavAgent = Get<NavAgent>();
  if (m_NavAgent) m_NavAgent->SetEnabled(false);
  m_bNotified = true;
}

void Entity::ReAlive(uint32_t handle, EntityInitNotify notify, std::shared_ptr<EntityBaseInfo> info) {
  m_uHandle = handle;
  m_EntityBaseInfo = std::move(info);
  m_notify = std::move(notify);
  SetActive(true);
  // Without a resource there is nothing to prepare yet. If none was requested so far, the next
  // Update does it, and the new description and callback are used when the model comes.
  if (!m_res) return;
  if (!m_Object) LoadGameObjectByRes(*m_res);
  Prepare();
}

// --- The end ---

void Entity::OnDestroy() {
  // Goes through a copy, because a callback may add to the list or, through Destroy, clear it.
  for (const EntityDestroyNotify& notify : std::vector(m_DestroyNotifyInvoker)) notify(*this);
}

void Entity::AddChildRecord(SceneObject& child, SceneObject* formerParent, Entity& entity) {
  // The first record of a child wins. If it was moved from A to B and then to C, it still goes
  // back to A.
  for (const ChildRecord& known : m_ChildEntity)
    if (known.child == &child) return;
  m_ChildEntity.push_back({&child, formerParent, &entity});
}

void Entity::ReParent() {
  if (!GlobleConfig::m_bOptimzieLoad) return;
  for (const ChildRecord& record : m_ChildEntity) {
    // A child or former parent that has gone meanwhile is passed over.
    if (!record.child || !record.parent) continue;
    record.child->SetParent(record.parent.Get());
    if (auto* effect = dynamic_cast<EffectEntity*>(record.entity.Get())) effect->StopParticles();
  }
}

static void GiveBack(SceneObject& model, const Resource* resource) {
  const auto pool = resource ? resource->GetResInfo()->m_CacheInfo : nullptr;
  // The model is destroyed unless its pool takes it back: there must be a pool, m_bOptimzieLoad
  // must be on, and DestroyInstance must return true.
  if (!pool || !GlobleConfig::m_bOptimzieLoad || !pool->DestroyInstance(&model)) model.Destroy();
}

void Entity::Destroy() {
  // Callbacks are dropped without being called, so OnDestroy has to run before this.
  m_firstNotify = m_notify = nullptr;
  m_DestroyNotifyInvoker.clear();
  // Foreign children leave before the model goes, or they would be destroyed or pooled along with
  // it.
  ReParent();
  m_EntityBaseInfo = nullptr;
  if (m_GameObjectHelper) m_GameObjectHelper->SetHelpObject(nullptr);
  // Comes before the resource is unloaded, because GiveBack reads the pool from it.
  if (SceneObject* model = GetObject()) GiveBack(*model, GetRes());
  m_Object = m_RootNode = nullptr;
  if (m_res) ResourceManagerFactory::UnLoadResource(m_res.Get());
  m_res = nullptr;
  m_fEntityInitProcess = 0;
  m_bActive = false;
  DropRefs();
}

// --- Place ---

Vector3 Entity::GetPos() const {
  // The root node goes first, so the result can differ from the model's own position when that
  // node has moved within it.
  if (m_RootNode) return m_RootNode->Position();
  if (m_Object) return m_Object->Position();
  return m_EntityBaseInfo ? m_EntityBaseInfo->m_vPos : Vector3();
}

Quaternion Entity::GetRotate() const {
  if (m_Object) return m_Object->Rotation();
  return m_EntityBaseInfo ? m_EntityBaseInfo->m_vRotate : Quaternion();
}

Vector3 Entity::GetForward() const {
  if (m_Object) return m_Object->Forward();
  return m_EntityBaseInfo ? m_EntityBaseInfo->m_vRotate * Vector3{0, 0, 1} : Vector3();
}

// Read from the description even when the model is there, so whoever resizes the model must write
// it there too.
Vector3 Entity::GetScale() const { return m_EntityBaseInfo ? m_EntityBaseInfo->m_vScale : Vector3(); }

Vector3 Entity::GetBindPos(std::string_view /*bone*/) const {
  if (!m_EntityBaseInfo) return {};
  // The middle of the height, whatever bone is asked for: at y 3 with a height of 2 this gives y
  // 4.
  return m_EntityBaseInfo->m_vPos + Vector3{0, m_EntityBaseInfo->m_vSize.y * 0.5f, 0};
}

SceneObject* Entity::GetBind(std::string_view /*bone*/) const { return GetObject(); }

// --- Look ---

void Entity::SetActive(bool active) {
  m_bActive = active;
  if (m_Object) m_Object->SetActive(active);
}

static void SetLayerBelow(SceneObject& object, int32_t layer) {
  // Only the mask itself keeps its layer; the walk still goes on to its children.
  if (object.Name() != "FogOfWarMask") object.SetLayer(layer);
  for (SceneObject* child : object.Children()) SetLayerBelow(*child, layer);
}

void Entity::SetLayer(int32_t layer) {
  if (m_EntityBaseInfo) m_EntityBaseInfo->ilayer = layer;
  if (m_Object) SetLayerBelow(*m_Object, layer);
}

void Entity::SetReceShadow(bool on) {
  if (!m_EntityBaseInfo) return;
  for (Renderer* renderer : GetBelow<Renderer>()) renderer->SetReceivesShadow(on);
  m_EntityBaseInfo->m_bReceShadow = on;
}

void Entity::SetCastShadow(bool on) {
  if (!m_EntityBaseInfo) return;
  for (Renderer* renderer : GetBelow<Renderer>()) renderer->SetCastsShadow(on);
  m_EntityBaseInfo->m_bCastShadow = on;
}

void Entity::SetRenderQueue(int32_t queue) {
  for (Renderer* renderer : GetBelow<Renderer>())
    if (const auto material = renderer->OwnMaterial()) material->renderQueue = queue;
}

Bounds Entity::GetBoxBound() const {
  // With both colliders present, the box decides.
  if (const auto* box = Get<WorldBoxCollider>()) return box->WorldBounds();
  if (const auto* capsule = Get<CapsuleCollider>()) return capsule->WorldBounds();
  return {};
}

Bounds Entity::GetMeshBounds() const { return m_Object ? MeshBoundsBelow(*m_Object) : Bounds(); }

std::vector<Vector3> Entity::GetBoundCenters() const {
  std::vector<Vector3> centers;
  for (const SkinnedRenderer* part : GetBelow<SkinnedRenderer>()) centers.push_back(part->LocalBounds().center);
  return centers;
}

void Entity::SetBoxBoundCenter(Vector3 center) {
  if (auto* box = Get<WorldBoxCollider>()) box->SetCenter(center);
  // Only the centers move; each part keeps its size.
  for (SkinnedRenderer* part : GetBelow<SkinnedRenderer>()) part->SetLocalBounds({center, part->LocalBounds().size});
}

void Entity::DrawMesh(DrawList& target, Rect place) const {
  const Bounds whole = GetMeshBounds();
  // Keeps the division below from dividing by zero. A model 2 high in a place 200 high is drawn at
  // size 100. Only the height counts, so a broad model can reach beyond the sides.
  if (whole.size.y <= 0) return;
  target.push_back({.kind = DrawCommand::Scene,
                    .rect = place,
                    .size = place.height / whole.size.y,
                    .scene = GetObject(),
                    .sceneMiddle = {whole.center.x, whole.center.y}});
}

void Entity::WillDraw() { m_uLastRenderTimes = GlobleConfig::GetCurRenderTimes(); }

// Drawn at count 10, it is still seen at 11 (difference 1) but no longer at 12. The stored count
// starts at 0, so an entity that was never drawn also passes during counts 0 and 1.
bool Entity::IsStillSee() const { return GlobleConfig::GetCurRenderTimes() - m_uLastRenderTimes < 2; }

// --- Notes ---

const std::string* Entity::GetUserString(std::string_view key) const {
  const auto found = m_UserString.find(key);
  return found == m_UserString.end() ? nullptr : &found->second;
}

void Entity::OnEnter(Collider& other) {
  // Calling an empty std::function would throw, so an unset callback is tested first.
  if (evtIn) evtIn(other);
}

void Entity::OnExit(Collider& other) {
  if (evtOut) evtOut(other);
}

BiologyObjectHelper* Entity::AddStateObjectHelper(bool add) {
  BiologyObjectHelper* helper = BiologyObjectHelper::AddBilogyHelperObject(GetObject(), add);
  // Null is a normal result when `add` is false, and callers must expect it. It is logged only
  // when a helper was to be added to an existing model.
  if (helper)
    helper->PrepareGameNeedData(GetObject(), NameHash(GlobleConfig::g_strCameraShakeParamName),
                                NameHash(GlobleConfig::g_strTimeScaleParamName));
  else if (add && m_Object)
    DebugCustom::LogError(m_Object->Name() + " failed to add state helper ");
  return helper;
}

} // namespace orvane
