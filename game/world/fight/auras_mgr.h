// The auras that creatures radiate, and who stands in them. Whoever moves may come into one; once a second those who
// have left lose it.
#pragma once
#include "game/world/creature/biology.h"
#include "platform/single_instance.h"

namespace orvane {

struct CAurasPair;

class GameAurasMgr {
public:
  static GameAurasMgr& GetInstance() { return SingleInstance<GameAurasMgr>(); }

  // A second time with a higher level raises it. False for an aura that does not exist.
  bool AddElement(CBiology& owner, uint16_t shAurasId, uint16_t shAurasLevel);
  bool DelElement(const CBiology& owner, uint16_t shAurasId);

  void Update(float fTime);
  void CheckTargetsByMove(CBiology& creature); // it has moved

private:
  struct AurasElement {
    Ref<CBiology> owner;
    uint16_t id = 0, level = 0;
    std::vector<Ref<CBiology>> targets;
    const CAurasPair* Row() const;
    bool Reaches(const CBiology& creature) const;
    bool Holds(const CBiology& creature) const;
    void Take(CBiology& creature);
    static void Drop(const AurasElement& element, const Ref<CBiology>& target);
  };
  AurasElement* Find(const CBiology& owner, uint16_t id);

  std::vector<AurasElement> m_mapAuras;
  float m_fUpdateCheckTime = 0;
};

} // namespace orvane
