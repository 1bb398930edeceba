// Each box offers the same number of draws again.
#include "game/features/shops/turnplate_results.h"

#include "game/data/cfg_data.h"
#include "game/features/items/item_tips.h"
#include "game/features/reply_row.h"
#include "game/ui/common/ui_effect_ctrl.h"
#include "game/ui/ui_common.h"

namespace orvane {

bool DrawCost::InTickets() const {
  const HeroFeatures* hero = FeaturesOfHero();
  return hero && hero->m_sLotteryLog.nLotteryTicket >=
                     int64_t{Cfg_Data::Instance().GetLotteryTicket(static_cast<uint16_t>(draws), isRepeat)};
}

uint32_t DrawCost::Amount() const {
  const Cfg_Data& settings = Cfg_Data::Instance();
  const auto count = static_cast<uint16_t>(draws);
  return InTickets() ? settings.GetLotteryTicket(count, isRepeat) : settings.GetLotteryPrice(count, isRepeat);
}

void DrawCost::Show(const Bound<Label>& silver, const Bound<Label>& tickets) const {
  silver.SetActive(!InTickets());
  tickets.SetActive(InTickets());
  (InTickets() ? tickets : silver)->SetText(std::to_string(Amount()));
}

static UIEffectCtrl* EffectOf(const SceneObject* cell) {
  const SceneObject* object = cell ? cell->Child("Texture_Effect_Select") : nullptr;
  return object ? object->GetComponent<UIEffectCtrl>() : nullptr;
}

void StopCellEffect(const SceneObject* cell) {
  UIEffectCtrl* effect = EffectOf(cell);
  if (!effect) return;
  effect->TurnOff();
  effect->Object().SetActive(false);
}

void PlayCellEffect(const SceneObject* cell, std::function<void()> then) {
  UIEffectCtrl* effect = EffectOf(cell);
  if (effect && effect->LifeTime() > 0) {
    effect->Object().SetActive(true);
    effect->TurnOff();
    effect->SetPlayComplateCallFun([cell, then = std::move(then)] {
      StopCellEffect(cell);
      if (then) then();
    });
    effect->SetEnabled(true);
  } else if (then)
    then();
}

void TurnplateResults::InitData(std::function<void(int32_t draws)> repeat, std::function<void()> closed) {
  const auto close = [this, closed = std::move(closed)] {
    if (Skip()) return;
    Close();
    closed();
  };
  for (const auto* button :
       {&Button_ResultOnce, &Button_CloseResultOnce, &Button_ResultMulti, &Button_CloseResultMulti})
    button->OnClick(close);
  Button_RepeatOnce.OnClick([repeat] { repeat(1); });
  Button_RepeatMulti.OnClick([this, repeat] {
    if (!Skip()) repeat(eCI_Lottery_Result_Max);
  });
  LotteryItemBaseIcon.OnClick([this] {
    if (!m_won.empty()) ShowItemInfo(m_won.front());
  });
  Grid_ResultMultiItems.OnCreate(
      [](Entry_LotteryResultItemCtrl& row) { row.OnClick([&row] { ShowItemInfo(row.stItem); }); });
  Close();
}

static void ShowWon(SceneObject* slot, const SCharItem& item) {
  const CCharItem shown = item.ToClass();
  UICommon::SetItemBaseIcon(slot, &shown, {.bIsShowCount = true, .eMeetColor = eType_MeetSet1});
}

void TurnplateResults::ShowOne(const SCharItem& won) {
  m_won = {won};
  Panel_Result_Once.SetActive(true);
  ShowWon(LotteryItemBaseIcon, won);
  ShowPrices();
}

void TurnplateResults::ShowAll(std::vector<SCharItem> won, bool oneByOne) {
  m_won = std::move(won);
  Panel_Result_Multi.SetActive(true);
  StopEffects();
  m_isRevealing = oneByOne;
  m_revealed = 0;
  m_sinceLast = 0;
  Fill(oneByOne ? 0 : m_won.size());
  ShowPrices();
  Update(0);
}

void TurnplateResults::Fill(size_t count) {
  Grid_ResultMultiItems.Fill(count, [&](Entry_LotteryResultItemCtrl& row, size_t i) {
    row.stItem = m_won[i];
    ShowWon(row.ItemBaseIcon, m_won[i]);
  });
}

void TurnplateResults::StopEffects() {
  if (const SceneObject* grid = Grid_ResultMultiItems.GetObject())
    for (const SceneObject* row : grid->Children()) StopCellEffect(row);
}

void TurnplateResults::Update(double seconds) {
  constexpr double kPause = 0.5;
  if (!m_isRevealing) return;
  m_sinceLast += seconds;
  if (m_revealed > 0 && m_sinceLast < kPause) return;
  m_sinceLast = 0;
  m_isRevealing = m_revealed < m_won.size();
  if (!m_isRevealing) return;
  Fill(++m_revealed);
  if (const SceneObject* grid = Grid_ResultMultiItems.GetObject()) PlayCellEffect(grid->Children()[m_revealed - 1]);
}

bool TurnplateResults::Skip() {
  if (!m_isRevealing) return false;
  m_isRevealing = false;
  StopEffects();
  Fill(m_won.size());
  return true;
}

void TurnplateResults::ShowPrices() const {
  DrawCost{1, true}.Show(Label_RepeatOncePrice, Label_RepeatOnceTicket);
  DrawCost{eCI_Lottery_Result_Max, true}.Show(Label_RepeatMultiPrice, Label_RepeatMultiTicket);
}

void TurnplateResults::Close() {
  m_isRevealing = false;
  Panel_Result_Once.SetActive(false);
  Panel_Result_Multi.SetActive(false);
}

} // namespace orvane
