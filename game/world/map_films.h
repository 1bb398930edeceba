// The film with which a map opens. The row of its scene names it, and it plays when the hero first comes there.
#pragma once

namespace orvane {

void InstallMapFilms(); // once at the start
bool TapFilm();         // one that waits for the player goes on, any other ends; false when none runs

} // namespace orvane
