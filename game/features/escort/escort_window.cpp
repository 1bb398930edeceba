#include "game/features/escort/escort_window.h"

#include "game/data/system_common.h"
#include "game/data/task_count.h"
#include "game/features/main_screens/fight_tab.h"
#include "game/features/reply_row.h"
#include "game/tables/text_ids/escort.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/ui_common.h"

namespace orvane {

static emShowType& ShowType() { return Tesk_YaBiaoDataMgr::GetInstance().ShowType; }
static emShowType OwnType() { return IsYaYun() ? emShowType_HaveBiaoChe : emShowType_NotBiaoChe; }

static int32_t RobberiesToday() { return CTaskCount::Instance().GetTaskCount(SystemCommon::Instance().m_nTaskid_jb); }

void WZ_YaBiaoLogic::InitData() {
  m_ui.Own.InitData();
  m_ui.Others.InitData();
  m_ui.Panel_HelpBox.SetActive(false);
  m_ui.Button_GoTo_BiaoChe.OnClick([this] { SetYunBiaoType(OwnType()); });
  m_ui.Button_GoTo_JieBiao.OnClick([this] { SetYunBiaoType(emShowType_JieBiao); });
  m_ui.Button_Close.OnClick([this] { Close(); });
  m_ui.Button_AddJieBiaoCount.OnClick([] {
    auto* fightTab = WZ_GameMain_FightLogic::GetInstance();
    if (RobberiesToday() <= 0)
      Say(UICommon::GetString(eEnumType_WZ_YaBiao_Err20));
    else if (fightTab)
      fightTab->ShowElixirSelector(emDanYaoShowType::eTypeDanYao_YaBiao);
  });
  m_ui.Button_YaBiaoRule.OnClick([this] {
    m_ui.Panel_HelpBox.SetActive(true);
    m_ui.Label_HelpInfoDesc->SetText(UICommon::GetString(eEnumType_WZ_YaBiao_Err22));
  });
  m_ui.Button_CloseHelpBox.OnClick([this] { m_ui.Panel_HelpBox.SetActive(false); });
}

void WZ_YaBiaoLogic::Open(int32_t) {
  SetVisible(true);
  const Logic* home = FindLogic(eUI_WZ_GameMain_Home);
  _bNeedRecoverHomeUI = home && home->IsShow();
  if (_bNeedRecoverHomeUI) GameLogicManager::GetInstance().SetUIVisable(eUI_WZ_GameMain_Home, false);
}

void WZ_YaBiaoLogic::Close() {
  SetVisible(false);
  if (std::exchange(_bNeedRecoverHomeUI, false))
    GameLogicManager::GetInstance().SetUIVisable(eUI_WZ_GameMain_Home, true);
}

void WZ_YaBiaoLogic::SetVisible(bool bShow) {
  Logic::SetVisible(bShow);
  if (bShow) SetYunBiaoType(ShowType() == emShowType_JieBiao ? emShowType_JieBiao : OwnType());
}

void WZ_YaBiaoLogic::SetYunBiaoType(emShowType emType) {
  ShowType() = emType;
  const bool robs = emType == emShowType_JieBiao;
  for (const auto& [tab, isOn] : {std::pair(&m_ui.Button_GoTo_BiaoChe, !robs), {&m_ui.Button_GoTo_JieBiao, robs}}) {
    SceneObject* button = *tab;
    if (SceneObject* mark = button ? button->FindBelow("Sprite_CurBg") : nullptr) mark->SetActive(isOn);
  }
  m_ui.Own.ShowType(emType);
  m_ui.Others.JieBiaoPanel.SetActive(robs);
  if (robs) m_ui.Others.RefreshOtherBiaoChe();
  Refresh();
}

void WZ_YaBiaoLogic::Refresh() {
  const bool isOnItsWay = ShowType() == emShowType_HaveBiaoChe;
  const CYaBiao_wzPair* cart = isOnItsWay ? CartUnderWay() : NextCart();
  m_ui.Label_JieBiaoCount->SetText(
      UICommon::GetString(eEnumType_WZ_YaBiao_Err15, RobberiesToday(), SystemCommon::Instance().m_nCount_jb));
  m_ui.Others.Refresh();
  if (cart) m_ui.Own.Refresh(*cart, isOnItsWay);
}

void WZ_YaBiaoLogic::ShowNews() {
  m_ui.Others.ShowNames();
  m_ui.Own.RefBeiJieLog();
  Refresh();
}

void WZ_YaBiaoLogic::UpdateUI(const FrameTime&) {
  if (!IsShow() || ShowType() == emShowType_JieBiao) return;
  if (ShowType() != OwnType()) SetYunBiaoType(OwnType()); // the answer was lost with the line
  if (IsYaYun()) m_ui.Own.ShowWay();
}

} // namespace orvane
