// A treasure as the windows see it: its row of the table, and how far the player has brought it.
#pragma once
#include "game/tables/treasure_table.h"
#include "net/records/secret_realm.h"

#include <optional>

namespace orvane {

struct Treasure {
  const CTreasurePair* row = nullptr;
  SingleTreasureInfo info;

  explicit Treasure(const CTreasurePair& treasure);
  static std::optional<Treasure> Find(int32_t id);

  bool IsHis() const { return info.byStarLevel > 0; }
  bool IsFull() const { return info.byStarLevel >= CTreasurePair::kStars; }
  int32_t Fragments() const { return row->GetTreasureUpStarFragment(info.byStarLevel); } // for the next star
  int32_t Money() const { return row->GetTreasureUpStarMoney(info.byStarLevel); }
  int32_t Layers() const { return row->GetLayers(info.byStarLevel, info.nTotalExp); }
  bool HasFragments() const { return info.ustFragment >= Fragments(); }
  bool HasMoney() const;
  bool CanRise() const { return !IsFull() && HasFragments() && HasMoney(); }
};

} // namespace orvane
