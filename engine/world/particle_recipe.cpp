/*
 * Turns particle recipes into bytes and back, and keeps the registered ones by name in one shared
 * NamedFiles. The reader takes the values in the order in which the writer puts them, so both must
 * change together. NamedFiles gets the reader as its parser.
 */
#include "engine/world/particle_recipe.h"

#include "platform/bytes.h"
#include "platform/named_files.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <cmath>

namespace orvane {

static const uint32_t kMark = 0x3145564F; // "OVE1"

std::string WriteParticleRecipe(const ParticleRecipe& recipe) {
  ByteWriter file;
  file.Value(kMark);
  file.Value(recipe.size);
  file.Value(recipe.speed);
  file.List(recipe.parts);
  return file.Take();
}

// The parts come in as raw bytes, so an enum can hold a number that names nothing. Strokes and
// Cards need 1 to 4 pictures, a Figure may have 0; one unsound part rejects the whole recipe.
static bool Sound(const ParticlePart& part) {
  const bool shown = part.kind == ParticlePart::Figure || part.pictures > 0;
  return part.kind < ParticlePart::KindCount && part.anchor < ParticlePart::AnchorCount &&
         part.facing < ParticlePart::FacingCount && shown && part.pictures <= ParticlePart::kMostPictures;
}

std::optional<ParticleRecipe> ReadParticleRecipe(std::string_view bytes) {
  ByteReader file(bytes);
  if (file.Value<uint32_t>() != kMark) return std::nullopt;
  ParticleRecipe recipe;
  recipe.size = file.Value<float>();
  recipe.speed = file.Value<float>();
  recipe.parts = file.List<ParticlePart>();
  if (file.Failed() || !std::ranges::all_of(recipe.parts, Sound)) return std::nullopt;
  return recipe;
}

using Recipes = NamedFiles<ParticleRecipe, ReadParticleRecipe>;

void SetParticleRecipe(const std::string& name, std::string bytes) {
  SingleInstance<Recipes>().Set(name, std::move(bytes));
}
void ForgetParticleRecipe(const std::string& name) { SingleInstance<Recipes>().Forget(name); }
std::shared_ptr<const ParticleRecipe> FindParticleRecipe(const std::string& name) {
  return SingleInstance<Recipes>().Find(name);
}

} // namespace orvane
