// What stands behind a place, lost in mist: a strip that goes on around the whole horizon. The nearer it lies, the
// lower and darker it is.
#pragma once
#include "tools/make/ink.h"

namespace orvane {

InkCanvas WoodedHills(); // round ones, with trees on their ridges
InkCanvas FarShores();   // low banks of a wide river, and a pagoda
InkCanvas OpenSea();     // islands and sails
InkCanvas StonePillars();
InkCanvas FlatMarsh(); // a breath of land, with reeds and birds
InkCanvas TownRoofs();
InkCanvas TerracedHills();
InkCanvas JaggedPeaks();

} // namespace orvane
