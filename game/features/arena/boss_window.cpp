// The boss of the day, battles with him, rankings and rewards.
#include "game/features/arena/boss_window.h"

#include "game/core/logic_common.h"
#include "game/data/server_time.h"
#include "game/data/system_common.h"
#include "game/features/arena/arena_data.h"
#include "game/features/items/costs.h"
#include "game/features/reply_row.h"
#include "game/slots/battle_mode.h"
#include "game/slots/hero_view.h"
#include "game/tables/boss_and_mine_tables.h"
#include "game/tables/creature_tables.h"
#include "game/tables/offer_tables.h"
#include "game/tables/text_ids/arena.h"
#include "game/ui/closes_panel.h"
#include "game/ui/common/help_tips.h"
#include "game/ui/common/icon_atlas.h"
#include "game/ui/countdown_text.h"
#include "game/ui/question.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "net/messages/mode_requests.h"

namespace orvane {

using BossRequest = Msg_C_S_Req_ChallengeBoss;

static WZ_ChallengeBossData& Boss() { return WZ_ChallengeBossData::Instance(); }
static ChallengeBossData BossRecord() {
  const HeroFeatures* features = FeaturesOfHero();
  return features ? features->sChallengeBossData : ChallengeBossData();
}

static std::string HarmText(int64_t harm) { return LogicCommon::FormatCommonNumString(harm); }

static int32_t ChallengesToday() {
  const HeroView* hero = HeroView::Get();
  return hero ? hero->GetCharVar(SystemCommon::Instance().m_nChallengeBoss_TaskID) : 0;
}
static const CRefreshConsumePair* PriceOfNext() {
  return CRefreshConsumeTable::GetRefreshConsumePairByID(ChallengesToday());
}

// The server says nothing to whoever is too poor.
static bool CanPay(const CRefreshConsumePair& price) {
  const bool canPay = HeldSilver() >= price.m_nCBossSliver;
  if (!canPay) SayNotSilver();
  return canPay;
}

static bool IsResting() {
  const bool rests = WZ_ChallengeBossData::IsResting();
  if (rests) Say(UICommon::GetString(eEnumType_ChallengeBoss_Tips5));
  return rests;
}

static RewardTiers HarmTiers() {
  const ChallengeBossData record = BossRecord();
  RewardTiers tiers{.tiers = {}, .reached = record.n64TotalHarm, .claimed = record.byRewardIndex, .write = HarmText};
  for (const CChallengeBossPair& row : CChallengeBossTable::Rows())
    if (row.m_nType == 0)
      tiers.tiers.push_back({row.m_nID, row.m_nIndex, row.m_nHarm, HarmText(row.m_nHarm), row.m_lstRewardItem});
  return tiers;
}

// --- Setting it up ---

void WZ_ChallengeBossLogic::InitData() {
  ClosesPanel(m_ui.Button_MopUp_Close, m_ui.Panel_MopUp);
  ClosesPanel(m_ui.Button_CloseRank, m_ui.Panel_RankList);
  ClosesPanel(m_ui.Button_CloseRankReward, m_ui.Panel_RankReward);
  ClosesPanel(m_ui.Button_TotalHarm_Close, m_ui.Panel_TotalHarm);
  m_ui.Panel_WeekRank.SetActive(false);
  m_ui.Button_WeekRank_Close.OnClick([this] {
    SendValues<Msg_C_S_Req_ChallengeBoss>(BossRequest::WeekReward);
    m_ui.Panel_WeekRank.SetActive(false);
  });
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_HelpTips.OnClick([] {
    if (auto* help = HelpTipsLogic::GetInstance()) help->ShowOrHide(true, eEnumType_WZ_ChallengeBoss_Help);
  });
  m_ui.Button_StartChallenge.OnClick([this] { StartChallenge(); });
  m_ui.Button_MopUp.OnClick([this] {
    if (!IsResting()) ShowMopUp();
  });
  m_ui.Button_StartMopUp.OnClick([this] {
    if (BossRecord().nSingleHarm < 1) return Say(UICommon::GetString(eEnumType_ChallengeBoss_Tips4));
    if (const CRefreshConsumePair* price = PriceOfNext(); price && !CanPay(*price)) return;
    SendValues<Msg_C_S_Req_ChallengeBoss>(BossRequest::MopUp);
    m_ui.Panel_MopUp.SetActive(false);
  });
  m_ui.Button_DayReward.OnClick([this] {
    if (HarmTiers().CanClaim()) return void(SendValues<Msg_C_S_Req_ChallengeBoss>(BossRequest::DayReward));
    m_ui.Panel_TotalHarm.SetActive(true);
    HarmTiers().Show(m_ui.Grid_TotalHarmList);
  });
  m_ui.Button_Rank.OnClick([this] {
    m_showsWeek = false;
    Refresh_RankInfo();
  });
  m_ui.Button_WeekRank.OnClick([this] {
    m_showsWeek = !m_showsWeek;
    Refresh_RankInfo();
  });
  m_ui.Button_RankReward.OnClick([this] { ShowRankReward(); });
  m_ui.Grid_WeekRankReward.OnCreate(
      [](Entry_WeekRankRewardItemCtrl& row) { row.reward.Attach(row.ItemIcon, &row.Object()); });
}

void WZ_ChallengeBossLogic::Open(int32_t) {
  SetVisible(true);
  m_shownTime = -1;
  OnDataChanged();
  CheckWeekRank();
}

void WZ_ChallengeBossLogic::OnDataChanged() {
  Boss().OpenUIToRequestData();
  RefreshBase();
  UICommon::ShowAlert(m_ui.Button_DayReward, HarmTiers().CanClaim());
}

// --- The main page ---

void WZ_ChallengeBossLogic::RefreshBase() {
  const CRefreshConsumePair* price = PriceOfNext();
  const SChallengeBossMonsterCfg boss = WZ_ChallengeBossData::BossOfToday();
  const CMonsterPair* monster = CMonsterTable::GetMonsterPair(boss.nBossId);
  if (!price || !monster) return;
  const ChallengeBossData record = BossRecord();
  const int32_t count = ChallengesToday(), most = SystemCommon::Instance().m_nChallengeBoss_TaskMax;
  const bool hasRanks = Boss().OpenChallengeBoss;
  m_ui.Label_TotalHarm->SetText(HarmText(record.n64TotalHarm));
  m_ui.Label_CurRank->SetText(std::to_string(Boss().m_today.myRank));
  m_ui.Label_CurRank.SetActive(hasRanks);
  m_ui.Label_CurRankEx.SetActive(!hasRanks);
  m_ui.Label_OpenTips.SetActive(!hasRanks);
  m_ui.Button_Rank.SetActive(hasRanks);
  m_ui.Button_RankReward.SetActive(hasRanks);
  m_ui.Label_BossName->SetText(monster->m_strMonsterName);
  m_ui.Label_BossSkillDesc->SetText(boss.strDesc);
  m_ui.Label_ChallengeCount->SetText(std::to_string(count) + "/" + std::to_string(most));
  m_ui.Label_ChallengeCount.SetActive(count < most);
  m_ui.Label_UseSilver->SetText(std::to_string(price->m_nCBossSliver));
  m_ui.Label_UseSilver.SetActive(count >= most);
  const int32_t reached = CChallengeBossTable::GetChallengeBossByIndex(record.byRewardIndex, record.n64TotalHarm);
  m_ui.Label_DayRewardTips->SetText(std::to_string(reached) + "/" +
                                    std::to_string(CChallengeBossTable::GetChallengeBossMaxIndex()));
  const auto* atlases = IconAtlasLogic::GetInstance();
  if (Atlas* atlas = atlases ? atlases->GetItemAtlas(boss.strBossIcon, eShowType_BossIcon) : nullptr) {
    m_ui.Sprite_BossIcon->SetAtlas(atlas);
    m_ui.Sprite_BossIcon->SetSpriteName(boss.strBossIcon);
  }
}

void WZ_ChallengeBossLogic::CheckTime() {
  const CServerTime& clock = CServerTime::Instance();
  if (!IsShow() || std::exchange(m_shownTime, clock.GetNowTime()) == clock.GetNowTime()) return;
  RefreshBase(); // while the window is open, the next boss comes
  m_ui.Label_Time.SetActive(!WZ_ChallengeBossData::IsResting());
  m_ui.Label_Time->SetText(CountdownText(WZ_ChallengeBossData::TimeToRest().TotalSeconds(), true));
}

// --- Fights, and what the best one is worth again ---

void WZ_ChallengeBossLogic::StartChallenge() {
  const CRefreshConsumePair* price = IsResting() ? nullptr : PriceOfNext();
  if (!price) return;
  const auto start = [] { AskForBattle<BossRequest>(BattleMode::WorldBoss, BossRequest::Fighting); };
  if (price->m_nCBossSliver < 1) return start();
  AskWhether(UICommon::GetString(eEnumType_ChallengeBoss_Tips1, price->m_nCBossSliver), [price, start] {
    if (CanPay(*price)) start();
  });
}

void WZ_ChallengeBossLogic::ShowMopUp() {
  const CRefreshConsumePair* price = PriceOfNext();
  const int32_t harm = BossRecord().nSingleHarm;
  if (harm < 1) return Say(UICommon::GetString(eEnumType_ChallengeBoss_Tips4));
  if (!price) return;
  m_ui.Panel_MopUp.SetActive(true);
  m_ui.Label_MopUpHarm->SetText(HarmText(harm));
  m_ui.Label_MopUpHarmDesc->SetText(price->m_nCBossSliver < 1
                                        ? UICommon::GetString(eEnumType_ChallengeBoss_Tips2)
                                        : UICommon::GetString(eEnumType_ChallengeBoss_Tips3, price->m_nCBossSliver));
}

// --- Rankings ---

void WZ_ChallengeBossLogic::Refresh_RankInfo() {
  const WZ_ChallengeBossData::Ranking& ranking = m_showsWeek ? Boss().m_week : Boss().m_today;
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  m_ui.Panel_RankList.SetActive(true);
  m_ui.Label_WeekRankName->SetText(
      UICommon::GetString(m_showsWeek ? eEnumType_ChallengeBoss_CurRank : eEnumType_ChallengeBoss_WeekRank));
  m_ui.Label_MyName->SetText(
      hero ? BiWuDaHuiData::GetCharName(hero->m_values.m_charinfo.baseinfo.aptotic.szCharacterName) : "");
  m_ui.Label_MyHarm->SetText(HarmText(ranking.myHarm));
  m_ui.Label_MyRank->SetText(m_showsWeek && ranking.myRank < 1 ? "未上榜" : std::to_string(ranking.myRank));
  m_ui.Label_JiSuanZhong.SetActive(ranking.places.empty());
  m_ui.Grid_ItemList.Fill(ranking.places.size(), [&](Entry_ChallengeBossRankInfoCtrl& row, size_t i) {
    const auto place = static_cast<int>(i) + 1;
    row.Label_Rank.SetActive(place > 3);
    row.Label_Rank->SetText(std::to_string(place));
    for (int medal = 0; medal < 3; medal++) row.base_Rank[medal].SetActive(place == medal + 1);
    row.Label_Name->SetText(BiWuDaHuiData::GetCharName(ranking.places[i].charName));
    row.Label_Fight->SetText(HarmText(ranking.places[i].n64Harm));
  });
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_ItemList.GetObject());
}

