/*
 * Makes, updates, parks and ends entities, with one Factory for each kind. A factory's live list
 * owns its entities, while m_entities holds plain pointers for lookup by handle, so both must
 * change together. Deletion either parks an entity under its resource, where Revive can find it,
 * or ends it into m_ended, which is emptied after the frame's updates. Init must come before the
 * first CreateEntity, since a kind that is not registered gives kNoEntity.
 */
#include "engine/world/entity_manager.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/world/component_entity.h"
#include "engine/world/effect_entity.h"
#include "engine/world/static_entity.h"
#include "engine/world/terrain_entity.h"
#include "platform/clock.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

EntityManager& EntityManager::GetInstance() { return SingleInstance<EntityManager>(); }

template <class T, eEntityType type>
EntityManager::EntityPtr EntityManager::MakeEntity(uint32_t handle, EntityInitNotify notify,
                                                   std::shared_ptr<EntityBaseInfo> info) {
  return std::make_shared<T>(handle, std::move(notify), type, std::move(info));
}

template <class T, eEntityType type> void EntityManager::Register(bool reuses) {
  m_factories.push_back({type, MakeEntity<T, type>, reuses});
}

void EntityManager::Init() {
  // A second call would register each kind twice. Shutdown empties the list, after which Init
  // works again.
  if (!m_factories.empty()) return;
  Register<StaticEntity, eStaticEntity>(true);
  Register<BoneEntity, eBoneEntity>(true);
  Register<ComponentEntity, eComponentEntity>(true);
  Register<DynamicEntity, eDynamicEntity>(true);
  Register<TerrainEntity, eTerrainEntity>(false);
  Register<EffectEntity, eEffectEntity>(true);
}

// The pointer leads into m_factories, so it holds only until Register or Shutdown changes that
// list.
EntityManager::Factory* EntityManager::Find(eEntityType type) {
  const auto found = std::ranges::find(m_factories, type, &Factory::type);
  return found == m_factories.end() ? nullptr : &*found;
}

// --- Making ---

EntityManager::EntityPtr EntityManager::Revive(Factory& factory, uint32_t handle, EntityInitNotify& notify,
                                               const std::shared_ptr<EntityBaseInfo>& info) {
  // notify comes by reference and is moved from only once a parked entity is found. When this
  // returns null, CreateEntity can still hand it to make.
  std::vector<EntityPtr>* waiting = factory.reuses ? factory.parked.Find(info->m_nResID) : nullptr;
  if (!waiting) return nullptr;
  const EntityPtr entity = waiting->front();
  waiting->erase(waiting->begin());
  // An empty list must not stay behind: the next Revive would find it and call front() on nothing.
  if (waiting->empty()) factory.parked.Remove(info->m_nResID);
  entity->ReAlive(handle, std::move(notify), info);
  // Drops the time from its earlier life, so that CreateEntity can give it the global one like a
  // new entity.
  entity->SetCacheTime(0);
  return entity;
}

uint32_t EntityManager::CreateEntity(eEntityType type, EntityInitNotify notify, std::shared_ptr<EntityBaseInfo> info) {
  Factory* factory = Find(type);
  if (!factory) return kNoEntity;
  // Counts up before use, so the first handle is 1 and 0 can mean no entity. The number is spent
  // even when info is null.
  const uint32_t handle = ++m_uHandle;
  if (!info) return kNoEntity;
  if (type == eEffectEntity) info->m_bStatic = false;
  // Read now, because info is empty once it has been moved into make.
  const bool bStatic = info->m_bStatic;
  EntityPtr entity = Revive(*factory, handle, notify, info);
  // Making entity 7 may create entity 8 on the way. The insert below then puts 7 before 8, since
  // the binary search in TakeLive needs rising handles.
  if (!entity) entity = factory->make(handle, std::move(notify), std::move(info));
  // Its creator may have made others in the meantime.
  factory->live.insert(std::ranges::upper_bound(factory->live, handle, {}, &Live::handle), {handle, entity});
  m_entities[bStatic].emplace(handle, entity.get());
  // A time that the entity brings itself wins over the one of its kind.
  if (entity->GetCacheTime() <= 0 && factory->globalCacheTime > 0) entity->SetCacheTime(factory->globalCacheTime);
  const Clock& clock = Clock::GetInstance();
  entity->Update(clock.Time(), clock.Delta()); // it asks for its resource in this frame
  return handle;
}

