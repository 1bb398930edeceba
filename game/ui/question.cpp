/*
 * Puts the question into the shared message box and runs the caller's function on yes; without a
 * box the question is dropped and nothing runs.
 */
#include "game/ui/question.h"

#include "game/tables/text_ids/shared.h"
#include "game/ui/message_box.h"
#include "game/ui/ui_common.h"

namespace orvane {

void AskWhether(const std::string& question, std::function<void()> yes) {
  const auto answer = [yes = std::move(yes)](bool isYes) {
    if (isYes) yes();
  };
  if (auto* box = MessageBoxLogic::GetInstance())
    box->Show(UICommon::GetString(eEnumType_WarmAlarm), question, answer, eTypeYesNo);
}

} // namespace orvane
