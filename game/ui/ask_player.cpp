// The shared message box with two buttons.
#include "game/ui/ask_player.h"

#include "game/tables/client_text_id.h"
#include "game/ui/message_box.h"
#include "game/ui/ui_common.h"

namespace orvane {

void AskPlayer(const std::string& question, std::function<void()> agreed) {
  const auto answer = [agreed = std::move(agreed)](bool yes) {
    if (yes) agreed();
  };
  if (auto* box = MessageBoxLogic::GetInstance())
    box->Show(UICommon::GetString(eEnumType_WarmAlarm), question, answer, eTypeYesNo);
}

} // namespace orvane
