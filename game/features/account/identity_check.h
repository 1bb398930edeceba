// Asks for the player's real name and identity number, where the law has him prove his age before he plays.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/account.h"
#include "platform/ui/button.h"
#include "platform/ui/text_input.h"

namespace orvane {

struct WZ_IdentityCheckUI : WidgetSet {
  WIDGETS(SceneObject, usename, Waiting);
  WIDGETS(Label, Label_usename, Label_Waiting);
  PANEL(Panel_IdentityInfo);
  WIDGETS(TextInput, Name, IDCard);
  WIDGETS(Toggle, btn_Select);
  WIDGETS(Button, btn_Servies, btn_Check, btn_Return);
  PANEL(Panel_ServicesInfo);
  WIDGETS(Button, btn_Close, btn_Agree);
};

class WZ_IdentityCheckLogic : public Window<WZ_IdentityCheckLogic, eUI_WZ_IdentityCheck, WZ_IdentityCheckUI> {
public:
  void ShowIdentityCheck();
  void Open(int32_t) override { ShowIdentityCheck(); }
  void SetVisible(bool show) override;
  void UpdateUI(const FrameTime& time) override;

  void EndWaiting(); // the server has answered
  void IDCardCheckResult_Success(bool bHavePlayer);

private:
  void InitData() override;
  void ShowInput(bool agreed);
  void ShowAgreement();
  void Submit();
  bool CheckRealName() const; // this and the next say what is wrong
  bool CheckIDCard() const;

  float m_fCheckWaitingTimeLeft = 0;
};

} // namespace orvane
