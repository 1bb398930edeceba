// Changing between the pages, their red dots, and when the server is asked what they show.
#include "game/features/welfare/welfare_window.h"

#include "game/core/logic_common.h"
#include "game/data/server_time.h"
#include "game/features/wz_net.h"
#include "game/slots/hero_view.h"
#include "game/ui/ui_common.h"

namespace orvane {

void WZ_FuliLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_tabs.Add(m_ui.Button_RiChang, emRiChange);
  m_tabs.Add(m_ui.Button_QianDao, emQianDan);
  m_tabs.Add(m_ui.Button_XunBao, emXunBao);
  m_tabs.Add(m_ui.Button_JiJin, emChengZhangJiJin);
  m_tabs.OnChoose([this](emFuliPage page) { ShowPage(page); });
  m_ui.Tasks.InitData();
  m_ui.Calendar.InitData();
  m_ui.Hunt.InitData();
  m_ui.Fund.InitData();

  CServerTime::Instance().m_slots.refreshWelfare = [this] {
    if (IsShow() && m_tabs.Shown() == emXunBao) m_ui.Hunt.RefreshTime();
  };
}

void WZ_FuliLogic::ShowPage(emFuliPage page) {
  m_tabs.Show(page);
  SetVisible(true);
  AskForPage(0);
  if (page == emXunBao) AskForMap();
  Refresh();
}

void WZ_FuliLogic::Refresh() {
  const emFuliPage page = m_tabs.Shown();
  m_ui.Panel_RiChange.SetActive(page == emRiChange);
  m_ui.Panel_QianDao.SetActive(page == emQianDan);
  m_ui.Panel_XunBao.SetActive(page == emXunBao);
  m_ui.Panel_JiJin.SetActive(page == emChengZhangJiJin);
  m_ui.Button_JiJin.SetActive(LogicCommon::Instance().IsOpenRc);
  switch (page) {
  case emRiChange: m_ui.Tasks.Refresh(); break;
  case emQianDan: m_ui.Calendar.Refresh(); break;
  case emXunBao: m_ui.Hunt.Refresh(); break;
  case emChengZhangJiJin: m_ui.Fund.Refresh(); break;
  }
  OnCheckAlert();
}

void WZ_FuliLogic::RefreshIf(emFuliPage page) {
  if (IsShow() && page == m_tabs.Shown()) Refresh();
}

void WZ_FuliLogic::OnCheckAlert() {
  if (!IsShow()) return;
  UICommon::ShowAlert(m_ui.Button_RiChang, DailyTasksPage::HasAlert());
  UICommon::ShowAlert(m_ui.Button_QianDao, SignInPage::HasAlert());
  UICommon::ShowAlert(m_ui.Button_XunBao, TreasureHuntPage::HasAlert());
  UICommon::ShowAlert(m_ui.Button_JiJin, GrowthFundPage::HasAlert());
}

// The fund has a door of its own in the city.
bool WZ_FuliLogic::HasAlert(int32_t page) const {
  if (page == emChengZhangJiJin) return GrowthFundPage::HasAlert();
  return DailyTasksPage::HasAlert() || SignInPage::HasAlert() || TreasureHuntPage::HasAlert();
}

void WZ_FuliLogic::UpdateUI(const FrameTime& time) {
  if (IsShow())
    AskForPage(time.fDTime);
  else
    m_tasks.Wait(time.fDTime);
}

void WZ_FuliLogic::AskForPage(float seconds) {
  const emFuliPage page = m_tabs.Shown();
  if (page == emRiChange && m_tasks.IsDue(seconds)) WZ_Net::Send_C_S_Tesk_DailyTasks_Get();
  if (page == emXunBao && m_hunt.IsDue(seconds)) WZ_Net::Send_C_S_Tesk_XunBao_Get();
}

void WZ_FuliLogic::AskForMap() {
  if (!HeroView::Get() || TreasureHuntPage::HasMap()) return;
  m_hunt.waited = 0;
  WZ_Net::Send_C_S_Tesk_XunBao_Get();
}

} // namespace orvane
