// The components of game/ui that layouts can name.
#pragma once

namespace orvane {

void RegisterUiComponents(); // once at the start, beside RegisterWidgets

} // namespace orvane
