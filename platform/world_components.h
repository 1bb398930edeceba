// The components of the world that templates can name.
#pragma once

namespace orvane {

void RegisterWorldComponents(); // once at the start

} // namespace orvane
