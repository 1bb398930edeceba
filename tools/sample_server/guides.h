// The tutorial of a new player, where other features have to do with it.
#pragma once

namespace orvane {

class SamplePlayer;

// He has answered whom the tutorial led him to, or turned away. Until then the step is not done: whoever loses the line
// in that talk is led back to it.
void EndGuidedTalk(SamplePlayer& player);

} // namespace orvane
