// Official mail, for features that give what has no room in the bag.
#pragma once
#include "net/records/item.h"

#include <string_view>
#include <vector>

namespace orvane {

class SamplePlayer;

void SendMail(SamplePlayer& player, std::string_view title, std::string_view text,
              const std::vector<SCharItem>& enclosed);

} // namespace orvane
