// Where the windows of fights among players, of mines, bosses and towers take place: a picture for each.
#pragma once
#include "tools/make/ink.h"

namespace orvane {

InkCanvas DuelStage();
InkCanvas MineSection();
InkCanvas Stronghold();
InkCanvas CloudGate();
InkCanvas LootCloth();
InkCanvas IncenseBurner();
InkCanvas Milestone();

} // namespace orvane
