// Keeping the roster.
#include "game/features/heroes/hero_roster.h"

#include "engine/core/debug_custom.h"
#include "engine/core/text.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/line_up.h"
#include "game/tables/gather_tables.h"
#include "platform/single_instance.h"

#include <algorithm>

namespace orvane {

GameHeroMgr& GameHeroMgr::GetInstance() { return SingleInstance<GameHeroMgr>(); }

void GameHeroMgr::ClearAll() {
  m_mapHero.clear();
  m_battle = {};
  m_lOnlyHeroID = 0;
}

CHero& GameHeroMgr::UpdataHero(const TESKHeroInfo& info) {
  m_mapHero.Add(info.nOnlyHeroID, CHero(info));
  CHero& hero = *m_mapHero.Find(info.nOnlyHeroID);
  hero.m_HeroInfo = info;
  hero.ReCalculateFighting();
  if (m_lOnlyHeroID == 0 && hero.IsMainHero()) m_lOnlyHeroID = hero.OnlyID();
  return hero;
}

void GameHeroMgr::DelHero(int64_t nOnlyID) {
  std::ranges::replace(m_battle, nOnlyID, 0);
  m_mapHero.Remove(nOnlyID);
}

void GameHeroMgr::UpDataHeroBattle(const LineUp& lineUp) {
  m_battle = lineUp;
  WZ_HeroBattleData::GetInstance().LineUpConfirmed();
}

CHero* GameHeroMgr::FindHero(int64_t nOnlyID) {
  CHero* hero = m_mapHero.Find(nOnlyID);
  if (!hero && nOnlyID != 0) DebugCustom::LogWarning(FormatText("not find hero,OnlyID={0}", {nOnlyID}));
  return hero;
}

CHero* GameHeroMgr::FindHeroByCsvID(uint16_t ustHeroID) {
  for (auto& [id, hero] : m_mapHero)
    if (hero.HeroID() == ustHeroID) return &hero;
  return nullptr;
}

std::vector<CHero*> GameHeroMgr::GetHeroList() {
  std::vector<CHero*> heroes;
  for (auto& [id, hero] : m_mapHero) heroes.push_back(&hero);
  return heroes;
}

int32_t GameHeroMgr::GetHeroListCount(int32_t eState) const {
  return static_cast<int32_t>(std::ranges::count_if(
      m_mapHero, [&](const auto& entry) { return eState == -1 || entry.second.IsState(eState); }));
}

int64_t GameHeroMgr::GetBattleHeroIDByIndex(int32_t nIndex) const {
  return nIndex >= 0 && nIndex < eCI_Battle_Max ? m_battle[static_cast<size_t>(nIndex)] : 0;
}

bool GameHeroMgr::MainHeroIsFight() {
  const CHero* hero = GetMainHero();
  return hero && hero->IsState(eHS_Fight);
}

int64_t GameHeroMgr::GetBattleFightPower() {
  int64_t power = 0;
  for (int64_t id : WZ_HeroBattleData::GetInstance().GetBattleHeroIDsList())
    if (const CHero* hero = FindHero(id)) power += hero->GetFight();
  const CHero* main = GetMainHero();
  return power == 0 && main ? main->GetFight() : power;
}

void GameHeroMgr::BattleHeroAddExp(int64_t nExp) {
  for (int64_t id : m_battle) {
    CHero* hero = FindHero(id);
    if (!hero) continue;
    hero->m_HeroInfo.nExp = WrapAdd(hero->m_HeroInfo.nExp, nExp);
    const CExpAndLevelPair* level = CExpAndLevelTable::GetExpAndLevelPair(hero->GetLevel());
    if (level && hero->m_HeroInfo.nExp >= level->m_lLvexp) WZ_HeroDataNet::Send_C_S_GetHeroInfo(id);
  }
}

void GameHeroMgr::CheckHeroBreachTime() {
  std::vector<int64_t> heroes;
  for (const auto& [id, hero] : m_mapHero)
    if (hero.m_HeroInfo.ustBreachMiJiID != 0) heroes.push_back(id);
  WZ_Net::Send_Msg_C_S_Req_Tesk_Skill_AutoBreachTime(heroes);
}

CHero* HeroOfReply(int64_t onlyId, const char* reply) {
  CHero* hero = GameHeroMgr::GetInstance().FindHero(onlyId);
  if (!hero) DebugCustom::Log(std::string(reply) + " dwOnlyHeroID not found");
  return hero;
}

} // namespace orvane
