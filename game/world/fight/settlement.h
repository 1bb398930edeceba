// A cast in the open world that the client settles itself: the struck lose health and mind the attacker, the statuses
// of the skill come over them, and the server hears who of them is dead.
#pragma once

namespace orvane {

class CBiology;

void SettleCast(CBiology& attacker); // on its targets, 16 at most

} // namespace orvane
