/*
 * Turns the text of a score into sound for two ears. The reader goes through the lines and gathers
 * settings, motifs and parts, where notes go to the part begun last, and each part keeps its own
 * running beat. For playing, beats are first mapped to seconds with the tempo bent along the
 * phrases; then the parts are played one by one, brought to their level, panned and mixed, and the
 * room is added to the mix. Only the finished mix is measured and set to the level of the piece.
 */
#include "tools/make/music/score.h"

#include "tools/make/music/instruments.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <sstream>

namespace orvane {

// --- The scale ---

static constexpr std::array<int, 5> kScale = {0, 2, 4, 7, 9};

// Counts in places of the scale, five to the octave, and turns the place back into semitones. From
// 9, two steps up: place 4 becomes 6, which is place 1 of the next octave, so 14. A semitone
// between two places counts as the lower one.
int MoveOnScale(int semitone, int steps) {
  // Rounded down, not towards zero, so that notes below the first degree work too: -3 lies in
  // octave -1, 9 semitones up.
  const int octave = static_cast<int>(std::floor(semitone / 12.0)), within = semitone - octave * 12;
  int place = 0;
  while (place < 4 && kScale[static_cast<size_t>(place) + 1] <= within) place++;
  const int to = octave * 5 + place + steps, toOctave = static_cast<int>(std::floor(to / 5.0));
  return toOctave * 12 + kScale[static_cast<size_t>(to - toOctave * 5)];
}

// "3'" gives 4 + 12 = 16 and "6,," gives 9 - 24 = -15. `at` stays where it is when there is no
// digit from 0 to 7.
std::optional<int> ReadDegree(std::string_view text, size_t& at) {
  // A 0 comes out as the same semitone as a 1, so the caller has to look at the text to tell a
  // rest.
  static constexpr std::array<int, 8> kDegrees = {0, 0, 2, 4, 5, 7, 9, 11}; // 0 is silence
  if (at >= text.size() || text[at] < '0' || text[at] > '7') return std::nullopt;
  int semitones = kDegrees[static_cast<size_t>(text[at++] - '0')];
  for (; at < text.size() && (text[at] == '\'' || text[at] == ','); at++) semitones += text[at] == '\'' ? 12 : -12;
  return semitones;
}

static std::optional<double> ReadPitch(std::string_view name) { // "F#3"
  // The place of a letter is its semitone above C; the blanks stand for the black keys.
  static constexpr std::string_view kLetters = "C D EF G A B";
  const size_t semitone = name.empty() ? kLetters.npos : kLetters.find(name.front());
  if (semitone == kLetters.npos || name.front() == ' ' || name.size() < 2) return std::nullopt;
  const int sharp = name[1] == '#' ? 1 : name[1] == 'b' ? -1 : 0, octave = name.back() - '0';
  // Counted as MIDI does, where 69 is the A of 440 hertz. F#3 is 5 + 1 + 48 = 54, fifteen
  // semitones lower, about 185 hertz.
  return 440 * std::exp2((static_cast<int>(semitone) + sharp + 12 * (octave + 1) - 69) / 12.0);
}

// --- Reading ---

namespace {

class ScoreReader {
public:
  explicit ScoreReader(std::string file) : m_file(std::move(file)) {}
  Score Read();

private:
  struct Part : ScorePart { // while it is read
    // `beat` is where the next note starts, and `loudness` is what it gets before accents.
    double beat = 0, loudness = 0.46;
    // Index of the first mark in a swell that is still open.
    std::optional<size_t> swellsFrom;
  };

  [[noreturn]] void Fail(const std::string& why) const;
  double Number(std::istream& words) const;
  void ReadLine(const std::string& first, std::istringstream& words);
  bool ReadSetting(const std::string& name, std::istringstream& words);
  bool ReadPart(const std::string& name, std::istringstream& words);
  void Add(const std::string& word, int shift = 0, int depth = 0);
  bool AddLoudness(const std::string& word);
  void AddMotif(const std::string& word, int shift, int depth);
  void AddNote(const std::string& word, int shift);

