// The NPCs of the map, which of them may be seen there, and what the server calls them.
#pragma once
#include "game/world/npc/npc.h"
#include "game/world/registry/creature_registry.h"
#include "platform/single_instance.h"

#include <unordered_map>

namespace orvane {

class GameNpcMgr : public CreatureRegistry {
public:
  static GameNpcMgr& GetInstance() { return SingleInstance<GameNpcMgr>(); }
  GameNpcMgr() : CreatureRegistry(Npcs) {}

  CNpc* Create(uint64_t uid) { return Make<CNpc>(uid, uid); }
  CNpc* Get(uint64_t uid) const { return Find<CNpc>(uid); }
  CNpc* GetByNpcID(int32_t nNpcID) const; // the first one of that row

  bool AddMapPointNpc(CNpc& npc, int32_t nPointIndex); // false: another one stands there
  CNpc* FindMapPointNpc(int32_t nPointIndex) const;

  void OnChangeTaskState(); // the hero's quests have changed

  // Only those that the server has said may be seen come onto a map.
  static bool IsCanShowNpc(int32_t nNpcID); // of that row
  void HideNow(int32_t nNpcID) const;       // one that is there and may no longer be seen

  void SetNpcServerID(int32_t nNpcID, int32_t id) { m_dicMapNpcIDInfo[nNpcID] = id; }
  int32_t GetNpcServerID(int32_t nNpcID) const; // 0 for an unknown one

  void CleanUp(bool bNative) override;

protected:
  void OnRemoved(CBiology& creature) override;

private:
  std::unordered_map<int32_t, Ref<CNpc>> m_dicMapPointInfo;
  std::unordered_map<int32_t, int32_t> m_dicMapNpcIDInfo; // of all maps
};

} // namespace orvane
