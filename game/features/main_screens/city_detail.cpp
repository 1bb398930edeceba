// What a city offers, and what can be done about it.
#include "game/features/main_screens/city_detail.h"

#include "game/features/items/item_tips.h"
#include "game/features/main_screens/city_trip.h"
#include "game/features/main_screens/main_menu.h"
#include "game/features/main_screens/travel.h"
#include "game/tables/client_texts.h"
#include "game/tables/npc_tables.h"
#include "game/tables/task_tables.h"
#include "game/tables/text_ids/main_screens.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/door.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/ui/ui_update.h"
#include "game/world/cities.h"
#include "game/world/hero/auto_find_path.h"

namespace orvane {

void WZ_CityDetailLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { ShowCityDetail(0); });
  m_ui.Button_Go.OnClick([this] {
    SetVisible(false);
    TryGoToCity(m_nCityID);
  });
  m_ui.Button_Enter.OnClick([this] { EnterSelCity(); });
  m_ui.Grid_ShowNpc.OnCreate([](NpcHeadCtrl& head) {
    head.OnClick([&head] { Door{eUI_WZ_NpcDetail, head.m_nNpcID}.Enter(); });
  });
  m_ui.Grid_RewardItem.OnCreate([](RewardItemCtrl& reward) {
    reward.OnClick([&reward] { ShowItemInfo({.itemId = static_cast<uint16_t>(reward.m_nItemID)}); });
  });
}

void WZ_CityDetailLogic::ShowCityDetail(int32_t nCityID) {
  m_nCityID = CWorldMapCfgTable::GetWorldMapCfgPair(nCityID) ? nCityID : 0;
  if (IsShow() != (m_nCityID > 0)) SetVisible(m_nCityID > 0);
  if (m_nCityID <= 0) return;
  Refresh();
  UIUpdate::Instance().NowUpdateGuide(); // it may go on in here
}

void WZ_CityDetailLogic::Refresh() {
  const CWorldMapCfgPair* city = CWorldMapCfgTable::GetWorldMapCfgPair(m_nCityID);
  if (!city) return;
  m_ui.Label_CityName->SetText(city->m_strMapName);
  m_ui.Label_CityDesc->SetText(city->m_strDesc);
  m_ui.Label_NeedLv->SetText(UICommon::GetString(eEnumType_NeedLevel, city->m_nEnterLevel));
  m_ui.Panel_ShowNpc.SetActive(!city->m_lstShowNpc.empty());
  m_ui.Grid_ShowNpc.Fill(city->m_lstShowNpc.size(),
                         [&](NpcHeadCtrl& head, size_t i) { head.UpdateNpcHead(city->m_lstShowNpc[i]); });
  const std::vector rewards(city->m_dicRewardItem.begin(), city->m_dicRewardItem.end());
  m_ui.Grid_RewardItem.Fill(rewards.size(), [&](RewardItemCtrl& reward, size_t i) {
    const auto [item, count] = rewards[i];
    reward.m_nItemID = item;
    reward.Object().SetActive(item > 0);
    UICommon::SetItemBaseIcon(reward.ItemBaseIcon, static_cast<uint16_t>(item),
                              {.nCount = count, .bIsShowCount = count > 0});
  });

  const bool locked = HeroCities::IsLockCity(city), isHome = HeroCities::GetHangMapID() == m_nCityID;
  const CTaskHelpPair* quest = CTaskHelpTable::GetTaskHelpById(city->m_nActTaskID);
  const std::string missing = quest ? UICommon::GetString(eEnumType_UnLockCityInfo, quest->m_strName) : "";
  m_ui.Label_ActTaskInfo.SetActive(locked);
  m_ui.Label_ActTaskInfo->SetText(missing);
  m_ui.Button_Go.SetActive(!locked && !isHome);
  m_ui.Button_Enter.SetActive(!locked && isHome);
}

void WZ_CityDetailLogic::TryGoToCity(int32_t nCityID) {
  const CWorldMapCfgPair* city = CWorldMapCfgTable::GetWorldMapCfgPair(nCityID);
  if (!city) return;
  if (HeroCities::IsLockCity(city))
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_NoCanGoCityByLock, city->m_strMapName));
  CAutoFindPath::Instance().Clear();
  WZ_GameMain_FightData::GetInstance().SetTargetCityID(nCityID);
}

// The hero may have been taken elsewhere since the buttons were drawn.
void WZ_CityDetailLogic::EnterSelCity() {
  const CWorldMapCfgPair* city = CWorldMapCfgTable::GetWorldMapCfgPair(m_nCityID);
  if (!city || m_nCityID != HeroCities::GetHangMapID() || HeroCities::IsLockCity(city)) return;
  auto* menu = WZ_GameMainLogic::GetInstance();
  if (!city->IsMainCity() || !menu) return WZ_Net::Send_C_S_ReqFlyToMap(m_nCityID, true);
  SetVisible(false);
  menu->ClickTab(WZ_GameMainLogic::eType_Home); // it has no streets, only this page
}

void NpcHeadCtrl::UpdateNpcHead(int32_t nNpcID) {
  m_nNpcID = nNpcID;
  const CNpcPair* npc = nNpcID > 0 ? CNpcTable::GetNpcPair(nNpcID) : nullptr;
  Object().SetActive(npc != nullptr);
  const auto* atlases = IconAtlasLogic::GetInstance();
  if (npc && atlases) atlases->SetSpriteInfo(Sprite_Head.Get(), npc->m_strImgPath, eShowType_Hero, false);
}

} // namespace orvane
