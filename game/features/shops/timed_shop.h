// A shop whose offers the server draws anew at a set time, which it wants to be asked for.
//
//   m_shop = {.due = [] { return NextReset(...); },
//             .request = [](bool isFree) { WZ_Net::Send_Msg_C_S_Req_Tesk_RandomShop_Reset(isFree); }};
//
//   m_shop.Open();      when the window is shown, m_shop.Close() when it is hidden
//   m_shop.OnAnswer();  when the server has sent offers, or has refused to
//   m_shop.Update();    each frame while the window is shown, and then
//   m_shop.ShowTimeLeft(m_ui.Label_LeftTime);
#pragma once
#include "game/core/awaited.h"
#include "game/data/date_time.h"
#include "game/ui/widget_set.h"
#include "platform/ui/widgets.h"

#include <cstdint>
#include <functional>

namespace orvane {

struct TimedShop {
  std::function<DateTime()> due; // when the next offers come, as it looks now
  std::function<void(bool isFree)> request;

  void Open();
  void Close() { m_isWaiting = false; }
  void OnAnswer();
  void Update();
  bool Ask(bool isFree); // false while it waits for an answer
  bool IsWaiting() const { return m_isWaiting; }
  int64_t SecondsLeft() const;
  void ShowTimeLeft(const Bound<Label>& label, bool inDays = false); // otherwise whole days are not told

private:
  DateTime m_due; // kept, since a moment of the week moves on once it has passed
  double m_askAgainAt = 0, m_pause = 0;
  int64_t m_shownSeconds = -1; // of the time left
  Awaited m_isWaiting;
};

struct ResetTimes {
  TimeSpan timeOfDay;
  int32_t dayOfWeek = -1; // 0 is Sunday; -1: every day
  int64_t lastReset = 0;  // in seconds, as the server tells them
  int64_t coolDown = 0;
};
DateTime NextReset(const ResetTimes& times); // at the time of day or after the cool-down, whichever comes first

} // namespace orvane
