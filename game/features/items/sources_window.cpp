// The ways that lead out of the list of sources.
#include "game/features/items/sources_window.h"

#include "game/features/heroes/skill_windows.h"
#include "game/features/items/buy_goods.h"
#include "game/tables/item_detail.h"
#include "game/tables/jump_tables.h"
#include "game/tables/text_ids/items.h"
#include "game/ui/door.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/ui/window_ids/growth.h"
#include "game/ui/window_ids/home.h"
#include "game/ui/window_ids/main_screens.h"
#include "game/ui/window_ids/shops.h"
#include "game/ui/window_ids/tabs.h"
#include "game/ui/window_ids/tower.h"
#include "game/world/main_role_player.h"

namespace orvane {

namespace {

enum HubTab { HomeTab, FightTab, ProfileTab };

struct Way {
  eJumpToUI_wz_JumpType type;
  HubTab tab;
  Door door;     // on that tab; none for the tab itself
  eAllUIs stays; // where the player has arrived: that window does not close
};

constexpr Way kWays[] = {
    {eJumpType_WZ_Home_Alchemy, HomeTab, {eUI_WZ_Home_Alchemy, 0, {2}}, eUI_WZ_GameMain_Home},
    {eJumpType_WZ_Fuli, HomeTab, {eUI_WZ_Fuli, 0, {10}}, eUI_WZ_Fuli},
    {eJumpType_WZ_GameMain_Fight, FightTab, {}, eUI_WZ_GameMain},
    {eJumpType_WZ_Home_Smelt, HomeTab, {eUI_WZ_Home_Smelt, 0, {4}}, eUI_WZ_GameMain_Home},
    {eJumpType_WZ_Shops, HomeTab, {eUI_WZ_Shops, 0, {9}}, eUI_WZ_GameMain_Home},
    {eJumpType_WZ_Home_Smith, HomeTab, {eUI_WZ_Home_Smith, 0, {3}}, eUI_WZ_GameMain_Home},
    {eJumpType_WZ_Profile_Vein, ProfileTab, {eUI_WZ_Profile_Vein, 0, {22}}, eUI_WZ_Profile_Vein},
    {eJumpType_WZ_Profile_Skill, ProfileTab, {eUI_WZ_Profile_Skill}, eUI_WZ_Profile_Skill},
    {eJumpType_WZ_QuickBattle, FightTab, {eUI_WZ_QuickBattle}, eUI_WZ_QuickBattle},
    {eJumpType_WZ_Home_Practice, HomeTab, {eUI_WZ_Home_Practice, 0, {1}}, eUI_WZ_GameMain_Home},
    {eJumpType_WZ_GameMain_Profile, ProfileTab, {}, eUI_WZ_GameMain_Profile},
    {eJumpType_WZ_Fight_BabelTower, FightTab, {eUI_WZ_Fight_BabelTower, 0, {25, 26}}, eUI_WZ_GameMain_Fight},
    {eJumpType_WZ_Discount, HomeTab, {eUI_WZ_Discount, 2}, eUI_WZ_Discount},
    {eJumpType_WZ_Home_RandomShop, HomeTab, {eUI_WZ_Home_RandomShop, 0, {24}}, eUI_WZ_GameMain_Home},
};

} // namespace

static eAllUIs InUse(eAllUIs window) { return window == eUI_WZ_Profile_Skill ? CurrentSkillScreen() : window; }

// Nobody walks out of a fight in the tower.
static bool IsInTowerFight() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const int32_t state = hero ? hero->m_values.Features().m_sBabelTowerLog.m_stBabelTowerProg.m_ucState : 0;
  return state == SBabelTowerLog::eTowerState_Fighting || state == SBabelTowerLog::eTowerState_Result;
}

static bool Follow(const Way& way, int32_t page) {
  if (way.type == eJumpType_WZ_Fight_BabelTower && IsInTowerFight()) {
    MessageTipsLogic::Toast(UICommon::GetString(eEnumType_WZ_JumpUI_Err_BabelTower_Cond1));
    return false;
  }
  if (Logic* hub = FindLogic(eUI_WZ_GameMain)) hub->Open(way.tab);
  Door door = way.door;
  door.window = InUse(door.window);
  if (page) door.page = page;
  if (door.window) door.Enter();
  return true;
}

void ShowSources(const Sources& sources) {
  if (auto* list = WZ_JumpToLogic::GetInstance()) list->ShowInfo(sources);
}

void ShowShortage(uint16_t itemId, int64_t missing, std::vector<eAllUIs> askers) {
  const CItemCommon* item = CItemDetail::GetTheItemDetail().GetItemByID(itemId);
  if (!item) return;
  ShowSources({.id = itemId,
               .title = UICommon::GetString(eEnumType_WZ_JumpUI_Title, item->strItemName),
               .origins = std::move(askers),
               .missing = missing});
}

void WZ_JumpToLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Grid_EntryList.OnCreate(
      [this](Entry_JumpOptionItemCtrl& row) { row.Button_Jump.OnClick([this, &row] { JumpTo(row.JumpIndex); }); });
}

void WZ_JumpToLogic::ShowInfo(const Sources& sources) {
  m_sources = sources;
  const auto options = CJumpToUI_wzTable::GetJumpOptionByID(sources.id);
  SetVisible(!options.empty());
  if (options.empty()) return;
  if (!sources.title.empty()) m_ui.Label_Tips->SetText(sources.title);
  m_ui.Grid_EntryList.Fill(options.size(), [&](Entry_JumpOptionItemCtrl& row, size_t i) {
    row.JumpIndex = options[i]->m_nID;
    row.Label_Title->SetText(options[i]->m_strTitle);
    row.Label_Desc->SetText(options[i]->m_strDesc);
    row.Button_Jump.SetActive(!options[i]->m_strJumpType.empty());
  });
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_EntryList.GetObject());
}

void WZ_JumpToLogic::JumpTo(int32_t option) {
  const auto* row = CJumpToUI_wzTable::GetJumpToUI_wzPair(option);
  if (!row) return;
  SetVisible(false);
  const int32_t type = CJumpToUI_wzTable::GetJumpType(row->m_strJumpType);
  // It opens above the windows that asked, which stay.
  if (type == eJumpType_WZ_GeneralBuyGoodsInfo && OfferGoods(static_cast<uint16_t>(m_sources.id), m_sources.missing))
    return;
  constexpr int32_t kTreasureHunt = 2; // page of the welfare window
  eAllUIs arrived = eUI_None;
  for (const Way& way : kWays) {
    if (way.type != type) continue;
    if (Follow(way, row->m_strJumpParams == "XunBao" ? kTreasureHunt : 0)) arrived = InUse(way.stays);
  }
  for (eAllUIs origin : m_sources.origins)
    if (origin != arrived) GameLogicManager::GetInstance().SetUIVisable(origin, false);
}

} // namespace orvane
