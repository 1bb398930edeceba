#include "game/features/arena/mines_window.h"

#include "game/core/server_controls.h"
#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/data/time_text.h"
#include "game/features/arena/arena_data.h"
#include "game/features/weapons/weapon_window.h"
#include "game/tables/boss_and_mine_tables.h"
#include "game/tables/feature_table.h"
#include "game/tables/text_ids/arena.h"
#include "game/ui/common/help_tips.h"
#include "game/ui/countdown_text.h"
#include "game/ui/door.h"
#include "game/ui/ui_common.h"

namespace orvane {

void WZ_Fight_ContendMinesLogic::InitData() {
  m_ui.Rewards.InitData();
  m_ui.Layer.InitData([this](int32_t mine) { m_ui.Mine.Open(mine); });
  m_ui.Mine.InitData();
  m_ui.Rival.InitData();
  for (int i = 0; i < 9; i++) m_ui.Button_[i].OnClick([this, i] { m_ui.Layer.Open(i + 1); });
  m_ui.Button_My.OnClick([this] { m_ui.Mine.Open(WZ_ContendMinesData::c_ownMine); });
  m_ui.Button_Forge_BgMark.OnClick([this] { SetVisible(false); });
  ShowHelpOnClick(m_ui.Button_Help, eEnumType_WZ_ContendMines_Help);
  m_ui.Button_Weapon.OnClick([this] {
    const Door forge{eUI_WZ_GameMain_Weapon, WZ_GameMain_WeaponLogic::eType_Forge, {eOpenType_Weapon_Forge}, [] {
                       return ServerControls::Instance()._bControl_WeaponClose;
                     }};
    forge.Enter();
    if (FindLogic(forge.window)->IsShow()) SetVisible(false);
  });
}

WZ_Fight_ContendMinesLogic::Fight WZ_Fight_ContendMinesLogic::LastFight() {
  const auto* window = GetInstance();
  return window ? Fight{window->m_ui.Mine.ShowKDPlayerName(), window->m_ui.Mine.ShowKDName()} : Fight();
}

void WZ_Fight_ContendMinesLogic::Open(int32_t) {
  SetVisible(true);
  OnDataChanged();
  OnCheckAlert();
}

void WZ_Fight_ContendMinesLogic::OnDataChanged() {
  Mines().OpenUIToRequestData();
  RefreshBaseInfo();
  RefreshMinesCount();
  ShowTimes();
  m_ui.Mine.Refresh();
  m_ui.Layer.Refresh();
}

void WZ_Fight_ContendMinesLogic::OnCheckAlert() {
  if (IsShow()) m_ui.Rewards.CheckAlert();
}

// --- The map ---

void WZ_Fight_ContendMinesLogic::RefreshBaseInfo() {
  const SMyContendMines record = Mines().GetMyContendMines();
  const bool hasVip = Mines().IsBuyContendMinesVip();
  m_ui.Label_SnatchCoun->SetText(std::to_string(ContestsLeft()));
  m_ui.Label_DayVar->SetText(std::to_string(record.nDayPoints));
  m_ui.Label_KD_My->SetText(record.ustPos == WZ_ContendMinesData::c_ownMine ? "1/1" : "0/1");
  m_ui.Label_VipInfo->SetText(UICommon::GetString(eEnumType_WZ_ContendMines_VipInfo));
  m_ui.Label_VipInfo.SetActive(hasVip);
  m_ui.Sprite_LockVip.SetActive(!hasVip);
}

void WZ_Fight_ContendMinesLogic::RefreshMinesCount() {
  constexpr Vector3 kAbove{0, 50, 0};
  const int32_t own = Mines().GetMyContendMines().ustPos;
  const SceneObject* place = own == WZ_ContendMinesData::c_ownMine ? m_ui.Button_My : m_ui.Button_[0];
  int32_t start = 0;
  for (int i = 0; i < 9; i++) {
    const int32_t end = start + CContendMinesTable::GetHierarchyCount(i + 1);
    m_ui.Label_KD_[i]->SetText(FormatText("{0}/{1}", {Mines().GetOccupyCountByStarEnd(start, end), end - start}));
    if (start < own && own <= end) place = m_ui.Button_[i];
    start = end;
  }
  SceneObject* mark = m_ui.Sprite_MainRolePic;
  if (!mark || !place) return;
  mark->SetActive(own != 0);
  mark->SetPosition(place->Position());
  mark->SetLocalPosition(mark->LocalPosition() + kAbove);
}

void WZ_Fight_ContendMinesLogic::ShowKDLockBattleInfo(int64_t mine) {
  const SContendMinesOccupyBattle defender = Mines().GetContendMines_LockInfo(mine);
  m_ui.Rival.Show(defender.charName, defender.nFight, defender.sHeroInfo,
                  {defender.byWeaponID, defender.ustWeaponLevel, defender.byWeaponStar});
}

// --- Clocks ---

static std::string CollectionTimeLeft() {
  const SMyContendMines record = WZ_ContendMinesData::GetMyContendMines();
  const int64_t worked = record.ustPos == 0 ? 0 : MinutesSince(record.n64CollectStartTime);
  const int64_t minutes = std::max<int64_t>(record.ustSurplusTime - worked, 0);
  return FormatTimeSpan(TimeSpan::FromSeconds(minutes * 60), "hh\\时mm\\分");
}

static std::string VipTimeText(int64_t seconds) {
  constexpr int64_t kDay = 24 * 3600;
  return seconds < kDay ? CountdownText(seconds) : FormatTimeSpan(TimeSpan::FromSeconds(seconds), "d\\天hh\\时");
}

// The open hours of the day; what is shown counts to midnight.
static std::string OpenTimeText() {
  const SystemCommon& settings = SystemCommon::Instance();
  const TimeSpan now = CServerTime::Instance().GetServerTime().TimeOfDay();
  const bool isOpen = settings.m_hrContendMines_StartTime < now && now < settings.m_hrContendMines_EndTime;
  return isOpen ? FormatTimeSpan({TimeSpan::FromDays(1).Ticks - now.Ticks}, "hh:mm:ss") : "关闭期";
}

void WZ_Fight_ContendMinesLogic::ShowTimes() {
  m_shownTime = CServerTime::Instance().GetNowTime();
  const int64_t vipLeft = EndOfTime(Mines().GetMyContendMines().n64ByVipEndTime, 0) - m_shownTime;
  m_ui.Label_CollectionTime->SetText(CollectionTimeLeft());
  m_ui.Label_OpenTime->SetText(OpenTimeText());
  m_ui.Label_VipTimeDesc->SetText(VipTimeText(vipLeft));
  m_ui.Label_VipTimeDesc.SetActive(vipLeft > 0);
}

void WZ_Fight_ContendMinesLogic::UpdateUI(const FrameTime&) {
  if (!IsShow() || m_shownTime == CServerTime::Instance().GetNowTime()) return;
  ShowTimes();
  m_ui.Layer.UpdateTime();
}

} // namespace orvane
