// What the server's clock does each second, and whom the counters tell of a change.
#include "game/start/connect_clock.h"

#include "game/core/logic_common.h"
#include "game/data/server_time.h"
#include "game/data/task_count.h"
#include "game/ui/ui_update.h"
#include "net/messages/session_requests.h"
#include "net/send_request.h"

namespace orvane {

void ConnectClock() {
  CServerTime::Instance().m_slots = {
      .checkOutLineTimeEarnings = [] { LogicCommon::Instance().CheckOutLineTimeEarnings(); },
      .checkAllAlert = [] { UIUpdate::Instance().CheckAllAlert(); },
      .refeashUI = [] { UIUpdate::Instance().RefeashUI(); },
      .checkSave = [] { UIUpdate::Instance().CheckSave(); },
      .requestServerTime = [] { SendRequest<Msg_C_S_Req_ServerTime>([](auto&) {}); },
  };
  CTaskCount::Instance().m_slots.needUpdateUI = [] { UIUpdate::Instance().NeedUpdateUI(); };
}

} // namespace orvane
