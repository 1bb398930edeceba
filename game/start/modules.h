// Puts the client together: which managers there are, in which order the frame drives them, and who fills the slots
// through which lower layers ask higher ones.
#pragma once

namespace orvane {

void RegisterModules(); // once at the start, before anything is loaded
void ConnectModules();  // of these, who asks whom, and who takes which message

} // namespace orvane
