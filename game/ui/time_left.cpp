#include "game/ui/time_left.h"

#include "game/data/server_time.h"
#include "game/data/time_text.h"
#include "game/tables/client_text_id.h"
#include "game/ui/ui_common.h"

namespace orvane {

std::string TimeLeftUntil(int64_t moment) {
  constexpr int64_t kHour = 3600, kDay = 24 * kHour;
  const int64_t left = std::max<int64_t>(EndOfTime(moment, 0) - CServerTime::Instance().GetNowTime(), 0);
  if (left >= kDay) return UICommon::GetString(eEnumType_Time_Day, left / kDay, left % kDay / kHour);
  return FormatTimeSpan(TimeSpan::FromSeconds(left), "hh:mm:ss");
}

} // namespace orvane
