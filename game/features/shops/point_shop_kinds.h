// What the two shops for points differ in.
#pragma once
#include "game/features/shops/timed_shop.h"
#include "game/ui/all_uis.h"
#include "net/records/enter_world.h"

#include <optional>

namespace orvane {

struct PointOffer {
  int32_t id = 0, bought = 0; // 0: the place is empty
};

struct PointGoods {
  int32_t itemId = 0, stock = 0, price = 0;
  std::string_view desc; // in place of the item's own
};

struct PointShopKind {
  eAllUIs window;
  const char* word; // in the names of its widgets
  int32_t helpText, emptyText, refusals;
  bool sellsPets;

  int32_t (*points)(const SCharOtherDataClient_9& hero);
  PointOffer (*offer)(const SCharOtherDataClient_9& hero, int32_t place);
  std::optional<PointGoods> (*goods)(int32_t id);
  DateTime (*nextOffers)(const SCharOtherDataClient_9& hero);
  void (*reset)(bool isFree);
  void (*buy)(int32_t place, int32_t id, int32_t count);
};

const PointShopKind& PointShopKindOf(eAllUIs window);

} // namespace orvane
