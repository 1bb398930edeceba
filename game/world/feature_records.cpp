// Books, life skills, practice and the fights on each map.
#include "game/world/feature_records.h"

#include "game/data/cfg_data.h"
#include "game/data/server_time.h"

#include <algorithm>

namespace orvane {

SMapLevelsData FeatureRecords::GetMapData(int32_t nMapID) const {
  // An entry counts only if it carries the very number that was asked for; otherwise the caller
  // gets a default record and cannot tell it from a map without fights.
  const SMapLevelsData data = m_values.m_charinfo.otherdataclient_8.sMapLevels.Get(nMapID);
  return data.stMapID == nMapID ? data : SMapLevelsData();
}

void FeatureRecords::SetMapData(const SMapLevelsData& data) {
  auto& maps = m_values.m_charinfo.otherdataclient_8.sMapLevels;
  // The map's number is also its index in the array. A number outside it is dropped without any
  // sign to the caller.
  if (data.stMapID >= 0 && static_cast<size_t>(data.stMapID) < maps.size())
    maps[static_cast<size_t>(data.stMapID)].Set(data);
}

// Answers a pointer into the record itself, not a copy, so UpdateLiveSkillData may change what it
// points to.
const SLiveSkillData* FeatureRecords::FindLiveSkill(int32_t nLiveSkillID) const {
  const auto& skills = m_values.Features().sLiveSkillData;
  const auto found = std::ranges::find(skills, nLiveSkillID, &SLiveSkillData::stSkillID);
  return found == skills.end() ? nullptr : &*found;
}

int64_t FeatureRecords::GetLiveSkillExp(int32_t nLiveSkillID) const {
  const SLiveSkillData* skill = FindLiveSkill(nLiveSkillID);
  return skill ? skill->n64CurSkillExp : 0;
}

int32_t FeatureRecords::GetLiveSkillLevel(int32_t nLiveSkillID) const {
  const SLiveSkillData* skill = FindLiveSkill(nLiveSkillID);
  return skill ? skill->nSkillLv : 0;
}

void FeatureRecords::UpdateLiveSkillData(const SLiveSkillData& info) {
  auto& skills = m_values.Features().sLiveSkillData;
  // Takes whichever comes first, the skill's own place or a free one, so it relies on used places
  // standing in front without gaps. With the IDs 3, 7, 0 an update of 7 replaces the second place,
  // and a new skill 9 takes the third.
  const auto place = std::ranges::find_if(
      skills, [&](const SLiveSkillData& skill) { return skill.stSkillID <= 0 || skill.stSkillID == info.stSkillID; });
  if (place != skills.end()) *place = info;
}

// Free places hold 0 and are left out: 5, 0, 9 gives 5 and 9.
static std::vector<int32_t> Learned(const auto& books) {
  std::vector<int32_t> ids;
  for (uint8_t id : books)
    if (id != 0) ids.push_back(id);
  return ids;
}

// Asking for 0 must be refused first, or each free place would count as a learned book.
static bool IsLearned(const auto& books, int32_t id) { return id != 0 && std::ranges::count(books, id) != 0; }

static void Replace(auto& books, std::span<const uint8_t> ids) {
  if (ids.empty()) return;
  // Emptying the array first keeps old books from staying behind a shorter list: 4, 6 over 1, 2, 3
  // leaves 4, 6, 0. Books beyond the size of the array are cut off.
  books = {};
  std::copy_n(ids.begin(), std::min(ids.size(), books.size()), books.begin());
}

std::vector<int32_t> FeatureRecords::EquipBookIDs() const { return Learned(m_values.Features().Equip_Book); }
std::vector<int32_t> FeatureRecords::ElixirBookIDs() const { return Learned(m_values.Features().Elixir_Book); }
bool FeatureRecords::IsLearnEquipBook(int32_t nBookID) const {
  return IsLearned(m_values.Features().Equip_Book, nBookID);
}
bool FeatureRecords::IsLearnElixirBook(int32_t nBookID) const {
  return IsLearned(m_values.Features().Elixir_Book, nBookID);
}
void FeatureRecords::UpdateEquipBookIDs(std::span<const uint8_t> bookIDs) {
  Replace(m_values.Features().Equip_Book, bookIDs);
}
void FeatureRecords::UpdateElixirBookIDs(std::span<const uint8_t> bookIDs) {
  Replace(m_values.Features().Elixir_Book, bookIDs);
}

const SQuestStateTime* FeatureRecords::GetQuestTime(int32_t nQuestID) const {
  const auto& times = m_values.Features().sQuestTimeData;
  const auto time = std::ranges::find(times, nQuestID, &SQuestStateTime::stQuestID);
  // An entry without a duration or a start counts as no entry, so a caller who gets a pointer can
  // rely on both being above 0.
  return time == times.end() || time->nTime <= 0 || time->dwStartTime <= 0 ? nullptr : &*time;
}

// Started at 1000 with 600 seconds to go, it gives 100 at 1500, 0 at 1600 and -100 at 1700. It
// does not look whether practice has started; a start of 0 would seem long over, which is why both
// callers ask HasStarted first.
int64_t FeatureRecords::SecondsOfPracticeLeft() const {
  return m_values.Features().sPracticeHero.nStartTime + Cfg_Data::Instance().GetHeroPracticeTime() -
         CServerTime::Instance().GetNowTime();
}

static bool HasStarted(const Practice_Hero& practice) { return practice.nOnlyHeroID > 0 && practice.nStartTime > 0; }

bool FeatureRecords::IsHeroPractice() const {
  return HasStarted(m_values.Features().sPracticeHero) && SecondsOfPracticeLeft() > 0;
}

bool FeatureRecords::IsHeroPracticeEnd() const {
  return HasStarted(m_values.Features().sPracticeHero) && SecondsOfPracticeLeft() < 0;
}

void FeatureRecords::CheckPracticeLogCount() {
  const CServerTime& clock = CServerTime::Instance();
  Practice_Hero_Log& log = m_values.Features().sPracticeHeroLog;
  // Compares calendar days, not 24 hours: a reset at 23:59 is already out of date at 00:01.
  if (clock.secondToDataTime(log.nLastResetTime).Date() != clock.GetServerTime().Date()) log.stPracticeLog = {};
}

} // namespace orvane
