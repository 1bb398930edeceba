// Shows one agreement, a paragraph a row. Rows with a link to a web page copy its address when they are tapped.
#pragma once
#include "game/tables/ui_texts.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/account.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct AgreementRow : Row {
  void ShowText(const std::string& text);
};

struct UserAgreementContentUI : WidgetSet {
  WIDGETS(Label, Label_AgreementTitle);
  WIDGETS(Button, btn_Close, btn_Agree);
  WIDGETS(orvane::ScrollView, ScrollView);
  ROWS(AgreementRow, Table, Label_AgreementContent);
};

class UserAgreementContentLogic
    : public Window<UserAgreementContentLogic, eUI_UserAgreementContent, UserAgreementContentUI> {
public:
  using TextId = eUserAgreement_String_EnumType;
  using AgreeCallBack = std::function<void(bool agreed)>;
  void Show(TextId title, TextId content, AgreeCallBack callback); // called once, when the player closes it
  void Show(const std::string& title, const std::string& content);

private:
  void InitData() override;
  void Close(bool agreed);

  AgreeCallBack m_pAgreeCallBack;
};

// Copies the web address that a text's mark-up links to, and tells the player; false when there is none.
bool CopyLink(const Label* label);

// A tap on an agreement's name: copies the address that the name links to, or opens the agreement here.
void OpenAgreement(const Label* name, UserAgreementContentLogic::TextId title,
                   UserAgreementContentLogic::TextId content);

} // namespace orvane
