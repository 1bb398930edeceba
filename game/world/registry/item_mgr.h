// The items on the ground, and what grows or stands on the map to be gathered.
#pragma once
#include "game/world/npc/collect.h"
#include "game/world/npc/drop_item.h"
#include "game/world/registry/creature_registry.h"
#include "platform/single_instance.h"

namespace orvane {

class GameItemMgr : public CreatureRegistry {
public:
  static GameItemMgr& GetInstance() { return SingleInstance<GameItemMgr>(); }
  GameItemMgr() : CreatureRegistry(Items) {}

  CItem* Create(uint64_t uid, const Drop& drop, Vector2 place) { return Make<CItem>(uid, uid, drop, place); }
  CItem* Get(uint64_t uid) const { return Find<CItem>(uid); }
};

// What is asked for from the ground.
class GameDropItemMgr {
public:
  static bool PickItem(uint64_t uid, uint64_t masterId); // false: it is refused, and nothing is sent
  static bool CheckPickItem(uint64_t uid);               // the same, for its owner
};

class GameCollectMgr : public CreatureRegistry {
public:
  static GameCollectMgr& GetInstance() { return SingleInstance<GameCollectMgr>(); }
  GameCollectMgr() : CreatureRegistry(Collects) {}

  CCollect* Create(uint64_t uid) { return Make<CCollect>(uid, uid); }
  CCollect* Get(uint64_t uid) const { return Find<CCollect>(uid); }
  CCollect* GetByCollectID(int32_t nCollectID) const; // the first one of that row

protected:
  bool IsUpdated(const CBiology& creature) const override { return creature.IsBiologyNotified(); }
};

} // namespace orvane
