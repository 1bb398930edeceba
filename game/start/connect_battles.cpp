#include "game/start/connect_battles.h"

#include "game/battle/battle.h"
#include "game/battle/battle_window.h"
#include "game/battle/encounter_window.h"
#include "game/battle/fight_mgr.h"
#include "game/features/gathering/gather_window.h"
#include "game/ui/answer_wait.h"
#include "net/messages/mode_requests.h"

#include <algorithm>

namespace orvane {

// Their battles begin with the answer.
static bool IsContestAwaited() {
  constexpr int kContests[] = {Msg_C_S_Req_BiWuDaHui_Fight::Type, Msg_C_S_Req_ContendMines::Type,
                               Msg_C_S_Req_Tesk_QiangJie::Type};
  return std::ranges::any_of(kContests, [](int type) { return AnswerWait::GetInstance().IsAwaited(type); });
}

void ConnectBattles() {
  BattleSlots& slots = BattleSlots::Get();
  slots.asked = [](BattleMode mode) { Battle().Ask(mode); };
  slots.isFight = [] { return Battle().IsFight(); };
  slots.isDue = [] { return Battle().IsFight() || IsContestAwaited(); };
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
