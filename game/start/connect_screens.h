// What the lower layers ask of the main screens.
#pragma once

namespace orvane {

void ConnectScreens();

} // namespace orvane
