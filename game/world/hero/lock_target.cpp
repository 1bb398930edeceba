// Whom the hero turns to next when nobody tells him. The settings choose how: GlobleConfig::AutoBattleLockTarget.
#include "engine/config/globle_config.h"
#include "engine/core/math_ex.h"
#include "game/tables/item_detail.h"
#include "game/world/hero/hero_body.h"
#include "game/world/registry/area.h"
#include "game/world/registry/biologies.h"
#include "game/world/registry/monster_mgr.h"

#include <algorithm>

namespace orvane {

// An unknown skill counts as striking 99. A negative number in the table becomes 0 before the
// cast, since as size_t it would turn into a huge one and limit nothing.
static size_t MostTargets(uint32_t skill) {
  constexpr int32_t kOfUnknown = 99;
  const auto id = static_cast<int32_t>(skill);
  int32_t most = kOfUnknown;
  if (GlobleConfig::LocalVersion) {
    if (const CskillPair* row = CskillTable::GetItemSkillInfo(id, 1)) most = row->m_naoenum;
  } else if (const CItemSkill* row = CItemDetail::GetTheItemDetail().GetSkillByID(id)) {
    most = row->shMaxTargetNum;
  }
  return static_cast<size_t>(std::max(most, 0));
}

// Nearness is measured from the hero, not from the middle of the area. With five to strike and a
// skill for three, the three nearest to him remain, in that order.
std::vector<CBiology*> AutoBattle::GetSkillTargets(const Area& area, uint32_t skill) const {
  std::vector<CBiology*> targets;
  FindInArea(area, targets);
  std::erase_if(targets, [&](const CBiology* target) { return !CanStrike(*target); });
  const auto distance = [&](const CBiology* target) {
    return MathEx::SqrMagnitudeXZ(target->GetPos(), m_hero.GetPos());
  };
  std::ranges::stable_sort(targets, {}, distance);
  // The smaller number is taken because resize would otherwise fill the list up with null
  // pointers.
  targets.resize(std::min(targets.size(), MostTargets(skill)));
  return targets;
}

// A boss, wherever it is; else the one around whom his next skill strikes most, and of those alike the nearest.
CBiology* AutoBattle::FindBestMonster() const {
  const GameMonsterMgr& monsters = GameMonsterMgr::GetInstance();
  const auto isBoss = [](const CBiology& creature) { return creature.IsBoss() && creature.CanBalance(); };
  if (CBiology* boss = monsters.First<CBiology>(isBoss)) return boss;
  const Vector3 here = m_hero.GetPos();
  const float reach = m_WantToPartDamge ? m_WantToPartDamge->fRadius : 0;
  CBiology* best = nullptr;
  std::pair<size_t, float> bestScore;
  monsters.ForEach([&](CBiology& monster) {
    const float distance = MathEx::MagnitudeXZ(monster.GetPos(), here);
    if (!monster.CanBalance() || distance > GlobleConfig::AutoBattleDistance) return;
    // Pairs compare by their first part and then by the second, so the distance is negated to let
    // the nearer win. Three struck at distance 8 beat two at 1, and (3, -4) beats (3, -8).
    const std::pair score(GetSkillTargets(Area::Circle(monster.GetPos(), reach), NextSkill()).size(), -distance);
    // The first candidate has to pass without comparison: its score of (0, -5), say, would lose to
    // the initial (0, 0).
    if (best && score <= bestScore) return;
    best = &monster;
    bestScore = score;
  });
  return best;
}

// False means that the present target cannot be fought, and then it stays as it is. True does not
// promise a target: when the search finds nobody, null is set.
bool AutoBattle::UpdateWantToLockTarget() {
  const auto ahead = [&] { return GetWantToLockTarget(m_WantToPartDamge ? m_WantToPartDamge->fRadius : 0, InFront); };
  CBiology *present = m_hero.Target(), *next = nullptr;
  if (present) {
    next = ahead();
    if (!next && mbAutoBattle) m_hero.FaceTo(present->GetPos());
    if (!present->CanBalance()) return false;
  } else {
    const float distance = GlobleConfig::AutoBattleDistance;
    switch (GlobleConfig::AutoBattleLockTarget) {
    // This search expects the square of the distance, so a limit of 10 is passed as 100.
    case eAutoBattleLockTarget_Nearest: next = FindNearestMonster(m_hero.GetPos(), distance * distance); break;
    case eAutoBattleLockTarget_MaxEnmity: next = FindBiology(m_hero.Enmity()->GetMaxEnmityChar()); break;
    case eAutoBattleLockTarget_Priority: next = FindBestMonster(); break;
    default: next = ahead();
    }
  }
  m_hero.SetTarget(next);
  return true;
}

} // namespace orvane
