// The secret realm: six stages a run, fought by heroes who keep their wounds.
#include "game/data/equip_values.h"
#include "game/data/system_common.h"
#include "game/features/heroes/hero.h"
#include "game/tables/secret_realm_tables.h"
#include "net/messages/mode_replies.h"
#include "net/messages/mode_requests.h"
#include "tools/sample_server/days.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/sample_line_up.h"
#include "tools/sample_server/sample_realm.h"
#include "tools/sample_server/sample_treasures.h"
#include "tools/sample_server/show_text.h"
#include "tools/sample_server/tell.h"

#include <algorithm>

namespace orvane {

namespace {
struct RealmTeam {
  HeroLives heroes;
  static constexpr std::string_view kKeptAs = "realm";
  WIRE(heroes)
};
} // namespace

static SAncientSecretAreaData& RunOf(SamplePlayer& player) { return RecordOf(player).sAncientSecretAreaData; }
static bool IsDone(const SAncientSecretAreaData& run) { return run.byCurrentLevel >= eWZ_MiJing_BarrierMax; }

static void TellRun(SamplePlayer& player) { Tell<Msg_S_C_Ack_AncientSecretArea>(player, RunOf(player)); }

// One more with each stage; a stronger one leads them at each difficulty.
static void PlaceGuards(SAncientSecretAreaData& run) {
  static constexpr int32_t kGuards[] = {1004, 1005, 1006, 1008, 1007}, kLeaders[] = {1007, 9001, 9002};
  run.nMonster = {};
  const int32_t count = std::min<int32_t>(run.byCurrentLevel + 1, run.nMonster.size());
  for (int32_t place = 0; place < count; place++) run.nMonster.Set(place, kGuards[place]);
  if (run.byCurrentLevel + 1 >= eWZ_MiJing_BarrierMax)
    run.nMonster.Set(0, kLeaders[std::clamp<int32_t>(run.byCurrentLayer, 1, 3) - 1]);
}

static void BeginRun(SamplePlayer& player) {
  SAncientSecretAreaData& run = RunOf(player);
  run.byCurrentLevel = run.byBattleLost = 0;
  run.bFightHero = false;
  run.sHero = {};
  run.byCurrentLayer = run.byLayerMax;
  run.byDebuffEffect = static_cast<uint8_t>(run.byDebuffEffect % 3 + 1);
  PlaceGuards(run);
}

static void ShowTeam(SamplePlayer& player) {
  SAncientSecretAreaData& run = RunOf(player);
  run.sHero = {};
  int32_t place = 0;
  for (const auto& [id, life] : player.Part<RealmTeam>().heroes) {
    const TESKHeroInfo* hero = HeroOf(player, id);
    run.sHero.Set(place++, {hero ? hero->ustHeroCsvID : uint16_t{0}, life});
  }
}

// Whoever goes first goes to the end.
static void ChooseTeam(SamplePlayer& player) {
  HeroLives& team = player.Part<RealmTeam>().heroes;
  team.clear();
  for (const TESKHeroInfo& hero : HeroesInLineUp(player))
    team.emplace_back(hero.nOnlyHeroID, CHero(hero).GetFightAttribute(eFightingLV2_sHPMax));
  RunOf(player).bFightHero = true;
  ShowTeam(player);
}

static BattleGains ClearStage(SamplePlayer& player, SAncientSecretAreaData& run) {
  const CMiJing_DifficultyPair* row = CMiJing_DifficultyTable::GetMiJing_DifficultyPair(run.byCurrentLayer);
  const int32_t stage = ++run.byCurrentLevel;
  if (IsDone(run)) run.byThroughLayer = std::max(run.byThroughLayer, run.byCurrentLayer);
  if (!row) return {};
  constexpr int32_t kPoints = 117;
  const auto amount = [stage](const ItemCounts& amounts) {
    const auto* found = amounts.Find(stage);
    return found ? static_cast<int32_t>(*found) : 0;
  };
  const BattleGains gains{amount(row->dicJiFen), amount(row->dicIntegral), row->dicReward[stage - 1]};
  GiveThing(player, kPoints, gains.exp, false); // the client names all of it
  GivePassPoints(player, gains.money);
  GiveTreasureExperience(player, 100 * stage);
  return gains;
}

static void FightStage(SamplePlayer& player) {
  SAncientSecretAreaData& run = RunOf(player);
  if (IsDone(run) || run.byBattleLost) return player.Refuse("there is nobody to fight");
  if (!run.bFightHero) ChooseTeam(player);
  const auto map = static_cast<int32_t>(player.character.otherdataclient_1.sclient0.pos.dwMapID);
  const std::vector<int32_t> guards(run.nMonster.begin(), run.nMonster.end());
  const auto judge = [&](bool won, int32_t) { return won ? ClearStage(player, run) : BattleGains(); };
  run.byBattleLost = !FightMonsters(player, map, guards, judge, &player.Part<RealmTeam>().heroes);
  ShowTeam(player);
  if (!run.byBattleLost) PlaceGuards(run);
}

static void Revive(SamplePlayer& player, bool oneStageDown) {
  SAncientSecretAreaData& run = RunOf(player);
  if (!run.byBattleLost || run.byHasRevivedToday) return; // he pressed twice
  run.byHasRevivedToday = 1;
  run.byBattleLost = 0;
  ChooseTeam(player);
  if (oneStageDown && run.byCurrentLevel > 0) run.byCurrentLevel--;
  PlaceGuards(run);
}

static void Restart(SamplePlayer& player) {
  const SAncientSecretAreaData& run = RunOf(player);
  if (!IsDone(run) && !(run.byBattleLost && run.byHasRevivedToday)) return; // he pressed twice
  if (!PayThing(player, SystemCommon::Instance().m_nMiJing_ResetMj, 1)) return ShowText(player, "没有重置符");
  BeginRun(player);
}

static void GoFurther(SamplePlayer& player) {
  SAncientSecretAreaData& run = RunOf(player);
  const auto* next = CMiJing_DifficultyTable::GetMiJing_DifficultyPair(run.byLayerMax + 1);
  if (!next) return player.Refuse("there is no further difficulty");
  if (run.byThroughLayer < run.byLayerMax || RecordOf(player).m_sBabelTowerLog.m_ustTopFloorNum < next->m_nCondition)
    return ShowText(player, "条件不足");
  run.byLayerMax++;
  BeginRun(player);
}

static void Act(SamplePlayer& player, const Msg_C_S_Req_Treasure_MiJing& request) {
  switch (request.byType) {
  case eMiJing_Fight: FightStage(player); break;
  case eMiJing_Reset: Restart(player); break;
  case eMiJing_Resurrection: Revive(player, false); break;
  case eMiJing_DownResurrection: Revive(player, true); break;
  case eMiJing_UpLevel: GoFurther(player); break;
  default: return player.Refuse("nobody does that in the realm");
  }
  TellRun(player);
}

// A run that has come to its end begins anew for nothing.
void BeginDayOfRealm(SamplePlayer& player) {
  SAncientSecretAreaData& run = RunOf(player);
  run.byHasRevivedToday = 0;
  if (IsDone(run) || run.byBattleLost) BeginRun(player);
  TellRun(player);
}

static void EnterRealm(SamplePlayer& player) {
  SAncientSecretAreaData& run = RunOf(player);
  if (run.byLayerMax == 0) {
    run.byLayerMax = 1;
    BeginRun(player);
  }
  TellRun(player);
}

SampleFeature RealmFeature() { return {{Answer(Act)}, EnterRealm}; }

} // namespace orvane
