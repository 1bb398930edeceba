// A cast in the open world that the client settles itself. What it costs the struck in health only the server knows:
// here they mind the attacker, show that they were struck, and the server hears who of them is dead.
#pragma once

namespace orvane {

class CBiology;

void SettleCast(CBiology& attacker); // on its targets, 16 at most

} // namespace orvane
