// What is said of an item, line by line: its own text, then what equipment gives, manuals teach, elixirs are good for.
#pragma once
#include "net/records/item.h"

#include <string>
#include <vector>

namespace orvane {

class CHero;
struct CEquipAffix_wzPair;
struct CItemCommon;

struct ItemRows {
  std::string subtitle, part; // what stands beside its name
  std::vector<std::string> rows;
};

// `held` is the very item, null for its kind alone; `hero` wears it, or is asked how often he has taken it.
ItemRows DescribeItem(const CItemCommon& item, const SCharItem* held, const CHero* hero);

std::string DescribeAffix(const CEquipAffix_wzPair& affix, int32_t value);

// The same in one text, without values: for windows that have no rows.
std::string GetItemDetailInfoByID(int32_t nItemID, bool bShowCount);

} // namespace orvane
