// The two numbers.
#include "game/features/main_screens/official_group.h"

#include "game/account/login_logic.h"
#include "game/core/logic_common.h"
#include "game/tables/client_texts.h"
#include "game/tables/text_ids/main_screens.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/message_box.h"
#include "game/ui/ui_common.h"

namespace orvane {

static std::function<void()> Copy(const Bound<Label>& label) {
  return [&label] {
    LogicCommon::SetTextToClipBoard(label->Text());
    ShowNotice(UICommon::GetString(eEnumType_CopySucceed));
  };
}

void WZ_OfficialQQLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_CopyQQ.OnClick(Copy(m_ui.Label_QQ));
  m_ui.Button_CopyAccount.OnClick(Copy(m_ui.Label_Account));
}

void WZ_OfficialQQLogic::SetVisible(bool show) {
  Window::SetVisible(show);
  if (!show) return;
  const LoginLogic* login = LoginLogic::GetInstance();
  m_ui.Label_QQ->SetText(GameLogicManager::GetInstance().GroupNubmer);
  m_ui.Label_Account->SetText(login ? login->GetAccountID() : "");
}

} // namespace orvane
