// What the city's doors lead to, when they open, and which of them wait for the player.
#include "game/features/main_screens/home_tab.h"

#include "game/core/logic_common.h"
#include "game/core/server_controls.h"
#include "game/core/tesk_module_cfg_mgr.h"
#include "game/data/cfg_data.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/item_tips.h"
#include "game/features/main_screens/climbed_far.h"
#include "game/features/main_screens/rewarded_ads.h"
#include "game/features/main_screens/role_info.h"
#include "game/features/welfare/vip_data.h"
#include "game/slots/hero_slots.h"
#include "game/tables/client_texts.h"
#include "game/tables/recharge_tables.h"
#include "game/tables/text_ids/main_screens.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/common/skin.h"
#include "game/ui/door.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/message_tips.h"
#include "game/ui/system_unlock.h"
#include "game/ui/ui_common.h"
#include "game/ui/window_ids/growth.h"
#include "game/ui/window_ids/home.h"
#include "game/ui/window_ids/main_screens.h"
#include "game/ui/window_ids/shops.h"
#include "game/ui/window_ids/tower.h"
#include "game/ui/window_ids/world.h"
#include "game/world/main_role_player.h"

namespace orvane {

using HomeUI = WZ_GameMain_HomeUI;

namespace {

struct HomeDoor {
  Bound<Button> HomeUI::*button;
  Door door;
  bool isMarked = true; // with its lock and red dot
};

} // namespace

static bool NoWeapons() { return ServerControls::Instance()._bControl_WeaponClose; }
static bool NoTreasures() { return ServerControls::Instance().m_bControl_TreasureClose; }
static bool IsRechargeClosed() { return !LogicCommon::Instance().IsOpenRc; }
static bool OpensTreasures(bool tips) { return HasClimbedFar(eEnumType_Treasure_Open_Tips1, tips); }

static constexpr int32_t kAnyMail = 8, kFundPage = 3, kCardPage = 1;
static constexpr int32_t kFilms = 11; // their row in the system-limit table

static constexpr HomeDoor kHomeDoors[] = {
    {&HomeUI::Button_Practise, {eUI_WZ_Home_Practice, 0, {1}}},
    {&HomeUI::Button_Alchemy, {eUI_WZ_Home_Alchemy, 0, {2}}},
    {&HomeUI::Button_Smith, {eUI_WZ_Home_Smith, 0, {3}}},
    {&HomeUI::Button_BookStore, {eUI_WZ_GameMain_Weapon, 0, {34}, NoWeapons}},
    {&HomeUI::Button_Mail, {eUI_WZ_Home_Mail, kAnyMail, {6}}},
    {&HomeUI::Button_RecruitHeroFast, {eUI_WZ_Home_RecruitHero, 0, {19, 20}}},
    {&HomeUI::Button_Treasure, {eUI_WZ_Home_Treasure, 0, {}, NoTreasures, OpensTreasures}},
    {&HomeUI::Button_Shop, {eUI_WZ_Shops, 0, {9}}},
    {&HomeUI::Button_Discount, {eUI_WZ_Discount, 0, {14}}},
    {&HomeUI::Button_Welfare, {eUI_WZ_Fuli, 0, {10}}},
    {&HomeUI::Button_VipCard, {eUI_WZ_Shops, kCardPage, {15}}},
    {&HomeUI::Button_FirstChe, {eUI_WZ_FirstCharge, 0, {12}}},
    {&HomeUI::Button_JiJin, {eUI_WZ_Fuli, kFundPage, {17}}},
    {&HomeUI::Button_RandomShop, {eUI_WZ_Home_RandomShop, 0, {24}}, false},
    {&HomeUI::Button_YaBiao, {eUI_WZ_YaBiao, 0, {28}}, false},
    {&HomeUI::Button_Reche, {eUI_WZ_ChongZhi, 0, {}, IsRechargeClosed}, false},
    {&HomeUI::Button_RoleInfo, {eUI_WZ_SelectHeadIcon}, false},
    {&HomeUI::Button_LotteryItem, {eUI_WZ_Vip}, false},
    {&HomeUI::Button_QQTips, {eUI_WZ_OfficialQQ}, false},
    {&HomeUI::Button_Entrance, {eUI_DyRuKou}, false},
    {&HomeUI::Button_Shortcut, {eUI_DyRuKou, 1}, false},
};

void WZ_GameMain_HomeLogic::InitData() {
  for (const HomeDoor& home : kHomeDoors) (m_ui.*home.button).OnClick([&home] { home.door.Enter(); });
  m_ui.Button_CloseAdsInfo.OnClick([this] { m_ui.Panel_AdsInfo.SetActive(false); });
  m_ui.Panel_AdsInfo.SetActive(false);
  m_ui.Button_ADReward.OnClick([this] { ShowAdsInfo(); });
  m_ui.Button_LockAds.OnClick([this] {
    m_ui.Panel_AdsInfo.SetActive(false);
    RewardedAds::GetInstance().ReqAdsPlay(FAT_Normal);
  });
  m_ui.Button_AdsItemIcon.OnClick(
      [] { ShowItemInfo({.itemId = static_cast<uint16_t>(Cfg_Data::Instance().m_nAdsAddItemID)}); });
}

void WZ_GameMain_HomeLogic::ShowAdsInfo() {
  if (!CheckSystemUnlocked(kFilms, 0, true)) return;
  if (!RewardedAds::GetInstance().IsUnlocked())
    return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_TemporarilyNotOpened));
  const Cfg_Data& cfg = Cfg_Data::Instance();
  m_ui.Panel_AdsInfo.SetActive(true);
  UICommon::SetItemBaseIcon(m_ui.Button_AdsItemIcon, static_cast<uint16_t>(cfg.m_nAdsAddItemID),
                            {.nCount = cfg.m_nAdsAddItemCnt, .bIsShowCount = true, .bShowItemName = true});
}

