// One agreement as a list of paragraphs.
#include "game/account/user_agreement_content.h"

#include "game/core/logic_common.h"
#include "game/tables/client_texts.h"
#include "game/tables/text_ids/account.h"
#include "game/tables/text_ids/shared.h"
#include "game/ui/message_box.h"
#include "game/ui/ui_common.h"

#include <algorithm>

namespace orvane {

static const char* const kNextParagraph = "|r";

bool CopyLink(const Label* label) {
  const std::string address = label ? UICommon::AnalyzeURLFromUILabel(label->Text()) : std::string();
  if (address.empty()) return false;
  LogicCommon::SetTextToClipBoard(address);
  if (auto* box = MessageBoxLogic::GetInstance())
    box->Show(UICommon::GetString(eEnumType_WarmAlarm), UICommon::GetString(eEnumType_URLCopySucceed));
  return true;
}

void OpenAgreement(const Label* name, UserAgreementContentLogic::TextId title,
                   UserAgreementContentLogic::TextId content) {
  if (CopyLink(name)) return;
  if (auto* window = UserAgreementContentLogic::GetInstance()) window->Show(title, content, nullptr);
}

void AgreementRow::ShowText(const std::string& text) {
  Label* label = Object().GetOrAddComponent<Label>();
  label->SetText(text);
  // Only a row with a link can be tapped.
  const bool hasLink = !UICommon::AnalyzeURLFromUILabel(text).empty();
  BoxCollider* collider = Object().GetComponent<BoxCollider>();
  if (hasLink && !collider) collider = Object().AddComponent<BoxCollider>();
  if (collider) collider->SetEnabled(hasLink);
  if (hasLink) collider->SetSize({static_cast<float>(label->Width()), static_cast<float>(label->Height()), 1});
}

void UserAgreementContentLogic::InitData() {
  m_ui.btn_Close.OnClick([this] { Close(false); });
  m_ui.btn_Agree.OnClick([this] { Close(true); });
  m_ui.Table.OnCreate([](AgreementRow& row) { row.OnClick([&row] { CopyLink(row.Object().GetComponent<Label>()); }); });
}

void UserAgreementContentLogic::Show(TextId title, TextId content, AgreeCallBack callback) {
  Show(CUserAgreement_StringTable::GetString(title), CUserAgreement_StringTable::GetString(content));
  m_pAgreeCallBack = std::move(callback);
}

void UserAgreementContentLogic::Show(const std::string& title, const std::string& content) {
  SetVisible(true);
  m_ui.Label_AgreementTitle->SetText(title);
  auto paragraphs = Split(content, kNextParagraph);
  std::erase(paragraphs, "");
  m_ui.Table.Fill(paragraphs.size(), [&](AgreementRow& row, size_t i) { row.ShowText(std::string(paragraphs[i])); });
  m_ui.ScrollView->ResetPosition();
}

void UserAgreementContentLogic::Close(bool agreed) {
  SetVisible(false);
  if (const AgreeCallBack callback = std::exchange(m_pAgreeCallBack, nullptr)) callback(agreed);
}

} // namespace orvane
