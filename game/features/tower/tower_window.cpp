// The floors to begin from, and the way in.
#include "game/features/tower/tower_window.h"

#include "game/data/cfg_data.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/reply_row.h"
#include "game/features/tower/auto_hangup.h"
#include "game/slots/battle_slots.h"
#include "game/slots/hero_slots.h"
#include "game/tables/text_ids/tower.h"
#include "game/tables/tower_tables.h"
#include "game/ui/page_tabs.h"
#include "game/ui/question.h"
#include "game/ui/ui_common.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static SBabelTowerLog TowerLog() {
  const HeroFeatures* features = FeaturesOfHero();
  return features ? features->m_sBabelTowerLog : SBabelTowerLog();
}

void WZ_Fight_BabelTowerLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_HelpTips.OnClick([this] {
    m_ui.Panel_HelpBox.SetActive(true);
    m_ui.Label_HelpInfoDesc->SetText(UICommon::GetString(eEnumType_WZ_Fight_BabelTower_HelpInfoDesc));
  });
  m_ui.Button_CloseHelpBox.OnClick([this] { m_ui.Panel_HelpBox.SetActive(false); });
  m_ui.Panel_HelpBox.SetActive(false);
  m_ui.Grid_FloorTypeList.OnCreate([this](Entry_FloorTypeItemCtrl& row) {
    row.OnClick([this, &row] {
      CurSelectFloorTab = row.PageNum;
      RefreshFloorTypeTab();
      RefreshFloorNumList(true);
    });
  });
  m_ui.Grid_FloorNumList.OnCreate(
      [this](Entry_TowerFloorItemCtrl& row) { row.OnClick([this, &row] { AskToEnter(row.CheckPointIndex); }); });
}

// --- What it shows ---

static int32_t PageOfLastCheckPoint() {
  const int32_t top = std::min(TowerLog().m_ustTopFloorNum, Cfg_Data::Instance().m_ustBabelTower_MaxFloor);
  const auto* checkPoint = CBabelTowerCheckPointTable::GetBabelTowerCheckPointByFloorNum(top);
  return checkPoint ? checkPoint->m_nGroup : 1;
}

void WZ_Fight_BabelTowerLogic::ShowBabelTower() {
  SetVisible(true);
  CurSelectFloorTab = PageOfLastCheckPoint();
  Refresh(true);
}

void WZ_Fight_BabelTowerLogic::Refresh(bool bResetPos) {
  m_ui.Label_TowerDesc->SetText(UICommon::GetString(eEnumType_WZ_Fight_BabelTower_TowerDesc));
  RefreshFloorTypeTab();
  RefreshFloorNumList(bResetPos);
}

// From a row to the next one.
static Vector2 StepOf(const SceneObject& list) {
  const std::vector<SceneObject*>& rows = list.Children();
  const Vector3 step = rows.size() > 1 ? rows[1]->LocalPosition() - rows[0]->LocalPosition() : Vector3();
  return {step.x, step.y};
}

// The chosen range is always in view.
void WZ_Fight_BabelTowerLogic::RefreshFloorTypeTab() {
  const std::vector<BabelTowerPageCfg>& pages = Cfg_Data::Instance().m_lstBabelTowerCfgs;
  m_ui.Grid_FloorTypeList.Fill(pages.size(), [&](Entry_FloorTypeItemCtrl& row, size_t i) {
    const bool isChosen = pages[i].PageNum == CurSelectFloorTab;
    row.PageNum = pages[i].PageNum;
    row.Label_Title->SetText(
        UICommon::GetString(eEnumType_WZ_Fight_BabelTower_CheckPointTitle, pages[i].Begin_Id, pages[i].End_Id));
    ShowTab(&row.Object(), isChosen);
    row.RadioButton_FloorType->SetValue(isChosen);
  });
  SceneObject* list = m_ui.Grid_FloorTypeList.GetObject();
  const ClipPanel* view = list ? list->GetComponentAbove<ClipPanel>() : nullptr;
  const float beyond = view ? StepOf(*list).x * static_cast<float>(CurSelectFloorTab) - view->ViewSize().x : 0;
  if (beyond > 0) UICommon::SetScrollViewPos(list, std::floor(beyond), 0);
}

