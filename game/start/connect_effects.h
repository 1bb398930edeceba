// Gives creatures their effects.
#pragma once

namespace orvane {

void ConnectEffects();

} // namespace orvane
