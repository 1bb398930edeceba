// Keeping and asking for the data of the competitive modes.
#include "game/features/arena/arena_data.h"

#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/features/reply_row.h"
#include "game/tables/boss_and_mine_tables.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

bool RequestTime::TakeTurn() {
  constexpr int64_t kPause = 300;
  const int64_t now = CServerTime::Instance().GetNowTime();
  const bool isRecent = m_isAsked && now >= m_last && now < m_last + kPause; // the clock may have been set back
  if (isRecent) return false;
  m_last = now;
  m_isAsked = true;
  return true;
}

// Arena

// Entries without a key are none.
template <class Key, class Entry, class KeyOf>
static void Rebuild(OrderedMap<Key, Entry>& map, std::span<const Entry> entries, KeyOf keyOf) {
  map = {};
  for (const Entry& entry : entries)
    if (const Key key = keyOf(entry); key > 0) map.Add(key, entry);
}

void BiWuDaHuiData::SetBiWuDaHuiRankData(std::span<const SBiWuDaHuiClientData> players) {
  Rebuild(m_mapRankData, players, [](const SBiWuDaHuiClientData& player) { return player.nRank; });
}

void BiWuDaHuiData::SetSelectEnemyData(std::span<const SBiWuDaHuiClientData> players) {
  Rebuild(m_mapSelectEnemyData, players, [](const SBiWuDaHuiClientData& player) { return player.n64CharacterID; });
}

void BiWuDaHuiData::SetLog(std::span<const BiWuDaHui_Log> entries) {
  m_mapLogData = {};
  for (size_t i = 0; i < entries.size(); i++)
    if (!entries[i].charName.empty()) m_mapLogData.Add(static_cast<int32_t>(i), entries[i]);
}

SBiWuDaHuiClientData BiWuDaHuiData::GetBwdhClientData(int64_t n64CharacterID) const {
  const SBiWuDaHuiClientData* found = m_mapSelectEnemyData.Find(n64CharacterID);
  return found ? *found : SBiWuDaHuiClientData();
}

SBwdhEnemyCfg BiWuDaHuiData::GetEnemyCfg(int32_t index) {
  const HeroFeatures* features = FeaturesOfHero();
  return features ? features->sBwdhEnemy.sEnemy.Get(index) : SBwdhEnemyCfg();
}

bool BiWuDaHuiData::IsBffseason() {
  constexpr int32_t kSunday = 0;
  const SystemCommon& settings = SystemCommon::Instance();
  const LocalDate now = CServerTime::Instance().GetServerTime().Parts();
  return now.dayOfWeek == kSunday && settings.nBffseasonStartHour <= now.hour && now.hour < settings.nBffseasonEndHour;
}

void BiWuDaHuiData::OpenUIToRequestData() {
  if (!m_request.TakeTurn()) return;
  SendValues<Msg_C_S_Req_BiWuDaHui_Top>();
  SendValues<Msg_C_S_Req_BiWuDaHui_Log>();
}

std::string BiWuDaHuiData::GetCharName(const std::string& name) {
  const size_t point = name.find('.');
  return point == std::string::npos ? name : name.substr(point + 1);
}

// World boss

void WZ_ChallengeBossData::Ranking::Set(int32_t rank, int64_t harm,
                                        std::span<const SChallengeBossSimplifyRankData> entries) {
  myRank = rank;
  myHarm = harm;
  places.clear();
  std::ranges::copy_if(entries, std::back_inserter(places), [](const auto& entry) { return entry.n64CharacterID > 0; });
}

void WZ_ChallengeBossData::OpenUIToRequestData() {
  constexpr int32_t kRanking = 0;
  if (m_request.TakeTurn()) SendValues<Msg_C_S_Req_ChallengeBoss>(kRanking);
}

SChallengeBossMonsterCfg WZ_ChallengeBossData::BossOfToday() {
  constexpr int32_t kNextFrom = 22;
  const LocalDate now = CServerTime::Instance().GetServerTime().Parts();
  return SystemCommon::Instance().GetChallengeBossMonsterCfg((now.dayOfWeek + (now.hour >= kNextFrom)) % 7);
}

