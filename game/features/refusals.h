// For replies whose codes have texts in no order: a list of them, from code 1 on.
#pragma once
#include "game/features/reply_row.h"

#include <cstdint>
#include <span>

namespace orvane {

using Reasons = std::span<const int16_t>; // texts, 0 for silence
void SayWhyNot(int32_t code, Reasons reasons);
// The same for codes that count on from 2 with neighbouring texts. All others have failed without a reason.
void SayWhyNot(int32_t code, int32_t lastCode, int32_t firstText);

// On success, or for a message without a result, the record takes the place of the hero's.
template <class T, class Record>
void Replace(int32_t result, Record HeroFeatures::*place, const T& record, Reasons reasons = {}) {
  if (result != 0) return SayWhyNot(result, reasons);
  if (HeroFeatures* features = FeaturesOfHero()) static_cast<T&>(features->*place) = record;
  RedrawAll();
}

} // namespace orvane
