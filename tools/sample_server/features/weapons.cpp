// Divine weapons: which one goes to battle, what they grow by, and the forge.
#include "game/data/system_common.h"
#include "game/features/weapons/weapon_data.h"
#include "game/tables/weapon_tables.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "platform/random.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/tell.h"

#include <algorithm>
#include <map>
#include <set>

namespace orvane {

static constexpr int32_t kOre = 118, kFineOre = 119, kIron = 120, kWashingStone = 121, kLockCrystal = 122; // currencies

static SWeaponData& WeaponsOf(SamplePlayer& player) { return RecordOf(player).sWeaponData; }

static void Tell(SamplePlayer& player, uint8_t weapon, uint8_t change) {
  Tell<Msg_S_C_Ack_Weapon_Template>(player, weapon, change, WeaponsOf(player).sTemplate[weapon - 1u]);
}

static bool Compose(SWeaponTemplate& weapon, const CWeaponPair& row) {
  const int32_t needed = SystemCommon::Instance().GetWeaponNeedDebris(row.m_nQuality);
  if (weapon.IsActivate() || weapon.nDebris < needed) return false;
  weapon.nDebris -= needed;
  weapon.byID = static_cast<uint8_t>(row.m_nID);
  weapon.ustLevel = 1;
  return true;
}

static bool Raise(SamplePlayer& player, SWeaponTemplate& weapon, const CWeaponPair& row) {
  const auto* level = CWeaponLevelTable::GetWeaponLevelPair(weapon.ustLevel);
  if (!level || !CWeaponLevelTable::GetWeaponLevelPair(weapon.ustLevel + 1) ||
      !PayThing(player, kIron, level->GetLevelUpNeedCountByQuality(row.m_nQuality)))
    return false;
  weapon.ustLevel++;
  return true;
}

// Answers the iron that its levels have cost.
static int64_t GoBackToFirstLevel(SWeaponTemplate& weapon, const CWeaponPair& row) {
  int64_t iron = 0;
  while (weapon.ustLevel > 1)
    if (const auto* level = CWeaponLevelTable::GetWeaponLevelPair(--weapon.ustLevel))
      iron += level->GetLevelUpNeedCountByQuality(row.m_nQuality);
  return iron;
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
  case WeaponTemplate_Composite: isDone = Compose(weapon, *row); break;
  case WeaponTemplate_UpLevel: isDone = Raise(player, weapon, *row); break;
  case WeaponTemplate_UpStar: isDone = AddStar(weapon); break;
  case WeaponTemplate_Rebirth: GiveThing(player, kIron, GoBackToFirstLevel(weapon, *row)); break;
  }
  Tell(player, wanted, isDone ? request.byType : uint8_t{WeaponTemplate_Normal});
}

// --- Refining ---

static SWeaponPro DrawEntry() {
  static constexpr uint8_t kTypes[] = {1, 2, 4, 5, 6, 7, 8}; // life is in every entry
  const auto type = [] { return kTypes[Random::Range(0, static_cast<int32_t>(std::size(kTypes)))]; };
  const int32_t life = Random::Range(10, 121); // its grade goes by that, and so does the rest
  return {life, type(), life * Random::Range(3, 7), type(), life * Random::Range(3, 7)};
}

// All entries but the locked ones are drawn anew.
static void Wash(SamplePlayer& player, const Msg_C_S_Req_Weapon_Refined& request) {
  constexpr int32_t kFirstLevel = 50;
  SWeaponData& weapons = WeaponsOf(player);
  const CWeaponPair* row = CWeaponTable::GetWeaponPair(request.byID);
  if (request.byID < 1 || request.byID > weapons.sTemplate.size() || !row ||
      weapons.sTemplate[request.byID - 1u].ustLevel < kFirstLevel)
    return player.Refuse("he has no such weapon, or it is not refined yet");
  const SystemCommon& settings = SystemCommon::Instance();
  const auto count = static_cast<size_t>(settings.GetWeaponEntryByQuality(row->m_nQuality));
  const int64_t locked = std::ranges::count(request.byLockIndex, 1);
  SWeaponTemplate& weapon = weapons.sTemplate[request.byID - 1u];
  if (CountThing(player, kLockCrystal) >= locked &&
      PayThing(player, kWashingStone, settings.m_nWeaponRefinedNeedCount)) {
    PayThing(player, kLockCrystal, locked);
    weapon.nRefinedCount++;
    for (size_t i = 0; i < std::min(count, weapon.sWeaponPro.size()); i++)
      if (request.byLockIndex[i] == 0) weapon.sWeaponPro[i] = DrawEntry();
  }
  Tell(player, request.byID, WeaponTemplate_Normal);
}

