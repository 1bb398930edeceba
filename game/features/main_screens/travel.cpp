// Travel: what the hero asks the server for, and where its answers take him.
#include "game/features/main_screens/travel.h"

#include "game/data/system_common.h"
#include "game/features/main_screens/city_detail.h"
#include "game/features/main_screens/city_trip.h"
#include "game/features/main_screens/fight_tab.h"
#include "game/features/main_screens/main_menu.h"
#include "game/features/reply_row.h"
#include "game/slots/battle_slots.h"
#include "game/slots/hero_slots.h"
#include "game/slots/meeting_slots.h"
#include "game/tables/client_texts.h"
#include "game/tables/item_detail.h"
#include "game/tables/text_ids/main_screens.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/message_box.h"
#include "game/ui/message_tips.h"
#include "game/ui/system_unlock.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_update.h"
#include "game/world/cities.h"
#include "game/world/hero/auto_find_path.h"
#include "game/world/land_change.h"
#include "game/world/main_role_player.h"
#include "game/world/map_state.h"
#include "game/world/registry/scene_points.h"
#include "net/messages/world_replies.h"
#include "net/messages/world_requests.h"
#include "net/on_message.h"
#include "net/send_request.h"

namespace orvane {

// A battle would be broken off. A second answer would end his way, and he would pay for it twice.
static bool MayAskForMap() { return !BattleSlots::Get().isDue() && !WZ_GameMain_FightData::GetInstance().AsksForMap(); }

void WZ_Net::Send_C_S_ReqFlyToMap(int32_t nMapID, bool bNewExploreMap) {
  const HeroView* hero = HeroView::Get();
  if (hero && hero->GetMapID() == nMapID) return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_FlyToMapEerro));
  if (!MayAskForMap()) return;
  SendValues<Msg_C_S_Req_Tesk_FlyToMap>(nMapID, bNewExploreMap);
  WZ_GameMain_FightData::GetInstance().SetAsksForMap(true);
}

static void ReqReturnMainCity(bool useSilver) {
  if (!MayAskForMap()) return;
  CAutoFindPath::Instance().Clear(); // else a way that leads through the city would go on from there
  SendRequest<Msg_C_S_ReturnMainCity>([&](auto& msg) { msg.bUseSilver = useSilver; });
  WZ_GameMain_FightData::GetInstance().SetAsksForMap(true);
}

static void ReturnForSilver(int32_t price) {
  const auto purse = HeroSlots::Get().purse();
  if (purse && purse->silver < price) return SayNotSilver();
  ReqReturnMainCity(true);
}

void ReturnMainCity() {
  constexpr int32_t kReturnCity = 18;
  const HeroView* hero = HeroView::Get();
  if (!hero || !CheckSystemUnlocked(kReturnCity, 0, true)) return;
  const int32_t id = SystemCommon::Instance().m_nReturnCityItemID;
  const int32_t price = SystemCommon::Instance().m_nReturnCityItemIDPrice;
  if (id < 1 || hero->GetItemCount(static_cast<uint32_t>(id)) > 0) return ReqReturnMainCity(false);
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(static_cast<uint16_t>(id));
  auto* box = MessageBoxLogic::GetInstance();
  if (!item || !box) return;
  const auto answer = [price](bool yes) {
    if (yes) ReturnForSilver(price);
  };
  box->Show(UICommon::GetString(eEnumType_WarmAlarm),
            UICommon::GetString(eEnumType_NoReturnCityItemBySliver, item->strItemName, price), answer, eTypeYesNo);
}

static void ChangeLand(const CWorldMapCfgPair& map) {
  if (map.IsMainCity())
    LandChange::GetInstance().EnterMainCity();
  else
    LandChange::GetInstance().ChangeLand({.map = map.m_nMapId, .place = {map.m_fBronPointX, map.m_fBronPointY}});
  UIUpdate::Instance().NeedUpdateUI();
}

static void OnMsgAckFlyToMap(const Msg_S_C_Ack_Tesk_FlyToMap& msg) {
  WZ_GameMain_FightData::GetInstance().SetAsksForMap(false);
  const CWorldMapCfgPair* map = msg.nMapID > 0 ? CWorldMapCfgTable::GetWorldMapCfgPair(msg.nMapID) : nullptr;
  if (!map || map->IsMainCity()) return;
  if (CMainRolePlayer::Get()) ScenePoints::GetInstance().SetCurAutoSceneData(*map, msg.bReset);
  MapState::GetInstance().SetLastFlyMapID();
  ChangeLand(*map);
}

// A city lies at the end of a road, other maps right outside.
static bool SetOut(int32_t map) {
  const CWorldMapCfgPair* goal = CWorldMapCfgTable::GetWorldMapCfgPair(map);
  if (!goal || goal->IsMainCity()) return false;
  if (goal->m_bIsCity && HeroCities::IsLockCity(goal)) {
    MessageTipsLogic::Toast(UICommon::GetString(eEnumType_NoCanGoCityByLock, goal->m_strMapName));
    CAutoFindPath::Instance().Clear();
    return true; // he has heard why
  }
  if (goal->m_bIsCity && HeroCities::GetHangMapID() != map)
    WZ_GameMain_FightData::GetInstance().SetTargetCityID(map);
  else
    WZ_Net::Send_C_S_ReqFlyToMap(map, true);
  return true;
}

static void AckChangeHangMapID(const Msg_S_C_Ack_Tesk_ChangeHangMapID& msg) {
  WZ_GameMain_FightData::GetInstance().UpdateTanSuo();
  if (auto* tab = WZ_GameMain_FightLogic::GetInstance()) tab->RefresheMapInfo();
  const int32_t city = HeroCities::GetHangMapID();
  const bool goesIn = CAutoFindPath::Instance().LeadsTo(msg.m_nMapID) && !BattleSlots::Get().isFight();
  if (goesIn) return WZ_Net::Send_C_S_ReqFlyToMap(msg.m_nMapID, true);
  if (auto* detail = WZ_CityDetailLogic::GetInstance(); detail && city > 0) detail->ShowCityDetail(city);
}

static void OnMsgAckReturnMainCity(const Msg_S_C_AckReturnMainCity& msg) {
  WZ_GameMain_FightData::GetInstance().SetAsksForMap(false);
  const CWorldMapCfgPair* city = CWorldMapCfgTable::GetMainCity();
  if (msg.bCanReturn && city) ChangeLand(*city);
  UIUpdate::Instance().NeedUpdateUI();
  UIUpdate::Instance().NowUpdateGuide();        // the way has closed it
  CAutoFindPath::Instance().StartToAcrossMap(); // he may only have come through here
}

void InstallTravelReplies() {
  MeetingSlots::Get().setOut = SetOut;
  OnMessage<Msg_S_C_Ack_Tesk_FlyToMap>(OnMsgAckFlyToMap);
  OnMessage<Msg_S_C_Ack_Tesk_ChangeHangMapID>(AckChangeHangMapID);
  OnMessage<Msg_S_C_AckReturnMainCity>(OnMsgAckReturnMainCity);
}

} // namespace orvane
