// The VIP card's types.
#include "net/records/character_state.h"

namespace orvane {

int SVipCard::GetVCTime() const {
  static constexpr int kDays[] = {60, 30, 90, 30};
  return shType < 4 ? kDays[shType] : 0;
}

} // namespace orvane
