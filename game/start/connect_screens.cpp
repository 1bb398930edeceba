// The slots that the main screens fill.
#include "game/start/connect_screens.h"

#include "game/features/main_screens/buffs.h"
#include "game/features/main_screens/fight_tab.h"
#include "game/slots/screen_slots.h"

namespace orvane {

// The player was cut off and is back. What waited for an answer gets none, and the server tells anew what works on him.
static void CloseTransientWindows() {
  for (const eAllUIs id : {eUI_WZ_Fight_MonsterInfo, eUI_WZ_NpcCollect, eUI_WZ_GeneralItemTipsBox,
                           eUI_WZ_Profile_SkillLevelUp, eUI_WZ_Profile_SkillInfo, eUI_WZ_NpcChatDialog,
                           eUI_WZ_GameMain_Task, eUI_WZ_Common_EquipUpgrade, eUI_WZ_Fight_MiJing})
    if (Logic* window = FindLogic(id); window && window->IsShow()) window->SetVisible(false);
  Buffs::Instance().Set({});
  if (auto* tab = WZ_GameMain_FightLogic::GetInstance()) tab->RefresheBuffInfo();
  StopAutoHangup();
}

void ConnectScreens() { ScreenSlots::Get().closeTransientWindows = CloseTransientWindows; }

} // namespace orvane
