// What changes while the hero explores.
#include "game/features/main_screens/probe_panel.h"

#include "game/core/logic_common.h"
#include "game/core/server_controls.h"
#include "game/data/cfg_data.h"
#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/reply_row.h"
#include "game/features/tower/auto_hangup.h"
#include "game/features/tower/tower_floor.h"
#include "game/features/tower/tower_result_window.h"
#include "game/slots/battle_slots.h"
#include "game/slots/hero_slots.h"
#include "game/tables/client_texts.h"
#include "game/tables/text_ids/main_screens.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/world_map_tables.h"
#include "game/ui/countdown_text.h"
#include "game/ui/door.h"
#include "game/ui/tell_window.h"
#include "game/ui/ui_common.h"
#include "game/ui/window_ids/tower.h"
#include "game/world/main_role_player.h"

#include <cmath>

namespace orvane {

static const CWorldMapCfgPair* PresentMap() {
  const HeroView* hero = HeroView::Get();
  return hero ? CWorldMapCfgTable::GetWorldMapCfgPair(hero->GetMapID()) : nullptr;
}

static std::string Percent(float share) { return std::to_string(std::lround(share * 100)) + "%"; }

void ProbePanel::InitData() {
  Button_ExitPata.OnClick([] { TellWindow(&WZ_Fight_BabelTower_ResultLogic::ShowReward); });
  Button_CloseAutoHangup.OnClick(StopAutoHangup);
  Button_AutoHangup.OnClick([] {
    const CWorldMapCfgPair* map = PresentMap();
    const HeroFeatures* features = FeaturesOfHero();
    if (!map || !map->IsTongTianTaMap() || !features) return;
    if (features->m_sBabelTowerLog.m_ustTopFloorNum < SystemCommon::Instance().m_nAutoHangupUseLayer)
      return Say(UICommon::GetString(eEnumType_AutoHangup_Tips1));
    if (AutoHangupData::IsAutoHangupIng()) return StopAutoHangup();
    Door{eUI_WZ_AutoHangup}.Enter();
  });
}

void ProbePanel::UpdateShow(bool tower) {
  const HeroFeatures* features = FeaturesOfHero();
  const int32_t top = features ? features->m_sBabelTowerLog.m_ustTopFloorNum : 0;
  const bool plays = tower && !BattleSlots::Get().isFight() && !ServerControls::Instance().bCloseAutoHangup &&
                     top >= SystemCommon::Instance().m_nAutoHangupShowLayer;
  Label_Probe_Progress.SetActive(tower);
  Button_ExitPata.SetActive(tower);
  Button_AutoHangup.SetActive(plays);
}

void ProbePanel::Refresh() {
  const auto purse = HeroSlots::Get().purse();
  if (!purse) return;
  Label_PotentialProbe->SetText(LogicCommon::FormatCommonNumString(purse->potential));
  Label_MoneyProbe->SetText(LogicCommon::FormatMoneyString(purse->money));
  Label_SilverProbe->SetText(LogicCommon::FormatCommonNumString(purse->silver));
  Label_RoleEnergy->SetText(std::to_string(purse->energy));
  ShowHealth();
  ShowMap();
}

void ProbePanel::ShowHealth() {
  struct Look {
    const char *color, *sprite;
    bool blinks;
  };
  static constexpr Look kLooks[] = {
      {"11d902", "ZhuangTaiDi", false}, {"11d902", "ZhuangTaiDi", false}, {"e1b506", "ZhuangTaiDi1", true}};
  static constexpr Look kWorst = {"f0251f", "ZhuangTaiDi2", true};
  const CHero* hero = GameHeroMgr::GetInstance().GetMainHero();
  if (!hero || BattleSlots::Get().isFight()) return;
  const size_t status = Cfg_Data::Instance().GetHealthStatus(hero->GetHealth());
  const Look& look = status < std::size(kLooks) ? kLooks[status] : kWorst;
  Label_RoleStatus->SetText(
      FormatText("[{0}]{1}[-]", {look.color, LogicCommon::FormatHealthStatus(hero->GetHealth())}));
  if (!Sprite_RoleStatus) return;
  Sprite_RoleStatus->SetSpriteName(look.sprite);
  Sprite_RoleStatus->SetAlpha(1);
  if (auto* blink = Sprite_RoleStatus->Object().GetComponent<TweenAlpha>()) blink->SetEnabled(look.blinks);
}

// "a place" of "a mountain a place"
static std::string PlaceIn(const std::string& name) { return name.substr(name.find(' ') + 1); }

void ProbePanel::ShowMap() {
  const CWorldMapCfgPair* map = PresentMap();
  const HeroFeatures* features = FeaturesOfHero();
  std::string name = map ? map->m_strMapName : "";
  if (map && map->IsExploreMap()) name = PlaceIn(name);
  if (map && map->IsTongTianTaMap() && features)
    name = UICommon::GetString(eEnumType_WZ_Fight_BabelTower_FloorName, PlaceIn(name),
                               features->m_sBabelTowerLog.m_stBabelTowerProg.m_ustCurFloorNum);
  Label_MapName->SetText(name);
  Sprite_MapImg->SetSpriteName(map ? map->m_strIconName : "");
}

void ProbePanel::CountFloor() {
  const HeroFeatures* features = FeaturesOfHero();
  if (!features) return;
  const int32_t floor = features->m_sBabelTowerLog.m_stBabelTowerProg.m_ustCurFloorNum;
  CurBabelTowerProbeValue = TowerFloor::CalcBabelTowerCurProbeRate(floor);
  IsBabelTowerCurFloorPassed = TowerFloor::CalcBabelTowerIsPassedFloor(floor);
}

// --- Each frame ---

void ProbePanel::Update(float seconds) {
  const HeroFeatures* features = FeaturesOfHero();
  const CWorldMapCfgPair* map = PresentMap();
  if (!features || !map) return;
  ShowTimeToReset();
  ShowAutoHangup(seconds);
  if (!map->IsTongTianTaMap()) return;
  static constexpr Color kPassed{34 / 255.0f, 186 / 255.0f, 5 / 255.0f, 1};
  Label_Probe_Progress->SetText(Percent(CurBabelTowerProbeValue));
  Label_Probe_Progress->SetColor(
      IsBabelTowerCurFloorPassed ? kPassed : CColor_Configure::Instance().getColorex(CC_NotMeet_Color));
}

void ProbePanel::ShowTimeToReset() {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  const int64_t reset = hero ? hero->m_welfare.GetTime(eType_LastSaveTime_ResetMap_Monster) : 0;
  const CWorldMapCfgPair* map = PresentMap();
  const bool isShown = reset > 0 && map && map->IsExploreMap();
  Label_RestMapTime.SetActive(isShown);
  if (!isShown) return;
  const int64_t left = EndOfTime(reset, 0) - CServerTime::Instance().GetNowTime();
  Label_RestMapTime->SetText(left > 0 ? UICommon::GetString(eEnumType_WZ_Time_Minute, left / 60, left % 60) : "");
}

void ProbePanel::ShowAutoHangup(float seconds) {
  constexpr float kSpeed = 100; // degrees a second
  const bool isFree = !BattleSlots::Get().isFight(), plays = AutoHangupData::IsAutoHangupIng();
  Sprite_AutoHangupBg_Close.SetActive(isFree && plays);
  AutoHangupInfo.SetActive(isFree && plays);
  Sprite_AutoHangupBg_Start.SetActive(isFree && !plays);
  if (!plays) return;
  const auto turn = [](const Bound<SceneObject>& ring, float degrees) {
    ring->SetLocalRotation(ring->LocalRotation() * Quaternion::FromEuler({0, 0, degrees}));
  };
  turn(Sprite_AutoHangupBg1, kSpeed * seconds);
  turn(Sprite_AutoHangupBg0, -2 * kSpeed * seconds);
  const SAutoHangup& run = FeaturesOfHero()->stAutoHangup;
  const int64_t now = CServerTime::Instance().GetNowTime();
  const int64_t begun = ConvertDataTimeHelper::ConvertDataTimeLong(AutoHangupData::GetInstance().StarTime);
  AutoHangupInfo_Time.SetActive(now >= run.nBuyVipEndTime); // otherwise he plays as long as he likes
  AutoHangupInfo_Time->SetText(ClockText(std::max<int64_t>(EndOfTime(begun, run.nAutoHangupTime) - now, 0)));
}

} // namespace orvane
