// Which buttons the fight tab shows where the hero is, and what they lead to.
#include "game/features/main_screens/fight_tab.h"

#include "game/core/logic_common.h"
#include "game/core/server_controls.h"
#include "game/core/tesk_module_cfg_mgr.h"
#include "game/data/cfg_data.h"
#include "game/features/arena/arena_data.h"
#include "game/features/guide/guide_data.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/main_screens/buffs.h"
#include "game/features/main_screens/city_trip.h"
#include "game/features/main_screens/climbed_far.h"
#include "game/features/main_screens/feature_notice.h"
#include "game/features/main_screens/level_gift.h"
#include "game/features/main_screens/travel.h"
#include "game/slots/battle_slots.h"
#include "game/slots/hero_slots.h"
#include "game/slots/hero_view.h"
#include "game/tables/client_texts.h"
#include "game/tables/effect_tables.h"
#include "game/tables/feature_table.h"
#include "game/tables/text_ids/arena.h"
#include "game/tables/text_ids/main_screens.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/door.h"
#include "game/ui/message_tips.h"
#include "game/ui/ui_common.h"
#include "game/ui/window_ids/arena.h"
#include "game/ui/window_ids/battle.h"
#include "game/ui/window_ids/heroes.h"
#include "game/ui/window_ids/shops.h"
#include "game/ui/window_ids/tower.h"
#include "game/ui/window_ids/world.h"
#include "game/world/creature/biology.h"
#include "game/world/hero/hero_body.h"

namespace orvane {

using FightUI = WZ_GameMain_FightUI;

namespace {

enum class Place { Anywhere, OnWorldMap, OutsideTower, Nowhere }; // where a button is shown, while its feature is open

struct FightDoor {
  Bound<Button> FightUI::*button;
  Door door;
  Place place = Place::Anywhere;
  bool hasRedPoint = false;