  std::string m_file;
  int m_line = 0;
  Score m_score;
  // Kept as unread words, so a mistake in a motif shows only where the motif is used.
  std::map<std::string, std::vector<std::string>> m_motifs;
  std::vector<Part> m_parts;
};

} // namespace

void ScoreReader::Fail(const std::string& why) const {
  std::fprintf(stderr, "%s:%d: %s\n", m_file.c_str(), m_line, why.c_str());
  std::exit(1);
}

double ScoreReader::Number(std::istream& words) const {
  double number = 0;
  if (!(words >> number)) Fail("a number is missing");
  return number;
}

bool ScoreReader::ReadSetting(const std::string& name, std::istringstream& words) {
  const std::map<std::string, double*> numbers = {{"beat", &m_score.beat},     {"bar", &m_score.bar},
                                                  {"phrase", &m_score.phrase}, {"rubato", &m_score.rubato},
                                                  {"slow", &m_score.slow},     {"level", &m_score.level}};
  std::string word;
  if (const auto number = numbers.find(name); number != numbers.end()) {
    *number->second = Number(words);
  } else if (name == "one") {
    words >> word;
    const auto hertz = ReadPitch(word);
    if (!hertz) Fail(word + " is no pitch");
    m_score.first = *hertz;
  } else if (name == "loop") {
    words >> word;
    m_score.loops = word == "yes";
  } else if (name == "room") {
    m_score.room.seconds = Number(words);
    m_score.room.dullness = Number(words);
    m_score.room.size = Number(words);
  } else {
    return false;
  }
  // "rest" is a motif of one silent bar. It is filled anew after each setting, so that it follows
  // a changed `bar`; with 4 beats it holds four times "0".
  m_motifs["rest"].assign(static_cast<size_t>(m_score.bar), "0");
  return true;
}

// How each instrument is placed unless the score says otherwise.
static const ScorePart kPlayers[] = {
    {"zheng", -3, -0.25, 0.20},    {"qin", -3, -0.10, 0.25},    {"pipa", -4, 0.25, 0.15},
    {"xiao", 0, 0.15, 0.30},       {"dizi", -1, 0.20, 0.25},    {"erhu", 0, -0.15, 0.28},
    {"bass", -5, 0, 0.12},         {"low", -7, 0, 0.30},        {"bell", -12, 0.35, 0.40},
    {"drum", -5, 0, 0.22, 73.4},   {"rim", -14, 0.1, 0.2, 330}, {"block", -15, -0.3, 0.25, 587},
    {"gong", -12, 0.1, 0.35, 147},
};

// Starts a part from a copy of the instrument's usual placing, then overwrites what the line
// names: "xiao level -2" changes the 0 to -2 and keeps the rest. An unknown first word is left for
// the caller to read as notes.
bool ScoreReader::ReadPart(const std::string& name, std::istringstream& words) {
  const auto player = std::ranges::find(kPlayers, name, &ScorePart::instrument);
  if (player == std::end(kPlayers)) return false;
  Part part{*player};
  const std::map<std::string, double*> options = {
      {"level", &part.level}, {"pan", &part.pan}, {"room", &part.room}, {"tune", &part.tune}};
  for (std::string word; words >> word;) {
    const auto option = options.find(word);
    if (option == options.end()) Fail("does not know " + word);
    *option->second = Number(words);
  }
  m_parts.push_back(std::move(part));
  return true;
}

bool ScoreReader::AddLoudness(const std::string& word) {
  static const std::map<std::string, double> kLoudness = {{"pp", 0.24}, {"p", 0.34}, {"mp", 0.46},
                                                          {"mf", 0.58}, {"f", 0.74}, {"ff", 0.9}};
  Part& part = m_parts.back();
  if (word == "<" || word == ">") {
    // Both signs do the same. Whether it grows or fades follows from the loudness written at the
    // end of the swell.
    part.swellsFrom = part.marks.size();
    return true;
  }
  const auto found = kLoudness.find(word);
  if (found == kLoudness.end()) return false;
  // Now that the goal is known, the notes since the sign are raised towards it by their place in
  // time. Four notes of one beat from p to f get 0.34, 0.44, 0.54 and 0.64, and the next one has
  // 0.74. Adding the difference, rather than setting the loudness, keeps accents.
  if (part.swellsFrom && *part.swellsFrom < part.marks.size()) {
    const double from = part.marks[*part.swellsFrom].beat, length = std::max(0.5, part.beat - from);
    for (size_t i = *part.swellsFrom; i < part.marks.size(); i++)
      part.marks[i].loudness += (found->second - part.loudness) * (part.marks[i].beat - from) / length;
  }
  part.swellsFrom.reset();
  part.loudness = found->second;
  return true;
}

// "a+2" plays motif a two steps of the scale higher. Shifts add up when motifs name other motifs.
void ScoreReader::AddMotif(const std::string& word, int shift, int depth) {
  const size_t end = word.find_first_of("+-");
  const auto motif = m_motifs.find(word.substr(0, end));
  // The limit on depth stops a motif that contains itself.
  if (motif == m_motifs.end() || depth > 4) Fail("does not know " + word);
  const int steps = end == word.npos ? 0 : std::atoi(word.c_str() + end);
  for (const std::string& part : std::vector(motif->second)) Add(part, shift + steps, depth + 1);
}

// Reads degrees, then length, then marks, in this order. "1+3'_.^" is a chord of 0 and 16
// semitones, lasting 1, halved to 0.5, dotted to 0.75, with an accent.
void ScoreReader::AddNote(const std::string& word, int shift) {
  Part& part = m_parts.back();
  ScoreMark mark{.beat = part.beat, .loudness = part.loudness};
  size_t at = 0;
  while (const std::optional<int> semitones = ReadDegree(word, at)) {
    // Without a shift the semitones stay as written. Even zero steps would pull the fourth and
    // seventh degrees, 5 and 11, down to 4 and 9 of the five-note scale.
    mark.semitones.push_back(shift ? MoveOnScale(*semitones, shift) : *semitones);
    if (at < word.size() && word[at] == '+') at++;
  }
  for (; at < word.size() && word[at] == '_'; at++) mark.length /= 2;
  if (at < word.size() && word[at] == '.') {
    mark.length *= 1.5;
    at++;
  }
  mark.marks = word.substr(at);
  // No semitones at all means that the word did not start with a degree. This must be asked before
  // a rest loses its own below.
  if (mark.semitones.empty() || mark.marks.find_first_not_of("~^o\"tvw/") != std::string::npos)
    Fail("cannot read " + word);
  if (mark.Has('^')) mark.loudness = std::min(1.0, mark.loudness + 0.14);
  if (word.front() == '0') mark.semitones.clear();
  // A rest moves the part on as a note does, and is kept as a mark without semitones.
  part.beat += mark.length;
  part.marks.push_back(std::move(mark));
}

// The order of the questions matters: a repeat is split off before motifs are looked up, so
// "a+1*2" plays the shifted motif twice.
void ScoreReader::Add(const std::string& word, int shift, int depth) {
  if (m_parts.empty()) Fail("there is no instrument yet");
  Part& part = m_parts.back();
  // A bare p or f is a loudness even if a motif has that name.
  if (AddLoudness(word)) return;
  if (word == "|") {
    // The distance to the nearest bar line. With bars of 4, beat 7.5 is -0.5 away and fails; the
    // tolerance allows for rounding in short lengths.
    if (std::abs(std::remainder(part.beat, m_score.bar)) > 0.01) Fail("the bar before it is not full");
  } else if (word.front() == '-') {
    if (part.marks.empty()) Fail("there is nothing to hold");
    // Each hold makes the last mark one beat longer, and letters behind the dash become further
    // marks of it.
    part.marks.back().length += 1;
    part.marks.back().marks += word.substr(1);
    part.beat += 1;
  } else if (const size_t star = word.find('*'); star != word.npos) {
    for (int times = std::atoi(word.c_str() + star + 1); times > 0; times--) Add(word.substr(0, star), shift, depth);
  } else if (word.front() >= 'a' && word.front() <= 'z') {
    AddMotif(word, shift, depth);
  } else {
    AddNote(word, shift);
  }
}

// Settings come first, then motifs ("a = 1 2 3"), then instruments; what is left is notes for the
// current part. Defining a motif again replaces it.
void ScoreReader::ReadLine(const std::string& first, std::istringstream& words) {
  if (first == "title" || ReadSetting(first, words)) return;
  std::string second;
  // Remembered so that the second word can be given back if it is not "=". It is -1 if the first
  // word already ended the line.
  const std::streampos behind = words.tellg();
  if (words >> second && second == "=") {
    std::vector<std::string>& motif = m_motifs[first];
    motif.clear();
    for (std::string word; words >> word;) motif.push_back(word);
    return;
  }
  // Looking for a second word may have run into the end of the line, and seeking fails until that
  // state is cleared.
  words.clear();
  if (behind >= 0) words.seekg(behind);
  if (ReadPart(first, words)) return;
  Add(first);
  if (behind >= 0)
    for (std::string word; words >> word;) Add(word);
}

Score ScoreReader::Read() {
  std::ifstream file(m_file);
  for (std::string text; std::getline(file, text);) {
    m_line++;
    // Within a line a comment needs a blank before its #, so the sharp in "F#3" survives.
    std::istringstream words(text.substr(0, text.starts_with('#') ? 0 : text.find(" #")));
    std::string first;
    if (words >> first) ReadLine(first, words);
  }
  for (const Part& part : m_parts) m_score.beats = std::max(m_score.beats, part.beat);
  for (Part& part : m_parts) {
    // A part may fall short of the longest by up to one bar and is then silent; more than that is
    // taken for a mistake.
    if (std::abs(part.beat - m_score.beats) > m_score.bar) Fail(part.instrument + " ends too early");
    // Only the ScorePart moves over; what served for reading stays behind.
    m_score.parts.push_back(std::move(part));
  }
  if (m_parts.empty()) Fail("has no instruments");
  // Filled up to whole bars, so 30 beats in bars of 4 last 32 and a loop comes round on a bar
  // line.
  m_score.beats = std::ceil(m_score.beats / m_score.bar) * m_score.bar;
  return std::move(m_score);
}

Score ReadScore(const std::string& file) { return ScoreReader(file).Read(); }

// --- Playing ---

namespace {

// When each beat comes: a phrase leans forward and holds back at its end, and the last bars slow down.
class Beats {
public:
  explicit Beats(const Score& score);
  double At(double beat) const;
  double Length() const { return m_times.back(); }

private:
  static constexpr int kFine = 24; // steps of a beat
  // Entry i is the second at which step i begins, so there is one more entry than there are steps.
  std::vector<double> m_times{0};
};

class Player {
public:
  Player(const Score& score, const ScorePart& part, const Beats& beats, double lead, uint32_t seed)
      : m_score(score), m_part(part), m_beats(beats), m_lead(lead), m_seed(seed), m_luck(seed * 131) {}
  Samples Play(size_t samples);

private:
  Note NoteOf(const ScoreMark& mark, size_t voice);
  double HertzOf(int semitone) const;
  void Sweep(Samples& out, const ScoreMark& mark, const Note& note, const StringKind& strings);

