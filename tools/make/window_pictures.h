// Pictures that belong to one window each: the wheel of fortune, the roof of the notice board, and their like.
#pragma once
#include "tools/make/ink.h"

namespace orvane {

InkCanvas FortuneWheel();
InkCanvas WheelSigns(); // which turn around its hub
InkCanvas TreasureMap();
InkCanvas Token();       // of metal, which takes its colour from the layout
InkCanvas NoticeBoard(); // its lower part is only seen on tall screens

} // namespace orvane
