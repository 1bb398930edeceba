// An opponent who looks like a player and fights by himself: he goes for the local hero with the skills of his sect.
#pragma once
#include "game/world/player/player.h"

namespace orvane {

class CPlayerRobotMonster : public CPlayer {
public:
  explicit CPlayerRobotMonster(uint64_t id);

  void SetHp(int64_t hp) override; // without a limit
  void AutoExecuteAI(StateID fromId, float fTime, float fDTime) override;
  bool AddDamageResult(const SAttTargetDamResult& result) override; // one of each attacker for a moment
  bool IsValidAttack(const CBiology* target) const override;

private:
  void Thinking(StateID fromId, float fTime);
  uint32_t UseSkill() const; // one of his, by chance; 0 when his sect has none
  void Cast(uint32_t skill, const CBiology& target);
  void Approach(const CBiology& target, float range);
};

} // namespace orvane
