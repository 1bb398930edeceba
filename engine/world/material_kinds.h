// Puts one of the preloaded materials on a model in place of its own, and takes it off again.
#pragma once
#include "engine/resources/shader_manager.h"
#include "platform/drawing/renderer.h"

#include <vector>

namespace orvane {

class MaterialKinds {
public:
  // Each renderer gets copies that keep its main textures. The same kind again passes on colour and alpha alone.
  void Apply(ShaderType kind, const std::vector<Renderer*>& renderers, Color color, float alpha);
  void Restore(); // what the renderers had before the first kind
  ShaderType Current() const { return m_current; }

private:
  struct Own {
    Ref<Renderer> renderer;
    Renderer::Materials materials;
  };
  std::vector<Own> m_own;
  Renderer::Materials m_copies;
  ShaderType m_current = ST_MAX;
};

} // namespace orvane
