// Which stack gets how much of which other one.
#include "game/features/items/stack_merge.h"

#include "engine/core/debug_custom.h"
#include "game/features/items/item_bag.h"
#include "game/features/items/item_sort.h"
#include "net/messages/item_requests.h"
#include "net/send_request.h"

#include <algorithm>

namespace orvane {

struct Stack {
  int32_t slot, count;
  const SCharItem* item;
};

using Stacks = std::vector<Stack>; // all can become one

static std::vector<Stacks> LooseStacks(const std::vector<const SCharItem*>& slots) {
  std::vector<Stacks> groups;
  for (size_t i = 0; i < slots.size(); i++) {
    const SCharItem* item = slots[i];
    const int32_t count = item ? item->itembaseinfo.ustItemCount : 0;
    if (count < 1 || count >= CItemBag2::c_maxStack || !CItemBag2::CanOverlap(*item, *item)) continue;
    auto group = std::ranges::find_if(
        groups, [&](const Stacks& stacks) { return CItemBag2::CanOverlap(*stacks[0].item, *item); });
    if (group == groups.end()) group = groups.emplace(group);
    group->push_back({static_cast<int32_t>(i), count, item});
  }
  return groups;
}

// The first ones are filled, one keeps the rest, and the others are emptied.
static void Pour(Stacks& stacks, std::vector<SMovePosInfo>& moves) {
  int32_t total = 0;
  for (const Stack& stack : stacks) total += stack.count;
  const int32_t rest = total % CItemBag2::c_maxStack;
  auto kept = static_cast<size_t>(total / CItemBag2::c_maxStack);
  if (rest > 0) {
    Stack& last = stacks[kept++];
    const Stack surplus{last.slot, last.count - rest, last.item};
    last.count = std::min(last.count, rest);
    if (surplus.count > 0) stacks.push_back(surplus);
  }
  for (size_t to = 0, from = kept; to < kept && from < stacks.size();) {
    const int32_t count = std::min(CItemBag2::c_maxStack - stacks[to].count, stacks[from].count);
    if (count > 0) moves.push_back({stacks[from].slot, stacks[to].slot, count});
    stacks[to].count += count;
    stacks[from].count -= count;
    if (stacks[from].count == 0) from++;
    if (stacks[to].count == CItemBag2::c_maxStack) to++;
  }
}

std::vector<SMovePosInfo> PlanMerge(const std::vector<const SCharItem*>& slots) {
  std::vector<Stacks> groups = LooseStacks(slots);
  const auto idOf = [](const Stacks& stacks) { return stacks[0].item->itembaseinfo.ustItemID; };
  std::vector<SMovePosInfo> moves;
  if (std::ranges::all_of(groups, [&](const Stacks& stacks) { return idOf(stacks) == idOf(groups[0]); })) return moves;
  for (Stacks& stacks : groups) Pour(stacks, moves);
  return moves;
}

bool OverlapItemInfo(SExchangeLink::ESORTTYPE container) {
  const auto slots = SlotsOf(container);
  if (slots.empty()) {
    DebugCustom::LogError("OverlapItem Verify is false！");
    return false;
  }
  for (const SMovePosInfo& move : PlanMerge(slots)) {
    if (container == SExchangeLink::ES_PACK)
      SendValues<MsgMoveGoods>(move.nSrcIndex, move.nDstIndex, move.nCount);
    else
      SendValues<MsgMoveStorageItem>(MsgMoveStorageItem::Type_StorageToStorage, -1, move.nSrcIndex, move.nDstIndex,
                                     move.nCount, 0);
  }
  SendValues<MsgTelOverlapItemEnd>(container, true);
  return true;
}

} // namespace orvane
