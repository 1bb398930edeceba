// A wolf that roams near the hero's way, and a stranger who hunts it.
#pragma once
#include "platform/math.h"

namespace orvane {

class SamplePlayer;
struct MsgQueryAttack2;
struct CSceneMapPointPair;

void BeginHunt(SamplePlayer& player, Vector2 place);              // of the map that he has come to
void GoOnHunting(SamplePlayer& player);                           // with each beat
void HearBlow(SamplePlayer& player, const MsgQueryAttack2& blow); // of his own; nobody else can be struck

// The wolf, which stands on no point of the map, also asks for a battle, and waits for his answer. Then he sees no more
// of it on this visit.
const CSceneMapPointPair* MeetHunted(SamplePlayer& player, int32_t element); // null when it is not the wolf
void EndHunt(SamplePlayer& player, const CSceneMapPointPair* met, bool won); // whoever that was

} // namespace orvane
