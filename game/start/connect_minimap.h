// Which small map the tabs show, and when it is marked anew.
#pragma once

namespace orvane {

void ConnectMinimap();

} // namespace orvane
