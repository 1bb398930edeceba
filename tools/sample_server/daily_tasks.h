// The sample player's tasks of the day, which other features bring on: CountDailyTask(player, eTaskType_LianDan).
#pragma once
#include "game/tables/daily_tables.h"

namespace orvane {

class SamplePlayer;

void CountDailyTask(SamplePlayer& player, eDailyTasks_wz_TaskType done); // once

} // namespace orvane
