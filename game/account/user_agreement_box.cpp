// Consent before the first login.
#include "game/account/user_agreement_box.h"

#include "game/account/account_slots.h"
#include "game/account/user_agreement_content.h"
#include "game/tables/client_texts.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/message_box.h"
#include "game/ui/ui_common.h"
#include "platform/device.h"

namespace orvane {

using Texts = CUserAgreement_StringTable;

void UserAgreementBoxLogic::InitData() {
  m_ui.Label_Title->SetText(Texts::GetString(TextId::eEnumType_UserAgreement_FirstInstallTitle));
  m_ui.Label_MessageInfo->SetText(Texts::GetString(TextId::eEnumType_UserAgreement_FirstInstallTips));
  BindLink(m_ui.Button_Label_Agr1, TextId::eEnumType_UserAgreement_Title_Arg1_Hyperlink,
           TextId::eEnumType_UserAgreement_Title_Arg1, TextId::eEnumType_UserAgreement_Content_1);
  BindLink(m_ui.Button_Label_Agr2, TextId::eEnumType_UserAgreement_Title_Arg2_Hyperlink,
           TextId::eEnumType_UserAgreement_Title_Arg2, TextId::eEnumType_UserAgreement_Content_2);
  m_ui.Button_Accept.OnClick([this] { OnAccept(); });
  m_ui.Button_Reject.OnClick([] {
    const auto answer = [](bool yes) {
      if (yes) Device::GetInstance().RequestQuit();
    };
    if (auto* box = MessageBoxLogic::GetInstance())
      box->Show(UICommon::GetString(eEnumType_WarmAlarm), Texts::GetString(TextId::eEnumType_UserAgreement_Reject_Tips),
                answer, eTypeYesNo);
  });
}

void UserAgreementBoxLogic::BindLink(const Bound<Button>& button, TextId name, TextId title, TextId content) {
  SceneObject* text = button.GetObject() ? button.GetObject()->Child("Label") : nullptr;
  const Ref<Label> label = text ? text->GetComponent<Label>() : nullptr;
  if (label) label->SetText(Texts::GetString(name));
  button.OnClick([label, title, content] { OpenAgreement(label.Get(), title, content); });
}

void UserAgreementBoxLogic::Show(AgreeCallBack callback) {
  SetVisible(true);
  m_pAgreeCallBack = std::move(callback);
}

void UserAgreementBoxLogic::OnAccept() {
  SetVisible(false);
  if (const AgreeCallBack callback = std::exchange(m_pAgreeCallBack, nullptr)) callback();
  AccountSlots::Get().doAllInitCallBack();
}

} // namespace orvane
