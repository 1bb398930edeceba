// The companion that walks beside the local hero. There is one at most: the pet that the player has chosen to show.
#pragma once
#include "game/world/creature/visible_biology.h"
#include "game/world/registry/creature_registry.h"
#include "platform/single_instance.h"

namespace orvane {

struct CAttributePet_wzPair;

class CAPet : public CVisibleBiology {
public:
  CAPet(uint64_t uid, int32_t kind) : CVisibleBiology(uid), m_nAPetCsvID(kind) { m_classId = tEntity_Class_Pet; }

  int32_t APetCsvID() const { return m_nAPetCsvID; }

  // --- CBiology ---
  bool InitConfigureAndChangeModel() override;
  void Update(float fTime, float fElsp) override;
  bool IsDied() const override { return Killed(); }
  void SetName() override;
  void OnMsgExitMySight(bool bDie) override;

protected:
  void OnEntityLoaded() override;

private:
  void Follow(const CBiology& hero);

  int32_t m_nAPetCsvID; // its kind
  const CAttributePet_wzPair* m_pAPetPair = nullptr;
  float m_fThinkGap = 0.5f; // seconds since it last looked for the hero
};

class GameAPetMgr : public CreatureRegistry {
public:
  static GameAPetMgr& GetInstance() { return SingleInstance<GameAPetMgr>(); }
  GameAPetMgr() : CreatureRegistry(Pets) {}

  CAPet* Create(uint64_t uid, int32_t kind) { return Make<CAPet>(uid, uid, kind); }
  CAPet* Get(uint64_t uid) const { return Find<CAPet>(uid); }

  // Comes to the hero's side in place of the one before; kind 0 for none.
  void Show(uint64_t uid, int32_t kind);
};

} // namespace orvane
