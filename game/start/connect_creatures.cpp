#include "game/start/connect_creatures.h"

#include "engine/core/singleton.h"
#include "game/battle/fight_numbers.h"
#include "game/features/heroes/line_up.h"
#include "game/features/main_screens/city_trip.h"
#include "game/features/main_screens/main_menu.h"
#include "game/features/main_screens/travel.h"
#include "game/features/pets/pet_store.h"
#include "game/features/tower/auto_hangup.h"
#include "game/features/tower/tower_result_window.h"
#include "game/slots/creature_slots.h"
#include "game/slots/meeting_slots.h"
#include "game/slots/world_slots.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/tell_window.h"
#include "game/world/fight/auras_mgr.h"
#include "game/world/game_slow_mgr.h"
#include "game/world/hero/game_point_mgr.h"
#include "game/world/hero/game_skill_mgr.h"
#include "game/world/main_role_player.h"
#include "game/world/map_films.h"
#include "game/world/map_state.h"
#include "game/world/pet/scene_pet.h"
#include "game/world/preload.h"
#include "game/world/registry/biologies.h"
#include "game/world/registry/creature_registry.h"
#include "game/world/registry/cut_scene.h"

namespace orvane {

static MeetingSlots::LineUp LineUpOfHero() {
  if (!WZ_HeroBattleData::GetInstance().GetFightHeroCount()) return MeetingSlots::Nobody;
  return GameHeroMgr::GetInstance().MainHeroIsFight() ? MeetingSlots::Complete : MeetingSlots::WithoutMainHero;
}

// What the server counts: by now the health may have been told anew.
static void ShowHit(CBiology& struck, const SAttTargetResult& hit) {
  GameHUDMgr& numbers = GameHUDMgr::GetInstance();
  const FightNumberType kind = GameHUDMgr::GetFightNumberType(hit);
  const bool isCritical = kind == FNT_Crit;
  if (isCritical || kind == FNT_NormalAttack) GamePointMgr::GetInstance().ShowHit(struck);
  if (struck.IsBrokenObject()) return;
  if (kind == FNT_Restore)
    numbers.ShowFightNumber(struck.GetUid(), FNT_Restore, -hit.stTagNum);
  else if (struck.IsPlayer() && !struck.IsPlayerRobot())
    numbers.ShowFightNumber(struck.GetUid(), isCritical ? FNT_CritMonsterAttackPlayer : FNT_MonsterAttackPlayerNormal,
                            hit.stTagNum);
  else
    numbers.ShowFightNumber(struck.GetUid(), isCritical ? FNT_Crit : FNT_NormalAttack, hit.stTagNum);
}

static void ShowPet() {
  const WZ_APetMgr& pets = WZ_APetMgr::Instance();
  const WZ_APetMgr::Pet* pet = pets.GetAPetData(pets.NowShowAPetOnlyID());
  GameAPetMgr::GetInstance().Show(pet ? static_cast<uint64_t>(pet->n64APetOnlyID) : 0, pet ? pet->byAttPetCsvID : 0);
}

// A climb that is over waits on its floor until the player has taken what it won.
static void ShowTowerResult() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const CWorldMapCfgPair* map = hero ? MapState::GetMapPair(hero->GetMapID()) : nullptr;
  if (!map || !map->IsTongTianTaMap()) return;
  const uint8_t state = hero->m_values.Features().m_sBabelTowerLog.m_stBabelTowerProg.m_ucState;
  if (state >= SBabelTowerLog::eTowerState_Result && state <= SBabelTowerLog::eTowerState_Finish)
    TellWindow(&WZ_Fight_BabelTower_ResultLogic::ShowReward);
}

// His own, and those with which the heroes will fight.
static std::vector<uint32_t> SkillsOfHeroes() {
  std::vector<uint32_t> skills;
  for (const auto& [id, skill] : GameSkillMgr::GetInstance().GetAllSkill()) skills.push_back(id);
  for (int64_t id : WZ_HeroBattleData::GetInstance().GetBattleHeroIDsList())
    if (const CHero* hero = id ? GameHeroMgr::GetInstance().FindHero(id) : nullptr)
      for (const TESKHeroSkillData& skill : hero->GetSkillList()) skills.push_back(skill.ustSkillID);
  return skills;
}

void ConnectCreatures() {
  SceneAnimationLogicInterface::Install();
  InstallMapFilms();
  WorldSlots::Get().updateCreatures = [](const FrameTime& time) {
    CreatureRegistry::UpdateAll(time.fTime, time.fDTime);
    GameAurasMgr::GetInstance().Update(time.fTime);
    GameSlowMgr::Instance().Update(time);
  };
  WZ_APetMgr::Instance().CreateAndShowAPetModel = ShowPet;
  WorldSlots::Get().mapFilled = [] {
    if (auto* menu = WZ_GameMainLogic::GetInstance(); menu && menu->IsShow()) menu->Refresh();
    ShowTowerResult();
    AutoHangupData::GetInstance().IsLoadingMap = false;
    ShowPet();
    PreLoadResouce(SkillsOfHeroes());
  };
  CreatureSlots::Get().showHit = ShowHit;
  MeetingSlots::Get().lineUp = LineUpOfHero;
  MeetingSlots::Get().travel = [](int32_t map) { WZ_Net::Send_C_S_ReqFlyToMap(map, true); };
  MeetingSlots::Get().mainHeroLevel = [] {
    const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
    return hero ? hero->GetLevel() : 0;
  };
  MeetingSlots::Get().isOnFightTab = [] {
    const auto* menu = WZ_GameMainLogic::GetInstance();
    const bool isLeaving = // to the server he is on the next map already
        AutoHangupData::GetInstance().IsLoadingMap || WZ_GameMain_FightData::GetInstance().AsksForMap();
    return menu && menu->CurShowType == WZ_GameMainLogic::eType_Fight && !isLeaving;
  };
}

} // namespace orvane
