// Items as windows list them: of one kind, the best first.
#pragma once
#include "net/records/item.h"

#include <vector>

namespace orvane {

enum EShowType { eType_All, eType_Equip, eType_Elixir, eType_MijiReel, eType_Other, eType_Max };

// Of the open slots of the bag, or of the warehouse; none that are empty.
std::vector<const CCharItem*> BagItems();
std::vector<const CCharItem*> StorageItems();

std::vector<const CCharItem*> FilterShowItems(EShowType eType, std::vector<const CCharItem*> items);
int32_t CountStacks(EShowType eType); // in the bag; what no list shows counts among the others

// What colours an item: the number of its affixes when it is worn, otherwise the level of its kind.
int32_t QualityOf(const SCharItem& item);

} // namespace orvane
