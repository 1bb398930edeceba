// The account's first character: a story of who he is going to be, then his name and what he is born with.
#pragma once
#include "game/ui/logic.h"
#include "game/ui/window_ids/account.h"
#include "platform/ui/button.h"
#include "platform/ui/text_input.h"

namespace orvane {

struct StoryUI : WidgetSet {
  WIDGETS(Button, Button_Next);
};

class StoryLogic : public Window<StoryLogic, eUI_Story, StoryUI> {
  void InitData() override;
};

struct CreateUI : WidgetSet {
  WIDGETS(Button, Btn_Enter, Btn_Random, Btn_RandomPro);
  WIDGETS(TextInput, input_usename);
  Numbered<Label, 4> Label_Pro{*this, "Label_Pro"};
};

class CreateLogic : public Window<CreateLogic, eUI_Create, CreateUI> {
public:
  void SetVisible(bool show) override; // each time with another name
  void ShowCreateSucc();               // the server accepts the name
  void WaitForAnswer(bool waits);      // until then the button rests
  void UpdateUI(const FrameTime& time) override;

private:
  void InitData() override;
  void ShowRandomName();
  void ShowRandomPro();
  void CheckName();

  std::string createPlayerName; // that the server was asked for
  float m_patience = 0;         // seconds that an answer may still take
  int32_t m_nBronProId = 1;     // the row of attributes that he is born with
  size_t m_shIndex_XingLast = 0, m_shIndex_MingLast = 0;
};

} // namespace orvane
