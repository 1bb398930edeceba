#include "game/start/connect_battles.h"

#include "game/battle/battle_data.h"
#include "game/battle/battle_window.h"
#include "game/battle/encounter_window.h"
#include "game/battle/fight_mgr.h"
#include "game/battle/result_window.h"
#include "game/slots/battle_slots.h"
#include "game/world/main_role_player.h"

namespace orvane {

// A battle is left without its result.
static void LeaveBattle() {
  MainBattleData& battle = MainBattleData::GetInstance();
  auto* screen = MainBattleLogic::GetInstance();
  if (screen && screen->IsShow())
    LeaveBattleScreen();
  else if (screen)
    screen->ClearInfo(); // it was only announced
  GameFightMgr::GetInstance().EndFight();
  battle.EndFight();
  battle.NeedBagFullTips = battle.IsBiWuDaHui = battle.IsMiJing = battle.IsKD = false;
  battle.ClearTurnDatas();
  if (auto* result = ResultRewardLogic::GetInstance()) {
    result->Cancel();
    if (result->IsShow()) result->OnBattleResult(true);
  }
  if (auto* encounter = WZ_Fight_MonsterInfoLogic::GetInstance()) {
    encounter->SetVisible(false);
    encounter->EndFight(false);
    encounter->SetUid(0);
  }
}

void ConnectBattles() {
  BattleSlots& slots = BattleSlots::Get();
  slots.isFight = [] { return MainBattleData::GetInstance().IsFight; };
  slots.isTowerFight = [] { return MainBattleData::GetInstance().IsPaTa; };
  slots.isCoolingDown = [] { return MainBattleData::GetInstance().IsFightCD; };
  slots.setCoolDown = [](bool waits) {
    MainBattleData::GetInstance().IsFightCD = waits;
    ShowFightIcon(waits);
  };
  slots.setSpeed = [](int32_t levels) {
    if (auto* screen = MainBattleLogic::GetInstance()) screen->nBuffSpeed = levels;
  };
  slots.chooseSpeed = [] {
    if (auto* screen = MainBattleLogic::GetInstance()) screen->FirstHeroFightSpeed();
  };
  slots.hideResult = [] {
    if (auto* result = ResultRewardLogic::GetInstance()) result->HideResult(false);
  };
  slots.askOfflineReward = [] { GameFightMgr::GetInstance().CheckOutLineFightReward(); };
  slots.encounter = [] {
    const auto* dialog = WZ_Fight_MonsterInfoLogic::GetInstance();
    return dialog ? dialog->GetUid() : 0;
  };
  slots.setEncounter = [](uint64_t creature) {
    if (auto* dialog = WZ_Fight_MonsterInfoLogic::GetInstance()) dialog->SetUid(creature);
  };
  slots.testFight = [] { MainBattleData::GetInstance().TestShowFight(); };
  slots.leave = LeaveBattle;
}

} // namespace orvane
