// The pictures on the one texture that needles, leaves, grass, shadows and mist are cut from: four columns and four
// rows of squares.
#pragma once
#include "platform/math.h"

namespace orvane {

enum class CardPicture {
  PineA,
  PineB,
  LeavesA,
  LeavesB,
  BambooA,
  BambooB,
  Grass,
  Reeds,
  Litter,
  Shadow,
  Willow,
  FarTree,
  Stroke,
  Fir,
  Flowers,
  Mist
};

inline constexpr char kCardTexture[] = "ink_cards";
inline constexpr int kCardColumns = 4, kCardSize = 256; // pixels of one picture's side

inline Rect CardPlace(CardPicture picture) {
  constexpr float kSide = 1.f / kCardColumns, kMargin = 0.004f; // which keeps neighbours out
  const int index = static_cast<int>(picture);
  return {static_cast<float>(index % kCardColumns) * kSide + kMargin,
          static_cast<float>(index / kCardColumns) * kSide + kMargin, kSide - 2 * kMargin, kSide - 2 * kMargin};
}

} // namespace orvane
