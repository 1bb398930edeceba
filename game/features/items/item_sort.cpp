// The order of items, and the way to it.
#include "game/features/items/item_sort.h"

#include "game/features/items/item_bag.h"
#include "game/features/items/storage.h"
#include "game/tables/item_detail.h"
#include "game/world/main_role_player.h"
#include "net/messages/item_requests.h"
#include "net/messages/world_requests.h"
#include "net/send_request.h"

#include <algorithm>
#include <array>

namespace orvane {

using Priority = std::array<int32_t, 7>; // what has the smaller one comes first

// Kinds by their number downwards, the player's own equipment before that of other sects.
static Priority ForPlayer(const SCharItem& item, const CItemCommon& record, int32_t profession) {
  const CItemEquip* armour = record.IsArmour() ? record.Equip() : nullptr;
  const bool isOwn = armour && armour->IsFor(profession);
  const int32_t part = armour ? armour->ustCanEquipPart : 0;
  const int32_t quality = armour ? item.equipdata.m_szQualityES : 0;
  const int32_t refined = armour ? item.equipdata.m_nIntensifyLevelES : 0;
  return {-record.ucItemType, !isOwn, record.ustLevel, -part, quality, refined, -record.ustItemID};
}

static Priority InKind(int32_t kind, const SCharItem& item, const CItemCommon& record) {
  const int32_t quality = record.IsArmour() ? item.equipdata.m_szQualityES : 0;
  const int32_t level = record.IsArmour() ? item.equipdata.m_nIntensifyLevelES : record.ustLevel;
  return {kind, -record.ustItemID, -item.itembaseinfo.ustItemCount, -quality, -level};
}

static std::vector<int32_t> SortedSlots(const std::vector<const SCharItem*>& slots, ESORTRULE rule,
                                        int32_t profession) {
  std::vector<uint8_t> kinds; // as they were met
  const auto kindOf = [&](const CItemCommon& record) {
    const auto found = std::ranges::find(kinds, record.ucItemType);
    const auto kind = static_cast<int32_t>(found - kinds.begin());
    if (found == kinds.end()) kinds.push_back(record.ucItemType);
    return kind;
  };
  std::vector<std::pair<Priority, int32_t>> order;
  for (size_t i = 0; i < slots.size(); i++) {
    const CItemCommon* record = CItemDetail::GetTheItemDetail().GetItemByID(slots[i]->itembaseinfo.ustItemID);
    if (!record) continue;
    const Priority priority = rule == ER_ITEMTYPE ? InKind(kindOf(*record), *slots[i], *record)
                              : rule == ER_ITEMID ? Priority{-record->ustItemID}
                                                  : ForPlayer(*slots[i], *record, profession);
    order.emplace_back(priority, static_cast<int32_t>(i));
  }
  std::ranges::sort(order);
  // Of equal ones, each that lies at a place of theirs keeps it.
  for (size_t place = 0; place < order.size(); place++)
    for (auto slot = static_cast<size_t>(order[place].second);
         slot != place && slot < order.size() && order[slot].first == order[place].first;
         slot = static_cast<size_t>(order[place].second))
      std::swap(order[place], order[slot]);
  std::vector<int32_t> sources;
  for (const auto& [priority, slot] : order) sources.push_back(slot);
  return sources;
}

std::vector<std::vector<int32_t>> GenerateLink(const std::vector<int32_t>& sources) {
  const int32_t count = static_cast<int32_t>(sources.size());
  const auto sourceOf = [&](int32_t slot) { return sources[static_cast<size_t>(slot)]; };
  std::vector<int32_t> goesTo(sources.size(), -1); // where the item of a slot belongs
  for (int32_t slot = 0; slot < count; slot++)
    if (sourceOf(slot) < count) goesTo[static_cast<size_t>(sourceOf(slot))] = slot;

  std::vector<bool> isDone(sources.size());
  std::vector<std::vector<int32_t>> chains;
  for (int32_t slot = 0; slot < count; slot++) {
    if (isDone[static_cast<size_t>(slot)] || sourceOf(slot) == slot) continue;
    int32_t start = slot;
    for (int32_t next = goesTo[static_cast<size_t>(start)]; next >= 0 && next != slot;
         next = goesTo[static_cast<size_t>(start)])
      start = next;
    std::vector<int32_t>& chain = chains.emplace_back(std::vector{start});
    for (int32_t next = start; next < count && !isDone[static_cast<size_t>(next)]; next = sourceOf(next)) {
      isDone[static_cast<size_t>(next)] = true;
      chain.push_back(sourceOf(next));
    }
  }
  return chains;
}

std::vector<const SCharItem*> SlotsOf(SExchangeLink::ESORTTYPE container) {
  const CItemBag2& bag = CItemBag2::GetInstance();
  const CStorageData& storage = CStorageData::GetInstance();
  std::vector<const SCharItem*> slots;
  if (container == SExchangeLink::ES_PACK)
    for (int32_t i = 0; i < bag.GetNowBagSize(); i++) slots.push_back(bag.GetItemByIndex(i));
  if (container == SExchangeLink::ES_STORAGE)
    for (int32_t i = 0; i < storage.MaxGridCount(); i++) slots.push_back(storage.GetItemByGrid(i));
  return slots;
}

bool SortItems(SExchangeLink::ESORTTYPE container, ESORTRULE rule) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero || container >= SExchangeLink::ES_MAX) return false;
  for (const std::vector<int32_t>& chain : GenerateLink(SortedSlots(SlotsOf(container), rule, hero->GetProfession())))
    SendRequest<MsgReqSortItem>([&](MsgReqSortItem& request) {
      request.sExLink.eExType = container;
      for (int32_t slot : chain) request.sExLink.PushBack(static_cast<uint16_t>(slot));
    });
  if (container == SExchangeLink::ES_STORAGE)
    SendValues<Msg_C_S_Req_Tesk_Storage_Info>(1); // the server does not say how it has moved those
  return true;
}

} // namespace orvane
