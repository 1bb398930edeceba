// The server knows the codes, and sends what they bring.
#include "game/features/main_screens/gift_code.h"

#include "game/tables/client_texts.h"
#include "game/tables/text_ids/main_screens.h"
#include "game/ui/code_texts.h"
#include "game/ui/message_box.h"
#include "game/ui/ui_common.h"
#include "net/messages/item_requests.h"
#include "net/messages/mail_and_activities.h"
#include "net/on_message.h"
#include "net/send_request.h"

namespace orvane {

void WZ_CDKeyGiftLogic::InitData() {
  m_ui.Button_Close.OnClick([this] { SetVisible(false); });
  m_ui.Button_Exchange.OnClick([this] {
    const std::string& code = m_ui.input_CDKey->Value();
    if (code.empty()) return ShowNotice(UICommon::GetString(eEnumType_EPCARDTYPE_PCardError));
    SendValues<Msg_C_S_ReqUsePropsCard>(code);
  });
}

void InstallGiftCodeReplies() {
  OnMessage<Msg_S_C_AckUsePropsCard>([](const Msg_S_C_AckUsePropsCard& msg) {
    static constexpr CodeTexts kResults[] = {{0, 1, eEnumType_EPCARDTYPE_Success},
                                             {2, 2, eEnumType_EPCARDTYPE_PCardIDError},
                                             {3, 7, eEnumType_EPCARDTYPE_PCardCanNotUse},
                                             {99, 99, eEnumType_PCardSystemError}};
    if (const int32_t text = TextOfCode(msg.ePCardType, kResults, 0)) ShowNotice(UICommon::GetString(text));
    if (auto* window = WZ_CDKeyGiftLogic::GetInstance()) window->ClearInputInfo();
  });
}

} // namespace orvane
