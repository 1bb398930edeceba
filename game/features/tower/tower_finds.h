// The list of what a climb has found so far, as two windows show it.
#pragma once
#include "game/features/items/item_cell.h"

namespace orvane {

bool HasTowerFinds();
void ShowTowerFinds(ItemCells& cells); // what serves the player best comes first

} // namespace orvane
