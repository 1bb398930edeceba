#include "game/start/connect_battles.h"

#include "game/battle/battle.h"
#include "game/battle/battle_window.h"
#include "game/battle/encounter_window.h"
#include "game/battle/fight_mgr.h"
#include "game/features/gathering/gather_window.h"

namespace orvane {

void ConnectBattles() {
  BattleSlots& slots = BattleSlots::Get();
  slots.asked = [](BattleMode mode) { Battle().Ask(mode); };
  slots.isFight = [] { return Battle().IsFight(); };
  slots.isTowerFight = [] { return Battle().IsFight() && Battle().Mode().mode == BattleMode::ClimbingTower; };
  slots.isCoolingDown = [] { return Battle().IsFightCD; };
  slots.setCoolDown = [](bool waits) {
    Battle().IsFightCD = waits;
    ShowFightIcon(waits);
  };
  slots.hideResult = [] { Battle().OnBattleResult(false); };
  slots.interrupt = [] {
    Battle().Interrupt();
    if (auto* dialog = WZ_Fight_MonsterInfoLogic::GetInstance()) dialog->LeaveMap();
    if (auto* gathering = WZ_NpcCollectLogic::GetInstance()) gathering->LeaveMap();
  };
  slots.leave = [] { Battle().Leave(); };
  slots.testFight = [] { Battle().TestShowFight(); };
  slots.setSpeed = [](int32_t levels) {
    if (auto* screen = MainBattleLogic::GetInstance()) screen->nBuffSpeed = levels;
  };
  slots.chooseSpeed = [] {
    if (auto* screen = MainBattleLogic::GetInstance()) screen->FirstHeroFightSpeed();
  };
  slots.askOfflineReward = [] { GameFightMgr::GetInstance().CheckOutLineFightReward(); };
}

} // namespace orvane
