// Whom the player means in the world: the creature under the pointer with what a click on it would do, the target that
// was chosen, and what a click begins. All of them are seen, and so is who is hit.
#pragma once
#include "engine/core/singleton.h"
#include "game/world/creature/visible_biology.h"

#include <cstdint>
#include <vector>

namespace orvane {

class HeroBody;

enum MouseImage : int32_t {
  eCommon,
  eTransmit,
  eAttack,
  eTeam,
  eDialog,
  ePickup,
  eCollect,
  eCanUse,
  eCannotUse,
  eSale,
  eSplit,
  eLock,
  eSoul,
  eShop,
  eAperture,
  eServant,
  ePit,
  ePetInHome,
  eSearch
};

class GamePointMgr : public Singleton {
public:
  GamePointMgr() : Singleton(true) {}
  static GamePointMgr& GetInstance();
  void RegisterMouse(); // once at the start

  void SingletonUpdate(const FrameTime& time) override;
  void OnProcess_PickTarget(HeroBody& hero, CBiology& creature); // he goes there and does what one does with it
  void CleanUp();

  // The hero's. While he walks there he himself has none.
  CBiology* Target() const { return m_TargetBiology.Get(); }
  void SetTarget(CBiology* target);
  void ShowHit(CBiology& struck); // its outline flashes
  MouseImage GetMouseStatue() const { return mtype; }
  void SetPointer(MouseImage kind) { mtype = kind; } // some kinds stay until they are taken back

private:
  void OnLeftButton(bool pressed);
  void ProcessClick();
  void Hover(CBiology* creature);
  void MarkTarget();
  void FadeHits(float seconds);

  struct Flash {
    Ref<CVisibleBiology> creature;
    float rest; // seconds
  };
  MouseImage mtype = eCommon;
  Ref<CBiology> m_TargetBiology;
  Ref<CVisibleBiology> m_HighLightBiology; // outlined
  Ref<CVisibleBiology> m_marked;           // as the target
  std::vector<Flash> m_HighLightBiology_HitTarget;
  bool bHold = false;
};

} // namespace orvane
