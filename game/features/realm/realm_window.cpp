// The pages of the realm, and the ways between them.
#include "game/features/realm/realm_window.h"

#include "game/features/realm/realm_data.h"
#include "game/features/reply_row.h"
#include "game/tables/text_ids/realm.h"
#include "game/ui/ui_common.h"

namespace orvane {

void WZ_Fight_MiJingLogic::InitData() {
  m_ui.Stages.InitData();
  m_ui.Board.InitData();
  m_ui.Shop.InitData();
  m_ui.Pass.InitData();
  m_ui.Button_MiJing_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_MiJing_Chessboard.OnClick([this] { GoTo(RealmPage::Board, eEnumType_ResetTimeTips_MiJing_Sl); });
  m_ui.Button_MiJing_Shop.OnClick([this] { GoTo(RealmPage::Shop, eEnumType_ResetTimeTips_MiJing_Sd); });
  m_ui.Button_TongXingZheng.OnClick([this] { GoTo(RealmPage::Pass, eEnumType_ResetTimeTips_MiJing_Txz); });
  for (const Bound<Button>* back :
       {&m_ui.Board.Button_CloseTreasure, &m_ui.Shop.Button_CloseShop, &m_ui.Pass.Button_BgMark})
    back->OnClick([this] { Show(RealmPage::Stages); });
}

void WZ_Fight_MiJingLogic::GoTo(RealmPage page, int32_t closedText) {
  if (MiJingData::IsCloseTime(false)) return Say(UICommon::GetString(closedText));
  Show(page);
}

void WZ_Fight_MiJingLogic::Show(RealmPage page) {
  if (!IsShow()) SetVisible(true);
  m_page = page;
  Refresh(true);
}

void WZ_Fight_MiJingLogic::Refresh(bool reset) {
  m_ui.Stages.Panel_MiJing.SetActive(m_page != RealmPage::Board); // also behind the shop and the pass
  m_ui.Board.Panel_Chessboard.SetActive(m_page == RealmPage::Board);
  m_ui.Shop.Panel_Shop.SetActive(m_page == RealmPage::Shop);
  m_ui.Pass.Panel_PassLevel.SetActive(m_page == RealmPage::Pass);
  if (m_page == RealmPage::Board) m_ui.Board.Refresh(reset);
  if (m_page == RealmPage::Shop) m_ui.Shop.Refresh(reset);
  if (m_page == RealmPage::Pass) m_ui.Pass.Refresh(reset);
  m_ui.Stages.Refresh(reset);
  OnCheckAlert();
}

void WZ_Fight_MiJingLogic::OnSecond() {
  if (m_page == RealmPage::Stages) m_ui.Stages.ShowTimeLeft();
  if (m_page == RealmPage::Board) m_ui.Board.ShowTimeLeft();
  if (m_page == RealmPage::Shop) m_ui.Shop.ShowTimeLeft();
  if (m_page == RealmPage::Pass) m_ui.Pass.ShowTimeLeft();
}

bool WZ_Fight_MiJingLogic::HasAlert(int32_t) const {
  return RealmStages::HasAlert() || RealmPass::HasAlert() || MergeBoard::HasAlert();
}

void WZ_Fight_MiJingLogic::OnCheckAlert() {
  if (!IsShow()) return;
  UICommon::ShowAlert(m_ui.Button_TongXingZheng, RealmPass::HasAlert());
  UICommon::ShowAlert(m_ui.Button_MiJing_Chessboard, MergeBoard::HasAlert());
  if (m_page == RealmPage::Board) m_ui.Board.CheckAlert();
}

} // namespace orvane
