// The mind of a monster that no server leads: it turns on whom it minds most, walks up to him, uses its skills, and
// goes home when he is dead. It thinks whenever it has stood for a while.
#pragma once
#include "platform/math.h"

#include <cstdint>

namespace orvane {

class CBiology;
class CMonster;

class MonsterAI {
public:
  static constexpr float kBlade = 1.4f; // from how far one strikes: slim fighters would stand within each other

  MonsterAI(CMonster& self, Vector2 home) : m_self(self), m_VecBornPos(home) {}
  bool m_bStopThinking = false;

  void Update(float fElsp); // it forgets
  void Thinking(float fTime);
  bool HasArrived() const; // it walks no further after its target
  bool GoHome();           // false while its target lives

private:
  void ChooseTarget();
  void GiveUp(CBiology& target);
  void Approach(CBiology& target);
  bool MakeRoom(const CBiology& target); // true: they stood within each other, and it steps aside
  void UseSkill(CBiology& target);
  float Reach() const;
  float DistanceHome() const; // squared
  void StandAtHome();

  CMonster& m_self;
  Vector2 m_VecBornPos; // x and z
  uint64_t m_nMaxEnmity = 0, m_nLastMaxEnmity = 0;
  bool m_makesRoom = false; // with its present walk
};

} // namespace orvane
