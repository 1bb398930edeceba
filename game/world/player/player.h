// Everybody who is a player in the scene: the others, the local hero's body, robots, the actors of cut-scenes.
//
// A derived class overrides what it does differently and calls CPlayer's own first, above all
//   IsMainRole()                    it is the one who plays
//   InitConfigureAndChangeModel()   it asks for its body; what the body is must be known by then, see ModelResId
//   OnEntityLoaded()                the body has come and wears its clothes
//   AutoExecuteAI()                 what it does when nobody sends it
// The record m_PropertyPublic belongs to whoever makes the player and is filled before its body is asked for.
#pragma once
#include "game/world/creature/visible_biology.h"
#include "game/world/fight/creature_fight.h"
#include "net/records/player_property.h"

namespace orvane {

struct CPlayerConfigPair;

enum eEquipType : int32_t { EET_body, EET_head, EET_hand_l, EET_hand_r, EET_Armor, EET_Wing, EET_MAX };

class CPlayer : public CVisibleBiology {
public:
  static constexpr uint32_t kNoId = 0xFFFFFFFF; // for a ride, a shape or a piece of equipment

  CPlayer(tEntity_Class classId, uint64_t uid, uint32_t dbId = 0);
  CPlayer* Player() override { return this; }

  SMsgZS_PropertyPublic m_PropertyPublic;
  std::array<uint32_t, EET_MAX> lstEquips; // what is seen of its equipment
  uint32_t ModelResId = 0;                 // its body; 0 for that of the table

  // --- Its body: player.cpp ---
  bool InitConfigureAndChangeModel() override;
  void CheckOnceNewEquip(); // puts on all that it wears
  void ChangeEquipment(eEquipType type, uint32_t id);
  const CPlayerConfigPair* GetBaseConfigure() const { return m_config; } // null before it is configured
  void HideEquipment();                                                  // what it puts on from now on is not drawn
  float GetHeadNameHeight() const override;
  void Update(float fTime, float fElsp) override;
  void OnMsgEnterMySight() override;
  void OnMsgExitMySight(bool bDie) override;
  void SetHide(bool bNeedHide, bool bNative) override;
  void SetCharInfo(const MsgAckCharInfo& info) override;

  // --- Who it is ---
  int32_t GetDBid() const override { return m_PropertyPublic.nPDBID; }
  bool IsNative() const override { return m_PropertyPublic.nPDBID == 0; }
  int32_t GetProfession() const { return m_PropertyPublic.nOccupation; }
  int32_t GetSex() const { return m_PropertyPublic.nSex; }
  int32_t GetDanceId() const override { return m_PropertyPublic.nTeamID; }
  int32_t GetCampId() const override { return m_PropertyPublic.byCampeID; }
  void SetName() override;
  void SetTitle(const std::string& title, bool isShown); // above its name
  void SetTitleShown(bool isShown) { SetTitle(m_wszReputeName, isShown); }
  bool IsTitleShown() const { return m_showsTitle; }
  bool IsRiding() const { return m_PropertyPublic.dwRidePetID != kNoId; }
  bool IsTransformed() const { return m_PropertyPublic.dwHeTiID != kNoId; }

  // --- Its life: player_life.cpp ---
  bool IsDied() const override { return m_PropertyPublic.nHPCur < 1; }
  uint32_t GetHp() const override;
  uint32_t GetMaxHp() const override;
  void SetHp(int64_t hp) override; // never above the most that it can have
  void SetMaxHp(int64_t hp) override;
  void SetMp(int64_t mp);
  void SetMaxMp(int64_t mp); // only upwards
  void OnDead() override;
  void OnLive() override;
  CreatureFight* Fight() override { return &m_fight; }
  bool Die = false; // the server said so; its hit points may follow later
  float DieCacheStartTime = 0;

  // --- Orders: player_orders.cpp ---
  void MoveToPos(float x, float z, eControlMode mode, int32_t dir = -1, StopFindPathFunction fun = {},
                 bool bCheckValidRadius = false) override;
  void PushCommand(StateID stateid) override; // takes every one; the last of a frame counts
  void SetMoveSpeed(float fMoveSpeed) override;
  int32_t GetBaseSpeed() const override;
  float GetDodgeAlong() const;
  uint32_t GetDodgeSkillId() const;
  bool RestoreAttack(uint32_t uSkillID, uint32_t uSkillLevel) override;
  void FillTargets(int32_t iHitPointIndex) override;

  // --- What its states ask of it: player_actions.cpp ---
  void AutoExecuteAI(StateID fromId, float fTime, float fDTime) override;
  void SyncHoldFlag(bool bHold) override;
  bool SyncStandAction(const Action& stand) override;
  void SyncPickAction(const Action& pick);
  bool SyncDanceAction(const Action& /*dance*/) override { return false; }
  bool SyncRideAction() const; // true: nothing to wait for
  bool SyncRevoAction();
  bool ShowDance(bool /*bStart*/) override { return true; }
  void DownRide();
  virtual void SendRide(uint32_t /*ride*/) {} // it gets off
  // Where the weapons hang, at the moment that the motion names.
  void SwarnCallback(AnimationAction& action) override;
  void BattleSync(AnimationAction& action) override;
  void Dodge(AnimationAction& action) override;
  void Strike(AnimationAction& action) override;

protected:
  void OnEntityLoaded() override;
  uint32_t GetPhotoResource() const override;
  void OnCopyLoaded() override { CheckOnceNewEquip(); }
  void PhotoSync() override; // its weapons hang where they do at rest
  float GetNameOffset() const override { return 10; }
  float fWarnTime = 0; // seconds that it still holds its weapon ready

private:
  void CreatePlaceholder();
  std::string_view CampMark() const; // a picture's name, empty for none
  void ShowTitle() const;
  void Dress(BoneEntity& figure, eEquipType type, uint32_t id) const;
  void WalkByKeys(float x, float z, eControlMode mode, int32_t dir);
  void WalkAlone(float x, float z);
  void WalkToTap(float x, float z);
  void DashTo(float x, float z);
  BoneEntity* Figure() const; // null until it has come
  void HoldWeapons(bool held);
  void HangNewWeapons();
  void GoOn(const AnimationAction& action); // with the motion of the whole body
  void SoundDead() const;

  const CPlayerConfigPair* m_config = nullptr;
  CreatureFight m_fight;
  std::string m_wszReputeName; // its title
  bool m_showsTitle = false;   // if it wants to
  float fSyncTime = 0.2f;      // of the next change to standing
  int32_t m_weapons = 0;       // models in its hands
};

} // namespace orvane
