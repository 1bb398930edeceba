// A message box with a line to type into.
#include "game/ui/common/input_message_box.h"

#include <utility>

namespace orvane {

void InputMessageBoxLogic::InitData() {
  m_ui.OnAnswer([this](bool bPress) { _btn_Click(bPress); });
}

void InputMessageBoxLogic::Show(std::string_view strTitle, std::string_view strMessage, eShowYesOrNoType eType,
                                InputMessageBoxBtnClickCallBack callBack) {
  m_MessageBoxOnClickCallBack = std::move(callBack);
  m_ui.Label_Title->SetText(strTitle);
  m_ui.Label_MessageInfo->SetText(strMessage);
  m_ui.InputLabel->Clear();
  m_ui.ShowButtons(eType);
  SetVisible(true);
}

// The callback comes last, for it may show the box again.
void InputMessageBoxLogic::_btn_Click(bool bPress) {
  const auto callback = std::exchange(m_MessageBoxOnClickCallBack, nullptr);
  SetVisible(false);
  if (callback) callback(bPress);
}

} // namespace orvane
