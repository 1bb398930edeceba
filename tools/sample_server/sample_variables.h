// The variables of the sample player: small numbers by their ids, among them how far he is with each quest. And how
// often he has done today what can be done so many times a day.
#pragma once
#include "tools/sample_server/sample_player.h"

#include <map>

namespace orvane {

inline constexpr int16_t kCartQuality = 2140;   // of the next escort
inline constexpr int16_t kLayersCleared = 2105; // of the climbing tower, below a hundred
inline constexpr int16_t kSignedToday = 2000;   // the day of the last sign-in
inline constexpr int32_t kRobberies = 6051;     // of the day

struct SampleVariables {
  std::map<int16_t, int8_t> values;
  static constexpr std::string_view kKeptAs = "variables";
  WIRE(values)

  void BeginAnew();                                          // as somebody whom the tutorial leads
  void Set(SamplePlayer& player, int32_t id, int32_t value); // and tell him
};

struct SampleCounts {
  std::map<int32_t, int32_t> values;
  static constexpr std::string_view kKeptAs = "counts";
  WIRE(values)

  void Add(SamplePlayer& player, int32_t id, int32_t times = 1); // and tell him
  void BeginAnew(SamplePlayer& player);                          // with each day
  void TellAll(SamplePlayer& player) const;                      // as he enters the world
};

int32_t CityOfStay(SamplePlayer& player); // where he earns while his player does something else

// How often he has taken an offer: a count of the day from 6000 on, below that a variable.
int32_t TimesTaken(SamplePlayer& player, int32_t id);
void CountTaken(SamplePlayer& player, int32_t id);

// Where he is from now on; the client follows. One that is reset is made anew, though he has been there.
void FlyTo(SamplePlayer& player, int32_t map, bool isNewExploreMap = false, bool isReset = false);

} // namespace orvane
