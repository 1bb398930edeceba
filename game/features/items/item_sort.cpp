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
#include <tuple>

namespace orvane {

// The smaller the better: kinds by their number downwards, the player's own equipment before that of other sects.
static auto PriorityOf(const SCharItem& item, const CItemCommon& record, int32_t profession) {
  const CItemEquip* armour = record.IsArmour() ? record.Equip() : nullptr;
  const bool isOwn = armour && armour->IsFor(profession);
  const int32_t part = armour ? armour->ustCanEquipPart : 0;
  const int32_t quality = armour ? item.equipdata.m_szQualityES : 0;
  const int32_t refined = armour ? item.equipdata.m_nIntensifyLevelES : 0;
  return std::tuple(-record.ucItemType, !isOwn, int32_t{record.ustLevel}, -part, quality, refined, -record.ustItemID);
}

static std::vector<int32_t> SortedSlots(const std::vector<const SCharItem*>& slots, int32_t profession) {
  using Priority = decltype(PriorityOf({}, {}, 0));
  std::vector<std::pair<Priority, int32_t>> order;
  for (size_t i = 0; i < slots.size(); i++)
    if (const CItemCommon* record = CItemDetail::GetTheItemDetail().GetItemByID(slots[i]->itembaseinfo.ustItemID))
      order.emplace_back(PriorityOf(*slots[i], *record, profession), static_cast<int32_t>(i));
  std::ranges::sort(order); // equal ones stay in the order in which they lie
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

bool SortItems(SExchangeLink::ESORTTYPE container) {
  const CMainRolePlayer* hero = CMainRolePlayer::Get();
  if (!hero || container >= SExchangeLink::ES_MAX) return false;
  const CItemBag2& bag = CItemBag2::GetInstance();
  const CStorageData& storage = CStorageData::GetInstance();
  const bool isBag = container == SExchangeLink::ES_PACK;
  std::vector<const SCharItem*> slots;
  for (int32_t i = 0; i < (isBag ? bag.GetNowBagSize() : storage.MaxGridCount()); i++)
    slots.push_back(isBag ? bag.GetItemByIndex(i) : storage.GetItemByGrid(i));

  for (const std::vector<int32_t>& chain : GenerateLink(SortedSlots(slots, hero->GetProfession())))
    SendRequest<MsgReqSortItem>([&](MsgReqSortItem& request) {
      request.sExLink.eExType = container;
      for (int32_t slot : chain) request.sExLink.PushBack(static_cast<uint16_t>(slot));
    });
  if (!isBag) SendValues<Msg_C_S_Req_Tesk_Storage_Info>(1); // the server does not say how it has moved those
  return true;
}

} // namespace orvane
