// All players of the scene: the others, the local hero, robots and servants.
#pragma once
#include "game/world/player/player.h"
#include "game/world/registry/creature_registry.h"
#include "platform/single_instance.h"

#include <unordered_map>

namespace orvane {

class CPlayerRobotMonster;

class GamePlayerMgr : public CreatureRegistry {
public:
  static GamePlayerMgr& GetInstance() { return SingleInstance<GamePlayerMgr>(); }
  GamePlayerMgr() : CreatureRegistry(Players) {}

  // With the number of the character, by which others can be found; 0 for none.
  CPlayer* Create(tEntity_Class type, uint64_t uid, uint32_t dbId);
  CPlayerRobotMonster* CreatePlayerRobot(uint64_t uid); // null when a player has his number
  CPlayer* Get(uint64_t uid) const { return Find<CPlayer>(uid); }
  CPlayer* GetByDBID(uint32_t dbId) const;

  // The local hero. Null when another player has his number.
  template <class Hero> Hero* CreateMaster(uint64_t uid) {
    m_masterId = uid;
    return Make<Hero>(uid, uid);
  }
  CPlayer* GetMaster() const { return Get(m_masterId); }
  uint64_t GetMasterID() const { return m_masterId; }

  // Hides the others, those who come later included; with bNative also the local hero.
  void SetHide(bool bHide, bool bNative);
  bool IsShield() const { return m_bShield; }
  void ShieldNonNativePlayer(); // hides the others, or shows them again, and then monsters, too

  void AddRenderPlayer(CPlayer& player); // its body is ready. In a crowd, later ones are seen without their equipment

  void CleanUp(bool bNative) override;

protected:
  void OnRemoved(CBiology& creature) override;
  bool Stays(const CBiology& creature, bool bNative) const override { return bNative && creature.IsNative(); }

private:
  std::unordered_map<uint32_t, uint64_t> m_dicDBIDPlayer;
  std::vector<const CBiology*> m_listRender;
  uint64_t m_masterId = 0;
  bool m_bShield = false;
};

} // namespace orvane
