// Which windows are redrawn when, and the waiting overlay.
#include "game/ui/ui_update.h"

#include "game/core/game_main.h"
#include "game/slots/hero_slots.h"
#include "game/slots/hero_view.h"
#include "game/slots/screen_slots.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/logic.h"
#include "game/ui/message_box.h"
#include "platform/clock.h"
#include "platform/save_trouble.h"
#include "platform/scene.h"
#include "platform/single_instance.h"

#include <span>
#include <utility>

namespace orvane {

UIUpdate& UIUpdate::Instance() { return SingleInstance<UIUpdate>(); }
UIUpdate::UIUpdate() : m_lLastSaveTime(Clock::GetInstance().Milliseconds()) {}

// An error in one window leaves the others their turn.
static void ForWindows(std::span<const eAllUIs> windows, bool onlyShown, void (Logic::*call)()) {
  for (eAllUIs id : windows) {
    Logic* logic = FindLogic(id);
    if (logic && (!onlyShown || logic->IsShow())) Guarded(AllUIDefines::GetName(id), [&] { (logic->*call)(); });
  }
}

static bool CanWait() {
  const eGameState state = GameMain::GetInstance().GetGameState();
  return state == eGameState::eGame || state == eGameState::eSelect;
}

void UIUpdate::ShowWait(bool bShow) {
  if (bShow == m_bShowWait || (bShow && !CanWait())) return;
  m_bShowWait = bShow;
  m_fSendTime = 0;
}

// As soon as no other box is open: a guest's account ends with this run.
static void TellUnsaved() {
  SaveTrouble& trouble = SaveTrouble::GetInstance();
  const auto* box = MessageBoxLogic::GetInstance();
  if (!trouble.m_met || trouble.m_told || !box || box->IsShow()) return;
  trouble.m_told = true;
  ShowNotice("存档写不进磁盘：磁盘已满，或者没有写入的权限。账号和进度下次可能找不回来。");
}

void UIUpdate::Update(const FrameTime& time) {
  auto& manager = GameLogicManager::GetInstance();
  if (!manager.IsInited()) return;
  if (!CanWait()) m_bShowWait = false; // the answer may never come, after a lost connection
  if (m_bShowWait) m_fSendTime += time.fDTime;
  if (!m_bShowWait || m_fSendTime >= 0.5f) manager.SetUIVisable(eUI_WaitServer, m_bShowWait);
  // Each flag goes down first: raised again meanwhile, it is served in the next frame.
  if (std::exchange(m_bNeedUpdateUI, false)) CheckUpdateUI();
  if (std::exchange(m_bNowUpdateAlert, false)) UpdateAlerts();
  if (std::exchange(m_bNeedUpdateGuide, false)) ScreenSlots::Get().checkGuide();
  TellUnsaved();
}

// The windows that show what the server keeps, in the order in which they are redrawn.
static constexpr eAllUIs kRedrawn[] = {
    eUI_WZ_FirstCharge,
    eUI_WZ_GameMain,
    eUI_WZ_GameMain_Home,
    eUI_WZ_GameMain_Fight,
    eUI_WZ_GameMain_Profile,
    eUI_WZ_GameMain_Task,
    eUI_WZ_GameMain_Pack,
    eUI_WZ_GameMain_StoragePack,
    eUI_WZ_SystemSetting,
    eUI_WZ_SelectHeadIcon,
    eUI_WZ_Profile_Attribute,
    eUI_WZ_Home_Practice,
    eUI_WZ_Home_Alchemy,
    eUI_WZ_Home_Smith,
    eUI_WZ_Home_Smelt,
    eUI_WZ_Home_BookStore,
    eUI_WZ_Home_Mail,
    eUI_WZ_Home_Lottery,
    eUI_WZ_Discount,
    eUI_WZ_Profile_Vein,
    eUI_WZ_Profile_VeinInfo,
    eUI_WZ_Profile_VeinAcupoint,
    eUI_WZ_Common_EquipInfo,
    eUI_WZ_Common_EquipUpgrade,
    eUI_WZ_NpcCollect,
    eUI_WZ_NpcShop,
    eUI_WZ_Shops,
    eUI_WZ_ChongZhi,
    eUI_WZ_Home_RecruitHero,
    eUI_WZ_Home_RandomShop,
    eUI_WZ_WuShiShop,
    eUI_WZ_MijiOfferReward,
    eUI_WZ_MijiRecycle,
    eUI_WZ_ShengWangShop,
    eUI_WZ_Fight_BabelTower,
    eUI_WZ_Fight_BabelTower_Result,
    eUI_WZ_Hero_TianFu,
    eUI_WZ_YaBiao,
    eUI_WZ_Fight_PaTa,
    eUI_WZ_Vip,
    eUI_WZ_Hero_MingGe_Shop,
    eUI_WZ_Fight_MiJing,
    eUI_WZ_Home_Treasure,
    eUI_WZ_ChallengeBoss,
    eUI_WZ_GameMain_Weapon,
    eUI_WZ_Fight_ContendMines,
};

void UIUpdate::CheckUpdateUI() { ForWindows(kRedrawn, true, &Logic::OnDataChanged); }

static constexpr eAllUIs kWithAlerts[] = {eUI_WZ_Fuli,        eUI_WZ_GameMain_Home,   eUI_WZ_GameMain_Fight,
                                          eUI_WZ_GameMain,    eUI_WZ_Fight_BiWuDaHui, eUI_WZ_GameMain_Profile,
                                          eUI_WZ_Hero_MingGe, eUI_WZ_Fight_MiJing,    eUI_WZ_Fight_ContendMines};

void UIUpdate::UpdateAlerts() {
  if (HeroView::Get()) ForWindows(kWithAlerts, false, &Logic::OnCheckAlert);
}

// Every fifth call does the work, or any call while it is asked for.
void UIUpdate::CheckAllAlert() {
  if (HeroView::Get() && (m_bNowUpdateAlert || CanCheck())) UpdateAlerts();
}

bool UIUpdate::CanCheck() {
  m_nCheckIndex = (m_nCheckIndex + 1) % 5;
  return m_nCheckIndex == 0;
}

static constexpr eAllUIs kWithTimes[] = {eUI_WZ_GameMain_Fight, eUI_WZ_GameMain_Task, eUI_WZ_Discount, eUI_WZ_NpcShop,
                                         eUI_WZ_Fight_MiJing};
static constexpr eAllUIs kWithHeroTimes[] = {eUI_WZ_Profile_SkillLevelUp, eUI_WZ_GameMain_Profile, eUI_WZ_Fight_PaTa,
                                             eUI_WZ_Vip};

void UIUpdate::RefeashUI() {
  if (HeroView::Get()) HeroSlots::Get().second();
  ForWindows(kWithTimes, true, &Logic::OnSecond);
  HeroSlots::Get().checkBreachTime();
  ForWindows(kWithHeroTimes, true, &Logic::OnSecond);
}

void UIUpdate::CheckSave() {
  constexpr int64_t kSaveEvery = 60000;
  if (Clock::GetInstance().Milliseconds() - m_lLastSaveTime >= kSaveEvery) ExitSave();
}

void UIUpdate::ExitSave() {
  if (HeroSlots::Get().save()) m_lLastSaveTime = Clock::GetInstance().Milliseconds();
}

} // namespace orvane
