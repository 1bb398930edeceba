// Puts the bag or the warehouse in order. The client only works out which slots change places; the server moves the
// items and says so.
#pragma once
#include "net/records/bag_sort.h"

#include <vector>

namespace orvane {

// False for a container that there is not.
bool SortItems(SExchangeLink::ESORTTYPE container);

// For each slot from the first on, the slot whose item belongs there. The chains name each slot and then the one from
// which it gets its item; one that closes ends where it began.
std::vector<std::vector<int32_t>> GenerateLink(const std::vector<int32_t>& sources);

} // namespace orvane