void WZ_ChallengeBossLogic::ShowRankReward() {
  const int32_t last = CChallengeBossTable::GetChallengeBossMaxWeekIndex();
  std::vector<RankBand> bands;
  for (const CChallengeBossPair& row : CChallengeBossTable::Rows())
    if (row.m_nType == 1) bands.push_back({row.m_nMin, row.m_nMax, row.m_nIndex == last, &row.m_lstRewardItem});
  m_ui.Panel_RankReward.SetActive(true);
  ShowBands(m_ui.Grid_ChalBossRankRewardList, bands);
}

// The reward for last week, if it still waits.
void WZ_ChallengeBossLogic::CheckWeekRank() {
  const ChallengeBossData record = BossRecord();
  if (record.byClaimWeeklyRanking != 1 || record.nWeeklyRanking < 1) return;
  const CChallengeBossPair* band = CChallengeBossTable::GetChallengeBossPair(
      CChallengeBossTable::GetChallengeBossByRankID(1, record.nWeeklyRanking));
  if (!band) return;
  m_ui.Panel_WeekRank.SetActive(true);
  m_ui.Label_WeekRank->SetText(std::to_string(record.nWeeklyRanking));
  auto reward = band->m_lstRewardItem.begin();
  m_ui.Grid_WeekRankReward.Fill(band->m_lstRewardItem.size(), [&](Entry_WeekRankRewardItemCtrl& row, size_t) {
    const auto [id, count] = *reward++;
    row.reward.Show(id, count);
  });
  UICommon::ResetPosition_ScrollViewInParent(m_ui.Grid_WeekRankReward.GetObject());
}

} // namespace orvane
