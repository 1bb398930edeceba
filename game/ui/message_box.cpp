// The box that asks the player something.
#include "game/ui/message_box.h"

#include "game/core/game_main.h"
#include "game/slots/battle_slots.h"
#include "game/slots/hero_slots.h"
#include "game/tables/client_texts.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/answer_wait.h"
#include "game/ui/ui_common.h"

#include <utility>

namespace orvane {

void ShowNotice(const std::string& text, std::function<void()> confirmed) {
  auto* box = MessageBoxLogic::GetInstance();
  if (!box) return;
  box->Show(UICommon::GetString(eEnumType_WarmAlarm), text, [confirmed = std::move(confirmed)](bool) {
    if (confirmed) confirmed();
  });
}

void AnswerBoxUI::ShowButtons(eShowYesOrNoType eType) const {
  Button_Confirm.SetActive(eType == eTypeConfirm);
  Button_Cancle.SetActive(eType == eTypeCancel);
  Button_Yes.SetActive(eType == eTypeYesNo);
  Button_No.SetActive(eType == eTypeYesNo);
  Button_Accept.SetActive(eType == eTypeAcceptReject);
  Button_Reject.SetActive(eType == eTypeAcceptReject);
}

void AnswerBoxUI::OnAnswer(const std::function<void(bool)>& answer) const {
  for (const auto* yes : {&Button_Confirm, &Button_Yes, &Button_Accept}) yes->OnClick([=] { answer(true); });
  for (const auto* no : {&Button_Cancle, &Button_No, &Button_Reject}) no->OnClick([=] { answer(false); });
}

void MessageBoxLogic::InitData() {
  m_ui.OnAnswer([this](bool bPress) { OnBtnClick(bPress); });
}

void MessageBoxLogic::Show(std::string_view strTitleInfo, std::string_view strInfo, MessageBoxBtnClickCallBack callback,
                           eShowYesOrNoType eType, bool bIsShow, bool bDisableNeedCall) {
  if (!m_RootObj || (IsShow() && !bIsShow && HeroSlots::Get().isDead())) return;
  m_bIsCanCloseUI = false;
  m_bDisableNeedCall = bDisableNeedCall;
  m_ui.Label_Title->SetText(strTitleInfo);
  m_ui.Label_MessageInfo->SetText(strInfo);
  m_ui.ShowButtons(eType);
  m_MessageBoxOnClickCallBack = AnswerWait::GetInstance().GoOn(std::move(callback));
  SetVisible(true);
}

void MessageBoxLogic::SetMessageBoxClickCallBack(MessageBoxBtnClickCallBack callback) {
  m_MessageBoxOnClickCallBack = std::move(callback);
}

void MessageBoxLogic::ClearEnable() {
  m_bDisableNeedCall = false;
  SetVisible(false);
}

void MessageBoxLogic::SetVisible(bool bVisable) {
  if (!m_bIsCanCloseUI && IsShow() && HeroSlots::Get().isDead()) return;
  if (!bVisable) m_MessageBoxOnClickCallBack = nullptr;
  m_isAside = false;
  Logic::SetVisible(bVisable);
}

void MessageBoxLogic::StepAside() {
  if (!IsShow()) return;
  Logic::SetVisible(false);
  m_isAside = true;
}

void MessageBoxLogic::UpdateUI(const FrameTime&) {
  if (BattleSlots::Get().isFight()) return;
  if (std::exchange(m_isAside, false)) Logic::SetVisible(true);
  ShowNextNotice();
}

void MessageBoxLogic::AddNotice(const std::string& text) {
  m_notices.push_back(text);
  UpdateUI({});
}

// The rest of a double click is not meant for the next one.
void MessageBoxLogic::ShowNextNotice() {
  if (m_notices.empty() || IsShow() || GameMain::GetInstance().GetGameState() == eGameState::eLoading) return;
  ShowNotice(m_notices.front(), [this] { m_notices.pop_front(); });
  if (m_ui.Button_Confirm) AnswerWait::GetInstance().Rest(*m_ui.Button_Confirm.GetObject());
}

// The callback comes last, for it may well show the next box.
void MessageBoxLogic::OnBtnClick(bool bPress) {
  const auto callback = std::exchange(m_MessageBoxOnClickCallBack, nullptr);
  if (!m_bDisableNeedCall) {
    m_bIsCanCloseUI = true;
    SetVisible(false);
  }
  if (callback) callback(bPress);
}

} // namespace orvane
