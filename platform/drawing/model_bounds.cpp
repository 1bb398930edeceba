#include "platform/drawing/model_bounds.h"

#include "platform/drawing/renderer.h"

#include <optional>

namespace orvane {

Bounds MeshBoundsBelow(const SceneObject& model) {
  std::optional<Bounds> whole;
  for (const MeshRenderer* renderer : model.GetComponentsBelow<MeshRenderer>())
    whole = whole ? Union(*whole, renderer->WorldBounds()) : renderer->WorldBounds();
  return whole.value_or(Bounds());
}

} // namespace orvane