void WZ_GameMain_HomeLogic::SetVisible(bool show) {
  Window::SetVisible(show);
  if (!show) return;
  GameLogicManager::GetInstance().SetUIVisable(eUI_WZ_GameMain, true); // it never stands without its tabs
  Refresh();
}

void WZ_GameMain_HomeLogic::Refresh() {
  RefreshRoleInfo();
  RefreshPlayerAsset();
  CheckAlert();
  const bool recharge = LogicCommon::Instance().IsOpenRc;
  Skin::ShowMenu(m_ui.Button_QQTips, !ServerControls::Instance().Control_QQTipsForceClose);
  Skin::ShowMenu(m_ui.Button_Welfare, !TeskModuleCfgMgr::GetInstance().Welfare_ForceClose());
  for (const Bound<Button>* button : {&m_ui.Button_Entrance, &m_ui.Button_Shortcut, &m_ui.Button_Discount})
    button->SetActive(false);
  for (const Bound<SceneObject>* table : {&m_ui.Table_TopBtn_Main_Vertical, &m_ui.Table_TopBtn_Main_Horizontal}) {
    Skin::ShowMenu(*table, recharge);
    RepositionRows(*table);
  }
}

void WZ_GameMain_HomeLogic::RefreshRoleInfo() {
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  if (!CMainRolePlayer::Get() || !hero) return;
  m_ui.Label_RoleName->SetText(hero->GetHeroName());
  m_ui.Label_RolePower->SetText(LogicCommon::FormatCommonNumString(GameHeroMgr::GetInstance().GetBattleFightPower()));
  ShowOwnFace(m_ui.HeroHeadIcon);
}

void WZ_GameMain_HomeLogic::RefreshPlayerAsset() {
  const auto purse = HeroSlots::Get().purse();
  if (!purse || !IsShow()) return;
  m_ui.Label_RoleJustice->SetText(std::to_string(purse->transfer));
  m_ui.Label_Potential->SetText(LogicCommon::FormatCommonNumString(purse->potential));
  m_ui.Label_Money->SetText(LogicCommon::FormatMoneyString(purse->money));
  m_ui.Label_Silver->SetText(LogicCommon::FormatCommonNumString(purse->silver));
}

// Until every reward of the growth fund is taken.
static bool IsShowJiJin() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero || !hero->m_welfare.Vq_IsChengZhangJiJinVip()) return true;
  for (const CChengZhangJiJin_wzPair& row : CChengZhangJiJin_wzTable::Rows())
    if (hero->GetCharVar(row.m_nCharVarID) <= 0) return true;
  return false;
}

void WZ_GameMain_HomeLogic::CheckAlert() {
  AnyShowAlert = false;
  for (const HomeDoor& home : kHomeDoors)
    if (home.isMarked && home.door.Mark(m_ui.*home.button)) AnyShowAlert = true;
  // The guest card and the gift of the day have ways of their own.
  const WZ_VipData& tiers = WZ_VipData::GetInstance();
  m_ui.Button_LotteryItem.SetActive(tiers.IsShowGameMainButtonVip());
  UICommon::ShowAlert(m_ui.Button_LotteryItem, tiers.IsHaveVIPReward());
  const RewardedAds& films = RewardedAds::GetInstance();
  m_ui.Button_ADReward.SetActive(CheckSystemUnlocked(kFilms));
  m_ui.Label_Cnt->SetText(std::to_string(films.RewardsLeft()));
  m_ui.Label_Cnt.SetActive(films.IsUnlocked()); // else the lock stands there
  UICommon::ShowBtnLock(m_ui.Button_ADReward, !films.IsUnlocked());
  const float shade = films.IsUnlocked() ? 1 : 0.5f;
  UICommon::ShowBtnColor(m_ui.Button_ADReward, shade, shade, shade, 1);
  UICommon::ShowAlert(m_ui.Button_ADReward, films.ShowAdsAlert());
  if (CheckSystemUnlocked(kFilms) && films.ShowAdsAlert()) AnyShowAlert = true;
  const bool recharge = LogicCommon::Instance().IsOpenRc;
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  m_ui.Button_FirstChe.SetActive(recharge && !(hero && hero->m_welfare.Vq_HaveClaimFirstChargeGiveBag()));
  m_ui.Button_JiJin.SetActive(recharge && IsShowJiJin());
  m_ui.Button_YaBiao.SetActive(false);
}

} // namespace orvane
