// Where the people of the world speak, with the answers that the player can give.
#pragma once
#include "game/features/talk/npc_chat.h"
#include "game/ui/automatic_answer.h"
#include "game/ui/logic.h"
#include "game/ui/row_list.h"
#include "game/ui/window_ids/world.h"
#include "platform/ui/widgets.h"

namespace orvane {

struct AskInfoCtrl : Row {
  WIDGETS(Label, Label_Ask);
  int32_t index = 0;
};

struct WZ_NpcChatDialogUI : WidgetSet {
  WIDGETS(Button, Button_Next, Button_Close);
  WIDGETS(Sprite, Sprite_NPCBg);
  WIDGETS(Label, Label_NpcName, Label_NpcLevel);
  WIDGETS(Label, Label_ChatInfo, Label_DialogInfo); // what is said, beside the portrait and without one
  ROWS(AskInfoCtrl, Grid_AskInfo, AskInfo);
};

class WZ_NpcChatDialogLogic : public Window<WZ_NpcChatDialogLogic, eUI_WZ_NpcChatDialog, WZ_NpcChatDialogUI> {
public:
  void ShowDialog(const NpcChatPage& page);
  void UpdateUI(const FrameTime& time) override;
  void OnSecond() override { ShowText(); }

private:
  void InitData() override;
  void ShowText();
  void ShowSpeaker(bool isShown);

  std::string m_text;
  double m_seconds = 0;           // until the server goes on by itself; 0: it waits
  double m_shownAt = 0;           // real time: this page
  AutomaticAnswer m_automatic;    // takes the first row
  bool m_canAnswerItself = false; // this page
};

} // namespace orvane
