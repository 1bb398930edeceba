// Reading a letter, and burning it.
#include "game/features/home/mail/letter_window.h"

#include "game/features/home/mail/mail_net.h"
#include "game/features/home/mail/mail_store.h"
#include "game/ui/ui_common.h"
#include "platform/ui/small_widgets.h"

namespace orvane {

void WZ_Home_MailDetailLogic::InitData() {
  m_ui.Button_ReadClose.OnClick([this] { SetVisible(false); });
  m_ui.Button_Delete.OnClick([this] {
    MailNet::MailReqDeleteMail(MailID);
    SetVisible(false);
  });
}

void WZ_Home_MailDetailLogic::ShowMailDetail(int64_t lMailID) {
  SetVisible(true);
  MailID = lMailID;
  const SMailData* mail = MailMgr::Instance().GetMail(lMailID);
  if (!mail || mail->sMailType != eMailType_NoticeMail) return;
  m_ui.Label_MailTitle->SetText(mail->szSendName);
  SceneObject* content = m_ui.Label_MailContent.GetObject();
  auto* paragraphs = content ? content->GetComponent<TextList>() : nullptr;
  if (!paragraphs) return;
  paragraphs->Clear();
  paragraphs->Add(mail->szMailContent);
  UICommon::ResetPosition_ScrollViewInParent(content);
}

} // namespace orvane
