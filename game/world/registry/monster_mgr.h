// The monsters of the map, and all that comes as one: traps, boxes, obstacles, carts.
#pragma once
#include "game/world/monster/monster.h"
#include "game/world/registry/creature_registry.h"
#include "platform/single_instance.h"

namespace orvane {

class GameMonsterMgr : public CreatureRegistry {
public:
  static GameMonsterMgr& GetInstance() { return SingleInstance<GameMonsterMgr>(); }
  GameMonsterMgr() : CreatureRegistry(Monsters) {}

  CMonster* Create(tEntity_Class type, tEntity_Class childtype, uint64_t uid); // null for a class without creatures
  CMonster* Get(uint64_t uid) const { return Find<CMonster>(uid); }

  // Since the map was entered.
  int32_t CreateRef = 0, DeadRef = 0; // born and died
  int32_t MonsterIDByDead = 0;        // the row of the last that died
  void CleanUp(bool bNative) override;

  static int32_t GetMapMonsterNum(); // that the settings name for this map

  void SetAllMonsterStopThink(bool bStop) const; // of those who think by themselves
  // Where the client runs a map alone, all others fight one of them, and when it is beaten, the hero.
  int32_t m_nFBMonsterID = 0; // its row; the next that the client makes of it is the one
  Ref<CMonster> m_FBcbiology;

protected:
  bool IsUpdated(const CBiology& creature) const override { return creature.IsBiologyNotified(); }
  void OnUpdated() override;
};

} // namespace orvane
