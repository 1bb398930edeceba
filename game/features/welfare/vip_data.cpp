// Reading when tiers are sold, and looking for rewards.
#include "game/features/welfare/vip_data.h"

#include "engine/config/globle_config.h"
#include "engine/core/text.h"
#include "game/core/logic_common.h"
#include "game/data/server_time.h"
#include "game/tables/recharge_tables.h"
#include "game/world/main_role_player.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

static constexpr int32_t kTiers[] = {5, 6, 7};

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
  const DateTime now = clock.GetServerTime();
  const int64_t ownEnd = hero ? hero->m_welfare.GetTime(eType_LastSaveTime_ByVipTime) : 0;
  return (m_n64StartByVipTime < now && now < m_n64EndByVipTime) || now < clock.secondToDataTime(ownEnd);
}

bool WZ_VipData::IsShowGameMainButtonVip() const {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const auto isOwned = [hero](int32_t tier) { return hero->m_welfare.IsHaveVIP(tier); };
  return hero && LogicCommon::Instance().IsOpenRc && (IsCanByVip() || std::ranges::any_of(kTiers, isOwned));
}

bool WZ_VipData::IsHaveVIPReward() const {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  return hero && std::ranges::any_of(kTiers, [hero](int32_t tier) {
           const CDiamondPair* row = CDiamondTable::GetDiamondByVIPLevel(tier);
           return row && hero->m_welfare.IsHaveVIP(tier) && row->m_nTaskID > 0 && hero->GetCharVar(row->m_nTaskID) < 1;
         });
}

} // namespace orvane
