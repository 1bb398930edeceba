// The arena's pages, and the way to a fight there.
#include "game/features/arena/arena_window.h"

#include "game/core/logic_common.h"
#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/features/arena/arena_data.h"
#include "game/features/arena/arena_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/items/costs.h"
#include "game/features/reply_row.h"
#include "game/slots/hero_view.h"
#include "game/tables/arena_tables.h"
#include "game/tables/text_ids/arena.h"
#include "game/ui/closes_panel.h"
#include "game/ui/countdown_text.h"
#include "game/ui/door.h"
#include "game/ui/order_name.h"
#include "game/ui/ui_common.h"
#include "net/messages/mode_requests.h"
#include "net/send_request.h"

namespace orvane {

static BiWuDaHuiData& BiWu() { return BiWuDaHuiData::Instance(); }

static int32_t Count(int32_t variable) {
  const HeroView* hero = HeroView::Get();
  return hero ? hero->GetCharVar(variable) : 0;
}
static int32_t FightsToday() { return Count(SystemCommon::Instance().nBiWuDaHui_TaskID); }
static const CBwdh_FightRewardPair* NextFight() {
  return CBwdh_FightRewardTable::GetBwdh_FightRewardPair(FightsToday() + 1);
}

static bool CanPayFight() {
  const CBwdh_FightRewardPair* fight = NextFight();
  if (!fight || fight->m_nNeedSilver <= 0 || HeldSilver() >= fight->m_nNeedSilver) return true;
  SayNotSilver();
  return false;
}

static std::string PowerText(int64_t power) { return LogicCommon::FormatCommonNumString(power); }

// --- Setting it up ---

void WZ_Fight_BiWuDaHuiLogic::InitData() {
  ClosesPanel(m_ui.Button_ChallengClose, m_ui.ChallengeEnemyInfo);
  ClosesPanel(m_ui.Button_CloseLog, m_ui.FightLog);
  ClosesPanel(m_ui.Button_CloseRank, m_ui.Panel_RankReward);
  ClosesPanel(m_ui.Button_CloseHelpBox, m_ui.Panel_HelpBox);
  m_ui.Rival.InitData();
  m_ui.Button_BgMark.OnClick([this] { SetVisible(false); });
  m_ui.Button_Help.OnClick([this] {
    m_ui.Panel_HelpBox.SetActive(true);
    m_ui.Label_HelpInfoDesc->SetText(UICommon::GetString(eEnumType_BiWuDaHui_Tips7));
  });
  m_ui.Button_Log.OnClick([this] { ShowLogInfo(); });
  m_ui.Button_RankList.OnClick([this] { RefreshRankRewrd(); });
  m_ui.Button_YesterDay.OnClick([] { SendValues<Msg_C_S_Req_BiWuDaHui_Reward>(); });
  m_ui.Button_BiWuZhiLu.OnClick([this] {
    SetVisible(false);
    Door{eUI_WZ_Fight_BiWuZhiLu}.Enter();
  });
  m_ui.Grid_ItemList.OnCreate(
      [this](Entry_RankInfoCtrl& row) { row.OnClick([this, &row] { ShowHeroInfo(row.player); }); });
  m_ui.Button_Replace.OnClick([] {
    const SystemCommon& rules = SystemCommon::Instance();
    if (Count(rules.nBiWuDaHui_EnemyTaskID) >= rules.nBiWuDaHui_EnemyTaskMax) return Say("已达刷新上限!");
    SendValues<Msg_C_S_Req_BiWuDaHui_Refresh>();
  });
  m_ui.Button_Fight.OnClick([this] {
    const LocalDate now = CServerTime::Instance().GetServerTime().Parts();
    if (BiWuDaHuiData::IsBffseason()) return Say(UICommon::GetString(eEnumType_BiWuDaHui_Tips5));
    if (now.hour == 22 && now.minute <= 9) return Say(UICommon::GetString(eEnumType_BiWuDaHui_Tips4));
    if (FightsToday() >= CBwdh_FightRewardTable::GetMax()) return Say(UICommon::GetString(eEnumType_BiWuDaHui_Tips6));
    if (CanPayFight()) ChallengeEnemyInfo();
  });
  for (int i = 0; i < 3; i++) {
    SceneObject* place = m_ui.Entry_EnemyInfo[i];
    if (!place) continue;
    auto* enemy = m_enemies[i] = place->AddComponent<Entry_EnemyInfoCtrl>();
    enemy->OnClick([this, enemy] { ShowHeroInfo(enemy->player); });
    enemy->Button_ReqFight.OnClick([enemy] {
      if (enemy->player.n64CharacterID > 0 && CanPayFight())
        WZ_Net::Send_Msg_C_S_Req_BiWuDaHui_Fight(enemy->player.n64CharacterID);
    });
  }
}

void WZ_Fight_BiWuDaHuiLogic::Open(int32_t) {
  SetVisible(true);
  m_ui.ChallengeEnemyInfo.SetActive(false);
  m_shownTime = -1;
  m_ranked = 0;
  OnDataChanged();
  OnCheckAlert();
}

void WZ_Fight_BiWuDaHuiLogic::OnDataChanged() {
  BiWu().OpenUIToRequestData();
  Refresh();
  const SceneObject* opponents = m_ui.ChallengeEnemyInfo;
  if (opponents && opponents->ActiveSelf()) ChallengeEnemyInfo();
}

void WZ_Fight_BiWuDaHuiLogic::Refresh() {
  Refresh_Rank();
  Refresh_MyInfo();
  Refresh_Challenge();
}

// --- The main page ---

void WZ_Fight_BiWuDaHuiLogic::Refresh_Rank() {
  auto next = BiWu().RankData().begin();
  m_ui.Grid_ItemList.Fill(BiWu().RankData().size(), [&](Entry_RankInfoCtrl& row, size_t) {
    const SBiWuDaHuiClientData& player = row.player = next++->second;
    row.Label_Rank.SetActive(player.nRank > 3);
    row.Label_Rank->SetText(std::to_string(player.nRank));
    for (int i = 0; i < 3; i++) row.base_Rank[i].SetActive(player.nRank == i + 1);
    row.Label_Name->SetText(BiWuDaHuiData::GetCharName(player.charName));
    row.Label_Points->SetText(std::to_string(player.nPoints));
    row.Label_Fight->SetText(PowerText(player.n64Fight));
  });
  const size_t count = BiWu().RankData().size();
  if (std::exchange(m_ranked, count) != count)
    UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_ItemList.GetObject());
}

