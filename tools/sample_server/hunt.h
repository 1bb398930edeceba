// A wolf that roams near the hero's way, and a stranger who hunts it.
#pragma once
#include "platform/math.h"

namespace orvane {

class SamplePlayer;
struct MsgQueryAttack2;

void BeginHunt(SamplePlayer& player, Vector2 place);              // of the map that he has come to
void GoOnHunting(SamplePlayer& player);                           // with each beat
void HearBlow(SamplePlayer& player, const MsgQueryAttack2& blow); // of his own; nobody else can be struck

} // namespace orvane
