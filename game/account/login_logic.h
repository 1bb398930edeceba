// The login window: the account and the choice of a server.
#pragma once
#include "game/account/server_list.h"
#include "game/ui/common/model_view.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/everywhere.h"
#include "platform/ui/button.h"
#include "platform/ui/text_input.h"

namespace orvane {

enum class eUserAgreement_String_EnumType : int32_t;

// A server, in the list and beside the account.
struct SelectServerListItemCtrl : Row {
  WIDGETS(Label, Label_ItemInfo, Label_RecommondInfo);
  WIDGETS(Sprite, Sprite_PingType, Sprite_tuijian, Sprite_cursel);
  int32_t m_nIndex = -1;
  void UpdateServerNode(const ServerInfo& server);
};

struct LoginUI : WidgetSet {
  WIDGETS(Label, Label_Version);
  WIDGETS(Button, btn_minortips);
  PANEL(panel_login);
  WIDGETS(Button, Button_LoginSelectServer);
  WIDGETS(Label, Label_BtnName);
  WIDGETS(SceneObject, input, loginInfo, TapTapLogin);
  WIDGETS(TextInput, usename, password);
  WIDGETS(Toggle, checkbox_password, Button_Toggle_Agree);
  WIDGETS(Button, btn_login_ok, btn_login_Register, btn_login_OtherWay, btn_login_ok_taptap, btn_login_Tap_Switch);
  WIDGETS(Button, Button_Label_Agr1, Button_Label_Agr2);
  WIDGETS(Label, Label_UserName_taptap);
  PANEL(Panel_LocalPlayer);
  WIDGETS(ModelView, Figure_LocalPlayer);
  PANEL(panel_selectserver);
  WIDGETS(Button, LastServerInfo, Button_CloseSelect);
  ROWS(SelectServerListItemCtrl, Grid_ServerList, SelectServerListItem);
};

class LoginLogic : public Window<LoginLogic, eUI_Login, LoginUI> {
public:
  enum EShowLoginUI { eShow_SelServer, eShow_Login };

  void SetVisible(bool bShow) override;
  void UpdateUI(const FrameTime& time) override;
  void OnSkinChanged(bool bAlternate) override;

  // The account. It is remembered, unless it belongs to the platform.
  const std::string& GetAccountID() const { return m_stAccount.szID; }
  const std::string& GetAccountPwd() const { return m_stAccount.szPwd; }
  void SetAccountInfoID(const std::string& name);
  void SetAccountInfoPwd(const std::string& password);
  void SetAccountInfo(const std::string& name, const std::string& password); // and logs in with it
  const std::string& FirstAccountID() const { return szFirstAccountID; }     // remembered when the client started
  bool TapTapLogin = false;                                                  // the platform's account is in use
  void OnTapTapLogined();                                                    // AccountSlots::Get().TapInfo holds it

  // The server
  int32_t ServerID() const { return m_nServerID; }
  void SetServerID(int32_t id) { m_nServerID = id; }
  const std::string& ServerName() const { return m_strServerName; }
  void SetServerName(const std::string& name);
  int32_t LastServerID() const { return m_nLastServerID; } // of the earlier run
  void SetLastServerID();                                  // the current one is remembered

  // Remembered choices: see Config. SaveConfigInfo writes them to their file.
  static void SaveConfigInfo();
  static void SetDictConfigValue(const std::string& key, const std::string& value);
  static std::string GetDictConfigValue(const std::string& key);
  static void SetSelectPlayerIndex(int32_t index);
  static bool AgreeUserAgreement();
  static void SetAgreeUserAgreement(bool agree);

  // Logging in
  static void SMsg_C_S_Req_ServerInfo(); // connects, and asks what there is to know before a login
  void ConnectServer(const std::string& name);
  void OnReLogin(); // the connection was lost while a character was chosen
  void OnUpdateNotice(bool bMust, bool bRecommended, const std::string& url, const std::string& text);

  // What the window shows
  void SetCurShowLoginUI(EShowLoginUI type);
  void SetEnterOKBtnEnable(bool enabled) { m_ui.btn_login_ok->SetEnabled(enabled); }
  void SetTapTapEnterOKBtnEnable(bool enabled) { m_ui.btn_login_ok_taptap->SetEnabled(enabled); }

private:
  void InitData() override;
  void BindAccount();
  void BindServers();

  void CreateLocalPlayer();
  void OnLogin();
  void Init();
  void LoadSettings();
  void DefaultServerData();
  void CheckReqServerData();
  void CheckMinorsTip();

  void btn_login_okOnButtonClick();
  void LoginToChosenServer();
  void OnLoginOKBtnClick();
  void TryLoginNew(const std::string& name, const std::string& password);
  void OnTapTapLoginClick();
  void On_login_Tap_Switch();
  bool RefuseWithoutUpdate();
  bool RefuseWithoutAccount();
  void MustUpdate();
  void AnswerUpdate(bool yes);

  void ShowLogin(bool show);
  void ShowLoginUI();
  void SelectLoginType(bool platform);
  void ShowAccount();
  void SetCheckPassWordIsCheck(bool shown);
  void InitServerList();
  void OnListSpriteClick(int32_t index);
  void LastServerInfoOnButtonClick();
  void SetCurServerInfo(const std::string& name);

  struct SAccountInfo {
    std::string szID, szPwd;
  };
  SAccountInfo m_stAccount;
  std::string szFirstAccountID, m_strServerName;
  int32_t m_nServerID = 0, m_nLastServerID = 0;
  int32_t m_nCurSelIndex = -1; // in the list of servers

  bool m_bIsInited = false;
  bool m_bIsShowRegister = false; // the account is new: the login panel logs in at once
  bool m_bWaitMinorsTip = false;  // the controls stay hidden while the player reads
  float LastLoginClickTime = 0;   // seconds
  bool m_bUpdate = false;         // the server takes only newer clients
  bool m_bForceUpdate = true;     // for the platform's own update
  std::string m_strMustUpdateURL, m_strUpdateText;
};

constexpr size_t kLongestCredential = 32; // bytes of a name or a password in a request

} // namespace orvane
