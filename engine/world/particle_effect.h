// An effect in the world or in a window. On a figure's bone it knows where the figure's feet, chest, head and hand are,
// and colours the figure as its recipe says.
#pragma once
#include "engine/world/particle_painter.h"
#include "engine/world/particle_system.h"

namespace orvane {

// Template field: recipe. Its lengths follow the scale of what it hangs on and m_startSize, not its own object's scale:
// whoever scales an effect sets both.
class ParticleEffect : public InkRenderer, public ParticleSystem {
public:
  void Stop() override;
  void Clear() override;
  float Age() const { return m_moment.age; }

  Bounds WorldBounds() const override;
  void AddInk(const Viewer& viewer, std::vector<InkCorner>& corners) const override;

protected:
  void ReadFields(const TemplateFields& fields) override;
  void OnEnabled() override;
  void OnAdvance() override;
  void OnDisabled() override;

private:
  const ParticleRecipe* Recipe() const;
  float Size() const;
  ParticleStand Stand() const;
  void FindFigure();
  void TouchFigure(const Renderer::Touch& touch);

  std::string m_recipeName;
  mutable std::shared_ptr<const ParticleRecipe> m_recipe;
  ParticleMoment m_moment;
  Ref<SceneObject> m_hangsOn; // the figure below was looked for from here
  Ref<SceneObject> m_figure;
  std::array<Ref<SceneObject>, ParticlePart::AnchorCount> m_bones;
  Renderer::Touch m_touched; // what it last did to the figure
};

} // namespace orvane
