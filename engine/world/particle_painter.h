// Draws a recipe as it looks at one moment. All of it follows from the age and a seed, so no moment needs the one
// before.
#pragma once
#include "engine/world/particle_recipe.h"
#include "platform/drawing/renderer.h"

#include <array>
#include <limits>

namespace orvane {

struct ParticleMoment {
  float age = 0;                                     // seconds
  float stopped = std::numeric_limits<float>::max(); // the age from which on nothing new begins and the rest dries
  int seed = 0;
};

// Where an effect is.
struct ParticleStand {
  std::array<Vector3, ParticlePart::AnchorCount> anchors;
  Quaternion turn;
  float size = 1;
};

// Four corners a piece, in their order around it.
void PaintParticles(const ParticleRecipe& recipe, const ParticleMoment& moment, const ParticleStand& stand,
                    const Viewer& viewer, std::vector<InkCorner>& corners);
// What it does to the figure that it is on.
Renderer::Touch TouchOfParticles(const ParticleRecipe& recipe, const ParticleMoment& moment);

} // namespace orvane