void WZ_Fight_BiWuDaHuiLogic::Refresh_MyInfo() {
  const int32_t rank = BiWu().MyRank, points = BiWu().MyPoints, most = CBwdh_FightRewardTable::GetMax();
  m_ui.Label_MyRank->SetText(rank < 1 ? UICommon::GetString(eEnumType_BiWuZhiLu_ZanWuPaiMing) : std::to_string(rank));
  m_ui.Label_MyPoints->SetText(points < 1 ? UICommon::GetString(eEnumType_BiWuZhiLu_ZanWuJiFen)
                                          : std::to_string(points));
  m_ui.Label_FightCount->SetText(UICommon::GetString(eEnumType_BiWuDaHui_Tips8, most - FightsToday(), most));
  const CBiWuDaHuiPair* reward = CBiWuDaHuiTable::GetBiWuDaHuiPair(BiWu().MyType, rank);
  FillRewards(m_ui.Grid_GetItemList, reward ? reward->m_lstShowItem : ItemCounts());
}

void WZ_Fight_BiWuDaHuiLogic::Refresh_Challenge() {
  const CBwdh_FightRewardPair* fight = NextFight();
  if (!fight) return;
  const int32_t silver = fight->m_nNeedSilver;
  m_ui.Label_NeedSilver->SetText(silver < 1 ? UICommon::GetString(eEnumType_BiWuZhiLu_MianFei)
                                            : std::to_string(silver));
  m_ui.base_NeedSilverIcon.SetActive(silver > 0);
}

// A season ends on Sunday at 22:00.
void WZ_Fight_BiWuDaHuiLogic::CheckTime() {
  const CServerTime& clock = CServerTime::Instance();
  const HeroFeatures* features = IsShow() ? FeaturesOfHero() : nullptr;
  if (!features || features->sBiWuZhiLu.n64LastTime < 1) return;
  if (std::exchange(m_shownTime, clock.GetNowTime()) == clock.GetNowTime()) return;
  const DateTime now = clock.GetServerTime();
  const DateTime end = now.Date() + TimeSpan::FromDays((7 - now.Parts().dayOfWeek) % 7) + TimeSpan::FromHours(22);
  const bool isOver = end <= now;
  m_ui.Label_RefreshTime.SetActive(!isOver);
  m_ui.Label_RefreshTime->SetText(isOver ? "0秒" : CountdownText((end - now).TotalSeconds(), true));
  m_ui.Label_EndTime.SetActive(isOver);
}

// --- Opponents ---

