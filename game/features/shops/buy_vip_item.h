// Where every purchase for real money begins. What it brings comes from the server.
//
//   BuyVIPItem(CDiamondTable::GetDiamondPair(kGrowthFund));
#pragma once

namespace orvane {

struct CDiamondPair;

void BuyVIPItem(const CDiamondPair* product); // nothing without one that can be ordered

} // namespace orvane
