// Cool-downs and prices of shops that restock.
#include "game/data/shop_resets.h"

#include <algorithm>

namespace orvane {

// Reads waits and prices by number and tracks a fallback for numbers that are not listed.
void ListCoolDowns(XmlSettings& a, OrderedMap<int32_t, uint32_t>& coolDowns, uint32_t& longest) {
  a.Map("rank", coolDowns, Repeat::Replace, [&](int32_t& level, uint32_t& seconds) {
    a.Attr("level", level);
    a.Attr("time", seconds);
    longest = std::max(longest, seconds);
  });
}

void ListPrices(XmlSettings& a, OrderedMap<int32_t, uint32_t>& prices, uint32_t& last, Repeat repeat) {
  int32_t highest = 0;
  a.Map("price", prices, repeat, [&](int32_t& time, uint32_t& price) {
    a.Attr("num", time);
    a.Attr("price", price);
    const bool ends = repeat == Repeat::Error && prices.Contains(time);
    // Numbers 1, 3, 2 leave `last` at the price of 3. An equal number replaces it, unless repeats
    // are errors.
    if (time < highest || ends) return;
    highest = time;
    last = price;
  });
}

} // namespace orvane
