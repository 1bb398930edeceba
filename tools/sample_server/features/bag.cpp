// The bag and the warehouse.
#include "game/tables/bag_tables.h"
#include "net/messages/battle_and_escort_replies.h"
#include "net/messages/character_updates.h"
#include "net/messages/hero_replies.h"
#include "net/messages/hero_requests.h"
#include "net/messages/server_control.h"
#include "net/messages/shop_replies.h"
#include "net/messages/world_requests.h"
#include "tools/sample_server/feature.h"
#include "tools/sample_server/sample_bag.h"
#include "tools/sample_server/tell.h"

#include <algorithm>
#include <span>
#include <utility>

namespace orvane {

static void SendBag(SamplePlayer& player) {
  const SampleBag& bag = player.Part<SampleBag>();
  Msg_S_C_Ack_Tesk_PackData data;
  data.usItemCnt = static_cast<uint16_t>(bag.slots.size());
  std::ranges::copy(bag.slots, data.stPackItems.begin());
  player.Send(data);
  Msg_S_C_Control_ModelEX setting; // smelting and throwing away many things, straight from the tips of one
  setting.m_control = {1001, "pack_fast_op|1"};
  player.Send(setting);
}

// One more place costs what the client's tables say.
static bool PayPlace(SamplePlayer& player, const auto* row) {
  SampleBag& bag = player.Part<SampleBag>();
  const auto item = static_cast<uint16_t>(row ? row->m_nNeedItemID : 0);
  return row && bag.Count(item) >= row->m_nNeedItemCount &&
         PaySilver(player, static_cast<uint32_t>(row->m_nNeedSilver)) && bag.Take(player, item, row->m_nNeedItemCount);
}

static void AddPlace(SamplePlayer& player, const Msg_C_S_Req_Tesk_Change_PackSize&) {
  SampleBag& bag = player.Part<SampleBag>();
  Msg_S_C_Ack_Tesk_Change_PackSize reply;
  reply.m_emResualt = 0;
  if (!PayPlace(player, CAddBagSizeTable::GetAddBagSizePair(static_cast<int32_t>(bag.slots.size()) + 1))) {
    reply.m_emResualt = 3;
    return player.Send(reply);
  }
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
    SampleBag::Lower(*item, request.ustItemCounts[i]);
  }
  player.Send(reply);
  Tell<MsgSyncOverlapItemEnd>(player, MsgSyncOverlapItemEnd::E_PACK, true); // the client closes the gaps
}

// The warehouse

static void ShowStorage(SamplePlayer& player, const Msg_C_S_Req_Tesk_Storage_Info&) {
  player.Part<SampleBag>().ShowStored(player);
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
    const auto open = std::span(bag.stored).first(player.character.baseinfo.liveinfo.btStorageMaxPage);
    const auto place = std::ranges::find_if(open, [](const SCharItem& other) { return other.IsNull(); });
    if (place == open.end()) {
      moved.ustUnsuccessfulCount = item->itembaseinfo.ustItemCount;
      return player.Send(moved);
    }
    *place = *item;
    moved.stItemStorageGrid = static_cast<int16_t>(place - open.begin());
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
  uint8_t& places = player.character.baseinfo.liveinfo.btStorageMaxPage;
  Msg_S_C_Ack_Tesk_Storage_Unlock reply;
  reply.byResults = LacksItem;
  if (PayPlace(player, CAddStorageGridTable::GetAddStorageGridPair(places + 1))) {
    reply.byResults = Bought;
    reply.byGridCount = 1;
    places++;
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
