// The slots that the main screens fill.
#include "game/start/connect_screens.h"

#include "game/features/main_screens/buffs.h"
#include "game/features/main_screens/fight_tab.h"
#include "game/features/minimap/minimap_window.h"
#include "game/features/profile/profile_window.h"
#include "game/features/tower/auto_hangup.h"
#include "game/features/tower/tower_floor.h"
#include "game/features/tower/tower_result_window.h"
#include "game/slots/meeting_slots.h"
#include "game/slots/screen_slots.h"
#include "game/ui/ui_update.h"
#include "game/ui/window_ids/battle.h"
#include "game/ui/window_ids/items.h"
#include "game/ui/window_ids/main_screens.h"
#include "game/ui/window_ids/skills.h"
#include "game/ui/window_ids/world.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

namespace orvane {

// The player was cut off and is back. What waited for an answer gets none, and the server tells anew what works on him.
static void CloseTransientWindows() {
  for (const eAllUIs id : {eUI_WZ_Fight_MonsterInfo, eUI_WZ_NpcCollect, eUI_WZ_GeneralItemTipsBox,
                           eUI_WZ_Profile_SkillLevelUp, eUI_WZ_Profile_SkillInfo, eUI_WZ_NpcChatDialog,
                           eUI_WZ_GameMain_Task, eUI_WZ_Common_EquipUpgrade, eUI_WZ_Fight_MiJing, eUI_WZ_CityDetail})
    if (Logic* window = FindLogic(id); window && window->IsShow()) window->SetVisible(false);
  Buffs::Instance().Set({});
  if (auto* tab = WZ_GameMain_FightLogic::GetInstance()) tab->RefresheBuffInfo();
  StopAutoHangup();
  UIUpdate::Instance().NowUpdateGuide();
}

// The gates between the floors of the tower.
static void ConnectTower() {
  MeetingSlots& gates = MeetingSlots::Get();
  gates.climbTower = [](int32_t) {
    AutoHangupData::GetInstance().IsLoadingMap = true;
    SendValues<Msg_C_S_Req_Tesk_NextFloor_BabelTower>();
  };
  gates.leaveTower = [](int32_t) { TowerFloor::RequestEscapeBabelTower(false); };
  gates.climbsByItself = AutoHangupData::IsAutoHangupIng;
  gates.endClimb = StopAutoHangup;
}

void ConnectScreens() {
  ScreenSlots::Get().closeTransientWindows = CloseTransientWindows;
  ScreenSlots::Get().markMiniMap = [] {
    if (auto* map = MiniMapLogic::GetInstance()) map->InitWeightInfo();
  };
  ScreenSlots::Get().choosePet = [] {
    auto* sheet = WZ_GameMain_ProfileLogic::GetInstance();
    if (sheet && sheet->IsShow()) sheet->ShowAPetSelector();
  };
  ConnectTower();
}

} // namespace orvane
