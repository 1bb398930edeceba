/*
 * Sorts worn armour by suit, one row of twelve places for each, and answers from these rows how
 * many parts of a suit are worn. UpdateEquipPart only adds or replaces, so Clear has to come
 * before the gear is entered anew, or parts that were taken off would still count.
 */
#include "game/world/player_suits.h"

#include "game/tables/item_detail.h"

#include <algorithm>

namespace orvane {

static constexpr uint16_t kNone = CItemDetail::c_none;

void CPlayerSuits::UpdateEquipPart(uint16_t partId, size_t visualPart) {
  const CItemEquip* equip = CItemDetail::GetTheItemDetail().GetEquip(partId);
  if (!equip || !equip->IsArmour() || !equip->IsExclusive() || equip->sSuitID == kNone) return;
  Parts none;
  none.fill(kNone);
  // try_emplace keeps a row that is already there, so the second part of a suit joins the first.
  // The same place entered twice counts once.
  if (visualPart < none.size()) m_mapEuqipSuits.try_emplace(equip->sSuitID, none).first->second[visualPart] = partId;
}

int32_t CPlayerSuits::GetEquipCount(uint16_t suitId) const {
  const auto suit = m_mapEuqipSuits.find(suitId);
  if (suit == m_mapEuqipSuits.end()) return 0;
  return static_cast<int32_t>(std::ranges::count_if(suit->second, [](uint16_t part) { return part != kNone; }));
}

bool CPlayerSuits::IsEquipPart(uint16_t partId) const {
  // The part itself must be in the row; another part of its suit is not enough.
  const auto suit = m_mapEuqipSuits.find(CItemDetail::GetTheItemDetail().GetSuitID(partId));
  return suit != m_mapEuqipSuits.end() && std::ranges::find(suit->second, partId) != suit->second.end();
}

} // namespace orvane
