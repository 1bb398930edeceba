/*
 * Keeps a list of auras, one for each pair of owner and id, each with the creatures it holds, and
 * tells the CreatureFight of those creatures when they come in or leave. AddElement takes in
 * whoever is near, CheckTargetsByMove takes in a creature that has walked into reach, and Update,
 * at intervals, lets go of those who are gone or out of reach. Whoever enters passes Reaches first
 * and then Take.
 */
#include "game/world/fight/auras_mgr.h"

#include "engine/config/globle_config.h"
#include "engine/core/math_ex.h"
#include "game/tables/effect_tables.h"
#include "game/world/creature/visible_biology.h"
#include "game/world/effects/game_effect_mgr.h"
#include "game/world/fight/creature_fight.h"
#include "game/world/registry/area.h"

#include <algorithm>
#include <cmath>

namespace orvane {

// --- One aura ---

const CAurasPair* GameAurasMgr::AurasElement::Row() const { return CAurasTable::GetAuras(id, level); }

// A rectangle lies along the axes of the world, whatever way its owner looks. One without a shape reaches nobody.
bool GameAurasMgr::AurasElement::Reaches(const CBiology& creature) const {
  const CAurasPair* row = Row();
  if (!row || !owner) return false;
  const Vector3 away = creature.GetPos() - owner->GetPos();
  // Height plays no part, only x and z. A radius above 0 wins over the rectangle; without one, a
  // width of 4 and a height of 6 reach 2 to each side along x and 3 along z.
  const float radius = row->m_fCircleRadius;
  if (radius <= 0)
    return row->m_fRectWidth != 0 && row->m_fRectHeight != 0 && std::fabs(away.x) <= row->m_fRectWidth / 2 &&
           std::fabs(away.z) <= row->m_fRectHeight / 2;
  if (away.x * away.x + away.z * away.z > radius * radius) return false;
  // An angle of 0, or of 360 and more, means the full circle.
  const bool isFan = row->m_fAngle > 0 && row->m_fAngle < 360;
  return !isFan ||
         MathEx::InFanSector(owner->GetPos(), owner->GetRotate(), radius, row->m_fAngle, creature.GetPos(), false);
}

bool GameAurasMgr::AurasElement::Holds(const CBiology& creature) const {
  return std::ranges::any_of(targets, [&](const Ref<CBiology>& target) { return target.Get() == &creature; });
}

// Whom it may work on at all, by the kind of its targets.
static bool IsValidTarget(const CBiology& owner, const CBiology& creature, enumCastTarget kind) {
  switch (kind) {
  case casttarget_me: return &owner == &creature;
  case casttarget_friendlive:
  case casttarget_enemylive: return false; // only the server tells friend from enemy
  case casttarget_enemycorpse:
    return !owner.IsDied() || owner.GetCampId() < 1 || owner.GetCampId() != creature.GetCampId();
  default: return true;
  }
}

// Uses owner and Row() unchecked, so call it only after Reaches has said yes, which proves both. A
// creature already held is not listed twice but still gets AddAuras, so that a raised level gets
// through to it.
void GameAurasMgr::AurasElement::Take(CBiology& creature) {
  if (!IsValidTarget(*owner, creature, Row()->m_eCastTargetType)) return;
  if (!Holds(creature)) targets.emplace_back(&creature);
  if (CreatureFight* fight = creature.Fight()) fight->AddAuras(creature, id, level);
}

// Tells only the creature's fight; taking the target off the list is left to the caller. A target
// that no longer exists is passed over.
void GameAurasMgr::AurasElement::Drop(const AurasElement& element, const Ref<CBiology>& target) {
  if (CreatureFight* fight = target ? target->Fight() : nullptr) fight->DelAuras(*target, element.id);
}

// --- All of them ---

GameAurasMgr::AurasElement* GameAurasMgr::Find(const CBiology& owner, uint16_t id) {
  const auto found = std::ranges::find_if(
      m_mapAuras, [&](const AurasElement& element) { return element.owner.Get() == &owner && element.id == id; });
  return found == m_mapAuras.end() ? nullptr : &*found;
}

bool GameAurasMgr::AddElement(CBiology& owner, uint16_t shAurasId, uint16_t shAurasLevel) {
  const CAurasPair* row = shAurasId ? CAurasTable::GetAuras(shAurasId, shAurasLevel) : nullptr;
  if (!row) return false;
  AurasElement* element = Find(owner, shAurasId);
  // The same or a lower level changes nothing, yet counts as success.
  if (element && element->level >= shAurasLevel) return true;
  // element points into m_mapAuras from here on, so nothing called below may add or remove an
  // aura.
  if (!element) element = &m_mapAuras.emplace_back(AurasElement{&owner, shAurasId, 0, {}});
  element->level = shAurasLevel;

  // The smallest circle around the whole shape, used for a rough search: a rectangle of 6 by 8 has
  // a diagonal of 10 and so a reach of 5. Reaches then decides exactly.
  const float reach = std::max(row->m_fCircleRadius, std::hypot(row->m_fRectWidth, row->m_fRectHeight) / 2);
  std::vector<CBiology*> near;
  FindInArea(Area::Circle(owner.GetPos(), reach), near);
  // The list starts anew. Those still in reach are not dropped, only left off it until the loop
  // over near takes them again.
  for (const Ref<CBiology>& old : std::exchange(element->targets, {}))
    if (!old || !element->Reaches(*old)) AurasElement::Drop(*element, old);
  for (CBiology* creature : near)
    if (element->Reaches(*creature)) element->Take(*creature);
  const float size = row->m_fCircleRadius / GlobleConfig::EffectScalRate;
  CVisibleBiology* figure = owner.Figure();
  if (figure && row->m_nEffectID > 0)
    GameEffectMgr::GetInstance().CreateBindEffect(static_cast<uint32_t>(row->m_nEffectID), *figure, 0, size, size);
  return true;
}

bool GameAurasMgr::DelElement(const CBiology& owner, uint16_t shAurasId) {
  const AurasElement* element = Find(owner, shAurasId);
  if (!element) return false;
  // The copy is needed because the erase destroys what element points to, while the targets must
  // still be told. They are told when the aura is already off the list.
  const AurasElement gone = *element;
  m_mapAuras.erase(m_mapAuras.begin() + (element - m_mapAuras.data()));
  for (const Ref<CBiology>& target : gone.targets) AurasElement::Drop(gone, target);
  return true;
}

void GameAurasMgr::Update(float fTime) {
  if (fTime - m_fUpdateCheckTime < GlobleConfig::Delay_check_auras_time) return;
  m_fUpdateCheckTime = fTime;
  // Auras whose owner no longer exists go first, with a word to all they held.
  std::erase_if(m_mapAuras, [](const AurasElement& element) {
    if (element.owner) return false;
    for (const Ref<CBiology>& target : element.targets) AurasElement::Drop(element, target);
    return true;
  });
  for (AurasElement& element : m_mapAuras)
    std::erase_if(element.targets, [&](const Ref<CBiology>& target) {
      // An empty reference counts as having left, so the list does not fill up with creatures that
      // are gone.
      if (target && element.Reaches(*target)) return false;
      AurasElement::Drop(element, target);
      return true;
    });
}

void GameAurasMgr::CheckTargetsByMove(CBiology& creature) {
  for (AurasElement& element : m_mapAuras)
    if (element.owner.Get() != &creature && !element.Holds(creature) && element.Reaches(creature))
      element.Take(creature);
}

} // namespace orvane
