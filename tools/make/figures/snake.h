// Snakes: a chain of bones from the tail to the head.
#pragma once
#include "tools/make/figures/clips.h"
#include "tools/make/figures/shape.h"
#include "tools/make/figures/skeleton.h"

namespace orvane {

const Skeleton& SnakeSkeleton();
const Channels& SnakeChannels();
Stance SolveSnake(const Pose& pose, float cycle); // `cycle`: how much of the clip has gone by
Mesh BuildSnake(const Recipe& recipe, Detail detail);

} // namespace orvane
