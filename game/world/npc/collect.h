// Something to gather on a point of the map: herbs, ore, a chest.
#pragma once
#include "game/core/awaited.h"
#include "game/world/creature/visible_biology.h"
#include "game/world/npc/meeting.h"

namespace orvane {

struct CCollectRes_wzPair;

class CCollect : public CVisibleBiology {
public:
  explicit CCollect(uint64_t uid) : CVisibleBiology(uid) { m_classId = m_childId = tEntity_Class_Collect; }

  static constexpr float kReachSquared = 10; // how near the hero has to stand

  int32_t m_nCollectID = 0; // its row
  int32_t m_nPointIndex = 0;
  void RestoreCheckCollectDistance() { m_meeting.Restore(); } // the hero's next stop counts again
  void OnPressed();                                           // the hero may stand beside it already
  void OnRefused() { m_isOpened = false; }                    // the server has not given something, perhaps not this

  // --- CBiology ---
  bool InitConfigureAndChangeModel() override;
  void Update(float fTime, float fElsp) override;
  bool IsDied() const override { return false; }
  void SetName() override;
  int32_t GetTextColor() const override { return CC_BIOLOGY_NPC_COLLECT; }
  // It does not move.
  bool SyncIdleAction(const Action&) override { return true; }
  bool SyncStandAction(const Action&) override { return true; }
  bool SyncDieAction(const Action& ani, bool bRestore) override;

protected:
  float GetNameOffset() const override { return 1; }
  void OnEntityLoaded() override;

private:
  void Gather();

  const CCollectRes_wzPair* m_pCollectPair = nullptr;
  Meeting m_meeting;
  Awaited m_isOpened; // a chest, whose answer is on its way
};

} // namespace orvane
