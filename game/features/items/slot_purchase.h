// One more place in the bag or in the warehouse, for silver and an item.
#pragma once
#include <cstdint>

namespace orvane {

struct SlotPrice {
  int32_t silver = 0, itemId = 0, itemCount = 0;
};

// The price of the bag's next place. Without one, or when the item lacks, the player is told so.
bool CheckBagPrice(SlotPrice& price);
void BuyBagSlot(); // too little silver: nothing happens

void OfferStoragePlace(); // asks the player first

} // namespace orvane
