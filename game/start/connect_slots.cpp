// Who answers what lower layers ask. Slots that are not filled in here wait for features that are not there yet.
#include "game/start/connect_slots.h"

#include "game/core/core_slots.h"
#include "game/core/game_data.h"
#include "game/core/game_launch.h"
#include "game/core/logic_common.h"
#include "game/data/hero_view.h"
#include "game/data/server_time.h"
#include "game/data/task_count.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/slots.h"
#include "game/ui/ui_update.h"
#include "net/messages/session_requests.h"
#include "net/receivers.h"
#include "net/send_request.h"

namespace orvane {

static void ConnectWindows() {
  UiSlots& windows = Slots();
  windows.gameMainUI = [] { return GameData::GetInstance().GetGameMainUI(); };
  windows.gameMainCamera = [] { return GameData::GetInstance().m_GameMainCamera.Get(); };
  windows.openMainLight = [] { GameData::GetInstance().SetGameMainLightActive(true); };
  windows.onUIInstantiateComplete = [] { GameLaunch::Instance().OnUIInstantiateComplete(); };
  LogicCommon::Instance().m_CallbackPalor = [](bool alternate) { Slots().editionChanged(alternate); };
}

static void ConnectClockAndCounters() {
  CServerTime::Instance().m_slots = {
      .checkOutLineTimeEarnings = [] { LogicCommon::Instance().CheckOutLineTimeEarnings(); },
      .checkAllAlert = [] { UIUpdate::Instance().CheckAllAlert(); },
      .refeashUI = [] { UIUpdate::Instance().RefeashUI(); },
      .checkSave = [] { UIUpdate::Instance().CheckSave(); },
      .requestServerTime = [] { SendRequest<Msg_C_S_Req_ServerTime>([](auto&) {}); },
  };
  InstallReceiver(To::CTaskCountNet, CTaskCountNet::ProcessMsg);
  CTaskCount::Instance().m_slots = {
      .needUpdateUI = [] { UIUpdate::Instance().NeedUpdateUI(); },
      .hideWait = [] { UIUpdate::Instance().ShowWait(false); },
  };
}

static void ConnectStates() {
  GameSlots().mapShowType = []() -> int32_t {
    const HeroView* hero = HeroView::Get();
    const CWorldMapCfgPair* map = hero ? CWorldMapCfgTable::GetWorldMapCfgPair(hero->GetMapID()) : nullptr;
    return map ? map->GetMapShowType() : eMapType_ZhuCheng;
  };
}

void ConnectSlots() {
  ConnectWindows();
  ConnectStates();
  ConnectClockAndCounters();
}

} // namespace orvane
