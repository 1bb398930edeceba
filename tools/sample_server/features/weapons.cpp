// Divine weapons: which one goes to battle, what they grow by, and the forge.
#include "game/tables/weapon_tables.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "platform/random.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

static constexpr int32_t kOre = 118, kFineOre = 119, kIron = 120, kWashingStone = 121; // currencies

static SWeaponData& WeaponsOf(SamplePlayer& player) { return RecordOf(player).sWeaponData; }

static bool Raise(SamplePlayer& player, SWeaponTemplate& weapon, const CWeaponPair& row) {
  const auto* next = CWeaponLevelTable::GetWeaponLevelPair(weapon.ustLevel + 1);
  if (!next || !PayThing(player, kIron, next->GetLevelUpNeedCountByQuality(row.m_nQuality))) return false;
  weapon.ustLevel++;
  return true;
}

static bool AddStar(SWeaponTemplate& weapon) {
  const auto* next = CWeaponStarTable::GetWeaponStarByIDAndStar(weapon.byID, static_cast<uint8_t>(weapon.byStar + 1));
  if (!next || weapon.nDebris < next->m_nStarNeedDebris) return false;
  weapon.nDebris -= next->m_nStarNeedDebris;
  weapon.byStar++;
  return true;
}

static void Change(SamplePlayer& player, const Msg_C_S_Req_WeaponTemplate& request) {
  SWeaponData& weapons = WeaponsOf(player);
  const uint8_t wanted = request.byType == WeaponTemplate_Exchange ? request.byTargetID : request.byID;
  const CWeaponPair* row = CWeaponTable::GetWeaponPair(wanted);
  const bool forBattle = request.byType >= WeaponTemplate_UpBattle;
  if (wanted < 1 || wanted > weapons.sTemplate.size() || !row) return player.Refuse("there is no such weapon");
  SWeaponTemplate& weapon = weapons.sTemplate[wanted - 1u];
  if (request.byType != WeaponTemplate_Composite && !weapon.IsActivate())
    return player.Refuse("nobody does that with this weapon");
  if (forBattle) {
    weapons.bySelectID = request.byType == WeaponTemplate_DownBattle ? uint8_t{0} : wanted;
    return Tell<Msg_S_C_Ack_Weapon_Equip>(player, weapons.bySelectID);
  }
  bool isDone = true;
  switch (request.byType) {
  case WeaponTemplate_Composite:
    if (!weapon.IsActivate()) weapon.byID = wanted, weapon.ustLevel = 1;
    break;
  case WeaponTemplate_UpLevel: isDone = Raise(player, weapon, *row); break;
  case WeaponTemplate_UpStar: isDone = AddStar(weapon); break;
  case WeaponTemplate_Rebirth:
    for (; weapon.ustLevel > 1; weapon.ustLevel--)
      if (const auto* level = CWeaponLevelTable::GetWeaponLevelPair(weapon.ustLevel))
        GiveThing(player, kIron, level->GetLevelUpNeedCountByQuality(row->m_nQuality));
    break;
  }
  Tell<Msg_S_C_Ack_Weapon_Template>(player, wanted, isDone ? request.byType : uint8_t{WeaponTemplate_Normal}, weapon);
}

// All entries but the locked ones are drawn anew.
static void Wash(SamplePlayer& player, const Msg_C_S_Req_Weapon_Refined& request) {
  SWeaponData& weapons = WeaponsOf(player);
  if (request.byID < 1 || request.byID > weapons.sTemplate.size() || weapons.sTemplate[request.byID - 1u].IsNull())
    return player.Refuse("he has no such weapon");
  SWeaponTemplate& weapon = weapons.sTemplate[request.byID - 1u];
  if (PayThing(player, kWashingStone, 1)) {
    weapon.nRefinedCount++;
    for (size_t i = 0; i < weapon.sWeaponPro.size(); i++)
      if (request.byLockIndex[i] == 0)
        weapon.sWeaponPro[i] = {Random::Range(50, 400), 1, Random::Range(5, 60), 2, Random::Range(5, 60)};
  }
  Tell<Msg_S_C_Ack_Weapon_Template>(player, request.byID, WeaponTemplate_Normal, weapon);
}

static void Forge(SamplePlayer& player, const Msg_C_S_Req_Weapon_Forge& request) {
  constexpr int32_t kGain = 10;
  constexpr uint16_t kWeapon = 1; // among the kinds of rewards
  SWeaponData& weapons = WeaponsOf(player);
  const int count = std::clamp<int>(request.byCount, 1, eHDCfg_WeaponForge_Max);
  const int32_t ore = request.byType == ForgeType_Advanced ? kFineOre : kOre;
  Msg_S_C_Ack_Weapon_ForgeReward reward;
  if (PayThing(player, ore, count)) {
    weapons.nForgeCount += count;
    weapons.nForgeExp += kGain * count;
    for (const auto* row = CWeaponForgeTable::GetWeaponForgePair(weapons.byForgeLevel + 1);
         row && weapons.nForgeExp >= row->m_nUpLevelExp;
         row = CWeaponForgeTable::GetWeaponForgePair(weapons.byForgeLevel + 1)) {
      weapons.nForgeExp -= row->m_nUpLevelExp;
      weapons.byForgeLevel++;
    }
    for (int i = 0; i < count; i++) {
      SWeaponTemplate& weapon = weapons.sTemplate[0];
      const bool isPiece = i % 3 == 2;
      const auto thing = static_cast<uint16_t>(isPiece ? weapon.byID : kIron);
      reward.sReward.Set(i, {isPiece ? kWeapon : uint16_t{0}, thing, 2});
      if (isPiece)
        weapon.nDebris += 2;
      else
        GiveThing(player, kIron, 2);
    }
    Tell<Msg_S_C_Ack_Weapon_Template>(player, 1, WeaponTemplate_Normal, weapons.sTemplate[0]);
  }
  Tell<Msg_S_C_Ack_Weapon_Forge>(player, weapons.byForgeLevel, weapons.nForgeExp, weapons.nForgeCount);
  player.Send(reward);
}

SampleFeature WeaponsFeature() { return {{Answer(Change), Answer(Wash), Answer(Forge)}}; }

} // namespace orvane