  // Held by reference, so the score, the part and the beats must outlive the player.
  const Score& m_score;
  const ScorePart& m_part;
  const Beats& m_beats;
  double m_lead;
  uint32_t m_seed;
  Luck m_luck;
};

} // namespace

Beats::Beats(const Score& score) {
  const int steps = static_cast<int>(score.beats) * kFine;
  for (int step = 0; step < steps; step++) {
    const double beat = (step + 0.5) / kFine, part = std::fmod(beat / (score.phrase * score.bar), 1);
    const double barsLeft = (score.beats - beat) / score.bar;
    // With a rubato of 0.04 a phrase starts at 0.976 of the tempo, reaches 1.024 in the middle and
    // falls to about 0.888 at its end, most of that in the last 15 percent.
    double speed = 1 + score.rubato * (1.2 * std::sin(kPi * part) - 0.6 - 2.2 * std::max(0.0, part - 0.85) / 0.15);
    // Falls evenly to 0.7 of the speed over the last `slow` bars. As barsLeft stays above 0, a
    // `slow` of 0 does not get here to divide by it.
    if (barsLeft < score.slow) speed *= 1 - 0.3 * (1 - barsLeft / score.slow);
    m_times.push_back(m_times.back() + 60 / (score.beat * speed) / kFine);
  }
}

// Beats beyond the end answer the full length, so a note held too long is cut there.
double Beats::At(double beat) const {
  const double step = std::clamp(beat * kFine, 0.0, static_cast<double>(m_times.size() - 1));
  const size_t before = std::min(static_cast<size_t>(step), m_times.size() - 2);
  return Between(m_times[before], m_times[before + 1], step - static_cast<double>(before));
}

double Player::HertzOf(int semitone) const {
  return (m_part.tune > 0 ? m_part.tune : m_score.first) * std::exp2(semitone / 12.0);
}

Note Player::NoteOf(const ScoreMark& mark, size_t voice) {
  const int semitone = mark.semitones[voice];
  const bool strong = std::abs(std::remainder(mark.beat, m_score.bar)) < 0.01;
  Note note;
  note.start = m_beats.At(mark.beat) + m_lead;
  // Taken between two moments, not from the beats alone, so that notes stretch with the tempo.
  note.length = m_beats.At(mark.beat + mark.length) + m_lead - note.start;
  note.hertz = HertzOf(semitone);
  note.loudness = std::clamp(mark.loudness + (strong ? 0.04 : 0) + m_luck.Near() * 0.025, 0.05, 1.0);
  note.harmonic = mark.Has('o');
  note.rolled = mark.Has('"');
  note.breath = mark.Has('v');
  if (mark.Has('t')) note.grace = HertzOf(MoveOnScale(semitone, 1));
  return note;
}

// Over the strings into the note.
void Player::Sweep(Samples& out, const ScoreMark& mark, const Note& note, const StringKind& strings) {
  // Nine strings below the note, the lowest first. It starts about 0.565 seconds ahead and the
  // nearest 0.053, with gaps that shrink from 0.072 to 0.056, so the run quickens while it grows
  // from 0.36 to 0.68 of the note's loudness.
  for (int string = 9; string > 0; string--) {
    Note touched = note;
    touched.start -= 0.052 * string + 0.0012 * string * string;
    touched.length = 0.3;
    touched.hertz = HertzOf(MoveOnScale(mark.semitones.front(), -string));
    touched.from = 0;
    touched.loudness *= 0.72 - 0.04 * string;
    // Early in a piece, strings that would sound before its beginning are left out.
    if (touched.start > 0) Pluck(out, touched, strings, m_luck);
  }
}

Samples Player::Play(size_t samples) {
  Samples out(samples);
  const StringKind* strings = FindStrings(m_part.instrument);
  const StruckKind* struck = FindStruck(m_part.instrument);
  const SingerKind* singer = FindSinger(m_part.instrument);
  // Singers get their notes all at once after the loop, as one line; strings and struck things
  // sound note by note.
  std::vector<Note> song;
  for (const ScoreMark& mark : m_part.marks)
    for (size_t voice = 0; voice < mark.semitones.size(); voice++) {
      Note note = NoteOf(mark, voice);
      if (singer) {
        // A singer slides from the note before, a string from one step of the scale below.
        if (mark.Has('~') && !song.empty()) note.from = song.back().hertz;
        song.push_back(note);
        continue;
      }
      // Spreads a chord from its first voice on: three voices start at 0, 0.022 and 0.044 seconds,
      // or at 0, 0.075 and 0.15 with '/'. A little chance is added to each.
      note.start += m_luck.Near() * 0.005 + static_cast<double>(voice) * (mark.Has('/') ? 0.075 : 0.022);
      if (strings && mark.Has('~')) note.from = HertzOf(MoveOnScale(mark.semitones[voice], -1));
      if (strings && mark.Has('w') && voice == 0) Sweep(out, mark, note, *strings);
      if (strings) Pluck(out, note, *strings, m_luck);
      if (struck) Strike(out, *struck, note, 0, m_luck);
    }
  if (singer) Sing(out, song, *singer, m_seed);
  return out;
}

// What rings on at the end rings into the beginning of a piece that loops; another fades.
static void Finish(const Score& score, size_t end, Samples& samples) {
  // Before the end is folded or faded, so that the filter's own ringing is treated with the rest.
  Filter::High(34).Apply(samples);
  if (score.loops) {
    for (size_t i = end; i < samples.size(); i++) samples[i - end] += samples[i];
    samples.resize(end);
    return;
  }
  // The last sample becomes 0, and the curve is level at both ends. A shorter piece fades over its
  // whole length.
  const size_t fade = std::min(samples.size(), CountOf(2.5));
  for (size_t i = 0; i < fade; i++)
    samples[samples.size() - 1 - i] *= 0.5 - 0.5 * std::cos(kPi * static_cast<double>(i) / static_cast<double>(fade));
}

void PlayScore(const Score& score, Samples& left, Samples& right) {
  const Beats beats(score);
  // The lead is a short silence before the first note. A loop has none, as it would lengthen each
  // turn.
  const double lead = score.loops ? 0 : 0.12, length = beats.Length() + lead;
  const double tail = score.loops ? 8 : std::max(2.4, score.room.seconds * 1.3);
  left.assign(CountOf(length + tail), 0);
  right = left;
  Samples forRoom = left;
  uint32_t seed = 11;
  for (const ScorePart& part : score.parts) {
    const Samples sound = Player(score, part, beats, lead, ++seed).Play(left.size());
    constexpr double kHeard = -23; // levels are what is heard, whatever the instrument's own strength
    // A part measured at -30 with a level of -3 is raised by 4 decibels. The pan becomes an angle
    // from 0 to a quarter turn, which keeps the power equal across the ears; 1.414 brings the
    // middle back to 1 in each.
    const double gain = FromDecibels(kHeard + part.level - Loudness({&sound})), angle = (part.pan + 1) * kPi / 4;
    for (size_t i = 0; i < sound.size(); i++) {
      left[i] += sound[i] * gain * std::cos(angle) * 1.414;
      right[i] += sound[i] * gain * std::sin(angle) * 1.414;
      forRoom[i] += sound[i] * gain * part.room;
    }
  }
  AddRoom(forRoom, score.room, left, right);
  for (Samples* ear : {&left, &right}) Finish(score, CountOf(length), *ear);
  // One gain for both ears keeps the placing. It is measured after the room and the ending, since
  // both change the loudness.
  const double gain = FromDecibels(score.level - Loudness({&left, &right}));
  for (Samples* ear : {&left, &right}) {
    for (double& sample : *ear) sample *= gain;
    // Comes last, because the gain may have pushed peaks too high.
    SoftCeiling(*ear, 0.6, 0.82);
  }
}

} // namespace orvane