  bool IsShown(bool probe, bool tower) const {
    if (place == Place::Nowhere || (place == Place::OnWorldMap && probe) || (place == Place::OutsideTower && tower))
      return false;
    return door.ArePassed() && !(door.closed && door.closed());
  }
};

} // namespace

static const ServerControls& Controls() { return ServerControls::Instance(); }
static const TeskModuleCfgMgr& Modules() { return TeskModuleCfgMgr::GetInstance(); }
static bool NoRecharge() { return !LogicCommon::Instance().IsOpenRc; }
static bool NoMines() { return Controls()._bControl_ContendMinesClose; }

// The secret realm waits for a quest, if for anything.
static bool NoRealm() {
  const CSystemLimit_wzPair* limit = CSystemLimit_wzTable::GetSystemLimit_wzPair(eOpenType_MiJing);
  if (Controls().m_bControl_MiJingClose || !limit || limit->LimitType != eLimitType_Task)
    return Controls().m_bControl_MiJingClose;
  const auto quest = HeroView::Get() ? HeroView::Get()->FindQuestInfoById(limit->GetNeedID()) : std::nullopt;
  return !quest || quest->chState != -1;
}

static bool OpensRealm(bool tips) { return HasClimbedFar(eEnumType_MiJing_Open_Tips1, tips); }
static bool NoBoss() { return Controls()._bControl_ChallengeBossClose; }
static bool NoContest() { return Controls().Control_BiWuDaHuiForceClose; }
static bool NoEscort() { return Modules().YaBiao_ForceClose(); }

static constexpr int32_t kLevelGifts = 2;
static constexpr float kTopButtons = -190; // below the top of the screen

static constexpr FightDoor kFightDoors[] = {
    {&FightUI::Button_QuickFinsh, {eUI_WZ_QuickBattle}, Place::OnWorldMap},
    {&FightUI::Button_Trophy, {eUI_WZ_HangRewar}, Place::OnWorldMap, true},
    {&FightUI::Button_Team, {eUI_WZ_HeroBattle}, Place::Nowhere},
    {&FightUI::Button_MapIcon, {eUI_MiniMap}},
    {&FightUI::Button_HeroFightInfo, {eUI_WZ_Fight_HeroHealth}},
    {&FightUI::Button_Recharge, {eUI_WZ_ChongZhi}},
    {&FightUI::Button_RechargeProbe, {eUI_WZ_ChongZhi, 0, {}, NoRecharge}},
    {&FightUI::Button_FeatureNotice,
     {eUI_WZ_NewFeatureNotice, 0, {}, WZ_NewFeatureNoticeLogic::HasUnlockAll},
     Place::OnWorldMap},
    {&FightUI::Button_LiBao, {eUI_WZ_Discount, kLevelGifts}, Place::Nowhere}, // while an offer lasts: see CheckDiscount
    {&FightUI::Button_Task, {eUI_WZ_GameMain_Task}},
    {&FightUI::Button_Shop, {eUI_WZ_Fight_ContendMines, 0, {36}, NoMines}, Place::Anywhere, true},
    {&FightUI::Button_MiJing, {eUI_WZ_Fight_MiJing, 0, {}, NoRealm, OpensRealm}, Place::OutsideTower, true},
    {&FightUI::Button_RandomShop, {eUI_WZ_ChallengeBoss, 0, {33}, NoBoss}, Place::OutsideTower},
    {&FightUI::Button_BabelTower, kBabelTowerDoor, Place::OutsideTower},
    {&FightUI::Button_RecruitHeroFast, {eUI_WZ_Home_RecruitHero, 0, {19, 20}}},
    {&FightUI::Button_YaBiao, {eUI_WZ_YaBiao, 0, {28}, NoEscort}},
    {&FightUI::Button_PaTa, {eUI_WZ_Fight_PaTa, 0, {29}}, Place::OutsideTower},
    {&FightUI::Button_BiWu, {eUI_WZ_Fight_BiWuDaHui, 0, {31}, NoContest}, Place::OutsideTower, true},
};

void WZ_GameMain_FightLogic::InitData() {
  for (const FightDoor& fight : kFightDoors)
    (m_ui.*fight.button).OnClick([&fight] {
      const bool rests = fight.door.window == eUI_WZ_ChallengeBoss && fight.door.IsOpen() && !NoBoss() &&
                         WZ_ChallengeBossData::IsResting();
      if (rests) return MessageTipsLogic::Toast(UICommon::GetString(eEnumType_ChallengeBoss_Tips5));
      fight.door.Enter();
    });
  m_ui.Map.InitData();
  m_ui.Probe.InitData();
  m_ui.Explorer.InitData();
  m_ui.Button_ReturnCity.OnClick([] { ReturnMainCity(); });
  m_ui.Grid.OnCreate([this](Btn_buffCtrl& row) { row.OnClick([this, &row] { ShowBuffTips(row.m_nBufferID); }); });
  m_ui.BuffInfo.OnClick([this] { m_ui.BuffTips.SetActive(false); });
  m_ui.BuffTips.SetActive(false);
}

// --- What works on the hero ---

static void ShowIcon(const WidgetRef<Sprite>& icon, const WidgetRef<Sprite>& frame, const CAltarBuffPair& buff) {
  if (auto* atlases = IconAtlasLogic::GetInstance())
    icon->SetAtlas(atlases->GetItemAtlas(buff.m_strIconName, eShowType_SkillBook));
  icon->SetSpriteName(buff.m_strIconName);
  frame->SetSpriteName("Icon_" + std::to_string(buff.m_nQuality));
}

void WZ_GameMain_FightLogic::RefresheBuffInfo() {
  const auto& buffs = Buffs::Instance().All();
  m_ui.Grid.Fill(buffs.size(), [&](Btn_buffCtrl& row, size_t i) {
    row.m_nBufferID = buffs[i].nStatusID;
    if (const CAltarBuffPair* buff = CAltarBuffTable::GetAltarBuffPair(row.m_nBufferID))
      ShowIcon(row.base_icon, row.base_qa, *buff);
    const int32_t left = Buffs::SecondsLeft(buffs[i]);
    row.Label_Time.SetActive(left > 0);
    row.Label_Time->SetText(Buffs::TimeText(left));
  });
}

void WZ_GameMain_FightLogic::OnSecond() {
  Buffs::Instance().DropExpired();
  RefresheBuffInfo();
  m_ui.Explorer.RefreshTaskList();
  CheckDiscount();
}

void WZ_GameMain_FightLogic::CheckDiscount() {
  const int64_t left = LogicCommon::Instance().IsOpenRc ? LevelGiftSecondsLeft() : 0;
  m_ui.Label_LBTime->SetText(LogicCommon::GetTimeString(static_cast<int32_t>(left)));
  const SceneObject* button = m_ui.Button_LiBao;
  if (!button || button->ActiveSelf() == (left > 0)) return;
  m_ui.Button_LiBao.SetActive(left > 0);
  RepositionRows(m_ui.Table_TopBtn_Main_Horizontal);
}

void WZ_GameMain_FightLogic::ShowBuffTips(int32_t nID) {
  const CAltarBuffPair* buff = CAltarBuffTable::GetAltarBuffPair(nID);
  if (!buff) return;
  m_ui.BuffTips.SetActive(true);
  ShowIcon(m_ui.Buff_Icon, m_ui.Buff_qa, *buff);
  m_ui.Buff_Name->SetText(buff->m_strName);
  m_ui.Buff_Name->SetColor(CColor_Configure::Instance().getColorex(CC_CHATCHN_HYPER_QUALITY_0 + buff->m_nQuality));
  m_ui.Buff_Desc->SetText(buff->m_strDesc);
}

// --- The buttons ---

void WZ_GameMain_FightLogic::SetVisible(bool show) {
  Window::SetVisible(show);
  if (show) Refresh();
}

void WZ_GameMain_FightLogic::Refresh() {
  const HeroView* hero = HeroView::Get();
  const CWorldMapCfgPair* map = hero ? CWorldMapCfgTable::GetWorldMapCfgPair(hero->GetMapID()) : nullptr;
  const bool tower = map && map->IsTongTianTaMap();
  const bool probe = tower || (map && (map->IsExploreMap() || map->IsGuanQiaMap()));
  UpdateShow(probe, tower);
  RefreshPlayerAsset();
  m_ui.Explorer.Refresh(probe);
  m_ui.Probe.CountFloor();
  if (probe) {
    m_ui.Probe.Refresh();
    m_ui.Explorer.RefreshTaskList();
  } else {
    m_ui.Map.Refresh();
    GuideData::GetInstance().OnWorldMap();
  }
  SetOperateVisible(!BattleSlots::Get().isFight());
  RefresheBuffInfo();
  CheckAlert();
  CheckDiscount();
}

void WZ_GameMain_FightLogic::RefreshPlayerAsset() {
  const auto purse = HeroSlots::Get().purse();
  if (!purse) return;
  m_ui.Label_Potential->SetText(LogicCommon::FormatCommonNumString(purse->potential));
  m_ui.Label_Money->SetText(LogicCommon::FormatMoneyString(purse->money));
  m_ui.Label_Silver->SetText(LogicCommon::FormatCommonNumString(purse->silver));
}

void WZ_GameMain_FightLogic::UpdateUI(const FrameTime& time) {
  WZ_GameMain_FightData::GetInstance().Update(time.fDTime); // he walks on while another tab is shown
  if (!IsShow()) return;
  PlaceButtons();
  m_ui.Map.UpdateRoleMovePos();
  m_ui.Probe.Update(time.fDTime);
  m_ui.Explorer.CheckDistance();
  if (const HeroBody* hero = HeroBody::Get())
    m_ui.Label_Location->SetText(
        FormatText("({0},{1})", {static_cast<int32_t>(hero->GetPos().x), static_cast<int32_t>(hero->GetPos().z)}));
}

void WZ_GameMain_FightLogic::UpdateShow(bool bIsProbe, bool bIsPata) {
  m_ui.Probe.UpdateShow(bIsPata);
  m_ui.Panel_GameCenter.SetActive(!bIsProbe);
  m_ui.Panel_GameTop.SetActive(!bIsProbe);
  m_ui.Panel_GameTop_Probe.SetActive(bIsProbe);
  m_ui.Button_ReturnCity.SetActive(bIsProbe && !bIsPata);
  for (const FightDoor& fight : kFightDoors) (m_ui.*fight.button).SetActive(fight.IsShown(bIsProbe, bIsPata));
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  m_ui.Texture_Effect.SetActive(!hero || hero->GetLevel() <= Cfg_Data::Instance().m_ustBabelTower_MaxUIEffectLevel);
  RepositionRows(m_ui.Table_TopBtn_Main_Horizontal);
  RepositionRows(m_ui.Table_TopBtn_Main_Vertical);
  constexpr float kSmallMap = 170; // stands above the buttons in the wild
  const Vector3 corner = m_ui.Table_TopBtn_Main_Vertical->LocalPosition();
  m_ui.Table_TopBtn_Main_Vertical->SetLocalPosition({corner.x, bIsProbe ? kTopButtons - kSmallMap : kTopButtons, 0});
}

// On the map of the world they stand at its sides, however wide it is shown, so that they cover no more cities than on
// a narrow screen.
void WZ_GameMain_FightLogic::PlaceButtons() {
  const SceneObject* center = m_ui.Panel_GameCenter;
  const float beside = center && center->ActiveSelf() ? m_ui.Map.RoomBeside() : 0;
  const std::pair<const Bound<SceneObject>&, float> columns[] = {{m_ui.Table_TopBtn_Main_Horizontal, -306 - beside},
                                                                 {m_ui.Table_TopBtn_Main_Vertical, 306 + beside},
                                                                 {m_ui.Mist_Left, -326 - beside},
                                                                 {m_ui.Mist_Right, 326 + beside}};
  for (const auto& [column, x] : columns)
    if (const Vector3 place = column->LocalPosition(); place.x != x) column->SetLocalPosition({x, place.y, place.z});
}

bool WZ_GameMain_FightLogic::HasAlert(int32_t) const { // where the finds can be collected
  return m_ui.Button_Trophy && m_ui.Button_Trophy->Object().ActiveSelf() && Door{eUI_WZ_HangRewar}.HasAlert();
}

void WZ_GameMain_FightLogic::CheckAlert() {
  if (!IsShow()) return;
  for (const FightDoor& fight : kFightDoors)
    if (fight.hasRedPoint) UICommon::ShowAlert(m_ui.*fight.button, fight.door.HasAlert());
}

} // namespace orvane
