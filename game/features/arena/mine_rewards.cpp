#include "game/features/arena/mine_rewards.h"

#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/data/time_text.h"
#include "game/features/arena/arena_data.h"
#include "game/features/shops/buy_vip_item.h"
#include "game/tables/boss_and_mine_tables.h"
#include "game/tables/recharge_tables.h"
#include "game/tables/text_ids/arena.h"
#include "game/ui/closes_panel.h"
#include "game/ui/ui_common.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

namespace orvane {

static RewardTiers PointTiers() {
  const SMyContendMines record = WZ_ContendMinesData::GetMyContendMines();
  RewardTiers tiers{.tiers = {}, .reached = record.nTotalPoints, .claimed = record.byClaimReward};
  for (const CContendMinesPointsPair& row : CContendMinesPointsTable::Rows())
    tiers.tiers.push_back({row.m_nID, row.m_nID, row.m_nNeedVar, FormatText("累计获得{0}积分可获得", {row.m_nNeedVar}),
                           ReadItemCounts(row.m_strReward)});
  return tiers;
}

void MineRewards::InitData() {
  ClosesPanel(Button_TotalConsumeReward_Close, Panel_RewardPoints);
  ClosesPanel(Button_CloseVip, Panel_ByVip);
  ClosesPanel(Button_CloseProtect_Report, Panel_Report);
  Button_Points.OnClick([this] {
    if (PointTiers().CanClaim()) {
      SendValues<Msg_C_S_Req_ContendMinesPoints>();
      return;
    }
    Panel_RewardPoints.SetActive(true);
    PointTiers().Show(Grid_RewardPointsList);
  });
  Button_BVip.OnClick([this] { RefreshByVip(); });
  Button_ByVip.OnClick([this] {
    const CDiamondPair* product =
        CDiamondTable::GetDiamondPair(SystemCommon::Instance().m_nContendMinesBuyVipDiamondID);
    if (!product) return;
    BuyVIPItem(product);
    Panel_ByVip.SetActive(false);
  });
  Button_Fight_Log.OnClick([this] {
    ShowReport();
    Mines().MarkLogAsRead();
    CheckAlert();
  });
}

void MineRewards::CheckAlert() {
  UICommon::ShowAlert(Button_Points, PointTiers().CanClaim());
  UICommon::ShowAlert(Button_Fight_Log, Mines().HasUnreadLog());
}

bool MineRewards::HasAlert() { return PointTiers().CanClaim() || Mines().HasUnreadLog(); }

void MineRewards::RefreshByVip() {
  Panel_ByVip.SetActive(true);
  FillRewards(Grid_ByVipRewardItemList, SystemCommon::Instance().m_mapContendMinesByVipItem);
  UICommon::ResetPosition_ScrollViewInParent(Grid_ByVipRewardItemList.GetObject());
}

static std::string MomentText(int64_t seconds) {
  const CServerTime& clock = CServerTime::Instance();
  const int64_t moment = EndOfTime(seconds, 0);
  return clock.DayToDataTime(moment) + " " + FormatTimeSpan(clock.secondToDataTime(moment).TimeOfDay(), "hh:mm:ss");
}

void MineRewards::ShowReport() {
  const auto& log = Mines().Log();
  Panel_Report.SetActive(true);
  Label_Nothing.SetActive(log.empty());
  Grid_Report.Fill(log.size(), [&](Item_ReportCtrl& row, size_t i) {
    const SContendMinesLog_Client& entry = log[i];
    const std::string name = BiWuDaHuiData::GetCharName(entry.szCharName);
    row.Label_Time->SetText(MomentText(entry.n64Time));
    row.Sprite_win.SetActive(entry.bWin);
    row.Sprite_fail.SetActive(!entry.bWin);
    row.Label_Desc->SetText(entry.bWin ? UICommon::GetString(eEnumType_WZ_ContendMines_Log2, name)
                                       : UICommon::GetString(eEnumType_WZ_ContendMines_Log1, name, entry.nGrabValue));
  });
}

} // namespace orvane
