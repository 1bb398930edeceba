// What the windows of the home base remember of a character beside his record.
#pragma once

namespace orvane {

void ForgetHome();   // he is gone, and with him choices, open panels and the jobs that were watched
void EmptyMailbox(); // he has entered the world, and the server sends all mail again

} // namespace orvane
