// What SDL tells a window about keys, mouse and fingers, handed on to the platform's input.
#pragma once
#include "platform/math.h"

union SDL_Event;

namespace orvane {

void FeedInput(const SDL_Event& event, Vector2 screen);

} // namespace orvane
