// The hero's cities, from the variables that the server keeps of him.
#include "game/world/cities.h"

#include "game/data/system_common.h"
#include "game/slots/hero_view.h"
#include "game/tables/world_map_tables.h"

namespace orvane {

// Variables hold small numbers, so that a map takes two: its hundreds, and the rest.
static int32_t MapIn(int32_t hundreds, int32_t rest) {
  const HeroView* hero = HeroView::Get();
  return hero ? 100 * hero->GetCharVar(hundreds) + hero->GetCharVar(rest) : 0;
}

int32_t HeroCities::GetCurBattleMapID() {
  const SystemCommon& settings = SystemCommon::Instance();
  return MapIn(settings.m_nRecordCheckpoint_100, settings.m_nRecordCheckpoint_0);
}

int32_t HeroCities::GetHangMapID() {
  const SystemCommon& settings = SystemCommon::Instance();
  const int32_t chosen = MapIn(settings.m_nSelRecordCheckpoint_100, settings.m_nSelRecordCheckpoint_0);
  return chosen ? chosen : GetCurBattleMapID();
}

bool HeroCities::IsLockCity(const CWorldMapCfgPair* city) {
  const HeroView* hero = HeroView::Get();
  if (!city || !hero) return true;
  if (city->m_nActTaskID == 0) return false; // no quest leads there: it has always been open
  const auto quest = hero->FindQuestInfoById(city->m_nActTaskID);
  return !quest || (!quest->bDone && quest->chState < city->m_nActTaskState);
}

bool HeroCities::IsLockCityByID(int32_t nCityID) { return IsLockCity(CWorldMapCfgTable::GetWorldMapCfgPair(nCityID)); }

} // namespace orvane
