// When tiers are sold, and what is asked of the server.
#include "game/features/welfare/vip_data.h"

#include "engine/config/globle_config.h"
#include "engine/core/text.h"
#include "game/account/account_slots.h"
#include "game/core/logic_common.h"
#include "game/data/server_time.h"
#include "game/features/reply_row.h"
#include "game/features/shops/buy_vip_item.h"
#include "game/tables/recharge_tables.h"
#include "game/tables/text_ids/welfare.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "net/messages/hang_up_replies.h"
#include "net/messages/hang_up_requests.h"
#include "net/on_message.h"
#include "net/send_request.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

WZ_VipData& WZ_VipData::GetInstance() { return SingleInstance<WZ_VipData>(); }

// Year, month, day, and if they are there hour, minute and second, whatever stands between.
static std::optional<DateTime> ReadMoment(std::string_view text) {
  int32_t parts[6] = {};
  size_t count = 0;
  for (size_t at = text.find_first_of("0123456789"); at < text.size() && count < std::size(parts);) {
    const size_t end = std::min(text.find_first_not_of("0123456789", at), text.size());
    parts[count++] = ParseNumber<int32_t>(text.substr(at, end - at)).value_or(-1);
    at = text.find_first_of("0123456789", end);
  }
  return count < 3 ? std::nullopt : DateTime::Of(parts[0], parts[1], parts[2], parts[3], parts[4], parts[5]);
}

void WZ_VipData::ParseVipConfig(const std::string& strData) {
  const auto parts = Split(strData, GlobleConfig::SplitSymbol_Part);
  if (parts.size() < 3) return;
  const auto start = ReadMoment(parts[0]);
  const auto days = ParseNumber<int32_t>(parts[1]);
  if (!start || !days) return;
  m_n64StartByVipTime = *start;
  m_n64EndByVipTime = *start + TimeSpan::FromDays(*days);
}

bool WZ_VipData::IsCanByVip() const {
  const CServerTime& clock = CServerTime::Instance();
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!clock.IsInitedTime()) return false;
  const DateTime now = clock.GetServerTime();
  const int64_t ownEnd = hero ? hero->m_welfare.GetTime(eType_LastSaveTime_ByVipTime) : 0;
  return (m_n64StartByVipTime < now && now < m_n64EndByVipTime) || now < clock.secondToDataTime(ownEnd);
}

bool WZ_VipData::IsShowGameMainButtonVip() const {
  return LogicCommon::Instance().IsOpenRc && (IsCanByVip() || std::ranges::any_of(c_tiers, IsHaveVip));
}

bool WZ_VipData::IsHaveVip(int32_t nVipLevel) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero && hero->m_welfare.IsHaveVIP(nVipLevel);
}

static bool HasClaimed(const CDiamondPair& tier) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero && hero->GetCharVar(tier.m_nTaskID) > 0;
}

bool WZ_VipData::IsCanGetReward(int32_t nVipLevel) {
  const CDiamondPair* tier = CDiamondTable::GetDiamondByVIPLevel(nVipLevel);
  return tier && IsHaveVip(nVipLevel) && tier->m_nTaskID > 0 && !HasClaimed(*tier);
}

bool WZ_VipData::IsHaveVIPReward() { return std::ranges::any_of(c_tiers, IsCanGetReward); }

void WZ_VipData::ByVip(int32_t nVipLevel) const {
  if (IsHaveVip(nVipLevel)) return Say(UICommon::GetString(eEnumType_WZ_VIP_1));
  if (!IsCanByVip()) return Say(UICommon::GetString(eEnumType_WZ_VIP_2));
  BuyVIPItem(CDiamondTable::GetDiamondByVIPLevel(nVipLevel));
}

static void SayNotHis(const CDiamondPair& tier) {
  Say(UICommon::GetString(eEnumType_NoCanGetRewardByNoVIP, tier.m_strName));
}

void WZ_VipData::ReqVIPReward(int32_t nVipLevel) {
  const CDiamondPair* tier = CDiamondTable::GetDiamondByVIPLevel(nVipLevel);
  if (!tier) return;
  if (!IsHaveVip(nVipLevel)) return SayNotHis(*tier);
  if (HasClaimed(*tier)) return Say(UICommon::GetString(eEnumType_AlreadyReward));
  SendValues<Msg_C_S_REQ_VIPReward>(nVipLevel);
}

void InstallVipReplies() {
  AccountSlots::Get().parseVipConfig = [](const std::string& text) { WZ_VipData::GetInstance().ParseVipConfig(text); };
  OnMessage<MSG_S_C_ACK_VIPRewardResult>([](const MSG_S_C_ACK_VIPRewardResult& msg) {
    enum { Given, NotHis, Taken };
    const CDiamondPair* tier = CDiamondTable::GetDiamondByVIPLevel(msg.ustVipLevel);
    if (msg.ustResult == Given) RedrawAll();
    if (msg.ustResult == NotHis && tier) SayNotHis(*tier);
    if (msg.ustResult == Taken) Say(UICommon::GetString(eEnumType_AlreadyReward));
  });
}

} // namespace orvane
