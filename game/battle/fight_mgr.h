// Replays a battle as the server decided it: at its time, each turn of MainBattleData makes its fighter strike on the
// battle screen. When none is left, the result follows.
#pragma once
#include "engine/core/singleton.h"
#include "game/battle/battle_window.h"
#include "net/records/battle.h"
#include "platform/single_instance.h"

#include <cstdint>
#include <map>
#include <string>

namespace orvane {

struct CItemStatus;

enum eFightState : int32_t { eFight_CDTime, eFight_BeginReady, eFight_Fight, eFight_EndReady };

class GameFightMgr : public Singleton {
public:
  GameFightMgr() : Singleton(true) {}
  static GameFightMgr& GetInstance() { return SingleInstance<GameFightMgr>(); }

  void SetCurFightState(eFightState state) { m_eState = state; }
  bool IsFight() const { return m_eState == eFight_Fight; }
  void EndFight();
  void ProcessFight(); // what is due by now
  void SingletonUpdate(const FrameTime& time) override;
  void SingletonAfterUpdate(const FrameTime& time) override;

  // What the hero won while his player was away, told by how he did on his map.
  void CheckOutLineFightReward() const;

private:
  using Found = MainBattleLogic::Found;
  // Marks of heavenly books and divine weapons. An action of the marked one takes 1 away from some; others go at once.
  struct Mark {
    int32_t status = 0, count = 0;
  };
  struct Effect;
  static const Effect* FindEffect(int32_t code);

  bool StartClock();
  void Play(const AttackData& turn);
  void Announce(const AttackData& turn, const Found& actor);
  void ShowOwnEffects(const AttackData& turn, const Found& actor);
  void PassMarks(const Found& actor);
  void Hit(const AttackData& turn, const AttackTargetInfo& hit, const Found& actor, std::string& move);
  void Suffer(uint16_t skill, const AttackTargetInfo& hit, const Found& target) const;
  void ShowTargetStatuses(uint16_t skillId, const AttackTargetInfo& hit, const Found& target) const;
  void ShowMove(int32_t code, const Found& target, const Found& actor, const std::string& move);
  void ShowFightStatusInfo(const CItemStatus& status, const Found& who) const;

  MainBattleLogic* m_screen = nullptr; // within a step
  eFightState m_eState = eFight_CDTime;
  bool Inited = false; // the clock of the battle runs
  double FightStartTime = 0;
  std::map<uint64_t, std::vector<Mark>> m_marks; // by fighter
};

} // namespace orvane
