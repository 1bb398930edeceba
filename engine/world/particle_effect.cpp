/*
 * Keeps the age of one effect and leaves the drawing to the particle painter. OnAdvance moves the
 * age on, looks for a figure when the parent has changed, and colours that figure. AddInk passes
 * the recipe, the moment and the places from Stand to the painter. What was done to a figure is
 * undone when the effect is disabled or hangs elsewhere.
 */
#include "engine/world/particle_effect.h"

#include "platform/animation/animator.h"
#include "platform/clock.h"
#include "platform/object_template.h"
#include "platform/scene_object.h"

#include <utility>

namespace orvane {

// Null where no bone is looked for; Stand then falls back on the height below.
static const char* const kBones[ParticlePart::AnchorCount] = {nullptr, "Bind_bone", "Bip001 Head", "R_hand_node",
                                                              nullptr};
// Where they are on somebody who is not there.
static const float kHeights[ParticlePart::AnchorCount] = {0, 1.2f, 1.6f, 1.1f, 0};

void ParticleEffect::ReadFields(const TemplateFields& fields) {
  InkRenderer::ReadFields(fields);
  fields.Get("recipe", m_recipeName);
}

const ParticleRecipe* ParticleEffect::Recipe() const {
  // Looked up at first use and kept. A name that finds nothing is tried again at the next call.
  if (!m_recipe) m_recipe = FindParticleRecipe(m_recipeName);
  return m_recipe.get();
}

// --- Its life ---

void ParticleEffect::OnEnabled() {
  Clear();
  SetSteps(AdvanceStep);
}

void ParticleEffect::OnDisabled() { TouchFigure({}); }

void ParticleEffect::Clear() {
  constexpr int kSeeds = 1000;
  // Starts over from age zero. The seed comes from the object, so it looks the same each time it
  // is enabled.
  m_moment = {.seed = Object().InstanceId() % kSeeds};
}

// A second call does not move the moment: stopped at 0.3, it stays 0.3 at age 0.5.
void ParticleEffect::Stop() { m_moment.stopped = std::min(m_moment.stopped, m_moment.age); }

void ParticleEffect::OnAdvance() {
  // Age counts in lifetimes: with m_startLifetime 2 it reaches 1 after two seconds. The lower
  // bound avoids a division by zero.
  m_moment.age += Clock::GetInstance().Delta() / std::max(m_startLifetime, 0.01f);
  if (m_hangsOn.Get() != Object().Parent()) FindFigure();
  if (const ParticleRecipe* recipe = m_figure ? Recipe() : nullptr) TouchFigure(TouchOfParticles(*recipe, m_moment));
}

// --- The figure that it is on ---

void ParticleEffect::FindFigure() {
  // Must happen while m_figure is still the old one, or that one would keep its colour.
  TouchFigure({});
  SceneObject* parent = Object().Parent();
  m_hangsOn = parent;
  const Animator* animator = parent ? parent->GetComponentAbove<Animator>() : nullptr;
  m_figure = animator ? &animator->Object() : nullptr;
  for (size_t i = 0; i < m_bones.size(); i++)
    m_bones[i] = m_figure && kBones[i] ? m_figure->FindBelow(kBones[i]) : nullptr;
}

void ParticleEffect::TouchFigure(const Renderer::Touch& touch) {
  // Skips just the case of no touch before and none now. A touch that stays the same is set again,
  // since another effect may have overwritten it.
  if (touch == std::exchange(m_touched, touch) && touch == Renderer::Touch()) return; // others may colour it
  if (!m_figure) return;
  for (MeshRenderer* renderer : m_figure->GetComponentsBelow<MeshRenderer>()) renderer->SetTouch(touch);
}

// --- Its picture ---

float ParticleEffect::Size() const {
  const SceneObject* parent = Object().Parent();
  return m_startSize * (parent ? parent->WorldScale().y : 1);
}

ParticleStand ParticleEffect::Stand() const {
  const SceneObject& base = m_figure ? *m_figure : Object();
  ParticleStand stand{.turn = base.Rotation(), .size = Size()};
  for (size_t i = 0; i < stand.anchors.size(); i++) {
    const Vector3 usual = base.Position() + Vector3{0, kHeights[i] * stand.size, 0};
    stand.anchors[i] = m_bones[i] ? m_bones[i]->Position() : usual;
  }
  // Comes after the loop, which has put a height above the base here as well.
  stand.anchors[ParticlePart::Itself] = Object().Position();
  return stand;
}

Bounds ParticleEffect::WorldBounds() const {
  constexpr float kReach = 12; // of the widest ones
  const float side = kReach * Size();
  return {Object().Position(), {side, side, side}};
}

void ParticleEffect::AddInk(const Viewer& viewer, std::vector<InkCorner>& corners) const {
  if (const ParticleRecipe* recipe = Recipe()) PaintParticles(*recipe, m_moment, Stand(), viewer, corners);
}

} // namespace orvane
