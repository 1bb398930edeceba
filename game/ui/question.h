// A question with yes and no, in the box that all share. Only yes does something.
//
//   AskWhether(UICommon::GetString(eEnumType_ChallengeBoss_Tips1, price), [] { Pay(); });
#pragma once
#include <functional>
#include <string>

namespace orvane {

void AskWhether(const std::string& question, std::function<void()> yes);

} // namespace orvane
