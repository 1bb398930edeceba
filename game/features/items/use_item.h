// Uses something of the bag on the player himself: equipment is put on, a mount saddled, all else used up. The answers
// change the bag.
#pragma once
#include <cstdint>

namespace orvane {

class CCharItem;

struct UseItemCom {
  // False when it was refused. The player hears of what he can change.
  static bool UseItem(const CCharItem* item);
  static bool UseItem(int32_t slot, int32_t count = 0); // 0: as many as the server thinks fit
};

} // namespace orvane
