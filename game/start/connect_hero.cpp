// When the hero comes and goes, when his local save is read and written, and what the windows ask of him.
#include "game/start/connect_hero.h"

#include "engine/config/globle_config.h"
#include "game/account/login_logic.h"
#include "game/account/purchase.h"
#include "game/core/awaited.h"
#include "game/core/game_main.h"
#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/data/npc_info_mgr.h"
#include "game/data/rw_char_data.h"
#include "game/features/arena/arena_data.h"
#include "game/features/escort/escort_data.h"
#include "game/features/gathering/gather_window.h"
#include "game/features/guide/guide_data.h"
#include "game/features/heroes/line_up.h"
#include "game/features/home/home_memory.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/storage.h"
#include "game/features/main_screens/city_trip.h"
#include "game/features/main_screens/main_menu.h"
#include "game/features/pets/pet_store.h"
#include "game/features/realm/treasure_window.h"
#include "game/features/shops/rebates.h"
#include "game/features/stones/stone_shop_window.h"
#include "game/features/stones/stone_window.h"
#include "game/features/talk/npc_chat.h"
#include "game/features/tower/auto_hangup.h"
#include "game/features/tower/tower_bag.h"
#include "game/features/weapons/weapon_window.h"
#include "game/slots/bag_slots.h"
#include "game/slots/battle_slots.h"
#include "game/slots/hero_slots.h"
#include "game/slots/world_slots.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/all_ui_defines.h"
#include "game/ui/game_logic_manager.h"
#include "game/world/hero/auto_find_path.h"
#include "game/world/hero/hero_body.h"
#include "game/world/land_change.h"
#include "game/world/main_role_player.h"
#include "game/world/map_state.h"
#include "game/world/player/player_mgr.h"
#include "game/world/registry/scene_points.h"
#include "net/messages/character_info.h"

namespace orvane {

static bool SaveHero() {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (hero) hero->m_save->SaveData();
  return hero;
}

// What he did since the last minute would be lost otherwise.
static void LeaveWorld() {
  SaveHero();
  CMainRolePlayer::LeaveWorld();
}

// What the features keep beside his record is not the next character's.
static void ForgetFeatures() {
  AutoHangupData::GetInstance().EndFights(false);
  AutoHangupData::GetInstance() = {};
  TowerBag::GetInstance() = {};
  WZ_GameMain_FightData::GetInstance() = {};
  CAutoFindPath::Instance().Clear();
  Tesk_YaBiaoDataMgr::GetInstance() = {};
  if (auto* weapons = WZ_GameMain_WeaponLogic::GetInstance()) weapons->Forget();
  if (auto* stones = WZ_Hero_MingGeLogic::GetInstance()) stones->Forget();
  if (auto* stoneShop = WZ_Hero_MingGe_ShopLogic::GetInstance()) stoneShop->Forget();
  ForgetArenaData();
  if (auto* menu = WZ_GameMainLogic::GetInstance()) menu->CurShowType = WZ_GameMainLogic::eType_Fight;
  WZ_APetMgr::Instance().Flush();
  CNpcInfoMgr::Instance().CleaNpcInfos();
  WZ_NpcChatDialogData::GetInstance() = {};
  ForgetHome();
  if (auto* treasury = WZ_Home_TreasureLogic::GetInstance()) treasury->Clear();
  GuideData::GetInstance() = {};
  if (auto* gathering = WZ_NpcCollectLogic::GetInstance()) gathering->CloseShowCollect();
  RechargeTotal::GetInstance() = {};
}

// A save that did not get onto the disk is newer than the file there.
static std::unique_ptr<HeroSave> TakeUnsaved(const LoginLogic* login) {
  CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero || !login || hero->m_save->SaveData()) return nullptr;
  const auto owner = RWCharData::Instance().GetOwner();
  const bool isHis = owner && owner->account == login->GetAccountID() && owner->server == login->ServerID();
  return isHis ? std::move(hero->m_save) : nullptr;
}

// Who plays without a server has a save, too, and finds his others as they were.
static void LoadSave(LoginLogic& login, HeroSave& save) {
  LoginFacts facts{login.FirstAccountID(), login.LastServerID(), login.GetAccountID(), login.ServerID()};
  if (GlobleConfig::LocalVersion) facts.AccountID = "local";
  if (save.AckLoginSucc(facts) && !GlobleConfig::LocalVersion) login.SetLastServerID();
}

