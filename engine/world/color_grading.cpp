#include "engine/world/color_grading.h"

#include "engine/core/debug_custom.h"
#include "platform/drawing/scene_look.h"
#include "platform/object_template.h"
#include "platform/texture.h"

#include <cstdint>

namespace orvane {

// From the head of a PNG file, where the sizes stand after its mark and the name of its first part.
static uint32_t SizeAt(const std::string& png, size_t at) {
  uint32_t size = 0;
  for (size_t i = at; i < at + 4 && i < png.size(); i++) size = size << 8 | static_cast<uint8_t>(png[i]);
  return size;
}

bool ColorGrading::ValidDimensions(const std::string& texture) {
  const ImageFile file = FindTexture(texture);
  if (!file || file->size() < 24 || !file->starts_with("\x89PNG")) return false;
  const uint64_t width = SizeAt(*file, 16), height = SizeAt(*file, 20);
  return height > 0 && width == height * height;
}

void ColorGrading::ReadFields(const TemplateFields& fields) { fields.Get("lut", lutTexture); }

void ColorGrading::Convert(const std::string& texture) {
  if (texture.empty())
    return DebugCustom::LogError("Couldn't color correct with 3D LUT texture. Image Effect will be disabled.");
  if (!ValidDimensions(texture))
    return DebugCustom::LogWarning("The given 2D texture " + texture + " cannot be used as a 3D LUT.");
  lutTexture = texture;
  if (Live()) SceneLook::GetInstance().grading = texture;
}

// Where scenes are only packed, no pictures are loaded, and nobody looks.
void ColorGrading::OnEnabled() {
  if (FindTexture(lutTexture)) Convert(lutTexture);
}

void ColorGrading::OnDisabled() { SceneLook::GetInstance().grading.clear(); }

} // namespace orvane
