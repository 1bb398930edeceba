#include "game/battle/battle_modes.h"

#include "game/battle/result_window.h"
#include "game/features/arena/arena_data.h"
#include "game/features/arena/mines_window.h"
#include "game/features/escort/escort_data.h"
#include "game/ui/window_ids/arena.h"
#include "game/ui/window_ids/tower.h"

#include <algorithm>

namespace orvane {

const BattleModeRow& BattleModeRow::Of(BattleMode mode) {
  using Result = ResultRewardLogic;
  static constexpr BattleModeRow kModes[] = {
      {.mode = BattleMode::Monster, .won = &Result::ShowWin, .lost = &Result::ShowLoss, .told = &Result::TellReward},
      {.mode = BattleMode::TowerFloor, .won = &Result::ShowWin, .lost = &Result::ShowLoss, .told = &Result::TellReward},
      {.mode = BattleMode::ClimbingTower,
       .won = &Result::ShowWin,
       .lost = &Result::ShowLoss,
       .told = &Result::TellReward,
       .window = eUI_WZ_Fight_PaTa},
      {.mode = BattleMode::WorldBoss,
       .won = &Result::ShowBoss,
       .lost = &Result::ShowBoss,
       .window = eUI_WZ_ChallengeBoss},
      {.mode = BattleMode::SecretRealm,
       .lineUp = RealmTeam,
       .won = &Result::ShowRealm,
       .lost = &Result::TellLostRealm,
       .told = &Result::TellRealmReward,
       .window = eUI_WZ_Fight_MiJing},
      {.mode = BattleMode::Arena,
       .against = Heroes,
       .rival = [] { return BiWuDaHuiData::Instance().Challenged; },
       .won = &Result::ShowArena,
       .lost = &Result::ShowArena,
       .loserGets = true,
       .window = eUI_WZ_Fight_BiWuDaHui},
      {.mode = BattleMode::Mines,
       .against = Heroes,
       .rival = [] { return WZ_Fight_ContendMinesLogic::LastFight().opponent; },
       .won = &Result::ShowMines,
       .lost = &Result::ShowMines,
       .window = eUI_WZ_Fight_ContendMines},
      {.mode = BattleMode::Robbery,
       .against = Heroes,
       .rival = [] { return Tesk_YaBiaoDataMgr::GetInstance().Robbed; },
       .won = &Result::ShowWin,
       .lost = &Result::ShowLoss,
       .told = &Result::TellReward},
  };
  return *std::ranges::find(kModes, mode, &BattleModeRow::mode);
}

} // namespace orvane
