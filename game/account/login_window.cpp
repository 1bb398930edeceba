// What the login window shows, and its buttons.
#include "game/account/account_slots.h"
#include "game/account/login_logic.h"
#include "game/account/select_logic.h"
#include "game/account/user_agreement_content.h"
#include "game/core/logic_common.h"
#include "game/data/random_names.h"
#include "game/data/system_common.h"
#include "game/tables/client_texts.h"
#include "game/tables/text_ids/account.h"
#include "game/tables/ui_texts.h"
#include "game/ui/common/help_tips.h"
#include "game/ui/game_logic_manager.h"
#include "game/ui/ui_common.h"
#include "net/msg_mgr.h"

namespace orvane {

// The label of a button that is a text, or has one below it.
static Label* LabelOf(const Bound<Button>& button) {
  return button ? button->Object().GetComponentBelow<Label>(true) : nullptr;
}

void LoginLogic::InitData() {
  m_ui.btn_minortips.OnClick([] {
    if (auto* help = HelpTipsLogic::GetInstance()) help->ShowOrHide(true, eEnumType_Login_MinorTips);
  });
  BindAccount();
  BindServers();
  ShowLogin(false);
}

void LoginLogic::BindAccount() {
  m_ui.btn_login_ok.OnClick([this] {
    TapTapLogin = false; // even if the platform's login was tried before
    btn_login_okOnButtonClick();
  });
  m_ui.btn_login_Register.OnClick([this] {
    if (!RefuseWithoutUpdate()) GameLogicManager::GetInstance().SetUIVisable(eUI_LoginRegister, true);
  });
  m_ui.checkbox_password.OnClick([this] { SetCheckPassWordIsCheck(m_ui.checkbox_password->Value()); });
  m_ui.Button_Toggle_Agree.OnClick([this] { SetAgreeUserAgreement(m_ui.Button_Toggle_Agree->Value()); });
  using enum eUserAgreement_String_EnumType;
  m_ui.Button_Label_Agr1.OnClick([this] {
    OpenAgreement(LabelOf(m_ui.Button_Label_Agr1), eEnumType_UserAgreement_Title_Arg1,
                  eEnumType_UserAgreement_Content_1);
  });
  m_ui.Button_Label_Agr2.OnClick([this] {
    OpenAgreement(LabelOf(m_ui.Button_Label_Agr2), eEnumType_UserAgreement_Title_Arg2,
                  eEnumType_UserAgreement_Content_2);
  });
  m_ui.btn_login_OtherWay.OnClick([this] { OnTapTapLoginClick(); });
  m_ui.btn_login_ok_taptap.OnClick([this] { OnTapTapLoginClick(); });
  m_ui.btn_login_Tap_Switch.OnClick([this] { On_login_Tap_Switch(); });
}

void LoginLogic::BindServers() {
  m_ui.Button_LoginSelectServer.OnClick([this] { SetCurShowLoginUI(eShow_SelServer); });
  m_ui.Button_CloseSelect.OnClick([this] { SetCurShowLoginUI(eShow_Login); });
  m_ui.LastServerInfo.OnClick([this] { LastServerInfoOnButtonClick(); });
  m_ui.Grid_ServerList.OnCreate(
      [this](SelectServerListItemCtrl& row) { row.OnClick([this, &row] { OnListSpriteClick(row.m_nIndex); }); });
}

void LoginLogic::OnSkinChanged(bool bAlternate) {
  if (!bAlternate || !m_RootObj) return;
  if (SceneObject* button = m_ui.btn_login_ok.GetObject()) button->SetLocalPosition({0, -247, 0});
  ReplaceTexts();
}

// The account

void LoginLogic::ShowLogin(bool show) {
  using enum eUserAgreement_String_EnumType;
  m_ui.input.SetActive(show);
  m_ui.Button_Toggle_Agree.SetActive(show);
  m_ui.Button_Toggle_Agree->SetValue(AgreeUserAgreement());
  for (const auto& [link, text] : {std::pair(&m_ui.Button_Label_Agr1, eEnumType_UserAgreement_Title_Arg1_Hyperlink),
                                   std::pair(&m_ui.Button_Label_Agr2, eEnumType_UserAgreement_Title_Arg2_Hyperlink)}) {
    link->SetActive(show);
    if (Label* label = LabelOf(*link)) label->SetText(CUserAgreement_StringTable::GetString(text));
  }
  m_ui.btn_login_ok.SetActive(show);
  m_ui.btn_login_Register.SetActive(show);
}

void LoginLogic::ShowLoginUI() {
  ShowLogin(true);
  SelectLoginType(TapTapLogin);
}

void LoginLogic::SelectLoginType(bool platform) {
  m_ui.loginInfo.SetActive(!platform && SystemCommon::Instance().m_bLoginUseAcc);
  m_ui.btn_login_ok.SetActive(!platform);
  m_ui.btn_login_Register.SetActive(!platform);
  m_ui.btn_login_OtherWay.SetActive(!platform && AccountSlots::Get().m_TapTapLoginCallback);
  m_ui.TapTapLogin.SetActive(platform);
  const std::string& nickName = AccountSlots::Get().TapInfo.NickName;
  if (platform && !nickName.empty()) m_ui.Label_UserName_taptap->SetText(nickName);
  if (auto* select = SelectLogic::GetInstance()) select->ClearSelectLogicInfo();
}

void LoginLogic::SetCheckPassWordIsCheck(bool shown) {
  if (!m_ui.password || !m_ui.checkbox_password) return;
  m_ui.checkbox_password->SetValue(shown);
  auto* button = m_ui.checkbox_password->Object().GetComponent<Button>();
  if (SceneObject* lid = button ? button->Target() : nullptr) lid->SetActive(!shown);
  m_ui.password->SetMasked(!shown);
}

void LoginLogic::SetCurShowLoginUI(EShowLoginUI type) {
  m_ui.panel_selectserver.SetActive(type == eShow_SelServer);
  m_ui.panel_login.SetActive(type == eShow_Login);
  if (type == eShow_SelServer) return InitServerList();
  ShowAccount();
  SetEnterOKBtnEnable(true);
  if (std::exchange(m_bIsShowRegister, false)) LoginToChosenServer();
  SetAccountInfoID(m_ui.usename->Value());
  SetAccountInfoPwd(m_ui.password->Value());
  SaveConfigInfo();
}

// The remembered one, or a proposal for a guest, who sees the password to write it down.
void LoginLogic::ShowAccount() {
  const std::string remembered = GetDictConfigValue("AccountName");
  const RandomString& proposal = RandomString::Instance();
  if (!remembered.empty()) {
    m_ui.usename->SetValue(remembered);
    m_ui.password->SetValue(GetDictConfigValue("AccountPassWord"));
    return SetCheckPassWordIsCheck(false);
  }
  if (m_ui.usename->Value().empty())
    m_ui.usename->SetValue(proposal.GetRandomString(10, true, false, false, false, "qy"));
  if (!m_ui.password->Value().empty()) return;
  m_ui.password->SetValue(proposal.GetRandomString(5, true, true, true, false, ""));
  SetCheckPassWordIsCheck(true);
}

// The servers

static std::string ServerText(const ServerInfo& server) {
  return UICommon::GetString(eEnumType_SelServerInfo, server.nServerID, server.strShowServerName);
}

void SelectServerListItemCtrl::UpdateServerNode(const ServerInfo& server) {
  const LoginLogic* login = LoginLogic::GetInstance();
  const ServerInfo* current = login ? ServerListXML::Instance().GetNode(login->ServerName()) : nullptr;
  Label_ItemInfo->SetText(ServerText(server));
  Sprite_PingType->SetSpriteName("ZhuangTai1");
  Sprite_tuijian.SetActive(server.IsNew);
  Sprite_cursel.SetActive(current && current->nServerID == server.nServerID);
}

void LoginLogic::InitServerList() {
  const ServerListXML& servers = ServerListXML::Instance();
  m_ui.Grid_ServerList.Fill(servers.GetServerList().size(), [&](SelectServerListItemCtrl& row, size_t i) {
    const ServerInfo& server = servers.GetServerList()[i];
    row.m_nIndex = static_cast<int32_t>(i);
    row.Object().SetName(std::to_string(server.nServerID));
    row.UpdateServerNode(server);
  });
  m_ui.Button_LoginSelectServer.SetActive(servers.GetNodeCount() > 1);
}

void LoginLogic::OnListSpriteClick(int32_t index) {
  if (const ServerInfo* server = ServerListXML::Instance().GetNode(index)) {
    m_nCurSelIndex = index;
    SetCurServerInfo(server->strServerName);
  }
  MsgMgr::GetInstance().StopConnecting(); // to another server, or to a world that the player left half-way
  MsgMgr::GetInstance().CloseNetwork();
  SetCurShowLoginUI(eShow_Login);
}

void LoginLogic::LastServerInfoOnButtonClick() {
  if (const ServerInfo* server = ServerListXML::Instance().GetNode(m_nCurSelIndex))
    SetCurServerInfo(server->strServerName);
  SetCurShowLoginUI(eShow_Login);
}

void LoginLogic::SetCurServerInfo(const std::string& name) {
  SetServerName(name);
  if (!m_ui.Label_BtnName) return;
  const ServerInfo* server = ServerListXML::Instance().GetNode(name);
  m_ui.Label_BtnName->SetText(server ? ServerText(*server) : "");
  m_ui.LastServerInfo.SetActive(server != nullptr);
  SceneObject* row = m_ui.LastServerInfo.GetObject();
  if (server && row) row->GetOrAddComponent<SelectServerListItemCtrl>()->UpdateServerNode(*server);
}

} // namespace orvane
