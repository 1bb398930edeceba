/*
 * Keeps the client's picture of a creature's fight values. Statuses, auras and the server's
 * changes all end in m_FightInfo, and after a change of statuses or auras the values that depend
 * on them are worked out again. ApplyAttrs also passes changes on to the creature itself, through
 * one table for players and another for monsters and scene items. Effect handles are kept for each
 * aura, so each call must bring the same creature.
 */
#include "game/world/fight/creature_fight.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "engine/core/number.h"
#include "game/tables/effect_tables.h"
#include "game/tables/item_detail.h"
#include "game/world/creature/biology.h"
#include "game/world/effects/creature_effects.h"
#include "game/world/player/player.h"
#include "game/world/registry/biologies.h"
#include "platform/clock.h"

namespace orvane {

// --- Statuses ---

bool CreatureFight::AddStatus(CBiology& creature, int32_t nStatusID, int32_t nStatusLevel, const CBiology& master) {
  const CItemStatus* status = CItemDetail::GetTheItemDetail().GetStatus(nStatusID, nStatusLevel);
  if (creature.IsDied() || !status || (status->bAvail && &master != &creature))
    return false; // good ones it gives itself
  // The time is handed over in milliseconds, 12.5 becoming 12500. A negative database ID is raised
  // to 0 first, as the cast would turn -1 into 4294967295.
  const bool added = m_cFightStatus.ApplyStatus({.statusID = nStatusID,
                                                 .level = nStatusLevel,
                                                 .masterID = master.GetUid(),
                                                 .nowMs = Saturate<uint32_t>(Clock::GetInstance().RealTime() * 1000),
                                                 .playerDBID = static_cast<uint32_t>(std::max(creature.GetDBid(), 0))});
  if (added) ApplyStatusAttr();
  return added;
}

void CreatureFight::CheckStatuses(float fTime) {
  // The attributes are worked out again only when a status has really ended; without any statuses
  // not even the times are checked.
  if (m_cFightStatus.GetEnableStatusNum() > 0 && m_cFightStatus.CheckStatusClear(fTime)) ApplyStatusAttr();
}

// No status of the client's adds to an attribute; what the server had put there goes.
void CreatureFight::ApplyStatusAttr() {
  // The layer has to be emptied before UpdateFinal, or the totals would still contain it.
  ClearLayer(m_FightInfo.m_sFightLV2, DataFlag_status);
  UpdateFinal(m_FightInfo.m_sFightLV2);
}

// --- Auras ---

bool CreatureFight::AddAuras(CBiology& creature, uint16_t shAurasId, uint16_t shAurasLevel) {
  if (creature.IsDied()) return false;
  const bool changed = m_cFightAuras.ApplyAuras(shAurasId, shAurasLevel);
  if (changed) m_cFightAuras.ApplyAurasAttr(m_FightInfo);
  // The effect is looked up at level 1 whatever level the aura has, so a raised level keeps the
  // effect that is already there. This part runs even when ApplyAuras changed nothing.
  const CAurasPair* row = CAurasTable::GetAuras(shAurasId, 1);
  if (row && row->m_nTargetEffectID > 0 && m_cFightAuras.Has(shAurasId) && !m_dicAurasEffectID.contains(shAurasId))
    m_dicAurasEffectID[shAurasId] = CreatureEffects::Bind(static_cast<uint32_t>(row->m_nTargetEffectID), creature);
  return changed;
}

bool CreatureFight::DelAuras(CBiology& creature, uint16_t shAurasId) {
  // Comes before the question whether the creature is dead, so that a dead one loses the effect
  // too, though its attributes are left alone. The true also removes effects that would end by
  // themselves.
  if (const auto effect = m_dicAurasEffectID.extract(shAurasId); effect && effect.mapped())
    CreatureEffects::Delete(effect.mapped(), true);
  if (creature.IsDied() || !m_cFightAuras.DelAuras(shAurasId)) return false;
  m_cFightAuras.ApplyAurasAttr(m_FightInfo);
  return true;
}

// --- Attributes from the server ---

namespace {
struct FightRow {
  BiologyPropID attribute;
  void (*change)(CBiology& creature, const SCharAttrChangeUnionData& value);
};
} // namespace

// Keeps the lower 32 bits: 4294967297 would become 1.
static int32_t Low(const SCharAttrChangeUnionData& value) { return static_cast<int32_t>(value.i64Value); }
// Takes the value as the new amount, not as a difference. That holds for healing, drugs and skill
// costs too, which share this function: a CharAttr_HPHeal of 500 sets 500 and does not add it.
static void Hp(CBiology& creature, const SCharAttrChangeUnionData& value) {
  if (GlobleConfig::m_bLogKeyAction && creature.IsBaseMonster())
    DebugCustom::LogWarning("直接设置血量为" + std::to_string(Low(value)) + " ID " + std::to_string(creature.GetUid()));
  creature.SetHp(Low(value));
}
static void MaxHp(CBiology& creature, const SCharAttrChangeUnionData& value) { creature.SetMaxHp(Low(value)); }
static void Mp(CBiology& creature, const SCharAttrChangeUnionData& value) {
  // Only a CPlayer has these points here; for any other creature the change is passed over.
  if (CPlayer* player = creature.Player()) player->SetMp(Low(value));
}
static void MaxMp(CBiology& creature, const SCharAttrChangeUnionData& value) {
  if (CPlayer* player = creature.Player()) player->SetMaxMp(Low(value));
}
static void Dies(CBiology& creature, const SCharAttrChangeUnionData&) { creature.OnDead(); }
static void Lives(CBiology& creature, const SCharAttrChangeUnionData&) { creature.OnLive(); }
static void Level(CBiology& creature, const SCharAttrChangeUnionData& value) { creature.SetLevel(Low(value)); }
static void AttackRate(CBiology& creature, const SCharAttrChangeUnionData& value) {
  if (CreatureFight* fight = creature.Fight()) fight->m_FightInfo.m_sFightLV2.sAttSpeed.nbase = Low(value);
}
// Reads fValue where the others read i64Value, and halves the converted speed: 10 becomes 5.
static void MoveRate(CBiology& creature, const SCharAttrChangeUnionData& value) {
  creature.SetMoveSpeed(static_cast<float>(GetChangeClientMove(value.fValue) / 2));
}

// The hero's money, skills and the like are in his record, see CharacterValues.
static constexpr FightRow kOfPlayers[] = {
    {CharAttr_HP, Hp},          {CharAttr_HPMax, MaxHp},    {CharAttr_MP, Mp},
    {CharAttr_MPMax, MaxMp},    {CharAttr_HPHeal, Hp},      {CharAttr_HPRestoreEatDrug, Hp},
    {CharAttr_SkillHPCost, Hp}, {CharAttr_SkillMPCost, Mp}, {CharAttr_NormalAttackRate, AttackRate},
    {CharAttr_Death, Dies},     {CharAttr_Relive, Lives},
};
// Serves scene items as well. There is no row for death or revival, so CharAttr_Death does not
// call OnDead for a monster here.
static constexpr FightRow kOfMonsters[] = {
    {CharAttr_HP, Hp},
    {CharAttr_HPMax, MaxHp},
    {CharAttr_Level, Level},
    {CharAttr_MoveRate, MoveRate},
};

void ApplyAttrs(CBiology& creature, std::span<const SCharAttrChange> changes) {
  const bool isPlayer = creature.IsPlayer();
  // Creatures of any other kind are left entirely alone, their fight values included.
  if (!isPlayer && !creature.IsBaseMonster() && !creature.IsSceneItem()) return;
  const std::span<const FightRow> rows = isPlayer ? std::span<const FightRow>(kOfPlayers) : kOfMonsters;
  // Changes take effect in the order in which they came. Each goes into the fight values first, so
  // a function from the table, such as the one that calls OnDead, finds them up to date. An
  // attribute without a row stops after that first step.
  for (const SCharAttrChange& change : changes) {
    if (CreatureFight* fight = creature.Fight())
      SetAttribute(fight->m_FightInfo.m_sFightLV2, FindLV2AttrByProID(change.ustWhichAttr), change.data);
    for (const FightRow& row : rows)
      if (row.attribute == change.ustWhichAttr) row.change(creature, change.data);
  }
}

} // namespace orvane
