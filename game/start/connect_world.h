// Connects the scene with the hero in it: who sends him about, and what a change of maps asks for.
#pragma once

namespace orvane {

void ConnectWorld(); // once at the start

} // namespace orvane
