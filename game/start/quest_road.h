// Where the quests of a player lead him, for a client that plays by itself.
#pragma once
#include "platform/math.h"

#include <optional>

namespace orvane {

int CountQuestsHandedIn();
std::optional<Vector3> NextPlaceOfQuests(); // on this map: whoever waits to take one back comes first

} // namespace orvane
