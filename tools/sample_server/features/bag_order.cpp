// Using single things from the bag, and what lies where: moving, merging and sorting in the bag and the warehouse.
#include "game/features/items/item_bag.h"
#include "game/tables/item_detail.h"
#include "net/messages/character_updates.h"
#include "net/messages/item_requests.h"
#include "net/messages/world_replies.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/tell.h"

#include <algorithm>
#include <map>
#include <utility>

namespace orvane {

namespace {
struct Stable {
  SCharItem ridden;
  static constexpr std::string_view kKeptAs = "stable";
  WIRE(ridden)
};
} // namespace

static SCharItem* PlaceIn(std::vector<SCharItem>& places, int index) {
  return index >= 0 && static_cast<size_t>(index) < places.size() ? &places[static_cast<size_t>(index)] : nullptr;
}

// Using

static void UseThing(SamplePlayer& player, const MsgUseGoods& request) {
  static const std::map<uint16_t, const char*> kChests = {{5748, "5702*5|5709*5|5841*20"},
                                                          {5749, "5702*10|5709*10|5842*5"},
                                                          {5760, "5801*20|5811*20|5701*5"},
                                                          {5765, "5802*20|5812*5|5841*10"},
                                                          {5766, "5803*5|5813*2|5842*5|5705*1"}};
  SampleBag& bag = player.Part<SampleBag>();
  SCharItem* thing = PlaceIn(bag.slots, request.ustItemIndex);
  const int count = std::max<int>(request.stItemCount, 1);
  if (!thing || thing->IsNull() || thing->itembaseinfo.ustItemCount < count)
    return player.Refuse("it uses what is not there");
  MsgUseGoods used = request;
  used.stItemCount = static_cast<uint16_t>(count);
  used.nRemainValue = 0;
  player.Send(used); // the client takes it away by itself
  const uint16_t id = thing->itembaseinfo.ustItemID;
  SampleBag::Lower(*thing, count);
  if (const auto chest = kChests.find(id); chest != kChests.end())
    for (int i = 0; i < count; i++) GiveThings(player, chest->second);
}

// What he rides has a place of its own; what was there comes into the bag.
static void Mount(SamplePlayer& player, const MsgEquip& request) {
  SampleBag& bag = player.Part<SampleBag>();
  SCharItem* mount = PlaceIn(bag.slots, request.ustPackIndex);
  if (!mount || mount->IsNull()) return player.Refuse("it rides what is not there");
  SCharItem& ridden = player.Part<Stable>().ridden;
  std::swap(ridden, *mount);
  Tell<Msg_S_C_Update_PackIndex>(player, Msg_S_C_Update_PackIndex::eDromeBar, 0, ridden);
  bag.Put(player, *mount, SCharItem(*mount));
}

// Moving

static void MoveInBag(SamplePlayer& player, const MsgMoveGoods& request) {
  SampleBag& bag = player.Part<SampleBag>();
  SCharItem *from = PlaceIn(bag.slots, request.ustSrcIndex), *to = PlaceIn(bag.slots, request.ustDstIndex);
  if (!from || !to || from == to || CItemBag2::MoveItem(*to, *from, request.ustCount, true) < 0)
    return player.Refuse("it moves what cannot be moved");
  for (SCharItem* place : {from, to}) bag.Put(player, *place, SCharItem(*place));
}

static void MoveInStorage(SamplePlayer& player, const MsgMoveStorageItem& request) {
  std::vector<SCharItem>& stored = player.Part<SampleBag>().stored;
  SCharItem *from = PlaceIn(stored, request.ustSrcIndex), *to = PlaceIn(stored, request.ustDstIndex);
  if (request.enMoveType != MsgMoveStorageItem::Type_StorageToStorage || !from || !to || from == to ||
      CItemBag2::MoveItem(*to, *from, request.ustCount, true) < 0)
    player.Refuse("it moves what cannot be moved");
}

// Sorting: the client works out the order, and asks for one chain of places after the other.

static void AskForOrder(SamplePlayer& player, const MsgTelOverlapItemEnd& request) {
  if (request.enumOverlapType == MsgTelOverlapItemEnd::E_STORAGE) player.Part<SampleBag>().ShowStored(player);
  Tell<MsgSyncOverlapItemEnd>(player, request.enumOverlapType, request.bCallSortItem);
}

// Which chain is the last one only the client knows, so it hears after each what lies where.
static void ConfirmOrder(SamplePlayer& player) {
  const std::vector<SCharItem>& slots = player.Part<SampleBag>().slots;
  MsgConfirmSortedPack order;
  for (const SCharItem& item : slots) {
    if (order.nCount == static_cast<int32_t>(order.items.size())) break;
    const SItemBaseInfo& info = item.itembaseinfo;
    order.items.Set(order.nCount, {order.nCount, info.ustItemID, info.ustItemCount, info.nOnlyInt});
    order.nCount++;
  }
  player.Send(order);
}

static void Sort(SamplePlayer& player, const MsgReqSortItem& request) {
  SampleBag& bag = player.Part<SampleBag>();
  const bool isBag = request.sExLink.eExType == SExchangeLink::ES_PACK;
  std::vector<SCharItem>& places = isBag ? bag.slots : bag.stored;
  const auto& chain = request.sExLink.ustExchangeLink;
  const int32_t count = request.sExLink.nCount;
  if (count < 2 || count > static_cast<int32_t>(chain.size())) return player.Refuse("such a chain cannot be");
  // Each place gets what lies in the next one. A closed chain names its first place twice.
  const bool isClosed = chain.Get(0) == chain.Get(count - 1);
  for (int32_t i = 0; i + 1 < count - isClosed; i++) {
    SCharItem *to = PlaceIn(places, chain.Get(i)), *from = PlaceIn(places, chain.Get(i + 1));
    if (!to || !from) return player.Refuse("it sorts places that are not there");
    std::swap(*to, *from);
  }
  MsgAckSortItem sorted;
  sorted.sExLink = request.sExLink;
  player.Send(sorted);
  if (isBag) ConfirmOrder(player);
}

SampleFeature BagOrderFeature() {
  return {{
      Answer(UseThing),
      Answer(Mount),
      Answer(MoveInBag),
      Answer(MoveInStorage),
      Answer(AskForOrder),
      Answer(Sort),
  }};
}

} // namespace orvane
