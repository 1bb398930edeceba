// A wolf that roams near the hero's way, and a stranger who hunts it. As all that the sample server tells unasked, this
// goes on while the hero walks.
#pragma once
#include "platform/math.h"

namespace orvane {

class SamplePlayer;
struct MsgQueryAttack2;

void BeginHunt(SamplePlayer& player, Vector2 place);              // of the map that he has come to
void EndHunt(SamplePlayer& player);                               // it has no wolf
void GoOnHunting(SamplePlayer& player);                           // with each step that he reports
void HearBlow(SamplePlayer& player, const MsgQueryAttack2& blow); // of his own; nobody else can be struck

} // namespace orvane
