// Somebody who stands on a point of the map and never fights: a villager to talk to, or a gate to another map.
#pragma once
#include "game/tables/map_point_tables.h"
#include "game/world/creature/visible_biology.h"
#include "game/world/npc/meeting.h"

namespace orvane {

struct CNpcPair;

class CNpc : public CVisibleBiology {
public:
  explicit CNpc(uint64_t uid) : CVisibleBiology(uid) { m_classId = tEntity_Class_Npc; }

  int32_t m_nNpcID = 0;
  int32_t m_nPointIndex = -1;

  // A gate is a point of this kind that leads to that map.
  bool m_bIsTransport = false;
  eMapPoint_MatchType m_TransportType = eMatchType_None;
  int32_t m_iTransPortMapID = -1;

  int32_t GetServerOnlyID() const; // its number in quests, 0 for none
  int32_t GetTaskState() const { return m_taskstate; }
  void UpdateTaskState();                        // the quests of the hero have changed
  void RestoreMeeting() { m_meeting.Restore(); } // the hero's next stop counts again

  // --- CBiology ---
  bool InitConfigureAndChangeModel() override;
  void Update(float fTime, float fElsp) override;
  bool IsDied() const override { return Killed(); }
  void SetName() override;
  int32_t GetTextColor() const override { return CC_BIOLOGY_NPC_NAEM; }
  void OnMsgEnterMySight() override;
  void OnMsgExitMySight(bool bDie) override;
  void SetCharInfo(const MsgAckCharInfo& charInfo) override;
  bool SyncStandAction(const Action& stand) override;
  bool SyncIdleAction(const Action& idle) override;

protected:
  void OnEntityLoaded() override;
  float GetNameOffset() const override { return 10; }

private:
  void CheckTransport();
  void AskToTravel();
  void AskToClimb(const std::string& map);
  void AskToLeaveTower();
  void CheckDialog();
  bool Works(); // in place of standing around

  const CNpcPair* m_pNpc = nullptr;
  int32_t m_taskstate = 0; // an eNPCTipsType
  Meeting m_meeting;
};

} // namespace orvane
