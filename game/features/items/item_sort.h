// Puts the bag or the warehouse in order. The client only works out which slots change places; the server moves the
// items and says so.
#pragma once
#include "net/records/bag_sort.h"
#include "net/records/item.h"

#include <vector>

namespace orvane {

enum ESORTRULE {
  ER_ITEMTYPE,    // kinds as they are met, in each the highest id first
  ER_ITEMID,      // the highest id first
  ER_PROPRIORITY, // what serves the player best
};

// False for a container that there is not.
bool SortItems(SExchangeLink::ESORTTYPE container, ESORTRULE rule = ER_PROPRIORITY);

std::vector<const SCharItem*> SlotsOf(SExchangeLink::ESORTTYPE container); // all open ones, also the empty

// For each slot from the first on, the slot whose item belongs there. The chains name each slot and then the one from
// which it gets its item; one that closes ends where it began.
std::vector<std::vector<int32_t>> GenerateLink(const std::vector<int32_t>& sources);

} // namespace orvane
