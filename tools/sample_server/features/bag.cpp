// The bag and the warehouse.
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/character_updates.h"
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"

#include <algorithm>
#include <utility>

namespace orvane {

static constexpr uint16_t kBagCloth = 5751; // sewn on for one more place
static constexpr uint32_t kPriceOfPlace = 100;

static void SendBag(SamplePlayer& player) {
  const SampleBag& bag = player.Part<SampleBag>();
  Msg_S_C_Ack_Tesk_PackData data;
  data.usItemCnt = static_cast<uint16_t>(bag.slots.size());
  std::ranges::copy(bag.slots, data.stPackItems.begin());
  player.Send(data);
}

static void AddPlace(SamplePlayer& player, const Msg_C_S_Req_Tesk_Change_PackSize&) {
  SampleBag& bag = player.Part<SampleBag>();
  Msg_S_C_Ack_Tesk_Change_PackSize reply;
  reply.m_emResualt = 0;
  if (bag.Count(kBagCloth) < 1 || !PaySilver(player, kPriceOfPlace)) {
    reply.m_emResualt = 3;
    return player.Send(reply);
  }
  bag.Take(player, kBagCloth, 1);
  bag.slots.emplace_back();
  reply.ustTotalPackSize = player.character.baseinfo.TemporaryInfo.ustNowBagSize =
      static_cast<uint16_t>(bag.slots.size());
  MsgChangeBagSize size;
  size.ustCurSize = reply.ustTotalPackSize;
  player.Send(size);
  player.Send(reply);
}

static void ThrowAway(SamplePlayer& player, const Msg_C_S_Req_Tesk_ThrowAwayItems& request) {
  SampleBag& bag = player.Part<SampleBag>();
  SCharItem* item = bag.Find(request.lnItemOnlyID);
  if (!item || request.ustItemCount < 1 || request.ustItemCount > item->itembaseinfo.ustItemCount)
    return player.Refuse("it throws away what it has not");
  bag.TakeOut(player, *item, request.ustItemCount);
}

static void ThrowMany(SamplePlayer& player, const Msg_C_S_Req_Batch_Del_Items& request) {
  SampleBag& bag = player.Part<SampleBag>();
  Msg_S_C_Ack_Batch_Del_Items reply;
  uint16_t& done = reply.ustDelItemsTypeCount_Success;
  for (size_t i = 0; i < request.n64ItemOnlyIDs.size(); i++) {
    SCharItem* item = bag.Find(request.n64ItemOnlyIDs[i]);
    if (!item) continue;
    reply.n64ItemOnlyIDs_Success[done] = request.n64ItemOnlyIDs[i];
    reply.ustItemCounts_Success[done++] = request.ustItemCounts[i];
    bag.TakeOut(player, *item, request.ustItemCounts[i]);
  }
  player.Send(reply);
}

// The warehouse

static void ShowStorage(SamplePlayer& player, const Msg_C_S_Req_Tesk_Storage_Info&) {
  Msg_S_C_Tell_Tesk_Storage_Info info;
  info.byPageIndex = 1;
  info.byGridCount = player.character.baseinfo.liveinfo.btStorageMaxPage;
  std::ranges::copy(player.Part<SampleBag>().stored, info.stStorage.stStorageItems.begin());
  player.Send(info);
}

static void MoveStored(SamplePlayer& player, const Msg_C_S_Req_Tesk_Storage_Take& request) {
  SampleBag& bag = player.Part<SampleBag>();
  Msg_S_C_Ack_Tesk_Storage_Take moved;
  moved.byTakeType = request.byTakeType;
  moved.byPageIndex = 1;
  moved.n64ItemOnlyID = request.n64ItemOnlyID;
  if (request.byTakeType == Msg_C_S_Req_Tesk_Storage_Take::emTakeIn) {
    SCharItem* item = bag.Find(request.n64ItemOnlyID);
    if (!item) return player.Refuse("it stores what it has not");
    auto place = std::ranges::find_if(bag.stored, [](const SCharItem& other) { return other.IsNull(); });
    if (place == bag.stored.end()) place = bag.stored.insert(place, SCharItem());
    *place = *item;
    moved.stItemStorageGrid = static_cast<int16_t>(place - bag.stored.begin());
    player.Send(moved); // while the client still has it in the bag
    return bag.TakeOut(player, *item, item->itembaseinfo.ustItemCount);
  }
  const auto place = std::ranges::find_if(
      bag.stored, [&](const SCharItem& item) { return item.itembaseinfo.nOnlyInt == request.n64ItemOnlyID; });
  if (place == bag.stored.end()) return player.Refuse("it takes out what is not there");
  if (!bag.HasRoom()) moved.ustUnsuccessfulCount = place->itembaseinfo.ustItemCount;
  player.Send(moved);
  if (moved.ustUnsuccessfulCount == 0) bag.Give(player, std::exchange(*place, SCharItem()), false);
}

static void AddStoragePlace(SamplePlayer& player, const Msg_C_S_Req_Tesk_Storage_Unlock&) {
  enum { Bought = 1, LacksItem };
  Msg_S_C_Ack_Tesk_Storage_Unlock reply;
  reply.byResults = LacksItem;
  if (player.Part<SampleBag>().Take(player, kBagCloth, 1)) {
    reply.byResults = Bought;
    reply.byGridCount = 1;
    player.character.baseinfo.liveinfo.btStorageMaxPage++;
  }
  player.Send(reply);
}

SampleFeature BagFeature() {
  return {{
              Answer(AddPlace),
              Answer(ThrowAway),
              Answer(ThrowMany),
              Answer(ShowStorage),
              Answer(MoveStored),
              Answer(AddStoragePlace),
          },
          SendBag};
}

} // namespace orvane
