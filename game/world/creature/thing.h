// The root of everything in a scene that the server knows: who it is and of what kind.
#pragma once
#include "platform/clock.h"
#include "platform/ref.h"

#include <cstdint>

namespace orvane {

enum tEntity_Class : int32_t {
  tEntity_Class_None,
  tEntity_Class_Player,
  tEntity_Class_Monster,
  tEntity_Class_Pet,
  tEntity_Class_SceneItem,
  tEntity_Class_Soul,
  tEntity_Class_Mast,
  tEntity_Class_Item,
  tEntity_Class_Boss,
  tEntity_Class_Npc,
  tEntity_Class_Unique,
  tEntity_Class_Trap,
  tEntity_Class_Collect,
  tEntity_Class_Box,
  tEntity_Class_BreakItem,
  tEntity_Class_BlockItem,
  tEntity_Class_CompetionPerson,
  tEntity_Class_SlavePerson,
  tEntity_Class_Truck,
  tEntity_Class_FamilyGuard,
  tEntity_Class_FuBenUnique,
  tEntity_Class_ItemEx,
  tEntity_Class_PlayerRobot,
  tEntity_Class_HeroPhoto,
  tEntity_Class_ArenaRole,
  tEntity_Class_ArenaPet,
  tEntity_Class_Max
};

class CThing : public Referable {
public:
  explicit CThing(uint64_t id) : m_uId(id) {}
  virtual void Destroy() {}
  void End() { Destroy(), DropRefs(); } // for good: whoever still holds it finds nobody
  virtual int32_t GetDBid() const { return -1; }

  uint64_t GetUid() const { return m_uId; }
  tEntity_Class GetClassId() const { return m_classId; }
  tEntity_Class GetChildId() const { return m_childId; }
  void SetUpdateTime(float fUpdateTime, float fDeltaTime) { m_fUpdateTime = fUpdateTime, m_fDeltaTime = fDeltaTime; }

  // The hit that kills it has landed.
  void SetHitToDie() { bHitToDie = true, m_fHitToDieTime = Clock::GetInstance().RealTime(); }
  bool IsSetHitToDie() const { return bHitToDie; }
  float GetSetHitToDieTime() const { return m_fHitToDieTime; }

  bool IsPlayer() const { return m_classId == tEntity_Class_Player; }
  bool IsPlayerRobot() const { return IsPlayer() && m_childId == tEntity_Class_PlayerRobot; }
  bool IsMonster() const { return m_childId == tEntity_Class_Monster || IsHeroPhoto(); } // no boss, trap or box
  bool IsBaseMonster() const { return m_classId == tEntity_Class_Monster || IsHeroPhoto(); }
  bool IsBoss() const { return m_childId == tEntity_Class_Boss; }
  bool IsUnique() const { return m_childId == tEntity_Class_Unique; }
  bool IsPet() const { return m_classId == tEntity_Class_Pet; }
  bool IsSceneItem() const { return m_classId == tEntity_Class_SceneItem; }
  bool IsSoul() const { return m_classId == tEntity_Class_Soul; }
  bool IsChunnel() const { return m_classId == tEntity_Class_Mast; } // a transfer point
  bool IsDropItem() const { return m_classId == tEntity_Class_Item; }
  bool IsNpc() const { return m_classId == tEntity_Class_Npc; }
  bool IsTrap() const { return m_childId == tEntity_Class_Trap; }
  bool IsCollection() const { return m_childId == tEntity_Class_Collect; }
  bool IsBox() const { return m_childId == tEntity_Class_Box; }
  bool IsBreakItem() const { return m_classId == tEntity_Class_BreakItem; }
  bool IsBlockItem() const { return m_classId == tEntity_Class_BlockItem; }
  bool IsCompetionPerson() const { return m_classId == tEntity_Class_CompetionPerson; }
  bool IsSlavePerson() const { return m_classId == tEntity_Class_SlavePerson; }
  bool IsTruck() const { return m_childId == tEntity_Class_Truck; }
  bool IsFamilyGuard() const { return m_classId == tEntity_Class_FamilyGuard; }
  bool IsHeroPhoto() const { return m_classId == tEntity_Class_HeroPhoto; }

  bool m_bIsBrokenObject = false; // a thing to break rather than a creature that fights

protected:
  tEntity_Class m_classId = tEntity_Class_None, m_childId = tEntity_Class_None;
  float m_fUpdateTime = 0, m_fDeltaTime = 0;

private:
  uint64_t m_uId;
  float m_fHitToDieTime = 0;
  bool bHitToDie = false;
};

} // namespace orvane