void Entry_EnemyInfoCtrl::InitData(const SBwdhEnemyCfg& enemy, int64_t myPower) {
  constexpr Color kWeaker{40 / 255.0f, 149 / 255.0f, 40 / 255.0f, 1},
      kStronger{239 / 255.0f, 40 / 255.0f, 11 / 255.0f, 1};
  player = enemy.n64CharacterID > 0 ? BiWu().GetBwdhClientData(enemy.n64CharacterID) : SBiWuDaHuiClientData();
  Object().SetActive(player.n64CharacterID > 0);
  Label_Name->SetText(BiWuDaHuiData::GetCharName(player.charName));
  Label_Points->SetText(std::to_string(player.nPoints));
  Label_WinPoints->SetText("+" + std::to_string(enemy.nWinPoints));
  Label_Fighting->SetText(PowerText(player.n64Fight));
  Label_Fighting->SetColor(player.n64Fight <= myPower ? kWeaker : kStronger);
}

void WZ_Fight_BiWuDaHuiLogic::ChallengeEnemyInfo() {
  const SystemCommon& rules = SystemCommon::Instance();
  const int64_t power = GameHeroMgr::GetInstance().GetBattleFightPower();
  m_ui.ChallengeEnemyInfo.SetActive(true);
  for (int i = 0; i < 3; i++)
    if (m_enemies[i]) m_enemies[i]->InitData(BiWuDaHuiData::GetEnemyCfg(i), power);
  const int32_t most = rules.nBiWuDaHui_EnemyTaskMax;
  m_ui.Label_RefreshCount->SetText(FormatText("次数:{0}/{1}", {most - Count(rules.nBiWuDaHui_EnemyTaskID), most}));
}

void WZ_Fight_BiWuDaHuiLogic::ShowHeroInfo(const SBiWuDaHuiClientData& player) {
  m_ui.Rival.Show(player.charName, player.n64Fight, player.sHeroInfo,
                  {player.byWeaponID, player.ustWeaponLevel, player.byWeaponStar});
}

// --- The log, and what ranks bring ---

void WZ_Fight_BiWuDaHuiLogic::ShowLogInfo() {
  m_ui.FightLog.SetActive(true);
  m_ui.Label_Nothing.SetActive(BiWu().Log().empty());
  auto next = BiWu().Log().begin();
  m_ui.Grid_LogList.Fill(BiWu().Log().size(), [&](Entry_LogInfoCtrl& row, size_t) {
    const auto& [place, fight] = *next++;
    row.base_Type->SetSpriteName(fight.byType != 0 ? "FangShou" : "JinGong");
    row.Label_Name->SetText(BiWuDaHuiData::GetCharName(fight.charName));
    row.Label_Fight->SetText(PowerText(fight.nFight));
    row.Label_Points->SetText((fight.bWin ? "[299325]+" : "[ee2907]-") + std::to_string(fight.nPoints));
    row.Label_Points.SetActive(fight.nPoints != 0);
    row.Label_Desc.SetActive(fight.nPoints == 0);
    row.base_Win.SetActive(fight.bWin);
    row.base_Fail.SetActive(!fight.bWin);
    row.Object().SetName(OrderName('a', 100 - place));
  });
}

void WZ_Fight_BiWuDaHuiLogic::RefreshRankRewrd() {
  m_ui.Panel_RankReward.SetActive(true);
  std::vector<RankBand> bands;
  for (const CBiWuDaHui_ShowRankPair& row : CBiWuDaHui_ShowRankTable::Rows())
    bands.push_back({.first = row.m_nMin,
                     .last = row.m_nMax,
                     .rewards = BiWu().MyType == 0 ? &row.m_lstNewRewardItem : &row.m_lstOldRewardItem});
  ShowBands(m_ui.Grid_RankRewardList, bands);
}

// --- Red points ---

static bool WaitsOnTrack() {
  const HeroFeatures* features = FeaturesOfHero();
  return features && features->sBiWuZhiLu.byDrawLevel < features->sBiWuZhiLu.byLevel;
}
static bool WaitsFromYesterday() {
  return Count(SystemCommon::Instance().nBiWuDaHui_ClaimRewardTaskIDTaskID) <= 0 && BiWu().YesterDayRank >= 0;
}

void WZ_Fight_BiWuDaHuiLogic::OnCheckAlert() {
  if (!IsShow()) return;
  UICommon::ShowAlert(m_ui.Button_BiWuZhiLu, WaitsOnTrack());
  UICommon::ShowAlert(m_ui.Button_YesterDay, WaitsFromYesterday());
}

bool WZ_Fight_BiWuDaHuiLogic::HasAlert(int32_t) const {
  const CBwdh_FightRewardPair* fight = NextFight();
  return (fight && fight->m_nNeedSilver == 0) || WaitsOnTrack() || WaitsFromYesterday();
}

} // namespace orvane
