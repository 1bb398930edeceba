// All entities of the client. Everybody else holds them by their numbers: CreateEntity gives one out, DeleteEntity
// takes it back. A deleted entity that has a cache time keeps its model for a while, for the next one of the same
// resource.
#pragma once
#include "engine/core/ordered_map.h"
#include "engine/core/singleton.h"
#include "engine/world/entity.h"

#include <array>
#include <unordered_map>

namespace orvane {

enum ePreloadResType : int32_t {
  preloadResType_GamePersist,
  preloadResType_RoleDepend,
  preloadResType_SceneDepend,
  preloadResType_Max,
};

inline constexpr uint32_t kNoEntity = 0xFFFFFFFF; // the number of one that could not be made

class EntityManager {
public:
  static EntityManager& GetInstance();

  void Init();     // the kinds of entities
  void Shutdown(); // ends all of them

  uint32_t CreateEntity(eEntityType type, EntityInitNotify notify, std::shared_ptr<EntityBaseInfo> info);
  Entity* GetEntity(uint32_t handle, bool bStatic) const; // as its description said when it was made
  void DeleteEntity(uint32_t handle, bool bStatic);
  bool IsLoadingNear(Vector3 place, float distance) const; // something's model is still to come
  size_t GetEntitysNum() const { return m_entities[false].size() + m_entities[true].size(); }

  void SetGlobalCacheTime(eEntityType type, float seconds); // of new ones that bring none
  void ForceClearAllCachedEntity();

  void AddPreLoadEntity(ePreloadResType kind, uint32_t handle);
  void DeletePreloadEntity(ePreloadResType kind);
  void DeleteAllPreloadEntity();
  void DeleteAllEntity();

  void SingletonUpdate(const FrameTime& time);
  void SingletonAfterUpdate(const FrameTime& time);

private:
  using EntityPtr = std::shared_ptr<Entity>;
  using Make = EntityPtr (*)(uint32_t handle, EntityInitNotify notify, std::shared_ptr<EntityBaseInfo> info);

  struct Live {
    uint32_t handle;
    EntityPtr entity; // null when it was deleted in this frame
  };
  // The entities of one kind.
  struct Factory {
    eEntityType type;
    Make make;
    bool reuses; // takes parked ones again
    float globalCacheTime = 0;
    std::vector<Live> live;                              // by their numbers
    OrderedMap<uint32_t, std::vector<EntityPtr>> parked; // by resource, the longest parked first
  };
  template <class T, eEntityType type>
  static EntityPtr MakeEntity(uint32_t, EntityInitNotify, std::shared_ptr<EntityBaseInfo>);
  template <class T, eEntityType type> void Register(bool reuses);

  Factory* Find(eEntityType type);
  static EntityPtr Revive(Factory& factory, uint32_t handle, EntityInitNotify& notify,
                          const std::shared_ptr<EntityBaseInfo>& info);
  static EntityPtr TakeLive(Factory& factory, uint32_t handle);
  static bool Park(Factory& factory, const EntityPtr& entity);
  void AgeParked(Factory& factory, float dt);
  void End(const EntityPtr& entity);

  std::vector<Factory> m_factories;                                // in the order in which they are updated
  std::array<std::unordered_map<uint32_t, Entity*>, 2> m_entities; // dynamic and static ones
  std::array<std::vector<uint32_t>, preloadResType_Max> m_preloadedEntity;
  std::vector<EntityPtr> m_ended; // in this frame: one may be what is calling
  uint32_t m_uHandle = 0;         // the last one; never starts anew
};

// Owns one entity that moves, and deletes it in the end.
class OwnedEntity {
public:
  OwnedEntity() = default;
  OwnedEntity(const OwnedEntity&) = delete;
  OwnedEntity& operator=(const OwnedEntity&) = delete;
  ~OwnedEntity() { Reset(); }

  // In place of the one before. The notification comes in a later frame.
  uint32_t Create(eEntityType type, std::shared_ptr<EntityBaseInfo> info, EntityInitNotify notify = {});
  void Reset();
  uint32_t Handle() const { return m_handle; } // 0 for none
  template <class T = Entity> T* Get() const {
    return m_handle ? dynamic_cast<T*>(EntityManager::GetInstance().GetEntity(m_handle, false)) : nullptr;
  }

private:
  uint32_t m_handle = 0;
};

} // namespace orvane
