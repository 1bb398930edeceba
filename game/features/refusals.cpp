// Saying them.
#include "game/features/refusals.h"

#include "game/tables/text_ids/shared.h"
#include "game/ui/ui_common.h"

namespace orvane {

void SayWhyNot(int32_t code, Reasons reasons) {
  if (code < 1 || static_cast<size_t>(code) > reasons.size()) return;
  if (const int32_t text = reasons[static_cast<size_t>(code) - 1]) Say(UICommon::GetString(text));
}

void SayWhyNot(int32_t code, int32_t lastCode, int32_t firstText) {
  constexpr int32_t kFailed = eEnumType_Fail;
  Say(UICommon::GetString(code >= 2 && code <= lastCode ? firstText + code - 2 : kFailed));
}

} // namespace orvane
