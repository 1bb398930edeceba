// The variant without a server, `--local`: a hero alone with a monster. The start describes both, see stChangeLandInfo.
// Whoever of them dies comes back after a while.
#pragma once

namespace orvane {

void ConnectLocalVersion();

} // namespace orvane
