// What all shops that restock have in their settings: how long until the next time, and what restocking at once costs.
#pragma once
#include "game/data/xml_settings.h"

namespace orvane {

// "rank" elements: seconds to wait by level. The longest wait seen is kept in `longest`, for levels without an entry.
void ListCoolDowns(XmlSettings& a, OrderedMap<int32_t, uint32_t>& coolDowns, uint32_t& longest);

// "price" elements: the price of the first, second, ... time. The last one's is kept in `last`, for all times after.
void ListPrices(XmlSettings& a, OrderedMap<int32_t, uint32_t>& prices, uint32_t& last, Repeat repeat = Repeat::Replace);

} // namespace orvane
