// One frame of the game: which managers take part, and in what order.
#pragma once

namespace orvane {

void RegisterAllUpdateSingletons();
void StepGame(); // by the times of the present frame

} // namespace orvane
