// A piece of music as text. content/README.md tells how it is written.
#pragma once
#include "tools/make/music/signal.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

namespace orvane {

struct ScoreMark { // a note, a chord or a rest
  double beat = 0, length = 1;
  std::vector<int> semitones; // above the first degree of the scale; none for a rest
  std::string marks;
  double loudness = 0.5;
  bool Has(char mark) const { return marks.find(mark) != std::string::npos; }
};

struct ScorePart {
  std::string instrument;
  double level = 0, pan = 0, room = 0; // decibels; -1 left to 1 right; how much of it the room hears
  double tune = 0;                     // hertz of the first degree, 0 for that of the piece
  std::vector<ScoreMark> marks;
};

struct Score {
  double first = 293.66; // hertz of the first degree
  double beat = 60, bar = 4, phrase = 4, rubato = 0.04, slow = 0, level = -20;
  bool loops = false;
  Room room;
  double beats = 0; // of the whole
  std::vector<ScorePart> parts;
};

Score ReadScore(const std::string& file); // tells what is wrong, and ends the program then

// So many steps of the five-note scale higher.
int MoveOnScale(int semitone, int steps);
// "3'" of a scale: semitones above its first degree; moves `at` on behind it. None for anything else.
std::optional<int> ReadDegree(std::string_view text, size_t& at);

// Plays the whole piece for two ears.
void PlayScore(const Score& score, Samples& left, Samples& right);

} // namespace orvane