// --- The forge ---

namespace {

// What comes out of the fire.
struct Forged {
  SamplePlayer& player;
  std::set<uint8_t> weapons = {}; // whose fragments are among it
  std::map<int32_t, int32_t> things = {};
  Msg_S_C_Ack_Weapon_ForgeReward reward = {};
  int count = 0;

  void AddFragments(uint8_t weapon, int32_t pieces) {
    WeaponsOf(player).sTemplate[weapon - 1u].nDebris += pieces;
    weapons.insert(weapon);
    reward.sReward.Set(count++, {ForgeResultType_Debris, weapon, static_cast<uint32_t>(pieces)});
  }
  void AddThing(int32_t thing, int32_t pieces) {
    things[thing] += pieces;
    reward.sReward.Set(count++, {ForgeResultType_Item, static_cast<uint16_t>(thing), static_cast<uint32_t>(pieces)});
  }
  void Tell() {
    for (const auto& [thing, pieces] : things) GiveThing(player, thing, pieces);
    for (const uint8_t weapon : weapons) orvane::Tell(player, weapon, WeaponTemplate_Normal);
    const SWeaponData& forge = WeaponsOf(player);
    orvane::Tell<Msg_S_C_Ack_Weapon_Forge>(player, forge.byForgeLevel, forge.nForgeExp, forge.nForgeCount);
    if (count > 0) player.Send(reward);
  }
};

} // namespace

static uint8_t AnyWeapon(int32_t leastQuality) {
  std::vector<uint8_t> ids;
  for (const CWeaponPair& row : CWeaponTable::Rows())
    if (row.m_nQuality >= leastQuality) ids.push_back(static_cast<uint8_t>(row.m_nID));
  return ids.empty() ? uint8_t{1} : ids[static_cast<size_t>(Random::Range(0, static_cast<int32_t>(ids.size())))];
}

// The chances are those that the table tells the player.
static void ForgeOnce(Forged& forged, int32_t level, bool isAdvanced) {
  const int32_t fragments = 27 + 3 * level, crystals = 4 + level, stones = 15, times = isAdvanced ? 2 : 1;
  const int32_t chance = Random::Range(0, 100);
  if (chance < fragments)
    forged.AddFragments(AnyWeapon(0), times * Random::Range(1, 2 + (level + 2) / 3));
  else if (chance < fragments + crystals)
    forged.AddThing(kLockCrystal, times);
  else if (chance < fragments + crystals + stones)
    forged.AddThing(kWashingStone, times);
  else
    forged.AddThing(kIron, times * std::min(2 + level, 10));
}

static void Learn(SWeaponData& forge, int32_t experience) {
  forge.nForgeExp += experience;
  forge.byForgeLevel = std::max<uint8_t>(forge.byForgeLevel, 1);
  for (const auto* row = CWeaponForgeTable::GetWeaponForgePair(forge.byForgeLevel);
       row && row->m_nUpLevelExp > 0 && forge.nForgeExp >= row->m_nUpLevelExp;
       row = CWeaponForgeTable::GetWeaponForgePair(forge.byForgeLevel)) {
    forge.nForgeExp -= row->m_nUpLevelExp;
    forge.byForgeLevel++;
  }
}

static void Forge(SamplePlayer& player, const Msg_C_S_Req_Weapon_Forge& request) {
  constexpr int32_t kExchange = 10, kGain = 10;
  SWeaponData& forge = WeaponsOf(player);
  Forged forged{player};
  if (request.byType == ForgeType_Exchange) {
    if (forge.nForgeCount < kExchange) return player.Refuse("he has not forged often enough");
    forge.nForgeCount -= kExchange;
    forged.AddFragments(AnyWeapon(5), 10);
    forged.AddThing(kLockCrystal, 3);
    return forged.Tell();
  }
  const bool isAdvanced = request.byType == ForgeType_Advanced;
  const int32_t ore = isAdvanced ? kFineOre : kOre;
  const auto count = static_cast<int32_t>(std::min<int64_t>({request.byCount, CountThing(player, ore), kExchange}));
  if (count > 0) PayThing(player, ore, count);
  for (int32_t i = 0; i < count; i++) ForgeOnce(forged, std::max<int32_t>(forge.byForgeLevel, 1), isAdvanced);
  forge.nForgeCount += count;
  Learn(forge, count * kGain * (isAdvanced ? 2 : 1));
  forged.Tell();
}

SampleFeature WeaponsFeature() { return {{Answer(Change), Answer(Wash), Answer(Forge)}}; }

} // namespace orvane
