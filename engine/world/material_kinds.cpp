/*
 * Swaps the materials of a model's renderers for copies of a preloaded one and keeps the originals
 * in m_own until Restore. m_copies shares the new materials with the renderers, so later calls
 * with the same kind just update those, and a new kind restores first.
 */
#include "engine/world/material_kinds.h"

namespace orvane {

static std::shared_ptr<Material> WithTextureOf(const Material& kind, const Material* own) {
  auto copy = std::make_shared<Material>(kind);
  const auto texture = own ? own->textures.find("_MainTex") : copy->textures.end();
  if (own && texture != own->textures.end()) copy->textures["_MainTex"] = texture->second;
  return copy;
}

void MaterialKinds::Apply(ShaderType kind, const std::vector<Renderer*>& renderers, Color color, float alpha) {
  if (kind != m_current) {
    Restore();
    m_current = kind;
    const std::shared_ptr<Material> material = ShaderManager::GetInstance().GetMaterial(kind);
    // m_copies is empty then, so the originals stay on and no colour or alpha is passed.
    if (!material) return; // the model's own look is a kind, too
    for (Renderer* renderer : renderers) {
      const Renderer::Materials& own = m_own.emplace_back(Own{renderer, renderer->SharedMaterials()}).materials;
      Renderer::Materials copies;
      for (const auto& part : own) copies.push_back(WithTextureOf(*material, part.get()));
      // A renderer without materials still gets one, with the texture of the kind itself.
      if (own.empty()) copies.push_back(WithTextureOf(*material, nullptr));
      m_copies.insert(m_copies.end(), copies.begin(), copies.end());
      renderer->SetSharedMaterials(std::move(copies));
    }
  }
  for (const auto& copy : m_copies) ShaderManager::UpdateMaterial(*copy, kind, color, alpha);
}

void MaterialKinds::Restore() {
  // The renderer may have ended in the meantime.
  for (Own& own : m_own)
    if (own.renderer) own.renderer->SetSharedMaterials(std::move(own.materials));
  m_own.clear();
  m_copies.clear();
  m_current = ST_MAX;
}

} // namespace orvane
