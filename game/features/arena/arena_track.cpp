#include "game/features/arena/arena_track.h"

#include "game/core/logic_common.h"
#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/features/reply_row.h"
#include "game/features/shops/buy_vip_item.h"
#include "game/tables/arena_tables.h"
#include "game/tables/recharge_tables.h"
#include "game/tables/text_ids/arena.h"
#include "game/ui/closes_panel.h"
#include "game/ui/door.h"
#include "game/ui/ui_common.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

namespace orvane {

static SBiWuZhiLuData Record() {
  const HeroFeatures* features = FeaturesOfHero();
  return features ? features->sBiWuZhiLu : SBiWuZhiLuData();
}

static Track TrackOf(const SBiWuZhiLuData& record) {
  constexpr int32_t kPaidRewards = 3;
  Track track{.level = record.byLevel, .claimed = record.byDrawLevel, .points = record.ustIntegral, .levels = {}};
  for (const CBiWuZhiLuPair& row : CBiWuZhiLuTable::Rows()) {
    TrackLevel& level = track.levels.emplace_back(row.m_nLevel, row.m_nNeedExp, row.m_nShowReward > 0);
    level.rewards.push_back({row.m_sFreeReward});
    for (int32_t i = 0; i < kPaidRewards; i++) level.rewards.push_back({row.GetBaoDianVipReward(i), record.bVip});
  }
  return track;
}

void WZ_Fight_BiWuZhiLuLogic::InitData() {
  ClosesPanel(m_ui.Button_CloseBuyVipInfo, m_ui.Panel_BuyVipInfo);
  m_ui.Button_Receive.OnClick([] { SendValues<Msg_C_S_Req_BiWuZhiLu>(); });
  m_ui.Button_BuyVip.OnClick([this] { RefreshVipInfo(); });
  m_ui.Button_BuyMember.OnClick([this] { BuyMembership(); });
  m_ui.Button_BgMark.OnClick([this] {
    SetVisible(false);
    Door{eUI_WZ_Fight_BiWuDaHui}.Enter();
  });
}

void WZ_Fight_BiWuZhiLuLogic::Open(int32_t) {
  SetVisible(true);
  m_shownTime = -1;
  Refresh(true);
}

void WZ_Fight_BiWuZhiLuLogic::Refresh(bool toStart) {
  constexpr int32_t kSilverPerLevel = 30; // beyond the last one that the list shows
  const SBiWuZhiLuData record = Record();
  const int32_t waiting = record.byLevel - record.byDrawLevel;
  m_ui.Track.Show(TrackOf(record), toStart);
  m_ui.Label_MaxTips.SetActive(true);
  m_ui.Label_RewardSilver.SetActive(record.byLevel >= CBiWuZhiLuTable::GetShowLevelMax() && waiting > 0);
  m_ui.Label_RewardSilver->SetText("X" + std::to_string(waiting * kSilverPerLevel));
  MoveToX(m_ui.Label_RewardSilver, record.bVip ? 110 : -40);
  MoveToX(m_ui.Button_Receive, record.bVip ? 0 : -150);
  m_ui.Button_BuyVip.SetActive(!record.bVip && LogicCommon::Instance().IsOpenRc);
  m_ui.Sprite_HaveVip.SetActive(false);
  FillRewards(m_ui.Grid_VipGetItemList, CBiWuZhiLuTable::GetBiWuZhiLuVipRewardCfg());
}

void WZ_Fight_BiWuZhiLuLogic::UpdateUI(const FrameTime&) {
  const int64_t now = CServerTime::Instance().GetNowTime();
  const int64_t end = IsShow() ? Record().n64LastTime : 0;
  if (end < 1 || std::exchange(m_shownTime, now) == now) return;
  m_ui.Label_RefreshTime->SetText(SeasonTimeLeft(end));
}

// --- The membership ---

static bool IsMember() {
  const bool isMember = Record().bVip;
  if (isMember) Say(UICommon::GetString(eEnumType_BiWuZhiLu_Vip_Tips));
  return isMember;
}

void WZ_Fight_BiWuZhiLuLogic::RefreshVipInfo() {
  if (IsMember()) return;
  const SBiWuZhiLuData record = Record();
  const int32_t next = CBiWuZhiLuTable::GetAddExpAfterLevel(record.byLevel, record.ustIntegral,
                                                            SystemCommon::Instance().nBiWuZhiLu_VipAddIntegral);
  m_ui.Panel_BuyVipInfo.SetActive(true);
  m_ui.Track.ShowGains(CBiWuZhiLuTable::GetBuyVipGetReward(next - 1, record.byDrawLevel),
                       CBiWuZhiLuTable::GetBiWuZhiLuVipRewardCfg());
}

void WZ_Fight_BiWuZhiLuLogic::BuyMembership() {
  const CDiamondPair* product = CDiamondTable::GetDiamondPair(SystemCommon::Instance().nBiWuZhiLu_VipID);
  if (IsMember() || !product) return;
  BuyVIPItem(product);
  m_ui.Panel_BuyVipInfo.SetActive(false);
}

} // namespace orvane
