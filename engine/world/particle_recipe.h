// What an effect is made of: parts that a brush draws along a curve, parts that are pictures sprinkled over one, and
// colours on the figure itself. Tools write recipes from the rows in content/effects, whose head tells what each value
// does; ParticleEffect draws them.
#pragma once
#include "platform/math.h"

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

struct ParticlePart {
  struct Range {
    float from = 0, to = 0;
    float At(float share) const { return from + (to - from) * share; }
  };

  enum Kind : uint8_t { Stroke, Cards, Figure, KindCount };
  enum Anchor : uint8_t { Ground, Chest, Head, Hand, Itself, AnchorCount }; // Itself: where there is no ground
  enum Facing : uint8_t { Viewer, Up, Ahead, FacingCount };

  Kind kind = Stroke;
  Anchor anchor = Ground;
  Facing facing = Viewer;
  uint8_t pictures = 0;                 // in use
  uint8_t copies = 1, count = 1;        // of a stroke; of the cards
  uint8_t evenly = 0, gathers = 0;      // the cards lie at equal distances; they come to the curve
  uint8_t facesViewer = 0, isFrame = 0; // the curve; it is nearly a square
  std::array<uint8_t, 3> rim{}, core{};
  static constexpr size_t kMostPictures = 4;
  std::array<Rect, kMostPictures> picture{}; // where they lie on the texture of all effects

  struct {
    Range begin, life{0.5f, 0.5f}; // seconds; a life of 0 lasts until the effect is stopped
    float every = 0;               // seconds from one round to the next; 0: there is only one
    float spread = 0;              // over which the cards begin, one after the other
  } time;

  struct {
    Range radius, angle, height, right, ahead;
    Vector3 tilt; // degrees about the middle of its height
  } curve;

  struct {
    Range outward, upward, forward, spin; // units and degrees a second
    float drag = 2, weight = 0, swirl = 0, orbit = 0, scatter = 0, sway = 0;
  } motion;

  Range size{0.1f, 0.1f};
  float front = 0; // nearer to the viewer
  float fan = 0;   // degrees from one copy of a stroke to the next; a card is turned by it

  struct {
    float hold = 0.15f, wet = 0, soft = 0.12f, edge = 0.25f, strength = 1, covers = 1, fades = 0;
  } paint;

  struct {
    float pull = 0.08f, press = 0.4f, crooked = 0, opens = 0, grows = 1, lag = 0, rough = 0;
  } brush;

  struct {
    float turn = 360, stretch = 0, flip = 0, stands = 0;
  } card;

  float dissolves = 0; // of the figure: 1 goes, -1 comes
};
static_assert(sizeof(ParticlePart) == 304); // it is stored as it is, so without gaps

struct ParticleRecipe {
  float size = 1, speed = 1; // of the whole
  std::vector<ParticlePart> parts;
};

std::string WriteParticleRecipe(const ParticleRecipe& recipe);
std::optional<ParticleRecipe> ReadParticleRecipe(std::string_view bytes); // none for damaged bytes

// Whoever loads a bundle registers its recipes by their names.
void SetParticleRecipe(const std::string& name, std::string bytes);
void ForgetParticleRecipe(const std::string& name); // it goes with the last one who registered it
std::shared_ptr<const ParticleRecipe> FindParticleRecipe(const std::string& name); // null when there is none

} // namespace orvane
