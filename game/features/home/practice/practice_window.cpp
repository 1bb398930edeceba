// What the room shows, from the choice to the end of a practice.
#include "game/features/home/practice/practice_window.h"

#include "game/core/logic_common.h"
#include "game/data/cfg_data.h"
#include "game/features/heroes/hero_net.h"
#include "game/features/heroes/hero_roster.h"
#include "game/features/home/practice/practice.h"
#include "game/tables/hero_tables.h"
#include "game/tables/text_ids/home.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/captions.h"
#include "game/ui/countdown_text.h"
#include "game/ui/message_box.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"

namespace orvane {

void WZ_Home_PracticeLogic::InitData() {
  m_ui.Panel_Result.SetActive(false);
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_Start.OnClick([this] { Start(); });
  m_ui.Button_HeroInfo.OnClick([this] {
    if (CurShowType == eType_Select) m_ui.Selector.ShowHeroes(CurOnlyHeroID);
  });
  m_ui.Button_ElixirInfo.OnClick([this] {
    if (CurShowType == eType_Select) m_ui.Selector.ShowElixirs(CurElixirItemID);
  });
  m_ui.Selector.InitData(
      [this](int64_t hero) {
        CurOnlyHeroID = hero;
        CurElixirItemID = BestPracticeElixir();
        Refresh();
      },
      [this](uint16_t elixir) {
        CurElixirItemID = elixir;
        Refresh();
      });
  m_ui.Button_ResultOk.OnClick([this] {
    m_ui.Panel_Result.SetActive(false);
    if (m_job.Takes()) WZ_HeroDataNet::Send_C_S_Hero_Take_Practice();
  });
}

void WZ_Home_PracticeLogic::Open(int32_t) {
  if (!IsShow()) SetVisible(true);
  AllowRequests();
  m_ui.Selector.Close();
  Refresh();
}

void WZ_Home_PracticeLogic::AllowRequests() {
  m_job.AllowRequests();
  m_hasToldOfHero = false;
}

void WZ_Home_PracticeLogic::Clear() {
  CurShowType = eType_Select;
  CurOnlyHeroID = 0;
  CurElixirItemID = 0;
  m_job = {};
  m_ui.Selector.Close();
  m_ui.Panel_Result.SetActive(false);
}

bool WZ_Home_PracticeLogic::HasAlert(int32_t) const {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  return player && player->m_features.IsHeroPracticeEnd();
}

void WZ_Home_PracticeLogic::Refresh() {
  CheckStatus();
  const bool practises = CurShowType == eType_Practicing;
  m_ui.Button_Start.SetActive(!practises);
  m_ui.Label_Practicing.SetActive(practises);
  m_ui.Panel_Effect.SetActive(practises);
  const CHero* hero = GameHeroMgr::GetInstance().FindHero(CurOnlyHeroID);
  RefreshHeroInfo(hero);
  RefreshElixirInfo(hero);
  RefreshExpInfo(hero);
  if (CurShowType == eType_Ending) ShowResultPanel(hero);
}

// In the second in which the time is over he still practises, though the server may have settled it.
void WZ_Home_PracticeLogic::CheckStatus() {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  if (!player) return;
  if (player->m_features.IsHeroPracticeIdle()) {
    if (CurShowType != eType_Select) Clear(); // what he is choosing meanwhile stays
    return;
  }
  const Practice_Hero& practice = player->m_values.Features().sPracticeHero;
  CurShowType = player->m_features.IsHeroPracticeEnd() ? eType_Ending : eType_Practicing;
  CurOnlyHeroID = practice.nOnlyHeroID;
  CurElixirItemID = practice.ustItemID;
  m_job.SetTime(practice.nStartTime, Cfg_Data::Instance().GetHeroPracticeTime());
}

void WZ_Home_PracticeLogic::RefreshHeroInfo(const CHero* hero) {
  const bool isKnown = hero && CHeroTable::GetHeroPair(hero->HeroID());
  UICommon::ClearHeroIcon(m_ui.Button_HeroInfo, true, true);
  m_ui.Label_TipsSelectHero.SetActive(!isKnown);
  m_ui.Label_LeftCount.SetActive(isKnown);
  if (!isKnown) return;
  UICommon::SetHeroBaseIcon(m_ui.Button_HeroInfo, hero->HeroID(),
                            {.nQuality = hero->GetQuality(), .nHeroLevel = hero->GetLevel()});
  SetSlotName(m_ui.Button_HeroInfo, hero->GetHeroName());
  m_ui.Label_LeftCount->SetText(std::to_string(PracticesLeft(hero->OnlyID())) + "/" +
                                std::to_string(Cfg_Data::Instance().m_nPractice_MaxNum));
}

void WZ_Home_PracticeLogic::RefreshElixirInfo(const CHero* hero) {
  const bool isChosen = hero && IsPracticeElixir(CurElixirItemID);
  UICommon::ClearItemIcon(m_ui.Button_ElixirInfo, true, true);
  m_ui.Label_TipsSelectElixir.SetActive(!isChosen);
  if (isChosen) UICommon::SetItemBaseIcon(m_ui.Button_ElixirInfo, CurElixirItemID, {.bShowItemName = true});
}

void WZ_Home_PracticeLogic::RefreshExpInfo(const CHero* hero) {
  const auto gain =
      hero ? PracticeGainOf(hero->GetLevel(), hero->m_HeroInfo.SumXiuWeiValue(), CurElixirItemID) : std::nullopt;
  m_ui.Panel_ExpInfo.SetActive(gain.has_value());
  if (!gain) return;
  m_ui.Label_ExpTotal->SetText(UICommon::GetString(
      eEnumType_Practice_TotalExp, LogicCommon::FormatCommonNumString(int64_t(gain->base)),
      LogicCommon::FormatCommonNumString(int64_t(gain->bonus)), std::to_string(gain->percent) + "%"));
  RefreshLeftTime(CurShowType == eType_Practicing ? m_job.SecondsLeft() : Cfg_Data::Instance().GetHeroPracticeTime());
}

// --- While he practises ---

void WZ_Home_PracticeLogic::UpdateUI(const FrameTime&) {
  if (CurShowType != eType_Practicing) return;
  const int64_t left = m_job.SecondsLeft();
  if (left == 0 && m_job.RequestsResult()) WZ_HeroDataNet::Send_C_S_Hero_Result_Practice();
  if (!IsShow()) return;
  if (left != m_shownSeconds) RefreshLeftTime(left);
  if (left == 0 && HasAlert(0)) Refresh();
}

void WZ_Home_PracticeLogic::RefreshLeftTime(int64_t seconds) {
  m_shownSeconds = seconds;
  m_ui.Label_LeftTime->SetText(UICommon::GetString(eEnumType_Practice_LeftTime, CountdownText(seconds)));
}

void WZ_Home_PracticeLogic::Start() {
  if (m_job.IsLeft()) return Open(0); // that comes first
  if (!CanPractise(CurOnlyHeroID, CurElixirItemID)) return;
  AllowRequests();
  WZ_HeroDataNet::Send_C_S_Hero_Start_Practice(CurOnlyHeroID, CurElixirItemID);
}

// --- The result ---

// Each redraw comes by here. What is taken already waits for the server.
void WZ_Home_PracticeLogic::ShowResultPanel(const CHero* hero) {
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  if (!player || m_job.HasTaken()) return;
  if (!hero) {
    auto* box = std::exchange(m_hasToldOfHero, true) ? nullptr : MessageBoxLogic::GetInstance();
    if (box)
      box->Show(UICommon::GetString(eEnumType_WarmAlarm),
                UICommon::GetString(eEnumType_WZ_Hero_Practice_Condition_Err2), nullptr);
    return;
  }
  const Practice_Hero& practice = player->m_values.Features().sPracticeHero;
  const auto gain = PracticeGainOf(practice.nStartLevel, practice.nSumXiuWei, practice.ustItemID);
  m_ui.Panel_Result.SetActive(true);
  UICommon::SetHeroBaseIcon(m_ui.ResultHeroIcon, hero->HeroID(),
                            {.nQuality = hero->GetQuality(), .nHeroLevel = hero->GetLevel()});
  SetSlotName(m_ui.ResultHeroIcon, hero->GetHeroName());
  m_ui.Label_Lv1->SetText(std::to_string(hero->GetLevel()));
  m_ui.Label_ResultExp->SetText(LogicCommon::FormatCommonNumString(gain ? gain->Total() : 0));
}

} // namespace orvane
