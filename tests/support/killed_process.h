// Kills a process in the middle of its work, at a place that the test chooses.
#pragma once
#include <functional>

namespace orvane {

// Runs the work in a process of its own, which is killed at its n-th step; a step is the start or the end of a system
// call. False when the work was done before that.
bool KillAtStep(int step, const std::function<void()>& work);

bool MayKillAtSteps(); // some machines do not let one process follow another

} // namespace orvane
