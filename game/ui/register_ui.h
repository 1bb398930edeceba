// The components that layouts can name, but for the plain widgets.
#pragma once

namespace orvane {

void RegisterUiComponents(); // once at the start, beside RegisterWidgets

} // namespace orvane
