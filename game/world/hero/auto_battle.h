// The hero fights by himself: on maps that are his alone he strikes whom he reaches, and with automatic battle on he
// also looks for enemies, uses his skills in turn, and follows the route of the map.
//
// Whoever leads such a map says so here, see m_bIsExtypeMap. The variant without a server does.
#pragma once
#include "game/tables/skill_tables.h"
#include "game/world/creature/biology.h"

#include <optional>
#include <vector>

namespace orvane {

class Area;
class HeroBody;

class AutoBattle {
public:
  explicit AutoBattle(HeroBody& hero) : m_hero(hero) {}
  ~AutoBattle() { SetAutoBattle(false); }
  AutoBattle(const AutoBattle&) = delete;
  AutoBattle& operator=(const AutoBattle&) = delete;

  bool m_bIsExtypeMap = false;                 // the map is the hero's alone
  bool m_bDoneClientAIFB = false;              // and all its enemies are beaten
  std::optional<CPartDamge> m_WantToPartDamge; // where he looks for enemies; without it he finds none
  std::vector<uint32_t> m_lstAutoBattleSkills; // in their turn
  std::vector<Vector2> m_qNavPoint;            // the route of the map,
  void FillNavPointInfo(int32_t map);          // when he goes there
  const std::vector<Ref<CBiology>>& WantToLockTargets() const { return m_lstWantToLockTarget; }

  void SetAutoBattle(bool on);
  bool IsAutoBattle() const { return mbAutoBattle; }

  void Update(float fElsp);                // each frame
  bool Process(StateID from, float fElsp); // nobody sends him: false when there is nothing to fight
  bool StrikesBackOnWay();
  bool CheckAndCastAssaultSkill(); // a leap at his target, for those who can
  bool Leads() const { return mbAutoBattle && m_bIsExtypeMap; }

  // The enemy that he would strike: nearer than the range in front of him, or all around.
  enum Search { InFront, AllAround };
  CBiology* GetWantToLockTarget(float range, Search search);
  bool CanStrike(const CBiology& target) const;

  // --- Whom he turns to next: lock_target.cpp ---
  bool UpdateWantToLockTarget(); // as the settings say; false when he stays with the one he has
  // Whom the skill would strike there: the nearest to him, no more than it takes.
  std::vector<CBiology*> GetSkillTargets(const Area& area, uint32_t skill) const;

private:
  bool SelectRightTarget();
  CBiology* SearchAndMoveToTarget(float search, float reach, bool evenIfBusy);
  bool MoveNextNavigator();
  bool IsNeedAutoAttack(float fElsp);
  bool InComboeTime(float fElsp);
  uint32_t NextSkill() const; // 0 for none
  bool UseNextSkill();
  CBiology* FindBestMonster() const;

  HeroBody& m_hero;
  bool mbAutoBattle = false;
  std::vector<Ref<CBiology>> m_lstWantToLockTarget;
  size_t m_curAutoSkillIndex = 0;
  bool m_bApplyStepNormalAttack = false; // the next blow is ordered already
  float m_CheckTargetsHoldTime = 0, m_ContnectComboeHoldTime = 0, m_fHoldTime_FromMoveToAuto = 0;
  int32_t tmpmaxRoute = 0; // of way searches, which may be as long as they like meanwhile
  bool m_bCanMoveToNextNavigator = true;
};

} // namespace orvane
