// A yes-or-no question under the usual title.
//
//   AskPlayer(UICommon::GetString(eEnumType_WZ_Lottery_Tips_Reset, price), [] { ... }); // only after a yes
#pragma once
#include <functional>
#include <string>

namespace orvane {

void AskPlayer(const std::string& question, std::function<void()> agreed);

} // namespace orvane