Entity* EntityManager::GetEntity(uint32_t handle, bool bStatic) const {
  const auto found = m_entities[bStatic].find(handle);
  return found == m_entities[bStatic].end() ? nullptr : found->second;
}

// Squares are compared, and the limit itself lies outside: with distance 10, an entity that is (6,
// 8, 0) away gives 100 < 100 and does not count.
bool EntityManager::IsLoadingNear(Vector3 place, float distance) const {
  for (const auto& entities : m_entities)
    for (const auto& [handle, entity] : entities)
      if (entity->IsLoading() && (entity->GetPos() - place).SqrLength() < distance * distance) return true;
  return false;
}

// --- Deleting ---

EntityManager::EntityPtr EntityManager::TakeLive(Factory& factory, uint32_t handle) {
  const auto found = std::ranges::lower_bound(factory.live, handle, {}, &Live::handle);
  // Only the pointer is taken. The entry stays, because SingletonUpdate may be walking the list by
  // index, and SingletonAfterUpdate removes it later.
  return found == factory.live.end() || found->handle != handle ? nullptr : std::exchange(found->entity, nullptr);
}

bool EntityManager::Park(Factory& factory, const EntityPtr& entity) {
  const bool kept = entity->GetCacheTime() > 0 || entity->IsAlwaysCached();
  // The description is needed here because its resource number is the key under which the entity
  // is parked.
  if (!kept || !entity->IsInited() || !entity->GetEntityBaseInfo()) return false;
  factory.parked[entity->GetEntityBaseInfo()->m_nResID].push_back(entity);
  entity->SetActive(false);
  return true;
}

void EntityManager::End(const EntityPtr& entity) {
  entity->Destroy();
  m_ended.push_back(entity);
}

void EntityManager::DeleteEntity(uint32_t handle, bool bStatic) {
  if (handle == 0) return;
  Entity* entity = GetEntity(handle, bStatic);
  if (!entity) {
    if (GlobleConfig::m_bLogOtherInfo)
      DebugCustom::LogWarning(std::string("_DeleteEntity fail ") + (bStatic ? "static" : "dynamic"));
    return;
  }
  // The handle leaves both places before OnDestroy runs, so a second delete of it from in there
  // finds nothing and returns.
  m_entities[bStatic].erase(handle);
  Factory& factory = *Find(entity->GetEntityType());
  const EntityPtr owner = TakeLive(factory, handle);
  entity->OnDestroy();
  if (!Park(factory, owner)) End(owner);
}

// Nothing is parked here: even an entity with a cache time is ended. Those already parked stay as
// they are.
void EntityManager::DeleteAllEntity() {
  for (Factory& factory : m_factories)
    for (Live& live : std::exchange(factory.live, {})) {
      if (!live.entity) continue;
      live.entity->OnDestroy();
      End(live.entity);
    }
  for (auto& entities : m_entities) entities.clear();
  for (auto& handles : m_preloadedEntity) handles.clear();
}

// DeleteAllEntity does not touch parked entities, so they are ended here first.
void EntityManager::Shutdown() {
  for (Factory& factory : m_factories)
    for (auto& [resource, entities] : std::exchange(factory.parked, {}))
      for (const EntityPtr& entity : entities) {
        entity->OnDestroy();
        End(entity);
      }
  DeleteAllEntity();
  m_factories.clear();
  m_ended.clear();
}

// --- Each frame ---

