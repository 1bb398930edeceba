// The local hero in the world: a player who walks where the person at the screen sends him. He alone decides where he
// stands; the server only hears of it.
//
// What the server keeps of him is CMainRolePlayer, which lives as long.
#pragma once
#include "game/world/hero/auto_battle.h"
#include "game/world/hero/hero_skills.h"
#include "game/world/monster/enmity.h"
#include "game/world/player/player.h"

namespace orvane {

class CSoul;
struct MsgAckEnterWorld2;

class HeroBody : public CPlayer {
public:
  explicit HeroBody(uint64_t id);
  ~HeroBody() override;
  static HeroBody* Get() { return s_hero; }     // null while nobody plays
  static constexpr const char* kTag = "Player"; // of his own model alone: scenes know him by it
  void TakeRecord(const MsgAckEnterWorld2& msg);

  bool IsMainRole() const override { return true; }
  bool IsNative() const override { return true; }
  int32_t GetLevel() const override;
  void Update(float fTime, float fElsp) override;
  void ClearState() override;

  // --- Walking: hero_walk.cpp ---
  bool CheckMove(StateID fromstateid, float fDTime) override;
  void OnWalkStopped() override;
  // By keys: a distance on the ground, and its name among the eight directions.
  void WalkBy(Vector2 way, int32_t direction);
  void SteerBy(Vector2 way); // by the stick, in any direction: he walks where he looks
  // He stops, and walks nowhere for a second: a battle begins, or a window takes over.
  void SetForcedToStopMoving(bool stop);
  static void StopWalking(); // likewise, if he is there
  // To a place on a scene, to talk there with whom the id names; kNone for nobody: hero_navigation.cpp
  void NavigateTo(float x, float z, uint32_t mapId, uint32_t useId);
  void NotifyGridBlock(); // something new stands in the ways of the scene
  // The player means this one, and the walk that has just begun, if any, leads there: nobody else who stands near its
  // end answers. What sends him elsewhere ends it.
  void SetSought(CBiology& creature);
  bool SeeksAnother(const CBiology& than) const;

  AutoBattle m_autoBattle{*this};

  // --- Fighting: hero_fight.cpp ---
  HeroSkills m_skills{*this};
  CEnmity* Enmity() override { return &m_Enmity; }
  bool IsNormalAttack() const override;
  bool IsValidAttack(const CBiology* target) const override;
  void DoBattle(CBiology& striker) override;
  void DoStrike(CBiology& striker) override;
  bool StrikesBackOnWay() override { return m_autoBattle.StrikesBackOnWay(); }
  bool RestoreAttack(uint32_t uSkillID, uint32_t uSkillLevel) override;
  void RestoreBattling(float fTime, float fDelayTime) override;
  void RestoreComboeBattle(float fTime, float fDelayTime, int32_t nComboeIndex) override;
  void OnDead() override;
  void OnLive() override;

  // --- What his states ask: hero_body.cpp ---
  void AutoExecuteAI(StateID fromId, float fTime, float fDTime) override;
  bool ShowDance(bool bStart) override;
  void SendRide(uint32_t /*ride*/) override { m_PropertyPublic.dwRidePetID = kNoId; }
  uint32_t SoundRun(bool bStop) override;

protected:
  void OnEntityLoaded() override;

private:
  static inline HeroBody* s_hero = nullptr; // the last one that was made

  bool ArrivesAtTarget(StateID from);
  bool ArrivesAtGoal(const CSoul& goal);
  void LeaveFor(CSoul& goal); // on another map
  void ReportPlace(float fTime);

  // He reports his place half a second after it began to change, and from then on every half second.
  bool m_bStartCollectPos = false;
  float m_dwStartCollectPosTime = 0;
  Vector3 m_vLastSavePos, m_vlastSaveDir;

  bool m_FroceStopMove = false;
  float fLastStopTime = 0;
  bool m_bNeedSceneLoaded = true; // he is hidden until there is ground below him
  uint32_t m_uCurRunSoundHandler = kNone;
  std::unique_ptr<CSoul> m_goal;
  Ref<CBiology> m_sought;
  Vector2 m_soughtAt; // where his walk led then
  CEnmity m_Enmity;
};

} // namespace orvane
