// What the hero has, and what he can buy.
#include "game/features/shops/recharge_window.h"

#include "game/core/logic_common.h"
#include "game/world/main_role_player.h"

namespace orvane {

void WZ_ChongZhiLogic::InitData() {
  m_ui.Grid_BerItem.OnCreate(SellSilver);
  m_ui.Button_MaskClose.OnClick([this] { SetVisible(false); }); // all that lies around the list
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_Close.SetActive(false);
  m_ui.Button_YuanBao.SetActive(false);
}

void WZ_ChongZhiLogic::Show() {
  SetVisible(true);
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  m_ui.Label_YuanBao->SetText(LogicCommon::FormatCommonNumString(hero ? hero->m_values.GetAllSliver() : 0));
  FillSilverRows(m_ui.Grid_BerItem, SilverTips::OfPresent);
}

} // namespace orvane
