// Changing between the tabs, and their red dots.
#include "game/features/main_screens/main_menu.h"

#include "game/features/main_screens/city_trip.h"
#include "game/features/minimap/map_picture.h"
#include "game/features/talk/npc_chat.h"
#include "game/features/tower/auto_hangup.h"
#include "game/features/welfare/welfare_window.h"
#include "game/slots/battle_slots.h"
#include "game/slots/hero_slots.h"
#include "game/slots/hero_view.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_update.h"
#include "game/ui/window_ids/arena.h"
#include "game/ui/window_ids/growth.h"
#include "game/ui/window_ids/heroes.h"
#include "game/ui/window_ids/home.h"
#include "game/ui/window_ids/items.h"
#include "game/ui/window_ids/main_screens.h"
#include "game/ui/window_ids/shops.h"
#include "game/ui/window_ids/skills.h"
#include "game/ui/window_ids/tabs.h"
#include "game/ui/window_ids/tower.h"
#include "game/ui/window_ids/world.h"
#include "game/world/hero/auto_find_path.h"
#include "game/world/hero/hero_body.h"
#include "game/world/main_role_player.h"
#include "platform/clock.h"
#include "platform/ui/widgets.h"

namespace orvane {

namespace {

struct Tab {
  WZ_GameMainLogic::EShowType type;
  Bound<Button> WZ_GameMainUI::*button;
  eAllUIs window;          // none for the tasks: their window opens above the tabs
  bool grows, hasRedPoint; // when it is chosen; when something in its window waits
};

} // namespace

using Main = WZ_GameMainLogic;
using MenuUI = WZ_GameMainUI;

static constexpr Tab kTabs[] = {
    {Main::eType_Home, &MenuUI::Button_Home, eUI_WZ_GameMain_Home, true, true},
    {Main::eType_Fight, &MenuUI::Button_Fight, eUI_WZ_GameMain_Fight, true, true},
    {Main::eType_Profile, &MenuUI::Button_Profile, eUI_WZ_GameMain_Profile, true, true},
    {Main::eType_Task, &MenuUI::Button_Task, eUI_None, false, false},
    {Main::eType_Team, &MenuUI::Button_Team, eUI_WZ_HeroBattle, true, true},
    {Main::eType_Pack, &MenuUI::Button_Pack, eUI_WZ_GameMain_Pack, true, false},
};

// What a change of the tab leaves behind, in the order in which it closes.
static constexpr eAllUIs kSideWindows[] = {eUI_WZ_Profile_Attribute,
                                           eUI_WZ_Profile_Vein,
                                           eUI_WZ_Profile_Skill,
                                           eUI_WZ_Profile_SkillBook,
                                           eUI_WZ_Profile_SkillInfo,
                                           eUI_WZ_Profile_SkillLevelUp,
                                           eUI_WZ_Profile_SkillQueue,
                                           eUI_WZ_Hero_TianFu,
                                           eUI_WZ_Hero_TianShu,
                                           eUI_WZ_Hero_MingGe,
                                           eUI_WZ_Hero_MingGe_Shop,
                                           eUI_WZ_Shops,
                                           eUI_WZ_Fuli,
                                           eUI_WZ_FirstCharge,
                                           eUI_WZ_QuickBattle,
                                           eUI_WZ_GameMain_StoragePack,
                                           eUI_WZ_GameMain_Weapon,
                                           eUI_WZ_Discount,
                                           eUI_WZ_Home_RandomShop,
                                           eUI_WZ_Home_RecruitHero,
                                           eUI_WZ_NpcShop,
                                           eUI_WZ_Profile_Skill_SignleVer,
                                           eUI_WZ_YaBiao,
                                           eUI_WZ_ShengWangShop,
                                           eUI_WZ_WuShiShop,
                                           eUI_WZ_Vip,
                                           eUI_WZ_Fight_MiJing};

void WZ_GameMainLogic::InitData() {
  for (const Tab& tab : kTabs) (m_ui.*tab.button).OnClick([this, &tab] { ClickTab(tab.type); });
}

void WZ_GameMainLogic::SetVisible(bool show) {
  Window::SetVisible(show);
  if (show) ChangeShowType(CurShowType);
}

void WZ_GameMainLogic::ShowGameMain(EShowType type) {
  if (type == CurShowType && IsShow()) return;
  if (IsShow()) return ClickTab(type); // a window leads there
  CurShowType = type;
  SetVisible(true);
}

bool WZ_GameMainLogic::CanClickMainMenuItem() const {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const bool isBusy = hero && hero->GetBattleStage() != eBattleStage_Max; // a battle was asked for or runs
  return HeroView::Get() && !isBusy && !WZ_GameMain_FightData::GetInstance().IsMoving();
}

// They leave the tabs free: who presses one of these wants to see it.
static constexpr eAllUIs kPagesBesideTabs[] = {
    eUI_WZ_Home_Practice,    eUI_WZ_Home_Mail,   eUI_WZ_Home_Treasure,      eUI_WZ_Home_Lottery,
    eUI_WZ_Fight_BabelTower, eUI_WZ_Fight_PaTa,  eUI_WZ_Fight_BiWuDaHui,    eUI_WZ_Fight_BiWuZhiLu,
    eUI_WZ_ChallengeBoss,    eUI_WZ_MijiConvert, eUI_WZ_Fight_ContendMines, eUI_WZ_MijiOfferReward,
    eUI_WZ_MijiRecycle};

static void Close(eAllUIs window) {
  Logic* logic = FindLogic(window);
  if (logic && logic->IsShow()) logic->SetVisible(false);
}

void WZ_GameMainLogic::ClickTab(EShowType type) {
  if (!CanClickMainMenuItem()) return;
  for (const eAllUIs page : kPagesBesideTabs) Close(page);
  if (type == eType_Home) TellWindow(&WZ_FuliLogic::AskForMap);
  if (CurShowType != eType_Task) m_beforeTasks = CurShowType;
  ChangeShowType(type);
  if (type == eType_Fight || type == eType_Profile || type == eType_Team) UIUpdate::Instance().NowUpdateGuide();
  if (type != eType_Task) return;
  if (Logic* tasks = FindLogic(eUI_WZ_GameMain_Task)) tasks->Open(0); // on its main page
}

// They stand above the tabs, which can be pressed beside them.
static constexpr eAllUIs kSheets[] = {eUI_WZ_GeneralItemTipsBox, eUI_WZ_OtherItemTips,        eUI_WZ_CityDetail,
                                      eUI_WZ_GameMain_Task,      eUI_WZ_Profile_VeinAcupoint, eUI_WZ_Profile_DanYao};

static void Show(eAllUIs window) {
  if (Logic* logic = FindLogic(window)) logic->SetVisible(true);
}

static eAllUIs SmallMapOf(const CWorldMapCfgPair& map) {
  if (map.IsGuanQiaMap()) return eUI_MiniMap;
  return map.IsExploreMap() || map.IsTongTianTaMap() ? eUI_BigMinimap : eUI_None;
}

void WZ_GameMainLogic::ChangeShowType(EShowType type) {
  for (const eAllUIs id : {eUI_MiniMap, eUI_BigMinimap})
    if (auto* map = dynamic_cast<MapPictureLogic*>(FindLogic(id)); map && map->IsEnlarged()) map->Shrink();
  const Logic* formation = FindLogic(eUI_WZ_HeroBattle);
  if (formation && formation->IsShow()) HeroSlots::Get().saveFormation();
  for (const eAllUIs sheet : kSheets) Close(sheet); // of the former tab
  const bool isBack = type == eType_Fight && CurShowType != eType_Fight;
  CurShowType = type;
  if (isBack) AutoHangupData::GetInstance().LookAgain();
  RefreshButtonStatus(type);
  RefreshShowType(type);
  if (type != eType_Fight) {
    HeroBody::StopWalking();
    CAutoFindPath::Instance().Clear(); // else he would go on by himself on the next map
    WZ_NpcChatDialogData::GetInstance().Leave();
  }
  for (eAllUIs window : kSideWindows) Close(window);
}

void WZ_GameMainLogic::Refresh() {
  const Logic* tasks = FindLogic(eUI_WZ_GameMain_Task);
  if (CurShowType == eType_Task && tasks && !tasks->IsShow()) ChangeShowType(m_beforeTasks); // it was closed
  RefreshShowType(CurShowType);
  UIUpdate::Instance().NowUpdateAlert();
}

void WZ_GameMainLogic::RefreshShowType(EShowType type) {
  for (const Tab& tab : kTabs)
    if (tab.window) GameLogicManager::GetInstance().SetUIVisable(tab.window, tab.type == type);
  const HeroView* hero = HeroView::Get();
  const CWorldMapCfgPair* map = hero ? CWorldMapCfgTable::GetWorldMapCfgPair(hero->GetMapID()) : nullptr;
  m_ui.Ground_Task.SetActive(type == eType_Task && (!map || map->IsMainCity()));
  Close(eUI_MiniMap);
  Close(eUI_BigMinimap);
  if (type == eType_Fight && map) Show(SmallMapOf(*map));
  const SceneObject* fight = m_ui.Button_Fight;
  if (SceneObject* glow = fight ? fight->Child(UICommon::s_strTextureEffect) : nullptr)
    glow->SetActive(type == eType_Home);
}

// The chosen tab is on a slip of paper, if the layout has one, and most grow.
void WZ_GameMainLogic::RefreshButtonStatus(EShowType type) {
  static constexpr Color kInk{0.23f, 0.19f, 0.165f, 1}, kPale{0.804f, 0.749f, 0.651f, 1};
  for (const Tab& tab : kTabs) {
    SceneObject* button = m_ui.*tab.button;
    if (!button) continue;
    const bool chosen = tab.type == type;
    const float scale = chosen && tab.grows ? 1.2f : 1;
    button->SetLocalScale({scale, scale, scale});
    SceneObject* slip = button->Child("Chosen");
    if (!slip) continue;
    slip->SetActive(chosen);
    const Color color = chosen ? kInk : kPale;
    UICommon::ShowBtnColor(button, color.r, color.g, color.b, 1);
    const SceneObject* title = button->Child(UICommon::s_strBtnTitle);
    if (auto* label = title ? title->GetComponent<Label>() : nullptr) label->SetColor(color), label->SetBold(chosen);
  }
}

void WZ_GameMainLogic::RefreshShowAlert() {
  for (const Tab& tab : kTabs) {
    const Logic* window = tab.hasRedPoint ? FindLogic(tab.window) : nullptr;
    if (window) UICommon::ShowAlert(m_ui.*tab.button, window->HasAlert(0));
  }
  if (!BattleSlots::Get().isFight()) Clock::GetInstance().SetTimeScale(1); // whatever a lost battle has left
}

} // namespace orvane
