// A message box with a line to type into.
//
//   auto* box = InputMessageBoxLogic::GetInstance();
//   box->Show(title, text, eTypeYesNo, [box](bool yes) { if (yes) Delete(box->InputValue()); });
#pragma once
#include "game/ui/message_box.h"
#include "game/ui/window_ids/boxes.h"
#include "platform/ui/text_input.h"

namespace orvane {

struct InputMessageBoxUI : AnswerBoxUI {
  WIDGETS(TextInput, InputLabel);
};

class InputMessageBoxLogic : public Window<InputMessageBoxLogic, eUI_InputMessageBox, InputMessageBoxUI> {
public:
  using InputMessageBoxBtnClickCallBack = std::function<void(bool)>;

  void Show(std::string_view strTitle, std::string_view strMessage, eShowYesOrNoType eType,
            InputMessageBoxBtnClickCallBack callBack);
  std::string InputValue() const { return m_ui.InputLabel->Value(); }

private:
  void InitData() override;
  void _btn_Click(bool bPress);

  InputMessageBoxBtnClickCallBack m_MessageBoxOnClickCallBack;
};

} // namespace orvane
