// Pours stacks of the same thing together, so that they take as few slots as they can.
#pragma once
#include "net/records/bag_sort.h"
#include "net/records/item.h"

#include <vector>

namespace orvane {

struct SMovePosInfo {
  int32_t nSrcIndex = 0, nDstIndex = 0, nCount = 0;
  bool operator==(const SMovePosInfo&) const = default;
};

// Nothing while there are loose stacks of one thing only.
std::vector<SMovePosInfo> PlanMerge(const std::vector<const SCharItem*>& slots);

// Asks the server to do so, and to have the container sorted afterwards. False for a container without slots.
bool OverlapItemInfo(SExchangeLink::ESORTTYPE container);

} // namespace orvane
