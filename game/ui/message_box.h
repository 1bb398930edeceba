// The box that asks the player something, shared by the whole client.
//
//   MessageBoxLogic::GetInstance()->Show(title, text, [](bool yes) { ... }, eTypeYesNo);
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/everywhere.h"
#include "platform/ui/button.h"
#include "platform/ui/label.h"

#include <deque>

namespace orvane {

enum eShowYesOrNoType { eTypeConfirm = 0, eTypeCancel = 1, eTypeYesNo = 2, eTypeAcceptReject = 3 };

// A text with one of four sets of buttons. Each button has its answer.
struct AnswerBoxUI : WidgetSet {
  WIDGETS(Label, Label_Title, Label_MessageInfo);
  WIDGETS(Button, Button_Confirm, Button_Cancle, Button_Yes, Button_No, Button_Accept, Button_Reject);

  void ShowButtons(eShowYesOrNoType eType) const;
  void OnAnswer(const std::function<void(bool)>& answer) const;
};

class MessageBoxLogic : public Window<MessageBoxLogic, eUI_MessageBox, AnswerBoxUI> {
public:
  using MessageBoxBtnClickCallBack = std::function<void(bool)>;

  // Replaces what the box shows; its earlier callback is dropped. While the hero is dead a shown box stays as it is,
  // unless bIsShow is set. With bDisableNeedCall the box stays open after the answer, until ClearEnable.
  void Show(std::string_view strTitleInfo, std::string_view strInfo, MessageBoxBtnClickCallBack callback = nullptr,
            eShowYesOrNoType eType = eTypeConfirm, bool bIsShow = false, bool bDisableNeedCall = false);
  void StepAside(); // until the battle is over that begins now
  // A notice that nobody has asked for. It comes when no other is open and nobody fights, and again when something has
  // taken its place before the player has read it.
  void AddNotice(const std::string& text);
  void SetMessageBoxClickCallBack(MessageBoxBtnClickCallBack callback);
  void ClearEnable();
  void SetVisible(bool bVisable) override;
  void UpdateUI(const FrameTime&) override;

  bool IsCanCloseUI() const { return m_bIsCanCloseUI; }
  void SetIsCanCloseUI(bool can) { m_bIsCanCloseUI = can; }

private:
  void InitData() override;
  void ShowNextNotice();
  void OnBtnClick(bool bPress);

  bool m_bIsCanCloseUI = false;    // a button closed it, which also a dead hero may do
  bool m_bDisableNeedCall = false; // it stays open when it is answered
  bool m_isAside = false;
  MessageBoxBtnClickCallBack m_MessageBoxOnClickCallBack;
  std::deque<std::string> m_notices;
};

// A box with a text and one button.
void ShowNotice(const std::string& text, std::function<void()> confirmed = nullptr);

} // namespace orvane
