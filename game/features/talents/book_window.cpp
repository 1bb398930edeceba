// The open book, its training and breakthroughs, its name.
#include "game/features/talents/book_window.h"

#include "engine/core/text.h"
#include "game/data/system_common.h"
#include "game/data/undue_names.h"
#include "game/features/heroes/skill_windows.h"
#include "game/features/profile/profile_window.h"
#include "game/tables/heavenly_book_tables.h"
#include "game/tables/text_ids/account.h"
#include "game/tables/text_ids/shared.h"
#include "game/tables/text_ids/talents.h"
#include "game/ui/answer_wait.h"
#include "game/ui/common/help_tips.h"
#include "game/ui/message_box.h"
#include "game/ui/ui_common.h"
#include "game/world/main_role_player.h"
#include "game/world/update_types.h"
#include "net/messages/hero_requests.h"
#include "net/send_request.h"
#include "platform/clock.h"
#include "platform/ui/tween.h"

#include <algorithm>

namespace orvane {

using BookUI = WZ_Hero_TianShuUI;

// What it gives, each with its widgets.
static constexpr struct Gain {
  uint16_t STianShuData::*gained;                          // within the level
  int32_t CTianShu_LvPair::*most, CTianShu_LvPair::*total; // total: by the levels before
  Bound<ProgressBar> BookUI::*bar;
  Bound<Label> BookUI::*share, BookUI::*sum;    // on the open book
  Bound<Label> BookUI::*all;                    // among the totals
  Bound<Label> BookUI::*before, BookUI::*after; // a breakthrough
} kBookGains[] = {
    {&STianShuData::ustHp, &CTianShu_LvPair::m_nHpMax, &CTianShu_LvPair::m_nTotalHp, &BookUI::Slider_Hp,
     &BookUI::Label_HpVar, &BookUI::Label_HpMax, &BookUI::Label_TSInfo_Hp, &BookUI::Label_Old_Hp,
     &BookUI::Label_New_Hp},
    {&STianShuData::ustAtt, &CTianShu_LvPair::m_nAttMax, &CTianShu_LvPair::m_nTotalAtt, &BookUI::Slider_Att,
     &BookUI::Label_AttVar, &BookUI::Label_AttMax, &BookUI::Label_TSInfo_Att, &BookUI::Label_Old_Att,
     &BookUI::Label_New_Att},
    {&STianShuData::ustDef, &CTianShu_LvPair::m_nDefMax, &CTianShu_LvPair::m_nTotalDef, &BookUI::Slider_Def,
     &BookUI::Label_DefVar, &BookUI::Label_DefMax, &BookUI::Label_TSInfo_Def, &BookUI::Label_Old_Def,
     &BookUI::Label_New_Def},
};

// A level that the table lacks gives nothing; another hero's numbers must not stand in its place.
static const CTianShu_LvPair& LevelOf(const STianShuData& book) {
  static const CTianShu_LvPair none;
  const CTianShu_LvPair* row = CTianShu_LvTable::GetTianShu_LvPair(book.byLevel);
  return row ? *row : none;
}

// For more training in its level.
static bool HasRoom(const STianShuData& book) {
  const CTianShu_LvPair& level = LevelOf(book);
  return std::ranges::any_of(kBookGains, [&](const Gain& gain) { return book.*gain.gained < level.*gain.most; });
}

static void PopUp(const SceneObject* object) {
  auto* tween = object ? object->GetComponent<TweenScale>() : nullptr;
  if (!tween) return;
  tween->SetFrom({0, 0, 0});
  tween->SetTo({1, 1, 1});
  tween->ResetToBeginning();
  tween->PlayForward();
}

void WZ_Hero_TianShuLogic::InitData() {
  m_moves.InitData();
  m_repeat.Add(m_ui.Button_UpLevel, [this] { return Study(); });
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_Help.OnClick([] {
    if (auto* help = HelpTipsLogic::GetInstance()) help->ShowOrHide(true, eEnumType_TianShu_Help);
  });
  m_ui.Button_TotalPro.OnClick([this] { ShowTotals(); });
  m_ui.Button_ChangeName.OnClick([this] { ChangeName(); });
  m_ui.Button_Confirm.OnClick([this] { GiveName(); });
  const std::pair<const Bound<Button>&, const Bound<SceneObject>&> closing[] = {
      {m_ui.Button_ChangeCancel, m_ui.Panel_ChangeName},
      {m_ui.Button_CloseTianShuInfo, m_ui.Panel_TianShuInfo},
      {m_ui.Button_CloseAdvancedInfo, m_ui.Panel_AdvancedInfo},
      {m_ui.Button_CloseResetInfo, m_ui.Panel_ResetInfo},
      {m_ui.Button_CloseShowSkill, m_ui.Panel_ScrollViewShowSkill},
      {m_ui.Button_CloseMake, m_ui.Panel_SkillInfo}};
  for (const auto& [button, panel] : closing) button.OnClick([&panel] { panel.SetActive(false); });
  ClosePanels();
  m_ui.Sprite_BaoJi.SetActive(false);
}

// Ten taps are ten steps of training, one after the other: the last one may fill the book, and what the same button
// does then was not meant.
bool WZ_Hero_TianShuLogic::Study() {
  constexpr double kLongest = 3; // for an answer that never comes
  const STianShuData* book = BookOf(m_hero);
  if (!book) return false;
  const double now = Clock::GetInstance().RealTime();
  if (now < m_studiesUntil) {
    if (HasRoom(*book) && !m_repeat.IsHeld()) m_taps++; // a held button asks again by itself
    return true;
  }
  m_studiesUntil = now + kLongest;
  return SendValues<Msg_C_S_Req_TianShu_UpLevel>(m_hero);
}

void WZ_Hero_TianShuLogic::OnAnswer(bool isDone) {
  const STianShuData* book = BookOf(m_hero);
  const bool goesOn = isDone && book && HasRoom(*book);
  m_studiesUntil = 0;
  if (!goesOn || !IsShow()) m_taps = 0;
  if (book && !HasRoom(*book) && m_ui.Button_UpLevel) AnswerWait::GetInstance().Rest(*m_ui.Button_UpLevel.GetObject());
  if (m_taps > 0) {
    m_taps--;
    Study();
  }
}

void WZ_Hero_TianShuLogic::OnDataChanged() {
  Refresh();
  m_moves.ShowResetInfo();
}

void WZ_Hero_TianShuLogic::OnBookChanged(bool breakthrough, int32_t critical) {
  OnDataChanged();
  if (breakthrough) RefreshAdvancedInfo();
  ShowBaoJi(critical);
}

void WZ_Hero_TianShuLogic::ClosePanels() {
  for (const auto* panel : {&m_ui.Panel_ChangeName, &m_ui.Panel_ResetInfo, &m_ui.Panel_ScrollViewShowSkill,
                            &m_ui.Panel_SkillInfo, &m_ui.Panel_TianShuInfo, &m_ui.Panel_AdvancedInfo})
    panel->SetActive(false);
}

void WZ_Hero_TianShuLogic::Open(int32_t) {
  const auto* sheet = WZ_GameMain_ProfileLogic::GetInstance();
  if (!sheet) return;
  if (m_hero != sheet->CurOnlyHeroID()) ClosePanels(); // their buttons would change his book
  m_hero = sheet->CurOnlyHeroID();
  m_studiesUntil = 0;
  m_taps = 0;
  SetVisible(true);
  Refresh();
}

void WZ_Hero_TianShuLogic::UpdateUI(const FrameTime& time) {
  if (!IsShow()) return;
  m_repeat.Update(time);
  if (m_criticalTime <= 0) return;
  m_criticalTime -= time.fDTime;
  if (m_criticalTime <= 0) m_ui.Sprite_BaoJi.SetActive(false);
}

// --- The open book ---

void WZ_Hero_TianShuLogic::Refresh() {
  const STianShuData* book = BookOf(m_hero);
  if (!book) return;
  m_ui.Label_Name->SetText(book->szName.empty() ? UICommon::GetString(eEnumType_TianShu_Name)
                                                : std::string(book->szName));
  m_ui.Label_Level->SetText(UICommon::GetString(eEnumType_TianShu_LevelTips, book->byLevel));
  m_ui.Label_LevelPro->SetText(UICommon::GetString(eEnumType_TianShu_LevelProTips, book->byLevel));
  m_ui.Button_ResetUI.SetActive(book->byLevel >= SystemCommon::Instance().nTianShu_OpenReset);
  ShowLevel(*book);
  m_moves.Show(*book);
}

void WZ_Hero_TianShuLogic::ShowLevel(const STianShuData& book) {
  const CTianShu_LvPair& level = LevelOf(book);
  const bool hasRoom = HasRoom(book);
  for (const Gain& gain : kBookGains) {
    const int32_t gained = book.*gain.gained, most = level.*gain.most;
    (m_ui.*gain.bar)->SetValue(most < 1 ? 0 : static_cast<float>(gained) / static_cast<float>(most));
    (m_ui.*gain.share)->SetText(FormatText("{0}/{1}", {gained, most}));
    (m_ui.*gain.sum)->SetText(std::to_string(level.*gain.total));
  }
  const bool isComplete = book.byLevel >= CTianShu_LvTable::GetLevelMax();
  m_ui.Sprite_Max.SetActive(isComplete);
  m_ui.Panel_ProMax.SetActive(isComplete);
  m_ui.Panel_BasePro.SetActive(!isComplete);
  m_ui.Button_UpLevel.SetActive(!isComplete);
  m_ui.Label_UpLvBtnName->SetText(UICommon::GetString(hasRoom ? eEnumType_TianShu_CanWu : eEnumType_TianShu_TuPo));
  ShowCosts(hasRoom, isComplete, level);
}

void WZ_Hero_TianShuLogic::ShowCosts(bool hasRoom, bool isComplete, const CTianShu_LvPair& level) {
  const int64_t forTraining = HeldCurrency(TYPE_CharAttr_LingGuangSan);
  const int64_t forBreakthrough = HeldCurrency(TYPE_CharAttr_PoZhangShi);
  m_ui.Label_Lgs->SetText(std::to_string(forTraining));
  m_ui.Label_Pzs->SetText(std::to_string(forBreakthrough));
  m_ui.Label_CanWu.SetActive(hasRoom);
  ShowMaterial(m_ui.Label_CanWu, forTraining, level.m_nConsumeItemCount);
  m_ui.Label_TuPo.SetActive(!hasRoom && !isComplete);
  ShowMaterial(m_ui.Label_TuPo, forBreakthrough, level.m_nThroughItemCount);
}

void WZ_Hero_TianShuLogic::ShowBaoJi(int32_t id) {
  const auto* row = CTianShu_BlTable::GetTianShu_BlPair(id);
  if (!row || !m_ui.Sprite_BaoJi) return;
  m_ui.Sprite_BaoJi.SetActive(true);
  m_ui.Sprite_BaoJi->SetSpriteName(row->m_strIcon);
  PopUp(m_ui.Sprite_BaoJi);
  m_criticalTime = 1;
}

// --- Boxes ---

void WZ_Hero_TianShuLogic::RefreshAdvancedInfo() {
  m_ui.Panel_AdvancedInfo.SetActive(true);
  const STianShuData* book = BookOf(m_hero);
  const CTianShu_LvPair* level = book ? CTianShu_LvTable::GetTianShu_LvPair(book->byLevel) : nullptr;
  if (!level) return;
  m_ui.Label_Old_Level->SetText(UICommon::GetString(eEnumType_NeedLevel, book->byLevel - 1));
  m_ui.Label_New_Level->SetText(UICommon::GetString(eEnumType_NeedLevel, book->byLevel));
  for (const Gain& gain : kBookGains) {
    (m_ui.*gain.before)->SetText(std::to_string(level->*gain.total));
    (m_ui.*gain.after)->SetText(std::to_string(int64_t{level->*gain.total} + level->*gain.most));
  }
  m_moves.ShowRisen(*book);
  RepositionRows(m_ui.Panel_AdvUpInfo);
  PopUp(m_ui.Sprite_Advanced);
}

void WZ_Hero_TianShuLogic::ShowTotals() {
  const STianShuData* book = BookOf(m_hero);
  const CTianShu_LvPair* level = book ? CTianShu_LvTable::GetTianShu_LvPair(book->byLevel) : nullptr;
  if (!level) return;
  m_ui.Panel_TianShuInfo.SetActive(true);
  m_ui.Label_TSInfo_Level->SetText(UICommon::GetString(eEnumType_NeedLevel, book->byLevel));
  m_ui.Label_TSInfo_Name->SetText(book->szName.empty() ? SystemCommon::Instance().strTianShu_Name
                                                       : std::string(book->szName));
  for (const Gain& gain : kBookGains)
    (m_ui.*gain.all)->SetText("+" + std::to_string(int64_t{level->*gain.total} + book->*gain.gained));
  m_moves.ShowTotals(*book);
}

void WZ_Hero_TianShuLogic::ChangeName() {
  const STianShuData* book = BookOf(m_hero);
  if (!book) return;
  const CMainRolePlayer* player = CMainRolePlayer::Get();
  const int64_t silver = player ? player->m_values.GetAllSliver() : 0;
  m_ui.Panel_ChangeName.SetActive(true);
  m_ui.Label_Free.SetActive(book->szName.empty());
  m_ui.Label_ChangeConsume.SetActive(!book->szName.empty());
  ShowWhetherEnough(m_ui.Label_ChangeConsume, silver >= SystemCommon::Instance().nTianShu_ResetNameNeedSilver);
  m_ui.Input_Name->SetValue("");
}

void WZ_Hero_TianShuLogic::GiveName() {
  const std::string name = m_ui.Input_Name->Value();
  if (name.empty() || !UndueWordConfig::GetInstrance().CheckStringInLow(name, true) ||
      !UndueCharConfig::GetInstrance().CheckCharInLow(name, true))
    return ShowNotice(UICommon::GetString(eEnumType_NameError));
  SendValues<Msg_C_S_Req_TianShu_ChangeName>(m_hero, name);
  m_ui.Panel_ChangeName.SetActive(false);
}

} // namespace orvane