bool WZ_ChallengeBossData::IsResting() {
  const SystemCommon& settings = SystemCommon::Instance();
  const TimeSpan now = CServerTime::Instance().GetServerTime().TimeOfDay();
  return settings.m_hrChallengeBoss_StartCloseTime < now && now < settings.m_hrChallengeBoss_EndCloseTime;
}

TimeSpan WZ_ChallengeBossData::TimeToRest() {
  const TimeSpan rest = SystemCommon::Instance().m_hrChallengeBoss_StartCloseTime;
  const TimeSpan now = CServerTime::Instance().GetServerTime().TimeOfDay();
  return {rest.Ticks - now.Ticks + (now < rest ? 0 : TimeSpan::FromDays(1).Ticks)};
}

// Contested mines

SContendMinesSimplify WZ_ContendMinesData::GetContendMinesSimplifyByIndex(int32_t nID) const {
  return m_mines ? m_mines->stInfo.Get(nID - 1) : SContendMinesSimplify();
}

SContendMinesOccupyBattle WZ_ContendMinesData::GetContendMines_LockInfo(int64_t nID) const {
  const auto found = m_defenders.find(nID);
  return found == m_defenders.end() ? SContendMinesOccupyBattle() : found->second;
}

void WZ_ContendMinesData::SetContendMines_Log(const SContendMinesLog_Client& entry) {
  constexpr size_t kKept = 200;
  const auto isSame = [&entry](const SContendMinesLog_Client& one) {
    return one.n64Time == entry.n64Time && one.szCharName == entry.szCharName;
  };
  if (entry.szCharName.empty() || std::ranges::any_of(m_log, isSame)) return; // told again after a lost connection
  if (m_log.size() == kKept) m_log.erase(m_log.begin());
  m_log.push_back(entry);
  m_hasUnread = true;
}

SMyContendMines WZ_ContendMinesData::GetMyContendMines() {
  const HeroFeatures* features = FeaturesOfHero();
  return features ? features->sMyContendMines : SMyContendMines();
}

bool WZ_ContendMinesData::IsBuyContendMinesVip() {
  const int64_t end = GetMyContendMines().n64ByVipEndTime;
  return end > 0 && end >= CServerTime::Instance().GetNowTime();
}

std::vector<int32_t> WZ_ContendMinesData::GetLablePageID(int32_t nLable, int32_t nPage) {
  constexpr size_t kPage = 4;
  const std::span<const int32_t> layer = CContendMinesTable::GetHierarchyIndex(nLable);
  if (nPage < 1) return {};
  const size_t first = std::min(kPage * static_cast<size_t>(nPage - 1), layer.size());
  const auto page = layer.subspan(first, std::min(kPage, layer.size() - first));
  return {page.begin(), page.end()};
}

int32_t WZ_ContendMinesData::GetOccupyCount(int32_t nLable, int32_t nPage) const {
  const auto isHeld = [this](int32_t mine) { return !GetContendMinesSimplifyByIndex(mine).IsNull(); };
  return static_cast<int32_t>(std::ranges::count_if(GetLablePageID(nLable, nPage), isHeld));
}

int32_t WZ_ContendMinesData::GetOccupyCountByStarEnd(int32_t nStart, int32_t nEnd) const {
  int32_t held = 0;
  for (int32_t i = std::max(nStart, 0); i < std::min<int32_t>(nEnd, eHDCfg_ContendMines_Max); i++)
    held += !GetContendMinesSimplifyByIndex(i + 1).IsNull();
  return held;
}

void WZ_ContendMinesData::OpenUIToRequestData() {
  if (m_request.TakeTurn()) SendValues<Msg_C_S_Req_ContendMines>(0, ContendMinesType_Normal, 0);
}

void ForgetArenaData() {
  BiWuDaHuiData::Instance() = {};
  WZ_ChallengeBossData::Instance() = {};
  WZ_ContendMinesData::Instance() = {};
}

} // namespace orvane
