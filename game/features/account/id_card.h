// Resident identity numbers: whether one can be genuine, and how old its holder is.
#pragma once
#include "game/data/date_time.h"

#include <string>
#include <string_view>

namespace orvane {

struct IdCard {
  static bool CheckIDCard18(std::string_view number);
  static bool CheckIDCard15(std::string_view number);        // the older form: no century, no check character
  static std::string Convert15to18(std::string_view number); // empty for neither form
  static int32_t GetAgeByIdCard(std::string_view number, DateTime now); // in years of 365 days; 0 when it is unreadable
};

} // namespace orvane
