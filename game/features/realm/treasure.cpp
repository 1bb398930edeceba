// Where the windows find treasures.
#include "game/features/realm/treasure.h"

#include "game/features/heroes/treasures.h"
#include "game/features/home/recipe.h"

namespace orvane {

Treasure::Treasure(const CTreasurePair& treasure)
    : row(&treasure), info(Treasures::GetSinglTreasureByIndex(treasure.m_nID)) {}

std::optional<Treasure> Treasure::Find(int32_t id) {
  const CTreasurePair* row = CTreasureTable::GetTreasurePair(id);
  return row ? std::optional(Treasure(*row)) : std::nullopt;
}

bool Treasure::HasMoney() const { return MoneyOfHero() >= Money(); }

} // namespace orvane