// The storeys stand on each other, so the list ends with the lowest one.
static void ScrollToFloor(const SceneObject* list, int32_t index) {
  ScrollView* view = list ? list->GetComponentAbove<ScrollView>() : nullptr;
  if (!view || !view->Panel()) return;
  const float hidden = view->ContentBounds().height - view->Panel()->ViewSize().y;
  const float below = StepOf(*list).y * static_cast<float>(index);
  view->SetBarValue(true, hidden > 0 ? 1 - below / hidden : 0);
}

void WZ_Fight_BabelTowerLogic::RefreshFloorNumList(bool bResetPos) {
  if (!Cfg_Data::Instance().GetBabelTowerCfg(CurSelectFloorTab)) return;
  const auto checkPoints = CBabelTowerCheckPointTable::GetBabelTowerCheckPointByGroup(CurSelectFloorTab);
  const int32_t top = TowerLog().m_ustTopFloorNum;
  int32_t lastOpen = 0;
  m_ui.Grid_FloorNumList.Fill(checkPoints.size(), [&](Entry_TowerFloorItemCtrl& row, size_t i) {
    const CBabelTowerCheckPointPair& checkPoint = *checkPoints[i];
    const bool isLocked = top < checkPoint.m_nUnlockFloorID;
    if (!isLocked) lastOpen = static_cast<int32_t>(i);
    row.CheckPointIndex = checkPoint.m_nIndex;
    row.Label_FloorNum->SetText(
        UICommon::GetString(eEnumType_WZ_Fight_BabelTower_CheckPointFloorTitle, checkPoint.m_nEnterFloorID));
    row.Label_UnlockedCondition.SetActive(isLocked);
    row.Label_UnlockedCondition->SetText(
        UICommon::GetString(eEnumType_WZ_Fight_BabelTower_CheckPointUnlockContidion, checkPoint.m_nUnlockFloorID));
    row.Sprite_Locked.SetActive(isLocked);
  });
  if (bResetPos) ScrollToFloor(m_ui.Grid_FloorNumList.GetObject(), lastOpen);
}

// --- The way in ---

uint32_t CalcEntryNeedJingLi(int32_t nCalcNum) {
  const Cfg_Data& rules = Cfg_Data::Instance();
  const uint32_t* price = rules.m_mapBabelTowerEntryPrice.Find(nCalcNum);
  return price ? *price : rules.m_uiBabelTowerEntryPriceMax;
}

// Why he may not begin there; empty when he may.
static std::string ReasonNotToEnter(int32_t nCheckPointIndex, uint32_t price) {
  const Cfg_Data& rules = Cfg_Data::Instance();
  const auto* checkPoint = CBabelTowerCheckPointTable::GetBabelTowerCheckPointPair(nCheckPointIndex);
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  const auto purse = HeroSlots::Get().purse();
  if (!checkPoint) return UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Err_CfgNotFound);
  if (checkPoint->m_nEnterFloorID > rules.m_ustBabelTower_MaxFloor)
    return UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Enter_Err_OverTopFloor);
  if (TowerLog().m_ustTopFloorNum < checkPoint->m_nUnlockFloorID)
    return UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Enter_Err_IsLocked);
  if (!hero || hero->GetLevel() < rules.m_ustBabelTower_MinLevel)
    return UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Enter_Err_LimitLevel, rules.m_ustBabelTower_MinLevel);
  if (!purse || purse->energy < price)
    return UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Enter_Err_JingLiNotEnough);
  return {};
}

void WZ_Fight_BabelTowerLogic::AskToEnter(int32_t checkPoint) {
  const int32_t entry = TowerLog().m_ustEntryCountDaily + 1;
  const uint32_t price = CalcEntryNeedJingLi(entry);
  if (!FeaturesOfHero()) return;
  if (const std::string reason = ReasonNotToEnter(checkPoint, price); !reason.empty()) return Say(reason);
  AskWhether(UICommon::GetString(eEnumType_WZ_Fight_BabelTower_Ask_Entry, entry, price), [checkPoint] {
    if (BattleSlots::Get().isDue()) return; // it would be broken off
    AutoHangupData::GetInstance().IsLoadingMap = SendValues<Msg_C_S_Req_Tesk_Entry_BabelTower>(checkPoint);
  });
}

} // namespace orvane
