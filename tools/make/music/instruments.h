// Turns notes into sound: plucked strings, struck things, and flutes and bows that sing whole phrases.
#pragma once
#include "tools/make/music/signal.h"

#include <string_view>

namespace orvane {

struct Note {
  double start = 0, length = 0; // seconds
  double hertz = 0;
  double from = 0;       // hertz that a slide begins with; 0 for none
  double loudness = 0.5; // 0 to 1
  double grace = 0;      // hertz of a short note before it; 0 for none
  bool harmonic = false; // touched lightly
  bool rolled = false;   // many quick strokes
  bool breath = false;   // the phrase ends with it
};

struct StringKind;
const StringKind* FindStrings(std::string_view name); // zheng, qin, pipa; null for others
void Pluck(Samples& out, const Note& note, const StringKind& kind, Luck& luck);

// block, drum, rim, bell, gong, blade, coin, plank, iron. It rings for `seconds`, 0 for as long as it usually does.
struct StruckKind;
const StruckKind* FindStruck(std::string_view name);
void Strike(Samples& out, const StruckKind& kind, const Note& note, double seconds, Luck& luck);

struct SingerKind;
const SingerKind* FindSinger(std::string_view name); // xiao, dizi, erhu, low, bass
void Sing(Samples& out, const std::vector<Note>& notes, const SingerKind& kind, uint32_t seed);

} // namespace orvane
