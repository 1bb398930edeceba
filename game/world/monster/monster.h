// A hostile creature on a map. Battles with it are fought on a screen of their own: when the hero comes near, it asks
// the server for one.
//
// Where it comes from decides who tells it what to do: the server, a point of the map where it only stands, or, when
// the client runs a map alone, its own mind: MonsterAI.
#pragma once
#include "game/world/creature/visible_biology.h"
#include "game/world/fight/creature_fight.h"
#include "game/world/monster/enmity.h"
#include "game/world/monster/npc_property.h"

#include <memory>

namespace orvane {

class MonsterAI;
struct CMonsterPair;

enum eCreatureSound : int32_t { CreatureSound_Idle, CreatureSound_Attack, CreatureSound_BeHit, CreatureSound_Dead };

class CMonster : public CVisibleBiology {
public:
  CMonster(tEntity_Class type, tEntity_Class childtype, uint64_t id);
  ~CMonster() override;

  S_NpcProperty m_PropertyPublic;
  int32_t m_nPointIndex = -1;      // the point of the map that it stands on
  bool m_bFristEnterScene = false; // it has just been born, and shows it
  CEnmity m_Enmity;

  const CMonsterPair* MonsterInfo() const { return m_MonsterInfo; } // null before it is configured
  MonsterAI* AI() const { return m_ai.get(); }                      // null for one that others lead
  void ThinkAlone(Vector2 home);                                    // x and z
  void RestoreCheckMainRoleDistance() { m_bCheckMessage = false; }  // it may ask for a battle again
  void PlayCreatureSound(eCreatureSound kind) const;                // its kind's voice, if it has one

  // A knife has cut it: a status of its own, and a mark that ends with it.
  void Knife(float lifeTime, float mod);
  bool HasCutState() const;
  void ClearCutState();
  void SetKnifeEffectID(uint32_t effect) { m_uKnifeEffectID = effect; }
  float GetKnife_LifeTime() const { return m_fKnife_LiveTime; }
  float GetKnife_Mod() const { return m_fKnife_Mod; }

  // --- CBiology ---
  bool InitConfigureAndChangeModel() override;
  void Update(float fTime, float fElsp) override;
  bool IsNative() const override { return true; }
  bool IsDied() const override { return m_PropertyPublic.nHPCur < 1; }
  void OnDead() override;
  int32_t GetLevel() const override { return m_PropertyPublic.nLevel; }
  void SetLevel(int32_t level) override { m_PropertyPublic.nLevel = static_cast<uint16_t>(level); }
  CreatureFight* Fight() override { return &m_fight; }
  CEnmity* Enmity() override { return &m_Enmity; }
  uint32_t GetHp() const override { return m_PropertyPublic.Hp(); }
  uint32_t GetMaxHp() const override { return m_PropertyPublic.MaxHp(); }
  void SetHp(int64_t hp) override;
  void SetMaxHp(int64_t hp) override;
  void SetName() override;
  int32_t GetTextColor() const override;
  void SetHide(bool bNeedHide, bool bNative) override;
  void ShowFootShadow(bool b) override; // each call shows it, or takes it away again
  void OnMsgEnterMySight() override;
  void OnMsgExitMySight(bool bDie) override;

  int32_t GetBaseSpeed() const override { return 600; }
  float CalcTimePerTile() const override { return m_PropertyPublic.TimePerTile(); }
  void SetMoveSpeed(float fMoveSpeed) override;
  bool CheckMove(StateID fromstateid, float fDTime) override;
  void AutoExecuteAI(StateID fromId, float fTime, float fDTime) override;
  bool SyncDieAction(const Action& ani, bool bRestore) override;
  void RestoreBattling(float fTime, float fDelayTime) override;
  void DoStrike(CBiology& striker) override;
  void FillTargets(int32_t iHitPointIndex) override;
  float GetCasterRange() const; // how near its target must be for a blow

protected:
  void OnEntityLoaded() override;
  uint32_t GetPhotoResource() const override;
  float GetNameOffset() const override;

private:
  void CheckMainRoleDistance();
  void AskForBattle(bool inTower);

  CreatureFight m_fight;
  const CMonsterPair* m_MonsterInfo = nullptr;
  std::unique_ptr<MonsterAI> m_ai;
  bool m_bCheckMessage = false; // the hero's coming has been dealt with
  std::string m_strCreateSound; // how the names of its sounds begin
  float m_fKnife_LiveTime = 0, m_fKnife_Mod = 0;
  uint32_t m_uKnifeEffectID = 0;
};

} // namespace orvane
