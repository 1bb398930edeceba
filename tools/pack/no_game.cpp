// The packer only reads: in place of the windows and modules of the running game there are none here. So it does not
// contain them, and their edits do not pack the content anew.
#include "game/start/modules.h"
#include "game/ui/window_table.h"

namespace orvane {

constinit const std::span<const WindowEntry> kWindowTable;
void RegisterModules() {}

} // namespace orvane
