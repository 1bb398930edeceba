// The id of a window. Those of each feature have a small header in window_ids/, so that a new one concerns few files.
// Root objects and classes stand in game/start/window_table.cpp.
#pragma once

namespace orvane {

enum eAllUIs : int;
constexpr eAllUIs eUI_None{0};

} // namespace orvane