static void CreateBody(const MsgAckEnterWorld2& msg, const CMainRolePlayer& hero) {
  GamePlayerMgr& players = GamePlayerMgr::GetInstance();
  players.CleanUp(false);
  HeroBody* body = players.CreateMaster<HeroBody>(static_cast<uint64_t>(msg.m_sMsgHead.ID()));
  if (!body) return;
  body->TakeRecord(msg);
  DataWeight::SStoreFloatData speed = hero.m_values.m_sFightLV2.sMoveRate;
  if (Cfg_Data::Instance().m_bUseServerSpeedValue) body->SetMoveSpeed(speed.GetFinalVal());
}

static void GoToHisMap(CMainRolePlayer& hero, bool sameMap) {
  const auto& pos = hero.m_values.m_charinfo.otherdataclient_1.sclient0.pos;
  const auto id = static_cast<int32_t>(pos.dwMapID);
  Vector2 place{static_cast<float>(pos.nMapX) / 1000, static_cast<float>(pos.nMapY) / 1000};
  if (const CWorldMapCfgPair* map = MapState::GetMapPair(id)) {
    if (map->m_bIsCity && place == Vector2()) place = {map->m_fBronPointX, map->m_fBronPointY};
    if (MapState::IsAutoGenMap(id)) ScenePoints::GetInstance().SetCurAutoSceneData(*map, false);
  }
  if (!sameMap) hero.SetMapID(0); // he comes from nowhere
  LandChange::GetInstance().ChangeLand({.map = id, .place = place, .evenIfThere = true, .sameMap = sameMap});
}

static void EnterWorld(const MsgAckEnterWorld2& msg) {
  Awaited::ForgetAll();
  BattleSlots::Get().leave(); // of the hero who was there before
  const stChangeLandInfo& start = GameMain::GetInstance().ChangeLandInfo();
  GlobleConfig::m_bLogState = start.m_bLogState;
  GlobleConfig::m_bLogAction = start.m_bLogAction;
  LoginLogic* login = LoginLogic::GetInstance();
  const CMainRolePlayer* before = GameMain::GetInstance().IsReLogining() ? CMainRolePlayer::Get() : nullptr;
  const bool sameMap =
      before && before->GetMapID() == static_cast<int32_t>(msg.charinfo.otherdataclient_1.sclient0.pos.dwMapID);
  if (before && !sameMap) GameLogicManager::GetInstance().UILogic()->CloseWindowsOfMap(); // the way had begun
  std::unique_ptr<HeroSave> unsaved = TakeUnsaved(login);
  CMainRolePlayer& hero = CMainRolePlayer::EnterWorld(msg);
  CItemBag2::GetInstance().Clear(); // what he owns comes in messages of its own
  CStorageData::GetInstance().Clear();
  EmptyMailbox();
  CStorageData::GetInstance().SetGridCount(hero.m_values.Live().btStorageMaxPage);
  if (unsaved)
    hero.m_save = std::move(unsaved);
  else if (login)
    LoadSave(*login, *hero.m_save);
  CreateBody(msg, hero);
  GoToHisMap(hero, sameMap);
  LogicCommon::Instance().m_bFirstEnterWorld = true;
  Purchase::GetInstance().EnterWorld();
}

void ConnectHero() {
  WorldSlots::Get().enter = [](MsgAckEnterWorld2& msg) { EnterWorld(msg); };
  WorldSlots::Get().leave = [] {
    BattleSlots::Get().leave();
    LeaveWorld();
    LandChange::GetInstance().LeaveMap();
    GameHeroMgr::GetInstance().ClearAll();
    ForgetFeatures();
  };
  HeroSlots::Get().checkBreachTime = [] { GameHeroMgr::GetInstance().CheckHeroBreachTime(); };
  HeroSlots::Get().second = [] {
    CMainRolePlayer::Get()->m_values.CheckAddPower();
    AutoHangupData::GetInstance().CheckMove();
  };
  HeroSlots::Get().save = SaveHero;
  HeroSlots::Get().purse = [] {
    const CMainRolePlayer* hero = CMainRolePlayer::Get();
    return hero ? std::optional(hero->Purse()) : std::nullopt;
  };
  HeroSlots::Get().levelOf = [](int64_t id) {
    GameHeroMgr& roster = GameHeroMgr::GetInstance();
    const CHero* hero = id < 1 ? roster.GetMainHero() : roster.FindHero(id);
    return hero ? hero->GetLevel() : 0;
  };
  HeroSlots::Get().saveFormation = [] { WZ_HeroBattleData::GetInstance().Save(); };
  BagSlots::Get().itemCount = [](uint32_t id) { return CItemBag2::GetInstance().GetItemCount(id); };
  BagSlots::Get().items = [] {
    const CItemBag2& bag = CItemBag2::GetInstance();
    return bag.HasCome() ? &bag.ItemIDs() : nullptr;
  };
}

} // namespace orvane