void EntityManager::SingletonUpdate(const FrameTime& /*time*/) {
  const Clock& clock = Clock::GetInstance();
  // The count is fixed before each list is walked, so entities made meanwhile wait for the next
  // frame; CreateEntity already gave them their first Update. An index stays good when the vector
  // reallocates, and min stops the loop if DeleteAllEntity empties the list.
  for (Factory& factory : m_factories)
    for (size_t i = 0, count = factory.live.size(); i < std::min(count, factory.live.size()); i++) // it may grow
      if (Entity* entity = factory.live[i].entity.get()) entity->Update(clock.Time(), clock.Delta());
}

// Only those of one resource grow older, and one a frame goes, so that a crowd that left at once makes no long frame.
void EntityManager::AgeParked(Factory& factory, float dt) {
  if (factory.parked.empty()) return;
  auto& [resource, entities] = *factory.parked.begin();
  // The search stops at the first one that is over, so those behind it do not age in this frame.
  const auto over = std::ranges::find_if(
      entities, [&](const EntityPtr& entity) { return entity->UpdatingCacheTime(dt) && !entity->IsAlwaysCached(); });
  if (over == entities.end()) return;
  // A copy, because erase destroys the pointer in the list and End still needs the entity.
  const EntityPtr entity = *over;
  entities.erase(over);
  if (entities.empty()) factory.parked.Remove(resource);
  End(entity);
}

void EntityManager::SingletonAfterUpdate(const FrameTime& /*time*/) {
  for (Factory& factory : m_factories) {
    AgeParked(factory, Clock::GetInstance().Delta());
    std::erase_if(factory.live, [](const Live& live) { return !live.entity; });
  }
  // Comes last, so it also lets go of what AgeParked has just ended.
  m_ended.clear();
}

// --- Keeping ---

void EntityManager::SetGlobalCacheTime(eEntityType type, float seconds) {
  if (Factory* factory = Find(type)) factory->globalCacheTime = seconds;
}

void EntityManager::ForceClearAllCachedEntity() {
  for (Factory& factory : m_factories) {
    if (factory.parked.empty()) continue;
    for (const EntityPtr& entity : factory.parked.begin()->second) {
      entity->SetCacheTime(0);
      if (const SceneObject* model = entity->GetObject(); model && !model->Name().empty())
        DebugCustom::LogError("强制删除 " + model->Name());
    }
  }
}

void EntityManager::AddPreLoadEntity(ePreloadResType kind, uint32_t handle) {
  if (kind >= 0 && kind < preloadResType_Max) m_preloadedEntity[static_cast<size_t>(kind)].push_back(handle);
}

void EntityManager::DeletePreloadEntity(ePreloadResType kind) {
  if (kind < 0 || kind >= preloadResType_Max) return;
  // The list is emptied before the deletions start. Handles are looked up among the dynamic
  // entities, and one that is already gone is passed over.
  for (uint32_t handle : std::exchange(m_preloadedEntity[static_cast<size_t>(kind)], {})) DeleteEntity(handle, false);
}

void EntityManager::DeleteAllPreloadEntity() {
  for (int32_t kind = 0; kind < preloadResType_Max; kind++) DeletePreloadEntity(static_cast<ePreloadResType>(kind));
}

// --- Owners ---

uint32_t OwnedEntity::Create(eEntityType type, std::shared_ptr<EntityBaseInfo> info, EntityInitNotify notify) {
  // The old entity goes first: if it gets parked, the new one can revive it when both use the same
  // resource.
  Reset();
  // Get and Reset look only among the dynamic entities, so a static one would be out of their
  // reach.
  info->m_bStatic = false;
  const uint32_t handle = EntityManager::GetInstance().CreateEntity(type, std::move(notify), std::move(info));
  // A failed creation becomes 0, which Get and Reset take as holding nothing.
  m_handle = handle == kNoEntity ? 0 : handle;
  return m_handle;
}

void OwnedEntity::Reset() {
  // The member is cleared before the delete, so a Reset that comes back in during it does nothing.
  if (const uint32_t handle = std::exchange(m_handle, 0)) EntityManager::GetInstance().DeleteEntity(handle, false);
}

} // namespace orvane
